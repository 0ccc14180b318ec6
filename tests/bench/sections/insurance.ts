/*
 * Opens the claim form from the member's list and times that, then times typing in one household's
 * field.
 */
import { addressOf, AIMS, busyWith, newPhone, timeOfLetter } from '../phone'
import type { Figure } from '../phone'

/** The heaviest form: the claim of a group of 300 households. */
export async function measure(): Promise<Figure[]> {
  const phone = await newPhone('13800000001')
  const { page } = phone
  await page.goto(addressOf('mine/financial-services?index=3'))
  const claim = page.locator('article', { hasText: 'BX20269025' }).getByText('理赔申请')
  await claim.waitFor()
  const unfold = page.getByText('展开').first()
  const opened = await busyWith(phone, () => claim.tap().then(() => unfold.waitFor()))
  // Unfolding is left out of both times. The next locator accepts a single match only, so no
  // second household may be unfolded.
  await unfold.tap()
  await page.getByPlaceholder('请输入预计受灾面积').tap()
  const typed = await timeOfLetter(phone)
  await page.context().close()
  return [
    { name: 'claim of 300 households', value: opened, aim: AIMS.page },
    { name: 'a letter in it', value: typed, aim: AIMS.letter },
  ]
}
