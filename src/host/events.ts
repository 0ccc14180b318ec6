/** App-wide events, by which an open page tells others that something has changed. */
import { getCurrentScope, onScopeDispose } from 'vue'

export interface AppEvent<Payload> {
  emit: (payload: Payload) => void
  /** Listens until the component that asked is gone, or until the returned function is called. */
  on: (run: (payload: Payload) => unknown) => () => void
}

export function defineEvent<Payload = void>(): AppEvent<Payload> {
  const listeners = new Set<(payload: Payload) => unknown>()
  return {
    emit(payload) {
      for (const run of listeners) run(payload)
    },
    on(run) {
      listeners.add(run)
      const stop = () => void listeners.delete(run)
      if (getCurrentScope()) onScopeDispose(stop)
      return stop
    },
  }
}
