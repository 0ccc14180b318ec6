/**
 * `$utils`: the small rules of this folder, joined under one name.
 * No page uses it: they import each rule from its own module.
 */
import { pageBelow } from '@/host/pageStack'
import { getStored, removeStored, setStored } from '@/host/storage'
import { $auth } from './auth'
import { try2Apply, try2Call } from './calls'
import { $conf } from './config'
import * as dates from './dates'
import * as identity from './identity'
import {
  accMul,
  calcContNum,
  checkPriceDigit,
  convertOrderPrice,
  getFenNumConvert,
  getNumConvert,
} from './money'
import * as pageParams from './pageParams'
import * as records from './records'
import * as savedFiles from './savedFiles'
import { showModal } from './showModal'
import * as texts from './texts'

const marketKey = (key: string) => `${$conf.MARKET_ID}_${key}`

export const $utils = {
  ...pageParams,
  ...dates,
  ...identity,
  ...records,
  ...savedFiles,
  ...texts,
  formattingTime: dates.shortTimeToLongTime,

  accMul,
  calcContNum,
  checkPriceDigit,
  convertOrderPrice,
  getFenNumConvert,
  getNumConvert,

  try2Apply,
  try2Call,
  showModal,
  /** The page below the top one, for handing a choice back to it. */
  prePage: pageBelow,

  // Storage that members of several markets on one device don't share
  setStorageSync: (key: string, value: unknown) => setStored(marketKey(key), value),
  getStorageSync: <Value>(key: string) => getStored<Value>(marketKey(key)),
  removeStorageSync: (key: string) => removeStored(marketKey(key)),

  /** The address of a file that is shipped with the app. */
  getStaticFile: (path: string) => path,
  /** Opens the sign-in page with the member who shared it as the referee. */
  makeShareUrl: (shareId: string) => `${$auth.loginRoute}?shareid=${encodeURIComponent(shareId)}`,
  /** No banners are kept in the app. */
  getBannerList: (): unknown[] => [],
}
