/** Operations of the trading service that send the caller's record as it is. */
import type { ServerRecord } from '@/common/records'

type Transport = <Data>(code: string, record?: object) => Promise<Data>
type Operation = <Data = ServerRecord>(record?: object) => Promise<Data>

/** A transaction code, with the fields that the server wants even if the caller names none. */
type Entry = string | [code: string, defaults: object]

/** Makes operations from a table of their names and transaction codes. */
export function transactions<Name extends string>(
  transport: Transport,
  table: Record<Name, Entry>,
): Record<Name, Operation> {
  const operations = {} as Record<Name, Operation>
  for (const name in table) {
    const entry: Entry = table[name]
    const [code, defaults] = typeof entry === 'string' ? [entry] : entry
    operations[name] = (record) => transport(code, { ...defaults, ...record })
  }
  return operations
}
