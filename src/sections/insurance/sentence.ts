import { isUnset } from '@/common/blank'

/** Texts and figures by turns, beginning with a text. */
export type Sentence = string[]

/** A tag for templates: each value becomes a figure, a missing one an empty figure. */
export function sentence(texts: TemplateStringsArray, ...figures: unknown[]): Sentence {
  return texts.flatMap((text, index) => {
    if (index === 0) return text
    const figure = figures[index - 1]
    return [isUnset(figure) ? '' : String(figure), text]
  })
}

/** One sentence of several clauses. */
export function joined(...clauses: Sentence[]): Sentence {
  return clauses.reduce((whole, [first = '', ...rest]) => [
    ...whole.slice(0, -1),
    whole.at(-1) + first,
    ...rest,
  ])
}
