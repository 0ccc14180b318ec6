/** Requests to release some rights on the parcels of a granted loan. */
import { dateFromNow } from '../../days.ts'
import { Refusal } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { FINANCE_FILES } from './financeReplies.ts'
import { STATE } from './loanRecords.ts'
import type { Loan } from './loanRecords.ts'
import { lenderOf, ownLoan } from './loans.ts'

/**
 * The position is the value sent as LZ: 公益林 gives 1, and a kind that is not listed gives -1.
 * Reordering the list changes the meaning of the numbers.
 */
const FOREST_KINDS = ['商品林', '公益林', '天然商品林']

/**
 * The gate for all three requests below: first the loan must be the member's own, then it must be
 * in state 17.
 */
function grantedLoan(appId: unknown, member: Member): Loan {
  const loan = ownLoan(appId, member)
  if (loan.state !== STATE.granted) throw new Refusal('该贷款当前不能申请解冻')
  return loan
}

/**
 * Flattens holders, their warrants and the parcels into one row per parcel, each repeating its
 * holder and warrant. Every holder needs a collateralList and every warrant a mortgageList. A
 * holder without a name or identity, as in the samples, is taken to be the member.
 */
function ownershipRows({ application }: Loan, member: Member): Params[] {
  return application.collateralUserList.flatMap((holder) =>
    holder.collateralList.flatMap((warrant: Params) =>
      warrant.mortgageList.map((parcel: Params) => ({
        COLLATERAL_USER_NAME: holder.collateralUserName || member.FIRMNAME,
        ID_NUMBER: holder.collateralUserIdentity || member.profile.CARDID,
        WARRANT_NAME: warrant.warrantName,
        WARRANT_NO: warrant.warrantNo,
        MORTGAGE_PLACE_NO: parcel.mortgagePlaceNo,
        LD_SHIYONGQUAN: parcel.ldShiYongQuan,
        LM_SHIYONGQUAN: parcel.lmShiYongQaun,
        LM_SOUYOUQUAN: parcel.lmSouYouQuan,
        LZ: FOREST_KINDS.indexOf(parcel.linzhong),
        MORTGAGE_PLACE_AREA: parcel.mortgagePlaceArea,
        MORTGAGE_PLACE_VILLAGE: parcel.mortgagePlaceVillage,
        MORTGAGE_PLACE_COUNTY: parcel.mortgagePlaceCounty,
      })),
    ),
  )
}

/**
 * Reads only the date: '2026-03-05 10:20' becomes 2026, 3 and 5, without leading zeros. The type
 * promises no more than the year, so month and day may be undefined for the compiler.
 */
const partsOf = (time: string) => time.slice(0, 10).split('-').map(Number) as [number, ...number[]]

function loanData(loan: Loan, member: Member) {
  const { applicants } = loan.application
  // The term is reckoned from the day of application, as a loan keeps no date of its granting.
  const [beginYear, beginMonth, beginDay] = partsOf(loan.appliedAt)
  const [year, month, day] = partsOf(dateFromNow(0))
  // A term that is missing, zero or not a number counts as one year.
  const loanYear = Number(applicants.applicantYear) || 1
  // Part of a year counts as a whole one: 1.5 years from 2026 end in 2028, on the same month and
  // day. The phone is read as bcontactPhone, the spelling that applicationOf leaves behind. For a
  // person the organisation's fields are undefined.
  return {
    lendBank: lenderOf(loan),
    bankId: loan.bussinessId,
    loanMoney: applicants.applicantMoney,
    loanYear,
    beginYear,
    beginMonth,
    beginDay,
    endYear: beginYear + Math.ceil(loanYear),
    endMonth: beginMonth,
    endDay: beginDay,
    year,
    month,
    day,
    userName: member.FIRMNAME,
    phone: applicants.bcontactPhone,
    creditCode: applicants.socialCreditCode,
    legalPersonName: applicants.lawPersonName,
    legalPersonIdEntity: applicants.lawPersonIdentity,
    ownershipList: ownershipRows(loan, member),
  }
}

/** Warns of areas that are larger than their parcels; the member may send them all the same. */
function preCheck({ appId, applyList }: Params, member: Member) {
  const parcels = ownershipRows(grantedLoan(appId, member), member)
  // The list arrives as JSON text inside the request. Each entry yields either nothing or one
  // warning, and flatMap joins them without gaps.
  const warnings = (JSON.parse(applyList) as Params[]).flatMap(({ placeNo, loggingArea }) => {
    const parcel = parcels.find(({ MORTGAGE_PLACE_NO }) => MORTGAGE_PLACE_NO === placeNo)
    // A parcel outside the loan is more than a warning: it ends the whole check.
    if (!parcel) throw new Refusal('宗地不属于该贷款')
    const { MORTGAGE_PLACE_NO: number, MORTGAGE_PLACE_AREA: area } = parcel
    // An area equal to the parcel's passes. For a parcel of 12.5, asking for 12.5 gives no warning
    // and 13 does; so does an area that is not a number, as its comparison is false.
    if (Number(loggingArea) <= Number(area)) return []
    return `<p>宗地<b>${number}</b>的申请面积超过宗地面积（${area}亩）。</p>`
  })
  // An empty object means that there is nothing to warn of; tip is present only with warnings.
  return warnings.length > 0 ? { tip: warnings.join('') } : {}
}

export const thaws: Subject = {
  paths: {
    [`${FINANCE_FILES}/anon/mortgageApplication`]: ({ appId }, { member }) =>
      loanData(grantedLoan(appId, member), member),
    // Checks and stores nothing. The request is kept only by the next path.
    [`${FINANCE_FILES}/anon/addMortgagePledgeApply`]: (sent, { member }) => preCheck(sent, member),
    [`${FINANCE_FILES}/anon/addMortgagePledgeApply1`]: (sent, { member }) => {
      // The state is tested again, since this call does not depend on an earlier check. The
      // request is kept on the loan just as it was sent.
      grantedLoan(sent.appId, member).thaws.push(sent)
      return 1
    },
  },
}
