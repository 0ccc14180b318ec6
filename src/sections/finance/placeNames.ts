/** The names of cities, counties and townships by their codes. Each code is asked for once. */
import { shallowReactive, watch } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure } from '@/common/failures'
import { $mallR386 } from '@/services/market'

const names = shallowReactive(new Map<string, string>())
const asked = new Map<string, Promise<string>>()

/** The empty text for no code, and for one that names no place. What has failed is asked again. */
export function placeName(code: Code | null | undefined): Promise<string> {
  const key = String(code ?? '')
  if (!key) return Promise.resolve('')
  const answer = asked.get(key) ?? ask(key)
  asked.set(key, answer)
  return answer
}

async function ask(code: string): Promise<string> {
  try {
    const places = await $mallR386.queryAreaText(code)
    if (!Array.isArray(places)) asked.delete(code)
    else if (places[0]?.label) names.set(code, places[0].label)
    return knownPlaceName(code)
  } catch (reason) {
    asked.delete(code)
    throw reason
  }
}

/** Asks for the names of these codes, and again whenever they are others. */
export function usePlaceNames(codes: () => (Code | null | undefined)[]): void {
  const askAll = () => void Promise.all(codes().map(placeName)).catch(endFailure)
  watch(() => codes().join(), askAll, { immediate: true })
}

/** The name as far as it has come; what shows it is drawn anew when it does. */
export function knownPlaceName(code: Code | null | undefined): string {
  return names.get(String(code ?? '')) ?? ''
}
