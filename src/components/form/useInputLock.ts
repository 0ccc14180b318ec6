/** Keeps a form as it has been checked while it is on its way. */
import { onScopeDispose, watch } from 'vue'
import { isOnTop, usePage } from '@/host/pageHooks'

const CONTENT = 'main, .page-bars'
const POP_UPS = '[role=dialog], .van-overlay'
const WAYS_BACK = '[aria-label=返回], [aria-label=首页], .page-foot .outline-button'
const FIELDS = 'input, textarea, select, [contenteditable]'

/** Scrolling stays free. A key on a button comes as a click. */
const EVENTS = ['mousedown', 'click', 'focus', 'blur', 'beforeinput', 'drop']

/**
 * Takes the focus from a field of the page, which ends what a keyboard is still composing: that can't
 * be refused key by key. Tells whether one had it.
 */
export function leaveField(): boolean {
  const field = document.activeElement
  const isInField = isHeld(field) && field.matches(FIELDS)
  if (isInField) field.blur()
  // A caret stays behind, also when a button has taken the focus, and would take the next word.
  getSelection()?.removeAllRanges()
  return isInField
}

function isHeld(target: EventTarget | null): target is HTMLElement {
  if (!(target instanceof Element)) return false
  return Boolean(target.closest(CONTENT)) && !target.closest(`${POP_UPS}, ${WAYS_BACK}`)
}

/** While this holds, the page takes neither taps nor keys, apart from its pop-ups and the way back. */
export function useInputLock(isLocked: () => boolean): void {
  const page = usePage()

  function refuse(event: Event) {
    if (!isOnTop(page) || !isHeld(event.target)) return
    event.preventDefault()
    event.stopPropagation()
    if (event.type === 'focus') leaveField()
  }

  function setLock(locked: boolean) {
    const change = locked ? 'addEventListener' : 'removeEventListener'
    for (const event of EVENTS) window[change](event, refuse, true)
  }

  watch(isLocked, setLock, { flush: 'sync' })
  onScopeDispose(() => setLock(false))
}
