/** Where the device is, as the browser tells it. */

/** Decimal degrees. */
export interface Position {
  longitude: number
  latitude: number
}

/**
 * Why there is no position: the device or an unsafe address gives none, the member or the system
 * refuses it, the device can't find out, or it takes too long.
 */
export type PositionFault = 'unsupported' | 'refused' | 'unavailable' | 'timeout'

export class PositionFailure extends Error {
  readonly fault: PositionFault

  constructor(fault: PositionFault) {
    super(fault)
    this.fault = fault
  }
}

/** In the order of the browser's error codes, which begin at 1. */
const FAULTS: PositionFault[] = ['refused', 'unavailable', 'timeout']

const TIMEOUT = 10_000
/** Some browsers never answer for a member who leaves their question open. */
const TIMEOUT_WITH_QUESTION = 30_000

/** Asks the member for leave where needed, then the device. The datum is WGS-84. */
export function devicePosition(): Promise<Position> {
  return new Promise((resolve, reject) => {
    const fail = (fault: PositionFault) => reject(new PositionFailure(fault))
    if (!window.isSecureContext || !navigator.geolocation) return fail('unsupported')
    const timer = setTimeout(fail, TIMEOUT_WITH_QUESTION, 'timeout')
    navigator.geolocation.getCurrentPosition(
      ({ coords: { longitude, latitude } }) => {
        clearTimeout(timer)
        resolve({ longitude, latitude })
      },
      ({ code }) => {
        clearTimeout(timer)
        fail(FAULTS[code - 1] ?? 'unavailable')
      },
      { timeout: TIMEOUT, maximumAge: 60_000 },
    )
  })
}
