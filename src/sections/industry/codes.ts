/** The words for codes that several pages of the section show. */
import { same } from '@/common/codes'
import { organisationTags } from '@/common/industryCodes'
import { entriesOf } from '@/common/texts'

/** By `organizationType`, as the directories call them. */
export const DIRECTORY_KINDS = ['龙头企业', '森林康养基地', '示范园区', '林下经济'] as const
export const DEMONSTRATION_PARKS = 2

export const sizeText = (enterpriseSize: unknown) => (same(enterpriseSize, 0) ? '国家级' : '省级')

/** In a record; the directory's organisations have it the other way round. */
export const aboveSizeText = (isGuiShang: unknown) => (same(isGuiShang, 0) ? '否' : '是')

/** The names of a record's kinds, whose codes are joined by ",". */
export function kindNames(organizationType: unknown): string {
  const codes = entriesOf(organizationType)
  return Object.entries(organisationTags)
    .flatMap(([code, name]) => (codes.includes(code) ? [name] : []))
    .join(',')
}
