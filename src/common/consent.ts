/** Consents to agreements, each kept on the device under a key that the opener chooses. */
import { getStored, setStored } from '@/host/storage'

const CONSENT = '1'

/** Links from outside choose keys too; apart from the app's own, theirs can overwrite nothing. */
const storageKey = (key: string) => `consent:${key}`

export function hasConsent(key: string): boolean {
  return getStored(storageKey(key)) === CONSENT
}

export function keepConsent(key: string): void {
  setStored(storageKey(key), CONSENT)
}
