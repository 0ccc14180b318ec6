/** The orders that the sandbox starts with, the newest first. */
import { timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { addressesOf } from '../members/addresses.ts'
import { memberByNumber } from '../members/members.ts'
import { addListing, listingNamed } from './listings.ts'
import { orderOn, writeStep } from './orderRecords.ts'
import { isRawMaterial } from './rawMaterialFields.ts'
import { fieldsOfTake } from './rawMaterialTakes.ts'

const LIN = '38600001'
const LVLING = '38600002'

/** Deals on listings that have left the market bear their own name, and are else like the listing. */
type Sample = [state: string, taker: string, listing: string, name?: string]

const SAMPLES: Sample[] = [
  ['1', LIN, '半岭村毛竹林'],
  ['1', LVLING, '上洋村经济林'],
  ['2', LIN, '竹口镇针阔混交公益林', '竹口镇东坑阔叶林'],
  ['2', LVLING, '梅口村油茶林', '梅口村溪边油茶林'],
  ['3', LIN, '黄田村林下黄精地', '黄田村林下药材地'],
  ['3', LVLING, '桥头村杉木用材林', '桥头村大垄杉木林'],
  ['3', LIN, '半岭村毛竹林', '半岭村南坡毛竹林'],
  ['3', LVLING, '上洋村经济林', '上洋村板栗林'],
  ['3', LIN, '杉原木 径级14-18厘米', '杉原木 径级20厘米以上'],
  ['4', LIN, '竹口林下香菇基地', '竹口林下木耳基地'],
  ['4', LVLING, '梅口村油茶林', '梅口村后垄油茶林'],
  ['5', LIN, '半岭村毛竹林', '半岭村笋用竹林'],
  ['5', LVLING, '桥头村杉木用材林', '桥头村岭脚杉木林'],
  ['6', LIN, '茶平乡有机茶园'],
  ['6', LVLING, '上洋村经济林', '上洋村杨梅林'],
  ['7', LIN, '黄田村林下黄精地'],
  ['7', LVLING, '梅口村油茶林'],
]

const RIGHT_STATES = ['1', '2', '3', '4', '5', '6']
const RAW_STATES = ['1', '2', '3', '4', '4_1', '5', '6']
const RAW_QUANTITY = 20

/** In each state both members buy once and sell once, by turns on sell and on buy listings. */
const RAW_SAMPLES = [...RAW_STATES, '7'].flatMap((state, index): Sample[] => [
  [state, LIN, index % 2 === 0 ? '杉原木 径级14-18厘米' : '采购杂木片 菌棒用'],
  [state, LVLING, index % 2 === 0 ? '桥头村间伐杉木' : '采购毛竹 搭棚用'],
])

const DISPUTED: Sample[] = [
  ['2', LIN, '杉原木 径级14-18厘米', '杉原木 径级10-12厘米'],
  ['4_1', LVLING, '桥头村间伐杉木', '桥头村杉木小径材'],
  ['7', LIN, '杉原木 径级14-18厘米', '杉原木 去皮'],
  ['7', LVLING, '桥头村间伐杉木', '桥头村杉木梢头'],
]

export const hasSampleObjection = ({ GOODS_NAME }: Params) =>
  DISPUTED.some(([, , , name]) => name === GOODS_NAME)

/** Its publisher has deleted it since: no list shows it, but its order and its notices find it. */
function formerListing(like: Params, GOODS_NAME: string, index: number): Params {
  const GOODS_ID = String(585_001 + index)
  return addListing({ ...structuredClone(like), GOODS_ID, GOODS_NAME, GOODS_STATE: '4' })
}

function orderOf([state, taker, listingName, name]: Sample, index: number): Params {
  const onMarket = listingNamed(listingName)
  const listing = name ? formerListing(onMarket, name, index) : onMarket
  const isRaw = isRawMaterial(listing)
  const address = listing.BUYORSAL === 'S' ? addressesOf(memberByNumber(taker)!)[0] : undefined
  const order: Params = {
    ...orderOn(listing, taker, listing.SAME_PRICE * (isRaw ? RAW_QUANTITY : 1)),
    ...(isRaw && fieldsOfTake(listing, RAW_QUANTITY, address)),
    ORDERID: String(72_000_101 + index),
  }
  const way = isRaw ? RAW_STATES : RIGHT_STATES
  const states = state === '7' ? ['1', '7'] : way.slice(0, way.indexOf(state) + 1)
  states.forEach((each, step) => writeStep(order, each, timeFromNow(step * 0.83 - index - 0.3)))
  return order
}

export const sampleOrders = () => [...SAMPLES, ...RAW_SAMPLES, ...DISPUTED].map(orderOf)
