/*
 * Plays members who publish, change, withdraw and take listings, in one browser page or in two
 * where a second person or phone is needed. The tests fill the form, answer the dialogs about the
 * bail, and compare the last request sent with what was typed and what was stored before. Lost
 * answers, held requests and reloads are placed between the steps to show that nothing is sent
 * twice or lost. The sandbox review has to run before a listing can be found by others.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { button, holdBack, openAbove, useApp } from './app'
import { EQUITY } from './deals'
import {
  card,
  choose,
  chooseFiles,
  confirm,
  field,
  fill,
  giveFile,
  pickDay,
  shown,
  tapOnCard,
  tick,
} from './screen'

const app = useApp()
const [LIN, LVLING, ZHOU] = ['13800000001', '13800000002', '13800000004']

/**
 * The same upload button occurs in several rows, so it is looked up inside the group that carries
 * the row's name.
 */
async function upload(page: Page, row: string, files: Parameters<Page['setInputFiles']>[1]) {
  await chooseFiles(
    page.getByRole('group', { name: row }).getByRole('button', { name: '点击上传' }),
    files,
  )
}

/** A file on the disk: bytes that are handed over take the browser too long on a busy machine. */
async function videoOf(megabytes: number): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), 'video-'))
  // The clean-up is registered before the file is written, so the folder is removed even if the
  // test fails later.
  onTestFinished(() => rm(folder, { recursive: true }))
  const path = join(folder, 'wood.mp4')
  // A shift by 20 multiplies by 1,048,576, so 25 gives 26,214,400 zero bytes. The content is no
  // real film; only name and size are set.
  await writeFile(path, Buffer.alloc(megabytes << 20))
  return path
}

const agree = (page: Page) => tick(page, '我已阅读并同意上述条款')

test('a member publishes a right; after the review another one finds it and takes it', async () => {
  const page = await app.open(`${EQUITY}/equity-home`, ZHOU)
  await button(page, '发布').tap()
  await page.getByRole('radio', { name: '卖出' }).tap()
  await choose(page, '项目类型', '竹林')
  await button(page, '下一步').tap()
  // Sending the untouched form is stopped at the first missing entry.
  await button(page, '直接提交').tap()
  await shown(page, '请输入名称')

  await field(page, '名称').fill('周雨禾')
  await field(page, '身份证号').fill('580303199206180043')
  await choose(page, '请选择省', '青禾省')
  await choose(page, '请选择市', '翠屏市')
  await choose(page, '请选择县', '竹海县')
  await choose(page, '权属证书类型', '不动产权证书')
  // An unknown certificate number must leave the form open for a second search. The right one
  // brings the area, from which the name of the listing is made.
  await field(page, '林权证号').fill('QH00000000')
  await button(page, '查询').tap()
  await shown(page, '该权证信息未查到，请手动输入权证信息。')
  await field(page, '林权证号').fill('QH20220005')
  await button(page, '查询').tap()
  const name = '青禾省翠屏市竹海县竹林卖出挂牌64亩'
  await shown(page, name)

  await page.getByRole('button', { name: '项目位置' }).tap()
  await page.locator('.ol-viewport').tap()
  await page.getByText(/^\d+\.\d+，\d+\.\d+$/).waitFor()
  await button(page, '确定').tap()
  await field(page, '流转期限（年）').fill('20')
  await field(page, '挂牌价格（元）').fill('76800.5')
  await choose(page, '付款方式', '一次性付款')
  await choose(page, '流转方式', '出租')
  await field(page, '请输入项目描述').fill('路通到山脚')
  // 25 megabytes exceed the limit of 20, so the file is refused in a dialog and the form goes on
  // without a video.
  await upload(page, '项目视频', await videoOf(25))
  await confirm(page, '视频文件不能大于20M')
  await upload(page, '项目主图', 'sandbox/pictures/bamboo-forest.jpg')
  // The main picture counts as uploaded only when the button offers to change it; leaving the step
  // sooner could lose it.
  await shown(page, '点击更换')

  // Neither the way back nor a page that the phone drops costs anything.
  await button(page, '上一步').tap()
  await button(page, '下一步').tap()
  await shown(page, name)
  await page.reload()
  // The entries survive the reload but the consent does not, so it has to be given again.
  await button(page, '直接提交').tap()
  await shown(page, '请勾选同意条款')
  await agree(page)
  await app.next({ match: 'B2CV221003', reply: { result: '999999', msg: '今日发布已暂停' } })
  // The first round is refused by the prepared answer, the second goes through. The bail is a
  // tenth of the price, 76800.5 / 10 = 7680.05, and has to be accepted each time.
  for (const outcome of ['今日发布已暂停', '发布完成！']) {
    await button(page, '直接提交').tap()
    await confirm(page, '本次操作需要交纳保证金：7680.05元')
    await (outcome === '发布完成！' ? shown(page, outcome) : confirm(page, outcome))
  }
  // The last of the three area codes is also sent on its own. The description travels as Base64,
  // and a plus sign in a form body is read as a space, hence the replacement in the expected
  // value.
  const sent = await app.lastSent('B2CV221003')
  expect(sent).toMatchObject({
    LMID: '03',
    GOODS_STATE: '1',
    earnetMoney: '1',
    GOODS_NAME: name,
    SAME_PRICE: '76800.5',
    AREAID: '58030200',
    AREAIDS: '58000000,58030000,58030200',
    XANDY: expect.stringMatching(/^[\d.]+,[\d.]+$/),
    DEADLINE: expect.stringMatching(/^\d{4}-12$/),
    MAIN_PIC: expect.stringMatching(/^\/20063\/20201217\/TESTKEY\//),
    GOODS_DESCRIBE: Buffer.from('路通到山脚').toString('base64').replaceAll('+', ' '),
  })
  // A new listing has no number yet; sending one would mark it as a change to an existing listing.
  expect(sent).not.toHaveProperty('GOODS_ID')
  expect(JSON.parse(sent.GOODSJSON)).toMatchObject({ PAYTYPE: '1', TREE: '毛竹' })
  await button(page, '查看发布记录').tap()
  await card(page, name).getByText('待审核').waitFor()

  await app.get(`/sandbox/review-listing?phone=${ZHOU}`)
  const buyer = await app.open(`${EQUITY}/equity-home`, LIN)
  await button(buyer, '卖挂牌').tap()
  // The list shows the price in units of ten thousand: 76800.5 becomes 7.68.
  await card(buyer, name).getByText('¥7.68万').tap()
  await button(buyer, '摘牌').tap()
  await confirm(buyer, '是否要执行下单操作?')
  await confirm(buyer, '摘牌成功')
}, 120_000)

test('an organisation mends a rejected auction, and nothing that was stored gets lost', async () => {
  const page = await app.open('pages/mall-r386/mine/project/project-list', LVLING)
  await button(page, '竞价').tap()
  await page.getByRole('tab', { name: '审核不通过' }).tap()
  await app.next({ match: 'B2CV210003', delay: 800 })
  // The template arrives as JSON in a string, and a single brace cannot be parsed. The form must
  // report this and offer a retry instead of showing fields without their template.
  await app.next({ match: 'B2CV221002', reply: { data: { data: '{' } } })
  await button(page, '编辑').tap()
  await confirm(page, '发布模板无法读取')
  await button(page, '上一步').waitFor()
  await button(page, '加载失败，点此重试').tap()

  await field(page, '起拍价（元）').fill('280000')
  await upload(page, '项目视频', await videoOf(1))
  await page.locator('video').waitFor()
  await giveFile(button(page, '点击上传附件'), '权证.pdf', 'application/pdf')
  // Waits until the attachment has been taken in, so that the reload tests a finished upload.
  await button(page, '重新选择').waitFor()
  await page.reload()
  await agree(page)
  await button(page, '保存').tap()
  await button(page, '查看发布记录').tap()
  const saved = await app.lastSent('B2CV221004')
  // Only the starting price, the video and the attachment were touched. Number, company, handler
  // and step of the auction come from the stored listing and must return unchanged.
  expect(saved).toMatchObject({
    GOODS_ID: '586043',
    GOODS_STATE: '0',
    TRADEMODE: '1',
    LMID: '03',
    APPLICATION_TYPE: '2',
    COMPANY_NAME: '松溪县绿岭林业专业合作社',
    TRANSACTOR: '902',
    PHONE: '13800000012',
    JJRANGE: 5000,
    GOODS_VIDEO: expect.stringMatching(/^\/20063\/20201217\/TESTKEY\/.+\.mp4$/),
    CERTIFICATE_FILE: expect.stringMatching(/^\/20063\/20201217\/TESTKEY\/.+\.pdf$/),
    AREAFULLNAME: '青禾省/云岭市/松溪县/竹口镇',
  })
  // Both pictures stored earlier are still there, joined by a comma.
  expect(saved.MAIN_PIC.split(',')).toHaveLength(2)

  await button(page, '竞价').tap()
  const draft = card(page, '586043')
  // A trial that gets no answer has submitted nothing, and doesn't say that it might have.
  await app.next({ match: 'B2CV221007', drop: true })
  await tapOnCard(page, '586043', '提交')
  await confirm(page, '网络')
  expect(await page.getByText('未能确认').count()).toBe(0)
  await tapOnCard(page, '586043', '提交')
  // Again a tenth, this time of the 280000 typed above.
  await confirm(page, '本次操作需要交纳保证金：28000.00元')
  await draft.getByText('待审核').waitFor()
}, 60_000)

test('a member saves a wish to buy, completes it later, and it joins the buy listings', async () => {
  const page = await app.open(`${EQUITY}/add_ware`, ZHOU)
  await button(page, '下一步').tap()
  // Saving needs far less than submitting: these two entries and the consent are enough for a
  // draft.
  await fill(page, { 名称: '周雨禾', 面积: '12.5' })
  await agree(page)
  await button(page, '保存').tap()
  await button(page, '查看发布记录').tap()
  // No province has been chosen yet, so the name starts with the kind of wood. After the change it
  // starts with the province.
  await tapOnCard(page, '用材林买入挂牌12.5亩', '编辑')

  await fill(page, { 身份证号: '580303199206180043', 流转期限: '10', 挂牌价格: '5000' })
  await choose(page, '请选择省', '青禾省')
  await choose(page, '付款方式', '分期付款')
  await pickDay(page, '挂牌截止时间')
  await button(page, '直接提交').tap()
  // Payment in instalments asks for an explanation, which the form demands before it sends
  // anything.
  await shown(page, '请输入付款说明')
  await fill(page, { 付款说明: '分两次付清' })
  await agree(page)
  await button(page, '直接提交').tap()
  // Declining the bail ends the attempt; the count of requests further down confirms that nothing
  // was published.
  await confirm(page, '本次操作需要交纳保证金：500元', '取消')

  // The price for which the bail is accepted is the one that goes out.
  const trial = await holdBack(page, 'B2CV221007')
  await button(page, '直接提交').tap()
  await trial.sent
  // While the trial is held back, two zeros are typed at the price. If they got through, 5000
  // would become 500000 after a bail of 500 had been shown.
  await field(page, '挂牌价格（元）').tap()
  await page.keyboard.type('00')
  await trial.release()
  expect(await app.requests('B2CV221003')).toEqual([])

  const sending = await holdBack(page, 'B2CV221003')
  await confirm(page, '本次操作需要交纳保证金：500元')
  await sending.sent
  // The form is left while its request is still held. The outcome must then appear on the page
  // that is shown now.
  await page.goBack()
  await page.waitForURL(/project-list/)
  await sending.release()
  await shown(page, '发布完成！')
  expect(await app.lastSent('B2CV221003')).toMatchObject({
    GOODS_ID: expect.any(String),
    BUYORSAL: 'B',
    NAME: '周雨禾',
    SAME_PRICE: '5000',
    ETIME: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:00$/),
  })

  await app.get(`/sandbox/review-listing?phone=${ZHOU}`)
  await openAbove(page, `${EQUITY}/gp-project-list`, { gpfx: 'B' })
  await card(page, '青禾省用材林买入挂牌12.5亩').getByText('¥5000').waitFor()
}, 90_000)

test('a member takes a listing off the shelf, puts it back and deletes it', async () => {
  const page = await app.open(`${EQUITY}/order`, LIN)
  // This second phone loads the listing before the change, so that it holds an outdated state
  // later on.
  const otherPhone = await app.open(`${EQUITY}/order`, LIN)
  await button(otherPhone, '我的挂牌').tap()
  await card(otherPhone, '上洋村经济林').getByText('审核通过').waitFor()
  await button(page, '我的挂牌').tap()
  const listing = card(page, '上洋村经济林')
  const action = (name: string) => listing.getByRole('button', { name })
  await action('下架').tap()
  await shown(page, '下架成功')
  // Before the reload a second tap would put it back.
  await listing
    .getByRole('button')
    .last()
    .evaluate((last: HTMLElement) => last.textContent?.includes('下架') && last.click())
  await listing.getByText('已下架').waitFor()
  // The other phone still offers to withdraw the listing. It is told of the change and shown the
  // current state, and the single request counted below shows that nothing was sent from there,
  // nor by the second tap.
  await tapOnCard(otherPhone, '上洋村经济林', '下架')
  await shown(otherPhone, '状态已变化，请查看最新状态')
  await card(otherPhone, '上洋村经济林').getByText('已下架').waitFor()
  expect(await app.requests('B2CV211010')).toHaveLength(1)

  // The listing is put back but the answer gets lost. Once the dialog is closed, the list must
  // show the state the server really has.
  await app.next({ match: 'B2CV211010', lose: true })
  await action('上架').tap()
  await page.getByRole('alertdialog').getByRole('button').tap()
  await listing.getByText('审核通过').waitFor()

  await action('删除').tap()
  await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap()
  await listing.waitFor({ state: 'detached' })
})

test('an auction whose sending a reload cuts off is looked for among the auctions', async () => {
  const page = await app.open(`${EQUITY}/order`, ZHOU)
  await openAbove(page, `${EQUITY}/add_ware`)
  await page.getByRole('radio', { name: '竞价' }).tap()
  await button(page, '下一步').tap()
  await fill(page, { 名称: '周雨禾', 面积: '33' })
  await tick(page, '我已阅读并同意上述条款')
  // The delay keeps the answer away until the page has been reloaded, so the app cannot learn the
  // outcome from it.
  await app.next({ match: 'B2CV221004', delay: 1500 })
  // The wait is set up before the tap. `postData()` is null for requests without a body, which
  // then count as no match.
  const sent = page.waitForRequest((request) => request.postData()?.includes('B2CV221004') ?? false)
  await button(page, '保存').tap()
  await sent
  await page.reload()
  // Gives the delayed request time to be finished, so that the listing exists when the member goes
  // to look for it.
  await page.waitForTimeout(1500)
  await confirm(page, '未能确认是否已提交成功', '去查看')
  // The draft was an auction, so the link must open the list of auctions, where its name is found.
  await shown(page, '用材林卖出竞价33亩')
})
