/** The rows of the project form. */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import RegionField from '@/components/fields/RegionField.vue'
import StepperField from '@/components/fields/StepperField.vue'
import DocumentsField from '@/components/files/DocumentsField.vue'
import PictureField from '@/components/files/PictureField.vue'
import { administrationFiles } from '@/components/files/uploads'
import type { CascadeResult } from '@/components/qx/cascade'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { showToast } from '@/host/dialogs'
import { regionOf } from '@/sections/industry/fields'
import { COOPERATION_WAYS, sixDigits, UNIT_TYPES } from '@/sections/investment/projects'
import type { ProjectType } from '@/sections/investment/projects'
import { INPUT, NUMBER_BOUNDS } from '@/sections/investment/properties'
import type { Property } from '@/sections/investment/properties'
import { queryCityList } from '@/services/areas'
import { areaFields } from './projectRecord'
import type { ProjectForm } from './projectRecord'

/**
 * Ties the rows to the fields of `ProjectForm`, so a field name that the form lacks fails to
 * compile.
 */
type ProjectRow = FieldRowOf<ProjectForm>

/**
 * Shared by the picture and video rows and by picture properties; the document rows have a service
 * of their own with its own upload address.
 */
const service = administrationFiles()

/**
 * `more` is spread last, so a caller can add a control or choices, and whatever it names there
 * wins over the label, field and star set here.
 */
const starred = (name: string, field: keyof ProjectForm, more?: ProjectRow): ProjectRow => ({
  label: `${name}：`,
  field,
  star: true,
  ...more,
})

/**
 * Goes through `starred` and adds a hint from the same name: 项目名称 gets the label 项目名称： and the
 * hint 请输入项目名称.
 */
const typed = (name: string, field: keyof ProjectForm, more?: ProjectRow) =>
  starred(name, field, { hint: `请输入${name}`, ...more })

/**
 * A function, unlike `demandRows`, because the choices of the first row come from the project
 * types that the caller passes in.
 */
export const basicRows = (types: ProjectType[]): Row<ProjectForm>[] => [
  starred('项目类型', 'projectTypeId', {
    choices: types.map((type) => ({ label: type.projectTypeName, value: type.projectTypeId })),
  }),
  typed('项目名称', 'projectName'),
  starred('招商开始时间', 'listingStartTime', { control: 'day' }),
  starred('招商结束时间', 'listingEndTime', { control: 'day' }),
  starred('项目地点', 'addList', {
    control: RegionField,
    hint: '请选择',
    // These props depend on the record: the names shown are worked out from the form, and the
    // handler has to write into that same form.
    props: (form) => ({
      names: regionOf(form),
      load: queryCityList,
      // The pick is merged into the existing form object rather than replacing it. `areaFields`
      // decides which fields change, which need not be `addList` alone.
      onChange: (area: CascadeResult) => Object.assign(form, areaFields(area)),
    }),
  }),
  typed('详细地址', 'projectAddress'),
  typed('发布单位', 'releaseUnit'),
  starred('单位类型', 'unitType', { choices: UNIT_TYPES }),
  typed('联系人', 'projectContacts'),
  typed('联系电话', 'contactsPhone', { control: 'tel', maxlength: 20 }),
  typed('总投资(万元)', 'totalInvest', { control: 'number', maxlength: 20 }),
  starred('合作经营方式', 'cooperateOperateWay', { control: 'choices', choices: COOPERATION_WAYS }),
  starred('项目图片', 'projectPic', {
    control: PictureField,
    props: { service, max: 2, note: '请上传 2 个 大小不超过 5MB 格式为 png/jpg/jpeg/svg 的文件' },
  }),
  {
    label: '项目视频：',
    field: 'projectVideo',
    control: PictureField,
    props: { service, max: Infinity, video: true, note: '不超过 20 MB，请上传 mp4 格式' },
  },
]

/**
 * Common to both attachment rows. The first adds a limit of two files and the text for a full
 * list; the second uses these props as they are.
 */
const documents = {
  service: administrationFiles(
    `${$conf.URL_WEB_ROOT}/api/vemra-admin/front/memberInvestAttract/frontUpload`,
  ),
  extensions: ['pdf', 'doc', 'docx'],
  removable: true,
  onSent: () => showToast('上传成功'),
}

export const demandRows: Row<ProjectForm>[] = [
  {
    label: '上传项目概况附件',
    field: 'introduceFiles',
    control: DocumentsField,
    props: { ...documents, max: 2, fullText: '只能上传2个文件' },
  },
  starred('项目概况', 'projectIntroduce', { control: 'lines' }),
  { label: '上传项目需求附件', field: 'demandFiles', control: DocumentsField, props: documents },
  starred('项目需求', 'projectDemand', { control: 'lines' }),
]

/**
 * Options come from the property itself, so the controls below hold this function and not a fixed
 * list. The record stores the option's id, while its text is only the label.
 */
const choices = ({ propertyValues }: Property) =>
  propertyValues.map((option) => ({ label: option.propertyValue, value: option.propertyValueId }))

/**
 * Keeps two forms of one pick: the codes, joined by commas, are the property's value, and the
 * names, joined without a separator, are the address that the area row shows again.
 */
function pickArea(property: Property, { labels, values }: CascadeResult) {
  property.propertyValue = values.map(sixDigits).join(',')
  property.address = labels.join('')
}

/**
 * Keyed by the property's input type. Each entry holds only what differs from the common row that
 * `propertyRow` builds.
 */
const PROPERTY_CONTROLS: Record<number, FieldRowOf<Property>> = {
  [INPUT.text]: { hint: ({ label }) => `请输入${label}` },
  [INPUT.radio]: { control: 'radio', choices },
  [INPUT.day]: { control: 'day', hint: ({ label }) => `请选择${label}` },
  [INPUT.number]: { control: StepperField, props: NUMBER_BOUNDS },
  [INPUT.choice]: { choices },
  [INPUT.choices]: { control: 'choices', choices },
  [INPUT.area]: {
    control: RegionField,
    hint: '请选择',
    props: (property) => ({
      names: property.address,
      load: queryCityList,
      onChange: (area: CascadeResult) => pickArea(property, area),
    }),
  },
  [INPUT.picture]: { control: PictureField, props: { service } },
}

/** The row of one property, whose record is the property itself. */
export function propertyRow({ label, propertyUnit, type, isRequired }: Property): Row<Property> {
  // The control's entry is spread last and completes the common part. A type without an entry
  // spreads nothing, which leaves a plain row with label, field and star. A label 面积 with the unit
  // 亩 becomes 面积(亩)：, and without a unit 面积：.
  return {
    label: propertyUnit ? `${label}(${propertyUnit})：` : `${label}：`,
    field: 'propertyValue',
    star: same(isRequired, 1),
    ...PROPERTY_CONTROLS[type],
  }
}
