/** How rows and checks speak of the record of a form. */
import type { ServerRecord } from '@/common/records'

export type Field<Form> = keyof Form & string

/** The fields that hold a list of records. */
export type ListField<Form> = string extends keyof Form
  ? Field<Form>
  : {
      [Name in Field<Form>]-?: NonNullable<Form[Name]> extends readonly object[] ? Name : never
    }[Field<Form>]

/** The lists of a server's record hold records of the server. */
export type ItemOf<List> = unknown extends List
  ? ServerRecord
  : NonNullable<List> extends readonly (infer Item)[]
    ? Item
    : never

/** Where a repeated record stands: its index in the list, and the record that holds the list. */
export interface Place<Owner = unknown> {
  index: number
  owner: Owner
}
