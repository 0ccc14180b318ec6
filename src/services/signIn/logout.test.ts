import { expect, test, vi } from 'vitest'
import { getStored, setStored } from '@/host/storage'
import { $store } from '@/store'
import { logout } from './logout'

const { signOut, switchTab } = vi.hoisted(() => ({ signOut: vi.fn(), switchTab: vi.fn() }))
vi.mock('@/services/trading', () => ({ $api: { logout: signOut } }))
vi.mock('@/common/router', () => ({ $routerX: { switchTab } }))
vi.mock('@/host/device', () => ({ clearCookies: vi.fn() }))

test('a sign-out leaves nothing by which the member could be signed in again', () => {
  setStored('localAuthorCode', 'code')
  setStored('thirdLoginInfo', [{ OPENID: 'open' }])
  $store.setUserInfo({ FIRMID: '1', TOKEN: 'token' })
  $store.SET_AGREEDATA({ name: '林青' })
  let tokenSent = ''
  signOut.mockImplementation(() => {
    tokenSent = $store.token
    return Promise.reject('忙')
  })

  logout()

  expect(tokenSent).toBe('token')
  expect($store.hasLogin).toBe(false)
  expect($store.agreeData.name).toBe('')
  for (const key of ['token', 'userInfo', 'localAuthorCode', 'thirdLoginInfo']) {
    expect(getStored(key)).toBeUndefined()
  }
  expect(switchTab).toHaveBeenCalledWith({ route: '/pages/mall-r386/home' })
})
