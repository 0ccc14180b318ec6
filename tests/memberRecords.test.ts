/*
 * Runs through the records that a member keeps: operators, addresses and the directory entry of an
 * organisation. Each test works in the order of its screen, with every step needing the record
 * left by the step before. The requests are read as well, for what the screen doesn't show, such
 * as ids and the number of times something was sent.
 */
import { expect, test } from 'vitest'
import { useApp } from './app'

const app = useApp()
const MINE = 'pages/mall-r386/mine'

test('a member adds, changes and deletes an operator', async () => {
  const page = await app.open(`${MINE}/operator/operator-list`, '13800000004')
  await page.getByText('还没有经办人').waitFor()
  await page.getByRole('button', { name: '+新增' }).tap()
  await page.getByLabel('经办人姓名').fill('林小溪')
  await page.getByLabel('手机号').fill('13800000021')
  await page.getByLabel('身份证号').fill('58010219760814001X')
  await page.getByRole('button', { name: '提交' }).tap()
  await page.getByText('身份证号格式不正确').waitFor()

  // The last character is a check digit and the other seventeen are unchanged: their weighted sum
  // is 295, which leaves 9 when divided by 11, and 9 stands for the digit 3, not X.
  await page.getByLabel('身份证号').fill('580102197608140013')
  // Both clicks happen in one go, before the page can redraw the button, and still one request may
  // go out.
  await page.getByRole('button', { name: '提交' }).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await page.getByText('138****0021').waitFor()
  const [added, ...others] = await app.requests('B2CV214006')
  // An empty id marks a new operator.
  expect(added!.params).toMatchObject({ TRANSACTOR_NAME: '林小溪', TRANSACTOR_ID: '' })
  expect(others).toHaveLength(0)

  await page.getByRole('button', { name: '修改' }).tap()
  await page.getByLabel('经办人姓名').fill('林小溪（松溪县松源镇桥头村林业专业合作社）')
  await page.getByRole('button', { name: '提交' }).tap()
  await page.getByRole('definition').getByText('桥头村林业专业合作社').waitFor()

  await page.getByRole('button', { name: '删除' }).tap()
  await page
    .getByRole('alertdialog')
    .filter({ hasText: '林小溪' })
    .getByRole('button', { name: '删除' })
    .tap()
  await page.getByText('还没有经办人').waitFor()
})

test('a member keeps addresses, one of them the default', async () => {
  const page = await app.open(`${MINE}/address/address`, '13800000003')
  await page.getByText('暂无数据').waitFor()
  for (const [name, city] of [
    ['周雨禾', '白鹭洲'],
    ['林小溪', '云岭市'],
  ] as const) {
    await page.getByRole('button', { name: '新增地址' }).tap()
    await page.getByLabel('收货人姓名').fill(name)
    await page.getByLabel('联系电话').fill('19100000004')
    await page.getByLabel('详细地址').fill('万岭镇茶场路36号')
    await page.getByRole('button', { name: '所属地区' }).tap()
    await page.getByRole('option', { name: '青禾省' }).tap()
    await page.getByRole('option', { name: city }).tap()
    // 白鹭洲 has no counties to choose from, so its address is complete after the city; that one is
    // also made the default.
    if (city === '云岭市') await page.getByRole('option', { name: '松溪县' }).tap()
    else await page.getByRole('switch').tap()
    await page.getByRole('button', { name: '提交' }).tap()
    await page.getByRole('heading', { name }).waitFor()
  }
  const [first, second] = (await app.requests('B2CV230003')).map(({ params }) => params)
  expect(first).toMatchObject({ LOCATION: '青禾省白鹭洲', ISDEFAULT: '1', KEYID: '' })
  // Without a county, the id of the city stands in for it.
  expect(first.COUNTYID).toBe(first.CITYID)
  expect(second).toMatchObject({ LOCATION: '青禾省云岭市松溪县', ISDEFAULT: 0 })

  const cards = page.locator('.card')
  await cards.filter({ hasText: '林小溪' }).getByRole('button', { name: '设为默认' }).tap()
  await cards.filter({ hasText: '林小溪' }).getByText('默认地址').waitFor()
  // The button is back on the first card, so making the second the default has taken the mark from
  // the first.
  await cards.filter({ hasText: '周雨禾' }).getByRole('button', { name: '设为默认' }).waitFor()
  await cards.filter({ hasText: '周雨禾' }).getByRole('button', { name: '删除' }).tap()
  await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap()
  await expect.poll(() => cards.count()).toBe(1)
})

test('an organisation completes its directory record and finds it again', async () => {
  const id = '91580104MA0QHFW02B'
  const known = { id, contactPerson: '陈立夏' }
  const page = await app.open(`${MINE}/complete-info`, '13800000005', known)
  await page.getByLabel('统一信用代码').fill(id)
  await page.getByRole('checkbox', { name: '林下经济' }).tap()
  await page.getByRole('checkbox', { name: '龙头企业' }).tap()
  await page.getByLabel('上年度经营收入').fill('2000.5')
  await page.getByRole('button', { name: '新增' }).tap()
  // The new row is the last one. Deleting the first afterwards leaves 何婉清 as the name that
  // RIGHTPERSON must carry.
  await page.getByLabel('姓名', { exact: true }).last().fill('何婉清')
  await page.getByRole('button', { name: '删除' }).first().tap()
  await page.getByRole('button', { name: '确认' }).tap()
  await page.getByText('提交成功').waitFor()
  await expect.poll(() => app.requests('editByUnifiedSocialCreditCode')).toHaveLength(1)
  const [account] = await app.requests('MT111E')
  // toEqual allows no further fields, unlike toMatchObject elsewhere.
  expect(account!.params).toEqual({
    idNumber: id,
    name: '云岭市翠禾林权服务有限公司',
    CONNPERSON: '陈立夏',
    EMAIL: 'cuihe@example.com',
    RIGHTPERSON: '何婉清',
  })

  await app.next({ match: 'queryForestryIndustryById', drop: true })
  await page.reload()
  await page.getByRole('alertdialog').getByRole('button').tap()
  await page.getByText('加载失败，点此重试').waitFor()
  // While the record can't be read there is no way to confirm, so empty fields can't replace what
  // is stored.
  expect(await page.getByRole('button', { name: '确认' }).count()).toBe(0)
  await page.getByText('加载失败，点此重试').tap()
  await expect.poll(() => page.getByLabel('姓名', { exact: true }).inputValue()).toBe('何婉清')
  const tags = page.getByRole('checkbox', { checked: true })
  // The tags come in the order of the page; they were tapped the other way round.
  expect(await tags.allInnerTexts()).toEqual(['龙头企业', '林下经济'])
  await page.getByText('是', { exact: true }).waitFor()
})
