/**
 * The bank of a card. Its name, its id and the branch change together here, so that they never come
 * from different banks.
 */
import { shallowRef, watch } from 'vue'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { endFailure } from '@/common/failures'
import { complete } from '@/sections/fund/reading'
import type { Bank } from '@/sections/fund/signing/signing'
import { $fundApi } from '@/services/fund'

/** So many digits don't tell the bank yet. */
const TOO_SHORT = 8
const NO_BANK = { id: '', name: '' }

export const emptyCardBank = () => ({
  cardNumber: '',
  /** The number whose look-up has ended last. */
  lookedUpNumber: '',
  /** The bank is the look-up's, not the member's own choice. */
  isLookedUp: false,
  bankName: '',
  bankId: '',
  branchName: '',
  branchId: '',
})

export type CardBank = ReturnType<typeof emptyCardBank>

/** The banks as the last page that asked has received them: a form knows those of its branch search. */
export const knownBanks = shallowRef<Bank[]>([])

export async function readBanks(): Promise<Bank[]> {
  const rows = await complete($fundApi.queryBranchBankList(), Array.isArray)
  knownBanks.value = rows.map((row) => ({
    id: String(row.BRANCHID ?? ''),
    name: row.BANKNAME ?? '',
  }))
  return knownBanks.value
}

/** The bank that has issued a card, as a look-up tells it. */
interface CardIssuer {
  BANKNAME?: string
  ACCBANKNAME?: string
  BANKNUMBER?: Code
  NBANKSUBID?: Code
}

/** Empty texts for a number that no bank knows; undefined when the look-up has failed. */
export async function lookUpBank(cardNumber: string, isWanted?: () => boolean) {
  if (cardNumber.length <= TOO_SHORT) return { ...NO_BANK, branchId: '' }
  try {
    const reply = await $fundApi.MF1714_f10($conf.IOMONEY_SYSID, cardNumber, isWanted)
    const [found]: CardIssuer[] = [reply.DATA ?? reply].flat()
    return {
      name: String(found?.BANKNAME || found?.ACCBANKNAME || ''),
      id: String(found?.BANKNUMBER ?? ''),
      branchId: String(found?.NBANKSUBID ?? ''),
    }
  } catch (reason) {
    return void endFailure(reason)
  }
}

/** A typed name has no id. The branch stays only with its own bank. */
export function setBank(card: CardBank, { id, name }: Bank, isLookedUp = false): void {
  if (!id || id !== card.bankId) Object.assign(card, { branchId: '', branchName: '' })
  Object.assign(card, { bankId: id, bankName: name, isLookedUp })
}

/** A branch brings its bank along. */
export function setBranch(card: CardBank, branchId: string, branchName: string, bankId = ''): void {
  if (bankId) {
    const name = knownBanks.value.find(({ id }) => same(id, bankId))?.name ?? card.bankName
    setBank(card, { id: bankId, name }, card.isLookedUp && bankId === card.bankId)
  }
  Object.assign(card, { branchId, branchName })
}

export const isAutoIdent = (card: CardBank) => card.isLookedUp && card.bankId !== ''

export const awaitsLookUp = (card: CardBank) => card.cardNumber !== card.lookedUpNumber

/** Looks the bank up whenever the number changes. Only the answer for the present number counts. */
export function followCardNumber(card: CardBank): void {
  watch(
    () => card.cardNumber,
    async (number) => {
      if (!awaitsLookUp(card)) return
      const isWanted = () => number === card.cardNumber && awaitsLookUp(card)
      const bank = await lookUpBank(number, isWanted)
      if (!isWanted()) return
      card.lookedUpNumber = number
      if (bank?.name) setBank(card, bank, true)
      else if (bank || card.isLookedUp) setBank(card, NO_BANK)
    },
  )
}
