/*
 * Plays whole deals between members: a listing is taken, the bail paid, a contract drawn up,
 * confirmed and signed, and the order paid and transferred. Buyer and seller have pages of their
 * own, and a step on one decides what the other may do next, so the order of the steps is part of
 * what is tested. Orders move from tab to tab with their state, which is how `take` and `act` know
 * that a step has worked. `sent` gives the parameters of the requests with one code, to check what
 * the screen doesn't show.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import { CONTRACTS, EQUITY, signWithScan } from './deals'
import { card, chooseTab, confirm, shown, tapOnCard } from './screen'

const app = useApp()
const [LIN, LVLING, ZHOU, CUIHE] = ['13800000001', '13800000002', '13800000004', '13800000005']
const FIR = { name: '桥头村杉木用材林', goodsId: '586001', shopId: '01' }
/**
 * The publisher of this listing wants to buy, so whoever takes it becomes the seller. With `FIR`
 * the taker is the buyer.
 */
const WANTED = { name: '求购松溪成熟杉木林', goodsId: '586006', shopId: '38600002' }
const LONG = 120_000

const sent = async (code: string) => (await app.requests(code)).map(({ params }) => params)

/** Takes a listing from above 我的摘牌, and is back there with its order in sight. */
async function take(phone: string, listing: typeof FIR): Promise<Page> {
  const page = await app.open(`${EQUITY}/order`, phone)
  await openAbove(page, `${EQUITY}/gp-ware-detail`, listing)
  await button(page, '摘牌').tap()
  await confirm(page, '是否要执行下单操作?')
  await confirm(page, '摘牌成功')
  await chooseTab(page, '待交保')
  await card(page, listing.name).waitFor()
  return page
}

/** Carries out an action of an order, which then leaves the tab. */
async function act(page: Page, name: string, action: string, question: string): Promise<void> {
  await tapOnCard(page, name, action)
  await confirm(page, question)
  await card(page, name).waitFor({ state: 'detached' })
}

/**
 * The button on the card and the one that completes the step are both called 确认, so the heading is
 * awaited between the two taps. Unlike in `act`, the card stays in the list, and its 已确认 is the
 * sign of success.
 */
async function confirmContract(page: Page, title: string): Promise<void> {
  await tapOnCard(page, title, '确认')
  await page.getByRole('heading', { name: '确认合同' }).waitFor()
  await button(page, '确认').tap()
  await card(page, title).filter({ hasText: '已确认' }).waitFor()
}

test('two members carry a deal from the take to the transfer', { timeout: LONG }, async () => {
  const buyer = await take(ZHOU, FIR)
  // The listing's id is all that is sent; an added price or member would fail the exact
  // comparison.
  expect(await sent('B2CV222001')).toEqual([{ GOODS_ID: FIR.goodsId }])

  // The detail shows each step, and the list below it learns of them.
  await card(buyer, FIR.name).getByText('￥38.4万元').tap()
  await shown(buyer, '订单状态：待交保')
  await button(buyer, '交纳保证金').tap()
  await confirm(buyer, '确定交纳保证金？')
  await button(buyer, '发起合同').tap()
  await buyer.getByPlaceholder('合同附属条款').fill('春节前交接')
  await button(buyer, '保存合同').tap()
  await shown(buyer, '合同标题不能为空!')
  await buyer.getByPlaceholder('合同标题').fill('草稿')
  await button(buyer, '保存合同').tap()
  await button(buyer, '发起合同').tap()
  await shown(buyer, '春节前交接')
  await buyer.getByPlaceholder('合同标题').fill('杉木林合同')
  await button(buyer, '保存并提交合同').tap()
  await shown(buyer, '订单状态：合同签订中')
  // Three taps on saving led to two requests: the attempt without a title was stopped on the page.
  // Were it sent, it would land in `draft` and shift both.
  const [draft, submitted] = await sent('B2CV223002')
  expect(draft).toMatchObject({ saveFlag: '0', BFIRMID: '38600004', SFIRMID: '38600001' })
  // Everything but the title and the flag is the same as in the draft, the contract's number
  // included, so submitting continues the draft and doesn't start a second contract.
  expect(submitted).toEqual({ ...draft, TITLE: '杉木林合同', ATTACH: '春节前交接', saveFlag: '1' })
  await button(buyer, '返回').tap()
  await shown(buyer, '暂无数据')

  await openAbove(buyer, CONTRACTS)
  await confirmContract(buyer, '杉木林合同')
  const seller = await app.open(CONTRACTS, LIN)
  await tapOnCard(seller, '杉木林合同', '修改')
  const terms = seller.getByLabel('合同附属条款')
  expect(await terms.inputValue()).toBe('春节前交接')
  await terms.fill('清明前交接')
  await button(seller, '确认修改').tap()
  await confirmContract(seller, '杉木林合同')
  // The new terms have taken the buyer's confirmation back.
  await chooseTab(buyer, '待确认')
  await chooseTab(buyer, '合同')
  await confirmContract(buyer, '杉木林合同')

  await tapOnCard(buyer, '杉木林合同', '签署合同')
  await button(buyer, '确定').tap()
  await shown(buyer, '请上传合同扫描件!')
  await signWithScan(buyer)
  await card(buyer, '杉木林合同').filter({ hasText: '签署完成' }).waitFor()
  // The attempt without a scan must not have been sent, or it would be first here and have no
  // address of a file.
  const [{ OFFLINE_ATTACH_URL }] = await sent('B2CV223005')
  expect(OFFLINE_ATTACH_URL).toMatch(/^\/20063\/20201217\/TESTKEY\/.+\.jpg$/)

  for (const page of [buyer, seller]) {
    // Listening starts before the tap and is awaited after it; the other way round, a quick
    // download could be over before anyone listens.
    const download = page.waitForEvent('download')
    await tapOnCard(page, '杉木林合同', '下载合同')
    // `[^]*` also runs across line breaks, which a point wouldn't. Both members must get the
    // seller's changed terms, 清明前交接, and not the buyer's first ones.
    expect(await readFile(await (await download).path(), 'utf8')).toMatch(/周雨禾[^]*清明前交接/)
    await confirm(page, `合同下载完成，文件路径：${draft.SETNO} 正文&附属条款.txt`)
  }

  await button(buyer, '返回').tap()
  await chooseTab(buyer, '签合同完成')
  await act(buyer, FIR.name, '付款', '确定付款？')
  await chooseTab(buyer, '已付款')
  await act(buyer, FIR.name, '确认过户完成', '确认过户完成？')
  await openAbove(seller, `${EQUITY}/order`, { tabidx: 6 })
  await card(seller, FIR.name).getByText('已完成').tap()
  await shown(seller, /^FK\d+$/)
  expect(await sent('B2CV222008')).toHaveLength(1)
})

test(
  'on a buy listing the taker sells; the publisher signs and pays',
  { timeout: LONG },
  async () => {
    const seller = await take(ZHOU, WANTED)
    await card(seller, WANTED.name).getByText('卖方：周雨禾').waitFor()
    await act(seller, WANTED.name, '交纳保证金', '确定交纳保证金？')
    await chooseTab(seller, '已交保')
    await tapOnCard(seller, WANTED.name, '发起合同')
    await seller.getByPlaceholder('合同标题').fill('求购合同')
    await button(seller, '保存并提交合同').tap()
    await shown(seller, '暂无数据')

    const buyer = await app.open(CONTRACTS, LVLING)
    await confirmContract(buyer, '求购合同')
    await openAbove(seller, CONTRACTS)
    await confirmContract(seller, '求购合同')
    // Both sides have confirmed by now, so signing is due, but for the buyer alone.
    // `confirmContract` has waited for the card's new state, without which a count of 0 would
    // prove little.
    expect(await button(seller, '签署合同').count()).toBe(0)
    await chooseTab(buyer, '双方已确认')
    await tapOnCard(buyer, '求购合同', '签署合同')
    await signWithScan(buyer)
    await buyer.getByRole('heading', { name: '合同管理' }).waitFor()

    await openAbove(seller, `${EQUITY}/order`, { tabidx: 4 })
    // The seller is offered the payment and refused after confirming it. `act` can't be used here
    // because it waits for the order to leave the tab.
    await tapOnCard(seller, WANTED.name, '付款')
    await confirm(seller, '确定付款？')
    await confirm(seller, '该操作只能由买方办理')
    await openAbove(buyer, `${EQUITY}/order`, { tabidx: 4 })
    await act(buyer, WANTED.name, '付款', '确定付款？')
  },
)

test(
  'before the bail: withdrawing, a new price, and the first to pay',
  { timeout: LONG },
  async () => {
    // Several members can hold an order on one listing until somebody pays the bail. This one
    // takes first and never pays, so it ends under 已关闭 when `quick` has paid.
    const slow = await take(CUIHE, FIR)
    const leaving = await take(LVLING, FIR)
    await card(leaving, FIR.name).getByText('待交保').tap()
    await shown(leaving, '订单状态：待交保')
    await button(leaving, '撤销').tap()
    await confirm(leaving, '确定撤销订单？')
    // Another order is awaited first, to be sure that the list is drawn. On a list still loading,
    // the missing card would pass as withdrawn.
    await card(leaving, '上洋村经济林').waitFor()
    await card(leaving, FIR.name).waitFor({ state: 'detached' })

    const quick = await take(ZHOU, FIR)
    const lister = await app.open(`${EQUITY}/order`, LIN)
    // The lister sees an order of each remaining taker. The first is the one ZHOU has just placed,
    // as the new price later shows up on that page.
    await card(lister, FIR.name).first().getByRole('button', { name: '修改价格' }).tap()
    await lister.getByLabel('修改成交额').fill('便宜点')
    await button(lister, '确定').tap()
    await shown(lister, '成交额必须大于0')
    await lister.getByLabel('修改成交额').fill('12345.67')
    await button(lister, '确定').tap()
    await confirm(lister, '确认修改价格？')
    await card(lister, '￥1.23万元').waitFor()
    // The price is typed in yuan and sent in hundredths: 12345.67 becomes 1,234,567. On the card
    // it is shortened to ￥1.23万元.
    expect(await sent('B2CV222009')).toEqual([
      { ORDERID: expect.any(String), GOODS_MONEY: 1_234_567 },
    ])

    // The answer gets lost, so the list is read again rather than offering to pay once more.
    await app.next({ match: 'B2CV222004', lose: true })
    await tapOnCard(quick, FIR.name, '交纳保证金')
    await confirm(quick, '确定交纳保证金？')
    await confirm(quick, '网络')
    await shown(quick, '暂无数据')
    await chooseTab(quick, '已交保')
    await card(quick, '￥1.23万元').waitFor()
    await chooseTab(slow, '已关闭')
    await card(slow, FIR.name).getByText('已关闭').waitFor()
  },
)

test('a contract of raw materials is changed on its own page; no error page is saved', async () => {
  const page = await app.open(CONTRACTS, LIN, { tabidx: '1' })
  await card(page, 'HT72000109').getByText('原料类').waitFor()
  // The tab named in the address is asked for straight away. A lookup for a default tab before it
  // would make a second entry here.
  expect(await sent('B2CV223006')).toEqual([{ STATE: '0', pageIdx: 1, pageSize: '10' }])

  // The file answers with 404, and the page has to say so instead of saving the error's text as a
  // contract.
  await app.next({ match: 'gp_read', status: 404 })
  await tapOnCard(page, 'HT72000109', '下载合同')
  await shown(page, '下载失败')

  // The contract is handed to the other page through local storage. This is a function so that the
  // poll at the end reads the entry afresh each time; it has to be gone once the member has gone
  // back, or old data would lie there for later.
  const handed = () => page.evaluate(() => localStorage.getItem('rawMeterialOrderItemData'))
  await tapOnCard(page, 'HT72000109', '修改')
  await page.waitForURL(/raw-material\/initiate-contract/)
  expect(await handed()).toContain('HT72000109')
  await button(page, '返回').tap()
  await page.getByRole('heading', { name: '合同管理' }).waitFor()
  await button(page, '返回').tap()
  await expect.poll(handed).toBeNull()
})
