/** The amount of a withdrawal, its fee, and the one request that pays it out. */
import { computed, reactive, ref, shallowRef } from 'vue'
import { isUnset } from '@/common/blank'
import { $conf } from '@/common/config'
import { endFailure } from '@/common/failures'
import { $routerX } from '@/common/router'
import { useAction } from '@/components/page/useAction'
import { showDialog, showToast } from '@/host/dialogs'
import { isOnTop, onPageLoad, usePage } from '@/host/pageHooks'
import { $fundApi } from '@/services/fund'
import { fenOf, keptAmount, typedFen } from './amounts'
import { readBalance } from './balance'
import type { LoggedIn } from './fundLogin'
import { tellNoAnswer, withdrawalMark } from './outcomes'
import { complete, useReading } from './reading'
import { FUND } from './routes'
import { readSigningStatus } from './signing/signing'

async function readFunds() {
  const [balance, { isSigned }] = await Promise.all([
    complete(readBalance(), ({ OUTABLEMONEY }) => OUTABLEMONEY !== undefined),
    readSigningStatus(),
  ])
  return { withdrawable: balance.OUTABLEMONEY!, isSigned }
}

/** In fen; undefined when the bank hasn't said. */
async function askFee(cardNumber: string, amount: string, isWanted: () => boolean) {
  try {
    const request = {
      CUSTBANKACCTNO: cardNumber,
      CHANGEMONEY: amount,
      BANKID: $conf.IOMONEY_SYSID,
      TRADETYPE: '0',
    }
    const { FIRMPAYMONEY } = await $fundApi.calcOutMoneyCost1_0(request, isWanted)
    return isUnset(FIRMPAYMONEY) ? 0 : fenOf(FIRMPAYMONEY)
  } catch (reason) {
    return void endFailure(reason)
  }
}

export function useWithdrawal() {
  const page = usePage()
  const funds = useReading(readFunds)
  const login = shallowRef<{ cardNumber: string; password: string }>()
  /** As typed, and as it travels. */
  const amount = ref('')
  /** Of the present amount; undefined while it isn't known. */
  const fee = ref<number | undefined>(0)
  const feeFailed = ref(false)
  let latest = 0

  const fen = computed(() => typedFen(amount.value))
  const arriving = computed(() =>
    fee.value === undefined ? undefined : Math.max(0, fen.value - fee.value),
  )
  const isTooHigh = () => (fenOf(amount.value) ?? 0) > (funds.value?.withdrawable ?? 0)
  const canSubmit = computed(() =>
    Boolean(login.value && funds.value?.isSigned && arriving.value && !isTooHigh()),
  )

  function logIn({ cardNumber }: LoggedIn, password: string) {
    login.value = { cardNumber, password }
  }

  function type(text: string) {
    amount.value = keptAmount(text)
    if (isTooHigh()) showToast('出金金额不能大于可出资金')
    void estimate()
  }

  async function estimate() {
    const request = ++latest
    feeFailed.value = false
    fee.value = fen.value > 0 ? undefined : 0
    if (fen.value === 0 || !login.value) return
    const isWanted = () => request === latest
    const answer = await askFee(login.value.cardNumber, amount.value, isWanted)
    if (!isWanted()) return
    fee.value = answer
    feeFailed.value = answer === undefined
  }

  // Whatever the answer is, a second payment takes a newly typed amount.
  async function leadToRecords() {
    type('')
    await tellNoAnswer('出金记录')
    if (isOnTop(page)) $routerX.redirectTo({ route: `${FUND}/out-query` })
  }

  onPageLoad(funds.load)

  /** After a refusal too the balance may be another, since the account can be used elsewhere. */
  function noteAnswer() {
    type('')
    if (isOnTop(page)) void funds.load()
  }

  const submit = useAction({
    run() {
      const { password: moneypwd } = login.value ?? {}
      const payment = { moneypwd, changemoney: amount.value, bankid: $conf.IOMONEY_SYSID }
      return $fundApi.bankOutMoney1_0(payment)
    },
    async after({ MSG, DATA }) {
      noteAnswer()
      await showDialog({ title: '提示', content: MSG || DATA?.RTNINFO || '出金申请已提交' })
    },
    back: 0,
    failed: ({ known }) => (known ? noteAnswer() : leadToRecords()),
    mark: withdrawalMark(),
  })

  const state = { funds, amount, fee, feeFailed, arriving, canSubmit }
  const cardNumber = computed(() => login.value?.cardNumber)
  return reactive({ ...state, cardNumber, logIn, type, estimate, submit })
}
