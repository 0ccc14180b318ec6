/*
 * Runs the forest-right services in a browser from filling in a form to reading the record in a
 * list. The five kinds of application go through one call, fileQueryApply, and differ in
 * applicationType: 1 transfer, 2 contract, 3 mediation, 4 credit and 5 archive. A test fills the
 * form with the shared steps, sends it, and compares the record that the service got. Prepared
 * answers and the sandbox routes bring in refusals, lost answers, reviews and an expired sign-in.
 * Further tests cover the filters of the lists and the way to the sign-in page.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, useApp } from './app'
import {
  attach,
  fillPerson,
  fillTerms,
  lookUp,
  OWN_LIST,
  SERVICES,
  within,
} from './forestRightForms'
import {
  box,
  card,
  choose,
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

/**
 * NEWCOMER must start without records: the first test expects an empty list, and at its end
 * exactly one card.
 */
const [PERSON, ORGANISATION, NEWCOMER] = ['13800000001', '13800000002', '13800000004']
const TAB = `${SERVICES}/service-list`
/**
 * The const assertion makes these pairs tuples. As plain arrays they could not be spread into the
 * name and number of fillPerson.
 */
const LIN = ['林青山', '580102198504120039'] as const
const ZHOU = ['周雨禾', '580303199206180043'] as const

/**
 * Gives the latest submission only, so it must be read after the send has been confirmed and
 * before the next one.
 */
const sent = async () => JSON.parse((await app.lastSent('fileQueryApply')).json)
const agree = (page: Page) => page.getByText('我已阅读并同意').tap()
const cards = (page: Page) => page.getByRole('article').filter({ visible: true })

/**
 * The message alone is not enough: the button must also be gone, which shows that the form has
 * closed and the next step meets the page below.
 */
async function send(page: Page, caption: string) {
  await button(page, caption).tap()
  await shown(page, `${caption}成功`)
  await button(page, caption).waitFor({ state: 'detached' })
}

test('a transfer review goes from its draft to its approval', { timeout: 180_000 }, async () => {
  const page = await app.open(OWN_LIST, NEWCOMER)
  await shown(page, '暂无数据')
  await button(page, '申请').tap()
  await button(page, '流转申请').tap()
  // Even a draft needs the agreement first, though its other gaps are not complained about here.
  await button(page, '保存').tap()
  await shown(page, '请阅读并同意申请人承诺')
  await agree(page)
  await fill(page, { 身份证件号: ZHOU[1], 住址: '万岭镇' })

  // Locators are looked up at each use, so the boxes of the second transferor and the second
  // parcel can be named before they are added.
  const [first, second] = [box(page, '流出方1'), box(page, '流出方2')]
  const parcels = [
    box(first, '标的情况1'),
    box(first, '标的情况2'),
    box(second, '标的情况1'),
  ] as const
  // A parcel is looked up for a named holder, so the lookup is turned down until the transferor
  // has a name.
  await lookUp(parcels[0], '580102010100GM00099MSY', '不动产权证书')
  await shown(page, '请输入流出方名称')
  await fillPerson(first, ...LIN)
  await within(parcels[0], '查询').tap()
  await confirm(page, '单元号/宗地号不存在')
  await lookUp(parcels[0], '580102010100GM00011MSY', '不动产权证书')
  // The answer to the lookup has to be in before the terms are filled, as it brings values into
  // the same parcel.
  await box(parcels[0], '标的坐落：').getByText('一组').waitFor()
  await fillTerms(parcels[0], '分期付款')

  await within(first, '增加标的情况').tap()
  await lookUp(parcels[1], '580102020100GM00021MSY', '林权证')
  await parcels[1].getByText('LQ20080002').waitFor()
  await fillTerms(parcels[1], '分期付款')

  await button(page, '增加流出方').tap()
  await fill(second, {
    名称: '松溪县绿岭林业专业合作社',
    身份证件号: '93580102MA0QHLY01L',
    住址: '竹口镇',
  })
  await choose(second, '身份证件类型', '营业执照')
  await choose(second, '经营类型', '集体组织')
  await fill(second, { 法定代表人: '赵长林', 电话: '13800000002' })
  // An organisation has a second row with this label, for its legal representative. The last one
  // in the box is that row.
  await field(second, '身份证件号：').last().fill('580102197909230012')
  await lookUp(parcels[2], '580102020100GJ00031MSY', '不动产权证书')
  await parcels[2].getByText('420.6').waitFor()
  await fillTerms(parcels[2], '一次性付款')

  // The registry has a word for this land kind: the check unfolds the way to its row.
  await within(first, '隐藏').first().tap()
  await button(page, '保存').tap()
  await shown(page, '请选择标的权属性质')
  await parcels[1].locator('.field-row--flawed').getByText('权属性质：').waitFor()
  await choose(parcels[1], '权属性质', '自留山')

  await attach(page, '内部决策批准材料：')
  await attach(page, '合同上传：')
  // The refused second file must not cost the first: the draft still has a contractPath.
  await app.next({ match: 'application/upload', reply: { msg: '文件过大' } })
  await giveFile(within(box(page, '合同上传：'), '上传附件'))
  await shown(page, '文件过大')
  // The whole form, with its nested parcels and its uploads, has to survive this, since nothing is
  // entered again before it is saved.
  await page.reload()
  await app.next({ match: 'fileQueryApply', reply: { code: 500, msg: '暂停受理' } })
  await button(page, '保存').tap()
  await confirm(page, '暂停受理')
  await send(page, '保存')
  const draft = await sent()
  // Arrays must agree in length here, while unnamed fields are ignored. So there are exactly two
  // transferors, with two parcels and one, and 分期付款 is sent as paymentMethod 2.
  expect(draft).toMatchObject({
    applicationType: 1,
    auditStatus: '0',
    authToken: expect.stringContaining('38600004'),
    respondentName: '周雨禾',
    carType: '1',
    contractPath: expect.stringMatching(/\.jpg$/),
    respondentList: [
      {
        display: true,
        woodlandList: [
          { rightAttribute: '2,5,6', village: '5801020101', initValue3: '桥头村', isRight: '可以' },
          { rightType: '4', paymentMethod: '2' },
        ],
      },
      { carType: '7', legalPhone: '13800000002', woodlandList: [{ warrantNum: 'QH20200003' }] },
    ],
  })
  // The agreement belongs to the form and not to the record, which is why it has to be given again
  // at each reopening below.
  expect(draft).not.toHaveProperty('agree')

  // A draft has no number yet, so its card is found by 未生成. Once submitted, the record has one
  // that begins with LQ.
  await tapOnCard(page, '未生成', '编辑')
  await agree(page)
  await send(page, '提交')
  await card(page, '待受理').waitFor()

  // With a reason the review sends the record back. Without one it moves the record on a step, and
  // two such steps lead to the approval.
  await app.post('/sandbox/review-forest-right', { phone: NEWCOMER, reason: '住址不全' })
  await chooseTab(page, '流转审核')
  await tapOnCard(page, '受理退回', '编辑')
  await fill(page, { 住址: '万岭镇茶场路36号' })
  await agree(page)
  await send(page, '提交')
  // The transferors were read from the service and sent again, and must come out just as in the
  // draft.
  expect(await sent()).toMatchObject({
    auditStatus: '1',
    address: '万岭镇茶场路36号',
    lqhtApplicationNum: expect.stringMatching(/^LQ/),
    respondentList: draft.respondentList,
  })

  await app.post('/sandbox/review-forest-right', { phone: NEWCOMER })
  await app.post('/sandbox/review-forest-right', { phone: NEWCOMER })
  await chooseTab(page, '全部')
  await card(page, '审核通过').waitFor()
  // One card after a save and two submissions: each of them changed the same record.
  expect(await cards(page).count()).toBe(1)
  expect(await button(page, '编辑').count()).toBe(0)
  await card(page, '审核通过').getByText('周雨禾').tap()
  await shown(page, '万岭镇茶场路36号')
  expect(await page.getByRole('textbox').count()).toBe(0)
  expect(await page.getByRole('button', { name: /保存|提交|上传附件/ }).count()).toBe(0)
})

test('an organisation files a contract', { timeout: 120_000 }, async () => {
  const page = await app.open(TAB, ORGANISATION)
  await button(page, '合同备案').tap()
  await shown(page, '合同备案申请')
  await fill(page, { 身份证件号: '93580102MA0QHLY01L', 住址: '竹口镇' })
  await button(page, '提交').tap()
  await shown(page, '请输入流入方法定代表人姓名')
  await fill(page, { 法定代表人: '赵长林', 电话: '13800000002' })
  // The first row with this label is the applicant's, the second its legal representative's.
  await field(page, '身份证件号：').nth(1).fill('580102197909230012')

  // The parcel of an added transferor is paid at once unless the member says otherwise.
  await button(page, '增加流出方').tap()
  // The remaining transferor moves up and becomes number 1, so the same name now finds the added
  // one.
  await within(box(page, '流出方1'), '删除').tap()
  const holder = box(page, '流出方1')
  await fillPerson(holder, ...ZHOU)
  await lookUp(holder, '580302010000GM00051MSY', '不动产权证书')
  await holder.getByText('万岭镇', { exact: true }).waitFor()
  await fillTerms(holder)

  // A changed unit number makes the earlier lookup void. The form must ask for the warrant again
  // instead of sending the values of the old parcel.
  await fill(holder, { 单元号: '580302020000GQ00052MSY' })
  await button(page, '提交').tap()
  await shown(page, '请填写标的权证编码')
  await within(holder, '查询').tap()
  await holder.getByText('龙吟镇', { exact: true }).waitFor()

  // Waiting starts before the tap, or a quick download could be missed.
  const download = page.waitForEvent('download')
  await button(page, '下载').tap()
  expect((await download).suggestedFilename()).toBe('htmb.doc')
  await attach(page, '附件材料：')
  await attach(page, '合同上传：')
  await pickDay(page, '合同时效（开始）')
  await pickDay(page, '合同时效（结束）')
  await send(page, '提交')
  // No payment was chosen for the added parcel, so the 1 is its preset.
  expect(await sent()).toMatchObject({
    applicationType: 2,
    carType: '8',
    managementType: '1',
    legalCarNumber: '580102197909230012',
    endTime: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
    respondentList: [{ woodlandList: [{ paymentMethod: '1', area: 28.5 }] }],
  })
  await cards(page).first().getByText('松***********').waitFor()
})

test('a person asks for mediation, though the sign-in ends on the way', async () => {
  const page = await app.open(TAB, NEWCOMER)
  await button(page, '纠纷调解').tap()
  await fill(page, { 身份证件号: ZHOU[1], 住址: '万岭镇' })
  await button(page, '提交').tap()
  await shown(page, '请填写纠纷情况')
  await fill(page, { 纠纷情况: '界址不清' })
  const other = box(page, '纠纷另一方1')
  await fillPerson(other, ...LIN)
  await lookUp(other, '580102010100GM00011MSY', '不动产权证书')
  await other.getByText('一组').waitFor()
  await fillTerms(other, '分期付款')
  await attach(page, '证明材料：')

  // The call is repeated with a new credential, which the record must carry too.
  await app.allowRenewal(page, NEWCOMER)
  await app.post('/sandbox/expire', { phone: NEWCOMER })
  await send(page, '提交')
  // The first call fails on the expired credential, and the one at index 1 is its repetition.
  // Comparing its token with the one inside the record shows that both were renewed.
  expect(await sent()).toMatchObject({
    applicationType: 3,
    authToken: (await app.requests('fileQueryApply'))[1]!.token,
    disputes: '界址不清',
    respondentList: [{ respondentName: '林青山', woodlandList: [{ warrantNum: 'QH20190001' }] }],
  })
  // Other members' view of the name keeps its first character: 周雨禾 becomes 周**.
  await card(page, '周**').getByText('纠纷调解').waitFor()
}, 120_000)

test('a mediation opens only with its record, and outlives a lost answer', async () => {
  const page = await app.open(OWN_LIST, PERSON)
  await chooseTab(page, '纠纷调解')
  // The code says success but there is no record in the answer. The page must treat this as a
  // failure, or it would open an empty form over a stored one.
  await app.next({ match: 'fileQueryDetail', reply: { code: 200, msg: '记录暂不可用' } })
  await tapOnCard(page, '草稿', '编辑')
  await confirm(page, '记录暂不可用')
  expect(await button(page, '保存').count()).toBe(0)
  await button(page, '加载失败，点此重试').tap()
  await box(page, '纠纷另一方1').waitFor()
  expect(await page.getByText(/上传委托授权书|合同上传/).count()).toBe(0)

  // Listened for on the context, so the download is also caught when it happens in another window.
  const opened = page.context().waitForEvent('response', (answer) => /download/.test(answer.url()))
  await within(box(page, '证明材料：'), '查看').tap()
  expect((await opened).status()).toBe(200)

  await fill(page, { 纠纷情况: '界址不清' })
  // With the answer lost, the page cannot know whether the record was taken. It says so, and asks
  // before the same form is sent a second time.
  await app.next({ match: 'fileQueryApply', drop: true })
  await button(page, '提交').tap()
  await confirm(page, '网络')
  await confirm(page, '未能确认是否已提交成功', '稍后查看')
  await button(page, '提交').tap()
  await confirm(page, '可能已提交成功', '再次提交')
  // The id of the opened record goes along, so sending twice changes one record and does not add
  // another.
  expect(await sent()).toMatchObject({
    lqhtApplicationId: '7130',
    applicationType: 3,
    disputes: '界址不清',
  })
})

test('a person asks about credit and about an archive', { timeout: 120_000 }, async () => {
  const page = await app.open(TAB, NEWCOMER)
  // A picker is found by what it shows at the moment, so after a choice the chosen name is the way
  // to open it again.
  const pick = async (shownNow: string, region: string) => {
    await choose(box(page, '地址'), shownNow, region)
  }
  async function fillInquiry() {
    await fill(page, { 身份证件号: '11010519491231002x', 地址: '万岭镇', 经办人名称: '吴晓梅' })
    await fill(page, { 查询目的: '核对', 查询内容: '全部记录' })
    await attach(page, '身份证明和委托证明：')
    await agree(page)
    await pick('请选择市', '云岭市')
    await pick('请选择县/区', '松溪县')
  }

  await button(page, '信用查询').tap()
  await fillInquiry()
  await pick('请选择乡/街道', '松源镇')
  // Another city must clear the county and the street under it. The form then asks for the region,
  // and the county picker shows its hint again.
  await pick('云岭市', '翠屏市')
  await button(page, '提交').tap()
  await shown(page, '请选择区域')
  await pick('请选择县/区', '竹海县')
  await choose(page, '查询对象', '集体组织')
  await fill(page, { 信用代码: 'N1' })
  await send(page, '提交')
  // The small x of the number is sent as typed, whereas the archive inquiry below sends a capital
  // X. The cleared street goes as an empty string, as it is not required.
  expect(await sent()).toMatchObject({
    applicationType: 4,
    loginName: 'sandbox',
    carNumber: '11010519491231002x',
    queryObjectType: '3',
    queryObjectCode: 'N1',
    city: '580300',
    county: '580302',
    countrySide: '',
  })

  await button(page, '档案查询').tap()
  await fillInquiry()
  await fill(page, { 查询对象: '茶场村档案' })
  // The form has more than one row with this label, and the last one is meant. The same holds for
  // the number below.
  await field(page, '联系电话：').last().fill('13800000012')
  await field(page, '身份证件号：').last().fill('580102199010090049')
  await send(page, '保存')
  expect(await sent()).toMatchObject({ applicationType: 5, carNumber: '11010519491231002X' })
})

test('the lists go by kind, status and page, and only the own one names its member', async () => {
  const page = await app.open(OWN_LIST, PERSON)
  // A wheel turn goes to what lies under the pointer, so it has to be over the list first.
  await page.mouse.move(180, 400)
  const scrolledTo = () => page.mouse.wheel(0, 500).then(() => cards(page).count())
  // Each poll scrolls once more and counts. With 10 rows a page, 25 takes three pages: 10, 10 and
  // 5.
  await expect.poll(scrolledTo, { timeout: 15_000 }).toBe(25)
  await shown(page, '没有更多了')

  await choose(page, '状态', '纠纷调解通过')
  await tapOnCard(page, '纠纷调解通过', '查看')
  await shown(page, '纠纷调解申请')
  await page.goBack()
  await chooseTab(page, '档案查询')
  await shown(page, '暂无数据')
  // The status chosen on the first tab still holds after the visit to a record and the change of
  // tab: the query has 7 next to the new type 5.
  expect(await app.lastSent('queryList')).toEqual({
    pageNum: 1,
    pageSize: 10,
    applicationType: 5,
    auditStatus: 7,
    authToken: expect.stringContaining('38600001'),
  })
  // From the tab of one kind the button leads straight to its form, without the choice of kinds
  // that the tab of all offers.
  await button(page, '申请').tap()
  await field(page, '查询对象：').waitFor()
  await page.goBack()

  await button(page, '林权服务').tap()
  await choose(page, '状态', '草稿')
  await card(page, '松***').getByText('合同备案').waitFor()
  // Compared as a whole, which proves that the public list is asked for without a credential. That
  // is also why its names come masked.
  expect(await app.lastSent('queryList')).toEqual({ pageNum: 1, pageSize: 10, auditStatus: 0 })
  expect(await page.getByText('林青山').count()).toBe(0)
})

test('without a sign-in the tab and the lists lead to the sign-in page', async () => {
  const guest = await app.open()
  await guest.getByRole('navigation').getByText('林权服务').tap()
  await guest.getByPlaceholder('请输入密码').waitFor()
  expect(await app.requests('queryList')).toEqual([])

  const page = await app.open(OWN_LIST, PERSON)
  await cards(page).first().getByText('林青山').tap()
  await shown(page, '申请人承诺')
  // Another window signs out.
  const other = await page.context().newPage()
  // A picture of the same origin gives access to the shared localStorage without starting the app
  // in this window.
  await other.goto(`${app.url}/static/img/empty.png`)
  await other.evaluate(() => ['token', 'userInfo'].forEach((key) => localStorage.removeItem(key)))
  await page.goBack()
  await page.getByPlaceholder('请输入密码').waitFor()
  // Going back from the sign-in page must not return to the list, which would lead to the sign-in
  // again.
  await page.goBack()
  await page.waitForURL(/mall-r386\/user/)
})
