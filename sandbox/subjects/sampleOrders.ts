/** The orders that the sandbox starts with, the newest first. */
import { timeFromNow } from '../days.ts'
import type { Params } from '../frame.ts'
import { listingNamed } from './listings.ts'
import { orderOn, writeStep } from './orderRecords.ts'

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

const RAW_QUANTITY = 20

function orderOf([state, taker, listingName, name]: Sample, index: number): Params {
  const listing = listingNamed(listingName)
  const isRaw = listing.TRADETYPE === '2'
  const order: Params = {
    ...orderOn(listing, taker, listing.SAME_PRICE * (isRaw ? RAW_QUANTITY : 1)),
    ...(isRaw && { SINGLE_NUM: RAW_QUANTITY, PRICEUNIT: listing.PRICEUNIT }),
    ...(name && { GOODS_ID: String(585_001 + index), GOODS_NAME: name }),
    ORDERID: String(72_000_101 + index),
  }
  const states = state === '7' ? ['1', '7'] : ['1', '2', '3', '4', '5', '6'].slice(0, Number(state))
  states.forEach((each, step) => writeStep(order, each, timeFromNow(step * 0.83 - index - 0.3)))
  return order
}

export const sampleOrders = () => SAMPLES.map(orderOf)
