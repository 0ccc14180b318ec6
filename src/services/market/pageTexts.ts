/*
 * Fetches the legal texts that pages show, each chosen by the code at the end of its address.
 * `queryDisclaimer` and `queryPublisherDisclaimer` ask for the same text through different
 * transports.
 */
import { administration, plainAdministration, requests } from '@/services/rest'

export const pageTexts = {
  ...requests(administration.json.get, {
    queryDisclaimer: '/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/disclaimer',
  }),
  // What the publisher of an investment project agrees to
  ...requests(plainAdministration.get, {
    queryPublisherClause:
      '/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/inAtDisclaimerClause',
    queryPublisherDisclaimer:
      '/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/disclaimer',
  }),
  // Written out as a function without parameters, so no fields can be passed.
  queryRawMaterialDisclaimer: () =>
    administration.json.get(
      '/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/disclaimerYljy',
    ),
}
