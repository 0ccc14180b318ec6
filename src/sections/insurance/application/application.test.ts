/*
 * Runs whole applications through reading, checking and sending, in both editions of the form.
 * Most tests build a server reply with `stored`, turn it into a form through `storedApplication`,
 * and compare what `sent` gets from the edition's request. Others start from `newApplication` and
 * look at the messages of the checks or at what counts as entered. The fixtures are shared between
 * tests, so none of them may change `parcels` or `households`.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ServerRecord } from '@/common/records'
import { asSent, dictionaries, KINDS, messagesOf } from '@/sections/insurance/forms.testing'
import type { KindName } from '@/sections/insurance/forms.testing'
import { SAVE } from '@/sections/insurance/useSending'
import { foundWarrant, hasEntries, putHolders } from '@/sections/insurance/warrants/warrants'
import { $store } from '@/store'
import { newApplication, storedApplication } from './application'
import { currentEdition, olderEdition } from './editions'

/**
 * Text and numbers are mixed on purpose of the sums: the places make 5 + 2.5 = 7.5, and the main
 * risks 0.1 + 0.2, which must come out as 0.3 despite binary fractions. The additional risk of 1
 * brings specialty insurance to 1.3.
 */
const parcels = [
  { mortgagePlaceNo: 'P1', mortgagePlaceArea: '5', mainRisk: '杉木', mainRiskArea: '0.1' },
  { mortgagePlaceArea: 2.5, mainRiskArea: '0.2', deputyRiskB: '31', deputyRiskAreaB: '1' },
]
/**
 * The areas make 10 + 5.5 = 15.5. 'abc' counts as nothing, so the main areas make 8; the
 * additional ones, under two different names, make 1 + 2 = 3, and both together 11.
 */
const households = [
  { AREA: '10', MAIN_AREA: '8', FJ_AREA: '1' },
  { AREA: 5.5, MAIN_AREA: 'abc', FJT_AREA: 2 },
]

/**
 * `fields` is spread last, so a test can replace any part of the insurance record, even its
 * pattern or its holders.
 */
function stored(kind: KindName, fields: ServerRecord = {}) {
  const { pattern, insureType } = KINDS[kind]
  const warrant = { warrantNo: 'W1', mortgageTotalArea: '7.5', mortgageList: parcels }
  const insurance = { pattern, collateralUserList: [{ collateralList: [warrant] }], ...fields }
  return storedApplication(
    '9',
    { product: { insureType }, data: { insurance }, list: households },
    dictionaries,
  )
}

const sent = (form: ReturnType<typeof stored>, edition = currentEdition) =>
  asSent(edition.request({ form, dictionaries }, { submitType: SAVE, acceptCode: {} }))

// The store outlives a single test, so the kind of member is set again before each one.
beforeEach(() => void Object.assign($store.userInfo, { FIRMKIND: '0' }))

/**
 * Area '1' makes a forest group a county, with its own figures. A specialty group ignores that and
 * still adds up its households, as the last case below shows.
 */
const COUNTY = { insuranceArea: '1', linquanArea: '900', insureGylArea: '800.50' }

// With area '3' the forest group is summed from its households; with `COUNTY` the typed '800.50'
// is passed on as it is, trailing zero included.
test.each<[KindName, ServerRecord, ServerRecord, string]>([
  [
    'forest',
    {},
    { linquanzAmount: '1', areaAmount: '7.5', insuranceAreaAmount: '0.3' },
    '本表单共涉及权属证1本，投保面积7.5亩，拟投保面积0.3亩',
  ],
  [
    'specialty',
    {},
    { insuranceAreaAmount: 1.3, mainArea: 0.3, deputyArea: 1 },
    '本申请表共涉及权属证1本，权证面积7.5亩，拟投保面积1.3亩，其中主险投保面积0.3亩，附加险拟投保面积1亩。',
  ],
  [
    'forestGroup',
    { insuranceArea: '3' },
    { zarea: 15.5, lza: 2, linquanzAmount: '1' },
    '本表单共涉及被保险人2人，权属证2本，权证面积15.5亩，拟投保面积8亩',
  ],
  ['forestGroup', COUNTY, { zarea: '800.50' }, '本表单共涉及投保面积900亩，拟投保面积800.50亩'],
  [
    'specialtyGroup',
    COUNTY,
    { zarea: 11 },
    '本申请表共涉及被保险人2人，权属证2本，权证面积15.5亩，拟投保面积11亩，其中主险权证面积8亩，附加险拟投保面积3亩。',
  ],
])('the totals and the sentence of %s %j', (kind, fields, totals, words) => {
  const form = stored(kind, fields)
  expect(sent(form).insurance).toMatchObject(totals)
  expect(currentEdition.sentence(form)!.join('')).toBe(words)
})

test('risks travel in rows of their own, and only specialty insurance gets additional ones', () => {
  // The first row carries column titles in place of values. In the row after it,
  // `mortgageTotalArea` holds the parcel's own '5', not the 7.5 of the warrant.
  const forest = sent(stored('forest'))
  expect(forest.mortgageList.slice(0, 2)).toEqual([
    expect.objectContaining({ warrantNo: '权证编号', deputyRiskA: '' }),
    {
      warrantNo: 'W1',
      mortgagePlaceNo: 'P1',
      mortgageTotalArea: '5',
      mainRisk: '杉木',
      mainRiskArea: '0.1',
    },
  ])

  // This row belongs to the second parcel: '31' was stored with it, while 30 is the first
  // additional risk, filled in because none had been chosen.
  const specialty = sent(stored('specialty'))
  expect(specialty.mortgageList[3]).toMatchObject({
    mortgagePlaceNo: '',
    deputyRiskA: 30,
    deputyRiskB: '31',
  })
  // The nested parcels lose their risks, which travel in the flat list, and keep only the
  // positions of the chosen ones: 30 is at 0 and '31' at 1.
  expect(specialty.collateralUserList[0].collateralList[0].mortgageList[1]).toEqual({
    mortgagePlaceArea: 2.5,
    uploadIds: '',
    deputyRiskIndexA: 0,
    deputyRiskIndexB: 1,
  })
})

test('the older form keeps the risks in the parcels, and the bank account of a stored record', () => {
  const body = sent(stored('specialty', { bankAccount: '62' }), olderEdition)
  expect(body.insurance).toMatchObject({
    areaAmount: 7.5,
    insuranceAreaAmount: 0.3,
    bankAccount: '62',
  })
  // There is no title row here, so index 1 is the second parcel itself. Its additional risk is
  // blank in this flat list but survives in the nested one checked below.
  expect(body.mortgageList[1]).toMatchObject({
    mainRiskArea: '0.2',
    deputyRiskB: '',
    deputyRiskAreaB: '',
  })
  expect(body.collateralUserList[0].collateralList[0].mortgageList[1].deputyRiskAreaB).toBe('1')
  expect(body).not.toHaveProperty('firmid')
})

// A flag becomes a boolean in the form and a text again in the request. An absent flag counts as
// set, an empty one as not set.
test.each([
  [undefined, '1'],
  [1, '1'],
  ['0', '0'],
  ['', '0'],
])('a stored flag %j is sent again as %j', (flag, expected) => {
  const { insurance } = sent(stored('forest', { isConsistent: flag, isRecognizee: flag }))
  expect(insurance).toMatchObject({ isConsistent: expected, isRecognizee: expected })
})

// States 5 and 17 are neither editable nor locked, so one answer can't be derived from the other.
// A state may be a number or a text.
test.each([
  [0, true, false],
  ['6', true, false],
  [5, false, false],
  ['3', false, true],
  [13, false, true],
  [17, false, false],
])('in state %j it can be sent: %j, and is locked: %j', (state, isEditable, isLocked) => {
  const form = stored('forest', { state })
  expect([currentEdition.isEditable(form), currentEdition.isNotEdit(form)]).toEqual([
    isEditable,
    isLocked,
  ])
})

/**
 * The same words appear twice because two pictures are asked of each person.
 */
const CARD = '请上传身份证照片 请上传身份证照片'

// The expected text follows the order in `checksWith`: applicant, operator, insured party, rights
// holder, parcels. Moving a check there changes which message comes first. The holder's name and
// number are asked for because `isRightPerson` is '0'.
test('an individual is asked for the people, the holder and the parcels in this order', () => {
  const form = newApplication(dictionaries)
  const [holder] = form.collateralUserList
  holder!.isRightPerson = '0'
  holder!.collateralList[0]!.mortgageList = [{ network: null, zhushu: '' }, { network: '' }]
  expect(messagesOf(form, currentEdition.checks).join(' ')).toBe(
    [
      `请输入投保人名称 请输入身份证号码 请输入联系电话 请输入联系地址 ${CARD}`,
      `请输入经办人姓名 请输入联系电话 请输入身份证号 请上传授权书 ${CARD}`,
      `请输入被保险人名称 请输入身份证号 请输入联系电话 请输入联系地址 ${CARD}`,
      '请输入权利人名称 请输入权利人证件号 请输入平均密度 请输入树龄',
    ].join(' '),
  )
})

// The record has no insured area. That gives the first message, and the last line too, since
// `insuresCounty` takes a group without a smaller area for a county.
test("a person's group is checked as an organisation, and its stored pictures count as there", () => {
  const form = stored('forestGroup', { isRecognizee: '0', operatorType: '0' })
  expect(messagesOf(form, currentEdition.checks).join(' ')).toBe(
    [
      '请选择投保区域 请输入投保人名称 请输入统一社会信用代码 请输入法人姓名 请输入法人身份证号 请输入地址',
      '请输入被保险人名称 请输入统一社会信用代码 请输入法定代表人姓名 请输入法人身份证号',
      '请输入商品林地域名称 请输入全县商品林总面积 请输入拟投保面积',
    ].join(' '),
  )
})

test('a lookup asks before it drops what the member has entered, and only then', () => {
  const form = newApplication(dictionaries)
  const [typedIn] = form.collateralUserList[0]!.collateralList
  expect(hasEntries(form)).toBe(false)
  // A typed warrant number counts as an entry, unless that warrant is the one handed over as the
  // exception.
  typedIn!.warrantNo = 'W1'
  expect([hasEntries(form), hasEntries(form, [typedIn])]).toEqual([true, false])

  const registered = {
    collateralModel: { collateralId: '7', warrantNo: 'W1' },
    placeModelList: parcels,
  }
  // The parcels are copied, so that the area set further down does not reach the shared `parcels`.
  const found = foundWarrant(registered, (parcel) => ({ ...parcel }))
  putHolders(form, [{ collateralList: [found] }])
  expect(hasEntries(form)).toBe(false)
  // Being listed as the exception excuses what a lookup can bring back, but not a risk area typed
  // afterwards.
  found.mortgageList[0]!.mainRiskArea = '4'
  expect(hasEntries(form, [found])).toBe(true)
  expect(hasEntries(stored('forest'))).toBe(true)
})
