/** The form by which an organisation registers as an agency. */
import type { Code } from '@/common/codes'
import { isIDCard, isPhoneNumber } from '@/common/identity'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import AttachmentRow from '@/sections/finance/attachments/AttachmentRow.vue'
import {
  fileOf,
  lacksFile,
  newUploadIds,
  storedFiles,
} from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import { byPosition } from '@/sections/finance/dictionaries'
import { dayOf } from '@/sections/finance/display'

/**
 * Sending sets this whatever the form held, so a rejected registration, "2", goes out as "1"
 * again.
 */
export const IN_REVIEW = '1'

/** Besides these fields, a reopened one holds whatever the service has stored. */
export interface Registration {
  /** "0" not submitted, "1" in review, "2" rejected, "3" approved. */
  status: Code
  /**
   * All slots share this list, and a file belongs to the slot whose flag it bears: "00" is the
   * 营业执照.
   */
  files: Attachment[]
  agencyName?: string
  /** 0 a legal person, 1 a partnership. */
  orgType: Code
  socialCreditCode?: string
  registerOrg?: string
  /** In 万元. */
  registerMoney?: string
  registerAddress?: string
  /** Times as the service gives them, and "yyyy-MM-dd" in the form. */
  businessStartDate?: Code
  businessEndDate?: Code
  /** 1 for a model agency, and for a recommended one. */
  isDemonstrate: Code
  isRecommend: Code
  /** The legal representative. */
  lawPerson?: string
  lawPersonIdentity?: string
  lawPersonPhone?: string
  postCode?: string
  operator?: string
  operatorIdentity?: string
  operatorPhone?: string
  email?: string
  mailAddress?: string
  url: string
  introducingAgents: string
  /** A stored one's files, and what comes with it but isn't sent back. */
  attachment?: StoredAttachment[]
  attach?: unknown
}

/**
 * The kind of organisation starts blank and has to be chosen, whereas the two yes-or-no fields
 * start at 0, which is 否.
 */
export function newRegistration(): Registration {
  return {
    orgType: '',
    isDemonstrate: 0,
    isRecommend: 0,
    url: '',
    introducingAgents: '',
    status: '0',
    files: [],
  }
}

/**
 * The spread comes first, so that the days and the file list replace what the service stored under
 * those names. The files are marked as stored here, which later keeps their ids out of
 * `uploadIds`.
 */
export function reopenedRegistration(stored: Partial<Registration>): Partial<Registration> {
  return {
    ...stored,
    businessStartDate: dayOf(stored.businessStartDate),
    businessEndDate: dayOf(stored.businessEndDate),
    files: storedFiles(stored.attachment),
  }
}

const PICTURES = ['png', 'jpg', 'jpeg']
/**
 * What a slot accepts when it names no extensions of its own.
 */
const DOCUMENTS = ['pdf', ...PICTURES]

type Slot = [title: string, flag: string, extensions?: string[]]

/**
 * These feed both the starred rows and the checks at the end, so a slot added here is shown and
 * demanded at once.
 */
const REQUIRED_FILES: Slot[] = [
  ['营业执照', '00', PICTURES],
  ['展示LOGO', '09', PICTURES],
  ['委托合同模板', '15'],
  ['委托备案表', '16'],
]

/** The service knows a qualification by its position here. */
const QUALIFICATIONS: Slot[] = [
  ['调查资格', '01'],
  ['评估资格', '02'],
  ['担保资格', '03'],
  ['收储资格', '04'],
  ['交易代理资格', '10'],
  ['检测机构资格', '11'],
  ['造林管护资格', '12'],
  ['种苗供应资格', '13'],
  ['病虫防治资格', '14'],
]

/** A copy, so that the form is as it was when the service refuses it. */
export function sentRegistration(form: Registration, authToken?: string) {
  // The file list goes out as ids only, and `attach` is dropped. Everything else that a reopened
  // form carries stays in the record.
  const { files, attach: _attach, ...record } = form
  // Positions count from 0, and a qualification without a file adds nothing: files under "01" and
  // "10" give "0,4", and no files at all give an empty string. Reordering the list, or inserting
  // into it, would change what these numbers mean to the service.
  const proven = QUALIFICATIONS.flatMap(([, flag], number) => (fileOf(files, flag) ? number : []))
  return {
    ...record,
    uploadIds: newUploadIds(files),
    applyLawCredential: proven.join(','),
    status: IN_REVIEW,
    authToken,
  }
}

/**
 * Every one of these rows has the field `files`; the flag in its props tells them apart. A row
 * shows a single file that can be replaced but not removed.
 */
function fileRow([title, flag, extensions = DOCUMENTS]: Slot): Row<Registration> {
  const hint = `(支持${extensions.join(',')})`
  const asSlot = { single: true, removable: false, openText: '查看' }
  const props = { path: '/anon/attach', flag, extensions, hint, ...asSlot }
  return { label: `${title}：`, field: 'files', control: AttachmentRow, props }
}

/**
 * This only marks the rows. What is really demanded stands in `registrationChecks`, so a new
 * starred row needs a check there too, unless it comes from `REQUIRED_FILES`.
 */
const starred = (rows: Row<Registration>[]) => rows.map((row) => ({ ...row, star: true }))

/**
 * The position is the stored code, 0 for 否 and 1 for 是, so the order must stay.
 */
const NO_OR_YES = byPosition(['否', '是'])
/**
 * `as const` keeps the type of `control` at the literal "day" when this is spread into a row.
 */
const DAY = {
  control: 'day',
  hint: '选择时间',
  props: { start: '1920-01-01', end: '2100-12-31' },
} as const

/** The rows of each card. */
export const registrationCards: Row<Registration>[][] = [
  [
    ...starred([
      { label: '机构名称：', field: 'agencyName' },
      { label: '机构类型：', field: 'orgType', choices: byPosition(['法人', '合伙人']) },
      { label: '统一社会信用代码：', field: 'socialCreditCode' },
      { label: '工商登记机关：', field: 'registerOrg' },
      { label: '注册资金(万元)：', field: 'registerMoney', control: 'number' },
      { label: '注册登记地址：', field: 'registerAddress' },
      { label: '经营期限开始日期：', field: 'businessStartDate', ...DAY },
      { label: '经营期限结束日期：', field: 'businessEndDate', ...DAY },
      { label: '示范机构：', field: 'isDemonstrate', choices: NO_OR_YES },
      { label: '推荐机构：', field: 'isRecommend', choices: NO_OR_YES },
      { label: '法人姓名：', field: 'lawPerson' },
      { label: '法人身份证：', field: 'lawPersonIdentity' },
      { label: '联系方式：', field: 'lawPersonPhone', control: 'tel' },
      { label: '邮政编码：', field: 'postCode' },
      { label: '经办人：', field: 'operator' },
      { label: '经办人身份证号：', field: 'operatorIdentity' },
      { label: '经办人联系方式：', field: 'operatorPhone', control: 'tel' },
    ]),
    { label: '邮箱：', field: 'email', control: 'email' },
    { label: '通讯地址：', field: 'mailAddress' },
    { label: '网址：', field: 'url' },
  ],
  starred(REQUIRED_FILES.map(fileRow)),
  QUALIFICATIONS.map(fileRow),
  [{ label: '中介介绍：', field: 'introducingAgents', control: 'lines', maxlength: 1000 }],
]

/**
 * The order matters where two checks concern one field: the representative's identity number is
 * first tested for being there and then for its format, so that an empty one gets the request to
 * enter it. The file checks are made from the slots, so a form without a file under "09" is told
 * 请上传展示LOGO. The qualifications have no check, since an agency may have none of them.
 */
export const registrationChecks: Check<Registration>[] = [
  [unset('agencyName'), '请输入机构名称'],
  [unset('orgType'), '请选择机构类型'],
  [unset('socialCreditCode'), '请输入统一社会信用代码'],
  [unset('registerOrg'), '请输入工商登记机关'],
  [unset('registerMoney'), '请输入注册资金'],
  [unset('registerAddress'), '请输入注册登记地址'],
  [unset('businessStartDate'), '请选择经营开始日期'],
  [unset('businessEndDate'), '请选择经营结束日期'],
  [unset('isDemonstrate'), '请选择示范机构'],
  [unset('isRecommend'), '请选择推荐机构'],
  [unset('lawPerson'), '请输入法定代表人'],
  [unset('lawPersonIdentity'), '请输入正确法定代表人身份证号'],
  [
    fieldIs('lawPersonIdentity', (number) => !isIDCard(number)),
    { text: '法定代表人身份证号格式不正确!', duration: 1500 },
  ],
  [fieldIs('lawPersonPhone', (phone) => !isPhoneNumber(phone)), '请输入正确法定代表人联系方式'],
  [unset('postCode'), '请输入邮政编码'],
  [unset('operator'), '请输入经办人姓名'],
  [unset('operatorIdentity'), '请输入经办人身份证号'],
  [unset('operatorPhone'), '请输入经办人电话'],
  ...REQUIRED_FILES.map(([title, flag]): Check<Registration> => [
    lacksFile(flag),
    `请上传${title}`,
  ]),
]
