/** What is missing or no number counts 0. The tail of a binary fraction is cut off. */
export function sumOf(values: readonly unknown[]): number {
  const sum = values.reduce<number>((total, value) => total + (Number(value) || 0), 0)
  return Number(sum.toFixed(8))
}
