/**
 * Calling a callback that may be missing or fail, so that its caller goes on either way.
 * No page uses it.
 */

export function try2Apply(call: unknown, receiver: unknown, values: unknown[] = []): unknown {
  if (typeof call !== 'function') return undefined
  try {
    return call.apply(receiver, values)
  } catch (failure) {
    console.error(`Error occurred while executing function: ${call.name || '[anonymous]'}`)
    console.error(failure)
    return undefined
  }
}

export function try2Call(call: unknown, receiver?: unknown, ...values: unknown[]): unknown {
  return try2Apply(call, receiver, values)
}
