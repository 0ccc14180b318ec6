/** What the buttons of a number box write, and what becomes of a number outside its limits. */
import { sumOf } from '@/common/sums'
import { isNumber } from '@/common/typedNumbers'

export interface Bounds {
  min: number
  max: number
}

export interface NumberLimits extends Bounds {
  step: number
  /** Decimal places of every value that the control writes itself; without it, as many as it has. */
  decimal?: number
}

type Shown = number | string

export function lowered(shown: Shown, { min, step, decimal }: NumberLimits): string {
  return written(Math.max(min, sumOf([shown, -step])), decimal)
}

export function raised(shown: Shown, { min, max, step, decimal }: NumberLimits): string {
  return written(Math.min(max, Math.max(min, sumOf([shown, step]))), decimal)
}

/** The words for the bound that a number breaks. */
export function brokenBound(shown: Shown, { min, max }: Bounds): string | undefined {
  if (!isNumber(shown) || Number(shown) < min) return `不能小于${min}`
  return Number(shown) > max ? `不能大于${max}` : undefined
}

/** A typed number within its limits, and why it had to change. What is no number stays as typed. */
export function settled(shown: Shown, limits: NumberLimits): { text: Shown; reason?: string } {
  if (!isNumber(shown)) return { text: shown }
  const { min, max, decimal } = limits
  const text = written(Math.min(max, Math.max(min, Number(shown))), decimal)
  if (Number(text) === Number(shown)) return { text }
  const tooFine = decimal ? `最多${decimal}位小数` : '只能填整数'
  return { text, reason: brokenBound(shown, limits) ?? tooFine }
}

function written(number: number, decimal?: number): string {
  return decimal === undefined ? String(number) : number.toFixed(decimal)
}
