/*
 * Runs a sign-out against the real store and storage, with the server call, the tab switch and the
 * cookies mocked. The first test checks what is gone from the device although the server call is
 * rejected, and the second follows one token through failed and answered attempts. Both share
 * `signOut`, so the second resets it before counting calls.
 */
import { expect, test, vi } from 'vitest'
import { getStored, setStored } from '@/host/storage'
import { $store } from '@/store'
import { catchUpSignOuts, logout } from './logout'

const { signOut, switchTab } = vi.hoisted(() => ({ signOut: vi.fn(), switchTab: vi.fn() }))
vi.mock('@/services/trading', () => ({ $api: { logout: signOut } }))
vi.mock('@/common/router', () => ({ $routerX: { switchTab } }))
vi.mock('@/host/device', () => ({ clearCookies: vi.fn() }))

test('a sign-out leaves nothing by which the member could be signed in again', () => {
  setStored('localAuthorCode', 'code')
  setStored('thirdLoginInfo', [{ OPENID: 'open' }])
  $store.setUserInfo({ FIRMID: '1', TOKEN: 'token' })
  $store.SET_AGREEDATA({ name: '林青', userCode: '', bankName: '' })
  signOut.mockRejectedValue('忙')

  logout()

  expect(signOut).toHaveBeenCalledWith('token')
  expect($store.hasLogin).toBe(false)
  expect($store.agreeData.name).toBe('')
  for (const key of ['token', 'userInfo', 'localAuthorCode', 'thirdLoginInfo']) {
    expect(getStored(key)).toBeUndefined()
  }
  expect(switchTab).toHaveBeenCalledWith({ route: '/pages/mall-r386/home' })
})

test('a sign-out is sent again until the server has answered it', async () => {
  signOut.mockReset().mockRejectedValue('API[MT1102]: 状态码异常！(502)')
  $store.setUserInfo({ FIRMID: '1', TOKEN: 'old' })
  logout()
  $store.setUserInfo({ FIRMID: '2', TOKEN: 'new' })
  await catchUpSignOuts()
  signOut.mockResolvedValue(undefined)
  await catchUpSignOuts()
  await catchUpSignOuts()
  // The sign-out and the first catch-up meet the 502, so 'old' stays due; the second catch-up is
  // answered and removes it, and the third finds nothing to send. 'new' is never due, as its
  // member is still signed in.
  expect(signOut.mock.calls).toEqual([['old'], ['old'], ['old']])
})
