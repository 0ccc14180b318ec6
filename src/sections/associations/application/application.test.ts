/*
 * Runs both kinds of application against mocked services. The first test follows an income from
 * prefilling to sending and looks at what goes back to the register; the others look at the JSON
 * text that is sent and at the words with which a refusal is rejected.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { $mallR386 } from '@/services/market'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import { locationFields } from './application'
import { companyApply } from './companyApply'
import { personApply } from './personApply'

$store.userInfo = { AUTH_TOKEN: 'member' }
afterEach(() => vi.restoreAllMocks())

const answer = (
  operation: 'handleApplyMember' | 'queryForestryIndustryByCreditCode',
  reply: object,
) => vi.spyOn($mallR386, operation).mockResolvedValue(reply)

// A register that answers without an income (null) gets the 700 of the earlier application. One
// that refused gets nothing while the form still shows that 700, but it does get a typed 800.
test.each([
  { registered: '900', economy: { previousYearIncome: '700' }, written: ['900'] },
  { registered: null, economy: { previousYearIncome: '700' }, written: ['700'] },
  { registered: null, economy: null, written: [] },
  { registered: 'refused', economy: { previousYearIncome: '700' }, written: [] },
  { registered: 'refused', economy: { previousYearIncome: '700' }, typed: '800', written: ['800'] },
])("of the register's income $registered and $economy, $written goes back", async (known) => {
  vi.spyOn($api, 'queryAccountInfo').mockResolvedValue({
    essentialInfo: { detail: { idNumber: 'C' } },
  })
  const earlier = { unitCreditCode: 'C', cyMemberEconomyDataHis: known.economy }
  const records = { code: 200, data: { records: [earlier] } }
  vi.spyOn($mallR386, 'queryApplyMemberList').mockResolvedValue(records)
  const register = { code: 200, data: { unitPreviousYearIncome: known.registered } }
  answer(
    'queryForestryIndustryByCreditCode',
    known.registered === 'refused' ? { code: 500 } : register,
  )
  answer('handleApplyMember', { code: 200, data: { code: 0 } })
  const write = vi
    .spyOn($mallR386, 'updateUnitPreviousYearIncomeByCreditCode')
    .mockResolvedValue({ code: 200 })

  const form = companyApply.fresh()
  await companyApply.prefill(form, 1)
  // Typed after `prefill`, which has noted the 700 by then; 800 differs from it and is therefore
  // written.
  if (known.typed) form.cyMemberEconomyDataHis!.previousYearIncome = known.typed
  await companyApply.send(form)
  expect(write.mock.calls.map(([sent]) => Object(sent).unitPreviousYearIncome)).toEqual(
    known.written,
  )
})

test('a level that the location has not reached is absent from what is sent', async () => {
  const sent = answer('handleApplyMember', { code: 200, data: { code: 0 } })
  // Only two of three levels are chosen, so `areaCode` is undefined and `JSON.stringify` drops it.
  // The form is spread first, or its empty `areaCode` would survive.
  const city = locationFields({ label: '青禾省-白鹭洲', values: [58, 580_600] })
  await personApply.send({ ...personApply.fresh(), ...city })
  const record = JSON.parse(Object(sent.mock.lastCall![0]).json)
  expect(record).toMatchObject({ cityCode: 580_600, address: [58, 580_600] })
  expect(Object.keys(record)).not.toContain('areaCode')
})

// The outer code 200 alone is no success: the inner code has to be 0 as well. A refusal without
// words gets the default of its kind, which differs between person and company.
test.each([
  ['person', { code: 200, msg: '操作成功', data: { code: 1, msg: '已是会员' } }, '已是会员'],
  ['person', { code: 500 }, '错误'],
  ['company', { code: 200, msg: '操作成功' }, '请重试'],
] as const)('a %s reads of %j: %s', async (name, reply, words) => {
  const kind = { person: personApply, company: companyApply }[name]
  answer('handleApplyMember', reply)
  await expect(kind.send(kind.fresh())).rejects.toThrow(words)
})
