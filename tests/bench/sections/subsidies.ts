import { addressOf, AIMS, busyWith, fiveOf, newPhone, timeOfLetter } from '../phone'
import type { Figure } from '../phone'

/** The heaviest form: a sample draft that comes with five contracts of five vouchers each. */
export async function measure(): Promise<Figure[]> {
  const phone = await newPhone('13800000001')
  const { page } = phone
  await page.route('**/getDiscountInfo*', async (route) => {
    const json = await (await route.fetch()).json()
    const { discount } = json.data.data
    const [contract] = discount.discountLoanList
    const discountLoanVoucherList = fiveOf(contract.discountLoanVoucherList[0])
    discount.discountLoanList = fiveOf({ ...contract, discountLoanVoucherList })
    return route.fulfill({ json })
  })
  await page.goto(addressOf('mine/financial-services?index=2'))
  const view = page.locator('article', { hasText: 'TX20268001' }).getByText('查看')
  await view.waitFor()
  const amount = page.getByPlaceholder('借款凭证金额').first()
  const opened = await busyWith(phone, () => view.tap().then(() => amount.waitFor()))
  await page.getByText('涉及借款共计25笔').waitFor()
  // An amount is the dearest to type: the totals follow it.
  await amount.tap()
  const typed = await timeOfLetter(phone)
  await page.context().close()
  return [
    { name: 'subsidy of 5 contracts of 5 vouchers', value: opened, aim: AIMS.page },
    { name: 'a digit in it', value: typed, aim: AIMS.letter },
  ]
}
