// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { upload } from '@/host/http'
import {
  administrationFiles,
  financeFiles,
  forestRightFiles,
  openPictures,
  tradingFiles,
} from './uploads'

// Replaces `upload` alone; the other exports stay real for the modules that import them.
vi.mock('@/host/http', async (original) => ({ ...(await original<object>()), upload: vi.fn() }))

const picture = new File(['x'], 'a.jpg')
const services = {
  trading: tradingFiles('RIGHT_PIC'),
  open: openPictures('101'),
  administration: administrationFiles(),
  finance: financeFiles('/anon/discountUpload', '05'),
  forestRight: forestRightFiles(),
}

/**
 * Texts go out as they are and all else as JSON, so 'null' and '""' reach the service as raw
 * bodies.
 */
function answer(body: unknown, status = 200) {
  const text = typeof body === 'string' ? body : JSON.stringify(body)
  vi.mocked(upload).mockResolvedValue({ status, body: text })
}

beforeEach(() => vi.mocked(upload).mockReset())

// Each row holds the service, its answer and the kept text. Trading files join their keys with the
// returned name, and an answer without `result` counts as success too. A finance id is the trimmed
// body, and the number 17 is kept as "17".
test.each([
  [
    'trading',
    { result: '000000', data: { file_name: 'a-1.jpg' } },
    '/20063/20201217/TESTKEY/a-1.jpg',
  ],
  ['open', { result: '000000', data: { values: [{ path: 'p/1.jpg' }] } }, 'p/1.jpg'],
  ['trading', { data: { file_name: 'b' } }, '/20063/20201217/TESTKEY/b'],
  ['administration', { data: { url: 'https://files/1.jpg' } }, 'https://files/1.jpg'],
  ['finance', 'a1-b2\n', 'a1-b2'],
  ['finance', '2026/a.1:b=', '2026/a.1:b='],
  ['forestRight', { fileId: 17 }, '17'],
] as const)('%s files: what records keep', async (name, body, kept) => {
  answer(body)
  await expect(services[name].send(picture)).resolves.toBe(kept)
})

// `toThrow` with a text looks for a part of the message, so the lead "上传失败:" of trading files does
// no harm. A file name beside result "000017" doesn't count. For finance, words such as "fail",
// exception names, markup and Chinese sentences are no ids.
test.each([
  [
    'trading',
    { result: '000017', msg: '文件类型不允许', data: { file_name: 'a' } },
    '文件类型不允许',
  ],
  ['open', { result: '000000', data: { values: [] } }, '上传失败'],
  ['administration', { code: 500, msg: '文件过大' }, '文件过大'],
  ['finance', { code: 401, msg: '请先登录' }, '请先登录'],
  ['finance', '<html>Bad gateway</html>', '上传失败'],
  ['finance', '文件类型不允许', '文件类型不允许'],
  ['finance', '<p>文件过大</p>', '上传失败'],
  ['finance', 'fail', '上传失败'],
  ['finance', 'null', '上传失败'],
  ['finance', 'java.lang.NullPointerException', '上传失败'],
  ['finance', { code: 500, msg: '操作成功' }, '上传失败'],
  ['finance', '""', '上传失败'],
  ['forestRight', 'null', '上传失败'],
] as const)('%s files: status 200 with %j is a refusal', async (name, body, message) => {
  answer(body)
  await expect(services[name].send(picture)).rejects.toThrow(message)
})

test('an id in an answer with another status is no success', async () => {
  // "a1b2" would pass as a finance id, so the refusal here rests on status 413 alone.
  answer('a1b2', 413)
  await expect(services.finance.send(picture)).rejects.toThrow('上传失败')
})

test('a trading file is read by the four parts of its reference, with or without the first "/"', () => {
  // The "&" in the name must arrive as "%26", or it would end the `file_name` parameter early.
  const address = services.trading.addressOf('/20063/20201217/TESTKEY/合同&1.pdf')
  expect(address).toContain(
    'MODULE=20063&DATE=20201217&ORDERKEY=TESTKEY&TOKEN=&file_name=%E5%90%88%E5%90%8C%261.pdf',
  )
  // Without dropping the first "/", the split would begin with an empty part and shift every key
  // by one.
  expect(services.trading.addressOf('20063/20201217/TESTKEY/合同&1.pdf')).toBe(address)
})
