// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { accepted } from '@/common/answers'
import { pause } from '@/common/pause'
import { abandonCommands } from '@/host/commands'
import { dialogState, hideToast, showDialog } from '@/host/dialogs'
import { ABORTED, HttpFailure } from '@/host/http'
import { onPageReload } from '@/host/pageHooks'
import { back, pushPage, stackDepth } from '@/host/pageStack'
import { onPage } from './onPage.testing'
import { useAction } from './useAction'

/**
 * Even with 0 ms, promise callbacks that are already queued run before this resolves.
 */
const settled = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms))

test('two fast taps are one request, until the next step has run', async () => {
  const run = vi.fn(() => settled(5))
  const after = vi.fn(() => settled(5))
  const act = onPage(() => useAction({ run, after }))
  const first = act()
  void act()
  // `run` takes about 5 ms and `after` another 5, so at 7 ms the action is in its second step and
  // must still turn taps away.
  await settled(7)
  expect(act.busy).toBe(true)
  void act()
  await first
  expect([run.mock.calls.length, after.mock.calls.length, act.busy]).toEqual([1, 1, false])
})

test('of actions with one lock only one runs at a time', async () => {
  const lock = ref(false)
  const run = vi.fn(() => settled(5))
  const [save, submit] = onPage(() => [useAction({ run, lock }), useAction({ run, lock })])
  const saved = save!()
  void submit!()
  // The second action returns at the lock before it touches its own `busy`, so it is locked
  // without being busy.
  expect([submit!.busy, submit!.locked]).toEqual([false, true])
  await saved
  expect(run).toHaveBeenCalledOnce()
  await submit!()
  expect(run).toHaveBeenCalledTimes(2)
})

test('asks first, and is free again when the member declines or the server refuses', async () => {
  const run = vi.fn(() => Promise.reject('refused'))
  const act = onPage(() => useAction({ ask: (name: string) => `删除${name}？`, run }))
  const declined = act('甲')
  // Nothing is awaited before `showDialog`, so the dialog is there as soon as `act` has been
  // called. A question given as plain text gets the standard title.
  expect(dialogState.dialogs[0]).toMatchObject({ title: '提示', content: '删除甲？' })
  dialogState.dialogs[0]!.answer('cancel')
  await declined
  expect(run).not.toHaveBeenCalled()
  const refused = act('乙')
  dialogState.dialogs[0]!.answer('confirm')
  await refused
  expect(run).toHaveBeenCalledWith('乙')
  expect(act.busy).toBe(false)
})

test('goes back from its own page only: at once, or when the member returns to it', async () => {
  pushPage('page')
  // `onPage` provides whichever page is on top, so the action belongs to the page pushed just
  // before it.
  const leave = onPage(() => useAction({ run: () => settled(), back: 5 }))
  await leave()
  expect(stackDepth.value).toBe(1)

  pushPage('page')
  const leaveLater = onPage(() => useAction({ run: () => settled(), back: 5 }))
  const left = leaveLater()
  pushPage('page')
  // By now the command and its 5 ms pause are over. The action waits for its page to be uncovered
  // and stays busy meanwhile.
  await settled(20)
  expect([stackDepth.value, leaveLater.busy]).toEqual([3, true])
  // This closes only the covering page, from 3 to 2; the waiting action then goes back itself,
  // from 2 to 1.
  back()
  await left
  expect(stackDepth.value).toBe(1)
})

const told = vi.fn()
const restReply = (reply: unknown) => () => accepted(Promise.resolve(reply), 200, told)
const rejection = (reason: unknown) => () => Promise.reject(reason)
/**
 * A notice reaches the member as a toast or through the `told` handed to `accepted`, so both are
 * looked up, and `forget` must empty both between two actions.
 */
const read = () => dialogState.toast?.text ?? told.mock.lastCall?.[0]
const forget = () => (hideToast(), told.mockClear())
const PLAIN = '操作失败，请稍后再试'

test.each([
  // What the transport has told isn't told again.
  ['a refusal', rejection('库存不足'), true, undefined],
  ['no connection', rejection(new HttpFailure(ABORTED)), false, undefined],
  ['an HTTP status', rejection('API[X]: 状态码异常！(502)'), false, PLAIN],
  ['an unreadable reply', rejection(''), false, PLAIN],
  ['a technical message', rejection('系统异常'), false, PLAIN],
  ['a REST refusal', restReply({ code: 500, msg: '库存不足' }), true, '库存不足'],
  ['an error page', restReply('<html>'), false, PLAIN],
])(
  'after %s, what the member reads and whether the outcome is known',
  async (_, run, known, notice) => {
    const failed = vi.fn()
    pushPage('page')
    // The same command runs once without a `failed` handler and once with one, since the handler
    // changes who has to speak.
    const [plain, handled] = onPage(() => [useAction({ run }), useAction<void>({ run, failed })])

    forget()
    await plain!()
    expect(read()).toBe(notice)

    forget()
    await handled!()
    expect(failed.mock.lastCall?.[0].known).toBe(known)
    // With a handler, a known refusal still tells its own words, while an unknown outcome shows no
    // general notice and is left to the handler.
    expect(read()).toBe(known ? notice : undefined)
  },
)

test.each([
  ['a success', () => settled(), 1],
  ['an unknown outcome', () => settled().then(rejection('')), 1],
  ['a refusal', () => settled().then(rejection('库存不足')), 0],
])(
  'whether the page below reloads after %s that the member has not waited for',
  async (_, run, reloads) => {
    const reload = vi.fn()
    pushPage('page')
    onPage(() => onPageReload(reload))
    pushPage('page')
    // The command waits for a timer, so `back` closes its page first and the success counts as
    // late. A known refusal changed nothing, so the page below needn't reload.
    const saved = onPage(() => useAction({ run }))()
    back()
    await saved
    expect(reload).toHaveBeenCalledTimes(reloads)
  },
)

test.each([
  ['a pause', () => pause(10)],
  ['a dialog', () => showDialog({ content: '监测点未保存' })],
])('an abandoned command takes no step after %s, whatever it catches', async (_, waitFor) => {
  const nextStep = vi.fn()
  // `nextStep` stands for both outcomes, so a wait that ended by rejecting would be noticed as
  // well.
  void onPage(() => useAction({ run: () => waitFor().then(nextStep, nextStep) }))()
  // One turn takes `act` past its wait for `confirmed` and into `carryOut`, so there is a command
  // to abandon.
  await Promise.resolve()
  abandonCommands()
  // Only the dialog case has something to answer; the pause runs out by itself within the 20 ms
  // below.
  dialogState.dialogs[0]?.answer('dismiss')
  await settled(20)
  expect(nextStep).not.toHaveBeenCalled()
})
