import type { Code, CodeTable } from '@/common/codes'

export interface Choice {
  label: string
  value: Code
}

type Listed = Choice | { id: Code; text: string } | string

/** A table of codes, whose codes are texts, or a list. A text in a list is its own code. */
export type Choices = CodeTable | readonly Listed[]

/** The language's own test doesn't see that the other kind is a table. */
const isList = (choices: Choices): choices is readonly Listed[] => Array.isArray(choices)

export function choicesIn(choices: Choices): Choice[] {
  if (!isList(choices)) return Object.entries(choices).map(([value, label]) => ({ label, value }))
  return choices.map((each) => {
    if (typeof each === 'string') return { label: each, value: each }
    return 'label' in each ? each : { label: each.text, value: each.id }
  })
}
