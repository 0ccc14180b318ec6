/** The members: who they are, their sign-ins, and the profile that staff review. */
import { randomUUID } from 'node:crypto'
import { Refusal, remembered } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { areaNames } from '../platform/areas.ts'
import { bankName } from '../platform/banks.ts'
import { sampleMembers } from './sampleMembers.ts'

export interface Member {
  /** The member number; shops, chats and contracts know the member by it too. */
  FIRMID: string
  /** "0" a person, "1" an organisation. */
  FIRMKIND: '0' | '1'
  FIRMNAME: string
  /** The phone that signs in. */
  MOVETEL: string
  NICKNAME: string
  password: string
  /** "1" until the member has completed the profile. */
  isPerfect: '0' | '1'
  /** 0 nothing submitted, 1 under review, 2 approved, 3 rejected. */
  CHECKFLAG: 0 | 1 | 2 | 3
  rejectedReason: string
  /** Cancelled for good; kept for the contracts and chats of others. */
  closed?: boolean
  /** What the member has written, under the names in which it is read. */
  profile: Params
}

const everyone = remembered(() => structuredClone(sampleMembers))

export const allMembers = (): readonly Member[] => everyone.value

export function memberByNumber(number: unknown): Member | undefined {
  return everyone.value.find(({ FIRMID }) => FIRMID === String(number))
}

export function memberByPhone(phone: unknown): Member | undefined {
  return everyone.value.find(({ MOVETEL, closed }) => MOVETEL === String(phone) && !closed)
}

export function addMember(member: Pick<Member, 'MOVETEL' | 'password' | 'FIRMKIND' | 'FIRMNAME'>) {
  const added: Member = {
    ...member,
    FIRMID: String(Number(everyone.value.at(-1)!.FIRMID) + 1),
    NICKNAME: '',
    isPerfect: '1',
    CHECKFLAG: 0,
    rejectedReason: '',
    profile: {},
  }
  everyone.value.push(added)
  return added
}

// ---------------------------------------------------------------- sign-ins

/** Why a sign-in has ended: the app renews an expired one and gives up a void one. */
const ENDED = {
  expired: ['GB2006', '登录已过期，请重新登录'],
  void: ['GB2004', '登录已失效，请重新登录'],
} as const

type Ending = keyof typeof ENDED

/** The sign-ins in use, by token. */
const signIns = remembered(() => new Map<string, Ending | 'valid'>())

/** Begins with the member number, so that members stay signed in when the sandbox starts anew. */
export function newToken({ FIRMID }: Member): string {
  const token = `${FIRMID}-${randomUUID()}`
  signIns.value.set(token, 'valid')
  return token
}

/** Finds the member by the token of a sign-in or by the `AUTH_TOKEN` that came with it. */
export function signedInMember(token: string): Member {
  const state = signIns.value.get(token) ?? 'valid'
  if (!token) throw refusalOf('expired')
  if (state !== 'valid') throw refusalOf(state)
  const member = memberByNumber(token.split('-')[0])
  if (!member || member.closed) throw refusalOf('void')
  signIns.value.set(token, 'valid')
  return member
}

function refusalOf(ending: Ending): Refusal {
  const [result, message] = ENDED[ending]
  return new Refusal(message, result)
}

export function endSignIn(token: string, ending: Ending = 'expired'): void {
  signIns.value.set(token, ending)
}

/** The member record that a sign-in gives. */
export function memberRecord(member: Member, TOKEN: string) {
  const { FIRMID, FIRMKIND, FIRMNAME, MOVETEL, NICKNAME } = member
  return {
    FIRMID,
    FIRMKIND,
    FIRMNAME,
    MOVETEL,
    NICKNAME,
    userId: FIRMID,
    name: FIRMNAME || MOVETEL,
    TOKEN,
    AUTH_TOKEN: newToken(member),
  }
}

// ---------------------------------------------------------------- profile

/** The fields that are written under another name than they are read. */
const READ_AS: Record<string, string> = { name: 'FIRMNAME', idNumber: 'CARDID' }

function essentialInfo(member: Member) {
  const { FIRMID, FIRMNAME, MOVETEL, isPerfect, CHECKFLAG, rejectedReason, profile } = member
  // Nobody has reviewed a profile that was never sent in.
  if (isPerfect === '1') return { isPerfect, detail: profile }
  return {
    isPerfect,
    CHECKFLAG,
    rejectedReason,
    detail: {
      MOVETEL,
      ...profile,
      FIRMNAME,
      memberName: FIRMNAME,
      MFIRMID: FIRMID,
      BFIRMID: FIRMID,
      idNumber: profile.CARDID,
      AREANAME_FULL: areaNames(profile.AREAID).toReversed().join('-'),
      BANKNAME: bankName(profile.BANKID),
    },
  }
}

/** Keeps what was sent, leaves the rest, and hands the profile to the reviewers. */
function submitProfile(member: Member, sent: Params): void {
  for (const [key, value] of Object.entries(sent)) member.profile[READ_AS[key] ?? key] = value
  member.FIRMNAME = sent.name ?? member.FIRMNAME
  Object.assign(member, { isPerfect: '0', CHECKFLAG: 1, rejectedReason: '' })
}

export const members: Subject = {
  transactions: {
    MT1120: (_, { member }) => ({ essentialInfo: essentialInfo(member) }),
    MT111E: (params, { member }) => submitProfile(member, params),
    MO0037: ({ NICKNAME }, { member }) => void (member.NICKNAME = NICKNAME),
  },
  paths: {
    /** Ends the sign-in with `token`, or all those of `phone`; `kind` is "expired" or "void". */
    '/sandbox/expire': ({ token, phone, kind }) => {
      const ofMember = `${memberByPhone(phone)?.FIRMID}-`
      const tokens = token ? [token] : [...signIns.value.keys()]
      for (const each of tokens) if (token || each.startsWith(ofMember)) endSignIn(each, kind)
    },
    /** The reviewers approve the profile of `phone`, or reject it for a `reason`. */
    '/sandbox/review-profile': ({ phone, reason = '' }) => {
      const member = memberByPhone(phone)
      if (!member) throw new Refusal('没有这个会员', '404')
      Object.assign(member, { CHECKFLAG: reason ? 3 : 2, rejectedReason: reason })
    },
  },
}
