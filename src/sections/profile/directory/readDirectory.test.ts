/*
 * Feeds `readDirectory` prepared replies and compares the id it finds, undefined for no record, or
 * "failed" for a rejection.
 */
import { expect, test, vi } from 'vitest'
import { $mallR386 } from '@/services/market'
import { readDirectory } from './readDirectory'

/**
 * Both bear code 500, so only the words tell a missing record from a refusal.
 */
const NONE = { code: 500, msg: '企业信息不存在' }
const REFUSED = { code: 500, msg: '参数不能为空' }

test.each([
  ['by document and then by number', [NONE, { code: 200, data: { id: 7 } }], 7],
  ['nowhere', [NONE, NONE], undefined],
  ['by document alone, for which the number is refused', [NONE, REFUSED], undefined],
  ['after a refusal', [REFUSED], 'failed'],
  ['after the sign-in has ended', [NONE, { code: 500, msg: '请重新登录' }], 'failed'],
  ['by a busy service', [NONE, { code: 200, msg: '系统繁忙' }], 'failed'],
  ['without an answer', [NONE, ''], 'failed'],
])("an organisation's record is looked up %s", async (_, replies, id) => {
  const asked = vi.spyOn($mallR386, 'queryUserInfoDetail')
  // Replies are used up in order: the document's first, then the number's.
  for (const reply of replies) asked.mockResolvedValueOnce(reply)
  const found = readDirectory('38600002', '93580102MA0QHLY01L')
  expect(await found.then((record) => record?.id).catch(() => 'failed')).toBe(id)
})
