import { reactive } from 'vue'
import { $conf } from '@/common/config'
import { useAction } from '@/components/page/useAction'
import { onPageClose } from '@/host/pageHooks'
import { guardedBy } from './useCaptcha'
import type { Captcha } from './useCaptcha'

interface Options {
  /** Whether all is there that the request needs; if not, it has told the member. */
  isReady?: () => boolean
  send: () => Promise<unknown>
  /** The captcha that guards the request; a new picture comes for the next one. */
  captcha: Pick<Captcha, 'refresh'>
  toast?: { text: string; duration: number }
  /** What follows a request that succeeded, such as the focus on the code's field. */
  after?: () => void
}

export type SmsCode = Pick<ReturnType<typeof useSmsCode>, 'secondsLeft' | 'ask'>

/** The shorter wording of the countdown, which sets in a second after the request. */
export function plainSeconds(seconds: number): string {
  return seconds === $conf.SMS_COUNT_DOWN ? '获取验证码' : `${seconds}秒`
}

/** Asks for an SMS code, and not again until a minute has passed. */
export function useSmsCode(options: Options) {
  const {
    isReady = () => true,
    captcha,
    toast = { text: '短信验证码发送成功', duration: 2000 },
    after,
  } = options
  let timer: ReturnType<typeof setInterval> | undefined

  const request = useAction({
    run: () => guardedBy(captcha, options.send()),
    toast,
    after: () => (countDown(), after?.()),
  })

  const smsCode = reactive({
    /** Until another code may be asked for; 0 when one may. */
    secondsLeft: 0,
    async ask() {
      if (smsCode.secondsLeft === 0 && isReady()) await request()
    },
  })

  /** By the clock: the timer may stand still while the member reads the message elsewhere. */
  function countDown() {
    const end = Date.now() + $conf.SMS_COUNT_DOWN * 1000
    smsCode.secondsLeft = $conf.SMS_COUNT_DOWN
    timer = setInterval(() => {
      smsCode.secondsLeft = Math.max(0, Math.round((end - Date.now()) / 1000))
      if (smsCode.secondsLeft > 0) return
      clearInterval(timer)
      void captcha.refresh()
    }, 1000)
  }
  onPageClose(() => clearInterval(timer))

  return smsCode
}
