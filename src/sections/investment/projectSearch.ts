/** The filters of the public list, and the request that comes of them. */
import { province } from '@/common/config'
import type { Filter } from '@/components/browser/ListBrowser.vue'
import { ALL } from '@/components/browser/useFilterGroups'
import type { FilterSource } from '@/components/browser/useFilterGroups'
import type { CascadeResult } from '@/components/qx/cascade'
import { COOPERATION_WAYS, sixDigits } from './projects'

export const PAGE_SIZE = 20

/**
 * The keys are the names that `projectRequest` reads. An amount's value is "lower,upper", and the
 * part after the comma is sent by itself as well, so the two must change together.
 */
export const FILTERS: FilterSource[] = [
  {
    key: 'cooperateWay',
    title: '合作经营方式',
    options: [ALL, ...Object.entries(COOPERATION_WAYS).map(([value, text]) => ({ text, value }))],
  },
  { key: 'areaid', title: '招商地' },
  {
    key: 'qsmj',
    title: '总投资额',
    options: [
      ALL,
      { text: '1000万以下', value: '0,1000' },
      { text: '1000万-5000万', value: '1000,5000' },
      { text: '5000万以上', value: '5000,9999999999999999999999999999' },
    ],
  },
  { key: 'firstDay', title: '招商起止时间' },
]

/**
 * `pAreaid` is set where a whole city is meant: its 市本级, a city without counties, or one under the
 * central government.
 */
export function searchedArea({ labels, values, value }: CascadeResult) {
  const isCentral = labels.includes('市辖区') && labels[0] !== province.name
  // 58000000, 58010000, 58010000 with 市本级 gives 580100 for the city. A place of one level, such as
  // 81000000, is no whole city here and is searched as area 810000.
  const isWholeCity = isCentral || values.length === 2 || labels.includes('市本级')
  const areaid = sixDigits(isWholeCity ? (values[1] ?? value) : value)
  // `areaid` is filled in both cases; it is `pAreaid` that decides in `projectRequest` which of
  // the two codes is sent.
  return { areaid, pAreaid: isWholeCity ? areaid : '' }
}

export function projectRequest(current: number, filter: Partial<Filter>) {
  const { tab = '', cooperateWay = '', qsmj = '', areaid = '', pAreaid, firstDay, lastDay } = filter
  // Both ends or none, so that `date` and the two listing times below can't disagree.
  const date = firstDay && lastDay ? [firstDay, lastDay] : []
  return {
    current,
    size: PAGE_SIZE,
    groundingStatus: '1',
    projectTypeId: tab,
    cooperateOperateWay: cooperateWay,
    totalInvest: qsmj,
    endTotalInvest: qsmj.split(',')[1] ?? '',
    date,
    listingStartTime: date[0] ?? '',
    listingEndTime: date[1] ?? '',
    ...(pAreaid ? { cityCode: pAreaid } : { areaCode: areaid, cityCode: '' }),
  }
}
