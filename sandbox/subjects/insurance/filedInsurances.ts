/** The filed records of shared insurances and claims, made of what was stored. */
import { Refusal } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { INSURANCE_WARRANT_TYPES, WARRANT_TYPES } from '../finance/collateral.ts'
import { attachmentsOf, sampleUpload } from '../finance/financeAttachments.ts'
import { FINANCE_FILES } from '../finance/financeReplies.ts'
import { entryText, isSpecialty } from './insuranceProducts.ts'
import {
  contractOf,
  parcelRows,
  productOf,
  sum,
  totalsOf,
  withInsured,
} from './insuranceRecords.ts'
import type { Insurance } from './insuranceRecords.ts'
import { insuranceById } from './insurances.ts'

/** The states in which each kind of record can be read, by the flag that asks for it. */
const FILED_STATES: Record<string, string[]> = { 14: ['14'], 15: ['15', '16'] }

/** What the insurer pays of the sum insured on a damaged mu. */
const COMPENSATION_RATIO = 0.8

/** The department adds it to every parcel when it has been there. */
const OTHER_PROOF = attachmentsOf(sampleUpload('00', '现场核查记录.jpg', 'fir-forest'), '08')

/**
 * The stored warrantName is a position in INSURANCE_WARRANT_TYPES, while the reader expects the
 * position of the same name in WARRANT_TYPES. It is translated through the name, and an unknown
 * position is looked up as an empty string. Risk and damage codes stay in the row beside their
 * texts, and a code without an entry gives undefined.
 */
function filedParcel(row: Params): Params {
  return {
    ...row,
    warrantName: WARRANT_TYPES.indexOf(INSURANCE_WARRANT_TYPES[Number(row.warrantName)] ?? ''),
    deputyRiskAName: entryText('fjx', row.deputyRiskA),
    deputyRiskBName: entryText('fjx', row.deputyRiskB),
    damageTypeName: entryText('sztype', row.damageType),
    damageTypeNameA: entryText('sztype', row.damageTypeA),
    damageTypeNameB: entryText('sztype', row.damageTypeB),
    attachment: OTHER_PROOF,
  }
}

/**
 * What is left of the premium after the four subsidies falls to the applicant. For 100 mu at 800
 * yuan and 3 per mille the premium is 240.00, the subsidies are 72, 60, 12 and 24, and
 * peasantAmount is 72.00. For a claim the figures come from the contract that the member stated,
 * and sum counts a missing one as zero.
 */
function filedContract(record: Insurance): Params {
  const contract = contractOf(record)
  const levels = ['Center', 'Province', 'City', 'County']
  // These names must match those that contractOf makes from the keys of SUBSIDY_RATES, such as
  // financeCenterAmount; a level that matches nothing would silently count as zero.
  const subsidies = sum([contract], ...levels.map((level) => `finance${level}Amount`))
  // A claim made on a stored insurance shows the id of that insurance; other records show their
  // own.
  return {
    ...contract,
    peasantAmount: (sum([contract], 'premium') - subsidies).toFixed(2),
    otherAmount: 0,
    discountedStrains: 110,
    insuranceId: (record.claim?.on ?? record).INSURANCEID,
  }
}

/**
 * Cuts a name such as 油茶特色保险 down to 油茶; a name without that ending stays whole.
 */
const subjectOf = (record: Insurance) => productOf(record).productName.replace('特色保险', '')

function specialtyTerms(record: Insurance): Params {
  const { unitAmount, insureAmount, insureRate, premium } = contractOf(record)
  // The rate is kept per mille and sent here in per cent, so 40 becomes 4.
  return {
    spare: subjectOf(record),
    insure: productOf(record).productName,
    insuredNum: totalsOf(record).tbArea,
    unitInsuredAmount: unitAmount,
    insuredAmount: insureAmount,
    insureRate: Number(insureRate) / 10,
    premium,
    unitCost: 1500,
    cost: 400,
    unitPrice: 5,
    deductionRate: 10,
  }
}

/**
 * Works out the payment from the damaged areas. At 2000 yuan a mu, 3 mu of main damage and 1 mu of
 * additional damage give 4800.00 and 1600.00, and a claimAmount of 6400.00.
 */
function settlementOf(record: Insurance) {
  // Parcels and households go into one list although their field names differ. sum reads both sets
  // of names and counts absent ones as zero, so one calculation serves individuals and groups.
  const rows = [...parcelRows(record), ...record.households]
  const indemnity = (area: number) =>
    (area * productOf(record).unitAmount * COMPENSATION_RATIO).toFixed(2)
  const main = sum(rows, 'damageArea', 'DAMAGE_AREA')
  const additional = sum(rows, 'damageAreaA', 'damageAreaB', 'DAMAGE_AREA_FJ', 'DAMAGE_AREA_FJT')
  const claim = {
    claimNo: record.INSURANCENO.replace('BX', 'LP'),
    applyClaimTime: record.CREATETIME,
    claimTime: Date.now(),
    damagedArea: main,
    insuranceAmount: totalsOf(record).bsAmount,
    claimAmount: indemnity(main + additional),
    claimModality: '银行转账',
  }
  const ofSubject = {
    insuranceSubject: subjectOf(record),
    mainQuantum: indemnity(main),
    subjoinQuantum: indemnity(additional),
    damagedNum: main,
    treeAge: 15,
    compensationRatio: COMPENSATION_RATIO,
    deathRate: 0.35,
    maketPrice: 4.6,
    salesRevenue: 1840,
    depreciationFactor: 0.9,
  }
  // Only a specialty product has a breakdown by subject; for others claimInfo is an empty list.
  return {
    claim,
    claimInfo: isSpecialty(productOf(record)) ? [ofSubject] : [],
    list: record.households,
  }
}

function groupTotals(record: Insurance) {
  const { households } = record
  const { placeArea: CAREA, tbArea: MAINAREA } = totalsOf(record)
  // A group insured without a list has no rows to count, so the number of households stated in the
  // form is used.
  const TS = households.length || record.fields.insuranceHouse
  return {
    TS,
    CAREA,
    MAINAREA,
    FJAREA: sum(households, 'FJ_AREA'),
    FJTAREA: sum(households, 'FJT_AREA'),
  }
}

export const filedInsurances: Subject = {
  paths: {
    [`${FINANCE_FILES}/anon/recordView`]: ({ id, flag }, { member }) => {
      const record = insuranceById(id, member)
      // An unknown flag has no list of states and is refused in the same way as a record in the
      // wrong state.
      if (!FILED_STATES[flag]?.includes(record.STATE)) throw new Refusal('该记录尚未备案')
      const totals = totalsOf(record)
      const product = productOf(record)
      // One reply serves both kinds of record: a claim adds claim, claimInfo and list, an
      // insurance adds info instead. insuranceAreaAmount falls back to the computed area when the
      // stored one is missing, zero or not a number.
      return {
        ...totals,
        record: filedContract(record),
        insurance: {
          ...withInsured(record),
          insuranceId: record.INSURANCEID,
          linquanzAmount: totals.qzNum,
          insuranceAreaAmount: Number(record.fields.insuranceAreaAmount) || totals.tbArea,
        },
        insureProduct: product,
        dy: parcelRows(record).map(filedParcel),
        tsInfo: isSpecialty(product) ? [specialtyTerms(record)] : [],
        ...(record.claim ? settlementOf(record) : { info: groupTotals(record) }),
      }
    },
  },
}
