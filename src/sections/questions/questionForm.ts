/** The form in which a member asks a question. */
import PictureField from '@/components/files/PictureField.vue'
import { administrationFiles } from '@/components/files/uploads'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'

/**
 * Belongs to the entry that only names the field; `questionChecks` refuses it just as it refuses
 * an empty code.
 */
const NO_TYPE = '0'

export const QUESTION_TYPES = [
  { id: NO_TYPE, text: '问题分类' },
  { id: '0001', text: '土地流转' },
]

/**
 * Gives a new object on each call, so that forms don't share their input. Its keys are the fields
 * that the rows and checks below may name.
 */
export const newQuestion = () => ({
  questionTitle: '',
  questionTypeCode: '',
  questionReplenish: '',
  questionAccessory: '',
})

type Asked = ReturnType<typeof newQuestion>

/**
 * The module builds these rows once, so every form that uses them shares the same file service and
 * props.
 */
export const questionRows: Row<Asked>[] = [
  { label: '描述', field: 'questionTitle', hint: '问题描述', star: true },
  {
    label: '分类',
    field: 'questionTypeCode',
    hint: '问题分类',
    star: true,
    choices: QUESTION_TYPES,
  },
  {
    label: '补充',
    field: 'questionReplenish',
    hint: '问题补充',
    star: true,
    control: 'lines',
    maxlength: 500,
  },
  {
    label: '图片',
    field: 'questionAccessory',
    star: true,
    control: PictureField,
    props: { service: administrationFiles(), addText: '附件', replaceable: true },
  },
]

/**
 * Kept in the order of the rows, so the first check to fail belongs to the topmost faulty field.
 */
export const questionChecks: Check<Asked>[] = [
  [unset('questionTitle'), '问题描述不能为空'],
  [fieldIs('questionTypeCode', (code) => !code || code === NO_TYPE), '问题分类不能为空'],
  [unset('questionReplenish'), '问题补充不能为空'],
  [unset('questionAccessory'), '附件不能为空'],
]
