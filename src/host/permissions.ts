/** What the phone lets the app use. A browser keeps files without asking; the camera is asked for. */

export type PermissionState = 'authorized' | 'undetermined' | 'denied'

const CAMERA = 'CAMERA'
const STORAGE = ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE']

export async function permissionState(name: string): Promise<PermissionState> {
  if (STORAGE.includes(name)) return 'authorized'
  if (name !== CAMERA) return 'undetermined'
  try {
    const { state } = await navigator.permissions.query({ name: 'camera' as PermissionName })
    return state === 'granted' ? 'authorized' : state === 'denied' ? 'denied' : 'undetermined'
  } catch {
    // This browser tells only those who ask for the camera itself.
    return 'undetermined'
  }
}

/** Asks the member; rejects when the phone can't ask. */
export async function requestPermission(name: string): Promise<boolean> {
  if (name !== CAMERA) return (await permissionState(name)) === 'authorized'
  try {
    const camera = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of camera.getTracks()) track.stop()
    return true
  } catch (failure) {
    if (failure instanceof DOMException && failure.name === 'NotAllowedError') return false
    throw failure
  }
}
