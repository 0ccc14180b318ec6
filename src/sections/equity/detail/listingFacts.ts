/** What the detail of a listing says about it, part by part. */
import { same } from '@/common/codes'
import { isAuction, isFixedPrice } from '@/common/goods'
import type { Goods } from '@/common/goods'
import { money } from '@/common/money'
import type { Fact } from '@/components/page/Facts.vue'
import { choiceWithId } from '@/sections/equity/publishing/template'
import type { ChoiceLists, ParamKey } from '@/sections/equity/publishing/template'

export type Dictionaries = ChoiceLists['paramValues']

/**
 * Undefined when the dictionary is missing or doesn't hold the id, so callers need no check of
 * their own.
 */
const itemName = (items: Dictionaries[string], id: unknown) =>
  choiceWithId(items ?? [], id)?.ITEMNAME

export function landFacts(listing: Goods, dictionaries: Dictionaries): Fact[] {
  const parameters = listing.GOODS_PARA
  // Built for every listing, but spread into the result just for an auction. The parameters may be
  // missing, hence the optional access.
  const ofAuction: Fact[] = [
    ['起拍价', money.fixed2(listing.SAME_PRICE), '元'],
    ['加价幅度', money.fixed2(parameters?.JJRANGE), '元'],
  ]
  // A BUYORSAL other than "B", even a missing one, reads as 卖出.
  return [
    ...(isAuction(listing) ? ofAuction : []),
    ['面积', listing.RIGHT_AREA, '亩'],
    ['流转期限', listing.TURN_YEAR, '年'],
    ['保证金', money.fixed2(listing.GPBAILMONEY), '元'],
    ['付款方式', parameters?.PAYTYPE_V],
    ['权属证书类型', itemName(dictionaries.DICT_00020, listing.CERTIFICATE_TYPE)],
    ['权属性质', listing.RIGHT_NATURE_V],
    ['权证期限', parameters?.DEADLINE],
    ['买卖类型', listing.BUYORSAL === 'B' ? '买入' : '卖出'],
  ]
}

/** By their keys among the parameters. */
type Labels = Partial<Record<ParamKey, string>>

/** Each of these has a dictionary of its name. */
const CHOSEN_TERMS: Labels = {
  MAKE_OVER: '流转方式：',
  MAKE_OVER_PROMISSORY: '再流转约定：',
  FINANCING_PROMISSORY: '抵押融资约定：',
  RESTRICTIVE_CLAUSE: '限制采伐条款：',
  COMPENSATION_PROMISSORY: '公益林(或天然林)补偿收益约定：',
}
/**
 * Shown as they stand in the parameters, without a dictionary.
 */
const WRITTEN_TERMS: Labels = {
  COMPENSATION_AFFILIATION: '林地被依法征收、征用、占用时有关补偿费的归属：',
  CONTRACT_COMPENSATION: '合同到期地上临时设施、林木等补偿约定：',
  OTHER_ONE: '其他：',
}
/**
 * The keys are used as they are to read GOODS_PARA, so their mixed case must match the record.
 */
const OF_WETLAND: Labels = {
  index_number: '指标数：',
  Wetland_grade: '湿地等级：',
  Wetland_type: '湿地类：',
  Wetland_grade2: '湿地型：',
}

/**
 * The rows follow the order in which the labels are written, so moving a label moves its row on
 * the page. `hideEmpty` is passed on with each row, and it is on unless the caller turns it off.
 */
const rows = (labels: Labels, valueOf: (key: ParamKey) => unknown, hideEmpty = true) =>
  Object.entries(labels).map(([key, label]): Fact => [
    label,
    valueOf(key as ParamKey),
    { hideEmpty },
  ])

export function basicFacts(listing: Goods, dictionaries: Dictionaries): Fact[] {
  const written = (key: ParamKey) => listing.GOODS_PARA?.[key]
  // The same key finds both the chosen id and the dictionary: MAKE_OVER 2 is looked up in
  // `dictionaries.MAKE_OVER` and gives, say, 转包. An id without an entry gives undefined, and its
  // row is marked to be hidden.
  const chosen = (key: ParamKey) => itemName(dictionaries[key], written(key))
  // The wetland rows come only with LMID 1, and they pass false for `hideEmpty`, so they aren't
  // hidden when a value is missing.
  return [
    ['项目编号：', listing.GOODS_ID],
    ['挂牌开始时间：', listing.BTIME],
    ['挂牌结束时间：', listing.ETIME],
    ['付款方式：', written('PAYTYPE_V')],
    ['项目类型：', listing.LMNAME],
    ...rows(CHOSEN_TERMS, chosen),
    ...rows(WRITTEN_TERMS, written),
    ...(same(listing.LMID, 1) ? rows(OF_WETLAND, written, false) : []),
  ]
}

export function paymentFacts(listing: Goods): Fact[] {
  // Whatever isn't fixed price is worded as 竞价, an unknown mode included.
  const mode = isFixedPrice(listing) ? '挂牌' : '竞价'
  return [
    ['线上支付截止：', `按${mode}期限截止时间或最终交易时间为准`],
    ['尾款支付方式：', '按最终成交价和交易说明中的时间及支付方式支付'],
  ]
}
