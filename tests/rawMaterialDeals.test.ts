/*
 * Plays whole raw-material deals through the pages in a browser, often with two members on two
 * pages whose actions alternate on one order. Helpers carry a member from the list to a submitted
 * take or move an order out of its tab; the tests then check both what the screen shows and what
 * was last sent. Many steps need the order state left by the step before, so their sequence is
 * part of the test. Faults are queued with `app.next` ahead of the action meant to meet them.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, openAbove, useApp } from './app'
import { CONTRACTS, signWithScan } from './deals'
import { LIN, LVLING, RAW, ZHOU } from './rawMaterials'
import { card, choose, chooseTab, confirm, field, fill, giveFile, shown, tapOnCard } from './screen'

const app = useApp()

/**
 * Called bare below, so it must not depend on `this`.
 */
const { lastSent } = app
/**
 * Amounts and words are looked up inside the dialog, so the same text on the page beneath cannot
 * match.
 */
const popup = (page: Page) => page.getByRole('dialog', { name: '确认摘牌' })

/**
 * Leaves the page with the take popup open, which is where `submitTake` and the quantity checks
 * start.
 */
async function openTake(phone: string, name: string): Promise<Page> {
  const page = await app.open(`${RAW}/list`, phone)
  await button(page, name).tap()
  await button(page, '摘牌').tap()
  return page
}

async function submitTake(page: Page): Promise<void> {
  await button(page, '提交订单').tap()
  await confirm(page, '摘牌成功')
  // Waiting for the list to be back lets a caller navigate on without racing the page's own
  // change.
  await shown(page, '发布原料单')
}

/** Taps a button of an order, confirms its question and waits until the order has left the tab. */
async function step(page: Page, order: string, name: string, question: string): Promise<void> {
  await tapOnCard(page, order, name)
  await confirm(page, question)
  // `card` matches visible articles only, so a card that is merely hidden counts as detached too.
  await card(page, order).waitFor({ state: 'detached' })
}

test('a sale runs from the publishing form to the receipt', { timeout: 180_000 }, async () => {
  const NAME = '杉原木 去皮4米'
  const seller = await app.open(`${RAW}/index`, LVLING)
  await button(seller, '原料买卖挂牌').tap()
  await seller.getByRole('radio', { name: '卖出' }).tap()
  await choose(seller, '项目类型', '原木', '杉原木')
  await button(seller, '下一步').tap()
  const typed = { 商品名称: NAME, '单价（元）': '19.99', 计量单位: '根', 挂牌量: '100' }
  for (const [name, text] of Object.entries(typed)) await field(seller, name).fill(text)
  await field(seller, '项目描述').fill('当年采伐')
  await choose(seller, '原料所在地', '青禾省', '云岭市', '松溪县')
  // Submitted without a shipping address on purpose: the form has to ask for one before the
  // address is ticked.
  await button(seller, '直接提交').tap()
  await shown(seller, '请选择发货地址')
  await seller.getByRole('checkbox', { name: '青禾省云岭市松溪县' }).tap()
  await seller.getByRole('radio', { name: '卖方配货' }).tap()
  await choose(seller, '付款方式', '一次性付款')
  await seller.getByRole('radiogroup', { name: '是否生成合同' }).getByText('是').tap()
  // `giveFile` sends the same picture bytes each time; only the name and MIME type make this a
  // contract and the next file a video.
  await giveFile(button(seller, '点击上传附件'), '合同.pdf', 'application/pdf')
  await shown(seller, '重新选择')
  await giveFile(button(seller, '点击上传').last(), '货场.mp4', 'video/mp4')
  await button(seller, '点击更换').waitFor()
  await giveFile(button(seller, '点击上传').first())
  // `nth` counts from zero, so this waits for a second 点击更换: the video has one already, and the
  // picture must now have its own.
  await button(seller, '点击更换').nth(1).waitFor()
  await seller.getByText('我已阅读并同意上述条款和电子合同').tap()
  // Everything typed, chosen and uploaded has to survive the reload, because the submit follows
  // with nothing filled in again.
  await seller.reload()
  await button(seller, '直接提交').tap()
  // The deposit is a tenth of the listing's worth: 19.99 × 100 = 1999 yuan, so 199.9.
  await confirm(seller, '本次操作需要交纳保证金：199.9元')
  await chooseTab(seller, '卖挂牌')
  await card(seller, NAME).getByText('待审核').waitFor()
  // GOODSJSON is a JSON string inside the request, so it is split off and parsed before its fields
  // can be compared.
  const { GOODSJSON, ...head } = await lastSent('B2CV230001')
  expect(head).toMatchObject({ LMID: '3101', BUYORSAL: 'S', GOODS_STATE: '1', earnetMoney: '1' })
  // SAME_PRICE is the unit price in fen, 19.99 yuan as 1999, and not the total, which happens to
  // have the same digits in yuan. It must be rounded, since 19.99 * 100 in floating point falls
  // just short of 1999. TEL is expected although the test types no phone number.
  expect(JSON.parse(GOODSJSON)).toMatchObject({
    SAME_PRICE: 1999,
    ADDRESS: '803',
    TEL: LVLING,
    CONTRACT_FILE: expect.stringMatching(/^\/20063\/20201217\/TESTKEY\/.+\.pdf$/),
    MAIN_VIDEO: expect.stringMatching(/^\/20063\/20201217\/TESTKEY\/.+\.mp4$/),
  })
  // Plays the reviewer: the listing is still 待审核, and the buyer needs to find it in the list.
  await app.get(`/sandbox/review-listing?phone=${LVLING}`)

  const buyer = await openTake(ZHOU, NAME)
  await shown(buyer, '当年采伐')
  await field(buyer, '摘牌量').fill('30')
  // 30 × 19.99 = 599.7; the exact match rejects a longer number that contains these digits.
  await popup(buyer).getByText('599.7', { exact: true }).waitFor()
  await button(buyer, '提交订单').tap()
  await shown(buyer, '请选择收货地址')
  await choose(buyer, '收货地址', '青禾省翠屏市翠屏区')
  await submitTake(buyer)
  expect(await lastSent('B2CV222001')).toMatchObject({ STOCKNUM: 30, ADDRESS_KEY: '804' })

  await openAbove(buyer, `${RAW}/buy-order`)
  await step(buyer, NAME, '下一步', '此操作不可撤销')
  await chooseTab(buyer, '待发起合同')
  await tapOnCard(buyer, NAME, '发起合同')
  await field(buyer, '请输入合同附属条款').fill('运费由卖方承担')
  // Saving leaves the order in this tab, and the terms must come back when the contract is opened
  // again, before it is really started.
  await button(buyer, '保存合同').tap()
  await tapOnCard(buyer, NAME, '发起合同')
  await shown(buyer, '运费由卖方承担')
  await button(buyer, '确认发起').tap()
  // The emptied tab shows that the contract has been started, so the request can be read.
  await shown(buyer, '暂无订单')
  // GOODS_MONEY is in fen as well: 30 × 1999 = 59970, the 599.7 yuan of the popup.
  expect(await lastSent('B2CV223002')).toMatchObject({
    saveFlag: '1',
    TITLE: `${NAME}合同`,
    ATTACH: '运费由卖方承担',
    GOODS_MONEY: 59_970,
  })

  await openAbove(seller, CONTRACTS)
  await tapOnCard(seller, NAME, '修改')
  await shown(seller, '运费由卖方承担')
  await field(seller, '请输入合同附属条款').fill('运费各半')
  await button(seller, '确定').tap()
  await shown(seller, '修改成功')
  await openAbove(buyer, CONTRACTS)
  for (const party of [seller, buyer]) {
    await tapOnCard(party, NAME, '确认')
    // Without this wait the next tap could hit the list's own 确认 instead of the one on the
    // confirmation page.
    await party.waitForURL(/contract-confirm/)
    await button(party, '确认').tap()
    await party.waitForURL(/contract-list/)
  }
  await tapOnCard(buyer, NAME, '签署合同')
  await signWithScan(buyer)
  await buyer.waitForURL(/contract-list/)
  // One step back must reach the order page beneath the contract list, so confirming and signing
  // have to return to that list rather than stack another one.
  await buyer.goBack()
  await chooseTab(buyer, '待付款')
  await step(buyer, NAME, '付款', '是否确认要付款?')

  await seller.goBack()
  await button(seller, '我的卖出订单').tap()
  await chooseTab(seller, '待发货')
  await tapOnCard(seller, NAME, '卖家发货')
  await button(seller, '提交').tap()
  await shown(seller, '请上传发货凭证')
  await giveFile(button(seller, '上传凭证'))
  await giveFile(button(seller, '上传凭证'), 'licence.jpg')
  await shown(seller, 'licence.jpg')
  await button(seller, '提交').tap()
  await seller.waitForURL(/sale-order/)
  expect((await lastSent('B2CV2220014')).FILEURL).toMatch(/^[\w-]+\.jpg,[\w-]+\.jpg$/)
  // The last two uploads are the two proofs. Their bytes are identical, yet each needs an ORDERKEY
  // of its own.
  const [first, second] = (await app.requests('/gp')).slice(-2).map(({ params }) => params)
  expect(second).toMatchObject({ extend: 'AUDIT_URL', MODULE: '20063' })
  expect(second.ORDERKEY).not.toBe(first.ORDERKEY)

  await chooseTab(buyer, '待确认收货')
  await step(buyer, NAME, '确认收货完成', '是否确认收货?')
  for (const party of [seller, buyer]) {
    await chooseTab(party, '已完成')
    await button(party, NAME).tap()
    await shown(party, '订单状态：已完成')
    // The buyer picked the address by its county, but the finished order shows both parties the
    // full street.
    await shown(party, '青禾省翠屏市翠屏区青衣镇核桃湾5号')
  }
})

// Roles are reversed here: whoever takes a buy listing is the seller. The take therefore goes
// through without a delivery address being chosen.
test('the taker of a buy listing sells, and its publisher starts the contract', async () => {
  const NAME = '采购毛竹 搭棚用'
  const seller = await openTake(ZHOU, NAME)
  await popup(seller).getByText('卖出').waitFor()
  await submitTake(seller)
  await openAbove(seller, `${RAW}/sale-order`)
  await card(seller, NAME).getByText('摘牌卖出').waitFor()
  await step(seller, NAME, '下一步', '此操作不可撤销')

  const buyer = await app.open(`${RAW}/buy-order`, LIN)
  await chooseTab(buyer, '待发起合同')
  // Terms that couldn't be read must not be sent as empty ones.
  const retry = button(buyer, '加载失败，点此重试')
  await app.next({ match: 'B2CV223001', drop: true })
  await tapOnCard(buyer, '周雨禾', '发起合同')
  await confirm(buyer, '网络异常')
  await app.next({ match: 'B2CV223001', status: 502 })
  await retry.tap()
  // The two calls are the dropped one and the 502. Waiting for the second keeps the session from
  // expiring before that failure has been met.
  await expect.poll(() => app.requests('B2CV223001')).toHaveLength(2)
  await app.get(`/sandbox/expire?phone=${LIN}`)
  await retry.tap()
  await app.signIn(buyer, LIN)
  await retry.waitFor()
  // `count` does not wait, so the retry button has to be visible first for a zero to mean
  // anything.
  expect(await button(buyer, '确认发起').count()).toBe(0)

  // Unlike the failures above, this is a real answer: no contract exists yet, so the form may open
  // with empty terms.
  await app.next({ match: 'B2CV223001', reply: { result: '999999', msg: '合同不存在' } })
  await retry.tap()
  await button(buyer, '确认发起').waitFor()
})

test('before the bail the lister changes the amount, and a withdrawal returns the quantity', async () => {
  const NAME = '干香菇 林下椴木'
  const taker = await openTake(ZHOU, NAME)
  await choose(taker, '收货地址', '青禾省翠屏市翠屏区')
  await submitTake(taker)

  const lister = await app.open(`${RAW}/sale-order`, LVLING)
  await tapOnCard(lister, NAME, '修改价格')
  await button(lister, '提交').tap()
  await shown(lister, '请输入价格')
  await field(lister, '修改成交额(元)').fill('450.5')
  await button(lister, '提交').tap()
  await card(lister, NAME).getByText('￥450.5元').waitFor()

  await button(taker, NAME).tap()
  // No quantity was typed, so the popup's own 5 was taken: 1500 − 5 = 1495.
  await shown(taker, '剩余库存 1495')
  await openAbove(taker, `${RAW}/buy-order`)
  await step(taker, NAME, '撤销', '此操作不可撤销')
  // Opens the detail afresh, as the one read earlier still holds the old stock.
  await openAbove(taker, `${RAW}/detail`, { goodsId: '587006', shopId: '38600002' })
  await shown(taker, '剩余库存 1500')
})

test('a take waits for the cost of its own quantity, and a lost answer is not sent again', async () => {
  // These failures surface further down, when the address row offers a retry.
  await app.next({ match: 'B2CV230004', status: 502, times: 2 })
  const page = await openTake(ZHOU, '毛竹 眉围9寸以上')
  const total = (yuan: string) => popup(page).getByText(yuan, { exact: true })
  // The price is 18.5 each: 92.5 for the initial 5, and 185 for 10.
  await total('92.5').waitFor()
  await app.next({ match: 'B2CV230012', reply: { result: '999999', msg: '试算服务繁忙' } })
  await field(page, '摘牌量').fill('10')
  await confirm(page, '试算服务繁忙')
  // The total of the old quantity must vanish when the new cost fails, and submitting stays
  // blocked until a retry succeeds.
  expect(await total('92.5').count()).toBe(0)
  expect(await button(page, '提交订单').isDisabled()).toBe(true)
  await popup(page).getByRole('button', { name: /重试/ }).tap()
  await total('185').waitFor()

  await app.next({ match: 'B2CV230012', reply: { result: '999999', msg: '试算服务繁忙' } })
  // The cost of 1 is held back while the keyboard appends digits, making 12 and then 120. Its late
  // answer must not settle the total, which ends at 120 × 18.5 = 2220.
  const costOfOne = await holdBack(page, 'B2CV230012')
  await field(page, '摘牌量').fill('1')
  await costOfOne.sent
  await page.keyboard.type('2')
  await costOfOne.release()
  await page.keyboard.type('0')
  await total('2220').waitFor()

  await popup(page).getByRole('button', { name: '收货地址' }).tap()
  await button(page, '加载失败，点此重试').tap()
  await page.getByRole('option').first().tap()

  // The order is placed but its answer is lost: stock falls by 120 to 11880, and the single
  // request proves that nothing was resent.
  await app.next({ match: 'B2CV222001', lose: true })
  await button(page, '提交订单').tap()
  await confirm(page, '网络异常')
  await shown(page, '剩余库存 11880')
  expect(await app.requests('B2CV222001')).toHaveLength(1)
})

test('a taker without an address adds two in one county, and goes on with the take', async () => {
  const page = await openTake('13800000003', '干香菇 林下椴木')
  await shown(page, '480')
  await page.getByText('暂无地址，去添加').tap()
  for (const street of ['桥头村1号', '梅口村2号']) {
    await button(page, '新增地址').tap()
    await fill(page, { 收货人姓名: '林小溪', 联系电话: '13800000021', 详细地址: street })
    await choose(page, '所属地区', '青禾省', '云岭市', '松溪县')
    await button(page, '提交').tap()
    await page.waitForURL(/address\/address$/)
  }
  // The take must still be open underneath, since 摘牌 is not tapped again.
  await page.goBack()
  // Both addresses share a county, so the option needs the street to tell them apart; `choose`
  // matches the name exactly.
  await choose(page, '收货地址', '青禾省云岭市松溪县梅口村2号')
  await submitTake(page)
})

test('an objection holds up the deal until it is withdrawn or rejected, or closes it', async () => {
  const ORDER = '72000126'
  const buyer = await app.open(`${RAW}/buy-order`, LIN)
  const seller = await app.open(`${RAW}/objection-manage`, LVLING)
  // The objection's card is found by its amount. All three rounds use the same one, so each must
  // leave the tab before the next begins.
  const objection = '123.45元'

  // Starts from 待发货, so calling it again also proves that a withdrawn or rejected objection put
  // the order back there. The buyer must be on the order page.
  async function object(withFile = false) {
    await chooseTab(buyer, '待发货')
    await tapOnCard(buyer, ORDER, '申请异议')
    await buyer.getByRole('radio', { name: '卖方' }).tap()
    await field(buyer, '违约金额(元)').fill('123.45')
    await field(buyer, '违约说明').fill('逾期未发货')
    if (withFile) {
      // Listening has to begin before the file is given, or the request could be missed.
      const upload = buyer.waitForRequest(/upload.gp/)
      await giveFile(button(buyer, '上传附件'))
      expect((await upload).url()).toMatch(/\/gp\?extend=AUDIT_URL$/)
      await shown(buyer, '材料.jpg')
    }
    await button(buyer, '提交').tap()
    await card(buyer, ORDER).getByText('异议申请中').waitFor()
    await chooseTab(seller, '待处理')
  }

  await object()
  await button(buyer, '异议管理').tap()
  await step(buyer, objection, '撤销', '确定撤销?')
  await button(buyer, '我的买入订单').tap()

  await object()
  await tapOnCard(seller, objection, '驳回')
  // Rejecting goes through a form instead of a question, so `step` does not fit here.
  await button(seller, '提交').tap()
  await card(seller, objection).waitFor({ state: 'detached' })

  await object(true)
  expect(await lastSent('B2CV230007')).toMatchObject({ DEFAULTTYPE: '2', DEFAULTMONEY: 12_345 })
  await card(seller, objection).getByRole('button').first().tap()
  await shown(seller, '异议状态：未处理')
  const file = seller.waitForResponse(/gp_read[?&]action=down/)
  await seller.getByRole('button', { name: /\.jpg$/ }).tap()
  expect((await file).status()).toBe(200)
  await openAbove(seller, `${RAW}/objection-manage`)
  await step(seller, objection, '通过', '确定通过?')
  await chooseTab(buyer, '已关闭')
  await card(buyer, ORDER).getByText('异议已关闭').waitFor()
  await openAbove(buyer, `${RAW}/detail`, { goodsId: '587001', shopId: '38600002' })
  await shown(buyer, '剩余库存 280')
}, 120_000)

test('a reloaded form keeps its own order, whatever another window has opened', async () => {
  const page = await app.open(`${RAW}/buy-order`, LIN)
  await chooseTab(page, '待发货')
  await tapOnCard(page, '72000126', '申请异议')
  await field(page, '违约说明').fill('逾期未发货')

  // A page of the same context shares local storage with the first, so an order remembered there
  // would be overwritten by this window.
  const other = await page.context().newPage()
  await other.goto(`${app.url}/#/${RAW}/buy-order`)
  await chooseTab(other, '待付款')
  await button(other, '申请异议').first().tap()
  await shown(other, '违约方')

  await page.reload()
  await button(page, '提交').tap()
  await page.waitForURL(/buy-order/)
  expect(await lastSent('B2CV230007')).toMatchObject({
    ORDERID: '72000126',
    DEFAULTNOTE: '逾期未发货',
  })
})

test('a form that the forward key brings back has no order and sends nothing', async () => {
  const page = await app.open(`${RAW}/sale-order`, LIN)
  await chooseTab(page, '待发货')
  await button(page, '卖家发货').tap()
  await button(page, '取消').tap()
  await page.waitForURL(/sale-order/)
  // Going forward restores the route but not the order that the list had handed over.
  await page.goForward()
  await shown(page, '请从订单列表中选择订单')
  expect(await button(page, '提交').count()).toBe(0)
})
