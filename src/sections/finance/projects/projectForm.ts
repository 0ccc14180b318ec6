/** The form by which a member publishes a financing project. */
import type { Code } from '@/common/codes'
import PictureField from '@/components/files/PictureField.vue'
import { projectPictures } from '@/components/files/uploads'
import { blank, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'

/** The service stores and compares these texts as they stand, with their full-width dash. */
const SCALES = ['100万以下', '100万－300万', '300万－600万', '500万－1000万', '1000万以上']
const TERMS = ['6个月以下', '6个月－1年', '1年－3年', '3年－5年', '5年以上']

export const DRAFT = 0
export const SUBMITTED = 1

export function newProject() {
  return {
    financingProjectName: '',
    areaProvince: '',
    areaCity: '',
    areaCounty: '',
    financingScale: SCALES[0]!,
    financingTime: TERMS[0]!,
    use: '',
    companyName: '',
    idNumber: '',
    contact: undefined as string | undefined,
    phone: '',
    address: '',
    nature: '',
    /** The paths of the pictures, joined by ",". */
    filefs: '',
    loginUserId: '',
    /** Only the undertaking's page sets it. */
    agree: false,
  }
}

export type ProjectForm = ReturnType<typeof newProject>

/** What a stored project has beside the fields of the form. */
export interface StoredProject extends Partial<ProjectForm> {
  creationTime?: Code
  /** Province, city and county in one. It comes with public projects. */
  areaName?: string
}

export const REGION_FIELDS: (keyof ProjectForm)[] = ['areaProvince', 'areaCity', 'areaCounty']

/** A stored project keeps all its fields, which go back with it. */
export function reopenedProject(stored: StoredProject): StoredProject {
  const { creationTime: _creationTime, filefs, ...project } = stored
  const pictures = String(filefs ?? '').split(',')
  return { ...project, filefs: pictures.filter(Boolean).join(',') }
}

export function sentProject(form: ProjectForm, type: number, FIRMID?: string) {
  const { agree: _agree, ...project } = form
  return { FIRMID, ...project, type }
}

/** A stored text that isn't on offer shows as the first one, and stays until another is picked. */
function pick(label: string, field: 'financingScale' | 'financingTime', choices: string[]) {
  const props = (form: ProjectForm) => ({
    name: choices.includes(form[field]) ? form[field] : choices[0],
  })
  return { label, field, choices, props }
}

const typed = (word: string, field: keyof ProjectForm) => ({
  label: `${word}：`,
  field,
  hint: `请输入${word}`,
})

const ROWS: Row<ProjectForm>[] = [
  { label: '融资项目：', field: 'financingProjectName', hint: '请输入融资项目名称' },
  { label: '所在地区：', field: 'areaProvince', slot: 'region', props: { stacked: true } },
  pick('融资规模：', 'financingScale', SCALES),
  pick('融资期限：', 'financingTime', TERMS),
  { label: '融资用途：', field: 'use', control: 'lines', maxlength: 240 },
  typed('融资主体', 'companyName'),
  typed('证件号码', 'idNumber'),
  typed('联系人', 'contact'),
  { ...typed('联系方式', 'phone'), control: 'tel' },
  typed('联系地址', 'address'),
  { label: '经营范围：', field: 'nature', control: 'lines', maxlength: 240 },
  {
    label: '附件：',
    field: 'filefs',
    control: PictureField,
    props: { service: projectPictures(), max: Infinity },
  },
]

export const projectRows = ROWS.map((row) => ({ ...row, star: true }))

export const projectChecks: Check<ProjectForm>[] = [
  [unset('financingProjectName'), '请输入项目名称'],
  [unset('areaProvince'), '请选择所在省'],
  [unset('areaCity'), '请选择所在市', 'areaProvince'],
  [unset('areaCounty'), '请选择所在县', 'areaProvince'],
  [unset('use'), '请输入融资用途'],
  [unset('companyName'), '请输入融资主体'],
  [unset('idNumber'), '请输入证件号码'],
  [unset('contact'), '请输入联系人'],
  [unset('phone'), '请输入联系方式'],
  [unset('address'), '请输入联系地址'],
  [unset('nature'), '请输入经营范围'],
  [unset('filefs'), '请上传附件'],
  [blank('agree'), '请阅读同意承诺书'],
]
