/** A loan application by a link, in a second window, after the night, and without an answer. */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, openAbove, useApp } from './app'
import { FINANCE, ORGANISATION, PERSON } from './financeForms'
import { card, choose, confirm, field, shown, tapOnCard } from './screen'

const app = useApp()

/**
 * Loan 8100 as its borrower's draft. The tests change it, sign out of it or open it as a guest.
 */
const DRAFT = `${FINANCE}/loan-apply?appid=8100&loanState=0`

/**
 * Expects the product list to be open and stops at the stored profile. The loan has no number yet:
 * the tap on 下一步 that follows in the tests is what sends saveLoanApplicationAnon with the product.
 */
async function goToProfile(page: Page, product: string) {
  await tapOnCard(page, product, '申请贷款')
  await button(page, '下一步').tap()
  await button(page, '保存').waitFor()
}

test('a product chosen in a second window leaves the application of the first alone', async () => {
  const first = await app.open(`${FINANCE}/loan-list`, PERSON)
  await goToProfile(first, '林权抵押贷')
  // Pages of one context share localStorage and the sign-in, while each has a sessionStorage of
  // its own.
  const second = await first.context().newPage()
  await second.goto(`${app.url}/#/${FINANCE}/loan-list`)
  await goToProfile(second, '林农信用贷')

  // The first window goes on after the second has chosen, so a choice kept in common would send
  // 7003 here instead of 7001.
  for (const [page, productId] of [
    [first, '7001'],
    [second, '7003'],
  ] as const) {
    await page.bringToFront()
    await button(page, '下一步').tap()
    await expect.poll(() => app.lastSent('saveLoanApplicationAnon')).toMatchObject({ productId })
  }

  await first.bringToFront()
  await choose(first, '抵押物权利人', '借款方是抵押物权利人')
  await field(first, '权证编号：').fill('QH20190001')
  await button(first, '查询').tap()
  await shown(first, '宗地共2宗')
  await button(first, '保存').tap()
  await first.waitForURL(/mall-r386\/home/)
  const { appId } = await app.lastSent('submitLoanInfo')
  // By now the second window has asked for a number too. The lookup and the saved form of the
  // first must still agree on one appId.
  expect(await app.lastSent('financing/getCollateralInfo')).toMatchObject({ appId })
})

test('a sign-in that ends in the form is asked for, or renewed where the phone can', async () => {
  const page = await app.open(DRAFT, PERSON)
  await field(page, '申请额度（万元）：').fill('41')
  await app.post('/sandbox/expire', { phone: PERSON })
  await button(page, '保存').tap()
  // The refused save leads to the sign-in page, and signing in must lead back to the form with the
  // 41 still in it.
  await app.signIn(page, PERSON)
  await page.waitForURL(/loan-apply/)

  // Renewal isn't allowed until now; otherwise the first expiry would have been renewed as well,
  // and the sign-in page not met. This time the save goes through without it.
  await app.allowRenewal(page, PERSON)
  await app.post('/sandbox/expire', { phone: PERSON })
  await button(page, '保存').tap()
  await page.waitForURL(/mall-r386\/home/)
  expect(await app.lastSent('submitLoanInfo')).toMatchObject({ applicants: { applicantMoney: 41 } })
})

test('a new application outlasts a reload of the sign-in page, with its product', async () => {
  const page = await app.open(`${FINANCE}/loan-list`, PERSON)
  await goToProfile(page, '林权抵押贷')
  await button(page, '下一步').tap()
  await page.waitForURL(/loan-apply/)
  await field(page, '申请额度（万元）：').fill('41')
  await app.post('/sandbox/expire', { phone: PERSON })
  await button(page, '保存').tap()
  await page.waitForURL(/pages\/login/)
  // A reload empties the memory of the page, so amount, profile and product must come back from
  // what the browser has stored.
  await page.reload()
  await app.signIn(page, PERSON)
  await button(page, '保存').tap()
  await page.waitForURL(/mall-r386\/home/)
  const sent = await app.lastSent('submitLoanInfo')
  expect(sent).toMatchObject({ applicants: { applicantMoney: 41 } })
  // The name comes from the profile, which was not typed in this test; it may stand anywhere in
  // what is sent.
  expect(JSON.stringify(sent)).toContain('林青山')
  expect(await app.lastSent('saveLoanApplicationAnon')).toMatchObject({ productId: '7001' })
})

test('a sign-out in a second window leaves no borrower in the first', async () => {
  const first = await app.open(`${FINANCE}/loan-list`, PERSON)
  await goToProfile(first, '林权抵押贷')
  await button(first, '下一步').tap()
  await first.waitForURL(/loan-apply/)
  const second = await first.context().newPage()
  await second.goto(`${app.url}/#/pages/mall-r386/mine/set`)
  await button(second, '退出登录').tap()
  await button(second, '确定').tap()
  // Nothing is tapped in the first window: it has to notice the sign-out by itself.
  await first.waitForURL(/mall-r386\/home/)
  // sessionStorage belongs to one window, so the second can't empty it for the first.
  expect(await first.evaluate(() => JSON.stringify(sessionStorage))).not.toContain('林青山')
})

test('a guest who follows a link to an application is asked to sign in', async () => {
  const page = await app.open(DRAFT)
  await page.waitForURL(/pages\/login/)
})

test('who gets no readable answer is sent to their items, not told that it has failed', async () => {
  const page = await app.open(DRAFT, PERSON)
  await page.getByText('《承诺书和授权书》').tap()
  // The form below must take the consent although it has only just been drawn again.
  await page.waitForURL(/agreement/)
  // Reloading on the agreement builds the form beneath it anew, before the consent is given.
  await page.reload()
  await shown(page, '580102198504120039')
  await button(page, '确定').tap()
  // The body isn't JSON, so the page can't tell whether the loan was submitted. It has to warn
  // against sending twice and offer the list, where the member can look.
  await app.next({ match: 'submitLoanInfo', status: 504, reply: '<html>Gateway Timeout</html>' })
  await button(page, '提交').tap()
  await page.getByRole('dialog').getByRole('button', { name: '提交' }).tap()
  await confirm(page, '避免重复提交', '去查看')
  await card(page, '草稿').first().waitFor()
  // Another loan, at another bank, leaves nothing of its own to the form below.
  await tapOnCard(page, 'DK20268102', '查看')
  await button(page, '权证查询').waitFor()
  // The first step back leaves the other loan for the list, the second leaves the list for the
  // draft.
  await page.goBack()
  await page.goBack()
  await page.getByText('《承诺书和授权书》').tap()
  await shown(page, '青禾农村商业银行')

  const project = await app.open(`${FINANCE}/financeApply`, PERSON)
  // Here the service does its work and the answer is lost, as the project found in the list below
  // shows. With drop, used elsewhere, the page gets no answer either.
  await app.next({ match: 'financing/apply', lose: true })
  await button(project, '保存').tap()
  // Two messages come one after the other, and the second can't be reached until the first is
  // confirmed.
  await confirm(project, '网络异常')
  await confirm(project, '避免重复提交', '去查看')
  await card(project, '未命名项目').waitFor()
  // Its first entry, 金融服务, would close the form.
  expect(await project.getByRole('navigation').filter({ visible: true }).count()).toBe(0)
})

test('a pledge takes certificates under any code but 0, and an error for an error', async () => {
  const page = await app.open(`${FINANCE}/zy-loan-apply?appid=8200&loanState=0`, ORGANISATION)
  const data = [{ collateralModel: { warrantType: 1, warrantNo: 'LQ1' }, placeModelList: [] }]
  // The same data comes under code 0, where the message is shown as an error, and under code 2,
  // where it counts as found and the page asks before clearing what is there. Code 500 brings no
  // data, just its message.
  for (const [reply, words] of [
    [{ code: 500, msg: '登记系统维护中' }, '登记系统维护中'],
    [{ code: 0, msg: '查无此人', data }, '查无此人'],
    [{ code: 2, data }, '将被清除'],
  ] as const) {
    await app.next({ match: 'getCollateralInfoQz', reply })
    await button(page, '权证查询').tap()
    await confirm(page, words)
  }
  // The certificate taken over has an empty placeModelList, hence no parcels.
  await shown(page, '宗地共0宗')
})

test('a link to a product leads by the list to the form of its kind, and brings no address', async () => {
  const page = await app.open(`${FINANCE}/loan-detail?id=7002`, ORGANISATION)
  await button(page, '下一步').tap()
  await page.waitForURL(/loan-list/)
  await goToProfile(page, '公益林收益权质押贷')
  await button(page, '下一步').tap()
  await page.waitForURL(/zy-loan-apply/)

  await openAbove(page, `${FINANCE}/zy-loan-apply?id=1&address=别处`)
  // Counts the product reads of the whole journey, so that the save waits for the form just
  // opened. A step that reads the product more or less often changes this number.
  await expect.poll(() => app.requests('getFinanceproduct')).toHaveLength(4)
  await button(page, '保存').tap()
  // The address is that of the stored profile, not 别处 from the link, and 01 is the model code of
  // the pledge form.
  await expect
    .poll(() => app.lastSent('submitLoanInfo'))
    .toMatchObject({
      applicants: { bAddress: '青禾省云岭市松溪县' },
      extraInfo: { modelCode: '01' },
    })
})

test('a profile is saved with the region that its boxes show, once they show it', async () => {
  const page = await app.open(`${FINANCE}/loan-list`, ORGANISATION)
  // Without regions the boxes stay empty, and the profile must be neither saved nor passed over.
  await app.next({ match: 'listRootRegions', reply: { code: 500 }, times: 2 })
  await goToProfile(page, '林权抵押贷')
  await button(page, '下一步').tap()
  await shown(page, '请选择所属地区')
  expect(await app.requests('loanSaveCompany')).toEqual([])

  // Set up before the reload, so that the request for the regions is caught and stays open until
  // release.
  const cities = await holdBack(page, 'listRootRegions')
  await page.reload()
  // The wait begins before the tap, or a quick answer could be missed. It proves that the number
  // has come while the regions are still held back.
  const numbered = page.waitForResponse(/saveLoanApplicationAnon/)
  await button(page, '下一步').tap()
  await numbered
  // The tap made before the regions came is not lost: the form opens without another one.
  await cities.release()
  await page.waitForURL(/loan-apply/)
  await button(page, '保存').tap()
  await expect
    .poll(() => app.lastSent('submitLoanInfo'))
    .toMatchObject({ applicants: { bAddress: '青禾省云岭市松溪县' } })
})

test('the undertaking names the bank of this loan, also when its product did not come at first', async () => {
  const page = await app.open(DRAFT, PERSON)
  await shown(page, '内部决议.jpg')
  await openAbove(page, `${FINANCE}/loan-list`)
  await goToProfile(page, '林农信用贷')
  // Queued once the profile is on the screen, so that the drop meets the product read after 下一步.
  await app.next({ match: 'getFinanceproduct', drop: true })
  await button(page, '下一步').tap()
  await confirm(page, '网络异常')
  // The draft's form still lies beneath with the same words, so the visible one has to be picked.
  await page.getByText('《承诺书和授权书》').filter({ visible: true }).tap()
  await shown(page, '向翠屏村镇银行（金融机构）')
})

test('a lookup takes the parcels away only when the registry has answered', async () => {
  const page = await app.open(DRAFT, PERSON)
  // Queues one answer, given as status, reply or both, and waits for the words it should lead to.
  // The order of the calls matters, as the parcels must survive the first two and go with the
  // third.
  const lookUp = async (answer: object, words: string) => {
    await app.next({ match: 'financing/getCollateralInfo', ...answer })
    await button(page, '查询').tap()
    await shown(page, words)
  }
  await lookUp({ status: 502, reply: '' }, '操作失败')
  await lookUp({ reply: { code: 500 } }, '查询失败')
  await shown(page, '宗地共2宗')
  // The outer code 200 says that the service worked, and the inner code 0 is the registry's own
  // answer. That is what empties the list, where 502 and an outer 500 left both parcels.
  await lookUp({ reply: { code: 200, data: { code: 0, msg: '该权证已抵押' } } }, '该权证已抵押')
  await shown(page, '未查询到相关林权权属信息。')
})

// Each address asks for editing, but the stored record is past that.
test.each([
  ['mall-r386/move-service/service-apply', { id: '7111', aType: 1, isEdit: 1 }],
  ['mall-r386/forest-right-financial/person-discount-apply', { id: '8002', state: 0 }],
  ['mall-r386/forest-right-financial/claim-apply-detail', { id: '9012', isAdd: '0' }],
])(
  '%s, opened for editing as by the forward key, goes by the stored state',
  async (route, record) => {
    const page = await app.open(`pages/${route}`, PERSON, record)
    // count doesn't wait, so the record must be on the screen first; on an empty page there would
    // be no button either.
    await shown(page, '林青山')
    expect(await button(page, '保存').count()).toBe(0)
  },
)

test('stored place names go back, and will do for a submission, while none can be read', async () => {
  const first = await app.open(DRAFT, PERSON)
  await shown(first, '云岭市松溪县松源镇')
  // Saves the draft while the names can be read, so that they are stored with it.
  await button(first, '保存').tap()
  await first.waitForURL(/mall-r386\/home/)

  // 99 is more than the rest of the test needs: each later read of an area name fails.
  await app.next({ match: 'np/getAreaText', status: 502, reply: '', times: 99 })
  const page = await app.open(DRAFT, PERSON)
  // The certificate is looked up again without readable names, and still the township in the
  // submission must be 松源镇.
  await button(page, '查询').tap()
  await page.getByText('《承诺书和授权书》').tap()
  await button(page, '确定').tap()
  await button(page, '提交').tap()
  await page.getByRole('dialog').getByRole('button', { name: '提交' }).tap()
  await page.waitForURL(/mall-r386\/home/)
  const [holder] = (await app.lastSent('submitLoanInfo')).collateralUserList
  expect(holder.collateralList[0].mortgageList[0]).toMatchObject({ placeTownshipText: '松源镇' })
})
