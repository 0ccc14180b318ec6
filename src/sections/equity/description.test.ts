/*
 * Checks that descriptions survive writing and reading, that stored plain text is left alone, and
 * that picture addresses and escaped markup are completed for showing.
 */
import { expect, test } from 'vitest'
import { $conf } from '@/common/config'
import { readDescription, shownDescription, writeDescription } from './description'

test('a description comes back as it was written, though its "+" travel as spaces', () => {
  // This text must give at least one "+" in Base64, as the pattern below demands a space.
  const html = '<p>杉木林>>>，3 &lt; 5</p>'
  expect(writeDescription(html)).toMatch(/^[^+]* [^+]*$/)
  expect(readDescription(writeDescription(html))).toBe(html)
})

// "test" is valid Base64, but its bytes B5 EB 2D are not UTF-8, so the fatal decoder rejects them
// and the stored text is returned.
test.each(['<p>杉木林</p>', '杉木 320亩', 'good wood', 'test', ''])('"%s" stays', (stored) => {
  expect(readDescription(stored)).toBe(stored)
})

test('pictures of the platform get its root, and fill the width where they are shown', () => {
  // An address that begins with "//" names its own host and gets no root. Entities are resolved in
  // a single pass, so `&amp;lt;` ends as `&lt;` and not as "<".
  const stored = writeDescription('<img alt="" src="/a.jpg"><img src="//b/c.jpg">&LT;b&gt;&amp;lt;')
  const root = $conf.URL_WEB_ROOT
  expect(readDescription(stored)).toContain(`<img alt="" src="${root}/a.jpg"><img src="//b/c.jpg">`)
  expect(shownDescription(stored)).toBe(
    `<img width="100%" alt="" src="${root}/a.jpg"><img width="100%" src="//b/c.jpg"><b>&lt;`,
  )
})
