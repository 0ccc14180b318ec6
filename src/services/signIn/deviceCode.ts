import { keepDeviceCode } from '@/store/renewal'

const DIGITS = 22

/**
 * Signs in with a new code, which later renews the sign-in without the member. Who knows the code can
 * sign in, so it is unforeseeable, stays out of every log, and is kept only once the sign-in stands.
 */
export async function withDeviceCode<Result>(
  signIn: (deviceCode: string) => Promise<Result>,
): Promise<Result> {
  const digits = crypto.getRandomValues(new Uint32Array(DIGITS)).map((number) => number % 10)
  const code = `mobile${digits.join('')}`
  const result = await signIn(code)
  keepDeviceCode(code)
  return result
}
