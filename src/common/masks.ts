import type { Code } from './codes'

/**
 * Hides names and numbers from others: the first and last characters stay, and a star stands for each
 * one between them. A text too short for both keeps only the first ones.
 */
export function masked(text: Code | null | undefined, first: number, last = 0): string {
  const characters = [...String(text ?? '')]
  const end = characters.length > first + last ? characters.length - last : characters.length
  return characters.map((each, place) => (place < first || place >= end ? each : '*')).join('')
}
