/** Keyboards add blanks behind a word, and address books part a phone number with them. */
import { isPhoneNumber } from '@/common/identity'

export const withoutBlanks = (text: string) => text.replace(/\s/g, '')

/** The account that a typed text means. Within a name, unlike a phone number, blanks count. */
export function accountOf(typed: string): string {
  return isPhoneNumber(withoutBlanks(typed)) ? withoutBlanks(typed) : typed.trim()
}
