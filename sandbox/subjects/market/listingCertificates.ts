/** The registry as the publishing form asks it: a certificate is found when all four parts agree. */
import type { Params, Subject } from '../../frame.ts'
import { certificateByNumber, hasHolderIdentity, hasHolderName } from '../platform/certificates.ts'
import { itemName } from '../platform/dictionaries.ts'

function parcelsOf({ type, number, name, identity }: Params) {
  const certificate = certificateByNumber(number)
  if (!certificate || certificate.type !== itemName('DICT_00020', type)) return []
  if (!hasHolderName(certificate, name) || !hasHolderIdentity(certificate, identity)) return []
  return certificate.parcels.map(({ area, until, mainTree }) => ({
    area,
    tenurePeriod: until,
    mainTree,
  }))
}

export const listingCertificates: Subject = {
  paths: {
    '/platform/keldo-api/application/warrantNum/:type/:number/:name/:identity': (asked) => ({
      code: 0,
      data: parcelsOf(asked),
    }),
  },
}
