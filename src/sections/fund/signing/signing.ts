/** The member's signing with a bank, as the bank interface tells it. */
import { same } from '@/common/codes'
import { recordIn } from '@/common/replies'
import { complete } from '@/sections/fund/reading'
import { $fundApi } from '@/services/fund'
import type { SigningRecord } from '@/services/fund'

export interface Signing {
  /** As `CUSTSTATE` has it. */
  state: string
  /** "2" bound; "1" and "3" a binding and an unbinding that await the bank; "", "0" and "4" none. */
  cardState: string | undefined
  isSigned: boolean
  openingBank: string
  record: SigningRecord
}

export function signingOf(record: SigningRecord): Signing {
  const { bindstatus, accbankname } = recordIn(record.JSONDATA) ?? {}
  return {
    state: String(record.CUSTSTATE ?? ''),
    cardState: bindstatus?.toString(),
    isSigned: same(record.SIGNSTATE, 1),
    openingBank: accbankname ?? '',
    record,
  }
}

async function read(asked: Promise<{ DATA: SigningRecord }>): Promise<Signing> {
  const { DATA } = await complete(asked, (reply) => Object.keys(reply.DATA ?? {}).length > 0)
  return signingOf(DATA)
}

/** Tells `state` and `cardState`. */
export const readSigningState = () => read($fundApi.queryBankSignState1_0())
/** Tells `isSigned` and `openingBank`. */
export const readSigningStatus = () => read($fundApi.querySignStatus1_0())

export function isSignedAndBound(signing: Signing | undefined): boolean {
  return signing?.state === '1' && signing.cardState === '2'
}

export interface Bank {
  id: string
  name: string
}

/** The banks with which a member can sign. */
export async function readSigningBanks(): Promise<Bank[]> {
  const { values } = await complete($fundApi.queryBankInfo1_0(), (reply) => reply.values?.VALUELIST)
  return values.VALUELIST.flatMap((row) => {
    const [id = '', name, ...more] = String(row[0]).split('=')
    return name === undefined || more.length > 0 ? [] : [{ id, name }]
  })
}
