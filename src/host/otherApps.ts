/** Other apps on the phone. */

const LAUNCH_TIME = 1500

/**
 * Opens another app by an address that it answers to, and tells whether it did. The phone doesn't
 * say; but when another app comes up, this one goes out of sight.
 */
export function launchApp(address = ''): Promise<boolean> {
  if (!address) return Promise.resolve(false)
  return new Promise((resolve) => {
    const finish = () => {
      clearTimeout(timer)
      document.removeEventListener('visibilitychange', finish)
      resolve(document.visibilityState === 'hidden')
    }
    const timer = setTimeout(finish, LAUNCH_TIME)
    document.addEventListener('visibilitychange', finish)
    location.href = address
  })
}
