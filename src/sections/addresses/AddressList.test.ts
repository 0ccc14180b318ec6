// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { startTestPages } from '@/components/page/onPage.testing'
import { PAGE } from '@/host/pageHooks'
import { back, pushPage, topPage } from '@/host/pageStack'
import { olderBook, presentBook } from './addressBooks'
import type { AddressBook } from './addressBooks'
import AddressList from './AddressList.vue'

startTestPages({ route: 'home' }, { route: 'addresses' })

/** Opens a book above a page that holds an address, and lets the member tap a name or go back. */
async function addressAfter(book: AddressBook, source: number, held?: object, tapped?: string) {
  // The list writes the chosen address into this object, and the test reads it from there. Without
  // `held` the field is undefined, which `toEqual` treats like an absent one.
  const opener = { addressData: held }
  topPage.value!.exposed = opener
  pushPage('addresses', { params: JSON.stringify({ source }) })
  const page = topPage.value!
  const screen = document.createElement('div')
  const app = createApp(AddressList, { book }).provide(PAGE, page)
  app.mount(screen)
  // The records come asynchronously, and until then there is no name to tap.
  await vi.waitFor(() => expect(screen.textContent).not.toContain('加载中'))

  const names = [...screen.querySelectorAll('h2')]
  names.find((name) => tapped && name.textContent.includes(tapped))?.click()
  // This has to be read before going back. If the tap has already closed the page, another `back`
  // would leave the opener too.
  const isOpen = topPage.value === page
  if (isOpen) back()
  app.unmount()
  return { address: opener.addressData, isOpen }
}

test('a page that asks for an address gets the tapped one', async () => {
  const records = [
    { KEYID: '1', LINKMAN: '林青山' },
    { KEYID: '2', LINKMAN: '林小溪' },
  ]
  const book = { ...presentBook, load: async () => records }
  expect(await addressAfter(book, 1, undefined, '林小溪')).toEqual({
    address: records[1],
    isOpen: false,
  })
  // With source 0 nobody asked for an address, so the same tap neither closes the page nor hands
  // anything over.
  expect(await addressAfter(book, 0, undefined, '林小溪')).toEqual({ isOpen: true })
  expect(await addressAfter(book, 1)).toEqual({ isOpen: true })
})

test('who leaves the older book without a choice keeps only an address that still exists', async () => {
  const records = [{ id: 1 }, { id: 2 }]
  const book = { ...olderBook, load: async () => records }
  // The held id is a text and the record's a number, yet they count as the same address, and the
  // held object stays as it was.
  expect((await addressAfter(book, 1, { id: '2' })).address).toEqual({ id: '2' })
  // Address 3 is no longer in the book, so the first record takes its place.
  expect((await addressAfter(book, 1, { id: '3' })).address).toEqual({ id: 1 })
  expect((await addressAfter(book, 1)).address).toEqual({ id: 1 })
  expect((await addressAfter(book, 0, { id: '3' })).address).toEqual({ id: '3' })
  // An empty book has no first record to offer: the vanished address gives way to an empty object.
  const emptyBook = { ...book, load: async () => [] }
  expect((await addressAfter(emptyBook, 1, { id: '3' })).address).toEqual({})
})
