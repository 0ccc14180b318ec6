/** The certificates that the registry knows. Numbers and woods belong to nobody. */
import type { Certificate, Parcel } from './certificates.ts'

const THIS_YEAR = new Date().getFullYear()

const LAND_KINDS = {
  K: '国有林地',
  J: '集体统一经营林地',
  Q: '责任山',
  M: '自留山',
} as const

const VILLAGES = {
  桥头村: '5801020101',
  上洋村: '5801020102',
  梅口村: '5801020103',
  黄田村: '5801020201',
  半岭村: '5801020202',
  郑墩村: '5801020301',
  茶场村: '58030201',
  龙吟村: '58030202',
}

type Sample = Pick<Parcel, 'area' | 'mainTree'> &
  Partial<Pick<Parcel, 'forestKind' | 'term' | 'yearsUsed' | 'withLand' | 'isReserved'>> & {
    /** The letters that end the unit number, where they don't follow from `withLand`. */
    letters?: string
  }

function parcel(
  village: keyof typeof VILLAGES,
  nature: keyof typeof LAND_KINDS,
  serial: number,
  { letters, ...sample }: Sample,
): Parcel {
  const { forestKind = '商品林', term = 50, yearsUsed = 12, withLand = true } = sample
  const areaCode = VILLAGES[village]
  const rights = letters ?? (withLand ? 'MSY' : 'MY')
  return {
    ...sample,
    number: `${areaCode.padEnd(12, '0')}G${nature}${String(serial).padStart(5, '0')}${rights}`,
    areaCode,
    village,
    forestKind,
    landKind: LAND_KINDS[nature],
    age: yearsUsed + 3,
    term,
    yearsUsed,
    until: term ? `${THIS_YEAR + term - yearsUsed}-12-31` : '2099-12-31',
    withLand,
  }
}

export const sampleCertificates: Certificate[] = [
  {
    id: '7101',
    type: '不动产权证书',
    number: 'QH20190001',
    FIRMID: '38600001',
    parcels: [
      parcel('桥头村', 'M', 11, { area: 86.5, mainTree: '杉木' }),
      parcel('上洋村', 'Q', 12, { area: 42.3, mainTree: '马尾松', forestKind: '公益林' }),
    ],
  },
  {
    id: '7102',
    type: '林权证',
    number: 'LQ20080002',
    FIRMID: '38600001',
    parcels: [
      parcel('黄田村', 'M', 21, { area: 35, mainTree: '毛竹', forestKind: '天然商品林', term: 0 }),
      parcel('半岭村', 'J', 22, { area: 12.8, mainTree: '油茶', isReserved: true }),
    ],
  },
  {
    id: '7201',
    type: '不动产权证书',
    number: 'QH20200003',
    FIRMID: '38600002',
    parcels: [
      parcel('黄田村', 'J', 31, { area: 420.6, mainTree: '杉木', forestKind: '公益林' }),
      parcel('郑墩村', 'K', 32, { area: 265, mainTree: '阔叶混交林', forestKind: '天然商品林' }),
    ],
  },
  {
    id: '7202',
    type: '林地经营权流转证',
    number: 'LZ20210004',
    FIRMID: '38600002',
    parcels: [
      parcel('梅口村', 'Q', 41, {
        area: 158.2,
        mainTree: '湿地松',
        term: 30,
        yearsUsed: 5,
        withLand: false,
      }),
    ],
  },
  {
    id: '7401',
    type: '不动产权证书',
    number: 'QH20220005',
    FIRMID: '38600004',
    parcels: [
      parcel('茶场村', 'M', 51, { area: 64, mainTree: '毛竹' }),
      parcel('龙吟村', 'Q', 52, { area: 28.5, mainTree: '茶树', forestKind: '公益林' }),
    ],
  },
  {
    id: '7402',
    type: '林地经营权登记证明',
    number: 'DJ20230006',
    FIRMID: '38600004',
    parcels: [parcel('茶场村', 'J', 61, { area: 19.6, mainTree: '核桃', term: 20, yearsUsed: 3 })],
  },
  {
    id: '7403',
    type: '林权证',
    number: 'LQ20090007',
    FIRMID: '38600004',
    parcels: [
      parcel('黄田村', 'J', 71, { area: 56, mainTree: '杉木' }),
      parcel('黄田村', 'J', 72, { area: 23.4, mainTree: '毛竹', letters: 'DSY' }),
    ],
  },
]
