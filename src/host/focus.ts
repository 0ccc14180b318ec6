/**
 * Remembers where the keyboard or a screen reader is; gives the function that leads back. Fields are
 * left alone, since a phone would bring up its keyboard again.
 */
export function rememberFocus(): () => void {
  const opener = document.activeElement
  return () => {
    if (opener instanceof HTMLButtonElement) opener.focus({ preventScroll: true })
  }
}

/** The attributes that keep the keyboard and screen readers out of a page behind a dialog. */
export function behindDialog(): object {
  if ('inert' in HTMLElement.prototype) return { inert: true }
  return { 'aria-hidden': true, onFocusin: focusTopDialog }
}

function focusTopDialog(): void {
  const dialogs = document.querySelectorAll<HTMLElement>('.mask:not([inert]) > [aria-modal]')
  dialogs[dialogs.length - 1]?.focus()
}

/**
 * The library draws its pop-ups with parts that have no name and take none as an option: a mask that
 * calls itself a button, the close icon, and the preview of pictures.
 */
export function nameLibraryParts(): void {
  for (const mask of document.querySelectorAll('.van-overlay')) {
    mask.removeAttribute('role')
    mask.removeAttribute('tabindex')
  }
  for (const [selector, name] of LIBRARY_NAMES) {
    for (const part of document.querySelectorAll(selector)) part.setAttribute('aria-label', name)
  }
}

const LIBRARY_NAMES = [
  ['.van-popup__close-icon, .van-image-preview__close-icon', '关闭'],
  ['.van-image-preview', '查看图片'],
  ['.van-image-preview img', '图片'],
] as const
