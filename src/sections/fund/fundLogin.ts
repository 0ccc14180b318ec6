/** The fund login: it checks the fund password, and tells who hasn't signed with a bank. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { isReadable } from '@/common/failures'
import { recordIn } from '@/common/replies'
import { $routerX } from '@/common/router'
import { showToast } from '@/host/dialogs'
import { $fundApi } from '@/services/fund'
import { openFundPage } from './routes'

const NOT_SIGNED = '10015'

/** Where the member transfers money to. */
export interface ReceivingAccount {
  acctno: string
  acctname?: string
  bankname?: string
  bankno?: string
}

interface LoginReply {
  CODE?: Code
  DATA?: {
    RTNNO?: Code
    /** The member's card. */
    CUSTBANKACCTNO?: string
    /** The account to transfer to, where `payeeacct` has none. */
    FIRMBANKNO?: string
    /** A JSON text with the record `payeeacct`. */
    JSONDATA?: string
  }
}

export interface LoggedIn {
  cardNumber: string
  /** Whether the bank's details in the answer could be read. */
  isWhole: boolean
  payeeacct?: ReceivingAccount
}

export type LoginAnswer = LoggedIn | 'unsigned' | 'unusable'

export function answerOf({ CODE, DATA }: LoginReply): LoginAnswer {
  if (same(CODE, NOT_SIGNED) || same(DATA?.RTNNO, NOT_SIGNED)) return 'unsigned'
  if (!DATA) return 'unusable'
  const details = recordIn(DATA.JSONDATA)
  const payee = details?.payeeacct
  return {
    cardNumber: DATA.CUSTBANKACCTNO ?? '',
    isWhole: details !== undefined,
    payeeacct: payee ? { ...payee, acctno: payee.acctno || DATA.FIRMBANKNO || '' } : undefined,
  }
}

export const tellUnusable = () => showToast('登录失败，请稍后再试', { duration: 2000 })

/** Rejects when it is refused or gets no answer; the member has been told by then. */
export async function logIn(password: string): Promise<LoginAnswer> {
  try {
    return answerOf(await $fundApi.loginFund(password))
  } catch (reason) {
    // Of a refusal without readable words the transport says nothing.
    if (typeof reason === 'string' && !isReadable(reason)) tellUnusable()
    throw reason
  }
}

interface LoginLayer {
  placeholder: string
  note?: string
  /** The page is of no use without the login: the layer can't be closed, and keeps the password. */
  guardsPage: boolean
  /** What the member reads of an empty password; without it, that is sent too. */
  ifEmpty?: string
  canUse: (answer: LoggedIn) => unknown
  unsigned: () => void
}

const moneyPage = {
  placeholder: '输入资金划转密码',
  guardsPage: true,
  unsigned() {
    showToast('请先完成资金签约', { duration: 2000 })
    $routerX.back()
  },
}

export const LOGIN_LAYERS: Record<'signing' | 'deposit' | 'withdrawal', LoginLayer> = {
  signing: {
    placeholder: '输入资金密码',
    note: '初始资金密码与初始登录密码一致!',
    guardsPage: false,
    canUse: () => true,
    unsigned: () => openFundPage('bank-sign'),
  },
  deposit: { ...moneyPage, ifEmpty: '请输入资金密码', canUse: ({ payeeacct }) => payeeacct },
  withdrawal: { ...moneyPage, canUse: ({ isWhole }) => isWhole },
}
