/** The applicant, the insured party and the operator: their fields, and what is checked of them. */
import { needed } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import { cardSides } from '@/sections/finance/attachments/attachments'
import { borrowerIn } from '@/sections/finance/borrower/borrower'
import type { Borrower } from '@/sections/finance/borrower/borrower'
import { isIndividual } from '@/sections/insurance/dictionaries'
import { FLAG, needsDocument, needsPictures } from '@/sections/insurance/files'
import type { InsuranceForm } from '@/sections/insurance/form'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { isPerson } from '@/store/member'

/** For an organisation the identity number is its representative's. */
export interface People {
  applicantName?: string
  applicantIdentity?: string
  applicantPhone?: string
  applicantAddress?: string
  applicantCreditCode?: string
  /** The representative's name, and the phone number of an organisation. */
  applicantOrgName?: string
  phone?: string
  /** The insured party. */
  recognizeeName?: string
  recognizeeIdentity?: string
  recognizeePhone?: string
  recognizeeAddress?: string
  recognizeeCreditCode?: string
  recognizeeOrgName?: string
  /** To the applicant: an id of the dictionary "relation". */
  recognizeeRelation?: Code
  /** In spite of its name, the kind of the insured party: "1" is a person, "0" an organisation. */
  operatorType?: Code
  bankAccount?: string
  openBankName?: string
  operatorName?: string
  operatorIdentity?: string
  operatorPhone?: string
}

export const APPLICANT_FIELDS: Field<People>[] = [
  'applicantAddress',
  'applicantIdentity',
  'applicantName',
  'applicantPhone',
  'applicantCreditCode',
  'applicantOrgName',
  'phone',
]
export const INSURED_FIELDS: Field<People>[] = [
  'recognizeeAddress',
  'recognizeeIdentity',
  'recognizeeName',
  'recognizeePhone',
  'recognizeeRelation',
  'recognizeeCreditCode',
  'recognizeeOrgName',
  'operatorType',
]
/** Where the insured party's indemnities go. */
export const BANK_FIELDS: Field<People>[] = ['bankAccount', 'openBankName']
export const OPERATOR_FIELDS: Field<People>[] = [
  'operatorIdentity',
  'operatorName',
  'operatorPhone',
]

const licence = (flag: string) => [{ flag, label: '营业执照' }]

export const PICTURES = {
  applicantCard: cardSides('身份证', FLAG.applicantFront, FLAG.applicantBack),
  applicantLicence: licence(FLAG.applicantLicence),
  insuredCard: cardSides('身份证', FLAG.insuredFront, FLAG.insuredBack),
  insuredLicence: licence(FLAG.insuredLicence),
  operatorCard: cardSides('身份证', FLAG.operatorFront, FLAG.operatorBack),
}

export const isPersonMember = () => isPerson($store.userInfo)

/** A person who applies for a group fills in the form of an organisation. */
export const appliesAsPerson = (form: InsuranceForm) => isPersonMember() && isIndividual(form)

export const insuresPerson = (form: People) => same(form.operatorType, 1)
export const insuresOrganisation = (form: People) => same(form.operatorType, 0)

/** A flag that a stored record lacks counts as set. */
export const isFlagSet = (flag: unknown) =>
  flag === undefined || flag === null || Number(flag) !== 0

/** The applicant as the platform knows the member. A person stands for themselves. */
export function applicantOf(user: Borrower): Partial<People> {
  return {
    applicantName: user.userName || user.organizationName,
    applicantIdentity: user.userIdentity || user.representativeIdentity,
    applicantPhone: user.userMobilePhone,
    applicantCreditCode: user.userSocialCreditCode || user.userIdentity,
    applicantOrgName: user.representativeName || user.userName,
    phone: user.userMobilePhone,
  }
}

/** From the member's borrower profile. No form opens without it, since the name can't be typed. */
export async function readApplicant() {
  return applicantOf(await needed($mallR386.queryDataDetail(), borrowerIn))
}

type Checks = Check<InsuranceForm>[]

const NO_CARD = '请上传身份证照片'
const NO_LICENCE = '请上传营业执照'

const personChecks: Checks = [
  [unset('applicantName'), '请输入投保人名称'],
  [unset('applicantIdentity'), '请输入身份证号码'],
  [unset('applicantPhone'), '请输入联系电话'],
  [unset('applicantAddress'), '请输入联系地址'],
  ...needsPictures(PICTURES.applicantCard, NO_CARD),
]

const organisationChecks: Checks = [
  [unset('applicantName'), '请输入投保人名称'],
  [unset('applicantCreditCode'), '请输入统一社会信用代码'],
  [unset('applicantOrgName'), '请输入法人姓名'],
  [unset('applicantIdentity'), '请输入法人身份证号'],
  [unset('applicantAddress'), '请输入地址'],
  ...needsPictures(PICTURES.applicantCard, NO_CARD),
  ...needsPictures(PICTURES.applicantLicence, NO_LICENCE),
]

export function applicantChecks(asPerson: (form: InsuranceForm) => boolean): Checks {
  return [onlyIf(asPerson, personChecks), onlyIf((form) => !asPerson(form), organisationChecks)]
}

export const operatorCheck: Check<InsuranceForm> = onlyIf(
  (form) => !form.isSameOperator,
  [
    [unset('operatorName'), '请输入经办人姓名'],
    [unset('operatorPhone'), '请输入联系电话'],
    [unset('operatorIdentity'), '请输入身份证号'],
    needsDocument(FLAG.authorisation, '请上传授权书'),
    ...needsPictures(PICTURES.operatorCard, NO_CARD),
  ],
)

export const insuredCheck: Check<InsuranceForm> = onlyIf(
  (form) => !form.isSameInsurance,
  [
    [unset('recognizeeName'), '请输入被保险人名称'],
    onlyIf(insuresPerson, [
      [unset('recognizeeIdentity'), '请输入身份证号'],
      [unset('recognizeePhone'), '请输入联系电话'],
      [unset('recognizeeAddress'), '请输入联系地址'],
    ]),
    onlyIf(
      (form) => !insuresPerson(form),
      [
        [unset('recognizeeCreditCode'), '请输入统一社会信用代码'],
        [unset('recognizeeOrgName'), '请输入法定代表人姓名'],
        [unset('recognizeeIdentity'), '请输入法人身份证号'],
      ],
    ),
    ...needsPictures(PICTURES.insuredCard, NO_CARD),
    onlyIf(insuresOrganisation, needsPictures(PICTURES.insuredLicence, NO_LICENCE)),
  ],
)
