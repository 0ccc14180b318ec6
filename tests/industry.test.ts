/*
 * Follows the forestry directory, the associations, business figures and price reports as guests
 * and one organisation use them. Guests read masked details; the organisation files records, which
 * the sandbox then approves or rejects through review. Applications move from draft to pending to
 * rejected or approved, and the tests check that editing continues the same record instead of
 * adding another. Arranged failures must show a retry or a message and must not cost what was
 * entered.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { button, openAbove, pullDown, useApp } from './app'
import {
  card,
  chooseFiles,
  chooseTab,
  confirm,
  field,
  fill,
  giveFile,
  pickDay,
  shown,
  tapOnCard,
} from './screen'

const app = useApp()
const LVLING = '13800000002'
const CREDIT_CODE = '93580102MA0QHLY01L'
const FORESTRY = 'pages/mall-r386/forestry'
const DIRECTORY = 'selectSfOrganizationTuisongList'
const LARGEST_VIDEO = 30 * 1024 * 1024
const LONG = { timeout: 120_000 }

/**
 * With a reason the record is rejected, without one it is approved.
 */
const review = (decision: object = {}) =>
  app.post('/sandbox/review-industry', { phone: LVLING, ...decision })

/** The value behind a label of the detail shown. */
const fact = (page: Page, label: string) =>
  page.locator(`dt:text-is("${label}") + dd`).filter({ visible: true }).first().innerText()

/**
 * The filter's button bears the present choice, so this works only while 国家级 is selected. A newly
 * entered list starts with that again.
 */
async function chooseProvincial(page: Page) {
  await button(page, '国家级').tap()
  await button(page, '省级').tap()
}

/** From a file: so many bytes take too long on their way to the browser. */
async function giveVideo(page: Page, bytes: number) {
  const folder = await mkdtemp(join(tmpdir(), 'video-'))
  // Registered before the file is written, so the folder goes even if a later step fails.
  onTestFinished(() => rm(folder, { recursive: true }))
  const file = join(folder, 'introduction.mp4')
  // The file is filled with zeros: the form is only tested for its size and its ending.
  await writeFile(file, Buffer.alloc(bytes))
  await chooseFiles(button(page, '添加视频'), file)
}

async function openEnterprise(page: Page, name: string) {
  await button(page, name).tap()
  // Waiting for the heading keeps fact from reading before the detail has opened.
  await page.getByRole('heading', { name, level: 1 }).waitFor()
}

test(
  'a guest looks through the directory and reads enterprises of all three sources',
  LONG,
  async () => {
    const page = await app.open(`${FORESTRY}/forestry-list`)
    await openEnterprise(page, '杉口县云杉油茶科技有限公司')
    expect(await app.lastSent('ForestryIndustry/detail/id')).toEqual({ id: 511 })
    // The promise of play() is awaited and rejects when the video can't be played, so this line is
    // a check in itself.
    await page.locator('video').evaluate((video: HTMLVideoElement) => video.play())
    await page.goBack()
    await openEnterprise(page, '松溪县万岭竹业有限公司')
    expect(await fact(page, '联系电话：')).toBe('13*********')
    await page.goBack()

    await button(page, '上拉加载更多').dispatchEvent('click')
    await shown(page, '没有更多了')
    // Counted only after the list has said that there is no more, so the number covers the pages
    // loaded so far.
    expect(await card(page, '规上企业').count()).toBe(25)

    await chooseProvincial(page)
    await card(page, '绿岭林业专业合作社').waitFor()
    // A pull counts only when the list is at its top.
    await page.getByRole('main').evaluate((main) => main.scrollTo(0, 0))
    await pullDown(page)
    await card(page, '松溪县万岭竹业有限公司').waitFor()
    expect(await app.lastSent(DIRECTORY)).toMatchObject({ pageNum: '1', enterpriseSize: '0' })

    await button(page, '森林康养基地').tap()
    await page.getByRole('tab', { name: '森林康养基地', selected: true }).waitFor()
    await chooseProvincial(page)
    await chooseTab(page, '行业协会')
    await chooseTab(page, '示范园区')
    await openEnterprise(page, '云岭市翠禾林权服务有限公司')
    expect(await fact(page, '法定代表人姓名：')).toBe('何**')
    // The first two and the last ten characters stay readable.
    expect(await fact(page, '统一社会信用代码：')).toBe('91********MA0QHFW02B')
    await page.goBack()
    // A published park has the id of its record, which the directory doesn't know.
    await openEnterprise(page, '松溪县绿岭林业专业合作社')
    await page.goBack()

    await chooseTab(page, '行业协会')
    await tapOnCard(page, '青禾省竹产业协会', '申请加入')
    // Joining needs a member, so the guest ends up at the login.
    await page.getByPlaceholder('请输入密码').waitFor()
  },
)

test('a member reads an association, its members and its briefs', LONG, async () => {
  await app.next({ match: '/industry/member/list', reply: { code: 500, msg: '请稍候' } })
  const page = await app.open(`${FORESTRY}/association-detail`, LVLING, { id: 1 })
  await button(page, '点击预览').first().tap()
  await page.locator('.map-view').waitFor()
  // The preview opens outside this page, so the whole context is watched, and from before the tap.
  // The first page has to be brought to the front again afterwards.
  const charter = page
    .context()
    .waitForEvent('response', (file) => file.url().includes('-api/preview'))
  await button(page, '点击预览').last().tap()
  expect((await charter).status()).toBe(200)
  await page.bringToFront()

  await button(page, '加载失败，点此重试').tap()
  await button(page, '更多').tap()
  await expect.poll(() => page.locator('.members button').count()).toBe(15)

  // Words for engineers don't say that there is no record.
  await app.next({ match: 'queryForestryIndustryById', reply: { code: 500, msg: '系统异常' } })
  await button(page, '郑竹生').tap()
  await button(page, '加载失败，点此重试').tap()
  await shown(page, '家庭成员')
  expect(await fact(page, '身份证号')).toBe('58******97803120014')
  // The detail shows the number masked, so the full one must not slip out through the address
  // either.
  expect(page.url()).not.toContain('580102197803120014')
  await page.goBack()
  await button(page, '松溪县绿岭林业专业合作社').tap()
  await shown(page, '青禾省竹产业协会,云岭市林下经济协会')
  await page.goBack()

  expect(await page.locator('.brief').count()).toBe(5)
  await page.getByRole('button', { name: '三届二次理事会召开' }).tap()
  await shown(page, '详细资料可向协会秘书处索取')
})

test('an organisation enters the directory, from its draft to its video', LONG, async () => {
  const NAME = '绿岭竹业'
  const SUBMIT = 'ForestryIndustry/submit'
  const page = await app.open(`${FORESTRY}/forestry-manager`, LVLING)
  await button(page, '申请').tap()
  await button(page, '森林康养基地').tap()
  await page.getByRole('radio', { name: '龙头企业' }).tap()
  await page.getByRole('heading', { name: '龙头企业申请' }).waitFor()
  // The phone number has ten digits, one too few. The check further down expects exactly this
  // field to be refused before the draft is saved.
  await fill(page, {
    企业名称: NAME,
    统一社会信用代码: CREDIT_CODE,
    法定代表人: '赵长林',
    '联系人：': '吴晓梅',
    联系电话: '1380000001',
    联系人身份证: '580102199010090049',
    请输入企业介绍: '竹材加工',
  })
  for (const name of ['企业logo', '统一社会信用代码证', '身份证正面', '身份证反面']) {
    await giveFile(button(page, name))
    // The picture appears in its field once it has been taken, so the form isn't saved with one
    // missing.
    await button(page, name).locator('img.picture').waitFor()
  }
  await giveFile(button(page, '上传附件'), '申请表.pdf')
  await button(page, '重新上传').waitFor()
  await button(page, '确认保存').tap()
  await shown(page, '手机号格式不正确')
  await fill(page, { 联系电话: '13800000012' })
  await button(page, '确认保存').tap()
  await card(page, NAME).filter({ hasText: '待提交' }).waitFor()

  // After a reload the edit is still no second application.
  await tapOnCard(page, NAME, '编辑')
  await field(page, '企业名称：').waitFor()
  await page.reload()
  await button(page, '确认提交').tap()
  await card(page, NAME).filter({ hasText: '待审核' }).waitFor()
  // Saving, editing, reloading and submitting must still add up to one record.
  expect(await card(page, NAME).count()).toBe(1)

  await review({ reason: '请补充网址' })
  await chooseTab(page, '已驳回')
  await tapOnCard(page, NAME, '编辑')
  await shown(page, '请补充网址')
  await fill(page, { 网址: 'https://zhu.example.com' })
  await button(page, '确认提交').tap()
  // Another card of the list shows that the form has closed, so the submission is done before its
  // values are read.
  await card(page, '绿岭竹制品加工厂').waitFor()
  // Both are kept for later: the directory must show this very picture, and the last submission
  // must bear the same id.
  const { logoPic, id } = await app.lastSent(SUBMIT)
  await review()

  await openAbove(page, `${FORESTRY}/shifan-economic`, { tabidx: 0 })
  await chooseProvincial(page)
  expect(await card(page, NAME).locator('img').getAttribute('src')).toBe(logoPic)

  await openAbove(page, `${FORESTRY}/economic_service`)
  await tapOnCard(page, NAME, '编辑')
  // The limit itself is allowed: 31457280 bytes pass, and one byte more is refused.
  await giveVideo(page, LARGEST_VIDEO + 1)
  await confirm(page, '视频文件不能大于30M')
  await giveVideo(page, LARGEST_VIDEO)
  await button(page, '删除视频').waitFor()
  await button(page, '确认保存').tap()
  // The organisation already has this title by now, so saving asks whether it wants to apply
  // again. Saving alone doesn't submit, hence the tap on the card that follows.
  await confirm(page, '您已成为龙头企业，是否还要申请成为')
  await tapOnCard(page, NAME, '提交')
  await confirm(page, '确认提交吗？')
  await card(page, NAME).filter({ hasText: '待审核' }).waitFor()
  // The introduction typed in the first draft is still there, although only the video was added in
  // this edit.
  expect(await app.lastSent(SUBMIT)).toMatchObject({
    id,
    type: '1',
    auditStatus: '0',
    companyDetail: '竹材加工',
    organizationVideo: expect.stringMatching(/\.mp4$/),
  })
})

test('a closed service takes no application', async () => {
  await app.next({ match: 'detail/memory', reply: { code: 200, data: false }, times: 5 })
  const page = await app.open(`${FORESTRY}/industry-apply`, LVLING, { id: 505 })
  // The form stays readable and only loses its submit button.
  await shown(page, '申请功能未开启：')
  await shown(page, '绿岭竹制品加工厂')
  expect(await button(page, '确认提交').count()).toBe(0)
})

test('an organisation files its business data and corrects them', LONG, async () => {
  const SAVE = 'saveEconomyDataByThird'
  const thisYear = `年度：${new Date().getFullYear()}`
  const page = await app.open(`${FORESTRY}/business-list`, LVLING)
  // A form that doesn't know the record's income would save an empty one over it.
  await app.next({ match: 'queryForestryIndustryById', drop: true })
  await button(page, '经营数据上报').tap()
  await confirm(page, '网络')
  await button(page, '加载失败，点此重试').tap()
  // The income is fetched after the form opens, so it has to be there before the first submission.
  await expect.poll(() => field(page, '上年度经营收入(万元)：').inputValue()).toBe('2360.5')
  await button(page, '提交').tap()
  await shown(page, '请选择年度')
  await pickDay(page, '年度')
  await fill(page, { 产品名称: '竹笋', 上年度经营收入: '2500' })

  // Filing takes two requests, the record and then the income. Here the first succeeds and the
  // second fails.
  await app.next({ match: 'IncomeByCreditCode', reply: { code: 500, msg: '请稍候' } })
  await button(page, '提交').tap()
  await confirm(page, '经营数据已保存，上年度经营收入未能同步')
  await button(page, '提交').tap()
  await card(page, thisYear).filter({ hasText: '2500' }).waitFor()
  // The second tap repeated only the income; saving the record again could have filed it twice.
  expect(await app.requests(SAVE)).toHaveLength(1)

  // Now the enterprise record has no income, so the 2500 sent below must come from the filed data
  // themselves.
  await app.next({ match: 'queryForestryIndustryById', reply: { code: 200, data: {} } })
  await tapOnCard(page, thisYear, '修改')
  await fill(page, { 上年度产量: '6400' })
  await button(page, '提交').tap()
  await card(page, thisYear).filter({ hasText: '6400' }).waitFor()
  expect(await app.lastSent(SAVE)).toMatchObject({
    economyId: expect.stringMatching(/\d/),
    previousYearIncome: '2500',
    dataSource: '0',
  })
})

test('a price is reported, rejected and updated', LONG, async () => {
  // Without the kinds the task appears but lacks its product name, which the pull then brings.
  await app.next({ match: 'getProductType', reply: { code: 500 } })
  const page = await app.open('pages/mall-r386/price-detection/index', LVLING)
  const task = card(page, '周报').first()
  await task.waitFor()
  await pullDown(page)
  await task.getByText('毛竹').waitFor()
  await task.getByRole('button', { name: '上报' }).tap()
  await button(page, '确定').tap()
  await shown(page, '请选择采价时间')
  await pickDay(page, '采价日期')
  await page.getByRole('textbox', { name: '销售价格' }).fill('2.35')
  // The outer code reports success while the inner one refuses. The page has to heed the inner one
  // and keep the form for another attempt.
  await app.next({
    match: 'RecorderrReport',
    reply: { code: 200, msg: '操作成功', data: { code: 1, msg: '本期已截止' } },
  })
  await button(page, '确定').tap()
  await shown(page, '本期已截止')
  await button(page, '确定').tap()
  await task.getByText('待审核').waitFor()
  // Only the price was typed; quantity and variety come from the form and its task.
  expect(await app.lastSent('RecorderrReport')).toMatchObject({
    price: '2.35',
    quantity: '1',
    variety: '4',
  })

  await review({ reason: '单价偏低' })
  await page.reload()
  await task.getByRole('button', { name: '更新' }).tap()
  await shown(page, '单价偏低')
  await button(page, '增加').first().tap()
  await button(page, '确定').tap()
  await task.getByText('待审核').waitFor()
  // The update names the existing report by its id. One step up gives 0.1 and not 2.45, so the
  // price starts anew and isn't carried over from the rejected report.
  expect(await app.lastSent('ReportUpdate')).toMatchObject({ id: '9101', price: '0.1' })
})
