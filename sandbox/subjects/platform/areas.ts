/**
 * The areas of the country, as far as the samples need them. Each service writes the same tree in
 * its own way: the trading service pads codes to eight digits, the finance services to six.
 */
import type { Params, Subject } from '../../frame.ts'
import { success } from '../../frame.ts'

interface Area {
  /** Two digits for a province and two more for each level below. */
  code: string
  name: string
  children?: Area[]
}

/** What lies below an area; null where the country knows no level below. */
type Names = { [name: string]: Names | null }

const PROVINCES: [code: string, name: string, below: Names | null][] = [
  [
    '58',
    '青禾省',
    {
      云岭市: {
        城关区: { 望江街道: null, 柳溪街道: null },
        松溪县: {
          松源镇: { 桥头村: null, 上洋村: null, 梅口村: null },
          竹口镇: { 黄田村: null, 半岭村: null },
          茶平乡: { 郑墩村: null },
        },
        茶坪县: { 白茶镇: null, 云雾乡: null },
        杉口县: null,
      },
      临泽市: { 湖东区: null, 芦洲县: null, 石塘县: null },
      翠屏市: {
        翠屏区: { 屏山街道: null, 青衣镇: null },
        竹海县: { 万岭镇: null, 龙吟镇: null },
        长丰县: null,
      },
      望山市: { 北麓区: null, 南坡县: null },
      // Cities without counties: one without a list, one with an empty list
      青禾新区: null,
      白鹭洲: {},
    },
  ],
  ['61', '岭南省', { 榕江市: { 东湖区: null, 西堤区: null }, 海门市: { 渔港区: null } }],
  ['72', '北原省', { 松原市: { 铁东区: null, 林甸县: null } }],
  ['81', '滨海特别市', null],
]

const provinces = PROVINCES.map((province) => areaOf(...province))

function areaOf(code: string, name: string, names: Names | null): Area {
  if (!names) return { code, name }
  const children = Object.entries(names).map(([child, below], index) =>
    areaOf(code + String(index + 1).padStart(2, '0'), child, below),
  )
  return { code, name, children }
}

/** The way down to an area, province first. Codes may come padded in any service's way. */
export function areaChain(id: unknown): Area[] {
  const code = String(id ?? '').replace(/(00)+$/, '')
  const chain: Area[] = []
  let level: Area[] | undefined = provinces
  while (level) {
    const next: Area | undefined = level.find((area) => code.startsWith(area.code))
    if (!next) break
    chain.push(next)
    level = next.children
  }
  return chain.at(-1)?.code === code ? chain : []
}

export function areaNames(id: unknown): string[] {
  return areaChain(id).map(({ name }) => name)
}

/** The trading service's ids of an area and of all above it, province first. */
export const areaIds = (id: unknown) => areaChain(id).map(tradingId)

/** Whether an area is the one wanted or lies in it. */
export function liesIn(id: unknown, wanted: unknown): boolean {
  const area = areaChain(wanted).at(-1)
  return !!area && areaChain(id).includes(area)
}

const tradingId = ({ code }: Area) => code.padEnd(8, '0')
export const divisionCode = ({ code }: Area) => (code.length > 2 ? code.padEnd(6, '0') : code)

/** The areas below a code, or the provinces for an empty one. */
function areasBelow(id: unknown): Area[] {
  return Number(id) ? (areaChain(id).at(-1)?.children ?? []) : provinces
}

/** Whole trees end at the counties. */
function tree<Node>(areas: Area[], write: (area: Area, below?: Node[]) => Node): Node[] {
  return areas.map((area) =>
    write(area, area.code.length < 6 && area.children ? tree(area.children, write) : undefined),
  )
}

const platformTree = tree<object>(provinces, (area, SUBS) => ({
  AREAID: tradingId(area),
  AREANAME: area.name,
  FULLNAME: areaNames(area.code).join(''),
  PARENTID: area.code.slice(0, -2).padEnd(8, '0'),
  SUBS,
}))

const tradingTree = tree<object>(provinces, (area, children) => ({
  AREAID: tradingId(area),
  AREANAME: area.name,
  children,
}))

const industryTree = tree<object>(provinces, (area, children) => ({
  value: Number(divisionCode(area)),
  label: area.name,
  children,
}))

function tradingAreas({ P_AREA_ID, AREA_ID }: Params) {
  if (AREA_ID) {
    return areaChain(AREA_ID).map((area) => ({ AREAID: tradingId(area), AREANAME: area.name }))
  }
  if (P_AREA_ID === undefined) return tradingTree
  return areasBelow(P_AREA_ID).map((area) => ({ label: area.name, value: tradingId(area) }))
}

const financeAreas = ({ areaCode }: Params) =>
  areasBelow(areaCode).map((area) => ({ areaCode: divisionCode(area), areaName: area.name }))

const VILLAGE_DIGITS = 10

/** Only the forest-right service knows this level below the villages. */
export function groupsOf(village: string): Area[] {
  if (village.length !== VILLAGE_DIGITS) return []
  return ['一组', '二组', '三组'].map((name, index) => ({ code: `${village}0${index + 1}`, name }))
}

const regions = (areas: Area[]) =>
  success(areas.map((area) => ({ id: area.code, code: divisionCode(area), name: area.name })))

const REGIONS = '/platform/api/vemra-admin/keldo/administrativeRegion'
const FINANCE = '/platform/finance/lyjr'

export const areas: Subject = {
  transactions: {
    MO1000: () => ({ values: platformTree }),
    B2CV214009: (params) => ({ data: tradingAreas(params) }),
  },
  paths: {
    '/platform/forest/linquan/industry/area/selectTareaTree': () => industryTree,
    [`${REGIONS}/listRootRegions`]: () => regions(areasBelow('58')),
    [`${REGIONS}/listChildRegions/:id`]: ({ id }) => regions([...areasBelow(id), ...groupsOf(id)]),
    [`${FINANCE}/np/national_area`]: financeAreas,
    [`${FINANCE}/np/area`]: financeAreas,
    [`${FINANCE}/np/getAreaText`]: ({ code }) =>
      areaNames(code)
        .slice(-1)
        .map((label) => ({ label })),
    [`${FINANCE}/anon/getArea`]: () => ({
      cityl: areasBelow('58').map((area) => ({
        AREACODE: divisionCode(area),
        AREANAME: area.name,
      })),
    }),
  },
}
