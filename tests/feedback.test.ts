/*
 * Follows a question through its answers and replies, and a complaint from filing to deletion,
 * with answers of the server delayed, lost or refused on the way. The main concern is text that
 * may or may not have arrived: it must neither be sent twice nor vanish. Requests are read back
 * with `sent` to compare repeated attempts. Rows of the complaint list hide their buttons until
 * they are swiped, which `swipeAndTap` does with real touch events.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, pullDown, takesTaps, useApp } from './app'
import { card, choose, chooseTab, confirm, giveFile, shown } from './screen'

const app = useApp()
const [LIN, ZHOU] = ['13800000001', '13800000004']
const BOARD = 'pages/mall-r386/answer-question/answer-question'
const COMPLAINTS = 'pages/mall-r386/complaint-report'

const sent = async (path: string) => (await app.requests(path)).map(({ params }) => params)

/**
 * 点击更换 marks the end of the upload. A form that already holds a picture shows it from the start,
 * so the wait means something for the first picture only.
 */
async function addPicture(page: Page, tile: string): Promise<void> {
  await giveFile(page.getByText(tile, { exact: true }))
  await shown(page, '点击更换')
}

test('a member asks, another answers, the first replies, and a guest reads along', async () => {
  const title = '荒山可以流转吗？'
  const zhou = await app.open(BOARD, ZHOU)
  await button(zhou, '立即提问').tap()
  await zhou.getByPlaceholder('问题描述').fill(title)
  await zhou.getByPlaceholder('问题补充').fill('大约50亩')
  await button(zhou, '确认提交').tap()
  await shown(zhou, '问题分类不能为空')
  await choose(zhou, '分类', '土地流转')
  await addPicture(zhou, '附件')
  await button(zhou, '确认提交').tap()
  await confirm(zhou, '确认提交吗？')
  await zhou.getByRole('button', { name: title }).waitFor()
  // The single entry also shows that the attempt without 分类 was stopped before anything was sent.
  expect(await sent('frontsubmit')).toMatchObject([
    { firmId: '38600004', questionTypeCode: '0001', questionTypeName: '土地流转' },
  ])

  const lin = await app.open(BOARD, LIN)
  await lin.getByRole('button', { name: title }).tap()
  await lin.getByPlaceholder('在此输入评论内容…').fill('可以的')
  // The answer is held back so that the reload falls between sending and hearing of it. The page
  // then can't tell whether the comment arrived, and keeps 发送 locked until the answers have been
  // looked at.
  await app.next({ match: 'memberComent/submit', delay: 2000 })
  await button(lin, '发送').tap()
  await expect.poll(async () => (await sent('memberComent/submit')).length).toBe(1)
  await lin.reload()
  await shown(lin, '请先查看答复')
  expect(await button(lin, '发送').isDisabled()).toBe(true)
  await card(lin, '可以的').waitFor()
  const answerBox = lin.getByPlaceholder('在此输入评论内容…')
  await expect.poll(() => answerBox.inputValue()).toBe('')

  // The same words, cut off, aren't taken for those that have arrived.
  await answerBox.fill('可以的')
  await app.next({ match: 'memberComent/submit', drop: true })
  await button(lin, '发送').tap()
  await confirm(lin, '网络异常')
  await shown(lin, '请先查看答复')
  // A trial tap waits until the button could be tapped but doesn't tap it, so this checks the
  // unlocking without sending the words.
  await button(lin, '发送').tap({ trial: true })
  expect(await answerBox.inputValue()).toBe('可以的')

  await zhou.getByRole('button', { name: title }).tap()
  await button(zhou, '回复').tap()
  await zhou.getByPlaceholder('回复林青山').fill('要什么手续？')
  await app.next({ match: 'memberComent/submit', reply: { code: 500, msg: '发言太频繁' } })
  await button(zhou, '发送').tap()
  await confirm(zhou, '发言太频繁')
  // The text isn't typed again: a refusal has to leave it, and the person it replies to, as they
  // were.
  await button(zhou, '发送').tap()
  await shown(zhou, '@林青山要什么手续？')

  // A reply that was begun and called off has no part in the next answer.
  await button(zhou, '回复').last().tap()
  await button(zhou, '取消').tap()
  await zhou.getByPlaceholder('在此输入评论内容…').fill('谢谢大家')
  await button(zhou, '发送').tap()
  await card(zhou, '谢谢大家').waitFor()
  // The refused attempt lies before these two, so the last two are the reply that went through and
  // 谢谢大家. Replying directly to an answer names that answer as both parent and grandparent.
  const [reply, answer] = (await sent('memberComent/submit')).slice(-2)
  expect(reply).toMatchObject({ grandfatherId: reply.parentId, replyUserId: '38600001' })
  expect(answer).toMatchObject({ parentId: '', grandfatherId: '', replyUserId: '' })

  // The list of words arrives after the answers. The masked text is read once, without polling, so
  // an answer shown before its words are known would be caught unmasked.
  await app.next({ match: 'sensitiveWord/list', delay: 800 })
  const guest = await app.open(BOARD)
  await shown(guest, '回答：谢谢大家')
  expect(await guest.getByText('有人说能').innerText()).toContain('****')
  await chooseTab(guest, '热门问答')
  await guest.getByRole('button', { name: /^3 ?回答/ }).tap()
  await guest.getByPlaceholder('在此输入评论内容…').tap()
  await button(guest, '发送').tap()
  await guest.waitForURL(/pages\/login/)
  expect((await sent('listTwo')).at(-1)).toMatchObject({ newSort: '', popuSort: 'popu' })
}, 120_000)

/**
 * Swipes a row to the left through the browser's debugging protocol, since Playwright's own
 * touchscreen can tap but not drag. The finger goes from 320 to 100 at half the row's height, and
 * `touchEnd` must carry no points.
 */
async function swipeAndTap(page: Page, row: string, action: string): Promise<void> {
  await takesTaps(page)
  const { y, height } = (await card(page, row).boundingBox())!
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x ? [{ x, y: y + height / 2 }] : [],
    })
  await touch('touchStart', 320)
  for (const x of [280, 200, 100]) await touch('touchMove', x)
  await touch('touchEnd')
  const last = card(page, row).getByRole('button').last()
  // The row slides after the finger has left. It is at rest when the last button's right edge
  // meets the edge of the window; a tap before that could hit the wrong button or none.
  await expect
    .poll(() => last.evaluate((each) => innerWidth - each.getBoundingClientRect().right))
    .toBe(0)
  await card(page, row).getByRole('button', { name: action, exact: true }).tap()
}

test('a complaint is filed once, submitted, read with its result, changed and deleted', async () => {
  const page = await app.open(`${COMPLAINTS}/complainList`, ZHOU)
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ longitude: 106.62, latitude: 26.58 })
  await shown(page, '还没有投诉举报')
  await openAbove(page, `${COMPLAINTS}/complaint-report`)
  await button(page, '确认提交').tap()
  await shown(page, '举报理由不能为空')
  await choose(page, '举报理由', '虚假挂牌')
  await page.getByPlaceholder('身份证号码').fill('580303199206180043')
  await page.getByPlaceholder('联系电话').fill(ZHOU)
  await page.getByPlaceholder('电子邮箱').fill('yuhe@example.com')
  await addPicture(page, '信访证据')
  // The complaint is stored but its answer is lost, so the member will try again after the reload
  // without knowing that it is there.
  await app.next({ match: 'memberComplaint/submit', lose: true })
  await button(page, '确认提交').tap()
  await confirm(page, '确认提交吗？')
  await shown(page, '网络异常')
  await page.reload()
  await confirm(page, '请再试一次')
  await button(page, '确认提交').tap()
  await confirm(page, '确认提交吗？')
  await card(page, '待提交').waitFor()
  const [lost, repeated] = await sent('memberComplaint/submit')
  // The second attempt repeats the first in full, `complaintCode` included. A fresh code would
  // make it look like another complaint.
  expect(repeated).toEqual(lost)
  expect(lost).toMatchObject({ complainerName: '周雨禾', usercode: '38600004', dealStatus: '0' })
  expect(lost.complaintCode).toMatch(/^58\d{4}0602\d{8}$/)

  await swipeAndTap(page, '待提交', '提交')
  await card(page, '待处理').waitFor()
  await app.post('/sandbox/review-complaint', { phone: ZHOU })
  await pullDown(page)
  await card(page, '已核实并处理').getByText('虚假挂牌').tap()
  await shown(page, 'yuhe@example.com')
  expect(await page.getByRole('textbox').or(button(page, '确认提交')).count()).toBe(0)
  await page.goBack()

  await swipeAndTap(page, '已处理', '编辑')
  await page.getByPlaceholder('事由详述').fill('该项目仍在挂牌。')
  await button(page, '确认提交').tap()
  await confirm(page, '确认提交吗？')
  await page.waitForURL(/complainList/)
  // A change sends the whole complaint again under its old code with the new text. `dealStatus` is
  // '0' as at first, and the complaint is back under 待提交 in the next step.
  expect(await app.lastSent('memberComplaint/submit')).toEqual({
    ...lost,
    complaintDetail: '该项目仍在挂牌。',
  })

  await swipeAndTap(page, '待提交', '删除')
  // The row has a 删除 of its own, so the search is limited to the dialog.
  await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap()
  await shown(page, '还没有投诉举报')
}, 120_000)
