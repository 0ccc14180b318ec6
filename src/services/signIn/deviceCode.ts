import { keepDeviceCode } from '@/store/renewal'

/**
 * Draws the code that goes with a sign-in and later renews it without the member. Who knows the code
 * can sign in, so it is unforeseeable and stays out of every log.
 */
export function leaveDeviceCode(): string {
  const digits = crypto.getRandomValues(new Uint32Array(9)).map((number) => number % 10)
  const code = `mobile${Date.now()}${digits.join('')}`
  keepDeviceCode(code)
  return code
}
