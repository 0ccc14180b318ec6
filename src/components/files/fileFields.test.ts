// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import type { Component } from 'vue'
import { buttonsNamed, drawOnPage } from '@/components/page/onPage.testing'
import { dialogState } from '@/host/dialogs'
import { chooseDocument, choosePictures } from '@/host/files'
import DocumentField from './DocumentField.vue'
import { openDocument } from './documents'
import DocumentsField from './DocumentsField.vue'
import PictureTiles from './PictureTiles.vue'
import { openStored } from './storedFiles'
import { forestRightFiles, tradingFiles } from './uploads'

// Stands in for the device's choice; `tap` sets which file it gives.
vi.mock('@/host/files', () => ({
  chooseDocument: vi.fn(),
  choosePictures: vi.fn(),
}))
// Passes files through, as the one-letter test files would be refused as pictures.
vi.mock('./preparePicture', () => ({ preparePicture: async (file: File) => file }))
vi.mock('./storedFiles', () => ({ openStored: vi.fn(async () => {}) }))

/**
 * What is kept is "id-" and the file's name, and the address is the kept text itself. Without
 * `isTrading`, its documents go to `openOutside`.
 */
const service = { send: vi.fn(async ({ name }: File) => `id-${name}`), addressOf: String }
// Forgets the counted calls but keeps the implementations, so `send` goes on giving ids.
beforeEach(() => vi.clearAllMocks())

/** Shows a field, and keeps its value and its events as a page would. */
function show(field: Component, start: unknown, props: object) {
  const value = ref(start)
  // Sent and removed files share one list, so the tests see their order as well.
  const events: string[] = []
  drawOnPage(() =>
    h(field, {
      label: '附件',
      service,
      modelValue: value.value,
      'onUpdate:modelValue': (given: unknown) => (value.value = given),
      onSent: ({ id }: { id: string }) => events.push(`+${id}`),
      onRemoved: ({ id }: { id: string }) => events.push(`-${id}`),
      ...props,
    }),
  )
  return { value, events }
}

const settled = () => new Promise((resolve) => setTimeout(resolve))

/** Taps a button; where that opens the device's choice, the member picks this file. */
async function tap(name: string, picked = '', place = 0) {
  // Both choices get the same file, so a test needn't say which of them its field opens.
  for (const choose of [chooseDocument, choosePictures]) {
    vi.mocked(choose).mockResolvedValue([new File(['x'], picked)])
  }
  // `place` picks among buttons of the same name, counted from 0.
  buttonsNamed(name)[place]!.click()
  await settled()
}

async function answerDialog(answer: 'confirm' | 'cancel') {
  dialogState.dialogs.at(-1)!.answer(answer)
  await settled()
}

test('one document is replaced by the next, and a file of another kind is never sent', async () => {
  const { value, events } = show(DocumentField, 'old', { extensions: ['pdf'], removable: true })
  // The last ending counts: "a.pdf.exe" is refused, while "A.PDF" passes because names are
  // compared in lower case.
  await tap('上传附件', 'a.pdf.exe')
  expect(dialogState.toast?.text).toBe('只能上传pdf格式的文件')
  expect(service.send).not.toHaveBeenCalled()
  await tap('上传附件', 'A.PDF')
  expect(value.value).toBe('id-A.PDF')
  await tap('删除')
  // Removing leaves an empty text. The replaced "old" is not reported as removed; only the file
  // sent here is.
  expect([value.value, events]).toEqual(['', ['+id-A.PDF', '-id-A.PDF']])
})

test('documents add up to the limit, and only those go that may', async () => {
  const registered = { id: 'registered', name: '登记.pdf' }
  const { value, events } = show(DocumentsField, [registered], {
    max: 2,
    fullText: '只能上传2个文件',
    removable: ({ id }: { id: string }) => id !== registered.id,
  })
  await tap('上传附件', 'a.pdf')
  expect(value.value).toEqual([registered, { id: 'id-a.pdf', name: 'a.pdf' }])
  await tap('上传附件', 'b.pdf')
  expect(dialogState.dialogs.at(-1)?.content).toBe('只能上传2个文件')
  // The limit is told before the device's choice opens, so the one call is from the first file.
  expect(chooseDocument).toHaveBeenCalledOnce()
  await answerDialog('confirm')
  // The registered file has no "删除", so the first such button belongs to "a.pdf".
  await tap('删除')
  expect([value.value, events]).toEqual([[registered], ['+id-a.pdf', '-id-a.pdf']])
})

test("a relative address opens outside, one with the member's token never does", () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  // The trading file goes to `openStored`, which fetches it within the app, and so must not show
  // up among the calls of `window.open`.
  openDocument(tradingFiles('CONTRACT'), '/20063/20201217/KEY/a.pdf')
  // With `String` as `addressOf`, the script text itself becomes the address, and it must not be
  // opened.
  openDocument(service, 'javascript:alert(1)')
  openDocument(forestRightFiles(), '7')
  expect(openStored).toHaveBeenCalledOnce()
  expect(open.mock.calls.map(([address]) => address)).toEqual([
    '/linquan/api/application/download/7',
  ])
})

test('a picture is replaced in its place also when the row is full, and goes only after a question', async () => {
  const { value } = show(PictureTiles, 'a,b,c', { max: 3, replaceable: true })
  // Place 1 is "b": its neighbours keep their places although three of three are taken.
  await tap('点击更换', 'new', 1)
  expect(value.value).toBe('a,id-new,c')
  await tap('删除图片')
  await answerDialog('cancel')
  expect(value.value).toBe('a,id-new,c')
  // The first tile, "a", goes. That leaves two of three, so the row offers "添加图片" again and the
  // new picture is added at the end.
  await tap('删除图片')
  await answerDialog('confirm')
  await tap('添加图片', 'last')
  expect(value.value).toBe('id-new,c,id-last')

  // Keeps the first choice open until `pick` is called, so that the second tap falls while it is
  // pending. `tap` would answer at once.
  let pick!: (files: File[]) => void
  vi.mocked(choosePictures)
    .mockReturnValueOnce(new Promise((resolve) => (pick = resolve)))
    .mockResolvedValueOnce([])
  // The second of two quick taps opens nothing, wherever it lands.
  for (const place of [0, 1]) buttonsNamed('点击更换')[place]!.click()
  pick([new File(['x'], 'first')])
  await settled()
  expect(value.value).toBe('id-first,c,id-last')
})
