/** The directory of forestry firms and what they report about themselves. */
import { pick, pickOrEmpty, pickToStore } from '@/services/fields'
import type { Fields } from '@/services/fields'
import {
  administration,
  forestRight,
  plainAdministration,
  requests,
  webRoot,
} from '@/services/rest'

/**
 * `as const` keeps the literal names, from which `EntryFilter` is derived, so a filter added here
 * is both accepted from callers and sent. `authToken` stands among them: a caller that gives none
 * sends "", not the member's own token.
 */
const ENTRY_FILTERS = [
  'type',
  'authToken',
  'auditStatus',
  'isShow',
  'forestryIndustryName',
  'linkman',
  'creditCode',
  'legalPerson',
  'linkmanPhone',
] as const

/**
 * What `forestConfirm` takes from an entry besides `id` and `webUrl`. A new form field has to be
 * added here, or it is not sent.
 */
const ENTRY_FIELDS = [
  'type',
  'forestryIndustryName',
  'logoPic',
  'creditCode',
  'creditPic',
  'legalPerson',
  'linkman',
  'linkmanPhone',
  'linkmanIdNumber',
  'linkmanIdCardFront',
  'linkmanIdCardBack',
  'companyDetail',
  'attachment',
  'auditStatus',
] as const

/**
 * Indexing the tuple with `number` gives the union of its names, so type and list cannot drift
 * apart.
 */
type EntryFilter = Fields<(typeof ENTRY_FILTERS)[number]>
type Entry = Fields<(typeof ENTRY_FIELDS)[number]>

/**
 * The `requests` blocks bind names to addresses, one transport for each block, so moving a name to
 * another block changes how it is sent. Several names share an address: the directory's list is
 * reached by `forestryListQuery`, which fills in filters and a size of "10", and by two plain
 * names that add neither here. A call with `current` 1 and `auditStatus` 0 sends size "10" and an
 * empty status, because `pickOrEmpty` treats 0 as empty.
 */
export const industry = {
  // Entries of the directory
  forestryListQuery: (query: EntryFilter & Fields<'current' | 'size'>) =>
    administration.json.query('/vemra-admin/front/qxservercoreForestryIndustry/list', {
      current: query.current,
      size: query.size || '10',
      ...pickOrEmpty(query, ENTRY_FILTERS),
    }),

  // `id` and `webUrl` go through `pickToStore`, the rest through `pick`. The two sets of names do
  // not overlap, so the order of the spreads does not matter.
  forestConfirm: (entry: Entry & Fields<'id' | 'webUrl'>) =>
    administration.json.command('/vemra-admin/front/qxservercoreForestryIndustry/submit', {
      ...pickToStore(entry, ['id', 'webUrl']),
      ...pick(entry, ENTRY_FIELDS),
    }),

  // `ids` leaves in the form in which the caller built it; nothing is joined or checked here.
  forestryDelete: ({ ids }: Fields<'ids'>) =>
    administration.json.command('/vemra-admin/front/qxservercoreForestryIndustry/batchRemove', {
      ids,
    }),

  ...requests(plainAdministration.json.command, {
    queryForestryIndustryList: '/vemra-admin/front/qxservercoreForestryIndustry/list',
    queryIndustryList: '/vemra-admin/front/qxservercoreForestryIndustry/list',
    queryIndustryDetail: '/vemra-admin/front/qxservercoreForestryIndustry/detail/id',
    handleSubmitIndustryDetail: '/vemra-admin/front/qxservercoreForestryIndustry/submit',
    handleSubmitIndustryList: '/vemra-admin/front/qxservercoreForestryIndustry/frontHandleSubmit',
  }),

  // The member's own entry
  ...requests(administration.json.command, {
    queryForestryIndustryDetail: '/vemra-admin/front/qxservercoreForestryIndustry/detail/id',
    queryUserInfoDetail:
      '/vemra-admin/front/qxservercoreForestryIndustry/queryForestryIndustryById',
    queryForestryIndustryByCreditCode:
      '/vemra-admin/front/qxservercoreForestryIndustry/queryForestryIndustryById',
    updateUnitPreviousYearIncomeByCreditCode:
      '/vemra-admin/front/qxservercoreForestryIndustry/updateUnitPreviousYearIncomeByCreditCode',
    completeUserInfoDetail: '/vemra-admin/front/qxservercoreForestryIndustry/confirmSubmitC',
  }),
  ...requests(webRoot.json.command, {
    completeOtherUserInfoDetail:
      '/keldo-industry-api/industry/sfOrganization/editByUnifiedSocialCreditCode',
  }),
  ...requests(forestRight.json.get, {
    queryLeaderOrganizationList: '/industry/sfOrganization/selectSfOrganizationTuisongList',
  }),

  // Business data of a year
  ...requests(plainAdministration.command, {
    handleAddBusiness: '/vemra-admin/keldo/forestRight/saveEconomyDataByThird',
    queryBusinessList: '/vemra-admin/keldo/forestRight/yearMemberEconomyDataListByThirdList',
  }),
  ...requests(administration.command, {
    yearMemberEconomyDataListByThirdList:
      '/vemra-admin/keldo/forestRight/yearMemberEconomyDataListByThirdList',
  }),

  /** Whether a service is open to members: "forestryindustry" here. */
  hasOpenQuery: ({ firmid }: Fields<'firmid'>) =>
    administration.json.query('/vemra-admin/front/industryAssociationMemberSet/detail/memory', {
      firmid,
    }),

  // No page calls this.
  forestryDetails: ({ id }: Fields<'id'>) =>
    administration.json.command('/vemra-admin/front/qxservercoreForestryIndustry/detail/id', {
      id,
    }),
}
