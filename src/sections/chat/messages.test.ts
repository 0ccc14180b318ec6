// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { shownOf } from './messages'
import type { Content } from './messages'

// The name emo_48.gif is the table's last, 1 * 24 + 23 + 1. A name outside the table leaves only
// the label.
test.each([
  [{ TYPE: 'emo', CONTENT: 'emo_48.gif' }, '/static/img/emoji/emo_48.gif'],
  [{ TYPE: 'emo', CONTENT: '../../../platform/sign-out' }, '[表情]'],
  [{ TYPE: 'img', FILENAME: 'https://example.com/a.jpg' }, 'https://example.com/a.jpg'],
  [{ TYPE: 'img', FILENAME: 'javascript:alert(1)' }, '[图片]'],
  [{ TYPE: 'voice', CONTENT: '你好' }, '你好'],
  [{ TYPE: 'text', CONTENT: 1200 }, '1200'],
  [{ TYPE: 'text', CONTENT: { toString: 1 } }, ''],
  [null, ''],
])('%j shows %s', (content, expected) => {
  // The cast admits contents that the type forbids, such as a number or null.
  const shown = shownOf(content as Content)
  expect(shown.kind === 'text' ? shown.text : shown.src).toBe(expected)
})
