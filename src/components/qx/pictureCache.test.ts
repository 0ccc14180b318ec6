/*
 * Checks which stored pictures `savedCopy` still hands out, and that a refused one also loses its
 * entry in storage.
 */
import { expect, test, vi } from 'vitest'
import { savedFiles } from '@/host/savedFiles'
import { getStored, setStored } from '@/host/storage'
import { savedCopy } from './pictureCache'

vi.mock('@/host/savedFiles', () => ({ savedFiles: { read: vi.fn(), remove: vi.fn() } }))

const HOUR = 3_600_000
const ADDRESS = 'https://files/a.jpg'

// Age is in hours, the term in days: 23 is within 24, 25 is past it.
test.each([
  ['a copy is good for its term', 23, 1, true],
  ['an old copy makes way', 25, 1, false],
  ['without a term a copy is always good', 9999, 0, true],
  ['a copy that the browser has dropped is forgotten', undefined, 0, false],
])('%s', async (_, age, days, good) => {
  // The key must match the one that `keyOf` builds in pictureCache.ts.
  setStored(`cached-image${ADDRESS}`, ADDRESS)
  vi.mocked(savedFiles.read).mockResolvedValue(
    age === undefined ? undefined : { file: new Blob(['x']), createTime: Date.now() - age * HOUR },
  )
  expect(Boolean(await savedCopy(ADDRESS, days))).toBe(good)
  expect(Boolean(getStored(`cached-image${ADDRESS}`))).toBe(good)
})
