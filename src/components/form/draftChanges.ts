/** A draft is what has changed in a form since it opened, field by field, as plain data. */

type Data = Record<string, unknown>

/** A field with its new value; without one it has been emptied. */
export type Change = [field: string, value?: unknown]

/** Passwords, SMS codes, captchas and tokens, by the names that forms and servers give them. */
const SECRET =
  /passw|pwd|psw|captcha|token|(^v|sms|msg|phone|ver|verif\w*|valid\w*|check|auth|img|image)_?code/i

function isData(value: unknown): value is Data {
  return value instanceof Object && Object.getPrototypeOf(value) === Object.prototype
}

/** A copy without secrets, and without what a text can't bring back, such as a chosen file. */
function plainCopy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(plainCopy)
  if (!isData(value)) return value instanceof Object ? undefined : value
  const kept = Object.entries(value).filter(([field]) => !SECRET.test(field))
  return Object.fromEntries(kept.map(([field, each]) => [field, plainCopy(each)]))
}

/** What may be kept of a form. Its own field `code` is an SMS code or a captcha. */
export function snapshot(form: object, without: readonly string[] = []): Data {
  const fields: Data = { ...form }
  for (const field of ['code', ...without]) delete fields[field]
  return plainCopy(fields) as Data
}

export function changesBetween(opened: Data, now: Data): Change[] {
  return Object.keys({ ...opened, ...now })
    .filter((field) => JSON.stringify(opened[field]) !== JSON.stringify(now[field]))
    .map((field) => (now[field] === undefined ? [field] : [field, now[field]]))
}

/** A record within the form stays the same object, since rows and pages hold on to it. */
export function applyChanges(form: object, changes: Change[]): void {
  for (const [field, value] of changes) {
    const present: unknown = Reflect.get(form, field)
    if (isData(present) && isData(value)) {
      applyChanges(present, changesBetween(plainCopy(present) as Data, value))
    } else Reflect.set(form, field, value)
  }
}
