/*
 * Drives `POST` through the real transport, store and dialogs, with only the HTTP request and the
 * page stack replaced. `serve` scripts the server: it picks an answer by transaction code, hands
 * it the token that was sent and notes the code in `received`. Before each test a signed-in member
 * with a stored renewal code is put back, so an expired reply leads to a silent renewal unless the
 * test removes that code.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { isOutcomeKnown } from '@/common/failures'
import { dialogState } from '@/host/dialogs'
import { request } from '@/host/http'
import { pushPage } from '@/host/pageStack'
import { getStored, setStored } from '@/host/storage'
import { $store } from '@/store'
import { POST } from './http'

// The rest of the module stays real because `askServer` needs its `HttpFailure` and `ABORTED`.
vi.mock('@/host/http', async (original) => ({ ...(await original()), request: vi.fn() }))
vi.mock('@/host/pageStack', () => ({
  pushPage: vi.fn(),
  stopPullDown() {},
  topPage: { value: undefined },
}))

type Reply = Record<string, unknown>
type Answer = (token: string) => Reply | Promise<Reply>

const MEMBER = { FIRMID: '1', TOKEN: 'old' }
const EXPIRED = { result: 'GB2006', msg: '登录已过期' }
const success = (data: object) => ({ result: '000000', data })

/** Renews every sign-in, and knows only the token that the last renewal gave. */
const renewing: Record<string, Answer> = {
  PA0005: () => success({ TOKEN: 'new' }),
  // The number 1 stands against the stored text '1' on purpose: the renewal must accept them as
  // the same member and keep the stored spelling, which the first test checks by comparing the
  // whole record.
  PA1000: () => success({ FIRMID: 1, TOKEN: 'new' }),
  LIST: (token) => (token === 'new' ? success({ rows: 1 }) : EXPIRED),
}
let received: string[] = []

function serve(answers: Record<string, Answer>) {
  vi.mocked(request).mockImplementation(async ({ body }) => {
    // Reads the body as `exchange` writes it: a form with the token and a JSON list holding one
    // directive.
    const form = new URLSearchParams(body as string)
    const [{ api }] = JSON.parse(form.get('directives')!)
    received.push(api)
    const reply = await answers[api]!(form.get('TOKEN')!)
    return { status: 200, body: JSON.stringify([{ api, ...reply }]) }
  })
}

beforeEach(() => {
  received = []
  vi.mocked(pushPage).mockClear()
  $store.lastLogin = 0
  $store.setUserInfo(MEMBER)
  setStored('localAuthorCode', 'code')
})

test('calls that expire together are renewed once and all answered', async () => {
  serve(renewing)
  const rows = await Promise.all([POST('LIST'), POST('LIST'), POST('LIST')])
  expect(rows).toEqual([{ rows: 1 }, { rows: 1 }, { rows: 1 }])
  expect(received.filter((code) => code === 'PA0005')).toHaveLength(1)
  expect($store.userInfo).toEqual({ ...MEMBER, TOKEN: 'new' })
})

test('a sign-in that expires again at once leads to the sign-in page', async () => {
  serve({ ...renewing, LIST: () => EXPIRED })
  await expect(POST('LIST')).rejects.toBe('登录已过期')
  serve({ ...renewing, PA0005: () => EXPIRED })
  $store.setUserInfo(MEMBER)
  $store.lastLogin = 0
  await expect(POST('LIST')).rejects.toBe('登录已过期')
  // The first call renews, asks again with the new token and may not renew twice, which gives the
  // first four codes. In the second the renewal itself expires, so `LIST` isn't repeated.
  expect(received).toEqual(['LIST', 'PA0005', 'PA1000', 'LIST', 'LIST', 'PA0005'])
  expect(pushPage).toHaveBeenCalledTimes(2)
})

test.each<[string, Reply, Reply?]>([
  ['an expired sign-in', { result: 'GB2006' }],
  ['a void sign-in', { result: 'GB2004', msg: '系统异常' }],
  ['a refused renewal', { result: 'GB2006' }, success({ ERRCODE: '1' })],
  ['a renewal that brings nothing', { result: 'GB2006' }, success({})],
])('%s refuses a command for certain, also without words', async (_, reply, renewal) => {
  // Rows without a renewal reply remove the stored code, so an expired sign-in goes straight to
  // the sign-in page.
  setStored('localAuthorCode', renewal && 'code')
  serve({ SAVE: () => reply, PA0005: () => renewal! })
  await expect(POST('SAVE')).rejects.toSatisfy(isOutcomeKnown)
  expect(pushPage).toHaveBeenCalledOnce()
})

test.each([
  ['a sign-out during the renewal', () => $store.dropSignIn(), ''],
  ['another member during the renewal', () => $store.setUserInfo({ FIRMID: '2', TOKEN: 'b' }), 'b'],
])('%s stands', async (_, change, token) => {
  // The change happens while `PA1000` is being answered. After a sign-out, `renewSignIn` finds
  // another token than it began with and writes nothing; with another member, `askServer` already
  // rejects because the FIRMID differs.
  serve({ ...renewing, PA1000: () => (change(), success({ ...MEMBER, TOKEN: 'new' })) })
  await expect(POST('LIST')).rejects.toBeDefined()
  expect($store.token).toBe(token)
})

test('a silent renewal that comes back as another member signs nobody in', async () => {
  serve({ ...renewing, PA1000: () => success({ FIRMID: '2', TOKEN: 'new' }) })
  await expect(POST('LIST')).rejects.toBeDefined()
  // No second `LIST`: the mismatch of '1' and '2' is found before the new record reaches the
  // store.
  expect(received).toEqual(['LIST', 'PA0005', 'PA1000'])
  expect([$store.hasLogin, getStored('localAuthorCode')]).toEqual([false, undefined])
})

test('a void sign-in of a former member leaves the present one alone', async () => {
  serve({
    LIST: () => {
      // The store changes while the request runs, so `askServer` sees that '1' asked and '2' is
      // present, and rejects before `send` can act on the void sign-in and drop the credentials of
      // '2'.
      $store.setUserInfo({ FIRMID: '2', TOKEN: 'b' })
      return { result: 'GB2004', msg: '登录已失效' }
    },
  })
  await expect(POST('LIST')).rejects.toBeDefined()
  expect([$store.token, getStored('localAuthorCode')]).toEqual(['b', 'code'])
  expect(pushPage).not.toHaveBeenCalled()
})

test.each([
  ['库存不足', 1],
  [null, 0],
  [42, 1],
  ['java.sql.SQLException', 0],
  ['系统异常', 0],
])('the refusal %j is told in %i dialogs', async (msg, dialogs) => {
  serve({ LIST: () => ({ result: '1', msg }) })
  const call = POST('LIST')
  // Without a dialog the call rejects while `waitFor` is still waiting; this handler keeps that
  // from counting as an unhandled rejection.
  call.catch(() => {})
  await vi.waitFor(() => expect(dialogState.dialogs).toHaveLength(dialogs))
  // A refusal that is shown rejects only after its dialog has been answered, so the last check
  // would hang without this.
  dialogState.dialogs[0]?.answer('confirm')
  await expect(call).rejects.toBe(String(msg ?? ''))
})
