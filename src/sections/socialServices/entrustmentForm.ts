/** The rows and checks of the entrustment form. */
import RegionField from '@/components/fields/RegionField.vue'
import DocumentField from '@/components/files/DocumentField.vue'
import { CARD_SIDES, pictureRow } from '@/components/files/pictureRow'
import { administrationFiles } from '@/components/files/uploads'
import { onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import type { CascadeResult } from '@/components/qx/cascade'
import type { FieldRowOf } from '@/components/rows/rows'
import { queryCityList } from '@/services/areas'
import { roots } from '@/services/roots'
import { $store } from '@/store'
import { isOrganisation, isPerson } from '@/store/member'
import { areaFields } from './entrustments'
import type { Entrustment } from './entrustments'
import { stateOf } from './entrustmentStates'
import { QUALIFICATIONS } from './qualifications'

/**
 * These are functions because the rows and checks are built once, when the module loads. Calling
 * them later reads the member who is in the store at that moment.
 */
const forPerson = () => isPerson($store.userInfo)
const forOrganisation = () => isOrganisation($store.userInfo)

type Row = FieldRowOf<Entrustment>

/**
 * Both document rows share this one service.
 */
const documents = administrationFiles(`${roots.reqURLRzdk}/vemra-admin/common/frontupload`, {
  loginName: import.meta.env.VITE_UPLOAD_LOGIN_NAME ?? '',
})

/**
 * The same test unlocks the document rows and switches on their checks, so the documents are
 * demanded just while the member can change them. Keep the two uses together.
 */
const areDocumentsDue = (form: Entrustment) => stateOf(form).documents === 'due'

/**
 * Builds a required row from its name: 联系人 gives the label "联系人：" and the hint "请输入联系人".
 */
function typed(name: string, field: Field<Entrustment>, more?: Row): Row {
  // `more` is spread last, so a caller can add a control or a condition and can also override any
  // of the defaults before it.
  return { label: `${name}：`, field, star: true, hint: `请输入${name}`, ...more }
}

/**
 * A row for a document that has its own service and opening text. Whether it shows and whether it
 * can be changed both follow from the state of the entrustment.
 */
function documentRow(label: string, field: Field<Entrustment>): Row {
  return {
    label,
    field,
    star: true,
    control: DocumentField,
    props: { service: documents, openText: '下载' },
    // Any non-empty value shows the row, not just "due"; an entrustment whose state has no
    // `documents` value hides it.
    when: (form) => stateOf(form).documents,
    // In a state that shows the documents without their being due, the row remains visible but
    // can't be changed.
    locked: (form) => !areDocumentsDue(form),
  }
}

/** The page draws the slots "state" and "chooseOrganisation". */
export const entrustmentCards: Row[][] = [
  [
    { label: '状态：', slot: 'state' },
    { label: '备注：', text: (form) => form.auditRemark, when: (form) => form.auditRemark },
    { label: '会员类型：', text: () => (forPerson() ? '个人' : '企业') },
    {
      label: '机构：',
      star: true,
      // This row has no `field`: it displays the name held in the form, and the choosing is left
      // to the slot named in `beside`.
      text: (form) => form.organizationName,
      hint: '请选择机构',
      beside: 'chooseOrganisation',
    },
  ],
  [
    typed('会员名称', 'memberName'),
    {
      label: '委托类型：',
      field: 'servieType',
      star: true,
      choices: QUALIFICATIONS,
      // The value serves as an index into `QUALIFICATIONS`, so "1" takes the text of its second
      // entry. The order of that list therefore has to agree with the values, and a value outside
      // it would throw here. The name is stored beside the value and has to change with it.
      changed: (form) => (form.servieTypeName = QUALIFICATIONS[Number(form.servieType)]!.text),
    },
    typed('电子邮箱', 'email', { control: 'email' }),
    typed('联系人', 'linkman'),
    typed('联系人电话', 'linkmanPhone', { control: 'tel' }),
    typed('身份证件号', 'linkmanIdNumber'),
    {
      label: '所属地区：',
      field: 'areaText',
      star: true,
      control: RegionField,
      hint: '请选择所属地区',
      // A function of the form, so that the field is given the current `areaText` and the handler
      // writes to the form being edited.
      props: (form) => ({
        names: form.areaText,
        load: queryCityList,
        // The derived area fields are merged into the existing form object, which leaves the other
        // entries as they are.
        onChange: (area: CascadeResult) => Object.assign(form, areaFields(area)),
      }),
    },
    typed('详细地址', 'address'),
    typed('法定代表人', 'legalPerson', { when: forOrganisation }),
    typed('统一社会信用代码', 'creditCode', { when: forOrganisation }),
    {
      ...pictureRow<Entrustment>([{ field: 'creditPic', label: '统一社会信用代码证' }]),
      when: forOrganisation,
    },
    { ...pictureRow<Entrustment>(CARD_SIDES), when: forPerson },
  ],
  [
    documentRow('委托合同：', 'commissionContractTemplate'),
    documentRow('委托备案表：', 'entrustmentRecordForm'),
    {
      label: '委托说明：',
      field: 'entrustInstruction',
      control: 'lines',
      maxlength: 200,
      hint: '',
    },
  ],
]

/** The same for a draft. The organisation has a star, but an entrustment is sent without one too. */
export const entrustmentChecks: Check<Entrustment>[] = [
  [unset('memberName'), '请填写会员名称'],
  [unset('email'), '请填写电子邮箱'],
  [unset('linkman'), '请填写联系人'],
  [unset('linkmanPhone'), '请填写联系人电话'],
  [unset('linkmanIdNumber'), '请填写联系人身份证件号'],
  [unset('areaText'), '请选择所属地区'],
  [unset('address'), '请填写详细地址'],
  onlyIf(forOrganisation, [
    [unset('legalPerson'), '请输入法定代表人'],
    [unset('creditCode'), '请输入统一社会信用代码'],
    [unset('creditPic'), '请上传统一社会信用代码证'],
  ]),
  onlyIf(forPerson, [
    [unset('linkmanIdCardFront'), '请上传身份证正面照片'],
    [unset('linkmanIdCardBack'), '请上传身份证反面照片'],
  ]),
  onlyIf(areDocumentsDue, [
    [unset('commissionContractTemplate'), '请上传委托合同'],
    [unset('entrustmentRecordForm'), '请上传委托备案表'],
  ]),
]
