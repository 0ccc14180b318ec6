/*
 * Takes entrustments and agency registrations through their states, with the test playing both
 * sides: the member acts in the browser, while posts to the sandbox take the organisation's or the
 * reviewer's step. Such a step happens behind the page's back, so a list has to be refreshed
 * before its cards show the new state. The small helpers wrap this cycle of acting, refreshing and
 * reopening. The second test adds lost answers and incomplete replies, after which the member has
 * to find out what is stored.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { fillRegistration, giveRegistrationFiles } from './agencyForm'
import { button, pullDown, takesTaps, useApp } from './app'
import {
  attachButton,
  box,
  card,
  choose,
  chooseTab,
  confirm,
  field,
  fill,
  giveFile,
  shown,
  tapOnCard,
} from './screen'

const app = useApp()
const LIST = 'pages/mall-r386/social-service/organization-list'
const MINE = 'pages/mall-r386/mine/social-service'
const SUBMIT = 'socialServiceEntrustApply/submit'
const ZHOU = '13800000004'

const tile = (page: Page, name: string) =>
  page.getByRole('button', { name }).filter({ visible: true })

/** The organisation takes its step, and the member opens the entrustment in its new state. */
async function reopenAs(page: Page, state: string, reason?: string) {
  // With a reason the entrustment is refused; without one it moves to its next state.
  await app.post('/sandbox/review-entrustment', { phone: ZHOU, reason })
  await takesTaps(page)
  await pullDown(page)
  await tapOnCard(page, state, '编辑')
}

async function send(page: Page, text: string, state: string) {
  await button(page, text).tap()
  // The card in its new state is the proof of success: it shows that the form was left and the
  // list read again.
  await card(page, state).waitFor()
}

test('a member finds an organisation, entrusts it, mends a refusal and hands in both documents', async () => {
  const page = await app.open(LIST, ZHOU, { index: '7' })
  await card(page, '竹海县绿源种苗').tap()
  // The index in the address becomes the service type of the query, and later servieType 7 of the
  // entrustment.
  expect(await app.lastSent('agencyRegisterPage')).toMatchObject({
    gotLawCredential: '7',
    status: '3',
  })
  await button(page, '申请委托').tap()
  await shown(page, '青禾省/翠屏市/竹海县')
  await button(page, '提交委托').tap()
  await shown(page, '请填写联系人')
  await fill(page, { '联系人：': '周雨禾', 联系人电话: ZHOU, 身份证件号: '580303199206180043' })
  await choose(page, '委托类型', '种苗供应')
  await giveFile(tile(page, '身份证正面'))
  await shown(page, '上传成功')
  // A draft is checked too: with only the front of the identity card it isn't saved.
  await button(page, '保存草稿').tap()
  await shown(page, '请上传身份证反面照片')
  await giveFile(tile(page, '身份证反面'))
  // Waits for the picture itself, so that the submission below can't overtake the upload.
  await tile(page, '身份证反面').locator('img.picture').waitFor()

  await app.next({ match: SUBMIT, reply: { code: 500, msg: '该机构暂停受理' } })
  await button(page, '提交委托').tap()
  await confirm(page, '该机构暂停受理')
  // The queued refusal served one request, so the same form goes through on the second tap, with
  // nothing filled in again.
  await button(page, '提交委托').tap()
  await button(page, '申请委托').waitFor()
  // The empty id marks a new entrustment. originPlace joins the codes of province, city and county
  // in the order in which the page shows their names.
  expect(await app.lastSent(SUBMIT)).toMatchObject({
    id: '',
    organizationName: '竹海县绿源种苗有限公司',
    servieType: 7,
    servieTypeName: '种苗供应',
    originPlace: '58000000,58030000,58030200',
    firmkind: '0',
    auditStatus: '1',
  })

  await page.goBack()
  await button(page, '我的项目').tap()
  await card(page, '待接受委托').waitFor()
  await reopenAs(page, '驳回委托', '本月苗木已订完')
  await shown(page, '本月苗木已订完')
  await button(page, '选择机构').tap()
  // The organisation chosen before must be marked in the chooser until another one is picked.
  await page.getByRole('button', { name: '选择竹海县绿源种苗', pressed: true }).waitFor()
  await button(page, '选择松溪县林产品检测中心').tap()
  await send(page, '提交委托', '待接受委托')
  await card(page, '松溪县林产品检测中心').waitFor()

  await reopenAs(page, '已接受委托')
  // Each round submits first, to be told which document is missing, and then hands in just that
  // one. The contract is asked for before the record form.
  for (const name of ['委托合同', '委托备案表']) {
    await button(page, '提交资料').tap()
    await shown(page, `请上传${name}`)
    await giveFile(attachButton(page, `${name}：`))
    await box(page, `${name}：`).getByRole('button', { name: '下载' }).waitFor()
  }
  expect(await app.lastSent('frontupload')).toHaveProperty('loginName')
  await send(page, '提交资料', '材料审核中')

  await reopenAs(page, '完成委托')
  // The count of zero below means something only once the page has its content.
  await button(page, '下载').first().waitFor()
  expect(await page.getByRole('button', { name: /上传附件|提交/ }).count()).toBe(0)
})

test('entrustments are filtered and deleted by state; one that does not come opens no form', async () => {
  const page = await app.open(MINE, '13800000001')
  await card(page, '已评价').waitFor()
  expect(await button(page, '删除').count()).toBe(3)
  await button(page, '申请+').tap()
  await shown(page, '个人无法申请成为中介')

  await chooseTab(page, '草稿')
  // Until the unfiltered rows are gone, a tap could still land in the old list.
  await card(page, '已评价').waitFor({ state: 'detached' })
  // The reply claims success but carries no data. It has to count as a failure, or an empty form
  // would open over a stored draft.
  await app.next({
    match: 'socialServiceEntrustApply/detail/id',
    reply: { code: 200, msg: '操作成功' },
  })
  await tapOnCard(page, '草稿', '编辑')
  await confirm(page, '操作失败')
  await button(page, '加载失败，点此重试').tap()
  expect(await field(page, '联系人：').inputValue()).toBe('林青山')
  // The draft state is the number 0, which a test for truthiness would drop from the query.
  expect(await app.lastSent('socialServiceEntrustApply/list')).toMatchObject({ auditStatus: 0 })

  // With lose the request takes effect and only its answer is missing, as the deletion further
  // down shows: the list is empty although an error was reported.
  await app.next({ match: SUBMIT, lose: true })
  await button(page, '保存草稿').tap()
  await confirm(page, '网络异常')
  await confirm(page, '避免重复提交', '去查看')
  // What is chosen for another entrustment leaves the one below as it was.
  await tapOnCard(page, '驳回委托', '编辑')
  await button(page, '选择机构').tap()
  await button(page, '选择松溪县林产品检测中心').tap()
  await shown(page, '松溪县林产品检测中心')
  // The first step back leaves the refused entrustment, the second the list that 去查看 opened. The
  // draft's form is then on top again, with its own organisation.
  await page.goBack()
  await page.goBack()
  await shown(page, '云岭市翠禾林权服务有限公司')
  await page.goBack()
  await app.next({ match: 'socialServiceEntrustApply/remove', lose: true })
  await tapOnCard(page, '草稿', '删除')
  // The draft is saved under its existing id, and choosing an organisation in the other form has
  // sent nothing since.
  expect(await app.lastSent(SUBMIT)).toMatchObject({ id: 9100, auditStatus: '0' })
  await confirm(page, '确认删除吗？', '删除')
  await confirm(page, '网络异常')
  await shown(page, '暂无数据')
})

test('a new agency is listed once it is approved, and each of its files opens by its own link', async () => {
  const NAME = '绿岭合作社'
  const agency = await app.open(MINE, '13800000002')
  await button(agency, '申请+').tap()
  await fillRegistration(agency)
  await giveRegistrationFiles(agency, '病虫防治')
  await button(agency, '确认提交').tap()
  await card(agency, NAME).getByText('审核中').waitFor()
  const page = await app.open(LIST, ZHOU, { index: 8 })
  // Only at the end of the list does a count of zero prove that the agency isn't in it.
  await shown(page, '没有更多了')
  expect(await card(page, NAME).count()).toBe(0)

  await app.post('/sandbox/review-finance', { phone: '13800000002' })
  await button(agency, '成为中介').tap()
  await card(agency, NAME).getByText('已通过').waitFor()
  // The approval reaches the member's list only when it is read again.
  await pullDown(page)
  await card(page, NAME).tap()

  // Here the links stand below one another.
  await page.waitForURL(/organization-detail/)
  await page.setViewportSize({ width: 320, height: 640 })
  await page.reload()
  const files = { 点击查看: '展示LOGO', 委托合同模板: '委托合同模板', 委托备案表: '委托备案表' }
  for (const [link, name] of Object.entries(files)) {
    // The wait starts before the tap, or a quick response would be missed. It listens on the whole
    // context because the file may open in another tab.
    const opened = page
      .context()
      .waitForEvent('response', (file) => /anon.download/.test(file.url()))
    await button(page, link).tap()
    // The header carries the file name percent-encoded, so the Chinese name is encoded before the
    // comparison.
    expect((await opened).headers()['content-disposition']).toContain(encodeURIComponent(name))
    await page.bringToFront()
  }
})
