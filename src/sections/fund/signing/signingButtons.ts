/** What a member can do in each state of the signing and of the card. */
import type { Signing } from './signing'

export interface SigningButton {
  title: string
  /** The fund login comes first. */
  logsIn?: boolean
  /** In the place of the login: a dialog says this. */
  says?: string
  /** The page that then opens. */
  opens?: string
}

const waiting = (title: string, what: string) => ({
  title,
  says: `${what}，请耐心等待系统处理结果`,
})

/** Who hasn't signed learns that from the login, which opens the signing form. */
const SIGN = { title: '签约', logsIn: true }
const CANCEL = { title: '解约', logsIn: true, opens: 'bank-rescission' }
const BIND = { title: '绑卡', logsIn: true, opens: 'card-bind' }
const CHANGE_CARD = { title: '换绑银行卡', says: '确认要换绑银行卡吗?', opens: 'change-card' }
const UNBIND = { title: '解绑银行卡', says: '确认要解绑银行卡吗?', opens: 'unbind-bank-card' }
const CHANGE_DETAILS = { title: '修改签约信息', opens: 'change-customer-info' }

const BY_STATE: Record<string, SigningButton[]> = {
  0: [SIGN],
  4: [SIGN],
  2: [waiting('签约', '您已提交签约')],
  3: [waiting('解约', '您已申请解约')],
}

/** Undefined when the state of the card isn't one of those known. */
export function buttonsOf({ state, cardState }: Signing, ofOrganisation: boolean) {
  const details = ofOrganisation
    ? { ...CHANGE_DETAILS, logsIn: true }
    : { ...CHANGE_DETAILS, says: '确认要修改签约信息吗?' }
  const withoutCard = [BIND, details, CANCEL]
  const byCardState: Record<string, SigningButton[]> = {
    '': withoutCard,
    0: withoutCard,
    4: withoutCard,
    1: [waiting('绑卡', '您已申请绑定银行卡'), details],
    2: [CHANGE_CARD, UNBIND, details],
    3: [waiting('解绑银行卡', '您已申请解绑银行卡'), details],
  }
  return BY_STATE[state] ?? (cardState === undefined ? undefined : byCardState[cardState])
}
