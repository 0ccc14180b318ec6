/** A record of the member as its card shows it, with what each button does. */
import type { Code } from '@/common/codes'
import type { NavigationRequest } from '@/common/router'
import type { Status } from '@/components/list/StatusTag.vue'
import type { Fact } from '@/components/page/Facts.vue'
import type { DialogOptions } from '@/host/dialogs'

/** A withdrawal or a deletion. */
export interface ItemCommand {
  question: string | DialogOptions
  run: () => Promise<unknown>
  done: string
  /** The list is read again so many ms after the success. */
  reloadAfter: number
}

/** What the page of a request to thaw a right is opened with. */
export type ThawParams = {
  /** The loan's. */
  appId: Code
  /** The right: "0" felling, "2" transfer, "3" rezoning, "4" requisition. */
  type: string
  /** As the letter to the bank names the request. */
  title: string
}

/** A right whose thaw a borrower can ask for, with the page of that request. */
export interface ThawRequest {
  name: string
  /** It isn't one of this kind of loan. */
  disabled: boolean
  opens: { route: string; query: ThawParams }
}

export type ItemButton = { text: string } & (
  | { opens: NavigationRequest }
  | { command: ItemCommand }
  | { thaws: ThawRequest[] }
)

export interface ItemCard {
  /** Of a record that is known by its number alone. */
  head?: string
  title?: string
  status?: Status
  facts: Fact[]
  buttons: ItemButton[]
  /** What a tap beside the buttons opens. */
  opens?: NavigationRequest
}

export const done = (text: string): Status => ({ text, look: 'done' })
export const waiting = (text: string): Status => ({ text, look: 'waiting' })
export const refused = (text: string): Status => ({ text, look: 'refused' })
export const ended = (text: string): Status => ({ text, look: 'ended' })

export const WITHDRAWAL_ASKED = waiting('申请撤销')

/** Of the buttons in their order, those whose condition holds. */
export function offered(...buttons: [isShown: boolean, button: ItemButton][]): ItemButton[] {
  return buttons.filter(([isShown]) => isShown).map(([, button]) => button)
}

export function withdrawal(kind: string, run: ItemCommand['run'], reloadAfter = 0): ItemButton {
  const command = { question: `确认撤销${kind}申请吗？`, run, done: '撤销成功', reloadAfter }
  return { text: '撤销申请', command }
}
