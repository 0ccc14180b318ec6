/** The items of a template as the rows of `FormRows`. */
import { same } from '@/common/codes'
import DocumentField from '@/components/files/DocumentField.vue'
import PictureField from '@/components/files/PictureField.vue'
import { tradingFileAddress, tradingFiles } from '@/components/files/uploads'
import type { FieldRowOf } from '@/components/rows/rows'
import type { ControlType, ParamItem, ParamKey } from './template'
import { applyPublisherType, choicesFor, fieldOf, isCalledFor, labelOf, PRICES } from './values'
import type { Values } from './values'

export type TemplateRow = FieldRowOf<Values>

/** The rows that one kind of listing has in its own way, by the keys of their items. */
export type OwnRows = Partial<Record<ParamKey, TemplateRow>>

const MEGABYTE = 1024 * 1024
/**
 * Consulted for `TEXT` items only; other controls ignore it.
 */
const NUMBERS: ParamKey[] = [...PRICES, 'RIGHT_AREA', 'TURN_YEAR', 'STOCKNUM', 'MINNUM', 'MAXNUM']

/**
 * Gives a function, not a text, because a label can change with the values: for publisher type
 * "2", 名称 becomes 法人名称.
 */
const hint = (verb: string, item: ParamItem) => (values: Values) => verb + labelOf(item, values)

/**
 * A length that is missing, zero or not a number falls back to 128.
 */
const typed = (item: ParamItem): TemplateRow => ({
  hint: hint('请输入', item),
  maxlength: Number(item.PROPERTYLENGTH) || 128,
})

const choices = (item: ParamItem) => (values: Values) =>
  choicesFor(item, values).map(({ ITEMID, ITEMNAME }) => ({ id: ITEMID, text: ITEMNAME }))

/**
 * Undefined lets the file pass, and so does a file of exactly the limit: for 10 that is 10 ×
 * 1,048,576 = 10,485,760 bytes.
 */
const largerThan = (megabytes: number, refusal: string) => (file: File) =>
  file.size > megabytes * MEGABYTE ? refusal : undefined

const playAddress = (kept: string) =>
  tradingFileAddress(kept, 'down_file_name=111123.mp4&action=d&')

/**
 * A control type added to `ControlType` won't compile until it has an entry here. One that only
 * the template knows is drawn as `TEXT` by `templateRows`.
 */
const CONTROLS: Record<ControlType, (item: ParamItem) => TemplateRow> = {
  TEXT: (item) => ({
    ...typed(item),
    control: NUMBERS.includes(item.PROPERTYKEY) ? 'number' : 'text',
  }),
  ARTICLE: (item) => ({ ...typed(item), control: 'lines' }),
  SELECT: (item) => ({ choices: choices(item), hint: hint('请选择', item) }),
  RADIO: (item) => ({ choices: choices(item), control: 'radio' }),
  DATETIME: (item) => ({ control: 'month', hint: hint('请选择', item) }),
  // A value of 16 characters gets its seconds later, in `sentValues`.
  DATE: (item) => ({
    control: 'minute',
    hint: hint('请选择', item),
    props: { start: '2020-01-01 00:00', end: '2100-12-31 00:00' },
  }),
  UPFILE({ PROPERTYKEY }) {
    // Made once for the row. Within `props`, which depends on the values, each call would make
    // another service.
    const service = tradingFiles(PROPERTYKEY)
    return {
      control: DocumentField,
      props: (values) => ({
        service,
        uploadText: values[PROPERTYKEY] ? '重新选择' : '点击上传附件',
      }),
    }
  },
  UPIMG: ({ PROPERTYKEY }) => ({
    control: PictureField,
    props: {
      service: tradingFiles(PROPERTYKEY),
      max: 5,
      replaceable: true,
      refuse: largerThan(10, '单个文件不能超过10M,请重新上传'),
      addText: '点击上传',
      removeQuestion: '确定删除此照片吗？',
      note: '*最多可上传5张图片，格式为jpg/jpeg/png',
    },
  }),
  // The service is copied with another `addressOf`, so videos are fetched by `playAddress` while
  // upload works as for pictures.
  UPVIDEO: ({ PROPERTYKEY }) => ({
    control: PictureField,
    props: {
      service: { ...tradingFiles(PROPERTYKEY), addressOf: playAddress },
      video: true,
      replaceable: true,
      refuse: largerThan(20, '视频文件不能大于20M'),
      addText: '点击上传',
      waitingText: '上传中,请稍后...',
      note: '*最大可上传20M',
    },
  }),
}

/** `own` has the last word on the rows of its keys: what only one kind of listing does with them. */
export function templateRows(paramList: ParamItem[], own: OwnRows = {}): TemplateRow[] {
  // Hangs on the `APPLICATION_TYPE` row alone: a new publisher type may no longer fit the chosen
  // document, which is then replaced within `values`.
  const fitDocument = (values: Values) => applyPublisherType(paramList, values)
  // The order of the spreads matters: the control adds to the common part, and `own` comes last so
  // that it can override either.
  return paramList.map((item) => ({
    field: fieldOf(item),
    label: (values) => labelOf(item, values),
    // `isCalledFor` may leave the matter open. `??` then shows the row, while a plain false hides
    // it; `||` would show it in both cases.
    when: (values) => isCalledFor(item, paramList, values) ?? true,
    // A row without `ISREQUIRED` gets no star, though `publishChecks` still wants it filled.
    star: (values) => isCalledFor(item, paramList, values) ?? same(item.ISREQUIRED, 1),
    changed: item.PROPERTYKEY === 'APPLICATION_TYPE' ? fitDocument : undefined,
    ...(CONTROLS[item.CONTROLTYPE] ?? CONTROLS.TEXT)(item),
    ...own[item.PROPERTYKEY],
  }))
}
