/** The editor of a stored record. Most of it is the platform's knowledge, and only shown. */
import { isUnset } from '@/common/blank'
import type { Code } from '@/common/codes'
import { forestryNeedRefresh } from '@/common/events'
import { organisationTags } from '@/common/industryCodes'
import { entriesOf } from '@/common/texts'
import RichField from '@/components/fields/RichField.vue'
import PictureField from '@/components/files/PictureField.vue'
import { pictureRow } from '@/components/files/pictureRow'
import { administrationFiles } from '@/components/files/uploads'
import { unset } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import { aboveSizeText, kindNames, sizeText } from '@/sections/industry/codes'
import type { Enterprise, StoredEnterprise } from '@/sections/industry/enterpriseRecord'
import { carriedOut, recordsPage } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import type { EntryDeclaration } from './EntryForm.vue'
import { APPROVED, ENTRY_STATES } from './entryStates'

/**
 * In bytes, as `File.size` counts them: 31,457,280.
 */
const LARGEST_VIDEO = 30 * 1024 * 1024

/**
 * Gives the row a text and no field, so it has nothing to write back to.
 */
const shown = (label: string, field: keyof Enterprise): Row<Enterprise> => ({
  label,
  // The cast hides that `field` could also name the list of executives; pass only fields that hold
  // a text or a number.
  text: (record) => record[field] as Code,
})

/**
 * What the platform knows comes through `shown` or a computed text, and the kinds are locked. Rows
 * that name a field without a lock are the member's to fill in, such as the pictures, the
 * contact's identity number, the video and the descriptions. In the row of card pictures `star:
 * false` follows the spread, so it overrides whatever `pictureRow` sets.
 */
const rows: Row<Enterprise>[] = [
  shown('企业名称：', 'forestryIndustryName'),
  {
    label: '类型：',
    field: 'organizationType',
    control: 'choices',
    choices: organisationTags,
    locked: 'always',
  },
  {
    label: '层级类型：',
    // `sizeText` would call a missing size 省级, so that case is caught first.
    text: ({ enterpriseSize }) =>
      isUnset(enterpriseSize) ? '请选择层级类型' : sizeText(enterpriseSize),
  },
  shown('单位邮箱：', 'unitEmail'),
  shown('注册资本(万元)：', 'registeredCapital'),
  shown('单位地址：', 'unitAddress'),
  shown('企业网址：', 'webUrl'),
  { label: '是否规上企业：', star: true, text: ({ isGuiShang }) => aboveSizeText(isGuiShang) },
  shown('单位邮政编号：', 'unitZipCode'),
  shown('上年度经营收入(万元)：', 'unitPreviousYearIncome'),
  pictureRow([
    { field: 'logoPic', label: '企业logo' },
    { field: 'creditPic', label: '企业统一社会信用代码证：' },
  ]),
  shown('法定代表人：', 'legalPerson'),
  shown('联系人：', 'linkman'),
  shown('联系人电话：', 'linkmanPhone'),
  { label: '联系人身份证：', field: 'linkmanIdNumber' },
  {
    ...pictureRow([
      { field: 'linkmanIdCardFront', label: '联系人身份证正面：', type: '101' },
      { field: 'linkmanIdCardBack', label: '联系人身份证背面：', type: '102' },
    ]),
    star: false,
  },
  {
    label: '介绍视频：',
    field: 'organizationVideo',
    control: PictureField,
    props: {
      service: administrationFiles(),
      video: true,
      replaceable: true,
      // A file of exactly 30 MB passes; undefined means there is no objection.
      refuse: ({ size }: File) => (size > LARGEST_VIDEO ? '视频文件不能大于30M' : undefined),
    },
  },
  { label: '经营范围：', field: 'businessScope', control: 'lines' },
  { label: '企业详情：', field: 'companyDetail', control: RichField },
]

/** A stored record as the editor holds it, and sends it back. */
export function editedRecord(stored: StoredEnterprise) {
  // A record without kinds gets an empty text here, so the joined codes and the list made from
  // them start from the same value. Both stand beside the stored fields in the result, and `send`
  // spreads the whole form into its request.
  const organizationType = String(stored.organizationType ?? '')
  return {
    ...stored,
    organizationType,
    organizationTypeList: entriesOf(organizationType),
    statusTitle: ENTRY_STATES[stored.auditStatus]?.text ?? '',
  }
}

/** Tells the member what the organisation is listed as already. */
async function askForChange(form: Enterprise): Promise<string> {
  // Credit code and name together pick out the organisation, and `APPROVED` leaves out entries
  // that are still waiting or were refused.
  const { creditCode, forestryIndustryName } = form
  const approved: Enterprise = { auditStatus: APPROVED, creditCode, forestryIndustryName }
  const { data } = await recordsPage<Enterprise>($mallR386.queryIndustryList(approved))
  // An empty list adds nothing to a `flatMap`, so records without a `classifyName` leave no stray
  // commas: 龙头企业, none and 示范园区 give 龙头企业,示范园区.
  const names = data.flatMap((record) => record.classifyName || []).join(',')
  // The name of the kind applied for goes first; without one, the record's own codes are put into
  // words, in the order of the table and not of the codes: "3,1" gives 康养基地,林下经济.
  const wanted = form.classifyName || kindNames(form.organizationType)
  return names ? `您已成为${names}，是否还要申请成为${wanted}` : '确认操作吗?'
}

/**
 * The checks cover just the two pictures and the identity number, as most other rows can't be
 * changed here.
 */
export const recordEditor: EntryDeclaration<Enterprise> = {
  stateLabel: '审核状态：',
  rows,
  checks: [
    [unset('logoPic'), '请上传企业logo'],
    [unset('creditPic'), '请上传统一社会信用代码证'],
    [unset('linkmanIdNumber'), '请输入联系人身份证'],
  ],
  question: askForChange,
  // The keys after the spread replace the form's own. A `classifyId` takes the place of `type`
  // where there is one, the status goes as text, so 1 becomes "1", and the token is read from the
  // store at the moment of sending.
  send: (form, auditStatus) =>
    carriedOut(
      $mallR386.handleSubmitIndustryDetail({
        ...form,
        type: isUnset(form.classifyId) ? form.type : form.classifyId,
        auditStatus: String(auditStatus),
        authToken: $store.userInfo.AUTH_TOKEN,
      }),
    ),
  // The state is ignored: the message is the same for each.
  toast: () => ({ text: '申请成功', icon: 'success' }),
  // Tells listeners elsewhere in the app that a record has changed.
  after: () => forestryNeedRefresh.emit(),
  list: '/pages/mall-r386/forestry/economic_service',
  back: 1500,
}
