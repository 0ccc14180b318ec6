import { recordIn, SIGN_IN_AGAIN } from '@/common/replies'
import type { HttpAnswer } from '@/host/http'
import { hasSignInEnded } from '@/services/transports/http'

/** No refusal is longer, and a file needn't be read to know that it is none. */
const LONGEST_REFUSAL = 1000

/** Whether a file service says that the sign-in has ended: by status, by code or in words. */
export async function saysSignInEnded({ status, body }: HttpAnswer<string | Blob>) {
  if (status === 401) return true
  const text = typeof body === 'string' ? body : await body.slice(0, LONGEST_REFUSAL).text()
  const { result, msg } = recordIn(text) ?? {}
  return hasSignInEnded(result) || SIGN_IN_AGAIN.test(msg)
}
