/** The rows and the checks of one parcel. */
import { textOf } from '@/common/codes'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import type { Parcel, Transferor } from './application'
import {
  isNotChosen,
  LAND_KINDS,
  PAYMENT_TYPES,
  RIGHT_ATTRIBUTES,
  TRANSFER_METHODS,
  WARRANT_TYPES,
} from './codeTables'
import { DAY, notChosen, starred } from './declaration'
import { forgetLookup } from './lookup'
import type { Wording } from './wording'

/**
 * For fields that queryWarrantInfoNum fills; the member can't type over what the registry has
 * said.
 */
const FROM_REGISTRY = { locked: 'always' } as const
const TERMS = { control: 'lines', maxlength: 240 } as const

/**
 * The unit number and the type of certificate are both sent with the lookup, so a change of either
 * one empties its results through forgetLookup; otherwise the parcel would keep the area and place
 * of another one. The nature of the right is also filled by the lookup but stays open to the
 * member, because parcelChecks refuses a registry value that is no code and a choice must then be
 * made by hand.
 */
export const parcelRows = ({ hints }: Wording): Row<Parcel, Transferor>[] => [
  starred('单元号/宗地号：', 'unitNumber', { hint: hints.unitNumber, changed: forgetLookup }),
  starred('权证类型：', 'warrantType', {
    choices: WARRANT_TYPES,
    beside: 'lookup',
    changed: forgetLookup,
  }),
  starred('权证编号：', 'warrantNum', FROM_REGISTRY),
  starred('标的坐落：', 'city', { slot: 'places', props: { stacked: true } }),
  { label: '坐落村：', field: 'detailAdress', ...FROM_REGISTRY },
  starred('权属类型：', 'rightAttribute', {
    // The value is a combination of codes and is looked up as a whole: "2,6" is one key of
    // RIGHT_ATTRIBUTES, not two.
    text: ({ rightAttribute }) => textOf(RIGHT_ATTRIBUTES, rightAttribute),
  }),
  { label: '林种：', field: 'forestSpecies', ...FROM_REGISTRY },
  starred('面积：', 'area', FROM_REGISTRY),
  starred('权属期限：', 'tenurePeriod', FROM_REGISTRY),
  starred('权属性质：', 'rightType', {
    choices: LAND_KINDS,
    hint: '请选择权属性质',
    locked: 'never',
  }),
  starred('主要树种：', 'mainTree', FROM_REGISTRY),
  { label: '合同备案登记号：', field: 'recordNumber', hint: hints.recordNumber },
  starred('拟流转期限（开始）：', 'circulationPeriodStartTime', {
    ...DAY,
    hint: '拟流转期限（开始）时间',
  }),
  starred('拟流转期限（结束）：', 'circulationPeriodEndTime', {
    ...DAY,
    hint: '拟流转期限（结束）时间',
  }),
  starred('流转方式：', 'circulationMethod', { choices: TRANSFER_METHODS }),
  starred('付款方式：', 'paymentMethod', { choices: PAYMENT_TYPES }),
  starred('再流转约定：', 'isAgress', { choices: ['需要原承包方同意', '不需要原承包方同意'] }),
  starred('抵押融资约定：', 'isRight', { choices: ['可以', '不可以'] }),
  starred('限制采伐条款：', 'isLimit', { choices: ['有', '无'] }),
  starred('公益林（或天然林）补偿收益约定：', 'isIncome', { choices: ['归流入方', '归流出方'] }),
  starred('林地被依法征收、征用、占用时有关补偿费的归属：', 'isCost', TERMS),
  starred('合同到期地上临时设施、林木等补偿约定：', 'isExpire', TERMS),
  starred('其他：', 'other', TERMS),
]

/** For older certificates the registry has a word in the place of the code. */
const isNoLandKind = (code: unknown) => isNotChosen(code) || Number.isNaN(Number(code))

/**
 * The four agreements from isAgress to isIncome are tested with unset rather than notChosen: their
 * choices are arrays, so the first has the index 0, which notChosen would take for no choice. The
 * nature of the right needs the stricter isNoLandKind, by which "4" passes while a word such as
 * 自留山 becomes NaN and is refused. Fields whose rows have no star, such as recordNumber and
 * forestSpecies, have no check.
 */
export const parcelChecks = ({ missing }: Wording): Check<Parcel, Transferor>[] => [
  [unset('unitNumber'), '请填写单元号/宗地号'],
  [notChosen('warrantType'), '请选择标的权证类型'],
  [unset('warrantNum'), missing.warrantNum],
  [unset('city'), '请选择标的坐落'],
  [unset('area'), '请填写标的面积'],
  [unset('rightAttribute'), '请填写标的权属类型'],
  [unset('tenurePeriod'), '请填写标的权属期限'],
  [fieldIs('rightType', isNoLandKind), missing.rightType],
  [unset('mainTree'), '请填写标的主要树种'],
  [unset('circulationPeriodStartTime'), '请选择拟流转期限（开始）'],
  [unset('circulationPeriodEndTime'), '请选择拟流转期限（结束）'],
  [notChosen('circulationMethod'), '请选择流转方式'],
  [notChosen('paymentMethod'), '请选择付款方式'],
  [unset('isAgress'), '请选择再流转约定'],
  [unset('isRight'), '请选择抵押融资约定'],
  [unset('isLimit'), '请选择限制采伐条款'],
  [unset('isIncome'), '请选择公益林（或天然林）补偿收益约定'],
  [unset('isCost'), '请输入林地被依法征收、征用、占用时有关补偿费的归属'],
  [unset('isExpire'), '请输入合同到期地上临时设施、林木等补偿约定'],
  [unset('other'), '请输入其他'],
]
