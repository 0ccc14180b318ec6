/** What an application must pass, also to be saved as a draft. */
import { isblank } from '@/common/blank'
import { blank, eachOf, fieldIs, onlyIf } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import { lacksFile } from '@/sections/finance/attachments/attachments'
import type { ApplicantKind } from './applicantKinds'
import type { Application } from './application'
import type { Contract } from './contracts'
import { FLAG } from './files'
import type { Voucher } from './vouchers'

/** A stored contract that doesn't mention a choice passes. */
const unchosen = (field: Field<Contract>) =>
  fieldIs<Contract, Field<Contract>>(field, (id) => id === null)

/** The sums would count a word as 0. A typed "0" passes. */
const noNumber = <Form>(field: Field<NoInfer<Form>>) =>
  fieldIs<Form, Field<Form>>(
    field,
    (value) => isblank(value) || !/^\s*(\d+\.?\d*|\.\d+)\s*$/.test(String(value)),
  )

/**
 * Applied only while `isSameOperator` is false; someone acting in person may leave all of these
 * empty.
 */
const operatorChecks: Check<Application>[] = [
  [blank('operatorName'), '请输入经办人姓名'],
  [blank('operatorPhone'), '请输入经办人联系电话'],
  [blank('operatorIdentity'), '请输入经办人身份证号'],
  [blank('operatorAddress'), '请输入经办人联系地址'],
  [lacksFile(FLAG.operatorFront), '请上传经办人身份证正面'],
  [lacksFile(FLAG.operatorBack), '请上传经办人身份证反面'],
  [lacksFile(FLAG.authorisation), '请上传授权委托书'],
]

/**
 * `loanMoney` has to be a plain decimal because `totalsOf` adds it up: "1.5" passes, "-1" and "二十"
 * don't. The settled amount only has to be filled in.
 */
const voucherChecks: Check<Voucher>[] = [
  [blank('loanVoucherNo'), '请输入借款凭证编号'],
  [noNumber('loanMoney'), '请输入借款金额'],
  [blank('loanIndateStart'), '请选择借款期限（起）'],
  [blank('loanIndateEnd'), '请选择借款期限（止）'],
  [lacksFile(FLAG.interestStatement), '请上传结息单'],
  [blank('indateStart'), '请选择结息起止期限（起）'],
  [blank('indateEnd'), '请选择结息起止期限（止）'],
  [blank('acceptLoanMoney'), '请输入结息金额'],
]

/**
 * The vouchers stand last, so a contract's own fields are reported before them. The acceptance
 * report is asked for only while `notes.needsReport` is set. For the three choices `null` fails,
 * but a field that is absent passes, so an older record without it isn't stopped.
 */
const contractChecks: Check<Contract>[] = [
  [blank('bankName'), '请选择银行名称'],
  [noNumber('loanMoney'), '请输入借款合同金额'],
  [blank('contractNo'), '请输入借款合同编号'],
  [lacksFile(FLAG.contract), '请上传借款合同'],
  [blank('contractIndateStart'), '请选择合同开始时间'],
  [blank('contractIndateEnd'), '请选择合同结束时间'],
  onlyIf(({ notes }) => notes.needsReport, [[lacksFile(FLAG.acceptanceReport), '请上传验收报告']]),
  [lacksFile(FLAG.useProof), '请上传借款用途佐证'],
  [unchosen('loanType'), '请选择贷款类型'],
  [unchosen('projectType'), '请选择项目名称'],
  [unchosen('projectTypeLow'), '请选择项目类型'],
  [noNumber('afforestationTotal'), '请输入项目总规模'],
  [noNumber('afforestationArea'), '请输入项目新增规模'],
  [noNumber('nurtureArea'), '请输入已完成项目规模'],
  eachOf('discountLoanVoucherList', voucherChecks),
]

/**
 * The order is the order of the messages: consent, what the kind adds, the common documents, the
 * operator, then contract by contract. A blank application therefore stops at the consent,
 * whatever else it lacks.
 */
export function checksFor(kind: ApplicantKind): Check<Application>[] {
  return [
    [blank('agree'), '请阅读并同意承诺'],
    ...kind.checks,
    [lacksFile(FLAG.creditReport), '请上传征信报告'],
    [lacksFile(FLAG.promise), '请上传贷款贴息补助承诺书'],
    onlyIf(({ isSameOperator }) => !isSameOperator, operatorChecks),
    eachOf('discountLoanList', contractChecks),
  ]
}
