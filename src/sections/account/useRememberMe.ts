import { ref } from 'vue'
import { getStored, removeStored, secureStorage, setStored } from '@/host/storage'

/**
 * "记住账号和密码": the account is kept on the device, the password only in its secure store. Nothing
 * is kept before a sign-in has succeeded, and everything goes when the member turns it off.
 */
export function useRememberMe() {
  const on = ref(getStored('saveLoginInfo') === 'Y')

  return {
    on,
    account: (on.value && getStored<string>('save-account')) || '',
    password: (on.value && secureStorage.get('save-pwd')) || '',
    toggle() {
      on.value = !on.value
      if (on.value) setStored('saveLoginInfo', 'Y')
      else forgetSignIn()
    },
    keep(account: string, password: string) {
      if (!on.value) return
      setStored('save-account', account)
      if (password) secureStorage.set('save-pwd', password)
    },
  }
}

export function forgetSignIn(): void {
  removeStored('saveLoginInfo')
  removeStored('save-account')
  forgetPassword()
}

/** A changed password must not fill in the sign-in page any more. */
export function forgetPassword(): void {
  secureStorage.remove('save-pwd')
}
