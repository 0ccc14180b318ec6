// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { nextTick, reactive, ref } from 'vue'
import { onPage } from '@/components/page/onPage.testing'
import { dialogState, hideToast } from '@/host/dialogs'
import { back, pushPage, topPage } from '@/host/pageStack'
import { $store } from '@/store'
import { hasDraft } from '@/store/drafts'
import { eachOf, failureOf, onlyIf, unset, within } from './checks'
import type { Check } from './checks'
import { useSubmit } from './useSubmit'

interface Application {
  applicant: { name: string }
  owners: { name: string; isFirm?: boolean; head?: string; parcels?: { number: string }[] }[]
  contract: string
}

/**
 * The order of this list is what the tests rely on. Everything about one owner is checked before
 * the next owner, so with 甲's second parcel lacking a number and a second owner lacking a name,
 * the parcel is reported. Its message counts from one: index 1 gives 第2块.
 */
const checks: Check<Application>[] = [
  within('applicant', [[unset('name'), '请输入申请人']]),
  eachOf('owners', [
    [unset('name'), '请填写名称'],
    onlyIf(({ isFirm }) => isFirm, [[unset('head'), '请填写法定代表人']]),
    eachOf('parcels', [
      [unset('number'), (_, { index, owner }) => `${owner.name}第${index + 1}块`],
    ]),
  ]),
  [unset('contract'), '请上传合同'],
]
/**
 * Passes every check as it stands, since an empty list of owners gives `eachOf` nothing to look
 * at. Each call makes new objects, so a test can change its form without touching another's.
 */
const application = (): Application => ({ applicant: { name: '王' }, owners: [], contract: 'c' })
const parcels = [{ number: '1' }, { number: '' }]

test.each<[Partial<Application>, string?, string?]>([
  [{ applicant: { name: '' }, contract: '' }, '请输入申请人', 'name'],
  [{ owners: [{ name: '甲', parcels }, { name: '' }] }, '甲第2块', 'number'],
  [{ owners: [{ name: '甲' }, { name: '乙', isFirm: true }] }, '请填写法定代表人', 'head'],
  [{ owners: [{ name: '甲' }], contract: '' }, '请上传合同', 'contract'],
  [{ owners: [{ name: '甲' }] }, undefined, undefined],
])('checks are made in their order, record by record: %j', (changes, text, field) => {
  // Where no check fails there is no failure object, and both values come out undefined, as the
  // last row expects.
  const failure = failureOf({ ...application(), ...changes }, checks)
  expect([failure?.text, failure?.field]).toEqual([text, field])
})

test('the step before the sending comes after the checks, holds the lock, and can end the run', async () => {
  const form = reactive({ ...application(), contract: '' })
  // The mock has already recorded the current call when it picks its answer, so the first call
  // gets false and the second the name.
  const answers = [false, '松溪县'] as const
  const before = vi.fn(async () => answers[before.mock.calls.length - 1] as string | false)
  const send = vi.fn(async () => {})
  const submit = onPage(() => useSubmit({ form, checks, before, send }))
  await submit()
  expect([dialogState.toast?.text, before.mock.calls.length]).toEqual(['请上传合同', 0])

  hideToast()
  form.contract = 'c'
  // The first call sets the lock before it waits for anything, so the second one returns at once.
  // If both got through, `before` would be called twice, the second answer would be the name, and
  // `send` would run.
  await Promise.all([submit(), submit()])
  // An answer of false shows no toast and sends nothing, and the lock is open again for the next
  // try.
  expect([dialogState.toast, send.mock.calls.length, submit.locked]).toEqual([null, 0, false])
  await submit()
  expect(send).toHaveBeenCalledExactlyOnceWith(form, '松溪县')
})

/** A form on the page shown, as it is set up at the opening and again after a reload. */
function openForm<Form extends object>(start: Form, ready = () => true) {
  const form = reactive(start)
  const send = vi.fn(async () => {})
  // Two submits are set up over the same form and the same page, so these tests also cover two
  // drafts of one record side by side. Only the first submit is handed back.
  const [save] = onPage(() =>
    [1, 2].map(() => useSubmit({ form, send, list: 'list', draft: { ready } })),
  )
  return { form, send, save: save! }
}
/**
 * Only the event is sent. The page and its form live on, and a second `openForm` on the same page
 * plays the part of the page after the reload.
 */
const reload = () => window.dispatchEvent(new Event('pagehide'))
const kept = () => JSON.stringify(Object.entries(sessionStorage))

function openPage() {
  onPage(() => {})
  pushPage('page')
}

/**
 * The cast lets a test set `note` to undefined, which must come back as a change like any other.
 */
const stored = () => ({ ...application(), state: 1, note: '旧' as string | undefined })

test('a draft comes back over the stored record, with only what the member has changed', async () => {
  openPage()
  const { form } = openForm(stored())
  form.owners.push({ name: '甲', parcels })
  form.applicant.name = '李'
  form.note = undefined
  reload()

  const loaded = ref(false)
  const again = openForm(stored(), () => loaded.value).form
  // The stored record arrives after the form has been set up, and with another `state`. The member
  // never touched that field, so the newer 2 has to outlast the draft, while the cleared `note`
  // must not turn back into the stored text.
  Object.assign(again, stored(), { state: 2 })
  const { applicant } = again
  loaded.value = true
  await nextTick()
  expect(again).toEqual({ ...form, state: 2 })
  // The draft has to be written into the nested object that is there. With a new object in its
  // place, whatever already holds `applicant` would go on showing the old one.
  expect(again.applicant).toBe(applicant)
  back()
})

test('passwords, codes and tokens are never kept', () => {
  openPage()
  const secrets = ['pwd1', 'PASSWORD', 'code', 'smsCode', 'vercode', 'VERIFYCODE', 'authToken']
  const { form } = openForm<Record<string, unknown>>({})
  for (const name of secrets) form[name] = 'secret'
  // `areaCode` ends like the refused names but has to be kept, and `fundPwd` lies one level down,
  // so nested records must be searched too.
  Object.assign(form, { areaCode: '5801', bank: { fundPwd: 'secret' } })
  reload()
  // Shows that a draft was stored at all. With an empty storage the next expectation would pass
  // without proving anything.
  expect(kept()).toContain('5801')
  expect(kept()).not.toContain('secret')
  back()
})

test('a draft outlasts a refusal, and is gone once sent, left, or signed out', async () => {
  openPage()
  // Held from the start, because `back()` puts another page on top before the last check asks for
  // this one's draft.
  const page = topPage.value!
  const { form, save, send } = openForm({ name: '' })
  // Every round types another name and finds it in the storage before the step, so a draft missing
  // afterwards was removed by that step and not simply never written.
  async function isKeptAfter(name: string, step: () => unknown) {
    form.name = name
    reload()
    expect(kept()).toContain(name)
    await step()
    return hasDraft(page)
  }
  send.mockRejectedValueOnce('refused')
  expect(await isKeptAfter('甲', save)).toBe(true)
  // The form still holds the name after the sending. The reload that follows must not write it
  // down as a draft again.
  expect(await isKeptAfter('乙', () => save().then(reload))).toBe(false)
  expect(await isKeptAfter('丙', () => $store.forgetApplicant())).toBe(false)
  expect(await isKeptAfter('丁', () => (back(), nextTick().then(reload)))).toBe(false)
})
