/** What a listing must pass to be published, and what the look-up of its certificate needs. */
import { isOnlySpace } from '@/common/blank'
import { same } from '@/common/codes'
import { isIDCard } from '@/common/identity'
import type { Check } from '@/components/form/checks'
import type { ParamItem, ParamKey } from './template'
import { fieldOf, isCalledFor, labelOf } from './values'
import type { Values } from './values'

const TO_UPLOAD = [
  '权属证书资料',
  '项目介绍文档',
  '内部决议资料',
  '审批审核资料',
  '项目主图',
  '项目视频',
]

function missing(item: ParamItem, values: Values): string {
  const label = labelOf(item, values)
  if (TO_UPLOAD.includes(label)) return `请上传${label}`
  return ['TEXT', 'ARTICLE'].includes(item.CONTROLTYPE) ? `请输入${label}` : `请选择${label}`
}

const isNoIdNumber = ({ IDNUMBER }: Values) => !isIDCard(IDNUMBER)

/** In the order of the form. `own` are further checks, by the field that they follow. */
export function publishChecks(
  paramList: ParamItem[],
  own: Partial<Record<ParamKey, Check<Values>>> = {},
): Check<Values>[] {
  return paramList.flatMap((item): Check<Values>[] => {
    const field = fieldOf(item)
    if (field === 'GOODS_DESCRIBE') return []
    const isRequired = (values: Values) =>
      isCalledFor(item, paramList, values) ?? !same(item.ISREQUIRED, 0)
    const filled: Check<Values> = [
      (values) => isRequired(values) && isOnlySpace(values[field]),
      (values) => missing(item, values),
      field,
    ]
    if (field !== 'IDNUMBER') return own[field] ? [filled, own[field]] : [filled]
    return [
      filled,
      [(values) => isRequired(values) && isNoIdNumber(values), '身份证号格式不正确', field],
    ]
  })
}

/** In the order of the form; what the template doesn't ask for isn't checked. */
export function lookUpChecks(paramList: ParamItem[]): Check<Values>[] {
  return paramList.flatMap((item) => {
    const field = item.PROPERTYKEY
    const isEmpty = (values: Values) => isOnlySpace(values[field])
    const ofApplicant: Check<Values> = [
      isEmpty,
      (values) => `请输入申请人${labelOf(item, values)}!`,
      field,
    ]
    const checks: Partial<Record<ParamKey, Check<Values>[]>> = {
      CERTIFICATE_TYPE: [[isEmpty, '请选择权属证书类型!', field]],
      PARCELNUMBER: [[isEmpty, '请输入林权证号!', field]],
      IDNUMBER: [ofApplicant, [isNoIdNumber, '申请人身份证号格式不正确', field]],
      NAME: [ofApplicant],
    }
    return checks[field] ?? []
  })
}
