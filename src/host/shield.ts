/**
 * Catches the second half of a double tap. It would hit what the first one has brought to its place:
 * close the dialog again, the next page too, or send a form whose last step nobody has seen.
 */
import { ref } from 'vue'

const SETTLING = 300

export const isShieldUp = ref(false)
let timer: ReturnType<typeof setTimeout> | undefined

/** For what has just come under the member's finger: it takes taps only once it stands. */
export function raiseShield(): void {
  isShieldUp.value = true
  clearTimeout(timer)
  timer = setTimeout(() => (isShieldUp.value = false), SETTLING)
}
