/** The profile of an organisation that borrows: its registration, and who runs it. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { isIDCard } from '@/common/identity'
import { listOf } from '@/common/replies'
import { eachOf, fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { repeated } from '@/components/rows/rows'
import type { Row } from '@/components/rows/rows'
import { createNumber } from '@/sections/finance/applicationNumber'
import { BUSINESS_STATES, labelOf, ORGANISATION_TYPES } from '@/sections/finance/dictionaries'
import { dayOf } from '@/sections/finance/display'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { addressRows, codePicker, isNotFirst, isUnpicked, labelPicker } from './borrowerKind'
import type { BorrowerKind, LoanApplicant, ShownRegion, StoredProfile } from './borrowerKind'
import type { Borrower } from './borrower'

/**
 * One row of the managers' card. Only a manager that the service has stored has a
 * `companyManagerId`.
 */
interface Manager {
  companyManagerId?: string
  memberName?: string | null
  identity: string
  post: string
  /** In 万元. */
  annualIncome?: string
}

/** The service reads a manager's name as `memberName`, and gives it back as `name`. */
export interface StoredManager extends Manager {
  name?: string | null
}

export interface StoredCompany extends Borrower {
  /** By `ORGANISATION_TYPES`. */
  organizationType?: Code
  userRmail?: string
  /** Times in any form that `dayOf` reads. */
  registerDate?: Code | null
  approvalDate?: Code | null
  approvalEndDate?: Code | null
  manageState?: string
  registerOrg?: string
  /** Division codes. */
  areaCity?: string | null
  areaCounty?: string | null
  companyAddress?: string
  /** In 万元. */
  registerCapital?: string
  businessScope?: string
}

/** Besides these it holds whatever the service has stored, and is saved whole. */
export interface Organisation extends StoredCompany {
  /** "yyyy-MM-dd" */
  registerDate: string
  approvalDate: string
  approvalEndDate: string
  companyMembers: Manager[]
}

/**
 * A function, so that no two rows share an object. The income is left out, and the checks ask for
 * it.
 */
const newManager = (): Manager => ({ memberName: '', identity: '', post: '' })

function formOf({ userBaseInfo, company, companyManager }: StoredProfile): Organisation {
  // The company's own fields win over those of the member, even where they are null. A part that
  // is null or missing adds nothing to the spread.
  const all: StoredCompany = { ...userBaseInfo, ...company }
  // The blank manager fills the gaps of a stored row. `memberName` comes last, so it is always
  // taken from `name`; a null name stays null, and the checks then ask for it.
  const managers = listOf<StoredManager>(companyManager).map((row): Manager => ({
    ...newManager(),
    ...row,
    memberName: row.name,
  }))
  // The stored fields come first, so that the days in the form's format replace the stored times.
  // Without stored managers the form gets one blank row, which the checks want filled in like any
  // other.
  return {
    ...all,
    registerDate: dayOf(all.registerDate),
    approvalDate: dayOf(all.approvalDate),
    approvalEndDate: dayOf(all.approvalEndDate),
    companyMembers: managers.length > 0 ? managers : [newManager()],
  }
}

/**
 * The hint serves as the label too: "注册日期" gives the label "注册日期：".
 */
function dayRow(hint: string, field: keyof Organisation): Row<Organisation> {
  return {
    label: `${hint}：`,
    field,
    star: true,
    control: 'day',
    hint,
    props: { end: '2100-12-31' },
  }
}

/**
 * The pickers and the address bring their own `field`, which is why those rows name none. The
 * street is passed as not required, in keeping with the checks, which don't mention it.
 */
const ownRows: Row<Organisation>[] = [
  { label: '企业名称：', field: 'organizationName', star: true, hint: '请输入机构名称' },
  { label: '机构类型：', star: true, ...codePicker('organizationType', ORGANISATION_TYPES) },
  {
    label: '统一社会信用代码：',
    field: 'userSocialCreditCode',
    star: true,
    hint: '请输入统一社会信用代码',
  },
  {
    label: '联系电话：',
    field: 'userMobilePhone',
    star: true,
    control: 'tel',
    hint: '请输入联系电话',
  },
  { label: '法人姓名：', field: 'representativeName', star: true, hint: '请输入法人姓名' },
  {
    label: '法定代表人身份证号：',
    field: 'representativeIdentity',
    star: true,
    hint: '请输入法人身份证号',
  },
  { label: '经办人姓名：', field: 'userName', hint: '请输入经办人姓名' },
  { label: '经办人身份证号：', field: 'userIdentity', hint: '请输入经办人身份证号' },
  { label: '邮箱地址：', field: 'userRmail', star: true, control: 'email', hint: '请输入邮箱地址' },
  dayRow('注册日期', 'registerDate'),
  dayRow('经营期限开始日期', 'approvalDate'),
  dayRow('经营期限结束日期', 'approvalEndDate'),
  { label: '经营状态：', star: true, ...labelPicker('manageState', BUSINESS_STATES) },
  { label: '登记机关：', field: 'registerOrg', star: true, hint: '请输入登记机关' },
  ...addressRows<Organisation>('所属地区：', 'companyAddress', false),
  { label: '注册资本（万元）：', field: 'registerCapital', star: true, hint: '请输入注册资本' },
  { label: '经营范围：', field: 'businessScope', control: 'lines', maxlength: 240, hint: '' },
]

const managerRows: Row<Manager>[] = [
  { label: '姓名：', field: 'memberName', star: true, hint: '请输入姓名' },
  { label: '身份证：', field: 'identity', star: true, hint: '请输入身份证' },
  { label: '职位：', field: 'post', star: true, hint: '请输入职务' },
  {
    label: '年收入（万元）：',
    field: 'annualIncome',
    star: true,
    control: 'number',
    hint: '请输入年收入',
  },
]

/**
 * `shown` is called when the check runs, not when the list is made, so it sees the region as it is
 * then. A stored city code that no list has counts as not chosen, although `areaCity` is filled.
 * That test reads no field of the form, so the third entry names the one it is about.
 */
const checks = (shown: ShownRegion): Check<Organisation>[] => [
  [unset('organizationName'), '请填写机构名称'],
  // "0" is a type here.
  [fieldIs('organizationType', (type) => same(type, '') || same(type, -1)), '请选择机构类别'],
  [unset('userSocialCreditCode'), '请输入统一社会信用代码'],
  [unset('userMobilePhone'), '请输入联系电话'],
  [unset('representativeName'), '请输入法人姓名'],
  [unset('representativeIdentity'), '请输入法人身份证号'],
  [fieldIs('representativeIdentity', (number) => !isIDCard(number)), '法人身份证号格式不正确'],
  [unset('userRmail'), '请输入邮箱地址'],
  [unset('registerDate'), '请选择注册时间'],
  [unset('approvalDate'), '请选择经营期限开始时间'],
  [unset('approvalEndDate'), '请选择经营期限结束时间'],
  [fieldIs('manageState', isUnpicked), '请选择经营状态'],
  [unset('registerOrg'), '请输入登记机关'],
  [() => !shown().city, '请选择所属地区', 'areaCity'],
  [unset('registerCapital'), '请输入注册资本'],
  eachOf('companyMembers', [
    [unset('memberName'), '请输入高管名称'],
    [unset('identity'), '请输入家庭身份证号'],
    [unset('post'), '请输入职务'],
    [unset('annualIncome'), '请输入年收入'],
  ]),
]

export const organisation: BorrowerKind<Organisation> = {
  formOf,
  cards: [
    ownRows,
    [
      repeated('companyMembers', {
        title: '公司高管',
        rows: managerRows,
        fresh: newManager,
        removable: isNotFirst,
      }),
    ],
  ],
  // This runs before the checks, and every call makes a new number, so a save that a check then
  // refuses has used one up as well. An entry of `appIdObj` called `firmid` would replace the
  // member's.
  begin: () => createNumber({ firmid: $store.userInfo.FIRMID, ...$store.appIdObj }),
  identityField: 'representativeIdentity',
  checks,
  // The whole form goes back, including stored fields that no row shows. The managers must follow
  // the spread, because their JSON text replaces the list under the same name.
  save: (form) =>
    $mallR386.saveCompanyDataDetail({
      ...form,
      fkUserId: form.userId,
      companyMembers: JSON.stringify(form.companyMembers),
      authToken: $store.userInfo.AUTH_TOKEN,
    }),
  // The loan form gets the kind of organisation twice, as the code and as the label looked up from
  // it.
  handOver: (form): LoanApplicant => ({
    orgName: form.organizationName,
    bContactPhone: form.userMobilePhone,
    socialCreditCode: form.userSocialCreditCode,
    lawPersonName: form.representativeName,
    lawPersonIdentity: form.representativeIdentity,
    typeName: labelOf(ORGANISATION_TYPES, form.organizationType),
    organizationType: form.organizationType,
  }),
  // The first manager's id stands in. `formOf` leaves at least one row, but a blank one has no id,
  // and then this gives undefined.
  fallbackId: ({ companyMembers }) => companyMembers[0]?.companyManagerId,
}
