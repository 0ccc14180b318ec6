/*
 * Covers what members do with an existing or missing bank card and signing: change, bind, unbind,
 * correct the signing data and cancel. The journeys start at the list of banks or directly at a
 * form, go through confirmations, and end by comparing the parameters sent with what was typed,
 * chosen or already known. Bank refusals and lost answers are arranged with app.next just before
 * the step they should hit, since the next matching request uses them up. A repeated application
 * is expected to be answered with a notice that one is already pending.
 */
import { expect, test } from 'vitest'
import { button, holdBack, useApp } from './app'
import { FUND, isAt, logIn, PASSWORD, passwordField, sentTo, tapAtBank } from './fund'
import { choose, confirm, field, shown } from './screen'

const app = useApp()
const PERSON = '13800000001'
const ORGANISATION = '13800000002'
const WITHOUT_CARD = '13800000005'
const CHANNEL = `${FUND}/sign-channel`
const NEW_CARD = '6200580300000008888'

// The second value is the JSONDATA expected in the request. Only the person is asked about the
// kind of account, so the organisation sends an empty object.
test.each([
  [PERSON, { issecacc: '1' }],
  [ORGANISATION, {}],
])(
  '%s changes the card, and unbinds the new one',
  { timeout: 120_000 },
  async (phone, JSONDATA) => {
    const page = await app.open(CHANNEL, phone)
    await tapAtBank(page, '换绑银行卡')
    await confirm(page, '确认要换绑银行卡吗?', '确认')
    await field(page, '新银行账号').fill(NEW_CARD)
    // The bank isn't chosen by hand: it follows from the card number, and the branch search
    // further down depends on it.
    await page.getByRole('group', { name: '新开户银行' }).getByText('翠屏村镇银行').waitFor()
    await choose(page, '新开户地区', '青禾省', '云岭市')
    await field(page, '新开户支行').tap()
    await button(page, '查询').tap()
    await button(page, '上拉加载更多').scrollIntoViewIfNeeded()
    await button(page, '翠屏村镇银行云岭市北山支行').tap()
    await field(page, '银行预留手机号').fill('13912345678')
    await choose(page, '是否跨行', '其他银行')
    if (phone === PERSON) await choose(page, '是否二类账户', '是')

    // Neither a reload nor a refusal costs what was typed and chosen.
    await page.reload()
    // Set after the reload, right before the submission it is meant for. The second submission
    // then goes out without any field being filled again.
    await app.next({ match: 'MF1519', reply: { result: '999999', msg: '预留手机号不符' } })
    await button(page, '提交').tap()
    await confirm(page, '预留手机号不符')
    await shown(page, '变更绑卡失败: 预留手机号不符')
    await button(page, '提交').tap()
    await confirm(page, '更换绑卡信息已提交成功', '确认')
    // The refused attempt was sent too, so the last request is the one to compare. It carries the
    // old card in CUSTBANKACCTNO and the new one in NCUSTBANKACCTNO, with JSONDATA as an object
    // and not as a string.
    expect((await sentTo(app, 'MF1519')).at(-1)).toEqual({
      BANKID: 'S50',
      CUSTBANKACCTNO: phone === PERSON ? '6200580000000001234' : '6200580000000005678',
      OPTTYPE: '0',
      NMOVETEL: '13912345678',
      NCUSTBANKACCTNO: NEW_CARD,
      NRELBANKID: '003',
      RELBANKID: '003',
      NBANKSUBID: '003580100024',
      BANKNUMBER: '003580100024',
      ACCBANKNAME: '翠屏村镇银行',
      SIGN: '1',
      ORDERNO: '',
      ORDERCODE: '',
      JSONDATA,
    })
    // The list must show the pending change before the sandbox decides on it.
    await button(page, '绑卡').first().waitFor()

    await app.post('/sandbox/review-fund', { phone })
    await page.reload()
    await tapAtBank(page, '解绑银行卡')
    await confirm(page, '确认要解绑银行卡吗?', '确认')
    await button(page, '确定解绑').tap()
    await confirm(page, '确定要解绑银行卡吗?')
    await shown(page, '解绑成功')
    await isAt(page, 'sign-channel')
    // After the change the card belongs to bank 003, so the unbinding names that bank and no
    // longer S50. The exact comparison also keeps out the fields of the larger form.
    expect((await sentTo(app, 'MF1519')).at(-1)).toEqual({
      BANKID: '003',
      OPTTYPE: '1',
      NCUSTBANKACCTNO: NEW_CARD,
    })
    // While the unbinding is pending the card can't be changed. Once that button is gone, the next
    // tap is sure to meet the new state.
    await button(page, '换绑银行卡').first().waitFor({ state: 'hidden' })
    await tapAtBank(page, '解绑银行卡')
    await shown(page, '您已申请解绑银行卡')
  },
)

test('a login whose layer was closed meanwhile leads nowhere', async () => {
  const page = await app.open(CHANNEL, WITHOUT_CARD)
  await tapAtBank(page, '绑卡')
  const login = await holdBack(page, 'MF1901')
  await logIn(page)
  // The login has to be on its way before the layer closes, otherwise no late answer would be left
  // to ignore.
  await login.sent
  await page.goBack()
  await passwordField(page).waitFor({ state: 'hidden' })
  await login.release()
  expect(page.url()).toMatch(/sign-channel$/)
})

test('without a list of banks a branch is found by name; a binding without an answer is no failure', async () => {
  // Without the list the bank becomes a field for free text, which is why it is filled further
  // down and not chosen.
  await app.next({ match: 'MO1005', reply: { result: '999999', msg: '暂停服务' }, times: 2 })
  const page = await app.open(`${FUND}/card-bind`, WITHOUT_CARD)
  await page.getByRole('group', { name: '开户银行' }).waitFor()
  await field(page, '银行卡号').fill('9999000011112222')
  await field(page, '开户银行').fill('临泽')
  await page.getByRole('button', { name: '开户支行' }).tap()
  await field(page, '支行名称').fill('芦洲')
  await button(page, '查询').tap()
  await button(page, '临泽城市商业银行临泽市芦洲县支行').tap()
  await choose(page, '是否跨行', '其他银行')

  // The binding arrives although its answer is lost, so the second attempt is told that one is
  // being processed.
  await app.next({ match: 'MF1519', lose: true })
  await button(page, '确定').tap()
  await confirm(page, '网络异常')
  await confirm(page, '尚未收到处理结果，请在银行签约中核对')
  expect(await page.getByText('失败').count()).toBe(0)
  await button(page, '确定').tap()
  await confirm(page, '绑卡申请正在处理中')
  // No list supplied an id, so NRELBANKID stays empty and the typed 临泽 goes out as the name. The
  // branch keeps its own id from the search.
  expect((await sentTo(app, 'MF1519'))[0]).toMatchObject({
    NRELBANKID: '',
    ACCBANKNAME: '临泽',
    BANKSUBID: '004580200002',
    JSONDATA: '{}',
  })
})

test(
  'an organisation changes what the bank keeps about it, and cancels the signing',
  { timeout: 120_000 },
  async () => {
    const page = await app.open(CHANNEL, WITHOUT_CARD)
    await tapAtBank(page, '修改签约信息')
    await logIn(page)
    await field(page, '法人姓名').fill('何婉清')
    await field(page, '法人证件号').fill('580104198311170024')
    await field(page, '社会统一信用代码').fill('91580104MA0QHFW02B')
    await choose(page, '公司通讯地址', '青禾省', '云岭市', '城关区')
    await field(page, '通讯详细地址').fill('滨江大道 199 号')
    await button(page, '确定').tap()
    // The missing registered address stops the form before anything is sent; the single MF1519
    // below confirms it.
    await shown(page, '请输入公司注册地址')
    await choose(page, '注册地址', '青禾省', '临泽市', '湖东区')
    await button(page, '确定').tap()
    await confirm(page, '确认要进行修改吗?', '修改')
    await shown(page, '变更成功')
    // Values that weren't typed, such as the firm's name and the e-mail address, come from what
    // the page already had. Region and details are joined with one space, and spaces within the
    // details go: "滨江大道 199 号" becomes "滨江大道199号". The registered address has no details, so its
    // space stays at the end. JSONDATA is compared as text, which makes the order of its keys
    // count.
    expect(await sentTo(app, 'MF1519')).toEqual([
      {
        BANKID: 'S50',
        CUSTBANKACCTNO: '',
        OPTTYPE: '2',
        CUSTOPENTYPE: '1',
        NFIRMNAME: '云岭市翠禾林权服务有限公司',
        NMOVETEL: WITHOUT_CARD,
        EMAIL: 'cuihe@example.com',
        FAXNO: '',
        LMOVETEL: '',
        NCARDID: '91580104MA0QHFW02B',
        CUSTADDRESS: '青禾省云岭市城关区 滨江大道199号',
        JSONDATA: JSON.stringify({
          regaddr: '青禾省临泽市湖东区 ',
          leglname: '何婉清',
          leglcardid: '580104198311170024',
          relname: '陈立夏',
          relmovetel: WITHOUT_CARD,
        }),
      },
    ])

    await tapAtBank(page, '解约')
    await logIn(page)
    await button(page, '确定解约').tap()
    // The pattern spans the whole text, so a longer message containing these words doesn't pass.
    await shown(page, /^\s*请录入资金密码\s*$/)
    await passwordField(page).fill('wrong')
    await button(page, '确定解约').tap()
    await confirm(page, '确定要进行解约吗?')
    await confirm(page, '资金密码不正确')
    await passwordField(page).fill(PASSWORD)
    await button(page, '确定解约').tap()
    await confirm(page, '确定要进行解约吗?')
    await shown(page, '解约成功')
    // One entry for two confirmed attempts: the wrong password was turned down before a
    // cancellation was sent.
    expect(await sentTo(app, 'MF1504')).toMatchObject([
      { BANKID: '002', CUSTBANKACCTNO: '955800238600005', CUSTMONEYPWD: PASSWORD },
    ])
    await isAt(page, 'sign-channel')
    await button(page, '绑卡').first().waitFor({ state: 'hidden' })
    await tapAtBank(page, '解约')
    await shown(page, '您已申请解约')
  },
)

test('a person changes the signing information after a refusal', async () => {
  const page = await app.open(CHANNEL, PERSON)
  await tapAtBank(page, '修改签约信息')
  await confirm(page, '确认要修改签约信息吗?', '确认')
  await field(page, '联系人姓名').fill('林小山')
  await app.next({ match: 'MF1519', reply: { result: '999999', msg: '银行暂停受理' } })
  await button(page, '确定').tap()
  await confirm(page, '确认要进行修改吗?', '修改')
  // One refusal gives two dialogs in a row, and both must be closed before the form can be
  // submitted again.
  await confirm(page, '提示银行暂停受理')
  await confirm(page, '原因：银行暂停受理')
  await button(page, '确定').tap()
  await confirm(page, '确认要进行修改吗?', '修改')
  await isAt(page, 'sign-channel')
  // The new name goes out although it was typed before the refusal, next to the identity data and
  // the phone number that nobody touched.
  expect((await sentTo(app, 'MF1519')).at(-1)).toMatchObject({
    CUSTBANKACCTNO: '6200580000000001234',
    NCARDID: '580102198504120039',
    NCARDIDTYPE: '1',
    NATIONALITY: 'CN',
    JSONDATA: `{"relname":"林小山","relmovetel":"${PERSON}"}`,
  })
})

test('the payment check sends the amount as typed, and closes after a refusal too', async () => {
  const page = await app.open(`${FUND}/card-bind-bus-moneyauth`, ORGANISATION, { acctNo: NEW_CARD })
  await field(page, '打款金额').fill('0.20')
  await button(page, '确定').tap()
  await confirm(page, '打款金额不正确')
  await shown(page, '资金验证失败')
  await page.waitForURL(/home/)
  // The amount keeps its final zero because it travels as text; as a number it would become 0.2.
  expect(await sentTo(app, 'MF1557')).toEqual([
    {
      BANKID: 'S50',
      CUSTBANKACCTNO: NEW_CARD,
      ORDERNO: '0',
      ACTAMT: '0.20',
      JSONDATA: { flag: '0' },
    },
  ])
})

test('an incomplete profile leads to 我的资料', async () => {
  const page = await app.open(CHANNEL, '13800000003')
  await confirm(page, '请先进行完善资料，再进行签约！')
  await page.waitForURL(/my-info/)
})

test.each([
  ['own', PERSON, true],
  ['strange', ORGANISATION, false],
  ['made-up', '', false],
])(
  'a token in the address leaves it, and counts only if it is the member’s: %s',
  async (_, phone, counts) => {
    // An empty phone brings no TOKEN, so the default stands in for a token that nobody was given.
    const { TOKEN = 'made-up' } = (await app.post('/sandbox/sign-in', { phone })) as {
      TOKEN?: string
    }
    const page = await app.open(`${CHANNEL}?TOKEN=${TOKEN}`, PERSON)
    // The token of another member gets no such notice; it is just not taken over.
    if (!phone) await confirm(page, '登录已失效')
    await tapAtBank(page, '换绑银行卡')
    expect(await page.evaluate(() => location.href + JSON.stringify(history.state))).not.toContain(
      TOKEN,
    )
    const token = await page.evaluate(() => JSON.parse(localStorage.token))
    // The stored token has to be the member's own in all three cases, and equals the one from the
    // address only in the first.
    expect([token.startsWith('38600001'), token === TOKEN]).toEqual([true, counts])
  },
)
