import { same } from '@/common/codes'

/** The signed-in member as the sign-in reply describes them; kept whole, these fields are read. */
export interface Member {
  FIRMID?: string
  /** "0" a person, "1" an organisation. */
  FIRMKIND?: string
  FIRMNAME?: string
  MOVETEL?: string
  NICKNAME?: string
  HEADIMGSRC?: string
  LOGINSIGN?: string
  /** The member's identity in the chat. */
  userId?: string
  name?: string
  /** Goes as `authToken` to the REST services. */
  AUTH_TOKEN?: string
  token?: string
  TOKEN?: string
}

export function isPerson({ FIRMKIND }: Member): boolean {
  return same(FIRMKIND, 0)
}

export function isOrganisation({ FIRMKIND }: Member): boolean {
  return same(FIRMKIND, 1)
}
