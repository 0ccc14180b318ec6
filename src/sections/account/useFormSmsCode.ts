import { sendCodeRule } from '@/common/rules'
import type { Captcha } from '@/components/form/useCaptcha'
import { useSmsCode } from '@/components/form/useSmsCode'
import { checksOf, firstFailure } from '@/components/form/checks'
import { $api } from '@/services/trading'

/** The SMS code of a form in which the phone number and the captcha stand side by side. */
export function useFormSmsCode(form: { phoneNo: string }, captcha: Captcha, after?: () => void) {
  return useSmsCode({
    check: () =>
      firstFailure(form, [...checksOf(sendCodeRule), [() => !captcha.text, '请输入图形验证码']]),
    send: () => $api.getSmsVerifyCode(form.phoneNo, captcha.text, captcha.token),
    captcha,
    after,
  })
}
