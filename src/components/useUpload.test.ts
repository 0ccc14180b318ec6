import { beforeEach, expect, test, vi } from 'vitest'
import { showToast } from '../host/dialogs'
import { UploadRefusal } from './uploads'
import { useUpload } from './useUpload'

vi.mock('../host/dialogs', () => ({ showToast: vi.fn() }))

const toasts = () => vi.mocked(showToast).mock.calls.map(([text]) => text)
const files = ['a', 'b'].map((name) => new File([name], name))

function uploadWith(send: (file: File) => Promise<string>) {
  const sent = vi.fn()
  const service = { send, addressOf: String }
  return { sent, ...useUpload({ choose: async () => files, service: () => service, sent }) }
}

beforeEach(() => vi.mocked(showToast).mockClear())

test('a refusal is told in the words of the service; what was taken before it stays', async () => {
  const { start, sent, busy } = uploadWith(async ({ name }) => {
    if (name === 'b') throw new UploadRefusal('文件过大')
    return `id-${name}`
  })
  await start()
  // "a" was answered before "b" was refused, so it alone reaches `sent`, with the service's id.
  expect(sent.mock.calls).toEqual([['id-a', files[0]]])
  expect(toasts()).toEqual(['文件过大'])
  expect(busy.value).toBe(false)
})

test('a tap during an upload sends nothing', async () => {
  // This promise never settles, which holds the first upload open.
  const send = vi.fn(() => new Promise<string>(() => {}))
  const { start, busy } = uploadWith(send)
  void start()
  // `busy` turns true only once the choice has resolved, so the second tap must wait for it.
  await vi.waitFor(() => expect(busy.value).toBe(true))
  await start()
  expect(send).toHaveBeenCalledOnce()
  expect(toasts()).toEqual(['还有个文件玩命处理中，请稍候..'])
})
