/** The listings that members keep an eye on. */
import { pageOf, rememberedLists, removeRow } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { listingById, listingNamed } from './listings.ts'

/**
 * Keeps a list of favourite listings for each member, and asks, pages, adds to or removes from it.
 * An entry holds nothing but GOODS_ID; the listing is looked up when a page is built, so its
 * present state and price show. The samples are given by name and turned into numbers here.
 */
const kept = (...names: string[]) =>
  names.map((name) => ({ GOODS_ID: listingNamed(name).GOODS_ID }))

const favouritesOf = rememberedLists(() => ({
  '38600001': kept('万岭镇丰产毛竹林', '云雾乡高山生态茶园', '龙吟镇竹林经营权', '柳溪脐橙采摘园'),
  '38600002': kept('北麓林场马尾松林', '松源森林康养基地'),
}))

const STATES: Record<string, string> = {
  '0': '待提交',
  '1': '待审核',
  '2': '审核通过',
  '3': '审核不通过',
  '4': '已删除',
  '5': '已过期',
  '6': '已成交',
  '7': '已下架',
}

/** This list writes words where others write codes. */
function favouriteRow({ GOODS_ID }: Params) {
  const listing = listingById(GOODS_ID)
  return {
    ...listing,
    GOODS_STATE: STATES[listing.GOODS_STATE],
    TRADEMODE: listing.TRADEMODE === '0' ? '挂牌' : '竞价',
    BUYORSAL: listing.BUYORSAL === 'B' ? '买入' : '卖出',
    GOODS_PRICE: listing.SAME_PRICE,
    FULLAREANAME: listing.AREA_FULLNAME,
  }
}

const has = (favourites: Params[], wanted: unknown) =>
  favourites.some(({ GOODS_ID }) => GOODS_ID === String(wanted))

export const favourites: Subject = {
  transactions: {
    B2CV227001: (asked, { member }) => {
      const own = favouritesOf(member)
      // With a GOODS_ID the answer is a mere '1' or '0' for that listing, not a page.
      if (asked.GOODS_ID) return { data: has(own, asked.GOODS_ID) ? '1' : '0' }
      return pageOf(own.map(favouriteRow), asked)
    },
    B2CV227002: ({ GOODS_ID }, { member }) => {
      const own = favouritesOf(member)
      // Adding a listing twice changes nothing. The number stored is the listing's own, not the
      // one sent, so that later strict comparisons hold.
      if (!has(own, GOODS_ID)) own.unshift({ GOODS_ID: listingById(GOODS_ID).GOODS_ID })
    },
    B2CV227003: ({ GOODS_ID }, { member }) => removeRow(favouritesOf(member), 'GOODS_ID', GOODS_ID),
  },
}
