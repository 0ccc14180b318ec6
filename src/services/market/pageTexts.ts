import { administration, requests } from '@/services/rest'

export const pageTexts = {
  ...requests(administration.json.get, {
    queryDisclaimer: '/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/disclaimer',
  }),
  queryRawMaterialDisclaimer: () =>
    administration.json.get(
      '/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/disclaimerYljy',
    ),
}
