/** What the member is writing. Texts that couldn't be sent return to its beginning, in their order. */
import { reactive } from 'vue'

export function createTextBox() {
  const box = reactive({ text: '' })
  /** The texts of failed sends with which the box begins. */
  let returned = ''

  function take(): string {
    const { text } = box
    box.text = returned = ''
    return text
  }

  /** Gives the way to take this text out again, should it have arrived after all. */
  function putBack(text: string): () => void {
    const earlier = box.text.startsWith(returned) ? returned : ''
    returned = earlier + text
    box.text = returned + box.text.slice(earlier.length)
    const end = returned.length
    return () => {
      box.text = withoutLast(box.text, text, end)
      returned = withoutLast(returned, text, end)
    }
  }

  return { box, take, putBack }
}

/** Takes away the last `part` that ends by `end`, or the first one if the member has typed before it. */
function withoutLast(text: string, part: string, end: number): string {
  const start = text.lastIndexOf(part, end - part.length)
  return start < 0 ? text.replace(part, '') : text.slice(0, start) + text.slice(start + part.length)
}
