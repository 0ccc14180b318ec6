/** What the buttons of the number input write, and what leaving its field makes of a typed text. */

export interface NumberLimits {
  min: number
  max: number
  step: number
  /** Decimal places of every value that the control writes itself. */
  decimal: number
}

type Shown = number | string

export function lowered(shown: Shown, { min, step, decimal }: NumberLimits): string {
  return Math.max(min, valueOf(shown) - step).toFixed(decimal)
}

export function raised(shown: Shown, { min, max, step, decimal }: NumberLimits): string {
  return Math.min(max, Math.max(min, valueOf(shown) + step)).toFixed(decimal)
}

/** A text that is no number stays as it was typed. */
export function settled(shown: Shown, { min, max, decimal }: NumberLimits): Shown {
  if (!isNumber(shown)) return shown
  return Math.min(max, Math.max(min, Number(shown))).toFixed(decimal)
}

/** Counting starts at 0 where no number is shown. */
function valueOf(shown: Shown): number {
  return isNumber(shown) ? Number(shown) : 0
}

function isNumber(shown: Shown): boolean {
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(String(shown).trim())
}
