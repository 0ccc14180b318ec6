/** Dialogs, and agreements that are too long for one and open on a page of their own. */
import { showDialog } from '@/host/dialogs'
import type { DialogAnswer, DialogOptions } from '@/host/dialogs'
import { $routerX } from './router'

export interface AgreementOptions extends DialogOptions {
  /** The text that the member must agree to, as HTML. */
  agreement?: string
  checkboxText?: string
}

interface AskedAgreement {
  options: AgreementOptions
  answer: (answer: DialogAnswer) => void
}

let asked: AskedAgreement | undefined

/** The question before something is deleted. Its text should name what goes. */
export function deleteQuestion(content: string): DialogOptions {
  return { title: '提示', content, confirmText: '删除', confirmColor: 'var(--red)' }
}

/** For the agreement's page. After a reload nobody waits for an answer any more. */
export function askedAgreement(): AskedAgreement | undefined {
  return asked
}

// ---------------------------------------------------------------- what no page uses

/** Tells how the member left the dialog or the agreement's page. */
export function showModal(options: AgreementOptions): Promise<DialogAnswer> {
  if (!options.agreement) return showDialog(options)
  return new Promise((answer) => {
    asked = {
      options: {
        ...options,
        checkboxText: options.checkboxText || '我已阅读并同意',
        confirmText: options.confirmText || '同意',
        cancelText: options.cancelText || '放弃',
      },
      answer,
    }
    $routerX.push({ route: '/pages/rich-agreement' })
  })
}
