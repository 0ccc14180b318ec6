/*
 * Fills in subsidy applications and follows them through saving, reopening, refusal, withdrawal
 * and submission. The helpers are layered: apply opens an empty form, fillVoucher enters a loan
 * and hands its settlement period to fillSettlement, and submit taps the button and picks the
 * department. What the form sends is read back through lastSent and compared with the ids
 * collected during the uploads and with sums that follow from the chosen days. Amounts and days
 * therefore depend on each other: changing one changes the expected figures.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import { attach, chooseDepartment, FINANCE, ORGANISATION, PERSON, upload } from './financeForms'
import { box, card, choose, confirm, field, fill, pickDay, shown, tapOnCard, tick } from './screen'

const app = useApp()

const ITEMS = 'pages/mall-r386/mine/financial-services?index=2'
const lastSent = () => app.lastSent('submitDiscountInfo')

/** From the finance tab over the guide to a new form. */
async function apply(phone: string): Promise<Page> {
  const page = await app.open(`${FINANCE}/apply-list`, phone)
  await button(page, '贴息申请').first().tap()
  // The letter is fetched by the test process and not the browser, so its href has to be resolved
  // against the app's address first.
  const letter = await page.getByRole('link', { name: '补助承诺书' }).getAttribute('href')
  expect(await (await fetch(new URL(letter!, app.url))).text()).toContain('承诺人')
  await button(page, '申请贴息').tap()
  await shown(page, '申请人信息')
  return page
}

/**
 * A string name matches part of a button's name, so one label can hit several buttons. Narrow the
 * search with the box passed in.
 */
const opener = (within: Locator, label: string) => within.getByRole('button', { name: label })

/** For the while of the pick it is that day, so the subsidy's year is known too. */
async function pickOn(within: Locator, label: string, day: string) {
  const { clock } = within.page()
  // Noon keeps clear of midnight, where a small shift in time would change the day.
  await clock.setSystemTime(`${day}T12:00`)
  await pickDay(within, label)
  // Vue ignores events that seem older than their listeners.
  await clock.setSystemTime(Date.now())
}

/**
 * The start has to be picked before the end, since an end before its start is refused.
 */
async function fillSettlement(voucher: Locator, start: string, end: string) {
  await attach(voucher, '结息单：')
  await fill(voucher, { 结息金额: '0.5' })
  await pickOn(voucher, '结息起止期限（起）', start)
  await pickOn(voucher, '结息起止期限（止）', end)
}

/**
 * The settlement comes last because picking a loan period empties it. The voucher number is made
 * from the amount, JJ50 for 50, so that it can be recognised in what is sent.
 */
async function fillVoucher(voucher: Locator, amount: string) {
  await field(voucher, '借款凭证:').fill(`JJ${amount}`)
  await fill(voucher, { 借款凭证金额: amount })
  await pickOn(voucher, '借款期限（起）', '2025-02-01')
  await pickOn(voucher, '借款期限（止）', '2025-12-31')
  await fillSettlement(voucher, '2025-08-01', '2025-10-12')
}

async function lookUp(contract: Locator, number: string) {
  // The colon matters: the half-width one belongs to the text field for the number, while the file
  // row of the same name ends in a full-width one.
  await field(contract, '借款合同编号:').fill(number)
  await opener(contract, '查询').tap()
}

/**
 * The department is asked for after the tap, before anything is sent. Saving doesn't ask for it.
 */
async function submit(page: Page) {
  await button(page, '提交').tap()
  await chooseDepartment(page)
}

const agree = (page: Page) => tick(page, '我已阅读并同意')

test('a person saves two contracts, finds all of it again and submits it', async () => {
  const page = await apply(PERSON)
  await fill(page, { 联系地址: '桥头村12号', 经办人姓名: '林小溪' })
  await page.getByRole('checkbox', { name: '申请人与经办人为同一人' }).tap()
  // The ids are kept in the order of the rows, as uploadIds is compared with this array element by
  // element.
  const ownFiles = [
    await upload(button(page, '身份证正面')),
    await upload(button(page, '身份证反面')),
    await attach(page, '征信报告：', '征信.jpg'),
    await attach(page, '贷款贴息补助承诺书：'),
  ]

  const found = box(page, '借款信息1')
  await lookUp(found, '123')
  await confirm(page, '未查询到该借款合同')
  await lookUp(found, '58010220250318000101')
  await found.getByText('工业原料林').waitFor()
  // A contract that was looked up doesn't offer this field.
  expect(await field(found, '项目所在地:').count()).toBe(0)
  await attach(found, '借款用途佐证：', '错的.jpg')
  // Of the two files in the row only the member's own offers it.
  await opener(box(found, '借款用途佐证：'), '删除').tap()
  const report = await attach(found, '上传验收报告：', '验收.jpg')
  await fill(found, { 当年投入: '120', 历年投入: '0' })
  await fillVoucher(box(found, '借款凭证1'), '50')
  await found.getByRole('radio', { name: '分期还款' }).tap()
  // Without exact the name would also match a longer one such as 增加借款信息.
  await found.getByRole('button', { name: '增加', exact: true }).tap()
  // Only the settlement is filled in for the second voucher; the first one's number, JJ50, is
  // expected to appear there by itself.
  await fillSettlement(box(found, '借款凭证2'), '2025-10-13', '2025-12-31')

  await button(page, '增加借款信息').tap()
  const typed = box(page, '借款信息2')
  await choose(typed, '银行名称', '云岭银行')
  // The contract number has to stay text all the way, or 0042 would lose its zeros.
  await fill(typed, {
    借款合同金额: '10.1',
    借款合同编号: '0042',
    项目总规模: '30',
    当年投入: '10',
  })
  await pickOn(typed, '合同开始时间', '2025-01-10')
  await pickOn(typed, '合同结束时间', '2025-12-31')
  for (const label of ['借款合同编号', '借款用途佐证', '上传验收报告'])
    await attach(typed, `${label}：`)
  await choose(typed, '贷款类型', '林业小额贷款')
  await choose(typed, '项目名称', '营造林')
  await choose(typed, '项目类型', '森林抚育')
  // Another project name must replace the type chosen under the former one. Waiting for 林下种植 shows
  // that the dependent choice has followed.
  await choose(typed, '项目名称', '林下经济')
  await typed.getByText('林下种植').waitFor()
  await fillVoucher(box(typed, '借款凭证1'), '10')
  // A day that is confirmed as it was empties none of those that depend on it.
  await pickDay(typed, '合同结束时间')
  await pickDay(typed, '借款期限（止）')

  // The phone drops the page; then a check says which of the contracts it means.
  await page.reload()
  // The consent is ticked after the reload, and once more when the saved application is reopened.
  await agree(page)
  await button(page, '保存').tap()
  await shown(page, '请输入已完成项目规模')
  // Only the faulty row is marked, and it has to lie in the second contract. The locator is
  // evaluated anew on use, so it still works after the reload.
  await typed.locator('.field-row--flawed').getByRole('textbox').fill('20')
  await button(page, '保存').tap()
  await page.waitForURL(/apply-list$/)

  const saved = await lastSent()
  // discountYear counts the settlement days with both ends: 1 August to 12 October is 31 + 30 + 12
  // = 73, and 13 October to 31 December is 19 + 30 + 31 = 80. The limits fit three percent a year:
  // 50 × 0.03 × 73 / 365 = 0.30, and with 80 days 0.33.
  expect(saved).toMatchObject({
    discountId: '',
    firmid: '38600001',
    extraInfo: { submitType: 0, modelCode: '05' },
    discounts: { applicantName: '林青山', operatorName: '林小溪', isConsistent: '1' },
    discountLoanList: [
      {
        contractNo: '58010220250318000101',
        discountLoanVoucherList: [
          { discountYear: 73, demandLimit: '0.30', refundType: '2' },
          { discountYear: 80, demandLimit: '0.33', loanVoucherNo: 'JJ50', payment: '1' },
        ],
      },
      { contractNo: '0042', bankName: '02', projectType: '22', projectTypeLow: '221' },
    ],
  })
  expect(saved.acceptCode).toEqual({})
  // The second contract adds 10 × 0.03 × 73 / 365 = 0.06, which makes 0.30 + 0.33 + 0.06 = 0.69.
  // The 70.1 is the typed 10.1 plus 60 from the contract looked up.
  expect(saved.discounts).toMatchObject({ uploadIds: ownFiles, jkhtMoney: 70.1, txMoney: 0.69 })
  // Just one id may follow the first three, that of the new report; the deleted 错的.jpg must not
  // trail behind.
  expect(saved.discountLoanList[0].uploadIds.slice(3)).toEqual([report])

  await openAbove(page, ITEMS)
  await tapOnCard(page, '70.1万元', '查看')
  for (const text of ['征信.jpg', '验收.jpg', '林下种植', '2025-10-13']) await shown(page, text)
  await agree(page)
  await submit(page)
  await page.waitForURL(/apply-list$/)

  const submitted = await lastSent()
  expect(submitted.acceptCode).toEqual({ province: '58', city: '580100', county: '580102' })
  // Nothing was typed between saving and submitting, so a difference here means that reopening
  // lost or altered something. The id is taken from the submission itself because the first save
  // had none.
  expect(submitted.discounts).toEqual({ ...saved.discounts, discountId: submitted.discountId })
  expect(submitted.discountLoanList[1]).toEqual({
    ...saved.discountLoanList[1],
    discountLoanId: expect.any(String),
    discountLoanVoucherList: [
      {
        ...saved.discountLoanList[1].discountLoanVoucherList[0],
        loanVoucherId: expect.any(String),
      },
    ],
  })
  await openAbove(page, ITEMS)
  await card(page, '70.1万元').getByText('待受理').waitFor()
}, 180_000)

test('a refused application is only read; withdrawn, it is mended and submitted again', async () => {
  const number = 'TX20268004'
  await app.get(`/sandbox/review-subsidy?id=${number}&reason=材料不清晰`)
  const page = await app.open(`${FINANCE}/apply-list`, PERSON)
  await openAbove(page, ITEMS)
  await card(page, number).getByText('审核驳回').waitFor()
  await tapOnCard(page, number, '查看')
  await shown(page, '结息单.jpg')
  // The file name awaited above shows that the page is filled, so missing buttons really mean
  // read-only.
  for (const name of ['保存', '上传附件', '删除']) expect(await button(page, name).count()).toBe(0)
  await page.goBack()

  await tapOnCard(page, number, '撤销申请')
  await confirm(page, '确认撤销贴息申请吗？')
  await card(page, number).getByText('申请撤销').waitFor()
  // The withdrawal is itself reviewed. The sandbox completes it, and the reload fetches the new
  // state.
  await app.get(`/sandbox/review-subsidy?phone=${PERSON}`)
  await page.reload()
  await card(page, number).getByText('已撤销').waitFor()

  // Without the stored record nothing can be sent over it.
  await app.next({ match: 'getDiscountInfo', reply: { code: 200, data: {} } })
  await tapOnCard(page, number, '查看')
  await shown(page, '操作失败')
  await button(page, '加载失败，点此重试').tap()

  // Its id must end up last in uploadIds, which the end of the test checks.
  const front = await upload(button(page, '身份证正面'))
  const voucher = box(page, '借款凭证1')
  await fill(voucher, { 借款凭证金额: '30' })
  // The total follows each change at once: the new amount gives 1.05, the newly picked end day
  // 0.90, and the latter is what must be sent.
  await shown(page, '1.05万元')
  await pickDay(voucher, '结息起止期限（止）')
  await shown(page, '0.90万元')

  // The department is asked for before anything is checked.
  await submit(page)
  await shown(page, '请阅读并同意承诺')
  await agree(page)
  // A refusal is a clear answer, so the form stays open and can be saved again without a question.
  await app.next({ match: 'submitDiscountInfo', reply: { code: 500, msg: '本年度申报已截止' } })
  await button(page, '保存').tap()
  await shown(page, '本年度申报已截止')
  // Code 2 leaves the outcome open. The form then warns of sending twice and offers to look at the
  // list first.
  await app.next({ match: 'submitDiscountInfo', reply: { code: 2 } })
  await button(page, '保存').tap()
  await confirm(page, '避免重复提交', '去查看')
  // Who saves another one from there is back there, and not in the form below.
  await tapOnCard(page, '草稿', '查看')
  await agree(page)
  await button(page, '保存').tap()
  await card(page, '草稿').waitFor()
  await page.goBack()
  await button(page, '提交').tap()
  // The department chosen earlier is still set, so the dialog only needs its own 提交.
  await page.getByRole('dialog').getByRole('button', { name: '提交' }).tap()
  await confirm(page, '可能已提交成功', '再次提交')
  await page.waitForURL(/apply-list$/)

  const { discountId, discounts, extraInfo } = await lastSent()
  // The id shows that the withdrawn application itself was submitted again and no second one was
  // made.
  expect([discountId, extraInfo.submitType, discounts.txMoney]).toEqual(['8004', 1, 0.9])
  expect(discounts.uploadIds.at(-1)).toBe(front)
})

test('a member without a name and an identity number is sent to complete them first', async () => {
  const page = await app.open(`${FINANCE}/discount-setting`, '13800000003')
  await button(page, '申请贴息').tap()
  await shown(page, '请先完善“我的资料”')
  expect(await button(page, '提交').count()).toBe(0)
})

test('an organisation applies with its licence and an operator', async () => {
  // The lists of choices fail on opening, so the form has to offer a retry for them instead of
  // staying unusable.
  await app.next({ match: 'getCategoryCombobox1.action', reply: { code: 500 }, times: 6 })
  const page = await apply(ORGANISATION)
  await agree(page)
  await fill(page, { 机构地址: '文化路8号', 法定代表人: '赵长林' })
  // The two identity tiles stand on the page twice, first for the legal representative and last
  // for the operator.
  for (const side of ['身份证正面', '身份证反面']) await upload(button(page, side).first())
  await button(page, '保存').tap()
  await shown(page, '请上传营业执照')
  await upload(button(page, '营业执照'))
  for (const label of ['征信报告', '贷款贴息补助承诺书', '授权委托书上传'])
    await attach(page, `${label}：`)
  await fill(page, { 经办人姓名: '吴晓梅', 联系电话: '13800000012', 联系地址: '黄田村26号' })
  await field(page, '身份证号:').fill('58010219901009004X')
  for (const side of ['身份证正面', '身份证反面']) await upload(button(page, side).last())

  const contract = box(page, '借款信息1')
  await opener(contract, '银行名称').tap()
  await shown(page, '加载失败，点此重试')
  // The step back closes only the opened choice; the form and its contents stay.
  await page.goBack()
  // Loading again from the form has to make the bank list usable without a reload.
  await opener(contract, '重试').last().tap()
  await choose(contract, '银行名称', '云岭银行')
  await lookUp(contract, '58010220250506000202')
  await contract.getByText('青禾农村商业银行').waitFor()
  await attach(contract, '上传验收报告：')
  await fill(contract, { 当年投入: '400', 历年投入: '600' })
  const voucher = box(contract, '借款凭证1')
  await pickOn(voucher, '结息起止期限（起）', '2025-08-01')
  await pickOn(voucher, '结息起止期限（止）', '2025-07-01')
  await confirm(page, '结息起止结束时间不能小于开始时间')
  // Another loan period empties the settlement period.
  await fillVoucher(voucher, '200')
  await button(page, '增加借款信息').tap()
  // A contract that was added and removed must leave nothing behind, neither a demand for its
  // fields nor an amount in the total.
  await opener(box(page, '借款信息2'), '删除').tap()

  await app.next({ match: 'submitDiscountInfo', reply: { code: 2 } })
  await submit(page)
  await confirm(page, '避免重复提交', '稍后查看')
  // The earlier submission is still in doubt, so even a plain save has to ask before it sends.
  await button(page, '保存').tap()
  await confirm(page, '可能已提交成功', '再次提交')
  await page.waitForURL(/apply-list$/)

  const { discounts, acceptCode } = await lastSent()
  // orgName carries the legal representative's name, whatever the key suggests. The subsidy is 200
  // × 0.03 × 73 / 365 = 1.2.
  expect(discounts).toMatchObject({ orgAddress: '文化路8号', orgName: '赵长林', txMoney: 1.2 })
  // Two identity pictures of the representative, the licence, three attachments and two pictures
  // of the operator make eight.
  expect(discounts.uploadIds).toHaveLength(8)
  // The last request came from 保存, yet it still has the department chosen for the submission
  // before it.
  expect(acceptCode.county).toBe('580102')
  await openAbove(page, ITEMS)
  await tapOnCard(page, '200万元', '查看')
  // The final X of the identity number has to survive saving and reopening.
  expect(await field(page, '身份证号:').inputValue()).toBe('58010219901009004X')
  await page.getByAltText('查看营业执照').waitFor()
}, 120_000)
