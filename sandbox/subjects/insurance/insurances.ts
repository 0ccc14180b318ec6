/**
 * Insurance applications, and what they share with claims: the member's list, withdrawal, deletion,
 * stored pictures, and the steps of the departments and the insurer.
 */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Step } from '../../steps.ts'
import { attachmentsOf, readAttachment } from '../finance/financeAttachments.ts'
import { FINANCE_ADMIN, FINANCE_FILES, recordsPage } from '../finance/financeReplies.ts'
import { memberByPhone } from '../members/members.ts'
import { answerFilesOf } from '../platform/files.ts'
import { insuranceProduct, memberNamed } from './insuranceProducts.ts'
import { isGroup, MODULE_CODE, productOf, withParcels } from './insuranceRecords.ts'
import type { Insurance } from './insuranceRecords.ts'
import { sampleInsurances } from './sampleInsurances.ts'

/**
 * Besides '0', which submit gives a new record, and '8', these are the states that a refusal in
 * STEPS leads to. They are text like STATE itself, since includes compares strictly.
 */
export const CHANGEABLE = ['0', '2', '4', '6', '8', '10', '12']
/**
 * States 7 and 13 are left out although they still have a next step: from there an application can
 * no longer be withdrawn.
 */
const WITHDRAWABLE = ['1', '3', '5', '9', '11']
/**
 * STEPS has no entry for this state, so nothing leads on from it. A record in it can be deleted
 * but not edited.
 */
const WITHDRAWN = '17'

/**
 * There are two separate chains: 1, 3, 5, 7, 14 for an insurance and 9, 11, 13, 15 for a claim. A
 * refusal goes to the even number after the current state, for example from 3 to 4, where the
 * record is changeable again. States 7 and 13 can't be refused.
 */
const STEPS: Record<string, Step> = {
  1: { next: 3, refused: 2 },
  3: { next: 5, refused: 4 },
  5: { next: 7, refused: 6 },
  7: { next: 14 },
  9: { next: 11, refused: 10 },
  11: { next: 13, refused: 12 },
  13: { next: 15 },
}

/** Newest first. */
const records = remembered(sampleInsurances)

export const offices = procedure<Insurance>({
  address: '/sandbox/review-insurance',
  // This is a function and not the array itself because remove puts a new array into
  // records.value.
  rows: () => records.value,
  idsOf: ({ INSURANCEID, INSURANCENO }) => [INSURANCEID, INSURANCENO],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'STATE',
  // A record with a pending withdrawal has a single way on, whatever its state: with STATE '3' the
  // steps are { '3': { next: '17' } }, without a refusal.
  steps: ({ STATE, REPEALSTATE }) =>
    REPEALSTATE === '1' ? { [STATE]: { next: WITHDRAWN } } : STEPS,
  // This ends the pending withdrawal. While the mark stays '1', the steps above offer nothing but
  // state 17 and withdraw refuses a second request.
  onStep: (record) => (record.REPEALSTATE = ''),
})

/** With `owner`, only a record of that member. */
export function insuranceById(id: unknown, owner?: { FIRMID: string }): Insurance {
  // A missing id becomes the text 'undefined' and finds no record. The refusal is the same for an
  // unknown id and for another member's record, so the answer doesn't tell them apart.
  const record = records.value.find(({ INSURANCEID }) => INSURANCEID === String(id))
  if (!record || (owner && record.FIRMID !== owner.FIRMID)) throw new Refusal('记录不存在或已删除')
  return record
}

/**
 * It hands back the same record, so that callers can wrap a lookup in it and then change the
 * result in place.
 */
export function changeable(record: Insurance): Insurance {
  if (!CHANGEABLE.includes(record.STATE)) throw new Refusal('当前状态不能修改')
  return record
}

/**
 * The new record goes to the front, which keeps the list newest first. The head is spread last, so
 * its CREATETIME replaces the empty one from emptyRecord.
 */
export function addInsurance(
  content: Omit<Insurance, 'INSURANCEID' | 'INSURANCENO' | 'STATE'>,
  STATE: string,
) {
  const INSURANCEID = newId()
  const head = {
    INSURANCEID,
    INSURANCENO: `BX2026${INSURANCEID}`,
    CREATETIME: timeFromNow(0),
    STATE,
  }
  records.value.unshift({ ...content, ...head })
  // The caller gets the entry of the list and not its own content, so later changes, such as those
  // in submit, reach the stored record.
  return records.value[0]!
}

/**
 * Each call makes new arrays and a new fields object, so no two records share them.
 */
export function emptyRecord(FIRMID: string) {
  return {
    FIRMID,
    CREATETIME: '',
    REPEALSTATE: '',
    fields: {},
    holders: [],
    households: [],
    uploadIds: [],
  }
}

export const stored = ({ INSURANCEID: id }: Insurance) => ({
  code: 1,
  msg: '操作成功',
  id,
  data: id,
})

/** The risks travel in rows of their own, among captions that name no parcel. */
function withRisks(holders: Params[], riskRows: Params[]): Params[] {
  return withParcels(holders, (parcel, warrant) => {
    // Both numbers must agree, as a parcel number alone doesn't say which warrant is meant.
    // Without a matching row, risks is undefined and spreading it adds nothing.
    const risks = riskRows.find(
      (row) =>
        row.warrantNo === warrant.warrantNo && row.mortgagePlaceNo === parcel.mortgagePlaceNo,
    )
    // The parcel comes last, so its own values win over those of the same name in the risk row.
    return { ...risks, ...parcel }
  })
}

/** The older form sends no member number, only the phone number of the member's account. */
function senderOf(sent: Params) {
  // The phone number counts only if firmid is null or absent; an empty text is passed on as it is.
  return memberNamed({ firmid: sent.firmid ?? memberByPhone(sent.insurance?.phone)?.FIRMID })
}

/**
 * It serves both saving and handing in. A submitType other than 1 only stores the content: a new
 * record stays in '0', and one returned in '2' stays in '2'. The product and the department are
 * checked before addInsurance, so that a refusal leaves no empty record behind.
 */
function submit(sent: Params) {
  const member = senderOf(sent)
  const { uploadIds = [], ...fields } = sent.insurance ?? {}
  const isSubmitted = String(sent.extraInfo?.submitType) === '1'
  if (insuranceProduct(fields.fkProductId).isOutside)
    throw new Refusal('该产品请到保险公司网点办理')
  if (isSubmitted && !sent.acceptCode?.county) throw new Refusal('请选择受理部门')

  const record = sent.insuranceId
    ? changeable(insuranceById(sent.insuranceId, member))
    : addInsurance(emptyRecord(member.FIRMID), '0')
  // A claim in state 8, 10 or 12 passes changeable, so without this check it could be moved to
  // state 1 of the insurance chain.
  if (record.claim) throw new Refusal('理赔申请不能作为投保申请提交')
  const holders = withRisks(sent.collateralUserList ?? [], sent.mortgageList ?? [])
  // The three parts are replaced whole, not merged with what was saved before. The households stay
  // untouched, because the import of the sheet fills them in a request of its own.
  Object.assign(record, { fields, holders, uploadIds })
  if (isSubmitted) {
    // The state has to change before the record is handed in, since STEPS knows no way on from '0'
    // or '2'.
    record.STATE = '1'
    offices.handIn(record)
  }
  return stored(record)
}

/** The application as its form reads it. Of a claim that form shows the insurance. */
function detailOf(record: Insurance) {
  const shown = record.claim?.on ?? record
  const product = productOf(shown)
  // The state is that of the record asked for, the rest that of the insurance: a claim in state 11
  // on an insurance in state 14 shows 11 beside the insurance's number and holders. The fields
  // come first so that the record's own values win.
  const insurance = {
    ...shown.fields,
    insuranceNo: shown.INSURANCENO,
    state: Number(record.STATE),
    attachment: attachmentsOf(shown.uploadIds, MODULE_CODE),
    collateralUserList: shown.holders,
  }
  return { product, bankName: product.bankName, data: { insurance }, list: shown.households }
}

function listRow(record: Insurance) {
  const { INSURANCEID, INSURANCENO, CREATETIME, STATE, REPEALSTATE, households, fields } = record
  const { productName: PRODUCTNAME, bankName: BANKNAME } = productOf(record)
  // A group's number follows its imported sheet, while an individual's is the one kept from the
  // form.
  const LINQUANZAMOUNT = isGroup(record) ? households.length : fields.linquanzAmount
  return {
    INSURANCEID,
    INSURANCENO,
    CREATETIME,
    STATE,
    REPEALSTATE,
    PRODUCTNAME,
    BANKNAME,
    LINQUANZAMOUNT,
  }
}

/**
 * STATE stays as it is and only the mark is set; offices then offers the step to 17. A pending
 * request is checked first, so that repeating it gets its own message.
 */
function withdraw(record: Insurance): string {
  if (record.REPEALSTATE === '1') throw new Refusal('已申请撤销，请等待处理')
  if (!WITHDRAWABLE.includes(record.STATE)) throw new Refusal('当前状态不能撤销')
  record.REPEALSTATE = '1'
  offices.handIn(record)
  return 'success'
}

function remove(record: Insurance): string {
  if (![...CHANGEABLE, WITHDRAWN].includes(record.STATE)) throw new Refusal('当前状态不能删除')
  records.value = records.value.filter((each) => each !== record)
  return 'success'
}

// The newest file of a kind: the claim's own, or else that of its insurance.
answerFilesOf(MODULE_CODE, ({ foreignId, attachFlag }) => {
  const { uploadIds, claim } = insuranceById(foreignId)
  // The insurance's files come first and the claim's after them, so that findLast meets the
  // claim's before those of the insurance. For a record that isn't a claim, the first part is
  // empty.
  const files = attachmentsOf([...(claim?.on?.uploadIds ?? []), ...uploadIds], MODULE_CODE)
  return readAttachment(
    files.findLast(({ attachFixFlag }) => attachFixFlag === attachFlag)?.attachId,
  )
})

export const insurances: Subject = {
  paths: {
    [`${FINANCE_FILES}/anon/submitInsuranceInfo`]: submit,
    [`${FINANCE_ADMIN}/getInsuranceApplyInfo`]: ({ insuranceId }, { member }) =>
      success(detailOf(insuranceById(insuranceId, member))),
    // The states arrive as one text such as '1,3,5'. If it is missing or empty, no state matches
    // and the page is empty.
    [`${FINANCE_ADMIN}/getInsuranceData`]: ({ page, rows, statsUserClaimeList }, { member }) => {
      const states = String(statsUserClaimeList).split(',')
      const found = records.value.filter(
        ({ FIRMID, STATE }) => FIRMID === member.FIRMID && states.includes(STATE),
      )
      return recordsPage(found.map(listRow), page, rows)
    },
    [`${FINANCE_FILES}/anon/confirmCancelInsure`]: ({ insuranceId }, { member }) =>
      withdraw(insuranceById(insuranceId, member)),
    [`${FINANCE_FILES}/insurance/delInsurance.action`]: ({ insuranceId }, { member }) =>
      remove(insuranceById(insuranceId, member)),
  },
}
