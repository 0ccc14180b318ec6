/** The applications and claims that the sandbox starts with. Names and numbers belong to nobody. */
import { timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { userBaseInfo } from '../finance/borrowers.ts'
import { INSURANCE_WARRANT_TYPES, lookupItem } from '../finance/collateral.ts'
import { sampleUpload } from '../finance/financeAttachments.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { certificatesOf } from '../platform/certificates.ts'
import { GROUP, insuranceProduct, isSpecialty } from './insuranceProducts.ts'
import { claimOn, sum, withParcels } from './insuranceRecords.ts'
import type { Insurance } from './insuranceRecords.ts'

/**
 * Twelve surnames and eleven given names have no common divisor, so a full name repeats only after
 * 132 rows. Changing either number can shorten that cycle.
 */
const SURNAMES = '林陈黄吴周郑叶范李王张刘'
const NAMES = [
  '有田',
  '秀兰',
  '长根',
  '春生',
  '丽华',
  '水旺',
  '金凤',
  '德茂',
  '玉珍',
  '永福',
  '桂英',
]
const VILLAGES = ['桥头村', '上洋村', '梅口村']

/** As the platform keeps a row of a group's sheet, without its id. */
export function sampleHousehold(index: number, hasAdditionalRisks: boolean): Params {
  // Row 0 takes the first of both lists; row 12 takes the first surname again, but the second
  // given name.
  const NAME = SURNAMES[index % SURNAMES.length]! + NAMES[index % NAMES.length]
  // Row 0 gets '0001'. The serial ends the card, phone, warrant and account numbers, which keeps
  // these different even where names repeat.
  const serial = String(index + 1).padStart(4, '0')
  // The area runs from 8.0 to 31.9 in tenths: row 1 gives 8 + 37 / 10 = 11.7, and row 7 gives 8 +
  // 19 / 10 = 9.9, because 259 wraps at 240.
  const area = 8 + ((index * 37) % 240) / 10
  // The values are text, like those that importSheet reads. The insured area is rounded down, 11.7
  // to '11', so it doesn't exceed the parcel's area.
  return {
    NAME,
    ZJTYPE: '身份证',
    CARDNUMBER: `580102${1960 + (index % 35)}0315${serial}`,
    PKBS: index % 9 === 4 ? '是' : '否',
    LXFS: `1390001${serial}`,
    TBLAREA: '林权证',
    GYLAREA: `LQ2009${serial}`,
    ZL: `松源镇${VILLAGES[index % VILLAGES.length]}`,
    SPLAREA: `580102010100GM1${serial}MSY`,
    AREA: area.toFixed(1),
    MAIN_PROJECT: hasAdditionalRisks ? '油茶' : '杉木',
    MAIN_AREA: String(Math.floor(area)),
    ...(hasAdditionalRisks && {
      FJ_PROJECT: '果实损失险',
      FJ_AREA: '5',
      FJT_PROJECT: '价格指数险',
      FJT_AREA: '2.5',
    }),
    BANK_ACCOUNT: `620058000000001${serial}`,
    BANK_NAME: '松溪县支行',
    SIGNATURE: NAME,
  }
}

/**
 * All sample applications share this one array, so it must not be changed in place; submit
 * replaces a record's uploadIds, and claimOf copies them.
 */
const FILES = [
  sampleUpload('00', '身份证正面.jpg', 'idcard-front'),
  sampleUpload('01', '身份证反面.jpg', 'idcard-back'),
  sampleUpload('02', '营业执照.jpg'),
  sampleUpload('10', '投保单.jpg'),
]
const DAMAGE_PICTURE = sampleUpload('16', '受灾现场.jpg', 'pine-forest')

/**
 * applicationOf takes it for granted that sampleMembers holds both of these numbers.
 */
const [PERSON, ORGANISATION] = ['38600001', '38600002']
const [COMMERCIAL, PROTECTIVE, OIL_TEA] = ['7501', '7502', '7503']

/**
 * With `on`, only the state and the withdrawal mark of the seed itself are used. Member, product
 * and households come from the seed of the insurance.
 */
interface Seed {
  FIRMID?: string
  state: number
  /**
   * This marks a withdrawal that is still pending, REPEALSTATE '1'; one that is done is state 17.
   */
  isWithdrawn?: boolean
  product?: string
  /** Their number; without any it is an individual's insurance. */
  households?: number
  /** The id of the insurance that it is a claim on. */
  on?: number
}

/**
 * Among the first eighteen seeds these states become claims, the others insurances.
 */
const CLAIM_STATES = [8, 9, 10, 11, 12, 13, 15, 16]

/** Their ids count from 9001, so the first eighteen have 9001 + their state. */
const SEEDS: Seed[] = [
  ...Array.from({ length: 18 }, (_, state): Seed => {
    // Id 9015 is the seed at index 14, the insurance in state 14 that this same loop makes.
    if (CLAIM_STATES.includes(state)) return { state, on: 9015 }
    // The products take turns by state: 3 gets the first, 4 the second, 5 the third. State 14
    // would get the third by that rule, but is set to the first.
    return {
      state,
      product: state === 14 ? COMMERCIAL : [COMMERCIAL, PROTECTIVE, OIL_TEA][state % 3],
    }
  }),
  { state: 1, isWithdrawn: true },
  { state: 9, isWithdrawn: true, on: 9015 },
  { FIRMID: ORGANISATION, state: 0, product: PROTECTIVE, households: 4 },
  { FIRMID: ORGANISATION, state: 1 },
  { FIRMID: ORGANISATION, state: 14, product: PROTECTIVE, households: 6 },
  { state: 11, on: 9023 },
  { state: 14, households: 300 },
  { state: 14, product: OIL_TEA },
  { state: 14, product: OIL_TEA, households: 5 },
  ...[9025, 9026, 9027].map((on) => ({ state: 15, on })),
]

/**
 * The id depends on the seed's position, so a seed inserted further up shifts the ids after it and
 * breaks the `on` numbers that point there. Each seed is five days older than the one before:
 * index 0 is one day old, index 2 eleven.
 */
function headOf({ state, isWithdrawn }: Seed, index: number) {
  return {
    INSURANCEID: String(9001 + index),
    INSURANCENO: `BX2026${9001 + index}`,
    CREATETIME: timeFromNow(-1 - index * 5),
    STATE: String(state),
    REPEALSTATE: isWithdrawn ? '1' : '',
  }
}

function warrantOf(found: ReturnType<typeof lookupItem>, hasAdditionalRisks: boolean): Params {
  const additional = {
    deputyRiskA: '1',
    deputyRiskIndexA: 0,
    deputyRiskAreaA: '10',
    deputyRiskB: '2',
    deputyRiskIndexB: 1,
    deputyRiskAreaB: '6.5',
  }
  // Each parcel is insured in full: its whole area goes under the main risk. The additional risks
  // are the same for every parcel, and spreading false adds nothing.
  return {
    ...found.collateralModel,
    mortgageList: found.placeModelList.map((parcel) => ({
      ...parcel,
      mainRisk: parcel.zysz,
      mainRiskArea: parcel.mortgagePlaceArea,
      ...(hasAdditionalRisks && additional),
    })),
  }
}

/**
 * The result depends on the seed and its index, so claimOf can build the same insurance a second
 * time. A count of 0 means an individual.
 */
function applicationOf(seed: Seed, index: number): Insurance {
  const { FIRMID = PERSON, households: count = 0 } = seed
  const member = sampleMembers.find((each) => each.FIRMID === FIRMID)!
  const user = userBaseInfo(member)
  const product = insuranceProduct(seed.product ?? COMMERCIAL)
  const warrants = certificatesOf(member).map((certificate) =>
    warrantOf(lookupItem(certificate, INSURANCE_WARRANT_TYPES), isSpecialty(product)),
  )
  // The ids carry the insurance's number, such as '9023-1'. A claim's households are built with
  // the index of its insurance and so start from the same ids.
  const households = Array.from({ length: count }, (_, row) => ({
    ID: `${9001 + index}-${row + 1}`,
    ...sampleHousehold(row, isSpecialty(product)),
  }))
  // For an individual count is 0, so `count || warrants.length` gives the number of warrants. The
  // area is likewise summed from the households or from the warrants, whichever the application
  // rests on.
  const fields = {
    applicantName: member.FIRMNAME,
    applicantIdentity: user.userIdentity ?? user.representativeIdentity,
    applicantPhone: member.MOVETEL,
    applicantAddress: member.profile.ADDRESS,
    applicantCreditCode: member.profile.CARDID,
    applicantOrgName: user.representativeName ?? member.FIRMNAME,
    isConsistent: '1',
    isRecognizee: '1',
    operatorType: '1',
    bankAccount: member.profile.BANKACCTNO,
    openBankName: member.profile.SUBBRANCHBANK,
    fkBankId: product.bankId,
    fkProductId: product.productId,
    insure: product.insureType,
    pattern: count > 0 ? GROUP : '1',
    linquanzAmount: String(count || warrants.length),
    insuranceAreaAmount: String(
      count > 0 ? sum(households, 'MAIN_AREA') : sum(warrants, 'mortgageTotalArea'),
    ),
    ...(count > 0 && { insuranceArea: '2', insuranceHouse: String(count) }),
  }
  // Either holders or households is filled, not both: a group names its members in the sheet, an
  // individual lists warrants.
  const holders = count > 0 ? [] : [{ isRightPerson: '1', idType: '0', collateralList: warrants }]
  return { FIRMID, ...headOf(seed, index), fields, holders, households, uploadIds: FILES }
}

/** Frost has hit the first parcel of each warrant, or every fourth household. */
function claimOf(seed: Seed, index: number): Insurance {
  // The insurance is built anew from its seed, as the list of records doesn't exist yet while the
  // samples are made. An id of 9015 leads to index 14. The seed there must itself be an insurance,
  // because applicationOf ignores `on`.
  const claim = claimOn(applicationOf(SEEDS[seed.on! - 9001]!, seed.on! - 9001))
  // The claim's own head comes after the copied content and replaces the insurance's id, number,
  // time and state. Parcels, households and files are copied, not changed in place; of six
  // households, those at positions 0 and 4 are damaged.
  return {
    ...claim,
    ...headOf(seed, index),
    holders: withParcels(claim.holders, (parcel, { mortgageList: [first] }) =>
      parcel === first ? { ...parcel, damageArea: '12.5', damageType: '4' } : parcel,
    ),
    households: claim.households.map((row, position) => ({
      ...row,
      ...(position % 4 === 0 && { DAMAGE_AREA: '3.5', DAMAGE_TYPE: '4' }),
    })),
    uploadIds: [...claim.uploadIds, DAMAGE_PICTURE],
  }
}

/** Newest first. */
export function sampleInsurances(): Insurance[] {
  // The index must be the position in the whole of SEEDS, since both the ids and the falling dates
  // come from it.
  return SEEDS.map((seed, index) => (seed.on ? claimOf(seed, index) : applicationOf(seed, index)))
}
