/*
 * Follows the signing from the bank's raw records to what the member can press, cancel or send.
 * Replies are mocked on $fundApi and $api, so the real reading, checking and request building run
 * together. The state cases go through signingOf and buttonsOf, the detail cases through
 * firstFailure, and the last test takes readDetails all the way into detailsRequest.
 */
import { expect, test, vi } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { $fundApi } from '@/services/fund'
import { $api } from '@/services/trading'
import { readCancellation } from './cancellation'
import { detailsChecks, detailsRequest, emptyDetails, readDetails } from './details'
import { isSignedAndBound, readSigningBanks, signingOf } from './signing'
import { buttonsOf } from './signingButtons'

const WITHOUT_CARD = ['card-bind', 'change-customer-info', 'bank-rescission']

// States 4 and 3 decide by themselves, even with a bound card or unreadable JSON. In state 1 the
// card's state decides, and an unknown or missing one gives undefined, not an empty list.
test.each([
  ['4', '{"bindstatus":"2"}', ['签约']],
  ['3', 'no JSON', ['解约']],
  ['1', '{"bindstatus":""}', WITHOUT_CARD],
  ['1', '{"bindstatus":4}', WITHOUT_CARD],
  ['1', '{"bindstatus":"1"}', ['绑卡', 'change-customer-info']],
  [1, '{"bindstatus":2}', ['change-card', 'unbind-bank-card', 'change-customer-info']],
  ['1', '{"bindstatus":"9"}', undefined],
  ['1', '{}', undefined],
  ['1', 'no JSON', undefined],
])('state %j with %s leads to %j', (CUSTSTATE, JSONDATA, leads) => {
  const signing = signingOf({ CUSTSTATE, JSONDATA })
  expect(buttonsOf(signing, false)?.map(({ opens, title }) => opens ?? title)).toEqual(leads)
  // The offer to change the card comes first exactly when the member is signed and has a bound
  // card, so the same table checks both functions.
  expect(isSignedAndBound(signing)).toBe(leads?.[0] === 'change-card')
})

test('a row that is not an id and a name is no bank', async () => {
  // The rows fail in different ways: no "=", one "=" too many, and no cell at all, which is read
  // as the text "undefined".
  const VALUELIST = [['001=云岭银行'], ['002'], ['3=a=b'], []]
  vi.spyOn($fundApi, 'queryBankInfo1_0').mockResolvedValue({ values: { VALUELIST } })
  expect(await readSigningBanks()).toEqual([{ id: '001', name: '云岭银行' }])
})

test.each([
  ['3', true],
  ['1', false],
])('in the second mode, state %s can be cancelled: %s', async (SIGNSTATUS, isSigned) => {
  vi.spyOn($fundApi, 'queryBankSignState2_0').mockResolvedValue({ SIGNSTATUS, BANKID: '304' })
  const modes = { IOMONEYMODE_10: false, IOMONEYMODE_20: true }
  expect(await readCancellation(modes)).toMatchObject({ isSigned, bankid: '304' })
})

// Each case leaves later fields empty as well, so the expected message also proves the order of
// the checks.
test.each([
  ['0', { idNo: '580102198504120030' }, '请输入正确的证件号'],
  [
    '0',
    { idNo: '580102198504120039', contactName: ' ', contactPhone: '12812345678' },
    '请输入正确的联系人电话',
  ],
  ['2', { idNo: '580102198504120039' }, '请输入法人姓名'],
  [
    '1',
    { legalName: '何', legalIdNo: '580104198311170024', creditCode: '9' },
    '请输入正确的社会统一信用代码',
  ],
])('the details of kind %s with %j', (FIRMKIND, typed, message) => {
  expect(firstFailure({ ...emptyDetails({ FIRMKIND }), ...typed }, detailsChecks)).toBe(message)
})

test('an organisation sends its bank only when the look-up has told it', async () => {
  const member = { FIRMKIND: '1' }
  const told = { RTNNO: '00000', JSONDATA: '{"custaddress":"青禾省 文化路8号"}' }
  vi.spyOn($api, 'queryAccountInfo').mockResolvedValue({ essentialInfo: { CHECKFLAG: 0 } })
  vi.spyOn($api, 'queryBusinessUsrDtlInfo').mockResolvedValue({ DATA: [told] })
  vi.spyOn($fundApi, 'queryBankSignState1_0').mockResolvedValue({
    DATA: { BANKCARDNUMBER: '620058020000' },
  })
  // The first look-up finds a bank, the second is refused. That refusal must not reject the
  // request: the empty texts it leaves are sent as undefined.
  vi.spyOn($fundApi, 'MF1714_f10')
    .mockResolvedValueOnce([{ ACCBANKNAME: '云岭银行', NBANKSUBID: '0021', BANKNUMBER: '002' }])
    .mockRejectedValueOnce('暂停服务')
  const request = async () =>
    detailsRequest({ ...emptyDetails(member), ...(await readDetails(member)) }, member)

  expect(await request()).toMatchObject({
    bankname: '云岭银行',
    BANKSUBID: '0021',
    CUSTADDRESS: '青禾省 文化路8号',
  })
  expect(await request()).toMatchObject({ bankname: undefined, BANKSUBID: undefined })
})
