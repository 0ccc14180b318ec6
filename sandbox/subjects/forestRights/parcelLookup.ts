/** The registry as the forest-right forms ask it: a parcel is found when all four parts agree. */
import { success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { areaChain, divisionCode, groupsOf } from '../platform/areas.ts'
import {
  certificates,
  hasHolderIdentity,
  hasHolderName,
  sameNumber,
} from '../platform/certificates.ts'
import type { Certificate, Parcel } from '../platform/certificates.ts'

/**
 * Answers a parcel lookup from the shared certificates. The handler narrows the certificates by
 * type code and by the holder's name and identity, then their parcels by number, and flattens each
 * match into one entry for the forms. The sample applications use the same code tables and entry
 * builder, so a change here reaches both.
 */
export const WARRANT_TYPES: Record<Certificate['type'], string> = {
  不动产权证书: '1',
  林地经营权登记证明: '2',
  林权证: '3',
  林地经营权流转证: '4',
}

const LAND_KINDS: Record<Parcel['landKind'], string> = {
  国有林地: '1',
  集体统一经营林地: '2',
  责任山: '3',
  自留山: '4',
}

export const landKindCode = ({ landKind }: Parcel) => LAND_KINDS[landKind]

export function registryEntry(certificate: Certificate, parcel: Parcel) {
  // The first division of the chain is skipped, and a chain that stops above the village leaves
  // `village` as ''.
  const [, city, county, countrySide, village = ''] = areaChain(parcel.areaCode).map(divisionCode)
  return {
    warrantNum: certificate.number,
    city,
    county,
    countrySide,
    village,
    groups: groupsOf(village)[0]?.code ?? '',
    detailAdress: parcel.village,
    forestSpecies: parcel.forestKind,
    area: parcel.area,
    tenurePeriod: parcel.until,
    // The old certificates were copied from paper, word for word.
    rightType: certificate.type === '林权证' ? parcel.landKind : landKindCode(parcel),
    mainTree: parcel.mainTree,
  }
}

function entriesFor({ warrantType, warrantNum, userName, cardNumber }: Params) {
  // String() lets a type sent as 1 or as '1' match 不动产权证书. When nothing matches, the reply is
  // still a success, with an empty list.
  return certificates
    .filter((each) => WARRANT_TYPES[each.type] === String(warrantType))
    .filter((each) => hasHolderName(each, userName) && hasHolderIdentity(each, cardNumber))
    .flatMap((each) =>
      each.parcels
        .filter(({ number }) => sameNumber(number, warrantNum))
        .map((parcel) => registryEntry(each, parcel)),
    )
}

export const parcelLookup: Subject = {
  paths: {
    '/platform/api/vemra-admin/keldo/forestRight/queryWarrantNum': (asked) =>
      success({ code: 0, data: entriesFor(asked) }),
  },
}
