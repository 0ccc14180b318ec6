/** What a member sees and does on any page. Pages below the one shown stay in the document, unseen. */
import { readFileSync } from 'node:fs'
import type { FileChooser, Locator, Page } from 'playwright-core'

type Place = Page | Locator

const PICTURE = readFileSync('sandbox/pictures/licence.jpg')

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first().waitFor()

/** The card of a list with this text. */
export const card = (page: Page, text: string) =>
  page.getByRole('article').filter({ hasText: text }).filter({ visible: true })

export const tapOnCard = (page: Page, text: string, name: string) =>
  card(page, text).getByRole('button', { name, exact: true }).tap()

export const chooseTab = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).tap()

/** Waits for the dialog with these words and confirms it. */
export async function confirm(page: Page, words: string, answer = '确定'): Promise<void> {
  const dialog = page.getByRole('alertdialog').filter({ hasText: words })
  await dialog.getByRole('button', { name: answer }).tap()
  await dialog.waitFor({ state: 'detached' })
}

/** A repeated record of a form, or a row of several controls. */
export const box = (within: Place, name: string) =>
  within.getByRole('group', { name, exact: true }).filter({ visible: true })

export const field = (within: Place, name: string) =>
  within.getByRole('textbox', { name, exact: true }).filter({ visible: true })

/** Types into the rows whose labels hold these words. */
export async function fill(within: Place, texts: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(texts)) {
    await within.getByRole('textbox', { name }).filter({ visible: true }).first().fill(text)
  }
}

/** Opens the row with this label and takes one of its choices, level by level where it has several. */
export async function choose(within: Place, label: string, ...choices: (string | RegExp)[]) {
  const opener = within.getByRole('button', { name: label }).filter({ visible: true }).first()
  await opener.tap()
  for (const name of choices) {
    const option = opener
      .page()
      .getByRole('option', { name, exact: true })
      .filter({ visible: true })
    await option.tap()
    await option.waitFor({ state: 'hidden' })
  }
}

/** Taps a button that asks for files, and gives it these. */
export async function chooseFiles(opener: Locator, files: Parameters<FileChooser['setFiles']>[0]) {
  const choice = opener.page().waitForEvent('filechooser')
  await opener.tap()
  await (await choice).setFiles(files)
}

/** As `chooseFiles`, with a picture under this name. */
export const giveFile = (opener: Locator, name = '材料.jpg', mimeType = 'image/jpeg') =>
  chooseFiles(opener, { name, mimeType, buffer: PICTURE })

/** The button of the row of documents with this label. */
export const attachButton = (within: Place, label: string) =>
  box(within, label).getByRole('button', { name: '上传附件' })

export const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).tap()

/** Opens the row of a date and takes what its wheel begins with: now, unless the row has a value. */
export async function pickDay(within: Place, label: string): Promise<void> {
  const opener = within.getByRole('button', { name: label }).filter({ visible: true }).first()
  await opener.tap()
  const wheel = opener.page().getByRole('dialog', { name: label })
  await wheel.locator('.van-picker__confirm').tap()
  await wheel.waitFor({ state: 'hidden' })
}
