/*
 * Times the eleventh page of the trading listings and a letter typed in the publishing form. A
 * guest's phone reads the list and a signed-in one fills the form; each is closed before the next
 * step, so neither slows the other.
 */
import { addressOf, AIMS, newPhone, timeOfEleventhPage, timeOfLetter } from '../phone'
import type { Figure } from '../phone'

/** The samples fill three pages, so the list gets its first page again and again. */
async function measureLongList() {
  const phone = await newPhone()
  const { page } = phone
  let rows: object[] | undefined
  await page.route('**/torvel-service/api', async (route) => {
    if (!route.request().postData()?.includes('B2CV211001')) return route.continue()
    const [reply] = await (await route.fetch()).json()
    // Rows are taken from the first reply only, and the count of 1000 keeps the list going past
    // the samples.
    rows ??= JSON.parse(Buffer.from(reply.data, 'base64').toString()).data
    const data = Buffer.from(JSON.stringify({ count: 1000, data: rows })).toString('base64')
    return route.fulfill({ json: [{ ...reply, data }] })
  })
  await page.goto(addressOf('equity-trading/gp-project-list'))
  const time = await timeOfEleventhPage(phone)
  await page.context().close()
  return time
}

async function measureTyping() {
  const phone = await newPhone('13800000001')
  const { page } = phone
  await page.goto(addressOf('equity-trading/add_ware'))
  // The address field comes only after a direction is chosen and the first step is left.
  await page.getByRole('radio', { name: '卖出' }).tap()
  await page.getByRole('button', { name: '下一步' }).tap()
  await page.getByPlaceholder('请输入地址').tap()
  const time = await timeOfLetter(phone)
  await page.context().close()
  return time
}

export async function measure(): Promise<Figure[]> {
  return [
    { name: '11th page of listings', value: await measureLongList(), aim: AIMS.step },
    { name: 'a letter in publishing', value: await measureTyping(), aim: AIMS.letter },
  ]
}
