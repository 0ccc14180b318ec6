/** The signing that is to be cancelled, from either mode of the bank interface. */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { complete } from '@/sections/fund/reading'
import { $fundApi } from '@/services/fund'
import type { SigningRecord } from '@/services/fund'
import { $store } from '@/store'
import { readSigningStatus } from './signing'

export interface Cancellation {
  isSigned: boolean
  firmname?: string
  acctno?: string
  bankid?: string
  bankname?: string
  /** The id that names the bank's logo. */
  logo?: string
  openingBank?: string
}

async function inFirstMode(): Promise<Cancellation> {
  const { isSigned, openingBank, record } = await readSigningStatus()
  const { FIRMNAME: firmname, CUSTBANKACCTNO: acctno, BANKID: bankid, BANKNAME: bankname } = record
  return { isSigned, firmname, acctno, bankid, bankname, logo: record.BANKIDIN, openingBank }
}

async function inSecondMode(): Promise<Cancellation> {
  // A reply with an empty SIGNSTATUS is rejected here, so the comparison with 3 below works on a
  // state that was really told.
  const record = await complete<SigningRecord>(
    $fundApi.queryBankSignState2_0(),
    (reply) => reply.SIGNSTATUS,
  )
  const { CUSTBANKACCTNO: acctno, BANKID: bankid, BANKNAME: bankname } = record
  // The name comes from the stored member in this mode, where the first mode takes it from the
  // bank's record.
  const firmname = $store.userInfo.FIRMNAME
  return { isSigned: same(record.SIGNSTATUS, 3), firmname, acctno, bankid, bankname, logo: bankid }
}

/**
 * The first mode wins when both flags are set. With neither, no request is made and the result
 * holds just isSigned: false, so every other field must be treated as optional. Tests pass their
 * own modes in place of $conf.
 */
export async function readCancellation(
  modes: { IOMONEYMODE_10: boolean; IOMONEYMODE_20: boolean } = $conf,
): Promise<Cancellation> {
  if (modes.IOMONEYMODE_10) return inFirstMode()
  return modes.IOMONEYMODE_20 ? inSecondMode() : { isSigned: false }
}
