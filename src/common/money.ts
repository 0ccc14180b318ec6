/** Amounts: servers count in whole fen (100 fen are 1 yuan), members read and type yuan. */
import { isUnset } from './blank'

type Amount = number | string | null | undefined
/** The amount from which a unit is used, and its name. */
type Unit = readonly [size: number, name: string]

const FEN_UNITS: Unit[] = [
  [10_000_000_000, '亿'],
  [1_000_000, '万'],
]

/** The amount in its largest unit, to two decimals; nothing below the smallest unit. */
function inUnits(amount: number, units: Unit[]): string | undefined {
  const unit = units.find(([size]) => amount >= size)
  return unit && `${Math.round((amount * 100) / unit[0]) / 100}${unit[1]}`
}

const inYuan = (fen: number) => String(fen / 100)

/** An amount that is absent or no number shows as the empty text. */
function display(form: (fen: number) => string) {
  return (fen: Amount): string => {
    const whole = isUnset(fen) ? NaN : Math.round(Number(fen))
    return Number.isNaN(whole) ? '' : form(whole)
  }
}

/** The display forms of an amount in fen. */
export const money = {
  /** 1.23万 from 10 000 yuan, 1.5亿 from 100 000 000 yuan, below that the yuan alone. */
  short: display((fen) => inUnits(fen, FEN_UNITS) ?? inYuan(fen)),
  /** 1.23万元 from 10 000 yuan, below that 999元; never 亿. */
  wan: display((fen) => inUnits(fen, [[1_000_000, '万元']]) ?? `${inYuan(fen)}元`),
  /** 999.00 */
  fixed2: display((fen) => (fen / 100).toFixed(2)),
  /** 999 or 0.57 */
  plain: display(inYuan),
}

/** Typed yuan in fen. An empty text or a word is no amount: NaN, which is neither above nor below 0. */
export function convertOrderPrice(yuan: Amount): number {
  if (String(yuan ?? '').trim() === '') return NaN
  // Half a fen more keeps 19.99, in binary a little less than that, from losing its last fen.
  const half = Number(yuan) < 0 ? -0.005 : 0.005
  return Math.trunc(100 * (Number(yuan) + half))
}

/** The product by the decimal digits, where binary fractions would give 1.1 × 1.1 a tail. */
export function accMul(a: Amount, b: number | string): number {
  const factors = [String(a || 0), String(b)]
  const decimals = factors.reduce((sum, factor) => sum + (factor.split('.')[1]?.length ?? 0), 0)
  const product = factors.reduce((result, factor) => result * Number(factor.replace('.', '')), 1)
  return product / 10 ** decimals
}

// ---------------------------------------------------------------- what no page uses

const YUAN_UNITS: Unit[] = [
  [100_000_000, '亿'],
  [10_000_000, '千万'],
  [1_000_000, '百万'],
  [10_000, '万'],
]

/** As `money.short`, but below 10 000 yuan a number. */
export function getFenNumConvert(fen: number | string): number | string {
  return inUnits(Number(fen), FEN_UNITS) ?? Number(fen) / 100
}

export function getNumConvert(yuan: number | string): number | string {
  return inUnits(Number(yuan), YUAN_UNITS) ?? yuan
}

/** A price has at most two decimals and no sign; none at all is for the form's own check to refuse. */
export function checkPriceDigit(value: Amount): boolean {
  return /^(\d+(\.\d{0,2})?)?$/.test(String(value ?? ''))
}

export function calcContNum(value: Amount): number {
  return Number(value || 0)
}
