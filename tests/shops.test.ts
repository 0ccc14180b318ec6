/*
 * Drives the shop pages in a real browser: an owner edits the shop, a second account finds,
 * follows and books it, and the booking turns up on the owner's side. The later tests start from
 * replies queued with app.next before the page opens, or from no account at all. They check both
 * what the page shows and the parameters that app.requests recorded, so a form that merely looks
 * saved doesn't pass.
 */
import { expect, test } from 'vitest'
import { button, useApp } from './app'
import { chooseFiles, confirm, shown } from './screen'

const app = useApp()
const AGENCIES = 'pages/mall-r386/equity-trading/service-agency'
const MANAGE = 'pages/mall-r386/mine/shop-manage'
const AGENCY = '云岭市翠禾林权服务有限公司'

test('an agency sets its shop up, a member finds and books it, and it sees the booking', async () => {
  const owner = await app.open(`${MANAGE}/shop-manage-home`, '13800000005')
  // The form opens on top of the manage page. The goBack near the end of the test relies on that
  // to reach 预约管理.
  await button(owner, '店铺设置').tap()
  await chooseFiles(button(owner, '点击更换').first(), 'sandbox/pictures/nursery.jpg')
  await shown(owner, '上传成功')
  await owner.getByRole('button', { name: '所在地区' }).tap()
  await owner.getByRole('tab', { name: '云岭市' }).tap()
  // Each choice offers the next level, so the city has to be picked before its county.
  for (const name of ['临泽市', '石塘县']) await owner.getByRole('option', { name }).tap()
  await owner.getByRole('checkbox', { name: '造林管护' }).tap()
  await owner.getByRole('switch', { name: '开启商品店铺' }).tap()
  await button(owner, '修改').tap()
  await shown(owner, '变更完成')
  const [saved] = await app.requests('B2CV224001')
  // The \1 in the logo pattern demands the same eight digits twice in a row, as in
  // /20063/12345678/12345678/.
  expect(saved!.params).toMatchObject({
    SHOPID: '38600005',
    SHOP_LOGO: expect.stringMatching(/^\/20063\/(\d{8})\/\1\//),
    AREAID: '58020300',
    TELNO: '',
    ISYLJY: '0',
    YLJYSX: '[{"label":"原木","value":"31"},{"label":"板材","value":"33"}]',
  })

  const page = await app.open(AGENCIES, '13800000004')
  await button(page, '区域').tap()
  for (const name of ['青禾省', '临泽市']) await page.getByRole('option', { name }).tap()
  await expect.poll(() => page.locator('.row-card').count()).toBe(2)
  await button(page, AGENCY).tap()
  await button(page, '关注').tap()
  await button(page, '取消关注').waitFor()
  await page.getByRole('tab', { name: '机构详情' }).tap()
  await shown(page, '林权流转、资产评估、勘界测绘、造林管护、')
  expect(await page.getByRole('tab').count()).toBe(2)

  await button(page, '预约服务').tap()
  await button(page, '申请').tap()
  await shown(page, '请输入联系人~')
  await page.getByLabel('联系人').fill('周雨禾')
  await page.getByLabel('联系电话').fill('13800000004')
  await app.typeCaptcha(page)
  await button(page, '获取验证码').tap()
  await shown(page, '短信验证码发送成功')
  await page.getByPlaceholder('请输入短信验证码').fill('1')
  await button(page, '申请').tap()
  await confirm(page, '短信验证码不正确或已过期')
  // Only the code is typed again: the refusal must have left the contact and the number in place.
  await page.getByPlaceholder('请输入短信验证码').fill(await app.smsCode('13800000004'))
  await button(page, '申请').tap()
  await button(page, '在线咨询').waitFor()

  await owner.goBack()
  await button(owner, '预约管理').tap()
  await button(owner, '筛选').tap()
  // Part of the name is enough for the filter, 雨禾 for 周雨禾.
  await owner.getByLabel('联系人').fill('雨禾')
  await button(owner, '确定').tap()
  await expect
    .poll(() => owner.locator('.row-card h2').allInnerTexts())
    .toEqual(['周雨禾　13800000004'])
}, 90_000)

test('what did not come is never saved over what is stored', async () => {
  // The two failures differ. Without the shop's record there must be no 修改 at all; without the
  // subject list the form may be sent, but with the stored subjects.
  await app.next({ match: 'B2CV214002', reply: { result: '999999', msg: '店铺信息未能加载' } })
  await app.next({ match: 'B2CV210003', reply: { data: {} } })
  const page = await app.open(`${MANAGE}/shop-setting`, '13800000002')
  await confirm(page, '店铺信息未能加载')
  expect(await button(page, '修改').count()).toBe(0)
  await button(page, '加载失败，点此重试').tap()
  await page.getByRole('group', { name: '服务科目' }).getByText('加载失败').waitFor()
  await button(page, '修改').tap()
  await shown(page, '变更完成')
  const [saved] = await app.requests('B2CV224001')
  expect(saved!.params.SERVICESUBJECT).toContain('林木')
})

test('an organisation without a shop opens one under its own name', async () => {
  // Empty data stands for an organisation that has no shop yet, so the name sent has to come from
  // elsewhere.
  await app.next({ match: 'B2CV214002', reply: { data: {} } })
  const page = await app.open(`${MANAGE}/shop-setting`, '13800000005')
  await button(page, '修改').tap()
  await shown(page, '变更完成')
  expect(await app.lastSent('B2CV224001')).toMatchObject({ SHOPNAME: AGENCY })
})

test('a guest reads a shop front, and is asked to sign in only to follow it', async () => {
  const page = await app.open(AGENCIES)
  await button(page, AGENCY).tap()
  await page.getByRole('tab', { name: '精品推荐' }).tap()
  await shown(page, '¥2350元/立方米')
  await button(page, '关注').tap()
  await confirm(page, '未登录，请登录')
  await page.getByPlaceholder('请输入密码').waitFor()
})
