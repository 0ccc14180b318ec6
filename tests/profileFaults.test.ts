/*
 * Checks what the profile forms do when parts of their data cannot be read or saved. Each test
 * queues a failing answer for a chosen request, works the form, and then counts with `timesSent`
 * how often each part went out. The counts are the point: a part that was accepted must not be
 * sent twice, and a part that failed must be sent again. An answer has to be queued after earlier
 * requests of the same kind are done, because the next matching request uses it up.
 */
import { expect, test } from 'vitest'
import { button, useApp } from './app'

const app = useApp()
const MINE = 'pages/mall-r386/mine'
const PERSON = '13800000001'
const ORGANISATION = '13800000002'
const NEWCOMER = '13800000003'

const RETRY = '加载失败，点此重试'
const READ_RECORD = 'queryForestryIndustryById'
const SAVE_RECORD = 'confirmSubmitC'
const SAVE_ENTRY = 'editByUnifiedSocialCreditCode'
const SAVE_POINT = 'addMonitorPointByWebSite'
const REFUSED = { code: 500, msg: '服务维护中' }

/**
 * Counts the recorded requests for each text and returns the numbers in the order of the
 * arguments, so the expected lists below read in that order.
 */
const timesSent = (...matches: string[]) =>
  Promise.all(matches.map(async (match) => (await app.requests(match)).length))

// A row names the page, the request that fails, its answer, and the button that must be missing
// meanwhile. Both an answer without data and an open refusal count as failures.
test.each([
  ['my-info', 'MT1113', {}, '提交'],
  ['my-info', 'MT1120', {}, '提交'],
  ['my-info', 'MT1120', { data: { essentialInfo: { CHECKFLAG: 2 } } }, '提交'],
  ['userInfo?canEdit=true', 'MT1120', {}, '继续上传证件图片'],
  ['complete-info', 'MT1120', {}, '确认'],
  ['complete-info', READ_RECORD, REFUSED, '确认'],
])('%s offers nothing to send while %s answers %j', async (route, match, reply, send) => {
  const page = await app.open('', PERSON)
  // The app asks for the account as it starts, too.
  await expect.poll(() => timesSent('MT1120'), { timeout: 15_000 }).toEqual([1])
  // Queued any earlier, the answer would go to the request made at the start and the page would
  // load normally.
  await app.next({ match, reply })
  await page.goto(`${app.url}/#/${MINE}/${route}`)
  await button(page, RETRY).waitFor()
  expect(await button(page, send).count()).toBe(0)

  // The prepared answer is used up, so the second attempt gets the real data and the button
  // appears.
  await button(page, RETRY).tap()
  await button(page, send).waitFor()
  expect(
    await page
      .getByLabel(/用户名称|姓名/)
      .first()
      .inputValue(),
  ).toBe('林青山')
})

test('parts of a profile that fail are named and sent again without the rest', async () => {
  await app.next({ match: 'MT1113', reply: {} })
  await app.next({ match: 'monitorPointListByThird', reply: REFUSED })
  const page = await app.open(`${MINE}/my-info`, ORGANISATION)
  // Two parts have failed, so the page is complete only when the second retry button is there.
  await page.getByText(RETRY).nth(1).waitFor()
  await button(page, RETRY).first().tap()
  await button(page, '监测点类型 毛竹').waitFor()

  // The points are refused twice and the record fails once. The first sending leaves both open,
  // the first repetition settles the record, the second the points: 1 profile, 2 records, 3
  // points.
  await app.next({ match: SAVE_POINT, reply: REFUSED, times: 2 })
  await app.next({ match: SAVE_RECORD, status: 502 })
  await button(page, '提交').tap()
  await page.getByText('监测点未能提交：服务维护中').waitFor()
  await page.getByText('未能确认产业服务资料是否已提交').waitFor()
  await page.getByText('资料审核中').waitFor()
  expect(await button(page, '提交').count()).toBe(0)

  await button(page, '重新提交').tap()
  await page.getByText('未能确认产业服务资料是否已提交').waitFor({ state: 'detached' })
  // While the points are still open, no success may be announced.
  expect(await page.getByText('提交成功').count()).toBe(0)
  await button(page, '重新提交').tap()
  await page.waitForURL(/mall-r386\/home/)
  expect(await timesSent('MT111E', SAVE_RECORD, SAVE_POINT)).toEqual([1, 2, 3])
})

test('a profile waits for a signal; when its answer gets lost, it is not sent twice', async () => {
  const page = await app.open(`${MINE}/my-info`, ORGANISATION)
  await button(page, '监测点类型 毛竹').waitFor()
  // A trial tap waits until the button can be pressed but does not press it, so all the form needs
  // has loaded before the connection goes.
  await button(page, '提交').tap({ trial: true })
  await page.context().setOffline(true)
  await button(page, '提交').tap()
  await button(page, '确定').tap()
  await page.context().setOffline(false)
  // The profile reaches the server but its answer does not come back. The attempt made offline
  // never arrived, so one request in all is the proof that nothing was repeated.
  await app.next({ match: 'MT111E', lose: true })
  await button(page, '提交').tap()
  await button(page, '确定').tap()
  await page.waitForURL(/mall-r386\/home/)
  expect(await timesSent('MT111E', SAVE_RECORD)).toEqual([1, 1])
})

test('a part that a reload has cut off can be sent again', async () => {
  const page = await app.open(`${MINE}/my-info`, ORGANISATION)
  await app.next({ match: SAVE_RECORD, delay: 1500, drop: true })
  await button(page, '提交').tap()
  // The reload may come only after both requests have gone out; the delay of 1.5 seconds keeps the
  // second one unanswered until then.
  await expect.poll(() => timesSent('MT111E', SAVE_RECORD)).toEqual([1, 1])
  await page.reload()
  await page.getByText('未能确认产业服务资料是否已提交').waitFor()
  await button(page, '重新提交').tap()
  await page.waitForURL(/mall-r386\/home/)
  expect(await timesSent('MT111E', SAVE_RECORD)).toEqual([1, 2])
})

test('the directory is asked by what the account has stored, whatever was typed', async () => {
  const page = await app.open(`${MINE}/my-info`, ORGANISATION)
  // Twelve characters three times make 36, and the field must keep them all.
  const longName = '松溪县绿岭林业专业合作社'.repeat(3)
  await page.getByLabel('企业名称').fill(longName)
  expect(await page.getByLabel('企业名称').inputValue()).toBe(longName)
  // This number is typed but never sent, so the directory must still be searched by the stored
  // one. The authority of the stored organisation shows that it was.
  await page.getByLabel('企业证件号').fill('91580104MA0QHFW02B')
  await button(page, '完善资料').tap()
  expect(await page.getByLabel('登记机关').inputValue()).toBe('松溪县市场监督管理局')

  await app.next({ match: SAVE_ENTRY, reply: REFUSED })
  await button(page, '确认').tap()
  await page.getByText('机构名录信息未能提交：服务维护中').waitFor()
  await button(page, '重新提交').tap()
  await page.getByText('提交成功').waitFor()
  expect(await timesSent('MT111E', SAVE_RECORD, SAVE_ENTRY)).toEqual([1, 1, 2])

  // Under review now: the number that was never sent must not pass for the stored one.
  await page.goBack()
  await page.getByText('资料审核中').waitFor()
  await page.getByText('93580102MA0QHLY01L').filter({ visible: true }).waitFor()
})

test('a first directory record sends no empty profile to review', async () => {
  // This too is code 500, but it says that no record exists yet. The form therefore opens empty
  // instead of offering a retry.
  await app.next({ match: READ_RECORD, reply: { code: 500, msg: '未查询到相关数据' } })
  const page = await app.open(`${MINE}/complete-info`, NEWCOMER)
  await page.getByLabel('用户名称').fill('林小溪')
  await button(page, '确认').tap()
  await page.getByText('提交成功').waitFor()
  expect(await timesSent('MT111E', SAVE_RECORD)).toEqual([0, 1])
})
