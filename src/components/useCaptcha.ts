import { reactive } from 'vue'
import { $conf } from '../common/config'
import { endFailure } from '../common/failures'
import { $api } from '../services/trading'

/** Where some pages ask for the picture, whatever the deployment's `URL_API_CAPTCHA`. */
export const PLAIN_CAPTCHA = `${$conf.URL_API_ROOT}/captcha?value=`

export type Captcha = ReturnType<typeof useCaptcha>

/** A picture captcha: what it shows, its token, and what the member has read in it. */
export function useCaptcha(prefix = $conf.URL_API_CAPTCHA) {
  const captcha = reactive({
    text: '',
    token: '',
    picture: '',
    /** Asks for a new picture; token and picture always come from the same reply. */
    async refresh() {
      captcha.text = ''
      try {
        const { CAPTCHA_TOKEN } = await $api.getCaptchaToken()
        captcha.token = CAPTCHA_TOKEN
        captcha.picture = prefix + encodeURIComponent(CAPTCHA_TOKEN)
      } catch (reason) {
        endFailure(reason)
      }
    },
  })
  return captcha
}
