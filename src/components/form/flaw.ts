/** The field at which a check has failed last. Its row shows it until the member has mended it. */
import { computed, inject, shallowRef, toRaw, watch } from 'vue'
import type { InjectionKey } from 'vue'
import { showToast } from '@/host/dialogs'
import { PAGE } from '@/host/pageHooks'
import type { OpenPage } from '@/host/pageStack'
import { failureOf } from './checks'
import type { Check, Failure } from './checks'

/** The field that a row stands for; a row that `FormRows` draws also knows the record. */
export interface Spot {
  field?: string
  record?: object
}

export const SPOT: InjectionKey<Spot> = Symbol('spot')

const flaw = shallowRef<{ page: OpenPage; field: string; records: object[] }>()
/** In the middle of the screen the check's message would cover the row; in px from the top. */
const ABOVE_TOAST = 120

const READING_TIME = 2000

let stopWatching: (() => void) | undefined

/** Makes the checks. Of the first that fails the member reads the message and sees the row. */
export function passes<Form>(page: OpenPage, form: Form, checks: NoInfer<Check<Form>[]>): boolean {
  clearFlaw()
  const failure = failureOf(form, checks)
  if (!failure) return true
  showToast(failure.text, { duration: failure.duration ?? READING_TIME })
  showFlaw(page, failure)
  return false
}

function showFlaw(page: OpenPage, { field, records, persists }: Failure): void {
  clearFlaw()
  if (!field) return
  flaw.value = { page, field, records: records.map((record) => toRaw(record)) }
  stopWatching = watch([() => Reflect.get(records[0], field), persists], clearFlaw)
}

function clearFlaw(): void {
  stopWatching?.()
  flaw.value = undefined
}

/** Runs each time a check fails at one of these records, or at one within them. */
export function onFlawWithin(records: () => readonly object[], run: () => void): void {
  const isWithin = (failed: object[]) => records().some((record) => failed.includes(toRaw(record)))
  watch(flaw, (found) => found && isWithin(found.records) && run(), { immediate: true })
}

/**
 * Whether a check has failed at this element, which is then brought into sight. Its field is that of
 * the row of `FormRows` around it where `field` gives undefined, and none where it gives null.
 */
export function useFlaw(
  field: () => string | null | undefined,
  element: () => HTMLElement | null,
  record?: () => object,
) {
  const page = inject(PAGE, null)
  const spot = inject(SPOT, {})

  const ownFlaw = computed(() => {
    const found = flaw.value
    const name = field() === undefined ? spot.field : field()
    if (found?.page !== page || found.field !== name) return undefined
    const own = record?.() ?? spot.record
    return !own || toRaw(own) === found.records[0] ? found : undefined
  })
  // A row of a folded box is drawn only after its check has failed.
  watch([ownFlaw, element], ([found, row]) => found && row && bringIntoSight(row, ABOVE_TOAST), {
    flush: 'post',
  })
  return computed(() => ownFlaw.value !== undefined)
}

/** For so many frames the boxes around may still be drawing their rows, and push the element away. */
const SETTLING_FRAMES = 4

/** Scrolls an element to so many px below the top of the page. */
export function bringIntoSight(element: HTMLElement, gap = 0, frames = SETTLING_FRAMES): void {
  element.style.scrollMarginTop = `${gap}px`
  element.scrollIntoView({ block: 'start' })
  if (frames > 0) requestAnimationFrame(() => bringIntoSight(element, gap, frames - 1))
}
