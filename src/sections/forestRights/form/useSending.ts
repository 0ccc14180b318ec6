/*
 * Makes the save and submit buttons of an application form. Both work on one form, one lock and
 * one list of checks from the declaration, and each hands `useSubmit` its own caption and status.
 */
import { ref } from 'vue'
import { blank, within } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { useSubmit } from '@/components/form/useSubmit'
import { DRAFT, SUBMITTED } from '@/sections/forestRights/statuses'
import { sendApplication } from './application'
import type { Application } from './application'
import type { Declaration } from './declaration'

/** The consent stands beside the record, since it isn't sent. */
export interface Filled {
  info: Application
  agree: boolean
}

const NO_CONSENT = '请阅读并同意申请人承诺'
const READING_TIME = 1500

/**
 * The declaration's checks read an `Application`, so `within` moves them to the `info` part.
 * Consent tested `'first'` precedes the fields and brings its own reading time of 1500; otherwise
 * it comes last, as plain text.
 */
export function allChecks(declaration: Declaration, isOrganisation: boolean): Check<Filled>[] {
  const fields = within<Filled, 'info'>('info', declaration.checks(isOrganisation))
  return declaration.consent.tested === 'first'
    ? [[blank('agree'), { text: NO_CONSENT, duration: READING_TIME }], fields]
    : [fields, [blank('agree'), NO_CONSENT]]
}

/** "保存" and "提交" make the same checks, and differ in the status that they send. */
export function useSending(
  form: Filled,
  declaration: Declaration,
  { isOrganisation, locked }: { isOrganisation: boolean; locked: boolean },
) {
  // Made outside `useButton`, so that both buttons get the same ref and not one each.
  const lock = ref(false)
  const checks = allChecks(declaration, isOrganisation)

  const useButton = (caption: string, auditStatus: string) =>
    useSubmit({
      form,
      lock,
      draft: locked ? false : {},
      prepare: ({ info }) => declaration.prepare?.(info),
      checks,
      send: ({ info }) => sendApplication(info, auditStatus),
      toast: { text: `${caption}成功`, icon: 'success', duration: READING_TIME },
      back: READING_TIME,
      list: '/pages/mall-r386/mine/forest-right',
    })

  return { save: useButton('保存', DRAFT), submit: useButton('提交', SUBMITTED) }
}
