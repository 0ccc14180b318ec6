import type { InjectionKey } from 'vue'

/** Tells the card of a list whether what it shows may be out of date. */
export const IS_OUTDATED: InjectionKey<() => boolean> = Symbol('is outdated')
