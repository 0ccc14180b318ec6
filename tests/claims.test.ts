/*
 * Takes insurance claims through their forms and checks both the screen and the request that
 * finally goes out. Some claims start from a filed insurance, others from the product alone, for
 * one person or for a group. The tests fill the form, call `pledge` before `submit`, and then
 * compare `lastSent()` with what was entered. The sandbox's review calls move a claim on from
 * outside the page, so the list has to be pulled down before it shows the new state. Reloads in
 * between check what a form recovers and what it must not keep on the device.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, pullDown, useApp } from './app'
import { attach, chooseDepartment, departmentPopup, FINANCE } from './financeForms'
import {
  downloadBy,
  FOREST,
  givePictures,
  importTemplate,
  ITEMS,
  keptOnDevice,
  OIL_TEA,
  pledge,
  submit,
  succeeded,
  summaryOf,
} from './insuranceForms'
import {
  box,
  card,
  choose,
  chooseTab,
  confirm,
  field,
  fill,
  pickDay,
  shown,
  tapOnCard,
  tick,
} from './screen'

const app = useApp()

const FORM = `${FINANCE}/claim-apply-detail`
const PERSON = '13800000001'

const lastSent = () => app.lastSent('submitInsuranceClaimInfo')
/**
 * Without a reason a call takes the claim forward; with `&reason=` it is refused and can be
 * changed again. `query` is appended to an existing parameter, so it has to begin with `&`.
 */
const review = (query = '') => app.get(`/sandbox/review-insurance?phone=${PERSON}${query}`)

async function search(page: Page, texts: Record<string, string>) {
  await fill(page.getByRole('search'), texts)
  await button(page, '查询').tap()
}

test('damage is claimed, saved, added to, refused, corrected and followed to its record', async () => {
  const page = await app.open(`${ITEMS}?index=3`, PERSON)
  await tapOnCard(page, 'BX20269015', '理赔申请')
  await fill(box(page, '序号1'), { 预计受灾面积: '20.5' })
  await choose(box(page, '序号1'), '受灾类型', '火灾')
  await shown(page, '预计受灾面积20.5亩，')
  const photograph = await attach(page, '其它材料：', '火场.jpg')
  await button(page, '保存').tap()
  await shown(page, '青禾财产保险股份有限公司__（保险机构）')
  await button(page, '确定').tap()
  // The first 保存 brings up a text to accept with 确定, so the tap has to be repeated before the
  // claim is saved.
  await button(page, '保存').tap()
  await succeeded(page)
  expect(await lastSent()).toMatchObject({
    insuranceId: '9015',
    insurance: { state: '8' },
    acceptCode: {},
  })

  await card(page, 'BX20269015').waitFor()
  await chooseTab(page, '理赔申请')
  // The claim gets a number of its own that isn't known beforehand. It is read off the draft's
  // card, and the later steps find the claim by it.
  const number = /BX\d+/.exec(await card(page, '草稿').first().innerText())![0]
  await tapOnCard(page, number, '修改')
  await shown(page, '火场.jpg')
  expect(await field(box(page, '序号1'), '预计受灾面积(亩)').inputValue()).toBe('20.5')
  const report = await attach(page, '其它材料：', '火灾认定书.pdf')
  await pledge(page)
  await submit(page)
  const { insuranceId: id, insurance } = await lastSent()
  // One file was attached before the draft was saved and the other after it was reopened. Finding
  // both ids shows that reopening doesn't drop earlier uploads; their order is left open.
  expect(insurance).toMatchObject({
    state: '11',
    uploadIds: expect.arrayContaining([photograph, report]),
  })

  await card(page, number).getByText('核查通过').waitFor()
  await review('&reason=面积过大')
  await pullDown(page)
  await tapOnCard(page, number, '修改')
  await fill(box(page, '序号1'), { 预计受灾面积: '18' })
  await pledge(page)
  await submit(page)
  await card(page, number).getByText('核查通过').waitFor()
  // Two reviews in a row are needed to get from 核查通过 to 已共享.
  await review()
  await review()
  await pullDown(page)
  await card(page, number).getByText('已共享').waitFor()

  const record = await app.open(`${FINANCE}/claim-info-record`, PERSON, { id })
  await shown(record, '11520.00')
  await box(record, '序号：1').getByText('火灾').waitFor()
})

test('among 300 households the damage of two searches counts, and survives a reload', async () => {
  const page = await app.open(FORM, PERSON, { id: '9025', isAdd: '1' })
  await shown(page, '权属证300本')
  expect(await field(page, '预计受灾面积(亩)').count()).toBe(0)
  // The last of the 300 rows isn't drawn until the page is scrolled down to the summary line,
  // which keeps a long list light. A test that needs a far row has to scroll first.
  expect(await box(page, '序号300').count()).toBe(0)
  await page.locator('.summary-line').scrollIntoViewIfNeeded()
  await box(page, '序号300').waitFor()

  await search(page, { 权证编号: 'LQ200900' })
  await field(box(page, '序号1'), '预计受灾面积(亩)').waitFor()
  await search(page, { 权证编号: 'LQ20090007' })
  await fill(box(page, '序号1'), { 预计受灾面积: '0.1' })
  // The warrant number ends in the household's number, and the search takes its beginning.
  // LQ2009025 therefore finds households 250 to 259, ten in all, and deleting 序号2 removes 251 and
  // leaves nine.
  await search(page, { 权证编号: 'LQ2009025' })
  await fill(box(page, '序号1'), { 预计受灾面积: '0.2', 银行账号: '6200581' })
  await box(page, '序号2').getByRole('button', { name: '删除' }).tap()
  const identity = await field(box(page, '序号1'), '证件号码').inputValue()
  await page.reload()
  // The ten warrants are household 7, kept from the previous search because damage was entered for
  // it, and the nine left of the current one. The area is 0.1 + 0.2, which plain floating point
  // would show as 0.30000000000000004.
  expect(await summaryOf(page)).toMatch(/权属证10本.*预计受灾面积0.3亩，$/)
  // The form comes back after the reload, but the identity number read beforehand must not be in
  // what the device stores.
  expect(await keptOnDevice(page)).not.toContain(identity)

  // A lone point is no number, so no subsidy can be worked out from it and the submission stops.
  // With 333.33 the central share is 30%: 99.999, sent as 100.00.
  await fill(page, { 保险费: '.' })
  await button(page, '提交').tap()
  await shown(page, '请输入中央补贴金额')
  await fill(page, { 保险费: '333.33' })
  await pledge(page)
  await submit(page)
  const { tuanInsures, insurance, collateralUserList } = await lastSent()
  expect(collateralUserList).toEqual([{}])
  expect(insurance.insuranceRecord).toMatchObject({
    premium: '333.33',
    financeCenterAmount: '100.00',
  })
  expect(tuanInsures).toHaveLength(10)
  expect(tuanInsures.slice(0, 3)).toMatchObject([
    { id: '9025-7', damageArea: '0.1', status: '0' },
    { id: '9025-250', damageArea: '0.2', bankAccount: '6200581' },
    { id: '9025-252' },
  ])
  // The number of lookups must not grow with the households. One per row would run into the
  // hundreds here.
  expect((await app.requests('getCategoryCombobox1.action')).length).toBe(8)
})

test('a specialty claim names the damage of each risk, and another city clears the county', async () => {
  const page = await app.open(FORM, PERSON, { id: '9026', isAdd: '1' })
  const parcel = box(page, '序号1')
  await fill(box(parcel, '预计受灾面积(亩)'), { 主险: '4' })
  await box(parcel, '预计受灾面积(亩)').getByRole('textbox', { name: '附加险B' }).tap()
  // Typed key by key with a full-width digit and a Chinese full stop, as a phone's keyboard may
  // give them. The form has to turn this into 1.5, which the sum 4 + 1.5 = 5.5 below confirms.
  await page.keyboard.type('１。5')
  await choose(box(parcel, '受灾类型'), '附加险B', '旱灾')
  expect(await summaryOf(page)).toMatch(/预计受灾面积5.5亩，其中主险4亩，附加险1.5亩，$/)
  await pledge(page)

  // The request gets no answer, so the page can't know whether the claim was filed. From then on
  // both 提交 and 保存 have to ask before sending again.
  await app.next({ match: 'submitInsuranceClaimInfo', drop: true })
  await button(page, '提交').tap()
  await chooseDepartment(page)
  await confirm(page, '网络异常')
  await confirm(page, '避免重复提交', '稍后查看')
  await button(page, '提交').tap()
  await confirm(page, '可能已提交成功', '再次提交')
  const popup = departmentPopup(page)
  await popup.getByRole('button', { name: '云岭市' }).tap()
  // Picks whichever city isn't selected at present. That clears the county, and the popup then
  // refuses to submit.
  await page.getByRole('option', { selected: false }).filter({ visible: true }).first().tap()
  await popup.getByRole('button', { name: '提交' }).tap()
  await shown(page, '请选择受理部门')
  await popup.getByRole('button', { name: '取消' }).tap()
  await button(page, '保存').tap()
  await confirm(page, '可能已提交成功', '再次提交')
  await succeeded(page)

  const { collateralUserList, acceptCode } = await lastSent()
  // The popup was left with 取消, so the county chosen the first time still counts and the cleared
  // choice is dropped.
  expect(acceptCode.county).toBe('580102')
  expect(collateralUserList[0].collateralList[0].mortgageList[0]).toMatchObject({
    damageArea: '4',
    damageAreaB: '1.5',
    damageType: '',
    damageTypeB: '6',
  })
})

test('a deleted claim leaves its insurance', async () => {
  const page = await app.open(`${ITEMS}?index=4`, PERSON)
  await tapOnCard(page, 'BX20269009', '删除')
  await confirm(page, '确认删除', '删除')
  await card(page, 'BX20269009').waitFor({ state: 'detached' })
  await tapOnCard(page, 'BX20269014', '查看')
  await shown(page, '保险投保申请单')
  await shown(page, '580102010100GM00011MSY')
})

test.each([
  ['insurance', '9025', '被保险人300人', 'exportExcel?id=9025'],
  ['insurance', '9027', '附加险投保面积37.5亩。', '1667804218047.pdf'],
  ['claim', '9028', '被保险人300人', 'exportExcel?id=9025'],
  ['claim', '9030', '约定上市期内的平均市场价格', '1667804218047.pdf'],
])('the filed %s %s of a group offers its list', async (kind, id, text, address) => {
  const page = await app.open(`${FINANCE}/${kind}-info-record`, PERSON, { id })
  await shown(page, text)
  // A claim can offer the list of the insurance behind it: record 9028 is expected to download
  // under id 9025.
  expect((await downloadBy(button(page, '被保险人及保险标的信息下载'))).address).toContain(address)
})

test('a folded household of a filed claim opens with the name of its damage', async () => {
  const page = await app.open(`${FINANCE}/claim-info-record`, PERSON, { id: '9028' })
  await box(page, '序号：1').getByRole('button', { name: '展开' }).tap()
  await shown(page, '雨雪冰冻')
})

/**
 * Fills the contract part that both kinds of claim without a filed insurance share. The figures
 * agree with one another: 80000 at a rate of 3 per thousand is a premium of 240, and 30% of that
 * is the 72.00 expected as the central share.
 */
async function stateContract(page: Page) {
  await fill(page, {
    合同编号: 'HT001',
    单元保险金额: '800',
    费率: '3',
    保险费: '240',
  })
  await field(page, '保险金额(元)').fill('80000')
  await attach(page, '保险合同：', '合同.pdf')
  for (const name of ['保险开始时间', '保险结束时间']) {
    await pickDay(page, name)
  }
}

test('without a filed insurance a person claims on the product, warrant by warrant', async () => {
  const list = await app.open(`${FINANCE}/insurance-list`, PERSON, { comeFrom: '2' })
  await tapOnCard(list, '网点办理', '理赔')
  // The guide is a document of its own inside an iframe, where a search on the page itself
  // wouldn't find its text.
  await list.frameLocator('iframe').getByText('理赔指南').waitFor()

  const page = await app.open(`${FINANCE}/claim-apply`, PERSON, {
    ...FOREST,
    company: '青禾财险',
    id: '9009',
  })
  await fill(page, { 联系地址: '桥头村12号' })
  await givePictures(page)
  await tick(page, '投保人与被保险人为同一人')
  await stateContract(page)
  await button(page, '权证查询').tap()
  // The query brings two warrants, and parcels may be numbered from 1 in each. `first()` settles
  // on one, as filling a locator with several matches throws.
  await fill(box(page, '宗地1').first(), { 预计受灾面积: '7' })
  await pledge(page)
  await submit(page)

  const { insuranceId, insurance, collateralUserList } = await lastSent()
  expect(insuranceId).toBe('')
  expect(insurance).toMatchObject({
    state: '9',
    claimState: '0',
    linquanzAmount: 2,
    areaAmount: 176.6,
    mainArea: null,
  })
  expect(insurance.insuranceRecord).toMatchObject({
    contractCompany: '青禾财险',
    financeCenterAmount: '72.00',
  })
  // A whole number of days since the epoch means midnight UTC. Midnight at UTC+8 would leave a
  // remainder of 57,600,000.
  expect(insurance.insuranceRecord.startTime % 86_400_000).toBe(0)
  expect(collateralUserList[0].collateralList[0].mortgageList[0]).toMatchObject({
    damageArea: '7',
    damageType: '1',
    placeCountyText: '松溪县',
  })
})

test('without a filed insurance a group imports its households into the one claim', async () => {
  const page = await app.open(`${FINANCE}/claim-apply`, PERSON, OIL_TEA)
  await choose(page, '投保方式', '团体投保')
  await importTemplate(page)
  await fill(box(box(page, '被保险人1'), '预计受灾面积(亩)'), { 附加险A: '2' })
  const account = await field(box(page, '被保险人1'), '银行账号').inputValue()
  await page.reload()
  await box(page, '被保险人3').waitFor()
  // The imported households are back after the reload, but the bank account must not be among what
  // the device stores.
  expect(await keptOnDevice(page)).not.toContain(account)
  await fill(page, { 地址: '桥头村12号' })
  await givePictures(page, ['身份证正面', '身份证反面', '营业执照'])
  await stateContract(page)
  await pledge(page)
  await button(page, '保存').tap()
  await succeeded(page)
  // The import has already created a record, and the claim has to go out under that same id. The
  // two empty objects set no content but fix the number of households at three.
  expect(await lastSent()).toMatchObject({
    insuranceId: (await app.lastSent('importData')).id,
    insurance: { insuranceArea: '1', recognizeeName: '林青山' },
    tuanInsures: [{ damageAreaFj: '2', status: '1' }, {}, {}],
  })
})
