/** Tests the record of a form against a rule set. */
import { isOnlySpace } from './blank'
import { isPhoneNumber } from './identity'
import type { Rule } from './rules'

/** Signs that are drawn as pictures, or made so by the sign that follows them. */
const EMOTICON = /\p{Emoji_Presentation}|\uFE0F|\u20E3/u

const passes: Record<Rule['checkType'], (value: unknown, checkRule: string) => boolean> = {
  notnull: (value) => !isOnlySpace(value),
  string: (value, length) => asText(value).length === Number(length),
  phoneno: isPhoneNumber,
  reg: (value, pattern) => new RegExp(pattern).test(asText(value)),
  emoticon: (value) => !EMOTICON.test(asText(value)),
}

function asText(value: unknown): string {
  return String(value ?? '')
}

export const formChecker = {
  /** The message of the rule at which the last check failed. */
  error: '',
  check(record: Record<string, unknown>, rules: Rule[]): boolean {
    const failed = rules.find((rule) => !passes[rule.checkType](record[rule.name], rule.checkRule))
    this.error = failed?.errorMsg ?? ''
    return !failed
  },
}
