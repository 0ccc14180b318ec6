import { beforeEach, expect, test, vi } from 'vitest'
import { Refusal } from '@/common/failures'
import { showLoading, showToast } from '@/host/dialogs'
import { HttpFailure } from '@/host/http'
import { useUpload } from './useUpload'

const release = vi.fn()
vi.mock('@/host/dialogs', () => ({ showToast: vi.fn(), showLoading: vi.fn(() => release) }))
beforeEach(() => vi.clearAllMocks())

const toasts = () => vi.mocked(showToast).mock.calls.map(([text]) => text)
const files = (names: string) => [...names].map((name) => new File([name], name))

function uploadWith(send: (file: File) => Promise<string>, choose = async () => files('abc')) {
  const sent = vi.fn()
  const service = { send, addressOf: String }
  return { sent, ...useUpload({ choose, service: () => service, sent, toast: '上传成功' }) }
}

test.each([
  ['', 'abc', '上传成功'],
  ['b', 'ac', '已上传2个，1个失败：文件过大'],
  ['abc', '', '文件过大'],
])('with "%s" refused, "%s" are kept and one toast tells it', async (refused, kept, told) => {
  const { start, sent, busy } = uploadWith(async ({ name }) => {
    if (refused.includes(name)) throw new Refusal('文件过大')
    return name
  })
  await start()
  expect(sent.mock.calls.map(([name]) => name)).toEqual([...kept])
  expect(toasts()).toEqual([told])
  expect([showLoading, release].map((each) => vi.mocked(each).mock.calls.length)).toEqual([1, 1])
  expect(busy.value).toBe(false)
})

test('without an answer the other files are not tried', async () => {
  const send = vi.fn(() => Promise.reject(new HttpFailure('request:fail timeout')))
  await uploadWith(send).start()
  expect(send).toHaveBeenCalledOnce()
  expect(toasts()).toEqual(['上传失败'])
})

test('a second tap opens no second choice, before and during the upload', async () => {
  let choose!: (chosen: File[]) => void
  const offer = vi.fn(() => new Promise<File[]>((resolve) => (choose = resolve)))
  const { start, progress } = uploadWith(() => new Promise<string>(() => {}), offer)
  void start()
  await start()
  choose(files('a'))
  await vi.waitFor(() => expect(progress.value).toBe(0))
  await start()
  expect(offer).toHaveBeenCalledOnce()
  expect(toasts()).toEqual(['还有个文件玩命处理中，请稍候..'])
})
