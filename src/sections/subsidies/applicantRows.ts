/** The rows that speak of the applicant and of the operator who acts for them. */
import type { FieldRowOf } from '@/components/rows/rows'
import { cardSides } from '@/sections/finance/attachments/attachments'
import type { PictureSlot } from '@/sections/finance/attachments/attachments'
import { fileRows } from '@/sections/finance/attachments/fileRows'
import type { Application, TextField } from './application'
import { FLAG, UPLOAD_PATH } from './files'
import PictureRow from './PictureRow.vue'

type ApplicantRow = FieldRowOf<Application>

const { documents } = fileRows(UPLOAD_PATH)

function typed(label: string, field: TextField): ApplicantRow {
  return { label, field, star: true, hint: `请输入${label.replace(':', '')}` }
}

/** It comes from the borrower's data, and is changed there alone. */
function fixed(label: string, field: TextField): ApplicantRow {
  return { label, field, star: true, locked: 'always' }
}

function pictures(label: string, slots: PictureSlot[]): ApplicantRow {
  return { label, field: 'files', star: true, control: PictureRow, props: { pictures: slots } }
}

const identityCard = cardSides('身份证', FLAG.front, FLAG.back)
const applicantDocuments = [
  documents('征信报告', FLAG.creditReport),
  documents('贷款贴息补助承诺书', FLAG.promise),
]

export const personRows: ApplicantRow[] = [
  fixed('申请人', 'applicantName'),
  fixed('身份证号码', 'applicantIdentity'),
  fixed('联系电话', 'applicantPhone'),
  typed('联系地址', 'applicantAddress'),
  pictures('身份证上传', identityCard),
  ...applicantDocuments,
]

export const organisationRows: ApplicantRow[] = [
  fixed('申请人:', 'applicantName'),
  fixed('统一社会信用代码:', 'applicantIdentity'),
  fixed('联系电话:', 'applicantPhone'),
  typed('机构地址:', 'orgAddress'),
  typed('法定代表人:', 'orgName'),
  typed('身份证号码:', 'orgCreditCode'),
  pictures('身份证上传:', identityCard),
  pictures('营业执照:', [{ flag: FLAG.licence, label: '营业执照' }]),
  ...applicantDocuments,
]

/** `colon` ends each label, as in the applicant's rows above them. */
export function operatorRows(colon: '' | ':'): ApplicantRow[] {
  return [
    typed(`经办人姓名${colon}`, 'operatorName'),
    { ...typed(`联系电话${colon}`, 'operatorPhone'), control: 'tel' },
    // The number may end in X, which a keyboard of digits doesn't have.
    typed(`身份证号${colon}`, 'operatorIdentity'),
    { ...typed(`联系地址${colon}`, 'operatorAddress'), locked: 'never' },
    pictures(`身份证上传${colon}`, cardSides('身份证', FLAG.operatorFront, FLAG.operatorBack)),
    documents('授权委托书上传', FLAG.authorisation),
  ]
}
