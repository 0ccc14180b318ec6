/*
 * Times the eleventh page of the directory for a guest. The first reply is kept and sent again for
 * later pages, so the list can outgrow the samples.
 */
import { addressOf, AIMS, busyWith, newPhone } from '../phone'
import type { Figure } from '../phone'

/** The samples fill two pages, so the directory gets its first page again and again. */
export async function measure(): Promise<Figure[]> {
  const phone = await newPhone()
  const { page } = phone
  let firstPage: object | undefined
  await page.route('**/selectSfOrganizationTuisongList?*', async (route) => {
    firstPage ??= await (await route.fetch()).json()
    // A total of 1000 keeps the button for more in place.
    return route.fulfill({ json: { ...firstPage, total: 1000 } })
  })
  await page.goto(addressOf('forestry/forestry-list'))
  const more = page.locator('button.list-end')
  const nextPage = () => more.dispatchEvent('click').then(() => more.waitFor())
  for (let held = 1; held < 10; held++) await nextPage()
  const time = await busyWith(phone, nextPage)
  await page.context().close()
  return [{ name: '11th page of the industry tab', value: time, aim: AIMS.step }]
}
