import { reactive } from 'vue'
import { $conf } from '@/common/config'
import { endFailure } from '@/common/failures'
import { atRow } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { HttpFailure } from '@/host/http'
import { $api } from '@/services/trading'

/** Where some pages ask for the picture, whatever the deployment's `URL_API_CAPTCHA`. */
export const PLAIN_CAPTCHA = `${$conf.URL_API_ROOT}/captcha?value=`

export type Captcha = ReturnType<typeof useCaptcha>

/** The check that its text has been typed; a failure marks the `CaptchaField`. */
export function captchaCheck<Form>(captcha: Captcha): Check<Form> {
  return [atRow('captcha', () => !captcha.text), '请输入图形验证码']
}

/**
 * A request that a captcha guards. A refusal has used the captcha up, so a new picture comes; where no
 * answer came, none would come for a picture either.
 */
export async function guardedBy<Reply>(
  captcha: Pick<Captcha, 'refresh'>,
  asked: Promise<Reply>,
): Promise<Reply> {
  try {
    return await asked
  } catch (reason) {
    if (!(reason instanceof HttpFailure)) void captcha.refresh()
    throw reason
  }
}

/** A picture captcha: what it shows, its token, and what the member has read in it. */
export function useCaptcha(prefix = $conf.URL_API_CAPTCHA) {
  const captcha = reactive({
    text: '',
    token: '',
    picture: '',
    /** The last picture that was asked for didn't come. */
    failed: false,
    /** Asks for a new picture; token and picture always come from the same reply. */
    async refresh() {
      captcha.text = ''
      captcha.failed = false
      try {
        const { CAPTCHA_TOKEN } = await $api.getCaptchaToken()
        captcha.failed = !CAPTCHA_TOKEN
        captcha.token = CAPTCHA_TOKEN
        captcha.picture = prefix + encodeURIComponent(CAPTCHA_TOKEN)
      } catch (reason) {
        captcha.failed = true
        endFailure(reason)
      }
    },
  })
  return captcha
}
