/**
 * `$store`: the app's one shared state. It owns the sign-in and keeps it across restarts; the other
 * records are handed from page to page and live as long as the app runs.
 */
import { reactive } from 'vue'
import { $auth } from '@/common/auth'
import { showToast } from '@/host/dialogs'
import { pushPage, topPage } from '@/host/pageStack'
import { setTabBadge } from '@/host/tabBadges'
import { getOfSession, setOfSession } from '@/host/session'
import { getStored, removeStored, setStored } from '@/host/storage'
import { dropAllDrafts } from './drafts'
import type { Member } from './member'

type Data = Record<string, unknown>

const RELOGIN_PAUSE = 3

/** Storage key of the order or contract that a list hands to a form. It names both parties. */
export const HANDED_ROW = 'rawMeterialOrderItemData'

const emptyAgreement = () => ({ name: '', userCode: '', bankName: '' })
const emptyProduct = () => ({ productId: '', bussinessId: '' })

/**
 * The running loan application outlasts a reload, as its open pages do, but not the session. Each
 * window has its own, so that a product looked at in one never gets the application of another.
 */
const LOAN_KEY = 'running-loan'

interface RunningLoan {
  applicant?: string
  loanType?: string
  loanTypeFor?: string
  agreeData?: ReturnType<typeof emptyAgreement>
  appIdObj?: ReturnType<typeof emptyProduct>
  infoParamsToLoanapply?: Data
}

function keptLoan(applicant?: string): RunningLoan {
  const kept = getOfSession<RunningLoan>(LOAN_KEY)
  return kept && kept.applicant === applicant ? kept : {}
}

function keepLoan(running: RunningLoan): void {
  const { applicant, loanType, loanTypeFor, appIdObj, agreeData, infoParamsToLoanapply } = running
  const product = { loanType, loanTypeFor, appIdObj }
  setOfSession(LOAN_KEY, { applicant, ...product, agreeData, infoParamsToLoanapply })
}

const loan = keptLoan(getStored<Member>('userInfo')?.FIRMID)

export const $store = reactive({
  token: getStored<string>('token') ?? '',
  userInfo: getStored<Member>('userInfo') ?? {},
  account: getStored<string>('account') ?? '',
  /** A sign-in page is open. */
  loging: false,
  /** Time of the last accepted re-login, in seconds. */
  lastLogin: 0,
  currentRole: {} as Data,
  /** The account information as the personal centre received it last. */
  mt1120resp: {} as Data,

  // The running loan application
  /** The number of the member whose application it is, also while they sign in again. */
  applicant: getStored<Member>('userInfo')?.FIRMID,
  /** "1" mortgage, "0" pledge, "2" other. */
  loanType: loan.loanType ?? '1',
  /** The product whose kind that is. */
  loanTypeFor: loan.loanTypeFor ?? '',
  /** Borrower and bank as the loan agreement names them. */
  agreeData: loan.agreeData ?? emptyAgreement(),
  /** The product, and the branch at which the member wants it. */
  appIdObj: loan.appIdObj ?? emptyProduct(),
  /** What the applicant's information pages hand to the loan forms. */
  infoParamsToLoanapply: loan.infoParamsToLoanapply ?? {},

  get hasLogin(): boolean {
    return this.token !== ''
  },

  /** Signs a member in, or renews the record of the one signed in. */
  setUserInfo(member: Member) {
    if (member.FIRMID !== this.applicant) this.changeApplicant(member.FIRMID)
    this.userInfo = member
    this.setToken(member.token || member.TOKEN || '')
    setStored('userInfo', member)
  },
  setToken(token: string) {
    this.token = token
    setStored('token', token)
  },
  setUserName(name: string) {
    this.userInfo.FIRMNAME = name
    setStored('userInfo', this.userInfo)
  },
  setLoging(loging: boolean) {
    this.loging = loging
  },

  /**
   * Takes over what another window of the browser has stored. Tells whether somebody else has signed
   * in there; the same member who signs in again finds everything as it was.
   */
  readSignIn(): boolean {
    this.token = getStored('token') ?? ''
    this.userInfo = getStored('userInfo') ?? {}
    const { FIRMID } = this.userInfo
    if (!FIRMID || FIRMID === this.applicant) return false
    const hadMember = this.applicant !== undefined
    this.changeApplicant(FIRMID)
    return hadMember
  },
  /** Takes the sign-in off this device; the stored credentials of the silent renewal stay. */
  dropSignIn() {
    removeStored('token')
    removeStored('userInfo')
    this.token = ''
    this.userInfo = {}
  },
  /** Opens the sign-in page; calls that fail together open it once. */
  reLogin() {
    const now = Date.now() / 1000
    if (now - this.lastLogin < RELOGIN_PAUSE) return
    this.lastLogin = now
    if (this.hasLogin) showToast('您已经退出，请重新登录', { duration: 2000 })
    this.dropSignIn()
    if (!topPage.value?.record.isLogin) pushPage($auth.loginRoute)
  },
  /** Only their own is left: who has reloaded the sign-in page finds their loan and drafts again. */
  changeApplicant(applicant?: string) {
    const own = keptLoan(applicant)
    this.forgetApplicant(applicant)
    keepLoan(Object.assign(this, own, { applicant }))
  },
  /** What an applicant has typed must not meet the next member on this device. */
  forgetApplicant(next?: string) {
    this.loanType = '1'
    this.loanTypeFor = ''
    this.agreeData = emptyAgreement()
    this.appIdObj = emptyProduct()
    this.infoParamsToLoanapply = {}
    this.mt1120resp = {}
    setOfSession(LOAN_KEY, undefined)
    removeStored(HANDED_ROW)
    dropAllDrafts(next)
  },
  setMt1120resp(reply: Data) {
    this.mt1120resp = reply
  },

  SET_LOANTYPE(loanType: string, productId: string) {
    this.loanType = loanType
    this.loanTypeFor = productId
    keepLoan(this)
  },
  /** Without a product it forgets the one chosen. */
  SET_APPIDOBJ(product = emptyProduct()) {
    this.appIdObj = product
    keepLoan(this)
  },
  SET_AGREEDATA(agreement: ReturnType<typeof emptyAgreement>) {
    this.agreeData = agreement
    keepLoan(this)
  },
  SET_INFOPARANMSTOLOAN(record: unknown) {
    if (record && typeof record === 'object') this.infoParamsToLoanapply = record as Data
    keepLoan(this)
  },

  // No page uses these.
  /** Picture addresses by ware id, "_" and system id. */
  imageCache: {} as Record<string, string>,
  cartCount: 0,
  userLoginDict: {} as Data,
  mapData: {} as Data,
  setAccount(account: string) {
    this.account = account
    setStored('account', account)
  },
  /** Shows a count on a tab; a guest has none. */
  setTabBarBadge({ type, index, count }: { type?: string; index: number; count: number }) {
    const shown = this.hasLogin ? count : 0
    if (type === 'cart') this.cartCount = shown
    setTabBadge(index, shown > 0 ? String(shown) : '')
  },
  setUserLoginDict(record: Data) {
    this.userLoginDict = record
  },
  setCurrentRole(record: Data) {
    this.currentRole = record
  },
})
