/** The place and the product for which a member reports prices. */
import { Refusal, remembered } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { areaNames } from '../platform/areas.ts'

const PRODUCT_TYPES = [
  { dictValue: '1', dictLabel: '毛竹' },
  { dictValue: '2', dictLabel: '杉木' },
  { dictValue: '3', dictLabel: '油茶籽' },
  { dictValue: '4', dictLabel: '黄精' },
]

/** By member number. */
const points = remembered<Record<string, Params>>(() => ({
  '38600002': { areaCode: '580102', productType: '1' },
}))

/** Members who may report prices, with or without a place yet. */
export const RECORDERS = ['38600002', '38600005']
/**
 * The role id that getUserInfo reports for members in RECORDERS; others get an empty list, not a
 * refusal.
 */
const RECORDER_ROLE = 160

const MONITOR = '/platform/forest/linquan/industry/priceMonitor'
const THIRD = `${MONITOR}/monitorPoint/third`

export const monitorPoints: Subject = {
  paths: {
    [`${MONITOR}/monitorRecorder/third/getUserInfo`]: ({ loginName }) => ({
      code: 0,
      data: RECORDERS.includes(loginName) ? [{ roleId: RECORDER_ROLE }] : [],
    }),
    [`${THIRD}/monitorPointListByThird`]: ({ account }) => {
      const point = points.value[account]
      // Also the answer for a recorder without a place, such as 38600005 at the start, until
      // addMonitorPointByWebSite stores one.
      if (!point) throw new Refusal('未查询到监测点')
      // Names run from the largest area down; the first is skipped, and city and county are sent.
      const [, city, county] = areaNames(point.areaCode)
      // The code is derived from the account: JC38600002 for the sample point.
      return { code: `JC${account}`, ...point, city, county }
    },
    [`${THIRD}/getProductType`]: () => ({ code: '0', data: PRODUCT_TYPES }),
    [`${THIRD}/addMonitorPointByWebSite`]: ({ account, areaCode, productType }) => {
      // Replaces the whole point, so each member has at most one.
      points.value[account] = { areaCode, productType }
    },
  },
}
