/** The form of a complaint: its fields, rows and checks. */
import { same } from '@/common/codes'
import type { Choice } from '@/components/fields/choices'
import PictureField from '@/components/files/PictureField.vue'
import { administrationFiles } from '@/components/files/uploads'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'

/** Offered until the platform has named its own. */
export const BUILT_IN_REASONS: Choice[] = [
  '举报理由',
  '发布不当内容',
  '垃圾广告',
  '色情低俗',
  '违法犯罪',
  '政治敏感',
].map((label, index) => ({ label, value: `inform_reason_${index}` }))

export interface Complaint {
  complaintReasonType: string
  complainerName: string
  complainerIdCard: string
  complainerContactNumber: string
  complainerEmail: string
  complaintDetail: string
  /** The address of its picture. */
  complaintPic: string
  /** The app's own number for it, by which the platform knows it again. */
  complaintCode: string
}

/** The fields of a stored complaint that are sent again; a new one has only the member's name. */
export const complaintOf = (stored: Partial<Complaint>): Complaint => ({
  complaintReasonType: String(stored.complaintReasonType ?? ''),
  complainerName: String(stored.complainerName ?? ''),
  complainerIdCard: String(stored.complainerIdCard ?? ''),
  complainerContactNumber: String(stored.complainerContactNumber ?? ''),
  complainerEmail: String(stored.complainerEmail ?? ''),
  complaintDetail: String(stored.complaintDetail ?? ''),
  complaintPic: String(stored.complaintPic ?? ''),
  complaintCode: String(stored.complaintCode ?? ''),
})

const evidence = { service: administrationFiles(), addText: '信访证据', replaceable: true }

/** With `storedReason` the reason is only shown, under the name that it was stored with. */
export const complaintRows = (reasons: Choice[], storedReason?: string): Row<Complaint>[] => [
  {
    label: '举报理由',
    field: 'complaintReasonType',
    hint: '信访事由',
    star: true,
    choices: reasons,
    props: { name: storedReason },
  },
  { label: '姓名', field: 'complainerName', hint: '信访人姓名', star: true },
  { label: '身份证', field: 'complainerIdCard', hint: '身份证号码', star: true },
  { label: '电话', field: 'complainerContactNumber', hint: '联系电话', star: true, control: 'tel' },
  { label: '邮箱', field: 'complainerEmail', hint: '电子邮箱', star: true, control: 'email' },
  { label: '详情', field: 'complaintDetail', hint: '事由详述', control: 'lines', maxlength: 500 },
  { label: '证据', field: 'complaintPic', control: PictureField, props: evidence },
]

export const complaintChecks = (reasons: () => Choice[]): Check<Complaint>[] => [
  [
    fieldIs('complaintReasonType', (code) => !reasons().some(({ value }) => same(value, code))),
    '举报理由不能为空',
  ],
  [unset('complainerName'), '请填写姓名'],
  [unset('complainerIdCard'), '请填写身份证号码'],
  [unset('complainerContactNumber'), '请填写电话'],
  [unset('complainerEmail'), '请填写邮箱'],
]
