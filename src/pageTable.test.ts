/*
 * Compares the page table with the page files in both directions, so that a missing file, an
 * unlisted page and a route listed twice all fail.
 */
import { expect, test } from 'vitest'
import { outsidePages, pages } from './pageTable'

test('every route has its file, and every page file one row in the table', () => {
  const files = Object.keys(import.meta.glob('./pages/**/[a-z]*.vue'))
  // The gallery's content lies outside ./pages, so the glob can't find it.
  const routes = [...pages, ...outsidePages].filter(({ route }) => route !== 'gallery')
  expect(routes.map(({ route }) => `./${route}.vue`).toSorted()).toEqual(files.toSorted())
})
