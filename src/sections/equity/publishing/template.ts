/** The trading service keeps a form for each category: which values a listing has, and their controls. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { Refusal } from '@/common/failures'
import type { GoodsParameters } from '@/common/goodsParameters'
import { recordIn } from '@/common/replies'

export type ControlType =
  | 'TEXT'
  | 'SELECT'
  | 'RADIO'
  | 'ARTICLE'
  /** A minute. */
  | 'DATE'
  /** A month. */
  | 'DATETIME'
  | 'UPFILE'
  | 'UPIMG'
  | 'UPVIDEO'

/** The keys that the app knows. A template may have others, whose values pass through as they are. */
export type ParamKey = keyof GoodsParameters

interface ParamRow {
  PROPERTYKEY: ParamKey
  PROPERTYNAME: string
  CONTROLTYPE: ControlType
  /** The dictionary of its choices. */
  DICT?: string
  /** Only "0" may stay empty, and only "1" gets a star. */
  ISREQUIRED?: Code
  PROPERTYLENGTH?: Code
}

export interface DictItem {
  ITEMID: Code
  ITEMNAME: string
}

/** A row of the template, ready for the form. */
export interface ParamItem extends ParamRow {
  dictValueList: DictItem[]
  /** Its value travels within `GOODSJSON`. */
  isMiddle: boolean
}

export interface Operator {
  TRANSACTOR_ID: Code
  TRANSACTOR_NAME: string
  PHONE?: string
  IDNUMBER?: string
}

/** What the choices of the items come from. */
export interface ChoiceLists {
  paramValues: Record<string, DictItem[] | undefined>
  operatorList: Operator[]
}

export interface Offer {
  /** "0" at a fixed price, "1" by auction. */
  transType: string
  /** "B" or "S"; an auction always sells. */
  buyOrSale: string
}

type Part = (ParamRow | ParamRow[])[]
type Section = Partial<Record<'head' | 'middle' | 'bottom', Part>>
type Template = Partial<Record<'HANG_UP' | 'SHANG_UP' | 'BIDDING', Section>>

function sectionName({ transType, buyOrSale }: Offer): keyof Template {
  if (same(transType, 1)) return 'BIDDING'
  return buyOrSale === 'B' ? 'HANG_UP' : 'SHANG_UP'
}

function parsed(text: string): Template {
  const template = recordIn(text)
  if (!template) throw new Refusal('发布模板无法读取，请稍后再试')
  return template as Template
}

function choicesOf({ PROPERTYKEY, DICT = '' }: ParamRow, lists: ChoiceLists): DictItem[] {
  if (PROPERTYKEY !== 'TRANSACTOR') return lists.paramValues[DICT] ?? []
  return lists.operatorList.map((each) => ({
    ITEMID: each.TRANSACTOR_ID,
    ITEMNAME: each.TRANSACTOR_NAME,
  }))
}

/** The items that a template asks of an offer, in the order of the form. */
export function paramListOf(templateText: string, offer: Offer, lists: ChoiceLists): ParamItem[] {
  const section = parsed(templateText)[sectionName(offer)]
  return (['head', 'middle', 'bottom'] as const).flatMap((part) =>
    (section?.[part] ?? [])
      .flat()
      .filter(Boolean)
      .map((row) => ({
        ...row,
        dictValueList: choicesOf(row, lists),
        isMiddle: part === 'middle',
      })),
  )
}

export const itemWithKey = (paramList: ParamItem[], key: ParamKey) =>
  paramList.find(({ PROPERTYKEY }) => PROPERTYKEY === key)

export const choiceWithId = (choices: DictItem[], id: unknown) =>
  choices.find(({ ITEMID }) => same(ITEMID, id))
