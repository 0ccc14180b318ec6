// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { h, provide } from 'vue'
import { buttonsNamed, drawOnPage } from '@/components/page/onPage.testing'
import { IS_OUTDATED } from './outdated'
import RowCard from './RowCard.vue'

test('a tap on the card or its title opens the record once, and none on or beside its buttons', () => {
  const done: string[] = []
  const screen = drawOnPage(() =>
    h(RowCard, {
      title: '杉木林',
      facts: [['面积', 120, '亩']],
      buttons: [{ text: '删除', run: () => done.push('remove') }],
      onOpen: () => done.push('open'),
    }),
  )
  buttonsNamed('删除')[0]!.click()
  screen.querySelector('footer')!.click()
  buttonsNamed('杉木林')[0]!.click()
  screen.querySelector('dd')!.click()
  // Four taps leave three entries: the button runs only its own action, the footer beside it does
  // nothing, and the title and the fact open the record once each. A tap on the title that also
  // counted for the card would add a fourth.
  expect(done).toEqual(['remove', 'open', 'open'])
})

test('a card that may be out of date still opens a detail, but no editor', () => {
  const opened: string[] = []
  const screen = drawOnPage(() =>
    h({
      setup() {
        // Provided by a component around the cards, since a component injects what its ancestors
        // provide.
        provide(IS_OUTDATED, () => true)
        return () => [
          h(RowCard, { title: '详情', onOpen: () => opened.push('detail') }),
          h(RowCard, { title: '编辑', opensEditor: true, onOpen: () => opened.push('editor') }),
        ]
      },
    }),
  )
  // Both titles are tapped, so the missing "editor" comes from the card's refusal.
  for (const title of screen.querySelectorAll<HTMLElement>('h2 > *')) title.click()
  expect(opened).toEqual(['detail'])
})
