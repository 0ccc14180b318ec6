/*
 * Runs the upload flow of `useUpload` with its dialogs mocked and its file choice and service
 * faked. Each test steers what the service answers, then reads the outcome from the calls the
 * mocks recorded: files kept, toasts shown, mask raised and released.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Refusal } from '@/common/failures'
import { showLoading, showToast } from '@/host/dialogs'
import { HttpFailure } from '@/host/http'
import { useUpload } from './useUpload'

const release = vi.fn()
// `vi.mock` is hoisted above `release`, so the factory may only read it later, when `showLoading`
// is called.
vi.mock('@/host/dialogs', () => ({ showToast: vi.fn(), showLoading: vi.fn(() => release) }))
beforeEach(() => vi.clearAllMocks())

const toasts = () => vi.mocked(showToast).mock.calls.map(([text]) => text)
const files = (names: string) => [...names].map((name) => new File([name], name))

function uploadWith(send: (file: File) => Promise<string>, choose = async () => files('abc')) {
  const sent = vi.fn()
  const service = { send, addressOf: String }
  return { sent, ...useUpload({ choose, service: () => service, sent, toast: '上传成功' }) }
}

// With "b" refused, two of three are taken, hence 2 and 1 in the toast; three equal refusals
// collapse into one reason without a count.
test.each([
  ['', 'abc', '上传成功'],
  ['b', 'ac', '已上传2个，1个失败：文件过大'],
  ['abc', '', '文件过大'],
])('with "%s" refused, "%s" are kept and one toast tells it', async (refused, kept, told) => {
  const { start, sent } = uploadWith(async ({ name }) => {
    if (refused.includes(name)) throw new Refusal('文件过大')
    return name
  })
  await start()
  expect(sent.mock.calls.map(([name]) => name)).toEqual([...kept])
  expect(toasts()).toEqual([told])
  expect([showLoading, release].map((each) => vi.mocked(each).mock.calls.length)).toEqual([1, 1])
})

test('without an answer the other files are not tried', async () => {
  const send = vi.fn(() => Promise.reject(new HttpFailure('request:fail timeout')))
  await uploadWith(send).start()
  expect(send).toHaveBeenCalledOnce()
  expect(toasts()).toEqual(['上传失败'])
})

test('during an upload a tap opens no choice, and an earlier choice sends nothing', async () => {
  const choices: ((chosen: File[]) => void)[] = []
  const offer = () => new Promise<File[]>((resolve) => choices.push(resolve))
  // Never settles, so `progress` stays at 0 rather than null and the upload counts as running.
  const send = vi.fn(() => new Promise<string>(() => {}))
  const { start } = uploadWith(send, offer)
  void start()
  const second = start()
  choices[0]!(files('a'))
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  choices[1]!(files('b'))
  await second
  await start()
  // The second start is turned away after its choice, the third before it: two choices, one
  // sending, two toasts.
  expect([choices, send.mock.calls].map(({ length }) => length)).toEqual([2, 1])
  expect(toasts()).toEqual(Array(2).fill('还有个文件玩命处理中，请稍候..'))
})
