/** Certificates as the finance services look them up for loans, insurance and claims. */
import { success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { allMembers } from '../members/members.ts'
import {
  certificateByNumber,
  certificates,
  hasHolderIdentity,
  hasHolderName,
  sameNumber,
  totalArea,
} from '../platform/certificates.ts'
import type { Certificate, Parcel } from '../platform/certificates.ts'
import { FINANCE_ADMIN, FINANCE_FILES } from './financeReplies.ts'

/** The finance services know a type by its place here. */
export const WARRANT_TYPES = ['不动产权证书', '林权证', '林地经营权流转证', '林地经营权登记证明']
/** The insurance forms count the last two the other way round. */
export const INSURANCE_WARRANT_TYPES = [
  '不动产权证书',
  '林权证',
  '林地经营权登记证明',
  '林地经营权流转证',
]

/**
 * The city code is the first four digits filled up with zeros, so an area code of 580102 gives the
 * city 580100 and the county 580102. Numbers go out as text, and the rights and reservations as
 * '1' or '0'. The four boundaries are the same for all parcels, and `zhushu` depends only on
 * whether the main tree is 毛竹.
 */
function placeModel(parcel: Parcel) {
  const { number, areaCode, mainTree } = parcel
  return {
    mortgagePlaceId: number.slice(14, 19),
    mortgagePlaceNo: number,
    mortgagePlaceArea: String(parcel.area),
    mortgagePlaceCity: areaCode.slice(0, 4).padEnd(6, '0'),
    mortgagePlaceCounty: areaCode.slice(0, 6),
    mortgagePlaceTownship: areaCode.slice(0, 8),
    mortgagePlaceVillage: parcel.village,
    ldShiYongQuan: parcel.withLand ? '1' : '0',
    lmShiYongQaun: '1',
    lmSouYouQuan: '1',
    linzhong: parcel.forestKind,
    manageYear: String(parcel.term),
    mortgageYear: String(parcel.yearsUsed),
    isMortgage: parcel.isReserved ? '0' : '1',
    zysz: mainTree,
    network: String(parcel.age),
    zhushu: mainTree === '毛竹' ? '180' : '110',
    dongzhi: '山脊',
    nanzhi: '机耕路',
    xizhi: '溪沟',
    beizhi: '防火林带',
  }
}

/**
 * `warrantType` is the place of the type in the list handed in, so one certificate can carry two
 * numbers: 林地经营权流转证 is '2' for loans and '3' for insurance. A type that is not in the list comes
 * out as '-1'.
 */
export function lookupItem(certificate: Certificate, types = WARRANT_TYPES) {
  const warrantType = String(types.indexOf(certificate.type))
  return {
    collateralModel: {
      collateralId: certificate.id,
      warrantType,
      warrantName: warrantType,
      warrantNo: certificate.number,
      mortgageTotalArea: String(totalArea(certificate)),
    },
    placeModelList: certificate.parcels.map(placeModel),
  }
}

/** The certificate of a number, if its type and whatever is said of its holder agree. */
function lookUp(asked: Params, types = WARRANT_TYPES) {
  const { collateralId, collateralType, obligeeIdentity, obligeeName } = asked
  const found = certificateByNumber(collateralId)
  // A missing `collateralType` turns into NaN, which picks no entry, so the answer is the same as
  // for an unknown number.
  if (!found || found.type !== types[Number(collateralType)]) {
    return { code: '0', msg: '未查询到该权证，请核对权证类型和编号' }
  }
  // Identity and name are each checked only when sent, and one that disagrees is enough to turn
  // the lookup down.
  if (
    (obligeeIdentity && !hasHolderIdentity(found, obligeeIdentity)) ||
    (obligeeName && !hasHolderName(found, obligeeName))
  ) {
    return { code: '0', msg: '权利人信息与该权证不符' }
  }
  // The list that checked the type must also number the answer, or the form would get back another
  // type than it asked for.
  return { code: '1', msg: '查询成功', data: lookupItem(found, types) }
}

/**
 * Empty fields are skipped before the comparison, so a member without one of the document numbers
 * cannot match through that gap.
 */
function isKnown(holder: unknown): boolean {
  return allMembers().some(({ FIRMNAME, profile }) =>
    [FIRMNAME, profile.CARDID, profile.RIGHTCARDID].some(
      (each) => each && sameNumber(each, holder),
    ),
  )
}

/** The loan forms name the holder, the insurance forms give a document number. */
function lookUpHolder({ obligeeIdentity: holder }: Params) {
  // An unknown holder is told apart from a known one without certificates, who gets code '1' and
  // an empty list.
  if (!isKnown(holder)) return { code: '0', msg: '未查询到该权利人' }
  const found = certificates.filter(
    (each) => hasHolderName(each, holder) || hasHolderIdentity(each, holder),
  )
  // The way a certificate matched tells which form is asking. A match by name takes the loan
  // order, and a match by document number alone takes the insurance order.
  const typesOf = (each: Certificate) =>
    hasHolderName(each, holder) ? WARRANT_TYPES : INSURANCE_WARRANT_TYPES
  return { code: '1', msg: '查询成功', data: found.map((each) => lookupItem(each, typesOf(each))) }
}

export const collateral: Subject = {
  paths: {
    // Only the administration's address wraps the answer in `success`. The file service sends it
    // bare.
    [`${FINANCE_ADMIN}/getCollateralInfo`]: (sent) => success(lookUp(sent)),
    [`${FINANCE_FILES}/loan/getCollateralInfo`]: (sent) => lookUp(sent),
    // The same lookup serves insurance, with `collateralType` read against the other order: '2'
    // means 林地经营权登记证明 here.
    [`${FINANCE_FILES}/anon/getCollateralInfo`]: (sent) => lookUp(sent, INSURANCE_WARRANT_TYPES),
    [`${FINANCE_FILES}/anon/getCollateralInfoQz`]: lookUpHolder,
  },
}
