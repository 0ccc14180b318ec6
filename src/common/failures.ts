import { HttpFailure } from '../host/http'

/**
 * Ends a failed call where nothing is left to do: the transport has already told the member. What
 * only a fault in our own code can throw goes to the console.
 */
export function endFailure(reason: unknown): void {
  if (reason instanceof Error && !(reason instanceof HttpFailure)) console.error(reason)
}
