import type { Subject } from '../../frame.ts'

const BANKS = [
  { LOOKUP_KEY: '01', LOOKUP_VALUE: '青禾农村商业银行' },
  { LOOKUP_KEY: '02', LOOKUP_VALUE: '云岭银行' },
  { LOOKUP_KEY: '03', LOOKUP_VALUE: '翠屏村镇银行' },
  { LOOKUP_KEY: '04', LOOKUP_VALUE: '临泽城市商业银行' },
]

export function bankName(id: unknown): string | undefined {
  return BANKS.find(({ LOOKUP_KEY }) => LOOKUP_KEY === String(id))?.LOOKUP_VALUE
}

/** The bank interface writes a bank's id with three digits, which also name its logo. */
export const interfaceBanks = BANKS.map(({ LOOKUP_KEY, LOOKUP_VALUE }) => ({
  id: `0${LOOKUP_KEY}`,
  name: LOOKUP_VALUE,
}))

export function interfaceBank(id: unknown) {
  return interfaceBanks.find((bank) => bank.id === id)
}

export const banks: Subject = {
  transactions: {
    MO1002: () => ({ values: BANKS }),
  },
}
