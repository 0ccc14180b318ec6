/** An insurance application or a claim as the platform keeps it, and what follows from it. */
import type { Params } from '../../frame.ts'
import { sampleUpload } from '../finance/financeAttachments.ts'
import { GROUP, insuranceProduct, isSpecialty, SUBSIDY_RATES } from './insuranceProducts.ts'

export const MODULE_CODE = '06'

const YEAR = 364 * 24 * 60 * 60 * 1000

/** The fields in capitals are those of the member's list. */
export interface Insurance {
  FIRMID: string
  INSURANCEID: string
  INSURANCENO: string
  CREATETIME: string
  STATE: string
  /** "1" while the department has yet to answer a withdrawal. */
  REPEALSTATE: string
  /** The people, the product and the totals, under the names under which they are sent. */
  fields: Params
  /** An individual's rights holders, with their warrants and parcels. */
  holders: Params[]
  /** A group's households, with the columns of its sheet. */
  households: Params[]
  uploadIds: string[]
  /** What makes it a claim: the contract as the member has stated it, and the insurance, if filed. */
  claim?: { contract: Params; on?: Insurance }
}

export const productOf = ({ fields }: Insurance) => insuranceProduct(fields.fkProductId)
export const isGroup = ({ fields }: Insurance) => String(fields.pattern) === GROUP

export function sum(rows: Params[], ...names: string[]): number {
  const values = rows.flatMap((row) => names.map((name) => Number(row[name]) || 0))
  return Number(values.reduce((total, value) => total + value, 0).toFixed(2))
}

export const warrantsOf = ({ holders }: Insurance): Params[] =>
  holders.flatMap((holder) => holder.collateralList ?? [])

/** The holders with each parcel written anew. */
export function withParcels(holders: Params[], write: (parcel: Params, warrant: Params) => Params) {
  return holders.map((holder) => ({
    ...holder,
    collateralList: (holder.collateralList ?? []).map((warrant: Params) => ({
      ...warrant,
      mortgageList: (warrant.mortgageList ?? []).map((parcel: Params) => write(parcel, warrant)),
    })),
  }))
}

/** Where the applicant is the insured party, they stand in its fields. */
export function withInsured({ fields }: Insurance): Params {
  if (String(fields.isRecognizee) !== '1') return fields
  return {
    ...fields,
    recognizeeName: fields.applicantName,
    recognizeeIdentity: fields.applicantIdentity,
    recognizeePhone: fields.applicantPhone,
  }
}

const sumInsured = (insurance: Insurance, area: unknown) =>
  Number((productOf(insurance).unitAmount * (Number(area) || 0)).toFixed(2))

/** The holders as the insurer files them: each risk of a parcel has its sum insured. */
export function insuredHolders(insurance: Insurance): Params[] {
  return withParcels(insurance.holders, (parcel) => ({
    insuranceArea: parcel.mainRiskArea,
    insuranceAmount: sumInsured(insurance, parcel.mainRiskArea),
    ...(isSpecialty(productOf(insurance)) && {
      deputyAmountA: sumInsured(insurance, parcel.deputyRiskAreaA),
      deputyAmountB: sumInsured(insurance, parcel.deputyRiskAreaB),
    }),
    ...parcel,
  }))
}

export function insuredHouseholds(insurance: Insurance): Params[] {
  return insurance.households.map((row) => ({
    LZ: productOf(insurance).insureType === '2' ? '公益林' : '商品林',
    SZ: row.MAIN_PROJECT,
    INSURANCE_AMOUNT: sumInsured(insurance, row.MAIN_AREA),
    ...(isSpecialty(productOf(insurance)) && {
      INSURANCE_AMOUNT_FJ: sumInsured(insurance, row.FJ_AREA),
      INSURANCE_AMOUNT_FJT: sumInsured(insurance, row.FJT_AREA),
    }),
    ...row,
  }))
}

/** One row for each parcel, together with its warrant and its holder. */
export function parcelRows(insurance: Insurance): Params[] {
  const { recognizeeName, recognizeeIdentity } = withInsured(insurance)
  return insuredHolders(insurance).flatMap((holder) =>
    holder.collateralList.flatMap(({ warrantName, warrantNo, mortgageList }: Params) =>
      mortgageList.map((parcel: Params) => ({
        ...parcel,
        warrantName,
        warrantNo,
        collateralUserName: holder.collateralUserName || recognizeeName,
        idNumber: holder.collateralUserIdentity || recognizeeIdentity,
      })),
    ),
  )
}

/** The warrants and parcels, their area, and the area and the sum for which the main risk is insured. */
export function totalsOf(insurance: Insurance) {
  const { households, fields } = insurance
  if (isGroup(insurance)) {
    // A county is insured as a whole, without a list.
    const tbArea = sum(households, 'MAIN_AREA') || sum([fields], 'insureGylArea')
    const placeArea = sum(households, 'AREA') || sum([fields], 'linquanArea')
    const count = households.length
    return {
      qzNum: count,
      dyzdNum: count,
      placeArea,
      tbArea,
      bsAmount: sumInsured(insurance, tbArea),
    }
  }
  const parcels = parcelRows(insurance)
  return {
    qzNum: warrantsOf(insurance).length,
    dyzdNum: parcels.length,
    placeArea: sum(parcels, 'mortgagePlaceArea'),
    tbArea: sum(parcels, 'insuranceArea'),
    bsAmount: sum(parcels, 'insuranceAmount'),
  }
}

export const CONTRACT_FILE = sampleUpload('12', '保险合同.jpg')

/** What the insurer files for an application: a year's cover at the product's rate. */
export function contractOf(insurance: Insurance): Params {
  if (insurance.claim) return insurance.claim.contract
  const { unitAmount, rate } = productOf(insurance)
  const insureAmount = totalsOf(insurance).bsAmount
  const premium = ((insureAmount * rate) / 1000).toFixed(2)
  const subsidies = Object.entries(SUBSIDY_RATES).map(([name, share]) => [
    name.replace('Rate', 'Amount'),
    (Number(premium) * (Number(share) / 100)).toFixed(2),
  ])
  const startTime = Date.parse(insurance.CREATETIME.slice(0, 10))
  return {
    recordId: `R${insurance.INSURANCEID}`,
    fkInsuranceId: insurance.INSURANCEID,
    contractNo: insurance.INSURANCENO.replace('BX', 'HT'),
    startTime,
    endTime: startTime + YEAR,
    unitAmount,
    insureAmount,
    insureRate: rate,
    premium,
    ...SUBSIDY_RATES,
    ...Object.fromEntries(subsidies),
  }
}

/** A claim as it begins: with all that the insurance has, and no damage. */
export function claimOn(
  insurance: Insurance,
): Omit<Insurance, 'INSURANCEID' | 'INSURANCENO' | 'STATE'> {
  return {
    ...insurance,
    holders: insuredHolders(insurance),
    households: insuredHouseholds(insurance),
    uploadIds: [CONTRACT_FILE, ...insurance.uploadIds],
    claim: { contract: contractOf(insurance), on: insurance },
  }
}
