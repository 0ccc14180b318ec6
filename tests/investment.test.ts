/*
 * Follows investment projects from the publisher's form through review to the list that a guest
 * sees. One test publishes a new project, puts it on the shelf and takes it off again; the other
 * mends a rejected project twice. The helpers fill the form and add its files, and the tests then
 * check the saved request as well as the cards on the lists. Reviews are posted to the sandbox
 * outside the page, so the publisher's list is reloaded after them.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import {
  attachButton,
  box,
  card,
  choose,
  chooseFiles,
  chooseTab,
  confirm,
  field,
  fill,
  giveFile,
  pickDay,
  shown,
  tapOnCard,
} from './screen'

const app = useApp()
const LVLING = '13800000002'
const INVESTMENT = 'pages/mall-r386/invest-attract'
const SAVE = 'saveOrUpdateInvestAttract'
const NAME = '黄田林下灵芝基地'
/**
 * These journeys are long and include uploads, so they get 150 seconds each.
 */
const LONG = { timeout: 150_000 }

/**
 * Returns once the new file has its delete button. The buttons are counted before the tap, and nth
 * counts from zero: with 2 files held, nth(2) is the third button and appears with the upload.
 * Counting later could miss it.
 */
async function addMedia(page: Page, row: string, kind: '图片' | '视频') {
  const place = box(page, row)
  const held = place.getByRole('button', { name: `删除${kind}` })
  const before = await held.count()
  const opener = place.getByRole('button', { name: `添加${kind}` })
  await (kind === '图片' ? giveFile(opener) : giveFile(opener, '基地.mp4', 'video/mp4'))
  await held.nth(before).waitFor()
}

/**
 * Doesn't wait for the upload, because a file may also be refused; the caller waits for the name
 * or for the message.
 */
async function attach(page: Page, row: string, name: string) {
  await giveFile(attachButton(page, row), name)
}

/**
 * Leaves 经营模式 unset, which the first test relies on to see the form refuse the next step.
 */
async function fillBasics(page: Page) {
  await choose(page, '项目类型', '林下经济')
  await fill(page, {
    项目名称: NAME,
    详细地址: '竹口镇黄田村',
    发布单位: '绿岭合作社',
    联系人: '吴晓梅',
    联系电话: '13800000012',
    总投资: '1800',
    主要品种: '赤芝',
  })
  await pickDay(page, '招商开始时间')
  await pickDay(page, '招商结束时间')
  await choose(page, '项目地点', '青禾省', '云岭市', '松溪县')
  await addMedia(page, '项目图片：', '图片')
  await addMedia(page, '项目视频：', '视频')
}

test('a project goes from its form to a guest, and off the shelf again', LONG, async () => {
  const page = await app.open(`${INVESTMENT}/index`, LVLING)
  // Opened above the index, so that the list is underneath when the project has been sent and its
  // card can be awaited there.
  await openAbove(page, `${INVESTMENT}/public-project/index`)
  await button(page, '下一步').tap()
  await shown(page, '请勾选信用承诺书和免责条款！')
  await page.getByRole('checkbox', { name: '同意以上条款' }).tap()
  await button(page, '下一步').tap()
  await fillBasics(page)
  await button(page, '下一步').tap()
  await shown(page, '经营模式不能为空')
  for (const name of ['林菌', '林药']) await page.getByRole('checkbox', { name }).tap()
  await button(page, '下一步').tap()

  await attach(page, '上传项目概况附件', '概况.xlsx')
  await shown(page, '只能上传pdf、doc、docx格式的文件')
  // The comma in the first name is deliberate. The names are sent as one text joined by commas, so
  // this one must turn into a full-width comma or it would read as two files.
  for (const name of ['概况,上.pdf', '概况下.docx']) {
    await attach(page, '上传项目概况附件', name)
    await shown(page, name)
  }
  // With two files held the third is refused at the tap, before a file can be chosen.
  await attachButton(page, '上传项目概况附件').tap()
  await confirm(page, '只能上传2个文件')
  await button(page, '提 交').tap()
  await shown(page, '项目需求不能为空')
  await fill(page, { 项目需求: '寻求包销' })

  // Neither a step back nor a reload loses anything.
  await button(page, '上一步').tap()
  await page.reload()
  expect(await field(page, '主要品种：').inputValue()).toBe('赤芝')
  await button(page, '下一步').tap()
  await page.getByRole('checkbox', { name: '同意免责条款' }).tap()

  // 提 交 takes the place of 下一步, but not the second half of a double tap on it.
  await button(page, '上一步').tap()
  await button(page, '下一步').dblclick()
  await shown(page, '项目需求')
  // The refusal must keep the form filled for another try. Together with the double tap below this
  // makes two saves: the refused one and a single accepted one.
  await app.next({ match: SAVE, reply: { code: 500, msg: '今日发布已达上限' } })
  await button(page, '提 交').tap()
  await shown(page, '今日发布已达上限')
  await button(page, '提 交').dblclick()
  await card(page, NAME).filter({ hasText: '待审核' }).waitFor()
  expect(await app.requests(SAVE)).toHaveLength(2)
  // The district 580102 goes out twice, as the last of addList and with 00 appended as areaCode. A
  // chosen day is sent with midnight as its time. attractPropertyValueList is compared in order
  // and length, and a property left empty is sent as an empty text instead of being left out.
  expect(await app.lastSent(SAVE)).toMatchObject({
    investAttractProjectId: '',
    addList: ['580000', '580100', '580102'],
    areaCode: '58010200',
    listingStartTime: expect.stringMatching(/^[\d-]{10} 00:00:00$/),
    lng: expect.stringMatching(/^107\./),
    unitType: '1',
    cooperateOperateWay: '1,3',
    projectIntroduceFileName: '概况，上.pdf,概况下.docx',
    isExemptionClause: '1',
    isDisclaimer: '1',
    releaseUserId: '38600002',
    attractPropertyValueList: ['赤芝', 1, '123,124', ''].map((propertyValue) => ({
      propertyValue,
    })),
  })

  // A review without a reason approves the project, which makes 上架 available.
  await app.post('/sandbox/review-industry', { phone: LVLING })
  await page.reload()
  await tapOnCard(page, NAME, '上架')
  await confirm(page, '确定要上架吗？')
  // The next project doesn't wait until the list has shown the change of this one.
  await shown(page, '操作成功')
  await tapOnCard(page, '竹口食用菌工厂化栽培', '下架')
  await confirm(page, '确定要下架吗？')
  // On the shelf the card no longer reads 审核通过, so this waits for the list to catch up with the
  // first change.
  await card(page, NAME).filter({ hasNotText: '审核通过' }).waitFor()

  const guest = await app.open('pages/mall-r386/home')
  await guest.getByText(NAME).waitFor({ state: 'attached' })
  await openAbove(guest, `${INVESTMENT}/list`)
  // Each tab is given time to show a project of its own before the next step, so later checks
  // don't read the former tab's list.
  await chooseTab(guest, '竹木加工')
  await card(guest, '松溪竹材精深加工园').waitFor()
  await chooseTab(guest, '林下经济')
  await button(guest, '筛选').tap()
  await choose(guest, '地区', '青禾省', '云岭市', '市本级')
  await button(guest, '1000万-5000万').tap()
  await pickDay(guest, '从')
  await pickDay(guest, '至')
  await button(guest, '确定').tap()
  // The array must match as a whole, so the project has to be the one result. Its total of 1800
  // lies between 1000 and 5000, and the city code 580100 covers it although it lies in the county
  // 580102.
  await expect
    .poll(() => card(guest, '项目地点').allInnerTexts())
    .toEqual([expect.stringContaining(NAME)])
  expect(await app.lastSent('memberInvestAttract/page')).toMatchObject({
    cityCode: '580100',
    endTotalInvest: '5000',
    date: [expect.any(String), expect.any(String)],
  })
  await button(guest, NAME).tap()
  // The guest sees the phone number masked down to its first digit.
  for (const text of ['1**********', '林菌,林药', '项目视频：', '免责条款：'])
    await shown(guest, text)

  // The platform carries out the change but its answer is lost. After the notice the publisher's
  // card must show the new state, here by its 编辑 button.
  await app.next({ match: 'updateGroundingStatus', lose: true })
  await tapOnCard(page, NAME, '下架')
  await confirm(page, '确定要下架吗？')
  await confirm(page, '网络')
  await card(page, NAME).getByRole('button', { name: '编辑' }).waitFor()
  await guest.goBack()
  await guest.reload()
  // Another project has to be on the screen first; on a list still loading, a count of zero would
  // prove nothing.
  await card(guest, '万岭林下黄精种植基地').waitFor()
  expect(await card(guest, NAME).count()).toBe(0)
})

test('a rejected project is mended and waits for its review again', LONG, async () => {
  const REJECTED = '上洋竹屑颗粒厂'
  const page = await app.open(`${INVESTMENT}/index`, LVLING)
  await tapOnCard(page, REJECTED, '编辑')
  await addMedia(page, '项目视频：', '视频')
  await button(page, '确 定').tap()
  await card(page, REJECTED).filter({ hasText: '待审核' }).waitFor()
  const before = await app.lastSent(SAVE)
  expect(before.attractPropertyValueList[2].propertyValue).toBe('580000,580300,580302')
  // The place wasn't changed, so the stored position is kept and no geocoding request is made.
  expect(await app.requests('amap/geo')).toEqual([])

  // The reason rejects the project again and is shown on its card, by which it is found next.
  await app.post('/sandbox/review-industry', { phone: LVLING, reason: '请更换图片' })
  await page.reload()
  await card(page, '请更换图片').getByRole('button', { name: '编辑' }).tap()
  await button(page, '删除图片').first().tap()
  await confirm(page, '删除这张图片', '删除')
  // The row's note names SVG among its kinds.
  await chooseFiles(box(page, '项目图片：').getByRole('button', { name: '添加图片' }), {
    name: '平面图.svg',
    mimeType: 'image/svg+xml',
    buffer: Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"/>'),
  })
  await shown(page, '上传成功')
  await button(page, '删除视频').tap()
  await confirm(page, '删除这个视频', '删除')
  // Only the county is picked, since province and city still stand from before. The stored
  // position no longer fits and has to be asked for again when saving.
  await choose(page, '项目地点', '茶坪县')

  // The properties of the former type must not be saved with the new one.
  await app.next({ match: 'byProjectIdGetTable', reply: { code: 500, msg: '请稍候' } })
  await choose(page, '项目类型', '森林康养')
  await confirm(page, '请求失败, 原因:请稍候')
  // The save is held back until the properties of the new type have been loaded by the retry.
  await button(page, '确 定').tap()
  await shown(page, '项目属性尚未加载')
  await button(page, '加载失败，点此重试').tap()
  await page.getByRole('textbox', { name: '森林覆盖率(%)' }).fill('85')

  // After "请稍后再试" nothing goes out, least of all a project without its position.
  await app.next({ match: 'amap/geo', drop: true })
  await button(page, '确 定').tap()
  await confirm(page, '网络异常')
  // This time the service answers, but without a position, which must stop the save just as the
  // dropped request did.
  await app.next({ match: 'amap/geo', reply: { status: '0' } })
  await button(page, '确 定').tap()
  await confirm(page, '项目位置未能获取')
  await button(page, '确 定').tap()
  await card(page, REJECTED).filter({ hasText: '待审核' }).waitFor()

  const after = await app.lastSent(SAVE)
  // The projectNumber stays that of the earlier save, so the project is updated and not created
  // anew. The removed video goes as an empty text, and the typed 85 as a number.
  expect(after).toMatchObject({
    projectNumber: before.projectNumber,
    projectVideo: '',
    isDisclaimer: '1',
    location: '107.120000,27.460000',
    attractPropertyValueList: [{ projectJoinPropertyId: 30, propertyValue: 85 }],
  })
  // No part may hold a comma, so there are exactly two pictures: the one that was kept comes
  // first, and the new one follows.
  expect(after.projectPic).toMatch(/^[^,]+terraces\.jpg,[^,]+$/)
})
