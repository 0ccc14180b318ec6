/*
 * Drives updateApp through a mocked POST and fake timers, then reads the outcome from the shared
 * dialogState. The helper check queues the replies, starts the update and moves the clock; the
 * tables compare what was asked, offered and toasted, and the last test answers the dialogs.
 * Because dialogs and mocks outlive a test, each one has to be emptied and reset before the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openOutside } from '@/host/device'
import { dialogState, hideToast } from '@/host/dialogs'
import { POST } from '@/services/transports/http'
import { updateApp } from './updateApp'

/**
 * Mock factories run before the imports, so the object they return has to be hoisted too. The
 * helper check sets the platform on this same object before each run.
 */
const device = vi.hoisted(() => ({ deviceName: '', appVersion: '3.3.1200' }))
vi.mock('@/common/launch', () => device)
vi.mock('@/services/transports/http', () => ({ POST: vi.fn() }))
vi.mock('@/host/device', () => ({
  isWebAddress: (address: string) => address.startsWith('https:'),
  openOutside: vi.fn(),
}))

const post = vi.mocked(POST)
const latest = { code: '0' }
const offer = (version: string, more = {}) => ({
  code: '1',
  data: { file: 'https://files.test/app', version, remark: '更快了', force: 0, ...more },
})

beforeEach(() => vi.useFakeTimers())
// An open dialog would keep its updateApp call pending and show up in the next test's list, so
// each is answered first.
afterEach(() => {
  for (const dialog of dialogState.dialogs) dialog.answer('cancel')
  hideToast()
  vi.resetAllMocks()
  vi.useRealTimers()
})

async function check(platform: string, replies: (object | 'fails')[], show = false) {
  device.deviceName = platform
  for (const reply of replies) {
    if (reply === 'fails') post.mockRejectedValueOnce('busy')
    else post.mockResolvedValueOnce(reply)
  }
  // Not awaited: the promise stays pending for as long as an offered dialog has no answer.
  void updateApp(show)
  // Just long enough for the second request that Android sends 1500 ms after a failure, and too
  // short for a toast of 3000 ms to run out.
  await vi.advanceTimersByTimeAsync(1500)
  return {
    asked: post.mock.calls.map(([, params]) => Object.values(params as object).join(' ')),
    offered: dialogState.dialogs.map((dialog) => dialog.title),
    toast: dialogState.toast?.text,
  }
}

const resources = 'A mall-wgt 3.3.1200'
const whole = 'A mall 3.3.1200'

// Android asks for the resources first. Version 3.3.1201 shares its first three characters with
// 3.3.1200 and is offered at once; 4.0.1 doesn't, so the whole package is asked for and its own
// version, 4.0.2, is offered.
test.each([
  ['ios', [offer('4.0.1')], ['I mall 3.3.1200'], ['发现新版本 4.0.1']],
  ['android', [offer('3.3.1201')], [resources], ['发现新版本 3.3.1201']],
  ['android', [offer('4.0.1'), offer('4.0.2')], [resources, whole], ['发现新版本 4.0.2']],
  ['android', [offer('3.3.1200')], [resources], []],
  ['android', ['fails', offer('3.3.1201')], [resources, whole], ['发现新版本 3.3.1201']],
  ['android', ['fails', 'fails'], [resources, whole], []],
  ['ios', ['fails'], ['I mall 3.3.1200'], []],
  ['ios', [offer('4.0.1', { file: 'javascript:alert(1)' })], ['I mall 3.3.1200'], []],
  ['ios', [latest], ['I mall 3.3.1200'], []],
] as const)('on %s, answered %j', async (platform, replies, asked, offered) => {
  expect(await check(platform, [...replies])).toEqual({ asked, offered, toast: undefined })
})

const NO_ANSWER = '暂时无法查询版本，请稍后再试'

test.each([
  ['ios', [latest], '您已安装最新版本'],
  ['ios', [offer('3.3.1200')], '您已安装最新版本'],
  ['ios', ['fails'], NO_ANSWER],
  ['ios', [{}], NO_ANSWER],
  ['ios', [offer('4.0.1', { file: '' })], NO_ANSWER],
  ['android', ['fails', 'fails'], NO_ANSWER],
] as const)(
  'a member who asks on %s and is answered %j reads %s',
  async (platform, replies, toast) => {
    expect(await check(platform, [...replies], true)).toMatchObject({ toast })
  },
)

test('only an update that is not forced can be declined, and neither keeps the app covered', async () => {
  for (const force of [0, '0', '']) {
    await check('ios', [offer('4.0.1', { force })])
    expect(dialogState.dialogs).toMatchObject([{ showCancel: true, dismissible: true }])
    await answer('cancel')
    expect(dialogState.dialogs).toEqual([])
  }
  // An undefined force overwrites the helper's 0, and a missing value counts as forced.
  await check('ios', [offer('4.0.1', { force: undefined })])
  expect(dialogState.dialogs).toMatchObject([{ showCancel: false, dismissible: false }])
  await answer('confirm')
  // Once in the whole test, so the three cancelled offers before have opened nothing.
  expect(openOutside).toHaveBeenCalledOnce()
  expect(dialogState.dialogs).toEqual([])
})

async function answer(given: 'confirm' | 'cancel') {
  dialogState.dialogs[0]?.answer(given)
  await vi.advanceTimersByTimeAsync(0)
}
