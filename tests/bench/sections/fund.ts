import { addressOf, AIMS, newPhone, timeOfEleventhPage } from '../phone'
import type { Figure } from '../phone'

/** The longest list: the statement of six months, which gets its first page again and again. */
export async function measure(): Promise<Figure[]> {
  const phone = await newPhone('13800000001')
  const { page } = phone
  let firstPage: unknown
  await page.route('**/torvel-service/api', async (route) => {
    if (!route.request().postData()?.includes('ZB0101')) return route.continue()
    firstPage ??= await (await route.fetch()).json()
    return route.fulfill({ json: firstPage })
  })
  await page.goto(addressOf('mine/fund/myfund-detail'))
  const value = await timeOfEleventhPage(phone)
  await page.context().close()
  return [{ name: '11th page of the statement', value, aim: AIMS.step }]
}
