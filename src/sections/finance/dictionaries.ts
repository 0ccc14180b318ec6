/** The choices of the borrower's profile, which the loan forms show too. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'

export interface Choice {
  id: Code
  text: string
}

/** The first entry of a picker stands for no choice. */
export const NO_CHOICE: Choice = { id: '', text: '请选择' }

/** Choices that are stored as their label. */
export function byLabel(labels: string[]): Choice[] {
  return labels.map((text) => ({ id: text, text }))
}

/** Choices that are stored as their position, a number. */
export function byPosition(labels: string[], first = 0): Choice[] {
  return labels.map((text, index) => ({ id: first + index, text }))
}

/** Choices that are stored as the id of a dictionary entry. */
function byId(ids: Record<string, string>): Choice[] {
  return Object.entries(ids).map(([text, id]) => ({ id, text }))
}

/** The label of what is stored; the empty text for no choice and for one that isn't offered. */
export function labelOf(choices: Choice[], stored: unknown): string {
  return choices.find(({ id, text }) => text !== NO_CHOICE.text && same(id, stored))?.text ?? ''
}

export const GENDERS = byLabel(['男', '女'])
export const OCCUPATIONS = byLabel(['务农', '务工', '事业', '企业', '公务员', '个体工商户'])
export const RELATIONS = byLabel(['父子', '父女', '母子', '母女', '兄弟', '姊妹', '夫妻', '其他'])
/** Position 0 stands for none. */
export const EDUCATION = byPosition(
  ['小学', '初中', '高中', '大专', '本科', '硕士研究生', '博士研究生'],
  1,
)

export const HEALTH = byId({
  健康: '402840a16b97c4a5016b97dc32f30004',
  优: '402840a16d6de846016d6e0007f9000c',
  良: '402840a16d6de846016d6e00817e000d',
  一般: '402840a16d6de846016d6e00a37e000e',
  差: '402840a16d6de846016d6e00d00f000f',
})
export const INCOME = byId({
  '1万以下': '402840a16d6d23e4016d6de398150039',
  '1万-5万': '402840a16d6d23e4016d6de3cd11003a',
  '5万-10万': '402840a16d6d23e4016d6de3f618003b',
  '10万以上': '402840a16d6d23e4016d6de41a3f003c',
})
export const POLITICAL_STATUS = byId({
  团员: '402840a16b979e47016b97a59a6b0006',
  党员: '402840a16b979e47016b97a5bd9c0007',
})
export const FAMILY_STATE = byId({
  良好: '402840a16b979e47016b97a38b110004',
  一般: '402840a16b979e47016b97a3e61e0005',
})

export const ORGANISATION_TYPES = byId({
  政府机关: '0',
  事业单位: '1',
  社会团体: '2',
  国有独资企业: '3',
  国有控股企业: '4',
  国有参股企业: '5',
  私有企业: '6',
  外资企业: '7',
  集体组织: '9',
  其他: '8',
})
export const BUSINESS_STATES = byLabel([
  '存续',
  '在业',
  '吊销',
  '注销',
  '迁入',
  '迁出',
  '停业',
  '清算',
])

/** By position, as loans and filed insurances count the types of certificate. */
export const LOAN_WARRANT_TYPES = [
  '不动产权证书',
  '林权证',
  '林地经营权流转证',
  '林地经营权登记证明',
]
