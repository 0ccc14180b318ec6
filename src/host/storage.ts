/**
 * What the app keeps on the device. Where the browser forbids storage or it is full, values live in
 * memory until the app closes, so that nothing that the member does is lost on the way.
 */
const memory = new Map<string, string>()

export function getStored<Value>(key: string): Value | undefined {
  const text = memory.get(key) ?? read(key)
  if (text === null) return undefined
  try {
    return JSON.parse(text) as Value
  } catch {
    return undefined
  }
}

/** Keeps a value; storing nothing (undefined or null) removes the key. */
export function setStored(key: string, value: unknown): void {
  const text = value === null ? undefined : JSON.stringify(value)
  if (text === undefined) return removeStored(key)
  try {
    localStorage.setItem(key, text)
    memory.delete(key)
  } catch {
    // A former value must not come back at the next start.
    removeStored(key)
    memory.set(key, text)
  }
}

export function removeStored(key: string): void {
  memory.delete(key)
  try {
    localStorage.removeItem(key)
  } catch {
    // Forbidden storage holds nothing to remove.
  }
}

function read(key: string): string | null {
  try {
    return localStorage.getItem(key)
  } catch {
    return null
  }
}

/** Runs when another window of the browser has stored or removed something. */
export function onStoredElsewhere(run: (key: string | null) => unknown): void {
  window.addEventListener('storage', ({ key }) => run(key))
}

/** Secrets. A browser has no safe place for them, so they are forgotten when the app closes. */
const secrets = new Map<string, string>()

export const secureStorage = {
  get: (key: string) => secrets.get(key),
  set: (key: string, value: string) => void secrets.set(key, value),
  remove: (key: string) => void secrets.delete(key),
}

// ---------------------------------------------------------------- what no page uses

export function storedKeys(): string[] {
  try {
    return [...new Set([...memory.keys(), ...Object.keys(localStorage)])]
  } catch {
    return [...memory.keys()]
  }
}
