import { watch } from 'vue'
import { dialogState, hideToast, showToast } from '@/host/dialogs'
import { isOnTop, usePage } from '@/host/pageHooks'
import { hasPasswordFormat } from './passwords'

export const WRONG_FORMAT = '请输入正确的密码格式'

/** Reminds of the format when the member leaves the password's field, but not when they leave the page. */
export function useFormatReminder(password: () => string) {
  const page = usePage()
  // The tap that leads away takes the focus from the field first.
  watch(
    () => isOnTop(page),
    () => dialogState.toast?.text === WRONG_FORMAT && hideToast(),
    { flush: 'sync' },
  )
  return () => {
    if (isOnTop(page) && !hasPasswordFormat(password())) showToast(WRONG_FORMAT)
  }
}
