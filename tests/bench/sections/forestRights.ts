/*
 * Enlarges a draft on its way to the phone, then times opening it, typing in it and adding a sixth
 * transferor. All three use the same open form, so the last two are measured at its full size.
 */
import { addressOf, AIMS, busyWith, fiveOf, newPhone, timeOfLetter } from '../phone'
import type { Figure } from '../phone'

/** The heaviest form: a sample draft that comes with five transferors of five parcels each. */
export async function measure(): Promise<Figure[]> {
  const phone = await newPhone('13800000001')
  const { page } = phone
  await page.route('**/fileQueryDetail', async (route) => {
    const json = await (await route.fetch()).json()
    const [transferor] = json.data.respondentList
    // The copies are one shared object here, but the JSON writes each out, so the app receives 5 ×
    // 5 = 25 separate parcels.
    const woodlandList = fiveOf(transferor.woodlandList[0])
    json.data.respondentList = fiveOf({ ...transferor, woodlandList })
    return route.fulfill({ json })
  })
  await page.goto(addressOf('mine/forest-right'))
  await page.getByRole('tab', { name: '流转审核' }).tap()
  const edit = page.locator('article', { hasText: '草稿' }).getByText('编辑')
  await edit.waitFor()
  const address = page.getByPlaceholder('请输入住址').first()
  const opened = await busyWith(phone, () => edit.tap().then(() => address.waitFor()))
  await address.tap()
  const typed = await timeOfLetter(phone)

  const add = page.getByText('增加流出方')
  await add.scrollIntoViewIfNeeded()
  // The last parcel must stand first, or its rendering would be counted as part of adding a
  // transferor.
  await page.locator('[aria-label=流出方5] [aria-label=标的情况5] .field-row').first().waitFor()
  const sixth = page.locator('[aria-label=流出方6] .field-row').last()
  const added = await busyWith(phone, () => add.dispatchEvent('click').then(() => sixth.waitFor()))
  await page.context().close()
  return [
    { name: '5 transferors of 5 parcels', value: opened, aim: AIMS.page },
    { name: 'a letter in it', value: typed, aim: AIMS.letter },
    { name: 'a transferor added to it', value: added, aim: AIMS.step },
  ]
}
