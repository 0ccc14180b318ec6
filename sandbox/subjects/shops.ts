/** The firms behind the listings. A shop has the number of the member that runs it. */
import { pageOf, remembered } from '../frame.ts'
import type { Params, Subject } from '../frame.ts'
import { placeNamed } from '../places.ts'
import { areaNames } from './areas.ts'
import { memberByNumber } from './members.ts'
import { pictureNamed } from './samplePictures.ts'

/** Of the firms whose number begins with 385 the sandbox knows only the shop. */
const ROWS: [id: string, name: string, place: string, contact: string, picture: string][] = [
  ['38600005', '云岭市翠禾林权服务有限公司', '城关区', '陈立夏', 'mixed-forest'],
  ['38600002', '松溪县绿岭林业专业合作社', '松溪县', '吴晓梅', 'fir-forest'],
  ['38500001', '竹海县万岭竹业有限公司', '竹海县', '沈青竹', 'bamboo-forest'],
  ['38500002', '芦洲县碧波渔业专业合作社', '芦洲县', '江小渔', 'lake'],
  ['38500003', '望山市北麓林场', '北麓区', '石守山', 'pine-forest'],
]

const ABOUT: Record<string, string> = {
  '38600005': '林权流转、资产评估、勘界测绘一站办理，服务云岭市及周边县区。',
  '38600002': '社员126户，经营林地1.8万亩，以杉木、毛竹和林下黄精为主。',
  '38500001': '八千亩竹林基地，原竹和竹材常年供应。',
  '38500002': '生态水面养殖与湿地保护。',
  '38500003': '国有林场，经营林地六万亩。',
}

/**
 * The row's position feeds two made-up values: the third row, index 2, gets 36 + 2 * 17 = 70
 * followers and, if no member has its number, the telephone 13900000002. Moving a row changes
 * both.
 */
const shopRecords = remembered<Params[]>(() =>
  ROWS.map(([SHOPID, SHOPNAME, placeName, CONNPERSON, picture], index) => {
    // The `!` relies on `placeNamed` knowing the place in each row, so a new row needs a place
    // from that list. The code is filled up with zeros to eight digits below.
    const { code, point } = placeNamed(placeName)!
    return {
      SHOPID,
      FIRMID: SHOPID,
      SHOPNAME,
      SHOP_DESC: ABOUT[SHOPID],
      SHOP_LOGO: pictureNamed(picture),
      SHOP_MPIC: pictureNamed(picture),
      CONNPERSON,
      MOVETEL: memberByNumber(SHOPID)?.MOVETEL ?? `1390000000${index}`,
      AREAID: code.padEnd(8, '0'),
      FULLNAME: areaNames(code).join(''),
      ADDRESS: memberByNumber(SHOPID)?.profile.ADDRESS ?? '林业路1号',
      MAPX: String(point[0]),
      MAPY: String(point[1]),
      ISSTAR: '1',
      ISLQJY: '1',
      ISYLJY: '1',
      FOLLOWNUM: 36 + index * 17,
      ATTRIB: { SERVICETYPE: [], SERVICESUBJECT: [] },
      YLJYSX: [],
    }
  }),
)

/**
 * Turns the id into text first, so 38500001 and '38500001' find the same shop. A missing id finds
 * none and gives undefined.
 */
export function shopById(id: unknown): Params | undefined {
  return shopRecords.value.find(({ SHOPID }) => SHOPID === String(id))
}

export const shops: Subject = {
  transactions: {
    B2CV214001: (asked) => pageOf(shopRecords.value, asked),
    // An unknown number is answered with an empty object instead of a refusal.
    B2CV214002: ({ SHOPID }) => ({ data: shopById(SHOPID) ?? {} }),
  },
}
