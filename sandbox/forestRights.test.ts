/*
 * Checks who may read and change a forest right application, and what is left of one after it has
 * been stored and reviewed. Each ask signs in by phone first and then posts the operation with the
 * token it got. Reviews have a sandbox path of their own, outside the member's operations. A reset
 * before each test restores the applications that the ids name.
 */
import { beforeEach, expect, test } from 'vitest'
import { platform } from './server.ts'

async function post(path: string, body: object) {
  return (await platform.request(path, { method: 'POST', body: JSON.stringify(body) })).json()
}

async function ask(phone: string, operation: string, params: object) {
  const { AUTH_TOKEN: authToken } = await post('/sandbox/sign-in', { phone })
  const record = { ...params, authToken }
  // This operation takes its record as JSON text in one field. The token is inside that text as
  // well, which is why the last test looks for it in what was stored.
  const body = operation === 'fileQueryApply' ? { json: JSON.stringify(record) } : record
  return post(`/platform/api/vemra-admin/keldo/forestRight/${operation}`, body)
}

const [OWNER, STRANGER] = ['13800000001', '13800000004']
/**
 * The record is spread last, so its own `auditStatus` wins: the row with 5 really sends 5.
 */
const sending = (record: object) => ({ auditStatus: '1', ...record })
const draft = { lqhtApplicationId: '7110' }

beforeEach(() => platform.request('/sandbox/reset', { method: 'POST' }))

test.each([
  ['a stranger reads', STRANGER, 'fileQueryDetail', draft, '记录不存在'],
  ['a stranger changes', STRANGER, 'fileQueryApply', sending(draft), '记录不存在'],
  [
    'it is handed in',
    OWNER,
    'fileQueryApply',
    sending({ lqhtApplicationId: '7111' }),
    '不能再修改',
  ],
  ['its owner approves it', OWNER, 'fileQueryApply', sending({ ...draft, auditStatus: 5 }), '状态'],
])('refuses when %s', async (_, phone, operation, params, words) => {
  expect((await ask(phone, operation, params)).msg).toContain(words)
})

test('a stored application keeps no credential, and a mediation has endings of its own', async () => {
  const mediation = { lqhtApplicationId: '7130' }
  await ask(OWNER, 'fileQueryApply', sending(mediation))
  await post('/sandbox/review-forest-right', { phone: OWNER })
  // The first review gives no reason and moves the mediation on. The second gives one and ends it,
  // with the status 6.
  await post('/sandbox/review-forest-right', { phone: OWNER, reason: '未达成一致' })
  const { data } = await ask(OWNER, 'fileQueryDetail', mediation)
  expect(data.auditStatus).toBe(6)
  expect(data).not.toHaveProperty('authToken')
})
