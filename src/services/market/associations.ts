/** Industry associations and their members. Callers give the credential where one is needed. */
import type { Code } from '@/common/codes'
import { pick, pickOrEmpty, pickToStore } from '@/services/fields'
import type { Fields } from '@/services/fields'
import { encoded, forestRight, plainAdministration, requests, webRoot } from '@/services/rest'

const ASSOCIATION_FIELDS = [
  'industryAssociationName',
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
  'memberApplicationForm',
  'auditStatus',
] as const

const MEMBER_FIELDS = [
  'id',
  'authToken',
  'queryType',
  'firmkind',
  'industryAssociationFirmid',
  'industryAssociationName',
  'memberName',
  'legalPerson',
  'creditCode',
  'creditPic',
  'linkman',
  'linkmanPhone',
  'linkmanIdNumber',
  'linkmanIdCardFront',
  'linkmanIdCardBack',
  'memberApplicationForm',
  'auditStatus',
  'auditRemark',
] as const

const MEMBER_FILTERS = [
  'authToken',
  'queryType',
  'auditStatusStr',
  'memberName',
  'industryAssociationName',
  'auditStatus',
] as const

type Association = Fields<(typeof ASSOCIATION_FIELDS)[number]>
type AssociationMember = Fields<(typeof MEMBER_FIELDS)[number]>
type MemberFilter = Fields<(typeof MEMBER_FILTERS)[number]>

export const associations = {
  // Associations
  guildListQuery: (
    query: Fields<'current' | 'size' | 'auditStatus' | 'isShow' | 'excludeFirmids'>,
  ) =>
    plainAdministration.json.query('/vemra-admin/front/qxservercoreIndustryAssociation/list', {
      current: query.current,
      size: query.size || '10',
      ...pickOrEmpty(query, ['auditStatus', 'isShow', 'excludeFirmids']),
    }),

  guildIdDeatilsQuery: ({ id }: Fields<'id'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociation/detail/id',
      { id },
    ),

  guildTokenDetailsQuery: ({ authToken }: Fields<'authToken'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociation/detail/token',
      { authToken: authToken || '' },
    ),

  guildConfirm: (association: Association & Fields<'id' | 'authToken' | 'webUrl'>) =>
    plainAdministration.json.command('/vemra-admin/front/qxservercoreIndustryAssociation/submit', {
      ...pickToStore(association, ['id', 'authToken', 'webUrl']),
      ...pick(association, ASSOCIATION_FIELDS),
    }),

  // Members of an association
  guildMemberConfirm: (member: AssociationMember) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociationMember/submit',
      pickToStore(member, MEMBER_FIELDS),
    ),

  guildMemberListQuery: (query: MemberFilter & Fields<'current' | 'size'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociationMember/list',
      {
        current: query.current,
        size: query.size || '10',
        ...pickOrEmpty(query, MEMBER_FILTERS),
      },
    ),

  guildDetailsMemberListQuery: (query: Fields<'industryAssociationFirmid'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociationMember/members',
      { industryAssociationFirmid: query.industryAssociationFirmid },
    ),

  guildExamine: ({ ids, authToken }: Fields<'ids' | 'authToken'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociationMember/batchAudit',
      { ids, authToken, auditStatus: '2' },
    ),

  guildDelete: (choice: Fields<'ids' | 'authToken' | 'queryType'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/qxservercoreIndustryAssociationMember/batchRemove',
      pick(choice, ['ids', 'authToken', 'queryType']),
    ),

  // When an association takes members
  guildMemberSetDetails: ({ authToken }: Fields<'authToken'>) =>
    plainAdministration.json.command(
      '/vemra-admin/front/industryAssociationMemberSet/detail/token',
      { authToken },
    ),

  guildMemberSetComit: (
    period: Fields<'id' | 'authToken' | 'isForever' | 'gmtStart' | 'gmtEnd' | 'remark'>,
  ) =>
    plainAdministration.json.command(
      '/vemra-admin/front/industryAssociationMemberSet/submit',
      pick(period, ['id', 'authToken', 'isForever', 'gmtStart', 'gmtEnd', 'remark']),
    ),

  /** Whether an association takes members, or "industryassociation" is open at all. */
  guildHasOpenQuery: ({ firmid }: Fields<'firmid'>) =>
    plainAdministration.json.query(
      '/vemra-admin/front/industryAssociationMemberSet/detail/memory',
      { firmid },
    ),

  // The association register of the forest-right service
  ...requests(plainAdministration.json.command, {
    handleApplyMember: '/vemra-admin/keldo/forestRight/addMemberInfoByWebSite',
  }),
  ...requests(plainAdministration.command, {
    queryApplyMemberList: '/vemra-admin/keldo/forestRight/applyListByThird',
  }),
  ...requests(forestRight.json.command, {
    queryAssociationList: '/industry/association/listByThird',
  }),
  ...requests(forestRight.command, { queryMemberList: '/industry/member/list' }),

  getInfoByUnitCreditCode: (creditCode: string) =>
    webRoot.json.get(
      encoded`/keldo-industry-api/industry/association/getInfoByUnitCreditCode/${creditCode}`,
    ),

  getAssociationNote: (associationId: Code) =>
    webRoot.json.maskedGet(
      encoded`/keldo-industry-api/industry/associationNote/getAssociationNoteByAssociationId/${associationId}`,
    ),
}
