/** `$api`: the operations of the trading platform. */
import { $conf } from '@/common/config'
import type { ServerRecord } from '@/common/records'
import { pageBelow } from '@/host/pageStack'
import { QUERY } from '@/services/transports/http'
import { account } from './account'
import { getCityAreaName, getCityList, queryCityList } from './areas'
import { marketFloor } from './marketFloor'

/** Keys of the map service, any of which will do. */
const mapKeys = (import.meta.env.VITE_MAP_SERVICE_KEYS ?? '').split(',')

export const $api = {
  ...account,
  ...marketFloor,

  queryCityList,
  getCityList,
  getCityAreaName,

  /** The signing with the bank, where the bank's interface is of the second kind. */
  queryBankSignState2_0: () => QUERY('MB1001', { SYSID: $conf.IOMONEY_SYSID }),
  /** No transaction gives an organisation's signing details yet: it types them in. */
  queryBusinessUsrDtlInfo: (_form?: object): Promise<ServerRecord> => Promise.reject('暂不支持'),

  // No page calls these.
  getMapKey: () => mapKeys[Math.floor(Math.random() * mapKeys.length)] ?? '',
  /** What the page below the current one exposes; null when there is none. */
  prePage: pageBelow,
}
