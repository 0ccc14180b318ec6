/** What the platform tells a member about their listings and contracts. */
import { reactive } from 'vue'
import type { Code } from '@/common/codes'
import type { Goods } from '@/common/goods'
import type { NavigationRequest } from '@/common/router'
import { writtenText } from '@/common/texts'
import { usePagedList } from '@/components/list/usePagedList'
import { onPageShow } from '@/host/pageHooks'
import { detailOf } from '@/sections/equity/routes'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'

export interface Notice {
  MESSAGID?: Code
  TITLE?: string
  CONTENT?: string
  CREATETIME?: string
  /** 1 once it has been read. */
  ISREADED?: Code
  /** The JSON text of a `NoticeLink`. */
  URLPARA?: string
}

interface NoticeLink extends Pick<Goods, 'GOODS_ID' | 'SHOPID'> {
  /** Which page the notice speaks of, by `PAGES`. */
  SATUTS?: Code
}

/** The member's notices, read anew at every showing of the page. */
export function useNotices(pageSize: number, end: 'total' | 'short') {
  const list = usePagedList<Notice>({
    async load(page) {
      const { DATA, COUNT } = await $mallR386.msgList({
        userCode: $store.userInfo.FIRMID,
        pageStart: (page - 1) * pageSize,
        pageSize: String(pageSize),
      })
      return { data: DATA, count: COUNT }
    },
    row: (notice) =>
      reactive({
        ...notice,
        TITLE: writtenText(notice.TITLE),
        CONTENT: writtenText(notice.CONTENT),
        // The service adds tenths of a second.
        CREATETIME: writtenText(notice.CREATETIME).slice(0, -2),
      }),
    idOf: ({ MESSAGID }) => MESSAGID,
    pageSize,
    end,
  })
  onPageShow(list.refresh)
  return list
}

const listing = ({ GOODS_ID, SHOPID }: NoticeLink) => detailOf({ GOODS_ID, SHOPID })
const contracts = (tabidx: string) => () => ({
  route: '/pages/mall-r386/mine/contract/contract-list',
  query: { tabidx },
})

const PAGES = new Map<string, (link: NoticeLink) => NavigationRequest>([
  ['1', listing],
  ['3', listing],
  ['4', listing],
  ['5', listing],
  ['6', contracts('2')],
  ['7', contracts('2')],
  ['8', contracts('4')],
])

export function pageOfNotice({ URLPARA = '' }: Notice): NavigationRequest | undefined {
  try {
    const link: NoticeLink = JSON.parse(URLPARA)
    return PAGES.get(String(link.SATUTS))?.(link)
  } catch {
    return undefined
  }
}
