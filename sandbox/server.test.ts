/*
 * Exercises the platform as a client would, mostly by handing requests to the Hono app without
 * opening a port. Transactions go through one helper that packs them as the app does and unpacks
 * the single reply; signing in builds on it, with the captcha's solution read from a /sandbox/
 * address. The seed is restored before each test, so planned answers, the request log and changed
 * passwords don't reach the next one.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { beforeEach, expect, test } from 'vitest'
import { platform } from './server.ts'
import { subjects } from './subjects/index.ts'

const post = (path: string, body: object) =>
  platform.request(path, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  })

/**
 * Sends a batch of one and returns its only reply. `data` is typed as never so that a test can
 * take any field from it without a cast.
 */
async function ask(api: string, params: object = {}, TOKEN = '') {
  const body = new URLSearchParams({ TOKEN, directives: JSON.stringify([{ api, params }]) })
  const answer = await platform.request('/platform/torvel-service/api', { method: 'POST', body })
  return ((await answer.json()) as [{ result: string; msg: string; data: never }])[0]
}

const read = async (path: string) => (await platform.request(path)).json()

/**
 * Fetches a new captcha for every attempt. TEMP_IDENTITY names the device, and the renewal test
 * later sends the same text as OTHERKEY.
 */
async function signIn(pwd = 'Sandbox2026', wrongCaptcha = false) {
  const { CAPTCHA_TOKEN } = (await ask('MT1002')).data
  const VERIFYCODE = await read(`/sandbox/captcha?token=${CAPTCHA_TOKEN}`)
  return ask('MT1100', {
    account: '13800000001',
    pwd,
    VERIFYCODE: wrongCaptcha ? 'none' : VERIFYCODE,
    CAPTCHA_TOKEN,
    TEMP_IDENTITY: 'this phone',
  })
}

beforeEach(() => post('/sandbox/reset', {}))

test('signs in after the captcha and the password, in this order', async () => {
  // Captcha and password are both wrong here, so the message shows which is checked first.
  expect((await signIn('wrong', true)).msg).toContain('图形验证码')
  expect((await signIn('wrong')).msg).toContain('密码')
  expect((await signIn()).data).toMatchObject({ FIRMNAME: '林青山', FIRMKIND: '0' })
})

test('renews an expired sign-in by the code of its device, until the account is closed', async () => {
  const { TOKEN: first } = (await signIn()).data
  await post('/sandbox/expire', { phone: '13800000001' })
  // An expired sign-in gives GB2006, while the token of a closed account gives GB2004 further
  // down.
  expect((await ask('MT1120', {}, first)).result).toBe('GB2006')
  expect((await ask('PA0005', { OTHERKEY: 'a stranger' })).data).toHaveProperty('ERRCODE')

  // The device's code alone brings a new token, without captcha or password; an unknown device
  // gets an ERRCODE inside `data`.
  const { TOKEN } = (await ask('PA0005', { OTHERKEY: 'this phone' })).data
  expect((await ask('PA1000', { TOKEN })).data).toMatchObject({ FIRMNAME: '林青山', TOKEN })
  expect((await ask('MT1120', {}, TOKEN)).result).toBe('000000')

  const { CAPTCHA_TOKEN } = (await ask('MT1002')).data
  const CAPTCHA = await read(`/sandbox/captcha?token=${CAPTCHA_TOKEN}`)
  await ask('MT1301', { phoneNumber: '13800000001', CAPTCHA, CAPTCHA_TOKEN })
  const verifyCode = await read('/sandbox/sms?phone=13800000001')
  expect((await ask('MT1125', { verifyCode: 'wrong' }, TOKEN)).msg).toContain('短信验证码')
  // Closing takes the code sent by SMS. Afterwards the token, the device's code and the password
  // all stop working.
  expect((await ask('MT1125', { verifyCode }, TOKEN)).result).toBe('000000')
  expect((await ask('MT1120', {}, TOKEN)).result).toBe('GB2004')
  expect((await ask('PA0005', { OTHERKEY: 'this phone' })).data).toHaveProperty('ERRCODE')
  expect((await signIn()).msg).toContain('密码')
})

test('keeps a log of codes and paths with what they carried', async () => {
  await ask('MO1000', { datatype: 'T' })
  const form = new FormData()
  form.set('file', new File(['12345'], '证书.pdf'))
  // The first value is joined with "&", so the path must end before it: the log has "/upload" as
  // the ending and index as a parameter.
  await platform.request('/platform/nowhere/upload&index=101', { method: 'POST', body: form })

  expect(await read('/sandbox/requests?match=MO1000')).toMatchObject([
    { match: 'MO1000', params: { datatype: 'T' } },
  ])
  // The log keeps a file's name and size in place of its content; "12345" makes 5 bytes.
  expect(await read('/sandbox/requests?match=/upload')).toMatchObject([
    { params: { index: '101', file: { name: '证书.pdf', size: 5 } } },
  ])
})

test('no code or path is answered by two subjects', () => {
  const answered = subjects.flatMap(({ transactions, paths }) =>
    Object.keys({ ...transactions, ...paths }),
  )
  // Keeps a name only where it occurred earlier in the list. A repeated code would otherwise
  // silently replace the earlier subject's answer when the tables are merged.
  expect(answered.filter((name, index) => answered.indexOf(name) < index)).toEqual([])
})

test('names what it does not know', async () => {
  expect((await ask('XX0001')).msg).toContain('XX0001')
  const answer = await platform.request('/platform/api/unheard-of')
  expect(await answer.json()).toMatchObject({
    code: 404,
    msg: expect.stringContaining('unheard-of'),
  })
})

test('answers as planned, as often as planned', async () => {
  await post('/sandbox/next', { match: 'MO0024', times: 2, reply: { result: 'X1', msg: '维护中' } })
  // Without `times` a plan holds for one request, which is why the second call below gets 200.
  await post('/sandbox/next', { match: '/listRootRegions', status: 500, reply: { code: 500 } })
  const replies = [await ask('MO0024'), await ask('MO0024'), await ask('MO0024')]
  expect(replies.map(({ result }) => result)).toEqual(['X1', 'X1', '000000'])

  const path = '/platform/api/vemra-admin/keldo/administrativeRegion/listRootRegions'
  expect((await platform.request(path)).status).toBe(500)
  expect((await platform.request(path)).status).toBe(200)
})

test('cuts the connection as planned, before the work or after it', async () => {
  // A cut needs the outgoing Node response, which exists only behind a real server. Port 0 lets
  // the system pick a free one.
  const server = createServer(
    getRequestListener(platform.fetch, { overrideGlobalObjects: false }),
  ).listen(0)
  const { port } = server.address() as AddressInfo
  const address = `http://localhost:${port}/platform/torvel-service/captcha&value=1`
  await post('/sandbox/next', { match: '/captcha', drop: true })
  // The headers and one byte of two are sent before the cut, so fetch itself may succeed; reading
  // the body is what surely fails.
  await expect(fetch(address).then((answer) => answer.text())).rejects.toThrow()
  expect((await fetch(address)).status).toBe(404)

  const { TOKEN } = (await signIn()).data
  // With `lose` the password is changed before the connection is cut, so signing in with the new
  // one proves that the work was done.
  await post('/sandbox/next', { match: 'MT1103', lose: true })
  const params = { pwd: 'Sandbox2026', newPwd: 'Changed2026' }
  const body = new URLSearchParams({
    TOKEN,
    directives: JSON.stringify([{ api: 'MT1103', params }]),
  })
  const lost = fetch(`http://localhost:${port}/platform/torvel-service/api`, {
    method: 'POST',
    body,
  })
  await expect(lost.then((answer) => answer.text())).rejects.toThrow()
  expect((await signIn('Changed2026')).result).toBe('000000')
  server.close()
})
