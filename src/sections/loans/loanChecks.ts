/** What a loan form tests before it is submitted. A draft is saved without any of it. */
import { blank, eachOf, fieldIs, onlyIf, unset, within } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { lacksFile } from '@/sections/finance/attachments/attachments'
import type { KindName } from '@/sections/finance/loanKinds'
import type { Applicant, Application } from './application'
import { hasCreditCode, hasIdentityCard, isOtherPerson } from './collateralRecords'
import type { Holder, Warrant } from './collateralRecords'
import { borrowerBackFlag, FLAG } from './fileFlags'

/**
 * The order here is the order in which the member is asked.
 */
const organisationChecks: Check<Applicant>[] = [
  [lacksFile(FLAG.licence), '请上传营业执照'],
  [lacksFile(FLAG.representativeFront), '请上传法人身份证正面'],
  [lacksFile(FLAG.representativeBack), '请上传法人身份证反面'],
  [unset('orgContactPhone'), '请输入法定代表人联系电话'],
  [unset('orgAddress'), '请输入机构地址'],
]

/**
 * Both sides of the operator's card share one message; only the flag tells which is lacking.
 */
const operatorChecks: Check<Applicant>[] = [
  [unset('oContactPhone'), '请输入经办人电话'],
  [unset('oIdentity'), '请输入经办人身份证'],
  [unset('oAddress'), '请输入经办人地址'],
  [lacksFile(FLAG.operatorFront), '请上传经办人身份证'],
  [lacksFile(FLAG.operatorBack), '请上传经办人身份证'],
  [lacksFile(FLAG.powerOfAttorney), '请上传经办人委托书'],
]

/**
 * `kind` and `isCompany` are fixed when the list is built, while `needsOperator` is read from the
 * applicant at each check. An organisation that pledges is thus asked for the contact phone, its
 * own papers and then, if needed, the operator's.
 */
function applicantChecks(kind: KindName, isCompany: boolean): Check<Applicant>[] {
  return [
    onlyIf(() => kind === 'pledge', [[unset('bContactPhone'), '请输入联系电话']]),
    onlyIf(() => isCompany, organisationChecks),
    onlyIf(({ needsOperator }) => needsOperator, operatorChecks),
    onlyIf(
      () => !isCompany,
      [
        [unset('bAddress'), '请填写借款方住址'],
        [lacksFile(FLAG.borrowerFront), '请上传身份证正面照片'],
        [lacksFile(borrowerBackFlag(kind)), '请上传身份证反面照片'],
      ],
    ),
  ]
}

/**
 * Shared by mortgage and pledge, which each add their own consent letter after it. An identity
 * card needs two photos, a credit code a single document.
 */
const otherPersonChecks: Check<Holder>[] = [
  [unset('collateralUserName'), '请输入权利人名称'],
  [unset('collateralUserPhone'), '请输入权利人电话'],
  [unset('collateralUserAddress'), '请输入权利人地址'],
  [unset('collateralUserIdentity'), '请输入权利人证件号码'],
  onlyIf(hasIdentityCard, [
    [lacksFile(FLAG.holderFront), '请上传权利人照片'],
    [lacksFile(FLAG.holderBack), '请上传权利人照片'],
  ]),
  onlyIf(hasCreditCode, [[lacksFile(FLAG.holderDocument), '请上传权利人证件图片']]),
]

/**
 * Zero is an answer here: `lz` 0 is the first forest kind, so a plain falsy test would refuse it.
 */
const isAbsent = (value: unknown) => value === undefined || value === null

const hasInsurance: Check<Warrant> = [fieldIs('insuranceState', isAbsent), '请选择保险情况']
/** Parcels come by the lookup, whose button stands in the number's row. */
const hasParcels = (message: string): Check<Warrant> => [
  blank('mortgageList'),
  message,
  'warrantNo',
]

/**
 * Goes from holder to certificate to parcel. An empty parcel list has no row on which the inner
 * checks could fail, so `hasParcels` must catch it before them.
 */
const mortgageHolderChecks: Check<Holder>[] = [
  onlyIf(isOtherPerson, [
    ...otherPersonChecks,
    [lacksFile(FLAG.holderConsent), '请上传同意抵押意见书'],
  ]),
  eachOf('collateralList', [
    hasInsurance,
    hasParcels('请查询宗地信息'),
    eachOf('mortgageList', [
      [unset('mortgagePlaceNo'), '请输入抵押宗地编号'],
      [fieldIs('lz', isAbsent), '请选择林种'],
    ]),
  ]),
]

/**
 * The compensation and account fields stand outside `onlyIf`, so borrowers who pledge their own
 * rights must fill them too. The forest kind is tested by number: 0, null and text that is no
 * number are refused, while "1" passes.
 */
const pledgeHolderChecks: Check<Holder>[] = [
  onlyIf(isOtherPerson, [
    ...otherPersonChecks,
    [lacksFile(FLAG.holderConsent), '请上传同意质押意见书'],
    [lacksFile(FLAG.incomeAgreement), '请上传收益权约定情况'],
    [lacksFile(FLAG.commitmentLetter), '请上传履约承诺书'],
  ]),
  [unset('moneyPerMu'), '请输入补偿标准'],
  [unset('bankAccount'), '请输入账户户名'],
  [unset('bankName'), '请输入账户开户行'],
  [unset('bankAccountEarn'), '请输入收益制定账户'],
  eachOf('collateralList', [
    hasInsurance,
    hasParcels('表单数据不正确'),
    eachOf('mortgageList', [
      [unset('mortgagePlaceNo'), '表单数据不正确'],
      [fieldIs('lz', (lz) => !Number(lz)), '请选择林种'],
    ]),
  ]),
]

/**
 * Tested on the application itself, not on a holder. A mortgage asks for it from everyone, a
 * pledge only from an organisation.
 */
const hasResolution: Check<Application> = [lacksFile(FLAG.resolution), '请上传私有企业']

/**
 * Build the list again when the kind or the type of borrower changes, because both are captured in
 * it.
 */
export function loanChecks(kind: KindName, isCompany: boolean): Check<Application>[] {
  const securities: Record<KindName, Check<Application>[]> = {
    mortgage: [
      eachOf('collateralUserList', mortgageHolderChecks),
      hasResolution,
      [lacksFile(FLAG.other), '请其他附件'],
    ],
    pledge: [
      eachOf('collateralUserList', pledgeHolderChecks),
      onlyIf(() => isCompany, [hasResolution]),
    ],
    credit: [],
  }
  // The applicant's checks come first, so a gap there is reported before one in the collateral.
  // Credit has nothing after them.
  return [within('applicants', applicantChecks(kind, isCompany)), ...securities[kind]]
}
