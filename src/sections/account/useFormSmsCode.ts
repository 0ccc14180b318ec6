import { sendCodeRule } from '@/common/rules'
import { captchaCheck } from '@/components/fields/useCaptcha'
import type { Captcha } from '@/components/fields/useCaptcha'
import { useSmsCode } from '@/components/fields/useSmsCode'
import { checksOf } from '@/components/form/checks'
import { passes } from '@/components/form/flaw'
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
