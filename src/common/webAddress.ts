import { isWebAddress } from '@/host/device'

/** The address as a URL; nothing when it doesn't lead to the web. */
export function webAddress(text: string | undefined): URL | undefined {
  try {
    return text && isWebAddress(text) ? new URL(text) : undefined
  } catch {
    return undefined
  }
}
