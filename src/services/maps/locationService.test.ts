// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { showDialog } from '@/host/dialogs'
import { HttpFailure, request } from '@/host/http'
import { getLocation } from './locationService'

vi.mock('@/host/dialogs', () => ({ showDialog: vi.fn() }))
vi.mock('@/host/http', async (original) => ({ ...(await original<object>()), request: vi.fn() }))

const getCurrentPosition = vi.fn<Geolocation['getCurrentPosition']>()

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.stubGlobal('isSecureContext', true)
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } })
  getCurrentPosition.mockImplementation((found) =>
    found({ coords: { longitude: 106.5, latitude: 26.6 } } as GeolocationPosition),
  )
})

function reply(body: object) {
  vi.mocked(request).mockResolvedValue({ status: 200, body: JSON.stringify(body) })
}

test('The address belongs to the position in the datum of the maps', async () => {
  const addressComponent = { country: '中国', province: '滨海特别市', city: [], district: '港区' }
  reply({ status: '1', regeocode: { addressComponent } })
  expect(await getLocation()).toEqual({
    longitude: 106.503681,
    latitude: 26.596497,
    address: { ...addressComponent, city: '' },
  })
  const { url } = vi.mocked(request).mock.calls[0]![0]
  expect(new URLSearchParams(url.split('?')[1]).get('location')).toBe('106.503681, 26.596497')
})

test('Only what the member can mend is explained in a dialog, and no address is asked then', async () => {
  getCurrentPosition.mockImplementation((_, failed) =>
    failed!({ code: 1 } as GeolocationPositionError),
  )
  expect(await getLocation()).toBeNull()
  expect(showDialog).toHaveBeenLastCalledWith(expect.objectContaining({ title: '需要定位权限' }))
  vi.stubGlobal('isSecureContext', false)
  expect(await getLocation()).toBeNull()
  expect(showDialog).toHaveBeenCalledTimes(2)

  vi.stubGlobal('isSecureContext', true)
  getCurrentPosition.mockImplementation((_, failed) =>
    failed!({ code: 3 } as GeolocationPositionError),
  )
  await expect(getLocation()).rejects.toContain('超时')
  expect(showDialog).toHaveBeenCalledTimes(2)
  expect(request).not.toHaveBeenCalled()
})

test('Without an address the position is of no use', async () => {
  reply({ status: '0', info: 'INVALID_USER_KEY' })
  await expect(getLocation()).rejects.toBe('INVALID_USER_KEY')
  reply({ status: '1', info: 'OK', regeocode: {} })
  await expect(getLocation()).rejects.toBe('OK')
  const failure = new HttpFailure('request:fail timeout')
  vi.mocked(request).mockRejectedValue(failure)
  await expect(getLocation()).rejects.toBe(failure)
})
