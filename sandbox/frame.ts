/**
 * The frame of the sandbox. A subject is one module that answers the transactions and paths of its
 * matter; what it remembers, it declares with `remembered`, so that a reset brings the seed back.
 */
import type { Hono } from 'hono'

// oxlint-disable-next-line typescript/no-explicit-any
export type Params = Record<string, any>

export interface Caller {
  /** The sign-in token of the request, empty for a guest. */
  token: string
}

/** Answers a transaction with its data, or throws a `Refusal`. */
export type Transaction = (params: Params, caller: Caller) => unknown

export interface Subject {
  transactions?: Record<string, Transaction>
  /** Paths of the REST, file and map services. */
  paths?: (app: Hono) => void
}

export class Refusal extends Error {
  readonly result: string

  constructor(message: string, result = '999999') {
    super(message)
    this.result = result
  }
}

const seeds = new Set<() => void>()

/** State that starts with what `seed` makes and returns to it at a reset. */
export function remembered<State>(seed: () => State): { value: State } {
  const state = { value: seed() }
  seeds.add(() => void (state.value = seed()))
  return state
}

export function resetToSeed(): void {
  for (const reset of seeds) reset()
}
