import { sendCodeRule } from '@/common/rules'
import { checksOf } from '@/components/form/checks'
import { passes } from '@/components/form/flaw'
import { captchaCheck } from '@/components/form/useCaptcha'
import type { Captcha } from '@/components/form/useCaptcha'
import { useSmsCode } from '@/components/form/useSmsCode'
import { usePage } from '@/host/pageHooks'
import { $api } from '@/services/trading'

/** The SMS code of a form in which the phone number and the captcha stand side by side. */
export function useFormSmsCode(form: { phoneNo: string }, captcha: Captcha, after?: () => void) {
  const page = usePage()
  return useSmsCode({
    isReady: () => passes(page, form, [...checksOf(sendCodeRule), captchaCheck(captcha)]),
    send: () => $api.getSmsVerifyCode(form.phoneNo, captcha.text, captcha.token),
    captcha,
    after,
  })
}
