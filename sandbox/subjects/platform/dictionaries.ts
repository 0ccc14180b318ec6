/** The trading service's dictionaries: the choices of its forms and filters. */
import type { Subject } from '../../frame.ts'

const RANGES: Record<string, [name: string, from: number, below: number][]> = {
  DICT_00240: [
    ['100亩以下', 0, 100],
    ['100-300亩', 100, 300],
    ['300-500亩', 300, 500],
    ['500-1000亩', 500, 1000],
    ['1000亩以上', 1000, Infinity],
  ],
  DICT_00250: [
    ['10年以下', 0, 10],
    ['10-20年', 10, 20],
    ['20-30年', 20, 30],
    ['30年以上', 30, Infinity],
  ],
}

/** An item's id is its place in the list, from "1". */
const NAMES: Record<string, string[]> = {
  DICT_00020: ['不动产权证书', '林权证', '土地承包经营权证', '水域滩涂养殖证'],
  DICT_00030: ['林地经营权', '林木使用权', '土地经营权', '水域养殖权', '其他权利'],
  DICT_00050: ['一次性付款', '分期付款'],
  DICT_00240: RANGES.DICT_00240!.map(([name]) => name),
  DICT_00250: RANGES.DICT_00250!.map(([name]) => name),
  DICT_00280: ['林地', '林木', '耕地', '水面'],
  APPLICATION_TYPE: ['个人', '企业'],
  IDTYPE: ['身份证', '统一社会信用代码', '组织机构代码'],
  RIGHT_NATURE: ['集体', '国有', '个人'],
  PRICETYPE: ['总价', '单价'],
  PRICEUNIT: ['元', '元/亩'],
  PAYTYPE: ['一次性付款', '分期付款'],
  DELIVERY_TIME: ['卖方配货', '买方自提'],
  ENTRUSTED_SETTLEMENT: ['是', '否'],
  MAKE_OVER: ['出租', '转包', '入股', '转让'],
  MAKE_OVER_PROMISSORY: ['经出让方同意可再流转', '不得再流转'],
  FINANCING_PROMISSORY: ['可以抵押融资', '不得抵押融资'],
  RESTRICTIVE_CLAUSE: ['按批准的限额采伐', '流转期内不得采伐'],
  COMPENSATION_PROMISSORY: ['归受让方所有', '归出让方所有', '双方各半'],
}

/** As `NAMES`, from "0". */
const NAMES_FROM_ZERO: Record<string, string[]> = {
  DICT_00190: '待提交 待审核 挂牌中 审核不通过 已删除 已过期 已成交 已下架 已撤销'.split(' '),
  ISCONTRACT: ['否', '是'],
  ISXH: ['否', '是'],
}

const numbered = (dictionaries: Record<string, string[]>, first: number) =>
  Object.entries(dictionaries).map(([id, names]) => {
    const listed = names.map((ITEMNAME, index) => ({ ITEMID: String(first + index), ITEMNAME }))
    return [id, listed] as const
  })

const items = Object.fromEntries([...numbered(NAMES, 1), ...numbered(NAMES_FROM_ZERO, 0)])

export function itemName(dictionary: string, id: unknown): string | undefined {
  return items[dictionary]?.find(({ ITEMID }) => ITEMID === String(id))?.ITEMNAME
}

export function isInRange(dictionary: string, id: unknown, value: unknown): boolean {
  const range = RANGES[dictionary]?.[Number(id) - 1]
  return !!range && range[1] <= Number(value) && Number(value) < range[2]
}

export const dictionaries: Subject = {
  transactions: {
    B2CV210003: ({ DICTID }) => ({ data: DICTID ? (items[DICTID] ?? []) : items }),
  },
}
