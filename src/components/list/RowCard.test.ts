// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { h } from 'vue'
import { buttonsNamed, drawOnPage } from '@/components/page/onPage.testing'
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
  expect(done).toEqual(['remove', 'open', 'open'])
})
