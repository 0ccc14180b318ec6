/** The forest-right applications that the sandbox starts with. */
import { dateFromNow, timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { certificateByNumber } from '../platform/certificates.ts'
import { landKindCode, registryEntry, WARRANT_TYPES } from './parcelLookup.ts'

/**
 * Expands a small seed table into the starting applications, one for each status listed in a seed.
 * The parties come from the sample members, and the parcels from the certificates through the
 * entry builder of the lookup. The finished list is sorted into a mixed order and only then given
 * its creation times, so that position and time agree.
 */
const MATERIAL = '/SAMPLE/licence.jpg'
const IDENTITY_PROOF = '/SAMPLE/idcard-front.jpg'

function partyOf(memberNumber: string): Params {
  const { FIRMKIND, FIRMNAME, MOVETEL, profile } = sampleMembers.find(
    ({ FIRMID }) => FIRMID === memberNumber,
  )!
  const party = { respondentName: FIRMNAME, carNumber: profile.CARDID, address: profile.ADDRESS }
  // A party of kind '0' ends here, without the fields of a legal representative. For the others,
  // `legalPhone` is the member's own MOVETEL.
  if (FIRMKIND === '0') return { ...party, carType: '1', managementType: '2' }
  return {
    ...party,
    carType: '8',
    managementType: '1',
    legalRepresentative: profile.RIGHTPERSON,
    legalPhone: MOVETEL,
    legalCarNumber: profile.RIGHTCARDID,
  }
}

/**
 * Worked out once, when the module loads, so the parcels built below share one period of 15 × 365
 * = 5475 days.
 */
const TERMS = {
  circulationPeriodStartTime: dateFromNow(30),
  circulationPeriodEndTime: dateFromNow(30 + 15 * 365),
  circulationMethod: '3',
  paymentMethod: '2',
  isAgress: '需要原承包方同意',
  isRight: '可以',
  isLimit: '有',
  isIncome: '归流出方',
  isCost: '林地补偿费归流出方，林木及地上附着物补偿费归流入方。',
  isExpire: '临时设施由流入方拆除，未采伐林木按评估价补偿。',
  other: '无',
}

/** The holder of a certificate with its first parcels. */
function transferorOf(certificateNumber: string, parcelCount = 1): Params {
  const certificate = certificateByNumber(certificateNumber)!
  // `rightType` has to follow the spread: for a 林权证 the entry carries the wording, such as 责任山,
  // and the code '3' replaces it here. A certificate with fewer parcels than asked for gives those
  // it has.
  const woodlandList = certificate.parcels.slice(0, parcelCount).map((parcel) => ({
    unitNumber: parcel.number,
    warrantType: WARRANT_TYPES[certificate.type],
    rightAttribute: parcel.number.endsWith('DSY') ? '1,2' : '2,5,6',
    ...registryEntry(certificate, parcel),
    rightType: landKindCode(parcel),
    ...TERMS,
  }))
  return { ...partyOf(certificate.FIRMID), woodlandList }
}

/**
 * `fields` is spread last, so a caller's value replaces a default of the same name.
 */
const inquiry = (fields: Params) => ({
  manager: '吴晓梅',
  managerPhone: '13800000012',
  managerCarNumber: '580102199010090049',
  city: '580100',
  county: '580102',
  countrySide: '58010202',
  filePath: IDENTITY_PROOF,
  ...fields,
})

/** What an application of each kind says, given the holders of its parcels. */
const CONTENTS: Record<number, (respondentList: Params[]) => Params> = {
  1: (respondentList) => ({ respondentList, filePath: MATERIAL, contractPath: MATERIAL }),
  2: (respondentList) => ({
    respondentList,
    filePath: MATERIAL,
    contractPath: MATERIAL,
    startingTime: TERMS.circulationPeriodStartTime,
    endTime: TERMS.circulationPeriodEndTime,
  }),
  3: (respondentList) => ({
    respondentList,
    filePath: MATERIAL,
    disputes: '双方对山场东侧的界址有分歧，涉及林地约3亩。',
  }),
  // An inquiry lists no parcels, so this kind and the next ignore the holders passed to them.
  4: () =>
    inquiry({
      queryObjectType: '1',
      queryObject: '竹海县万岭竹业有限公司',
      queryObjectCode: '91580302MA0QHWL03C',
      inquiryPurpose: '签订流转合同前了解对方信用',
      queryContent: '近三年林业信用评价等级',
    }),
  5: () =>
    inquiry({
      queryObject: '黄田村林权登记档案',
      inquiryPurpose: '核对林地四至',
      queryContent: '林权登记申请表及宗地附图',
    }),
}

const REVIEWED = [0, 1, 2, 3, 4, 5]
const MEDIATED = [0, 1, 2, 3, 6, 7]

/** Member, kind, and one application in each of these statuses. */
const SEEDS: [member: number, kind: number, statuses: number[]][] = [
  [1, 1, REVIEWED],
  [1, 2, [0, 1, 2, 5]],
  [1, 3, MEDIATED],
  [1, 4, [0, 1, 3, 5]],
  [1, 5, [0, 2, 3, 4, 5]],
  [2, 1, [3]],
  [2, 2, [0, 5]],
  [5, 4, [5]],
]

/**
 * Member, kind and status must each be a single digit. Member 1 with kind 3 and status 6 becomes
 * FIRMID '38600001' and id '7136', which stays unique as long as no seed repeats a combination.
 */
function applicationOf(member: number, applicationType: number, auditStatus: number): Params {
  const FIRMID = `3860000${member}`
  // Three parcels of two holders, all in one village.
  const holders =
    member === 1 && applicationType === 1
      ? [transferorOf('QH20200003'), transferorOf('LQ20090007', 2)]
      : [transferorOf('QH20220005')]
  return {
    lqhtApplicationId: `7${member}${applicationType}${auditStatus}`,
    FIRMID,
    applicationType,
    auditStatus,
    ...partyOf(FIRMID),
    ...CONTENTS[applicationType]!(holders),
  }
}

/** Kinds and statuses take turns, as they would over the weeks. */
const turnOf = ({ applicationType, auditStatus }: Params) => (auditStatus + 2 * applicationType) % 7

/** Newest first. */
export function sampleApplications(): Params[] {
  // Kind 1 with status 5 has turn 7 % 7 = 0 and so precedes kind 1 with status 0, whose turn is 2.
  // Equal turns keep the order of the seeds, because the sort is stable. The time offsets run -1,
  // -3.03, -5.06 and so on.
  return SEEDS.flatMap(([member, kind, statuses]) =>
    statuses.map((status) => applicationOf(member, kind, status)),
  )
    .toSorted((one, other) => turnOf(one) - turnOf(other))
    .map((application, index) => ({ ...application, createTime: timeFromNow(-1 - index * 2.03) }))
}
