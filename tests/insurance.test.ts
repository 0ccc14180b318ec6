/*
 * Drives the insurance pages in a browser as a member with a phone number and compares what the
 * screen says with what the app sent. A test opens a form for a product or a stored application,
 * fills it through the shared screen helpers, and then reads the recorded requests for the saved
 * application. Failures are armed with app.next before the step that sends the matching request,
 * so that order matters. Reviews by the department come through a sandbox address outside the
 * page, which is why lists are pulled down or reopened afterwards. Ids from uploads and imports
 * are kept in variables to be matched with later requests.
 */
import { read, write } from '@e965/xlsx'
import { expect, test } from 'vitest'
import { button, openAbove, pullDown, useApp } from './app'
import { attach, chooseDepartment, departmentPopup, FINANCE, upload } from './financeForms'
import {
  downloadBy,
  FOREST,
  givePictures,
  importSheet,
  importTemplate,
  ITEMS,
  keptOnDevice,
  OIL_TEA,
  pledge,
  submit,
  succeeded,
  summaryOf,
} from './insuranceForms'
import { box, card, choose, confirm, field, fill, shown, tapOnCard, tick } from './screen'

const app = useApp()

const FORM = `${FINANCE}/personal-insurance-apply`
const [PERSON, ORGANISATION, NEWCOMER] = ['13800000001', '13800000002', '13800000004']
const SAME_OPERATOR = '投保人与经办人为同一人'
const SAME_INSURED = '投保人与被保险人为同一人'
/**
 * A group application needs the business licence besides the two sides of the identity card, which
 * are what givePictures fills when no tiles are named.
 */
const ALL_PICTURES = ['身份证正面', '身份证反面', '营业执照']

/**
 * Gives the newest save or submission, so read it after the page has shown the outcome; before
 * that it can still be an earlier one.
 */
const lastSent = () => app.lastSent('submitInsuranceInfo')
/**
 * Moves an application on as the department would, found by phone or by id. With a reason it is
 * rejected; without one it goes a step forward.
 */
const review = (query: string) => app.get(`/sandbox/review-insurance?${query}`)

test('a person insures a wood, is refused, corrects it, and reads the filed record', async () => {
  const page = await app.open(`${FINANCE}/apply-list`, NEWCOMER)
  await button(page, '投保理赔').tap()
  await tapOnCard(page, '商品林综合保险', '投保')
  await shown(page, '青禾省森林(商品林)保险投保申请单')
  // Saving the untouched form must stop at an entry that is missing and name it.
  await button(page, '保存').tap()
  await shown(page, '请输入联系地址')

  await fill(page, { 联系地址: '万岭镇茶场路36号', 银行账号: '6200580000000009012' })
  const pictures = await givePictures(page)
  await tick(page, SAME_OPERATOR)
  await tick(page, SAME_INSURED)
  await button(page, '权证查询').tap()
  await shown(page, '茶场村')
  // count() doesn't wait, so the lookup's result has to be on the screen first. With the warrants
  // found this way, no button for a lookup by number may be left.
  expect(await button(page, '查询').count()).toBe(0)
  // Lowers the planned area of one parcel from 64 to 60.1, which takes 3.9 off the total: 191.5 -
  // 3.9 = 187.6. The insured area in the summary stays at 191.5.
  await fill(box(page, '宗地1').first(), { 保险标的项目: '毛竹', 拟投保面积: '60.1' })
  expect(await summaryOf(page)).toBe('本表单共涉及权属证3本，投保面积191.5亩，拟投保面积187.6亩')
  const paper = await attach(page, '林木保险投保单：', '投保单.jpg')

  // Nothing is filled in again after this reload, so the submission below also proves that the
  // draft, its pictures and the attached paper were restored.
  await page.reload()
  await button(page, '提交').tap()
  await departmentPopup(page).getByRole('button', { name: '提交' }).tap()
  await shown(page, '请选择受理部门')
  await chooseDepartment(page)
  // The pledge is drawn up with the applicant's own name and number. Confirming it doesn't submit,
  // so 提交 has to be tapped again.
  await shown(page, /本人__周雨禾__，身份证号__580303199206180043/)
  await button(page, '确定').tap()
  await button(page, '提交').tap()
  // A double tap must still file one application; the rest of the list of requests is checked to
  // be empty.
  await departmentPopup(page).getByRole('button', { name: '提交' }).dblclick()
  await succeeded(page)
  const [sent, ...repeated] = await app.requests('submitInsuranceInfo')
  expect(repeated).toEqual([])
  // toMatchObject compares arrays by length too, so each {} stands for an entry that must exist
  // but isn't looked at. The first entry holds the caption 权证编号 in place of a number. The order of
  // uploadIds is the order in which the pictures and the paper were given.
  expect(sent!.params).toMatchObject({
    extraInfo: { modelCode: '06', submitType: 1 },
    insurance: { ...FOREST, uploadIds: [...pictures, paper], insuranceAreaAmount: '187.6' },
    acceptCode: { province: '58', city: '580100', county: '580102' },
    mortgageList: [
      { warrantNo: '权证编号' },
      { mainRisk: '毛竹', mainRiskArea: '60.1' },
      {},
      {},
      {},
      {},
    ],
    authToken: '',
  })

  await review(`phone=${NEWCOMER}&reason=面积不符`)
  await tapOnCard(page, '商品林综合保险', '理赔')
  await tapOnCard(page, '受理驳回', '修改')
  await shown(page, '投保单.jpg')
  // An img with a broken address would be found as well. A natural width above zero shows that the
  // browser has received and decoded the stored picture, which takes a moment, hence the polling.
  const front = box(page, '投保人信息').locator('img[src*="/np/download"]').first()
  await expect
    .poll(() => front.evaluate((picture: HTMLImageElement) => picture.naturalWidth))
    .toBeGreaterThan(0)
  expect(await field(page, '拟投保面积(亩)').first().inputValue()).toBe('60.1')
  // Back to the full parcel: 187.6 - 60.1 + 64 = 191.5. The rest of the insurance must go out just
  // as in the first submission, which the spread below checks.
  await fill(page, { 拟投保面积: '64' })
  await pledge(page)
  await submit(page)
  await card(page, '待受理').waitFor()
  expect((await lastSent()).insurance).toMatchObject({
    ...sent!.params.insurance,
    insuranceAreaAmount: '191.5',
  })

  // Four approvals take the application to 已共享. They happen behind the page's back, so the list is
  // refreshed before the card is looked for.
  for (let step = 0; step < 4; step++) await review(`phone=${NEWCOMER}`)
  await pullDown(page)
  await tapOnCard(page, '已共享', '查看')
  await shown(page, '青禾财产保险股份有限公司')
  await shown(page, '林地经营权登记证明')
  expect(await summaryOf(page)).toBe(
    '本申请表共涉及 权属证3本， 权证面积191.5亩， 投保面积191.5亩。',
  )
  // The preview opens an address in the browser; downloadBy catches it and also fails if nothing
  // can be fetched there.
  expect((await downloadBy(button(page, '预览').first())).address).toContain('/np/attachdownload')
})

test('an organisation insures the households of a township by their sheet', async () => {
  const page = await app.open(FORM, ORGANISATION, FOREST)
  await choose(page, '投保方式', '团体投保')
  await field(page, '商品林地域名称').waitFor()
  await choose(page, '团队投保区域', '以乡为单位')
  // No sheet has been imported yet, so the deletion is settled on the device: the page reports
  // success and no deleteTuan goes out.
  await button(page, '删除').tap()
  await confirm(page, '确认删除文件？', '删除')
  await shown(page, '删除成功')
  expect(await app.requests('deleteTuan')).toEqual([])

  // The notice of the lost save must take its tap, although the import still covers the page.
  await app.next({ match: 'submitInsuranceInfo', drop: true })
  // An import saves the form first, and here that save gets no answer. The app can't know whether
  // it arrived, so the next import asks before it sends the save again. Only after that does the
  // sheet get its turn and is refused for the column it lacks.
  await importSheet(page, Buffer.from('姓名,面积'))
  await confirm(page, '网络异常')
  await confirm(page, '避免重复提交', '稍后查看')
  await importSheet(page, Buffer.from('姓名,面积'))
  await confirm(page, '可能已提交成功', '再次提交')
  await shown(page, '表格缺少“被保险人名称”列')
  await importTemplate(page)
  expect(await summaryOf(page)).toBe(
    '本表单共涉及被保险人3人，权属证3本，权证面积35.1亩，拟投保面积34亩',
  )
  // The save and the import must name the same application, or the households would belong to
  // another one. The type is fts for this product and ts for the specialty one further down.
  const { id, type } = await app.lastSent('importData')
  expect(type).toBe('fts')
  expect(await lastSent()).toMatchObject({ extraInfo: { submitType: '0' }, insuranceId: id })

  // The households come back from the platform; the device keeps nothing of them.
  await page.reload()
  await shown(page, '林有田')
  expect(await keptOnDevice(page)).not.toContain('林有田')
  // The export is taken before the deletions because its file is imported again below.
  const exported = await downloadBy(button(page, '导出'))
  expect(exported.address).toContain(`exportExcel?type=fts&id=${id}`)

  // A refused deletion must leave the households on the screen.
  await app.next({ match: 'deleteTuan', reply: { code: 500, msg: '清单已锁定' } })
  await button(page, '删除').tap()
  await confirm(page, '确认删除文件？', '删除')
  await shown(page, '清单已锁定')
  await shown(page, '林有田')

  // After a lost answer the form shows what the platform has.
  await app.next({ match: 'deleteTuan', lose: true })
  // The platform does delete here and only its answer is lost. The form therefore reads the list
  // again and comes to 0 insured, instead of keeping the old rows.
  await button(page, '删除').tap()
  await confirm(page, '确认删除文件？', '删除')
  await confirm(page, '网络异常')
  await shown(page, '未能确认操作结果')
  await shown(page, '被保险人0人')
  await app.next({ match: 'importData', lose: true })
  // Feeds the export back in the older xls format, so it covers both that format and the fact that
  // an exported sheet can be imported. The answer is lost again, yet the form must arrive at the 3
  // households.
  await importSheet(
    page,
    write(read(exported.file), { type: 'buffer', bookType: 'xls' }),
    '清单.xls',
  )
  await shown(page, '被保险人3人')

  await fill(page, { 地址: '竹口镇黄田村', 投保户数: '3' })
  await givePictures(page, ALL_PICTURES)
  await tick(page, SAME_OPERATOR)
  await pledge(page)
  await submit(page)
  // The imported households aren't sent a second time: both lists go out empty and insuranceId
  // points to the import. zarea is the warrant area of 35.1 from the sheet, not the planned 34.
  expect(await lastSent()).toMatchObject({
    insurance: {
      pattern: '2',
      insuranceArea: '2',
      lza: 3,
      zarea: 35.1,
      applicantOrgName: '赵长林',
    },
    insuranceId: id,
    collateralUserList: [],
    mortgageList: [],
  })
})

test('a group whose households could not be read again is sent only once they are', async () => {
  const page = await app.open(FORM, ORGANISATION, OIL_TEA)
  await choose(page, '投保方式', '团体投保')
  await importTemplate(page)
  await fill(page, { 地址: '竹口镇黄田村' })
  await givePictures(page, ALL_PICTURES)
  await tick(page, SAME_OPERATOR)
  // Armed before the reload, so that it hits the reading of the households while the rest of the
  // form comes back.
  await app.next({ match: 'getInsuranceApplyInfo', status: 502 })
  await page.reload()
  await pledge(page)
  // Saving now would send a group without its households, so the form must hold the save back
  // until the retry has brought them.
  await button(page, '保存').tap()
  await shown(page, '被保险人信息尚未加载')
  await button(page, '加载失败，点此重试').tap()
  await shown(page, '被保险人3人')
  await submit(page)
  // The first request is the save that belongs to the import and is skipped. Exactly one may
  // follow, which shows that the blocked 保存 sent nothing.
  const [, ...afterImport] = await app.requests('submitInsuranceInfo')
  expect(afterImport).toMatchObject([{ params: { insurance: { lza: 3 } } }])
})

test('an operator insures a county for another organisation, each with papers of their own', async () => {
  const page = await app.open(FORM, ORGANISATION, FOREST)
  // Both cards have fields named 姓名 and 身份证号, so filling must be limited to one card. Locators are
  // resolved at each use and still work after the reload.
  const [operator, insured] = [box(page, '经办人信息'), box(page, '被保险人信息')]
  await choose(page, '投保方式', '团体投保')
  await fill(page, { 地址: '竹口镇', 地域名称: '松溪', 总面积: '1000', 拟投保面积: '800' })
  await fill(operator, { 姓名: '王经办', 电话: '13900000000', 身份证号: '580102199001010011' })
  await choose(insured, '类型', '机构')
  await fill(insured, { 被保险人: '松溪林场', 信用代码: '9358', 姓名: '李松', 身份证号: '5801' })
  // The entries are awaited from left to right, so the files go up one after another and the array
  // keeps the order that uploadIds is compared with.
  const files = [
    ...(await givePictures(page, ALL_PICTURES)),
    await attach(page, '授权书上传：', '授权书.pdf'),
    ...(await givePictures(page, undefined, '经办人信息')),
    ...(await givePictures(page, undefined, '被保险人信息')),
  ]
  // The insured organisation's licence was left out on purpose. After the reload the form must
  // still know which picture is missing.
  await page.reload()
  await button(page, '保存').tap()
  await shown(page, '请上传营业执照')
  files.push(await upload(insured.getByRole('button', { name: '营业执照' })))
  await pledge(page)
  await submit(page)

  const flags = (await app.requests('insuranceUpload')).map(({ params }) => params.attachFlag)
  // Nine files in upload order: 00 to 02 for the applicant, 03 for the authorisation, 04 and 05
  // for the operator, 06 and 07 for the insured, and 08 for the licence added last.
  expect(flags.join()).toBe('00,01,02,03,04,05,06,07,08')
  // Without an imported sheet the areas are typed in, and zarea takes the planned 800, not the
  // total of 1000.
  expect((await lastSent()).insurance).toMatchObject({
    isConsistent: '0',
    operatorName: '王经办',
    isRecognizee: '0',
    recognizeeOrgName: '李松',
    uploadIds: files,
    insuranceArea: 1,
    zarea: '800',
  })
})

test('specialty insurance: a warrant by its number, with additional risks', async () => {
  const page = await app.open(FORM, PERSON, OIL_TEA)
  await fill(page, { 联系地址: '桥头村12号' })
  await givePictures(page)
  await tick(page, SAME_OPERATOR)
  await tick(page, SAME_INSURED)
  // As long as the insured holds the warrants they are looked up by person; this choice opens the
  // lookup by number, which also asks for the holder's name and papers.
  await choose(page, '保险标的权利人', '被保险人不是保险标的权利人')
  await choose(page, '权证类型', '林地经营权登记证明')
  await fill(page, { 权证编号: 'DJ20230006' })
  await button(page, '查询').tap()
  await shown(page, '请输入权利人证件号')
  await fill(page, { 权利人名称: '周雨禾', 证件号码: '580303199206180043' })
  await button(page, '查询').tap()

  await choose(box(page, '保险标的项目'), '附加险B', '气象指数险')
  await fill(box(page, '拟投保面积(亩)'), { 附加险A: '0.1' })
  // A lookup by person would replace what was entered by hand. Cancelling must keep it, as the
  // requests below show.
  await button(page, '权证查询').tap()
  await confirm(page, '将被清除', '取消')
  await pledge(page)
  // The refusal leaves the form as it is, so the second save has to carry exactly the same data as
  // the first.
  await app.next({ match: 'submitInsuranceInfo', reply: { code: 0, msg: '该宗地已投保' } })
  await button(page, '保存').tap()
  await shown(page, '该宗地已投保')
  await button(page, '保存').tap()
  await succeeded(page)

  const [refused, taken] = await app.requests('submitInsuranceInfo')
  expect(taken!.params).toEqual(refused!.params)
  // The total is 19.6 + 0.1. Plain floating point gives 19.700000000000003 for it, so the exact
  // comparison with 19.7 holds only for a rounded sum.
  expect(taken!.params).toMatchObject({
    insurance: { insuranceAreaAmount: 19.7, mainArea: 19.6, deputyArea: 0.1 },
    collateralUserList: [{ isRightPerson: '0', collateralUserName: '周雨禾' }],
    mortgageList: [{}, { warrantNo: '附加险' }, { deputyRiskA: '1', deputyRiskB: '3' }],
  })
})

test('a person insures a group for specialty crops and stands for themselves', async () => {
  const page = await app.open(FORM, PERSON, OIL_TEA)
  await choose(page, '投保方式', '团体投保')
  await importTemplate(page)
  await shown(page, '价格指数险')
  await fill(page, { 地址: '桥头村12号' })
  await givePictures(page, ALL_PICTURES)
  await tick(page, SAME_OPERATOR)
  await pledge(page)
  await submit(page)
  expect((await app.lastSent('importData')).type).toBe('ts')
  expect((await lastSent()).insurance).toMatchObject({ applicantOrgName: '林青山', zarea: 56.5 })
})

test('what a lookup has found goes with its number, and a lookup without a hit says so', async () => {
  const page = await app.open(FORM, PERSON, { id: '9001' })
  await shown(page, '桥头村')
  // It has no pictures of an operator, whose tiles then are empty and take one.
  await tick(page, SAME_OPERATOR)
  await box(page, '经办人信息').locator('img[src*="paper_zheng"]').waitFor()
  // Another number makes the data found for the old one invalid. It leaves the sum at once, before
  // any new lookup, and 47.8 remains.
  await field(page, '权证编号').first().fill('QH20190002')
  expect(await summaryOf(page)).toContain('投保面积47.8亩')
  await button(page, '查询').first().tap()
  await confirm(page, '未查询到该权证')

  // An answer that succeeds with an empty list is no failure, but it has to be told. It doesn't
  // open the lookup by number either; that takes the change of holder below.
  await app.next({ match: 'getCollateralInfoQz', reply: { code: 1, data: [] } })
  await button(page, '权证查询').tap()
  await shown(page, '未查询到相关林权权属信息。')
  expect(await button(page, '查询').count()).toBe(0)
  await choose(page, '保险标的权利人', '被保险人不是保险标的权利人')
  await confirm(page, '将被清除')
  await button(page, '查询').waitFor()
})

// The failure is armed four times and before the page opens, as the form asks for its dictionaries
// while it loads. The retry then gets real answers.
test('no form stands without its dictionaries, and one under review can only be read', async () => {
  await app.next({
    match: 'getCategoryCombobox1.action',
    times: 4,
    reply: { code: 500, msg: '字典维护中' },
  })
  const page = await app.open(FORM, PERSON, { id: '9004' })
  await confirm(page, '字典维护中')
  await button(page, '加载失败，点此重试').tap()
  await shown(page, '桥头村12号')
  // The stored address is on the screen by now, so a count of zero means that it is shown as text
  // and not that the form is still loading.
  expect(await button(page, '保存').count()).toBe(0)
  expect(await field(page, '联系地址').count()).toBe(0)
  expect(await field(page, '身份证号码').count()).toBe(1)
})

test('without the additional risks a stored one goes back as it was, and their picker asks again', async () => {
  const page = await app.open(`${FINANCE}/apply-list`, PERSON)
  let isDown = true
  // Fails just those dictionary requests that mention fjx in their address or body. isDown is read
  // at each request, so clearing it later is enough to let the retry through. The route has to be
  // set before the form opens.
  await page.route(/getCategoryCombobox1/, (route) =>
    isDown && `${route.request().url()}${route.request().postData()}`.includes('fjx')
      ? route.fulfill({ status: 502 })
      : route.continue(),
  )
  await openAbove(page, FORM, { id: '9003' })
  await pledge(page)
  // A refusal keeps the form open after the save, so the picker can still be tried.
  await app.next({ match: 'submitInsuranceInfo', reply: { code: 0, msg: '该宗地已投保' } })
  await button(page, '保存').tap()
  await shown(page, '该宗地已投保')
  const [holder] = (await lastSent()).collateralUserList
  // The form can't name the stored risk without its dictionary, but it must send the index back
  // unchanged rather than drop it.
  expect(holder.collateralList[0].mortgageList[0].deputyRiskIndexB).toBe(1)

  await button(page, '附加险B 请选择').first().tap()
  await button(page, '加载失败，点此重试').waitFor()
  isDown = false
  await button(page, '加载失败，点此重试').tap()
  await page.getByRole('option', { name: '价格指数险', selected: true }).waitFor()
})

test('products are narrowed, and an outside one shows its introduction', async () => {
  const page = await app.open(`${FINANCE}/insurance-list`, PERSON)
  await choose(page, '保险类型', '特色保险')
  await choose(page, '保险公司', '云岭农业保险股份有限公司')
  await shown(page, '毛竹特色保险')
  // The end of the list is awaited before the cards are counted, since a count taken during
  // loading could be right by chance.
  await shown(page, '没有更多了')
  expect(await card(page, '保险').count()).toBe(1)
  // Pulling down also clears both filters: the request goes out with an empty insureType and
  // bankId, and there is more to load again.
  await pullDown(page)
  await button(page, '上拉加载更多').waitFor({ state: 'attached' })
  expect(await app.lastSent('ForPage.action')).toMatchObject({
    pageNo: '1',
    pageSize: '10',
    insureType: '',
    bankId: '',
  })
  await tapOnCard(page, '网点办理', '投保')
  await shown(page, '投保指南')

  const guest = await app.open(`${FINANCE}/insurance-list`)
  await guest.getByPlaceholder('请输入密码').waitFor()
})

test('a withdrawn application can be deleted once the department has agreed', async () => {
  const page = await app.open(`${ITEMS}?index=3`, PERSON)
  await tapOnCard(page, 'BX20269002', '撤销申请')
  await confirm(page, '撤销')
  await card(page, 'BX20269002').getByText('申请撤销').waitFor()
  // Agreeing to the withdrawal is what brings up 删除; until then the card reads 申请撤销.
  await review('id=BX20269002')
  await pullDown(page)
  await tapOnCard(page, 'BX20269002', '删除')
  await confirm(page, '确认删除投保申请吗？', '删除')
  await card(page, 'BX20269002').waitFor({ state: 'detached' })
})

test('the older form gives each warrant a holder, and keeps the id of an import', async () => {
  const page = await app.open(`${FINANCE}/ts-insurance-apply`, PERSON, OIL_TEA)
  await fill(page, { 联系地址: '桥头村12号' })
  await givePictures(page)
  await tick(page, SAME_OPERATOR)
  await tick(page, SAME_INSURED)
  await button(page, '权证查询').tap()
  // Takes one of the found warrants away, so that the count and both areas must be worked out
  // anew.
  await button(page, '删除凭证').tap()
  expect(await summaryOf(page)).toBe(
    '本申请表共涉及权属证1本，投保面积共128.8亩，拟投保面积共128.8亩',
  )
  await pledge(page)
  await submit(page)
  expect(await lastSent()).toMatchObject({
    insurance: { insure: '1', linquanzAmount: 1, areaAmount: 128.8 },
    mortgageList: [{ warrantNo: 'QH20190001', deputyRiskA: '' }, {}],
  })

  const group = await app.open(`${FINANCE}/ts-insurance-apply`, ORGANISATION, OIL_TEA)
  await choose(group, '投保方式', '团体投保')
  await choose(group, '团队投保区域', '以村为单位')
  await importTemplate(group)
  await importTemplate(group)
  // importTemplate waits for the third insured, who is already there from the first import, so the
  // second call can return early. Polling the requests makes sure that both went out.
  await expect.poll(async () => (await app.requests('importData')).length).toBe(2)
  const [first, second] = await app.requests('importData')
  // The second sheet goes to the application that the first one created, rather than starting
  // another.
  expect(second!.params.id).toBe(first!.params.id)
})
