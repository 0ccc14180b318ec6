/** The approved agencies, as the social services list them and hand out their files. */
import { rowsOfPage } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { approvedAgencies, registrationFile } from '../finance/financeAgencies.ts'
import { FINANCE_FILES } from '../finance/financeReplies.ts'

/**
 * The register number goes out under two names, `id` and `REGISTER_ID`, and both must stay equal.
 */
const rowOf = ({ registerId, agencyName, introducingAgents, socialCreditCode }: Params) => ({
  id: registerId,
  REGISTER_ID: registerId,
  AGENCY_NAME: agencyName,
  INTRODUCING: introducingAgents,
  SOCIAL_CREDIT_CODE: socialCreditCode,
})

export const socialOrganisations: Subject = {
  paths: {
    '/platform/keldo-financial-api/anon/agencyRegisterPage': ({ gotLawCredential, page, rows }) => {
      // All matches are collected before the page is cut, so `totalCount` covers every page. With
      // no match `result` is an empty text, not an empty list, and a caller must allow for both.
      const found = approvedAgencies(gotLawCredential).map(rowOf)
      return {
        totalCount: found.length,
        result: found.length > 0 ? rowsOfPage(found, page, rows) : '',
      }
    },
    [`${FINANCE_FILES}/anon/download`]: registrationFile,
  },
}
