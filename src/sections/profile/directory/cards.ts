/** What the directory asks of a person and of an organisation: the cards of one form. */
import { textOf } from '@/common/codes'
import {
  businessStatuses,
  educations,
  familyRelations,
  healthConditions,
  incomeBands,
  institutionTypes,
  occupations,
  organisationTags,
  politicalOutlooks,
  scales,
  sexes,
} from '@/common/industryCodes'
import RegionField from '@/components/fields/RegionField.vue'
import PictureField from '@/components/files/PictureField.vue'
import { administrationFiles } from '@/components/files/uploads'
import type { CascadeResult } from '@/components/qx/cascade'
import { repeated } from '@/components/rows/rows'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { queryCityList } from '@/services/areas'
import { areaFields, newExecutive, newFamilyMember } from './industryRecord'
import type { IndustryRecord, Relation } from './industryRecord'

/**
 * One block of the form. The rows are typed against `IndustryRecord`, so a misspelt `field` fails
 * at compile time.
 */
interface Card {
  title?: string
  rows: Row<IndustryRecord>[]
}

/**
 * In bytes: 30 × 1024 × 1024 = 31,457,280.
 */
const LONGEST_VIDEO = 30 * 1024 * 1024
/**
 * Returns the reason for a refusal, or undefined to accept. A file of exactly 31,457,280 bytes
 * passes; one byte more is refused.
 */
const refuseVideo = (file: File) => (file.size > LONGEST_VIDEO ? '视频超过30m' : undefined)

/**
 * Has `text` and no `field`, so the number is displayed but cannot be edited. It opens both forms.
 */
const memberNumber: Row<IndustryRecord> = { label: '用户编号', text: ({ firmid }) => firmid }

/**
 * Has neither a label nor a `field`: the cards add the label, and the control writes through
 * `onChange`, since one choice fills several fields of the record.
 */
const area: FieldRowOf<IndustryRecord> = {
  control: RegionField,
  hint: '请选择所属地区',
  // `names` must be a text, and a record without an area text gives an empty one.
  props: (record) => ({
    names: record.addressText ?? '',
    load: queryCityList,
    // Changes the record in place. Names, codes, `address` and `addressText` are replaced
    // together, so the codes cannot stay behind from an earlier choice, and `names` above follows
    // the new text.
    onChange: (choice: CascadeResult) => Object.assign(record, areaFields(choice)),
  }),
}

/**
 * Shared by the picture rows, which spread it after their label and field; being last, its star
 * and control would win over any set before it.
 */
const picture: FieldRowOf<IndustryRecord> = {
  control: PictureField,
  star: true,
  // A function, so `administrationFiles()` is called when the props are asked for and not while
  // the module loads.
  props: () => ({ service: administrationFiles() }),
}

/**
 * Offers just these two codes, "1" before "0", whatever else the code table holds. The labels are
 * looked up there, so the wording is kept in one place.
 */
const outlooks = ['1', '0'].map((value) => ({ value, label: textOf(politicalOutlooks, value) }))

/**
 * The fields here are those that `newFamilyMember` creates empty. A field added to one belongs in
 * the other too.
 */
const familyRows: Row<Relation>[] = [
  { label: '姓名', field: 'familyMemberName', hint: '请输入姓名' },
  { label: '关系', field: 'familyRelation', choices: familyRelations },
  { label: '身份证号', field: 'familyMemberIdNumber', hint: '请输入身份证号' },
  { label: '单位/学校', field: 'familyMemberUnit', hint: '请输入单位/学校' },
  { label: '职务', field: 'familyMemberPost', hint: '请输入职务' },
  { label: '年收入', field: 'familyMemberYearIncome', control: 'number', hint: '请输入年收入' },
  { label: '就业人口', field: 'familyMemberWorkNumber', control: 'number', hint: '请输入就业人口' },
  {
    label: '就读人口',
    field: 'familyMemberStudyNumber',
    control: 'number',
    hint: '请输入就读人口',
  },
]

/**
 * `companyExecutivesPost` holds a key of `occupations`. When the record is sent, `industryRecord`
 * looks for that key's position, so choices from another table would give -1.
 */
const executiveRows: Row<Relation>[] = [
  { label: '职位', field: 'companyExecutivesPost', choices: occupations, hint: '请选择职位' },
  { label: '姓名', field: 'companyExecutivesName', hint: '请输入姓名' },
  { label: '身份证', field: 'companyExecutivesIdNumber', hint: '请输入身份证' },
  {
    label: '年收入(万元)',
    field: 'companyExecutivesYearIncome',
    control: 'number',
    hint: '请输入年收入(万元)',
  },
]

/**
 * Serves both kinds of relation, as an entry has a name under one of the two fields. `||` also
 * passes over an empty text, so a blank family name does not hide an executive's.
 */
const summary = (each: Relation) => each.familyMemberName || each.companyExecutivesName

/**
 * Family members and executives are kept in the same list of the record, so a form may hold only
 * one such card. `rows` and `fresh` must belong together: a blank entry needs the fields that its
 * rows edit.
 */
function relationsCard(title: string, rows: Row<Relation>[], fresh: () => Relation): Card {
  return {
    title,
    rows: [repeated('forestryFamilyRelationList', { title, rows, fresh, summary, add: '新增' })],
  }
}

/**
 * A person's record is sent through a list of picked fields in `industryRecord`. A row added here
 * with a new field is shown and filled in, but not sent until the field is named there as well.
 */
export const personCards: Card[] = [
  {
    rows: [
      memberNumber,
      { label: '用户类型', text: () => '个人' },
      { label: '用户名称', field: 'forestryIndustryName', hint: '请输入姓名' },
      { label: '所属地区', ...area },
    ],
  },
  {
    rows: [
      { label: '身份证号', field: 'idCard', star: true, hint: '请输入身份证号' },
      { label: '身份证正面', field: 'idCardFront', ...picture },
      { label: '身份证反面', field: 'idCardBack', ...picture },
    ],
  },
  {
    rows: [
      { label: '性别', field: 'sex', choices: sexes },
      { label: '单位全称', field: 'unitName', hint: '请输入单位全称' },
      { label: '手机号', field: 'linkmanPhone', control: 'tel', star: true, hint: '请输入手机号' },
      { label: '职务', field: 'post', choices: occupations },
      { label: '职称', field: 'technicalTitle', star: true, hint: '请输入职称' },
      { label: '健康状况', field: 'healthCondition', choices: healthConditions },
      { label: '学历', field: 'education', choices: educations },
      { label: '年总收入', field: 'yearTotalIncome', choices: incomeBands },
      { label: '政治面貌', field: 'politicalOutlook', choices: outlooks },
    ],
  },
  relationsCard('家庭成员', familyRows, newFamilyMember),
]

/**
 * An organisation's record is sent whole, so a new field needs no entry in a list to be sent.
 * `organizationType1` takes one choice and `organizationType` several. The rows with a `slot` name
 * no field; their content comes from whoever renders the form. Unlike for a person, the area is
 * starred here.
 */
export const organisationCards: Card[] = [
  {
    rows: [
      memberNumber,
      { label: '机构类型', field: 'organizationType1', star: true, choices: institutionTypes },
      { label: '用户名称', field: 'forestryIndustryName', star: true, hint: '请输入姓名' },
      {
        label: '机构标签',
        field: 'organizationType',
        control: 'choices',
        choices: organisationTags,
      },
      { label: '企业规模', field: 'enterpriseSize', choices: scales },
      { label: '入驻协会', slot: 'associations' },
      { label: '是否规上企业', slot: 'isLarge' },
    ],
  },
  {
    rows: [
      { label: '统一信用代码', field: 'creditCode', star: true, hint: '请输入统一信用代码' },
      { label: '法人姓名', field: 'legalPerson', star: true, hint: '请输入法人姓名' },
      {
        label: '法人身份证号',
        field: 'legalPersonIdNumber',
        star: true,
        hint: '请输入法人身份证号',
      },
      { label: '联系人姓名', field: 'linkman', hint: '请输入联系人姓名' },
      { label: '联系人身份证号', field: 'linkmanIdNumber', hint: '请输入联系人身份证号' },
      {
        label: '联系人手机',
        field: 'linkmanPhone',
        control: 'tel',
        star: true,
        hint: '请输入联系人手机',
      },
      { label: '邮箱', field: 'unitEmail', control: 'email', hint: '请输入邮箱' },
    ],
  },
  {
    rows: [
      { label: '注册资本', field: 'registeredCapital', hint: '请输入注册资本' },
      { label: '上年度经营收入(万元)', field: 'unitPreviousYearIncome', control: 'number' },
      { label: '注册日期', field: 'registrationDate', control: 'day', hint: '请选择注册日期' },
      {
        label: '经营期限开始日期',
        field: 'businessBeginDate',
        control: 'day',
        hint: '请选择开始日期',
      },
      {
        label: '经营期限结束日期',
        field: 'businessEndDate',
        control: 'day',
        hint: '请选择结束日期',
      },
      { label: '经营状态', field: 'businessStatus', choices: businessStatuses },
      { label: '登记机关', field: 'registerAuthority', hint: '请输入登记机关' },
    ],
  },
  {
    rows: [
      { label: '所在地区', star: true, ...area },
      { label: '机构网址', field: 'webUrl', hint: '请输入机构网址' },
      { label: '机构地址', field: 'unitAddress', hint: '请输入机构地址' },
      { label: '经营范围', field: 'businessScope', control: 'lines', hint: '请输入经营范围' },
      { label: '企业详情', field: 'companyDetail', control: 'lines', hint: '请输入企业详情' },
    ],
  },
  {
    rows: [
      { label: '企业证件照片', field: 'logoPic', ...picture },
      {
        label: '介绍视频',
        field: 'organizationVideo',
        control: PictureField,
        // Written out instead of spreading `picture`, because a video needs its own props and
        // carries no star.
        props: () => ({ service: administrationFiles(), video: true, refuse: refuseVideo }),
        beside: 'videoNote',
      },
    ],
  },
  relationsCard('公司高管', executiveRows, newExecutive),
]
