// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { claimCard, insuranceCard } from './insuranceCards'
import type { ItemCard } from './itemCard'
import { loanCard, thawChoices } from './loanCard'
import { subsidyCard } from './subsidyCard'

/** The state, then each button with the page that it opens. */
function summary({ status, buttons }: ItemCard): string {
  // Only the last part of the route is kept, along with any query written into it. A query passed
  // beside the route, as the insurance cards do, doesn't show, and a button with a command or thaw
  // choices gives its text alone.
  const texts = buttons.map((button) =>
    'opens' in button ? `${button.text}→${button.opens.route!.split('/').at(-1)}` : button.text,
  )
  // A missing status still takes its place, which is why the loan with state null is expected to
  // begin with a space.
  return [status?.text ?? '', ...texts].join(' ')
}

test.each([
  [{ CURRENTSTATE: 0, CATEGORYID: '1' }, '草稿 撤销申请 查看→loan-apply?appid=7&loanState=0'],
  [{ CURRENTSTATE: '1', CATEGORYID: 2 }, '待受理 撤销申请 查看→zy-loan-apply?appid=7&loanState=1'],
  [{ CURRENTSTATE: 2 }, '受理通过 查看→xy-loan-apply?appid=7&loanState=2'],
  [{ CURRENTSTATE: 8 }, '未委托 查看→select-organization'],
  [{ CURRENTSTATE: 8, BANKAPPROVALSTATE: 6 }, '中介报告未发送 查看→select-organization'],
  [{ CURRENTSTATE: 17 }, '已发抵质押函告 解冻权限 查看→xy-loan-apply?appid=7&loanState=17'],
  [{ CURRENTSTATE: 22 }, '申请撤销 查看→xy-loan-apply?appid=7&loanState=22'],
  [{ CURRENTSTATE: 23 }, '已撤销 查看→xy-loan-apply?appid=7&loanState=0'],
  [{ CURRENTSTATE: null }, ' 查看→xy-loan-apply?appid=7&loanState='],
])('the loan %j', (loan, shown) => {
  expect(summary(loanCard({ APPID: '7', ...loan }))).toBe(shown)
})

test.each([
  ['2', ['质押林权流转 2', '质押区划调整 3', '质押林地征占用 4']],
  ['1', ['抵押林木采伐 0']],
  ['3', ['抵押林木采伐 0']],
])('a loan of category %s can thaw %j', (CATEGORYID, requests) => {
  // The choices that don't fit the loan are returned too, marked as disabled, so they are filtered
  // out before comparing.
  const allowed = thawChoices({ APPID: '7', CATEGORYID }).filter(({ disabled }) => !disabled)
  expect(allowed.map(({ opens: { query } }) => `${query.title} ${query.type}`)).toEqual(requests)
})

// The last column tells whether the card has a row for the amount paid: of these cases, just state
// 11 does.
test.each([
  [{ STATE: 1, REPEALSTATE: 0 }, '待受理 撤销申请 查看→discount-apply', false],
  [{ STATE: 2, REPEALSTATE: 0 }, '初审驳回 查看→discount-apply', false],
  [{ STATE: 5, REPEALSTATE: 1 }, '申请撤销 查看→discount-apply', false],
  [{ STATE: '11' }, '已落实 查看→discount-apply', true],
])('the subsidy %j', (subsidy, shown, isPaidOut) => {
  const card = subsidyCard({ DISCOUNTID: '7', ...subsidy })
  expect(summary(card)).toBe(shown)
  expect(card.facts.some(([label]) => label === '实际贴息金额：')).toBe(isPaidOut)
})

const FORM = 'personal-insurance-apply'

// A withdrawal of '1' changes the label in state 1 but not in 3 or 17. An empty state matches no
// condition, so neither label nor button is left.
test.each([
  ['0', '', `草稿 修改→${FORM} 删除`],
  ['1', '', `待受理 撤销申请 查看→${FORM}`],
  ['1', '1', `申请撤销 查看→${FORM}`],
  ['3', '1', `受理通过 查看→${FORM}`],
  ['7', '', `审批通过 查看→${FORM}`],
  ['14', '', '已共享 查看→insurance-info-record 理赔申请→claim-apply-detail'],
  ['17', '1', `已撤销 查看→${FORM} 删除`],
  ['', '', ''],
])('an insurance in state %j, withdrawal %j', (STATE, REPEALSTATE, shown) => {
  expect(summary(insuranceCard({ INSURANCEID: '7', STATE, REPEALSTATE }))).toBe(shown)
})

// Once its withdrawal is asked for, a claim in state 9 loses both buttons, while one in state 11
// can still be viewed.
test.each([
  ['10', '', '核查驳回 修改 删除'],
  ['9', '', '待核查 撤销申请 查看'],
  ['9', '1', '申请撤销'],
  ['11', '', '核查通过 撤销申请 查看'],
  ['11', '1', '申请撤销 查看'],
  ['15', '', '已共享 查看'],
  ['16', '', '灾后已确认'],
])('a claim in state %j, withdrawal %j', (STATE, REPEALSTATE, shown) => {
  const card = claimCard({ INSURANCEID: '7', STATE, REPEALSTATE })
  // Drops the page names, so this table covers the labels and which buttons appear, not where they
  // lead.
  expect(summary(card).replace(/→\S+/g, '')).toBe(shown)
})
