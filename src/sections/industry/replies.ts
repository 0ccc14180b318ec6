/** How the industry and investment services are read. Their refusals are told in a toast. */
import { accepted, ifAny, needed } from '@/common/answers'
import { same } from '@/common/codes'
import type { Tell } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { showToast } from '@/host/dialogs'
import { recordsOf } from '@/services/recordPages'

type Asked = Promise<ServerRecord>

export const tellInToast: Tell = (message) => showToast(message, { duration: 2000 })

const dataIn = ({ data }: ServerRecord) => data

export const dataOf = (asked: Asked, tell = tellInToast) => needed(asked, dataIn, tell)

export const dataIfAny = (asked: Asked, tell = tellInToast) => ifAny(asked, dataIn, tell)

/** For a command that the service confirms with the code 200. */
export const carriedOut = (asked: Asked) => accepted(asked, 200, tellInToast)

/** For a command that the administration passes on: the other service's answer is in `data`. */
export function passedOn(asked: Asked): Asked {
  return accepted(asked, ({ code, data }) => same(code, 200) && same(data?.code, 0), tellInToast)
}

export const recordsPage = <Row>(asked: Asked) => recordsOf<Row>(asked, tellInToast)
