/*
 * Follows associations from their founding through the application window to the decision on a
 * member. In the first test three phones share one sandbox, so a step on one phone prepares what
 * another sees, and the order of the steps matters. Failures are planned with `next` just before
 * the step that should meet them, and `lastSent` shows what the form really sent.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import {
  attachButton,
  box,
  card,
  choose,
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
const GUILD = 'pages/mall-r386/guild'
const NAME = '松溪县毛竹协会'
const APPLY = 'addMemberInfoByWebSite'

/**
 * The form sends its record as JSON text in one parameter. This reads the latest application, so
 * it has to be called before another is sent.
 */
const lastApplication = async () => JSON.parse((await app.lastSent(APPLY)).json)

/**
 * Names go from the largest area down. Two can be enough: 白鹭洲 is chosen directly below its
 * province.
 */
async function chooseLocation(page: Page, ...names: string[]) {
  await page.getByRole('button', { name: '坐落' }).tap()
  for (const name of names) await page.getByRole('option', { name }).tap()
}

async function found(page: Page) {
  await button(page, '行业协会申请').tap()
  await fill(page, {
    协会名称: NAME,
    统一社会信用代码: '51580102MJQH00099X',
    法定代表人: '赵长林',
    '联系人：': '吴晓梅',
    联系电话: '1380000001',
    联系人身份证: '580102199010090049',
    协会详情: '由松溪县的竹农组成。',
  })
  // Each picture must be shown before the next file is given, so that the form is complete when it
  // is submitted.
  for (const name of ['协会logo', '统一社会信用代码证', '身份证正面', '身份证反面']) {
    await giveFile(page.getByRole('button', { name }))
    await page.getByRole('button', { name }).locator('img.picture').waitFor()
  }
  for (const name of ['协会申请表:', '会员申请表:']) {
    await giveFile(attachButton(page, name))
    await box(page, name).getByRole('button', { name: '重新上传' }).waitFor()
  }
  // The phone number above has ten digits, so this submit is refused. Only that row is then
  // corrected; the other rows and the files must still be in place.
  await button(page, '确认提交').tap()
  await shown(page, '手机号格式不正确')
  await fill(page, { 联系电话: '13800000012' })
  await button(page, '确认提交').tap()
  await button(page, '会员申请设置').waitFor()
  // The sandbox decides on the founding in the platform's stead, found by the founder's phone
  // number.
  await app.post('/sandbox/review-association', { phone: '13800000002' })
}

test('an association is founded, opens its window, and answers two applications', async () => {
  const founder = await app.open(`${GUILD}/guild`, '13800000002')
  await found(founder)

  const person = await app.open(`${GUILD}/guild-list`, '13800000004')
  await tapOnCard(person, NAME, '申请加入')
  // Approval alone doesn't let members in: the founder has yet to set the window.
  await shown(person, '该协会未开启会员申请!')
  await button(founder, '会员申请设置').tap()
  await button(founder, '确认提交').tap()
  await shown(founder, '开始时间不能为空!')
  // The switch makes the window permanent, so the start time just asked for is no longer needed.
  await founder.getByRole('switch').tap()
  await button(founder, '确认提交').tap()
  await button(founder, '协会会员管理').waitFor()

  await tapOnCard(person, NAME, '申请加入')
  await fill(person, { 申请人名称: '周雨禾', 联系人电话: '13800000004', 个人介绍: '经营毛竹林。' })
  await chooseLocation(person, '青禾省', '翠屏市', '竹海县')
  await button(person, '提交').tap()
  await card(person, NAME).waitFor()
  expect(await lastApplication()).toMatchObject({
    associationName: NAME,
    associationId: expect.any(Number),
    certificateNumber: '580303199206180043',
    applyPosition: '1',
    areaCode: 580_302,
  })

  const company = await app.open(`${GUILD}/guild`, '13800000005')
  // A failed list must not spoil the page: the association still has to be found when it is chosen
  // below.
  await app.next({ match: 'association/listByThird', reply: { code: 500 } })
  await openAbove(company, `${GUILD}/guild-member-apply`)
  await button(company, '提交').tap()
  await shown(company, '请选择协会')
  await choose(company, '行业协会', NAME)
  await chooseLocation(company, '青禾省', '白鹭洲')
  await fill(company, { 注册资本: '300万元', 职工人数: '24', 上年度经营收入: '80' })
  // The application is in, whatever becomes of the income that follows it.
  await app.next({ match: 'IncomeByCreditCode', reply: { code: 500, msg: '请稍候' } })
  await button(company, '提交').tap()
  await confirm(company, '申请已提交，上年度经营收入未能同步')
  await button(company, '协会会员申请').waitFor()
  // The test typed no phone number here; the form has taken that of the signed-in member.
  expect(await lastApplication()).toMatchObject({
    contractTel: '13800000005',
    cyMemberEconomyDataHis: { employCount: '24', industryType: '1' },
  })

  await button(founder, '协会会员管理').tap()
  await tapOnCard(founder, '周雨禾', '审核')
  await confirm(founder, '确认审核该会员吗？')
  await card(founder, '周雨禾').getByText('审核通过').waitFor()
  // The second application is decided on its own page instead of the card, because a rejection
  // carries a remark. The applicant reads that remark below.
  await card(founder, '翠禾林权').getByText('会员名称').tap()
  await founder.getByRole('radio', { name: '已驳回' }).tap()
  await fill(founder, { 审核备注: '本会只接收竹农' })
  await button(founder, '确认提交').tap()
  await card(founder, '翠禾林权').getByText('已驳回').waitFor()

  await button(company, '协会会员申请').tap()
  await card(company, '审批拒绝').getByText('本会只接收竹农').waitFor()
  await card(person, NAME).getByRole('heading').tap()
  await person.getByRole('listitem').getByText('周雨禾').waitFor()
  // `count` doesn't wait, so the accepted member is awaited first; otherwise a list still loading
  // would also give 0.
  expect(await person.getByText('翠禾林权').count()).toBe(0)
  await button(person, '申请加入').tap()
  await button(person, '我的申请').tap()
  await card(person, NAME).getByText('审批成功').waitFor()
}, 120_000)

test('a rejected application opens only with its record, and is sent again', async () => {
  const page = await app.open(`${GUILD}/guild-member-list`, '13800000001')
  await card(page, '审批拒绝').waitFor()
  await app.next({ match: 'applyListByThird', reply: { code: 500, msg: '系统维护中' } })
  await tapOnCard(page, '审批拒绝', '编辑')
  await confirm(page, '系统维护中')
  await button(page, '加载失败，点此重试').tap()
  expect(await field(page, '申请人名称：').inputValue()).toBe('林青山')
  await button(page, '提交').tap()
  await shown(page, '请选择坐落地址')
  await chooseLocation(page, '青禾省', '云岭市', '松溪县')

  // The location has not been sent yet, so after the reload it can only come from what the browser
  // kept.
  await page.reload()
  await shown(page, '青禾省-云岭市-松溪县')
  // Its credential travels inside a JSON text, and is renewed there too.
  await app.allowRenewal(page, '13800000001')
  await app.post('/sandbox/expire', { phone: '13800000001' })
  await button(page, '提交').tap()
  await card(page, '云岭市花卉苗木协会').getByText('未审批').waitFor()
  expect(await lastApplication()).toMatchObject({ associationId: 5, applyPosition: '4' })
})

test('an association gives its window an end to the minute, and deletes a member', async () => {
  const page = await app.open(`${GUILD}/guild`, '13800000005')
  await button(page, '会员申请设置').tap()
  await shown(page, '已开启')
  // The window is permanent at first; this tap ends that, and both times can be picked.
  await page.getByRole('switch').tap()
  for (const name of ['开始时间', '结束时间']) await pickDay(page, name)
  await button(page, '确认提交').tap()
  // This button is reached after the submit, so the request is in before `lastSent` reads it.
  await button(page, '协会会员管理').tap()
  // Checks the form, not the moment: 08:30:00 passes, 08:30:15 doesn't.
  const minute = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:00$/)
  expect(await app.lastSent('MemberSet/submit')).toMatchObject({
    isForever: 0,
    gmtStart: minute,
    gmtEnd: minute,
  })

  await chooseTab(page, '已驳回')
  await tapOnCard(page, '吴春芽', '删除')
  await confirm(page, '确认删除该会员吗？', '删除')
  await shown(page, '暂无数据')
})

test('while the platform has no associations, none is founded and none is changed', async () => {
  // Set for two requests, as both pages opened below have to meet this answer.
  await app.next({ match: 'detail/memory', reply: { code: 200, data: false }, times: 2 })
  const page = await app.open('', '13800000005')
  // Listening starts before the page opens, or a quick answer would be missed. The tap waits for
  // the whole answer, since the page can't refuse before it knows.
  const answered = page.waitForResponse(/detail.memory/)
  await openAbove(page, `${GUILD}/guild-list`)
  await (await answered).finished()
  await button(page, '申请协会').tap()
  await shown(page, '行业协会功能未开启!')

  await openAbove(page, `${GUILD}/guild-apply`)
  await box(page, '协会名称：').getByText('云岭市油茶产业协会').waitFor()
  // The name shown above proves that the record has loaded, so a missing button is not merely a
  // late one.
  expect(await button(page, '确认提交').count()).toBe(0)
})
