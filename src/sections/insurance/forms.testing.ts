/** What the tests of applications and claims begin with. */
import type { ServerRecord } from '@/common/records'
import { failureOf } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Dictionaries } from './dictionaries'
import type { InsuranceForm } from './form'

const entries = (first: number, ...texts: string[]) =>
  texts.map((text, index) => ({ id: first + index, text }))

/** Ids are numbers here and texts in the records, as servers mix them. None tells its position. */
export const dictionaries: Dictionaries = {
  pattern: entries(70, '个人投保', '团体投保'),
  insuretype: entries(1, '商品林保险', '公益林保险', '特色保险'),
  tsbx: [],
  relation: entries(20, '本人', '配偶'),
  fjx: entries(30, '果实损失险', '价格指数险'),
  sztype: entries(40, '火灾', '病虫害'),
}

export const KINDS = {
  forest: { pattern: '70', insureType: '1' },
  specialty: { pattern: '70', insureType: '3' },
  forestGroup: { pattern: '71', insureType: '2' },
  specialtyGroup: { pattern: '71', insureType: '3' },
}
export type KindName = keyof typeof KINDS

/** As a request travels: without what is absent. */
export const asSent = (body: object): ServerRecord => JSON.parse(JSON.stringify(body))

/** Mends whatever row a check points at, and lists the messages on the way. */
export function messagesOf(form: InsuranceForm, checks: Check<InsuranceForm>[]): string[] {
  const messages = []
  for (let failure; (failure = failureOf(form, checks)) && messages.length < 50;) {
    messages.push(failure.text)
    const flag = failure.field!.split('file ')[1]
    if (flag) form.files.push({ id: flag, name: '', flag })
    else Object.assign(failure.records[0], { [failure.field!]: '1' })
  }
  return messages
}
