/*
 * Follows entrusted loans from the agency's list to their outcome. The first journey runs through
 * acceptance, report and review to the borrower's request for a thaw, each step needing the state
 * left by the one before; the second ends in a refusal. Besides the screen, the recorded requests
 * are compared, which shows what was sent and how often.
 */
import { expect, test } from 'vitest'
import { button, useApp } from './app'
import { AGENCY, attach, FINANCE, PERSON } from './financeForms'
import { box, card, chooseTab, confirm, field, shown } from './screen'

const app = useApp()

const ENTRUSTMENTS = 'pages/mall-r386/mine/entrust-manage'

test('an agency accepts and reports, the bank grants the loan, and the borrower asks for a thaw', async () => {
  const agency = await app.open(ENTRUSTMENTS, AGENCY)
  await chooseTab(agency, '待受托')
  await card(agency, '林青山').getByText('8109').tap()
  // One refusal is queued, so the same button works on the second tap.
  await app.next({ match: 'updateLoanApplication', reply: '该委托已撤回' })
  await button(agency, '接收委托').tap()
  await confirm(agency, '该委托已撤回')
  await button(agency, '接收委托').tap()
  await chooseTab(agency, '已受妥')
  await card(agency, '8109').getByText('调查类').tap()

  await button(agency, '上传报告').tap()
  await shown(agency, '请上传中介报告')
  await attach(agency, '上传中介报告：', '初稿.pdf')
  // The second file takes the place of the first: attachId below holds this id and that of the
  // assets, not that of 初稿.pdf.
  const report = await attach(agency, '上传中介报告：', '调查报告.pdf')
  const assets = await attach(agency, '上传资产明细表：', '资产.xlsx')
  await button(agency, '上传报告').tap()
  await chooseTab(agency, '已备案')
  await card(agency, '8109').waitFor()
  expect((await app.requests('saveReport')).map(({ params }) => params)).toMatchObject([
    { attachId: `${report},${assets}`, appId: '8109', agencydeleId: '81090', applicantId: 'A8109' },
  ])

  // The other agency's report, then the bank's word.
  await app.post('/sandbox/review-finance', { id: '8109' })
  await app.post('/sandbox/review-finance', { id: '8109' })
  const request = { appId: '8109', type: '0', title: '抵押林木采伐' }
  const borrower = await app.open(`${FINANCE}/unfreezing-auth-apply`, PERSON, request)
  await shown(borrower, '林权质押贷款80万元， 根据经营需要，现向贵行申请抵押林木采伐')
  await field(borrower, '贷款合同编号：').fill('HT-88')
  await box(borrower, '序号1').getByRole('button', { name: '删除' }).tap()
  await field(borrower, '流转面积(亩)').fill('50')
  const warning = borrower.getByRole('dialog', { name: '确认' })
  await button(borrower, '提交').tap()
  await warning.getByText('超过宗地面积').waitFor()
  await warning.getByRole('button', { name: '取消' }).tap()
  // The next tap has to wait until the dialog is gone, since both have a button 提交.
  await warning.waitFor({ state: 'hidden' })

  // This refusal shows without the area warning being answered, so the first request goes out
  // before the warning and addMortgagePledgeApply1 after it.
  await app.next({ match: 'addMortgagePledgeApply', reply: { code: 500, msg: '合同编号有误' } })
  await button(borrower, '提交').tap()
  await confirm(borrower, '合同编号有误')
  await button(borrower, '提交').tap()
  await warning.getByRole('button', { name: '提交' }).tap()
  await shown(borrower, '成功')
  // One entry means that neither the cancelled nor the refused attempt got this far. applyList is
  // a JSON string, so its key order counts too.
  expect((await app.requests('addMortgagePledgeApply1')).map(({ params }) => params)).toMatchObject(
    [
      {
        applyList: '[{"loggingArea":"50","placeNo":"580102010200GQ00012MSY","county":"580102"}]',
        appId: '8109',
        applyType: '0',
        dhNo: 'HT-88',
      },
    ],
  )
})

test('a refused entrustment gives the loan back to its borrower', async () => {
  const page = await app.open(ENTRUSTMENTS, AGENCY)
  await chooseTab(page, '待受托')
  await card(page, '绿岭').getByText('8209').tap()
  await button(page, '拒绝委托').tap()
  await shown(page, '已拒绝')
  // Seeing another row first proves that the list is drawn; an empty page would also pass the
  // check for a hidden card.
  await card(page, '8109').waitFor()
  await card(page, '8209').waitFor({ state: 'hidden' })
  await chooseTab(page, '未委托')
  await card(page, '8209').getByText('调查类,评估类').waitFor()
})
