/** Keyboards add blanks behind a word, and address books part a phone number with them. */
import { isPhoneNumber } from '@/common/identity'
import { narrowed } from '@/common/typedNumbers'

/** The account that a typed text means. Within a name, unlike a phone number, blanks count. */
export function accountOf(typed: string): string {
  const number = narrowed(typed)
  return isPhoneNumber(number) ? number : typed.trim()
}
