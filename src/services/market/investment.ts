/** Projects that look for investors. */
import { administration, plainAdministration, requests } from '@/services/rest'

/**
 * Names are bound to addresses by transport, and callers shape the fields themselves, as no
 * defaults are added here. `queryInvestAttractDict` and `queryInvestaAttractType` share a path,
 * but the second goes through `administration` and has `status=1` written into its address, so it
 * needs no argument for that.
 */
export const investment = {
  ...requests(plainAdministration.json.command, {
    handleSubmitInvestAttract: '/vemra-admin/front/memberInvestAttract/saveOrUpdateInvestAttract',
    queryInvestAttractList: '/vemra-admin/front/memberInvestAttract/list',
    queryHomeInvestAttractList: '/vemra-admin/front/memberInvestAttract/page',
    queryInvestAttractDetail:
      '/vemra-admin/front/memberInvestAttract/byInvestAttractIdGetTableValue',
    handleUpdateInvestAttractStatus: '/vemra-admin/front/memberInvestAttract/updateGroundingStatus',
  }),

  // Kinds of projects
  ...requests(plainAdministration.get, {
    queryInvestAttractDict: '/vemra-admin/front/memberInvestAttractProjectType/list',
  }),
  ...requests(plainAdministration.json.query, {
    queryProjectProperties: '/vemra-admin/front/memberInvestAttract/byProjectIdGetTable',
  }),

  // No page calls this.
  ...requests(administration.json.get, {
    queryInvestaAttractType: '/vemra-admin/front/memberInvestAttractProjectType/list?status=1',
  }),
}
