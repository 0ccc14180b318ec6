import type { InjectionKey } from 'vue'

/** Tells the cards of a list whether what they show may be out of date. */
export const IS_OUTDATED: InjectionKey<() => boolean> = Symbol('is outdated')
