/*
 * Drives signed-in pages side by side to check chat messages and notices: one member acts, and the
 * test waits for the effect on the other's page. Pages come from the shared `app`. A disturbance
 * is set with `app.next` before the action whose request it should hit, matched by request code,
 * and `app.requests` is read afterwards to see what went out. A wait on visible text usually comes
 * before a count, since counts don't wait.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import { CONTRACTS, EQUITY } from './deals'
import { card, chooseFiles, confirm, field, shown } from './screen'

const app = useApp()
const [LIN, LVLING, ZHOU] = ['13800000001', '13800000002', '13800000004']
const CHAT = 'pages/mall-r386/chat/http-chat'
const NOTICES = 'pages/mall-r386/message-list'
const WITH_LVLING = { toUserId: '38600002', toUserName: '绿岭合作社', rType: 'S' }
const [POLL, SEND] = ['B2CV200001', 'B2CV200002']
const NO_ANSWER = '网络异常，请稍后再试!'

const box = (page: Page) => field(page, '消息')
/**
 * The match has to be exact: 6号小班的面积核对过了吗？ is also the tail of 16号小班的面积核对过了吗？, so a looser search
 * would find both messages.
 */
const said = (page: Page, text: string) => page.getByRole('log').getByText(text, { exact: true })

/**
 * Returns when the tap is done, not when the message has arrived. Callers wait with `said` for the
 * text.
 */
async function say(page: Page, text: string): Promise<void> {
  await box(page).fill(text)
  await button(page, '发送').tap()
}

test('two members talk in words, emoji and pictures', async () => {
  const listing = { goodsId: '586001', shopId: '01' }
  const zhou = await app.open(`${EQUITY}/gp-ware-detail`, ZHOU, listing)
  const lin = await app.open(`${CHAT}-list`, LIN)
  await button(zhou, '洽谈').tap()
  await say(zhou, '杉木林还在吗？')
  await button(zhou, '表情').tap()
  await button(zhou, '[高兴]').first().tap()
  await button(zhou, '图片').tap()
  await chooseFiles(button(zhou, '相册'), [
    'sandbox/pictures/lake.jpg',
    'sandbox/pictures/logs.jpg',
  ])

  // The 4 unread are the text, the emoji and the two pictures, with a picture as the latest.
  await lin.getByRole('button', { name: /^周雨禾.*\[图片\].* 4 ?条未读/ }).tap()
  await said(lin, '杉木林还在吗？').waitFor()
  await lin.getByRole('log').getByAltText('[高兴]').waitFor()
  // The image element exists even when its file can't be loaded. `naturalWidth` rises above 0 once
  // the picture has really come, so the second one is polled for that.
  const picture = lin.getByAltText('[图片]').nth(1)
  await expect
    .poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth), { timeout: 15_000 })
    .toBeGreaterThan(0)
  await say(lin, '还在')
  await said(zhou, '还在').waitFor()
  expect(await zhou.getByAltText('[图片]').count()).toBe(2)

  expect((await app.requests(SEND))[0]!.params).toEqual({
    SIP: '1111',
    STYPE: 'C',
    RTYPE: 'S',
    RUSERID: '38600001',
    CONTENT: '{"TYPE":"text","CONTENT":"杉木林还在吗？"}',
    MSGGRP: '',
  })
}, 120_000)

test('an outage is told once, and a lost answer neither doubles a message nor loses it', async () => {
  const lin = await app.open(CHAT, LIN, WITH_LVLING)
  await shown(lin, '方便吗？')
  await app.next({ match: POLL, drop: true, times: 3 })
  await confirm(lin, NO_ANSWER)
  await lin.getByText('连接已中断').waitFor({ state: 'detached' })

  // With `lose` the message gets through and its answer goes missing. The page reports a failure,
  // yet the text must turn up in the log, and once only, as the count further down checks.
  await app.next({ match: SEND, lose: true })
  await say(lin, '周六可以')
  await confirm(lin, NO_ANSWER)
  await said(lin, '周六可以').waitFor()
  expect(await box(lin).inputValue()).toBe('')

  await app.next({ match: SEND, reply: { result: '999999', msg: '对方暂不接收消息' } })
  await say(lin, '几点？')
  await confirm(lin, '对方暂不接收消息')
  await expect.poll(() => box(lin).inputValue()).toBe('几点？')
  expect(await said(lin, '周六可以').count()).toBe(1)

  await app.next({ match: SEND, delay: 2000 })
  await say(lin, '八点见')
  // The third request follows 周六可以 and 几点？. Reloading before it has gone out would test an unsent
  // message instead of an unanswered one.
  await expect.poll(async () => (await app.requests(SEND)).length).toBe(3)
  await lin.reload()
  await said(lin, '八点见').waitFor()
  expect(await box(lin).inputValue()).toBe('')
})

test('the message being read keeps its place when older and newer ones come', async () => {
  const lin = await app.open(CHAT, LIN, WITH_LVLING)
  const lvling = await app.open(CHAT, LVLING, { toUserId: '38600001', rType: 'C' })
  await shown(lin, '方便吗？')
  const read = said(lin, '16号小班的面积核对过了吗？')
  await app.next({ match: POLL, delay: 500, times: 4 })
  // The huge negative offset is clamped to the oldest end, whether the log scrolls from 0 or, as
  // in a reversed column, through negative values. Measuring in the same call leaves no gap for a
  // message to shift the line first.
  const top = await read.evaluate((message) => {
    message.closest('[role=log]')!.scrollTop = -1e6
    return message.getBoundingClientRect().top
  })
  await said(lin, '6号小班的面积核对过了吗？').waitFor()
  await say(lvling, '周六见')
  await said(lin, '周六见').waitFor()
  expect(Math.abs((await read.boundingBox())!.y - top)).toBeLessThan(2)
})

test('发送 without a sign-in asks for one, and the text waits in the box', async () => {
  const page = await app.open(CHAT, LIN, WITH_LVLING)
  await box(page).fill('明天来看林子')
  await app.post('/sandbox/expire', { phone: LIN })
  await page.waitForURL(/pages\/login/)
  await button(page, '返回').tap()
  // This tap leads to the sign-in and sends nothing, so 发送 is tapped again afterwards with the
  // text still in place.
  await button(page, '发送').tap()
  await app.signIn(page, LIN)
  await button(page, '发送').tap()
  await said(page, '明天来看林子').waitFor()
})

test('a chat without a partner gives way to the conversations', async () => {
  const lin = await app.open(CHAT, LIN)
  await button(lin, '站内信').waitFor()
  expect(await app.requests(POLL)).toEqual([])
})

test('notices come when something happens, and open the page that they speak of', async () => {
  await app.post('/sandbox/review-listing', { id: '586042' })
  const lvling = await app.open(CONTRACTS, LVLING)
  await button(lvling, '确认').first().tap()
  await lvling.getByRole('heading', { name: '确认合同' }).waitFor()
  await button(lvling, '确认').tap()
  await lvling.getByRole('heading', { name: '确认合同' }).waitFor({ state: 'detached' })

  const lin = await app.open('', LIN)
  await openAbove(lin, NOTICES)
  // A locator is looked up anew at each use, so after `goBack` it finds the card as drawn then.
  const ofContract = card(lin, '对方已确认合同').first()
  await ofContract.getByLabel('未读').waitFor()
  await ofContract.tap()
  await lin.getByRole('tab', { name: '已确认', exact: true, selected: true }).waitFor()
  await lin.goBack()
  await card(lin, '项目审核通过').first().tap()
  await lin.waitForURL(/gp-ware-detail/)
  await shown(lin, /^上洋村新造林地/)
  await lin.goBack()
  // Without this wait the count below could be 0 merely because the list isn't back yet.
  await ofContract.waitFor()
  expect(await ofContract.getByLabel('未读').count()).toBe(0)

  await lin.getByText('上拉加载更多').filter({ visible: true }).scrollIntoViewIfNeeded()
  await shown(lin, '没有更多了')
  // Starting at 20 shows that the last request continued behind loaded notices instead of reading
  // the first page again.
  expect((await app.requests('UCS0504')).at(-1)!.params).toMatchObject({ PAGESTART: 20 })
}, 120_000)
