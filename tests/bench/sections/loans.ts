/*
 * Enlarges a mortgage draft in the reply that the form loads, then times a letter typed in a field
 * of that form. Opening the form is not timed.
 */
import { addressOf, AIMS, newPhone, timeOfLetter } from '../phone'
import type { Figure } from '../phone'

/** The sample draft of a mortgage, grown to 20 certificates of 30 parcels each. */
export async function measure(): Promise<Figure[]> {
  const phone = await newPhone('13800000001')
  const { page } = phone
  await page.route('**/loanInfo', async (route) => {
    const json = await (await route.fetch()).json()
    const [holder] = json.data.data.loanApplication.collateralUserList
    const [warrant] = holder.collateralList
    // One list serves all the certificates, but the JSON repeats it for each: 20 × 30 = 600
    // parcels.
    const mortgageList = Array.from({ length: 30 }, () => warrant.mortgageList[0])
    holder.collateralList = Array.from({ length: 20 }, () => ({ ...warrant, mortgageList }))
    return route.fulfill({ json })
  })
  await page.goto(addressOf('forest-right-financial/loan-apply?appid=8100&loanState=0'))
  await page.getByPlaceholder('请输入抵押物总面积').first().tap()
  const typed = await timeOfLetter(phone)
  await page.context().close()
  return [{ name: 'a letter above 600 parcels', value: typed, aim: AIMS.letter }]
}
