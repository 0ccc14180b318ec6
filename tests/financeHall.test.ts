/*
 * Drives the finance pages in a real browser and checks both what they show and what the service
 * was sent. A test opens a page with app.open, where a phone number signs a member in and none
 * leaves a guest, then acts by visible labels. The calls made on the way are read back with
 * app.requests and app.lastSent. A prepared answer from app.next has to be set before the tap that
 * triggers its call. Calls to /sandbox/review-finance move a record on between two steps of the
 * member.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { fillRegistration, giveRegistrationFiles } from './agencyForm'
import { button, openAbove, pullDown, takesTaps, useApp } from './app'
import { FINANCE } from './financeForms'
import { card, choose, chooseTab, confirm, fill, giveFile, tapOnCard } from './screen'

/**
 * The exact lists of calls compared below, such as pages 1 to 3 or an empty list, hold only if the
 * log of requests starts anew for each test.
 */
const app = useApp()
const ITEMS = 'pages/mall-r386/mine/financial-services'

/**
 * Playwright matches a name given as a string by substring, so several rows can fit. Hidden ones
 * are dropped and the first visible one is taken, as acting on two matches would throw.
 */
const row = (within: Page | Locator, name: string) =>
  within.getByRole('textbox', { name }).filter({ visible: true }).first()
/**
 * The wait is itself the assertion: it throws when no visible element with exactly this text turns
 * up in time.
 */
const reads = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor()

// Going back from the sign-in page must end at the personal centre. Ending at the finance tab
// would send the guest to sign in once more.
test('a guest who taps the finance tab signs in over the personal centre', async () => {
  const page = await app.open()
  await page.getByRole('navigation').getByRole('button', { name: '金融服务' }).tap()
  await page.waitForURL(/pages\/login/)
  await page.goBack()
  await page.waitForURL(/mall-r386\/user$/)
  // The list must not be asked for before the guest has been turned away.
  expect(await app.requests('financingProjectPage')).toEqual([])
})

test('the public list ends with its last page; the products keep only their bank after a pull', async () => {
  const page = await app.open(`${FINANCE}/apply-list-more`, '13800000001')
  // The rows of a page must be in before the scroll, or it would stop at the old bottom and ask
  // for nothing new. The second scroll, made at 40 rows, asks for page 3.
  for (const rows of [20, 40]) {
    await expect.poll(() => page.getByRole('article').count()).toBe(rows)
    await page
      .getByRole('main')
      .evaluate((main) => main.scrollTo({ top: main.scrollHeight, behavior: 'smooth' }))
  }
  await reads(page, '没有更多了')
  const asked = await app.requests('financingProjectPage')
  // An exact comparison, so a page asked for twice or a fourth page after the end fails here.
  expect(asked.map(({ params }) => params.pageNo)).toEqual(['1', '2', '3'])

  await openAbove(page, `${FINANCE}/loan-list`)
  await choose(page, '贷款银行', '云岭银行')
  await choose(page, '贷款额度', '1万以下')
  await reads(page, '暂无数据')
  await takesTaps(page)
  await pullDown(page)
  await button(page, '油茶产业贷').waitFor()
  // The pull drops the amount, which had emptied the list, and keeps the bank. That is why the
  // product comes back while bankId is still 02.
  expect(await app.lastSent('getProductListForPage.action')).toMatchObject({
    bankId: '02',
    loanAmount: '',
  })
})

test('a person gets from the tab to the form of their product, also across a reload', async () => {
  const page = await app.open(`${FINANCE}/apply-list`, '13800000004')
  await button(page, '贷款申请').tap()
  await choose(page, '贷款类型', '质押类')
  await choose(page, '贷款额度', '10万~100万')
  // Polled, because a query with the first choice alone may be the last one for a moment. The type
  // travels as its own text, the amount as a code: 10万~100万 becomes 4.
  await expect
    .poll(() => app.lastSent('getProductListForPage.action'))
    .toMatchObject({ cateName: '质押类', loanAmount: '4', bankId: '', pageNo: '1' })

  await button(page, '公益林收益权质押贷').tap()
  await reads(page, '申请条件')
  await button(page, '申请贷款').tap()
  await choose(page, '所在城市', '白鹭洲')
  await reads(page, '暂无数据')
  // This product is applied for at a branch, so a city without one must block the way on.
  expect(await button(page, '下一步').isDisabled()).toBe(true)
  await choose(page, '所在城市', '翠屏市')
  await choose(page, '办理支行', '云岭银行竹海县支行')
  await button(page, '下一步').tap()

  await row(page, '就业人口').waitFor()
  await button(page, '下一步').tap()
  await reads(page, '请选择性别')
  await choose(page, '性别', '女')
  await choose(page, '职务', '务农')
  await choose(page, '最高学历', '大专')
  await choose(page, '健康状况', '良')
  await choose(page, '请选择市', '翠屏市')
  await choose(page, '请选择县', '竹海县')
  // The picker is found by the value it shows, here the province already set. Choosing it again
  // must leave the city and county below it alone, since the next page still shows all three.
  await choose(page, '青禾省', '青禾省')
  // The 0 has to pass as a value: a check that took it for a gap would stop the later 下一步.
  await fill(page, { 就业人口: '2', 就读人口: '0', 详细地址: '万岭镇茶场路36号' })
  const relative = page.getByRole('group', { name: '家庭成员1' })
  await choose(relative, '与本人关系', '父女')
  await fill(relative, {
    姓名: '周长根',
    身份证号: '580102197608140013',
    '单位/学校': '茶场',
    职务: '场长',
    年收入: '8',
  })

  await page.reload()
  // The county is back in its picker, so the restored values are in place before the form is sent
  // on.
  await button(page, '竹海县').waitFor()
  await button(page, '下一步').tap()
  await page.waitForURL(/zy-loan-apply/)
  expect(await row(page, '家庭住址').inputValue()).toBe('青禾省翠屏市竹海县')
  // The branch is sent as 02-580302, made of the bank code 02 and the county code 580302 that are
  // also sent on their own elsewhere.
  await expect
    .poll(() => app.lastSent('saveLoanApplicationAnon'))
    .toMatchObject({ productId: '7002', bussinessId: '02-580302' })
  const saved = await app.lastSent('loanSavePerson')
  expect(saved).toMatchObject({
    fkUserId: '38600004',
    gender: '女',
    edu: '4',
    health: '402840a16d6de846016d6e00817e000d',
    areaProvince: '58',
    areaCounty: '580302',
  })
  // The relatives travel as a JSON string inside the saved profile, with the relation written
  // under two names.
  expect(JSON.parse(saved.family)).toMatchObject([{ relationShip: '父女', shipName: '父女' }])

  // A new opening has to turn the saved codes back into words, for example edu 4 into 大专.
  const later = await app.open(`${FINANCE}/information`, '13800000004')
  for (const text of ['大专', '良', '父女', '竹海县']) await reads(later, text)
})

test('an organisation’s profile is saved only with a number, and only once it was read', async () => {
  const page = await app.open(`${FINANCE}/loan-list`, '13800000002')
  await tapOnCard(page, '林农信用贷', '申请贷款')
  // The refusal sits inside an answer whose outer code is 200, so the inner code must be looked at
  // as well.
  await app.next({
    match: 'loanSelectCompany',
    reply: { code: 200, data: { code: 0, msg: '资料暂不可读' } },
  })
  await button(page, '下一步').tap()
  await confirm(page, '资料暂不可读')
  // Without the stored profile there is no button to save, as blank rows could otherwise overwrite
  // it.
  expect(await button(page, '保存').count()).toBe(0)
  await button(page, '加载失败，点此重试').tap()

  await row(page, '登记机关').fill('云岭市市场监督管理局')
  await app.next({
    match: 'saveLoanApplicationAnon',
    reply: { errorCode: 1, errorMsg: '该产品已停办' },
  })
  await button(page, '保存').tap()
  await confirm(page, '该产品已停办')
  // The application comes first and gives the number. When it is refused, the profile must not be
  // sent at all.
  expect(await app.requests('loanSaveCompany')).toEqual([])

  // Both clicks run in one task of the browser, before the page can redraw. A button that is
  // merely drawn as disabled would let the second through, so one save proves an immediate guard.
  await button(page, '下一步').evaluate((next: HTMLElement) => (next.click(), next.click()))
  await page.waitForURL(/xy-loan-apply/)
  const [saved, ...others] = await app.requests('loanSaveCompany')
  expect(others).toEqual([])
  // Only registerOrg was typed. The date and the capital come from the profile that was read, and
  // must go back with it.
  expect(saved!.params).toMatchObject({
    fkUserId: '38600002',
    registerOrg: '云岭市市场监督管理局',
    registerDate: '2016-03-18',
    paidUpCapital: '320',
  })
})

test('an outside product needs no branch and shows how to apply for it', async () => {
  const page = await app.open(`${FINANCE}/loan-detail?id=7004`, '13800000001')
  await choose(page, '所在城市', '白鹭洲')
  await reads(page, '暂无数据')
  // The tap waits for an enabled button, so it passes only if the empty list of branches does not
  // block this product.
  await button(page, '下一步').tap()
  const picture = page.getByAltText('幼林')
  // naturalWidth stays 0 until the picture has loaded and for one that fails to, so visibility
  // alone would prove less.
  await expect
    .poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth))
    .toBeGreaterThan(0)
})

test('a financing project goes from a draft to the public list, where its names are masked', async () => {
  const page = await app.open(ITEMS, '13800000004')
  await button(page, '发布+').tap()
  await row(page, '融资项目').fill('万岭高山茶园改造项目')
  await choose(page, '请选择省', '青禾省')
  await choose(page, '请选择市', '翠屏市')
  await choose(page, '融资规模', '100万－300万')
  await giveFile(button(page, '添加图片'))
  // The picture has to be in the form before the draft is saved, or the draft would go without it.
  await button(page, '删除图片').waitFor()
  // A draft may have gaps: the county is still open here, and only 提交 asks for it.
  await button(page, '保存').tap()
  await card(page, '万岭高山茶园改造项目').getByText('草稿').waitFor()

  await tapOnCard(page, '万岭高山茶园改造项目', '查看')
  await button(page, '翠屏市').waitFor()
  await button(page, '提交').tap()
  await reads(page, '请选择所在县')
  await choose(page, '请选择县', '竹海县')
  await fill(page, {
    融资用途: '茶园改造',
    融资主体: '竹海县雨禾家庭林场',
    证件号码: '580303199206180043',
    联系人: '周雨禾',
    联系方式: '13800000004',
    联系地址: '茶场路36号',
    经营范围: '茶叶种植',
  })
  await button(page, '提交').tap()
  await reads(page, '请阅读同意承诺书')
  await page.getByText('《承诺书》').tap()
  // Confirming the text of the promise counts as agreeing, since the next 提交 goes through.
  await button(page, '确定').tap()
  await button(page, '提交').tap()
  await card(page, '万岭高山茶园改造项目').getByText('待初审').waitFor()
  const sent = await app.lastSent('financing/edit')
  expect(sent).toMatchObject({ type: '1', areaCounty: '580302', financingScale: '100万－300万' })
  // No comma is allowed in the value, so the picture from the draft is sent exactly once after the
  // record was reopened.
  expect(sent.filefs).toMatch(/^\/lyjr\/[^,]+$/)
  expect(Object.keys(sent)).not.toContain('creationTime')

  await app.get('/sandbox/review-finance?phone=13800000004')
  await button(page, '金融服务').tap()
  // The list keeps the first four and last two characters of the title. The detail page gives the
  // title in full but still masks the applicant and keeps just two digits at each end of the
  // number.
  await tapOnCard(page, '万岭高山****项目', '查看')
  for (const text of ['万岭高山茶园改造项目', '竹海县雨****场', '58**************43'])
    await reads(page, text)
})

test('an organisation registers as an agency, and opens its registration again', async () => {
  const page = await app.open(`${FINANCE}/apply-list`, '13800000002')
  await openAbove(page, `${FINANCE}/agentApply`)
  await fillRegistration(page)
  await button(page, '确认提交').tap()
  await reads(page, '请上传营业执照')
  await giveRegistrationFiles(page, '调查资格', '担保资格')

  await app.next({ match: 'mediationApply', reply: { code: 500, msg: '信用代码已被登记' } })
  await button(page, '确认提交').tap()
  await confirm(page, '信用代码已被登记')
  // A refusal must leave the form filled, because it is sent again here without any new input.
  await button(page, '确认提交').tap()
  await page.waitForURL(/apply-list$/)
  const sent = JSON.parse((await app.lastSent('mediationApply')).json)
  expect(sent).toMatchObject({
    status: '1',
    orgType: 0,
    applyLawCredential: '0,2',
    lawPersonIdentity: '11010519491231002X',
  })
  expect(sent.uploadIds).toHaveLength(6)

  // The page is opened by its registerId, which the form never shows, so it is asked for with the
  // credential of the sent form.
  const own = await app.post(
    '/platform/api/vemra-admin/keldo/financing/getAgencyRegisterByfirmid',
    {
      authToken: sent.authToken,
    },
  )
  const id = (own as { data: { data: { registerId: string } } }).data.data.registerId
  await openAbove(page, `${FINANCE}/agentApply`, { id })
  await reads(page, '审核中')
  // While the registration is under review it can be read but not sent.
  expect(await button(page, '确认提交').count()).toBe(0)

  await app.get('/sandbox/review-finance?phone=13800000002&reason=材料不清晰')
  await page.reload()
  await button(page, '确认提交').tap()
  await page.waitForURL(/apply-list$/)
  const again = JSON.parse((await app.lastSent('mediationApply')).json)
  // Sending again must name the same registration rather than start another. uploadIds had 6
  // entries the first time and is empty now, as no file was added.
  expect(again).toMatchObject({ registerId: id, applyLawCredential: '0,2', uploadIds: [] })
})

test('a borrower withdraws a loan, entrusts agencies with another, and asks for a thaw', async () => {
  const page = await app.open(`${ITEMS}?index=1`, '13800000001')
  await tapOnCard(page, 'DK20268101', '撤销申请')
  await confirm(page, '确认撤销贷款申请吗？')
  await card(page, 'DK20268101').getByText('申请撤销').waitFor()

  await tapOnCard(page, 'DK20268108', '查看')
  await choose(page, '选择调查机构', '云岭市翠禾林权服务有限公司')
  await button(page, '委托具体中介').tap()
  await reads(page, '请选择评估机构')
  await choose(page, '选择评估机构', '青禾省林业调查规划设计事务所')
  await app.next({ match: 'saveAgency', reply: { code: 500, msg: '该机构暂停接单' } })
  await button(page, '委托具体中介').tap()
  await confirm(page, '该机构暂停接单')
  // The choices must outlast the refusal, as both agencies are sent without being chosen again.
  await button(page, '委托具体中介').tap()
  await card(page, 'DK20268108').getByText('待受托').waitFor()
  expect(await app.lastSent('saveAgency')).toMatchObject({
    appId: '8108',
    id1: '5001',
    id2: '5002',
  })

  await tapOnCard(page, 'DK20268117', '解冻权限')
  await page.getByRole('radio', { name: '林木采伐' }).tap()
  await page.goBack()
  // The permission chosen before going back must be forgotten: the second opening asks for it
  // again.
  await tapOnCard(page, 'DK20268117', '解冻权限')
  await button(page, '提交').tap()
  await reads(page, '请选择解冻权限')
  await page.getByRole('radio', { name: '林木采伐' }).tap()
  await button(page, '提交').tap()
  await expect
    .poll(() => app.lastSent('mortgageApplication'))
    .toMatchObject({ appId: '8117', type: '0' })
})

test('subsidies and insurances are withdrawn and deleted; a refused list closes the page', async () => {
  const page = await app.open(`${FINANCE}/apply-list`, '13800000001')
  // The page is opened above another one, which is where the refused list at the end has to lead
  // back to.
  await openAbove(page, `${ITEMS}?index=2`)
  const waiting = card(page, '待受理').first()
  // The service carries out the withdrawal but its answer is lost. The page reports a network
  // fault and must still show the new state.
  await app.next({ match: 'confirmCancel', lose: true })
  // Read before the withdrawal, because the locator looks for 待受理 anew at each use and would then
  // find another card.
  const number = await waiting.getByText('申请编号').innerText()
  await waiting.getByRole('button', { name: '撤销申请' }).tap()
  await confirm(page, '确认撤销贴息申请吗？')
  await confirm(page, '网络异常')
  await card(page, number).getByText('申请撤销').waitFor()

  await chooseTab(page, '投保申请')
  const draft = await card(page, '草稿').first().getByText('申请编号').innerText()
  await tapOnCard(page, draft, '删除')
  // Looked for inside the dialog, as the cards behind it have a button with the same word.
  await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap()
  await card(page, draft).waitFor({ state: 'detached' })

  await app.next({ match: 'getInsuranceData', reply: { code: 500, msg: '理赔服务维护中' } })
  await chooseTab(page, '理赔申请')
  await confirm(page, '理赔服务维护中')
  await page.waitForURL(/apply-list$/)
  expect((await app.lastSent('getInsuranceData')).statsUserClaimeList).toBe('8,9,10,11,12,13,15,16')
})
