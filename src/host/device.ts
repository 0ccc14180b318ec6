/** The device and what lies outside the app. */
import { onScopeDispose } from 'vue'
import { getStored, setStored } from './storage'

export interface SystemInfo {
  /** "android", "ios", or the empty text on any other system. */
  platform: 'android' | 'ios' | ''
  statusBarHeight: number
}

export function systemInfo(): SystemInfo {
  const agent = navigator.userAgent
  const isApple = /iPhone|iPad|iPod/.test(agent)
  return {
    platform: /Android/.test(agent) ? 'android' : isApple ? 'ios' : '',
    statusBarHeight: safeAreaTop(),
  }
}

function safeAreaTop(): number {
  const probe = document.createElement('div')
  probe.style.cssText = 'position:fixed;height:env(safe-area-inset-top)'
  document.body.append(probe)
  const height = probe.offsetHeight
  probe.remove()
  return height
}

/** The ms after which a carousel moves on by itself; 0, which is never, for who wants no motion. */
export function autoplayAfter(pause: number): number {
  return matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : pause
}

/** A name for this device that stays the same as long as the app's storage does. */
export function deviceId(): string {
  const known = getStored<string>('device-id')
  if (known) return known
  const id = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  setStored('device-id', id)
  return id
}

/** Runs at every return of the app to the foreground; for a component, until that is gone. */
export function onForeground(run: () => unknown): void {
  const listener = () => document.visibilityState === 'visible' && run()
  document.addEventListener('visibilitychange', listener)
  onScopeDispose(() => document.removeEventListener('visibilitychange', listener), true)
}

/** Whether the device has a network. That needn't lead anywhere; without one, nothing leaves it. */
export const isOnline = (): boolean => navigator.onLine

/** Runs when the device has a connection again. */
export function onConnected(run: () => unknown): void {
  window.addEventListener('online', run)
}

/** Runs when the device has nothing better to do. */
export function whenIdle(run: () => unknown): void {
  if ('requestIdleCallback' in window) requestIdleCallback(run)
  else setTimeout(run, 1000)
}

/** Removes the cookies that scripts can reach; the others belong to the server. */
export function clearCookies(): void {
  for (const cookie of document.cookie.split(';')) {
    const name = cookie.split('=')[0]?.trim()
    if (name) document.cookie = `${name}=; expires=Thu, 01 Jan 1970 00:00:00 GMT; path=/`
  }
}

export function isWebAddress(address: string): boolean {
  return /^https?:\/\//i.test(address)
}

/**
 * Opens an address in the browser, outside the app. Only http and https lead anywhere, and a path
 * from the root of the app's own host.
 */
export function openOutside(address: string): boolean {
  if (!isWebAddress(address) && !address.startsWith('/')) return false
  window.open(address, '_blank', 'noopener,noreferrer')
  return true
}

export function callPhone(number: string): void {
  location.href = `tel:${number.replace(/[^\d+*#-]/g, '')}`
}
