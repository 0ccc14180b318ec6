import { computed, nextTick, ref } from 'vue'

type Field = HTMLInputElement | HTMLTextAreaElement

interface Typing {
  /** What the page holds. */
  text: () => string
  /** What is taken of a typed text. */
  keep: (typed: string) => string
  write: (kept: string) => void
}

/**
 * Lets a field show what its page holds. What the keyboard is still composing, such as half a Chinese
 * word, is written at once too, but stays in the field as it is until it is complete.
 */
export function useTyping({ text, keep, write }: Typing) {
  const composed = ref('')
  const shown = computed(() =>
    composed.value && keep(composed.value) === text() ? composed.value : text(),
  )

  async function take(field: Field, isComposing: boolean) {
    const typed = field.value
    const caret = keep(typed.slice(0, field.selectionEnd ?? undefined)).length
    composed.value = isComposing ? typed : ''
    if (keep(typed) !== text()) write(keep(typed))
    await nextTick()
    if (isComposing || shown.value === typed) return
    field.value = shown.value
    // In Safari this would fetch the focus back.
    if (field === document.activeElement) field.setSelectionRange(caret, caret)
  }

  const listeners = {
    input: (event: Event) => take(event.target as Field, (event as InputEvent).isComposing),
    compositionend: (event: Event) => take(event.target as Field, false),
  }
  return { shown, listeners }
}
