import { unlessAbandoned } from '@/host/commands'

/** Lets the member read what has just been said before the page goes on. */
export function pause(ms: number): Promise<void> {
  return unlessAbandoned(new Promise((resolve) => setTimeout(resolve, ms)))
}
