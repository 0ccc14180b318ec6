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
