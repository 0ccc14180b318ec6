/** The parts of a form that speak of people, as `PersonCard` draws them. */
import type { Field } from '@/components/form/records'
import { byPosition } from '@/sections/finance/dictionaries'
import type { Dictionaries } from '@/sections/insurance/dictionaries'
import { documentsRow, FLAG, pictureRows } from '@/sections/insurance/files'
import type { InsuranceForm } from '@/sections/insurance/form'
import { onlyWhen, picked, shown, starred, typed } from '@/sections/insurance/rows'
import type { RowOf } from '@/sections/insurance/rows'
import { insuresOrganisation, insuresPerson, PICTURES } from './people'
import type { People } from './people'

/** The tick by which the applicant says that this is themselves. */
export type Tick = 'isSameOperator' | 'isSameInsurance'

export interface PersonPart {
  title: string
  rows: RowOf<InsuranceForm>[]
  /**
   * Names a flag of the form. While it is set, the part's own rows are hidden and the matching
   * check in `people.ts` is skipped.
   */
  tick?: { field: Tick; text: string }
}

/**
 * `control` comes after the spread, so that it wins over one from `typed`.
 */
const phone = (label: string, field: Field<People>): RowOf<People> => ({
  ...typed(label, field, '请输入联系电话'),
  control: 'tel',
})

const personApplicant: PersonPart = {
  title: '投保人信息',
  rows: starred(
    shown('投保人名称', 'applicantName'),
    { ...typed('身份证号码', 'applicantIdentity', '请输入身份证号码'), locked: 'never' },
    phone('联系电话', 'applicantPhone'),
    typed('联系地址', 'applicantAddress', '请输入联系地址'),
    ...pictureRows('身份证上传', PICTURES.applicantCard, 'replace'),
  ),
}

/**
 * The shown rows are filled from the member's profile by `applicantOf`; only the address and the
 * pictures are entered here.
 */
const organisationApplicant: PersonPart = {
  title: '投保人信息',
  rows: starred(
    shown('投保人名称', 'applicantName'),
    shown('统一社会信用代码', 'applicantCreditCode'),
    shown('电话', 'phone'),
    shown('法定代表人姓名', 'applicantOrgName'),
    shown('法定代表人身份证号', 'applicantIdentity'),
    typed('地址', 'applicantAddress', '请输入地址'),
    ...pictureRows('身份证上传', PICTURES.applicantCard, 'replace'),
    ...pictureRows('营业执照', PICTURES.applicantLicence, 'replace'),
  ),
}

/**
 * `isPerson` has to agree with the test given to `applicantChecks`. Otherwise a check may ask for
 * a field without a row, such as `applicantCreditCode`, which a person's part lacks.
 */
export const applicantPart = (isPerson: boolean) =>
  isPerson ? personApplicant : organisationApplicant

export const operatorPart: PersonPart = {
  title: '经办人信息',
  tick: { field: 'isSameOperator', text: '投保人与经办人为同一人' },
  rows: onlyWhen(
    (form: Partial<InsuranceForm>) => !form.isSameOperator,
    starred(
      typed('经办人姓名', 'operatorName', '请输入经办人姓名'),
      phone('联系电话', 'operatorPhone'),
      typed('身份证号', 'operatorIdentity', '请输入身份证号'),
      documentsRow('授权书上传', FLAG.authorisation),
      ...pictureRows('身份证上传', PICTURES.operatorCard, 'preview'),
    ),
  ),
}

const insuredPersonRows = onlyWhen(insuresPerson, [
  typed('身份证号', 'recognizeeIdentity', '请输入身份证号'),
  phone('联系电话', 'recognizeePhone'),
  typed('联系地址', 'recognizeeAddress', '请输入联系地址'),
])

/**
 * The condition is "not a person" rather than `insuresOrganisation`, as in `insuredCheck`: while
 * `operatorType` is unset, these rows show and their fields can be filled in. Identity, phone and
 * address are the same fields as a person's, so both kinds write to one place.
 */
const insuredOrganisationRows = onlyWhen(
  (form) => !insuresPerson(form),
  [
    typed('统一社会信用代码', 'recognizeeCreditCode', '请输入统一社会信用代码'),
    phone('电话', 'recognizeePhone'),
    typed('地址', 'recognizeeAddress', '请输入联系地址'),
    typed('法定代表人姓名', 'recognizeeOrgName', '请输入法人姓名'),
    typed('法人身份证号', 'recognizeeIdentity', '请输入法人身份证号'),
  ],
)

/** They show whoever the insured party is. */
export const bankRows: RowOf<People>[] = [
  { ...typed('银行账号', 'bankAccount', '请输入银行账号'), props: { digits: true } },
  typed('开户行', 'openBankName', '请输入开户行'),
]

/**
 * A function, unlike the other parts, because the choices of the relation come from the loaded
 * dictionaries.
 */
export function insuredPart({ relation }: Dictionaries, further: RowOf<People>[] = []): PersonPart {
  // The order of the two kinds matters: position 0 is the organisation and 1 the person, which is
  // what `insuresOrganisation` and `insuresPerson` compare with. The licence needs an explicit 0,
  // so it stays hidden until a kind is chosen.
  const ownRows = starred(
    typed('被保险人', 'recognizeeName', '请输入被保险人姓名'),
    { label: '类型(个人\\机构)', field: 'operatorType', choices: byPosition(['机构', '个人']) },
    picked('与投保人关系', 'recognizeeRelation', relation),
    ...insuredPersonRows,
    ...insuredOrganisationRows,
    ...pictureRows('身份证上传', PICTURES.insuredCard, 'preview'),
    ...onlyWhen(insuresOrganisation, pictureRows('营业执照', PICTURES.insuredLicence, 'preview')),
  )
  // `further` stays outside the condition: with the tick set, `ownRows` go and rows such as
  // `bankRows` remain.
  return {
    title: '被保险人信息',
    tick: { field: 'isSameInsurance', text: '投保人与被保险人为同一人' },
    rows: [
      ...onlyWhen((form: Partial<InsuranceForm>) => !form.isSameInsurance, ownRows),
      ...further,
    ],
  }
}
