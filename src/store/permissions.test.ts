/*
 * Runs the permission questions against a mocked phone, while toast, dialogs and storage are not
 * mocked in these tests.
 */
import { expect, test, vi } from 'vitest'
import { dialogState } from '../host/dialogs'
import { permissionState, requestPermission } from '../host/permissions'
import { requestPermissionAll } from './permissions'

vi.mock('../host/permissions', () => ({ permissionState: vi.fn(), requestPermission: vi.fn() }))

test('the phone asks once for each permission, with the reason beside it', async () => {
  vi.mocked(permissionState).mockImplementation(async (name) =>
    name === 'WRITE_EXTERNAL_STORAGE' ? 'authorized' : 'undetermined',
  )
  const reasons: unknown[] = []
  vi.mocked(requestPermission).mockImplementation(async () => {
    // Read in the middle of the phone's question: the reason must be up by now, and gone once the
    // answers are in.
    reasons.push(dialogState.toast?.text)
    return false
  })
  const names = ['CAMERA', 'WRITE_EXTERNAL_STORAGE']
  expect(await requestPermissionAll(names)).toEqual([false, true])
  // The first round stored `isCameraApply` despite the refusal, so CAMERA now yields false without
  // a question and `reasons` keeps its single entry.
  expect(await requestPermissionAll(names)).toEqual([false, true])
  expect(reasons).toEqual([expect.stringMatching(/^手机相机权限申请说明/)])
  expect(dialogState.toast).toBeNull()
})

test('a permission that nobody can explain is refused', async () => {
  vi.mocked(permissionState).mockResolvedValue('undetermined')
  await expect(requestPermissionAll(['MICROPHONE'])).rejects.toBe(false)
  expect(dialogState.dialogs).toMatchObject([{ content: '没有设置这个权限', showCancel: false }])
})
