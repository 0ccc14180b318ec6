/*
 * Takes loan applications through their three kinds of form: mortgage, pledge and credit. A new
 * one runs through apply to the empty form, is filled in, and is sent by undertakeAndSubmit; what
 * went out is then read with lastSent and compared with what was typed and with the ids of the
 * uploads. The last two tests start from stored loans and cover changes of holders and access.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import { attach, FINANCE, ORGANISATION, PERSON, upload } from './financeForms'
import { box, card, choose, confirm, field, shown, tapOnCard } from './screen'

const app = useApp()

/** From the member's loans by the product list, the branch and the stored profile to a new form. */
async function apply(phone: string, product: string): Promise<Page> {
  const page = await app.open('pages/mall-r386/mine/financial-services?index=1', phone)
  await shown(page, '项目编号')
  // The list of loans stays open beneath, and the tests come back to it after saving or
  // submitting.
  await openAbove(page, `${FINANCE}/loan-list`)
  await tapOnCard(page, product, '申请贷款')
  await choose(page, '办理支行', /松溪县支行$/)
  await button(page, '下一步').tap()
  // The profile has its own 下一步, so the step must have changed before the second tap.
  await button(page, '保存').waitFor()
  await button(page, '下一步').tap()
  await shown(page, '贷款信息')
  return page
}

/**
 * Needs a form that is otherwise complete and ends when the success message shows. The departments
 * are read before the popup is submitted, since it closes then; they are returned because each
 * kind of loan lists them differently.
 */
async function undertakeAndSubmit(page: Page) {
  await page.getByText('《承诺书和授权书》').tap()
  await button(page, '确定').tap()
  await button(page, '提交').tap()
  const popup = page.getByRole('dialog', { name: '请选择林业部门受理' })
  await popup.waitFor()
  const departments = await popup.getByRole('listitem').allTextContents()
  await popup.getByRole('button', { name: '提交' }).tap()
  await page.getByText('成功', { exact: true }).waitFor()
  return departments
}

const lastSent = () => app.lastSent('submitLoanInfo')

test('a person saves a mortgage, finds all of it again and submits it', async () => {
  const page = await apply(PERSON, '林权抵押贷')
  // The stored address arrives after the form is drawn; typing earlier could be overwritten by it.
  await expect.poll(() => field(page, '家庭住址：').first().inputValue()).toBe('青禾省云岭市松溪县')
  await field(page, '家庭住址：').first().fill('青禾省云岭市松溪县桥头村12号')
  await field(page, '申请额度（万元）：').fill('66.5')
  const front = await upload(button(page, '借款方身份证正面'))

  await choose(page, '抵押物权利人', '借款方是抵押物权利人')
  await choose(page, '权证类型', '林权证')
  await field(page, '权证编号：').fill('LQ20080002')
  await button(page, '查询').tap()
  await choose(box(page, '宗地1'), '是否抵押', '否')
  await choose(box(page, '宗地1'), '林种类型', '公益林')
  await button(page, '增加抵押物权证').tap()
  await field(box(page, '抵押物权证2'), '权证编号：').fill('QH20190001')
  await box(page, '抵押物权证2').getByRole('button', { name: '查询' }).tap()
  // The total covers both certificates, so it also shows that the second lookup added to the
  // first.
  await shown(page, '面积共176.60亩')

  await attach(page, '私有企业：', '错的.jpg')
  const resolution = await attach(page, '私有企业：', '决议.jpg')
  // Two files were attached here and the first is removed, which leaves the id of 决议.jpg alone in
  // uploadIds.
  await box(page, '私有企业：').getByRole('button', { name: '删除' }).first().tap()

  // The phone drops the page: nothing is lost, and no second number is taken.
  await page.reload()
  await shown(page, '决议.jpg')
  await button(page, '保存').tap()
  await tapOnCard(page, '66.5万元', '查看')
  const draft = await lastSent()
  // One number for the whole life of the form, counted after the reload and the save.
  expect(await app.requests('saveLoanApplicationAnon')).toHaveLength(1)
  expect(draft).toMatchObject({
    applicants: {
      APPID: draft.appId,
      borrowerName: '林青山',
      bAddress: '青禾省云岭市松溪县桥头村12号',
      applicantMoney: 66.5,
      uploadIds: [front],
    },
    uploadIds: [resolution],
    extraInfo: { modelCode: '00', submitType: '0' },
  })

  // Waits until the stored draft is back in the form, before the checks below are set off.
  await shown(page, '决议.jpg')
  // Each submission stops at the first thing missing: the back of the identity card, then the
  // other attachment, then the consent. Saving asked for none of them.
  await button(page, '提交').tap()
  await shown(page, '请上传身份证反面照片')
  const back = await upload(button(page, '借款方身份证反面'))
  await button(page, '提交').tap()
  await shown(page, '请其他附件')
  await attach(page, '其他附件：')
  await button(page, '提交').tap()
  await shown(page, '请阅读并同意申请人承诺')
  // One department for each township in which the parcels lie.
  expect(await undertakeAndSubmit(page)).toEqual(['云岭市松溪县竹口镇', '云岭市松溪县松源镇'])

  await card(page, '66.5万元').getByText('待受理').waitFor()
  const submitted = await lastSent()
  expect(submitted).toMatchObject({
    appId: draft.appId,
    applicants: { bIdentity: '580102198504120039', uploadIds: [front, back] },
    extraInfo: { submitType: 1 },
  })
  // The choices become codes: 林权证 is 1, 否 is '0' and 公益林 is 1. The second certificate was left
  // alone and keeps '1' for isMortgage.
  expect(submitted.collateralUserList[0].collateralList).toMatchObject([
    { warrantName: 1, mortgageList: [{ isMortgage: '0', lz: 1, placeTownshipText: '竹口镇' }, {}] },
    { warrantNo: 'QH20190001', mortgageList: [{ isMortgage: '1' }, {}] },
  ])
})

test('an organisation pledges its own income rights', async () => {
  const page = await apply(ORGANISATION, '公益林收益权质押贷')
  await shown(page, '93580102MA0QHLY01L')
  for (const name of ['营业执照', '法人身份证正面', '法人身份证反面'])
    await upload(button(page, name))
  await field(page, '机构地址：').fill('黄田村文化路8号')
  await field(page, '法定代表人联系电话：').fill('13800000022')
  await attach(page, '私有企业：')

  await choose(page, '质押物权利人', '借款方是收益权权利人')
  await field(page, '权证编号：').fill('QH20200003')
  await button(page, '查询').tap()
  await box(page, '宗地2').waitFor()
  // The parcels of one certificate aren't sent for another.
  await field(page, '权证编号：').fill('QH2020000')
  // The parcels go as soon as the number changes, before anything is looked up.
  await shown(page, '宗地共0宗')
  await button(page, '查询').tap()
  await confirm(page, '未查询到该权证')
  await field(page, '权证编号：').fill('QH20200003')
  await button(page, '查询').tap()
  await field(page, '补偿标准(元/亩/年)：').fill('16.1')
  // The area of 685.6 times the rate of 16.1 gives 11038.16.
  await shown(page, '11038.16')
  for (const name of ['户名', '开户行', '账号'])
    await field(page, `补偿资金账户${name}：`).fill('1')

  // A pledge lists each parcel with its place, where a mortgage lists the places alone.
  expect(await undertakeAndSubmit(page)).toEqual([
    '质押宗地编号：580102020100GJ00031MSY云岭市松溪县竹口镇',
    '质押宗地编号：580102030100GK00032MSY云岭市松溪县茶平乡',
  ])
  const sent = await lastSent()
  // Already the first lookup carries the number of the loan, and the borrower's own code as that
  // of the holder.
  expect((await app.requests('loan/getCollateralInfo'))[0]!.params).toMatchObject({
    obligeeIdentity: '93580102MA0QHLY01L',
    appId: sent.appId,
  })
  expect(sent).toMatchObject({
    applicants: { orgName: '松溪县绿岭林业专业合作社', organizationType: '9' },
    collateralUserList: [{ isRightPerson: 1, totalArea: 685.6, totalMoney: 11038.16 }],
    extraInfo: { modelCode: '01', submitType: 1 },
  })
})

test('a credit loan is never sent without its number, and a refusal leaves the form as it was', async () => {
  // Two failures: one when the form opens, one when the save asks for the number again. After that
  // the number can be had.
  await app.next({ match: 'saveLoanApplicationAnon', reply: { errorCode: 1 }, times: 2 })
  const page = await apply(PERSON, '林农信用贷')
  await confirm(page, '网络错误，请稍后再试')
  await button(page, '保存').tap()
  await confirm(page, '网络错误，请稍后再试')
  expect(await app.requests('submitLoanInfo')).toEqual([])

  await button(page, '权证查询').tap()
  await shown(page, '共查询到林权权属证2本，面积共176.60亩。')
  await upload(button(page, '借款方身份证正面'))
  await upload(button(page, '借款方身份证反面'))
  await field(page, '主营产品：').fill('冬笋')
  // A code of '0' is a refusal here although the request itself went well.
  await app.next({ match: 'submitLoanInfo', reply: { code: '0', msg: '申请已被锁定' } })
  await button(page, '保存').tap()
  await confirm(page, '失败：申请已被锁定')

  // No field is filled in again, so 冬笋 in what is sent shows that the refused form was kept.
  await undertakeAndSubmit(page)
  const { appId, ...sent } = await lastSent()
  expect(sent).toMatchObject({
    applicants: { mainProduct: '冬笋' },
    extraInfo: { modelCode: '04' },
  })
  const uploads = await app.requests('creditUpload')
  // The flags tell front from back, and two entries mean that the pictures weren't uploaded again
  // for the second attempt.
  expect(uploads.map(({ params }) => params.attachFlag)).toEqual(['00', '01'])
  await app.post('/sandbox/review-finance', { id: appId })
  await shown(page, '项目编号')
  await page.reload()
  await card(page, appId).getByText('审批通过').waitFor()
})

test('holders go only when the member agrees, and each keeps its own pictures', async () => {
  const page = await app.open(`${FINANCE}/loan-apply?appid=8100&loanState=0`, PERSON)
  // An empty result is reported without a question and leaves the holder as it was.
  await app.next({ match: 'getCollateralInfoQz', reply: { code: 1, data: [] } })
  await button(page, '权证查询').tap()
  await shown(page, '未查询到相关林权权属信息。')
  await choose(page, '抵押物权利人', '借款方不是抵押物权利人')
  // Cancelling must bring back everything, as the counts on the next line show.
  await page.getByRole('alertdialog').getByRole('button', { name: '取消' }).tap()
  await shown(page, '权利人1人，权证1本，宗地共2宗')
  await button(page, '权证查询').tap()
  await confirm(page, '将被清除')

  await button(page, '增加权利人').tap()
  // The second holder's picture is there to be deleted with it; if pictures were kept by position,
  // it would turn up with the holder who moves up.
  await upload(box(page, '权利人2').getByRole('button', { name: '身份证正面' }))
  const third = await upload(box(page, '权利人3').getByRole('button', { name: '身份证反面' }))
  expect(await box(page, '权利人1').getByRole('button', { name: '删除-' }).count()).toBe(0)
  // A tap so soon after the last one, on the same spot of the screen, would count as its second half.
  await box(page, '权利人2').getByRole('button', { name: '删除-' }).click()
  await shown(page, '权利人2人')
  await button(page, '保存').tap()
  await page.getByText('成功', { exact: true }).waitFor()
  // The former third holder is now second and has its own picture, with a certificate still blank.
  expect((await lastSent()).collateralUserList).toMatchObject([
    { uploadIds: [], collateralList: [{ warrantNo: 'QH20190001' }] },
    { uploadIds: [third], collateralList: [{ warrantNo: '' }] },
  ])
})

test("an application under way can't be sent, and another member's can't be read", async () => {
  // The address still names the state that it had as a draft.
  const page = await app.open(`${FINANCE}/loan-apply?appid=8101&loanState=0`, PERSON)
  await shown(page, '内部决议.jpg')
  expect(await button(page, '保存').count()).toBe(0)

  // Changing the hash opens the other form without loading the page anew, so the loan shown before
  // is still in memory. The route is handed over as an argument because the function runs in the
  // browser.
  await page.evaluate(
    (route) => (location.hash = route),
    `/${FINANCE}/zy-loan-apply?appid=8200&loanState=0`,
  )
  await confirm(page, '贷款申请不存在')
  // After the message an empty form remains, with nothing of the other member's loan.
  await shown(page, '抵押物基本情况')

  // A withdrawn one is a draft again.
  await openAbove(page, `${FINANCE}/loan-apply?appid=8123&loanState=0`)
  await button(page, '保存').waitFor()
})
