/*
 * Feeds restBody pairs of status and body and checks how its promise settles. The first table
 * holds bodies that resolve, with the value handed on; the second holds answers that must reject
 * with a string beginning with API[.
 */
import { expect, test } from 'vitest'
import { restBody } from './restBody'

const read = (status: number, body: unknown) =>
  restBody('/path', { status, body: typeof body === 'string' ? body : JSON.stringify(body) })

// With status 400 and code 0 in the record, the result carries 400 and loses rows, so no caller
// can read a success from it.
test.each([
  [200, '', ''],
  [200, 'success\r\n', 'success'],
  [200, 'https://gateway.example.com/claim?error=0', 'https://gateway.example.com/claim?error=0'],
  [200, { code: 500, msg: 'SQL异常' }, { code: 500, msg: 'SQL异常' }],
  [400, { code: 0, msg: '宗地00072DSY已抵押', rows: [] }, { code: 400, msg: '宗地00072DSY已抵押' }],
  [500, { errorCode: 0, errorMsg: '请先实名' }, { code: 500, msg: '请先实名' }],
  [409, '该委托已被处理', { code: 409, msg: '该委托已被处理' }],
  [401, { msg: 'token异常，请重新登录' }, { code: 401, msg: 'token异常，请重新登录' }],
])('status %i with %j is handed on', async (status, body, handedOn) => {
  await expect(read(status, body)).resolves.toEqual(handedOn)
})

test.each([
  [502, ''],
  [500, {}],
  [500, { code: 1, msg: '保存成功' }],
  [500, { code: 500, msg: '系统异常' }],
  [404, { code: 404, msg: 'Not Found' }],
  [503, '<html>系统维护中</html>'],
  [200, '\n<!doctype html><p>502</p>'],
  [200, '{"code":5'],
  [200, '502 Bad Gateway'],
  [200, { status: 500, error: 'Internal Server Error' }],
])('status %i with %j is no answer', async (status, body) => {
  await expect(read(status, body)).rejects.toMatch(/^API\[/)
})
