/*
 * Follows claims from the service's answer to the request body and to the sentence that sums them
 * up. Most cases build a reply with claim, which opens it through filedClaim, then change the
 * form's rows and read the outcome through sent. The subsidies are reckoned on a bare contract
 * without a form. Each call of claim makes a new form, so the cases don't depend on each other's
 * order.
 */
import { expect, test } from 'vitest'
import type { ServerRecord } from '@/common/records'
import { asSent, dictionaries, KINDS, messagesOf } from '@/sections/insurance/forms.testing'
import type { KindName } from '@/sections/insurance/forms.testing'
import { SUBMIT } from '@/sections/insurance/useSending'
import { contractChecks, workOutSubsidies } from './contract'
import { countedRows, deleteRow, searchRows, shownRows } from './damage'
import { filedClaim, filedClaimRequest } from './filedClaim'
import type { FiledClaim } from './filedClaim'
import { filedClaimSentence, productClaimSentence } from './sentences'

/**
 * The areas and amounts differ from the totals in the reply below, so a sentence shows which
 * source it read.
 */
const parcelRow = {
  mortgagePlaceArea: '5',
  insuranceArea: '4',
  mainRiskArea: '4',
  deputyRiskAreaA: '1',
  insuranceAmount: '400',
  deputyAmountB: '50',
  damageArea: '0.1',
  damageAreaA: '0.2',
}
/**
 * The same facts stand in capitals and in small letters with different values, 800 against 70 and
 * 3 against 6, to tell which spelling is used.
 */
const household = {
  ID: 'h',
  AREA: '9',
  MAIN_AREA: '8',
  FJT_AREA: '2',
  INSURANCE_AMOUNT: '800',
  DAMAGE_AREA: '3',
  DAMAGE_TYPE_FJ: '41',
  insuranceAmount: '70',
  damageArea: '6',
}

/**
 * The reply carries both dyArray and listArray, and the kind decides which of them becomes the
 * damage rows. Whatever is in more replaces the defaults at the top level, so a given insurance
 * drops the default pattern and holders altogether.
 */
function claim(kind: KindName, more: ServerRecord = {}, mortgageList: object[] = [parcelRow]) {
  const { pattern, insureType } = KINDS[kind]
  const holders = [{ collateralList: [{ mortgageTotalArea: '12', mortgageList }] }]
  const reply = {
    product: { insureType },
    insureType,
    insurance: { pattern, collateralUserList: holders },
    qzNum: 1,
    dyzdNum: 2,
    placeArea: '12.0',
    tbArea: '10.0',
    bsAmount: 1000,
    dyArray: [{ ...parcelRow }],
    listArray: [{ ...household }],
    ...more,
  }
  return filedClaim('9', reply, dictionaries)
}

const sent = (form: FiledClaim) =>
  asSent(filedClaimRequest(form, { submitType: SUBMIT, acceptCode: {} }))

// 333.33 times 0.5 lies just below 166.665 in binary, hence 166.66, while 0.125 is exact and
// toFixed takes it up to 0.13. The text '0' is a rate, but the number 0 counts as blank and leaves
// the amount alone. A premium that is no number empties it.
test.each([
  ['1000', '50', '500.00'],
  ['333.33', '50', '166.66'],
  [0.25, 50, '0.13'],
  ['1000', '0', '0.00'],
  ['1000', 0, 'as before'],
  ['', '50', 'as before'],
  ['一千', '50', ''],
])('of a premium of %j, %j per cent are %j', (premium, financeCityRate, amount) => {
  const contract = { premium, financeCityRate, financeCityAmount: 'as before' }
  workOutSubsidies(contract)
  expect(contract.financeCityAmount).toBe(amount)
})

test('a 0 is no number or day of a contract, but it is an amount', () => {
  const insuranceRecord = {
    contractNo: 0,
    startTime: 0,
    endTime: 1,
    unitAmount: 0,
    insureAmount: '0',
    premium: null,
  }
  // Nothing is asked about endTime, unitAmount or insureAmount: 1 is a day, and 0 and '0' are
  // amounts. The contractNo and startTime of 0 count as missing.
  expect(messagesOf(claim('forest', { insuranceRecord }), contractChecks).join(' ')).toBe(
    [
      '请输入合同编号 请上传合同 请选择合同开始时间 请输入费率 请输入保险费',
      '请输入中央补贴比例 请输入省级补贴比例 请输入市级补贴比例 请输入县级补贴比例',
      '请输入中央补贴金额 请输入省级补贴金额 请输入市级补贴金额 请输入县级补贴金额',
    ].join(' '),
  )
})

test('a hidden row with damage counts until it is deleted, and a search brings deleted rows back', () => {
  const dyArray = [
    { warrantNo: 'A1', idNumber: '11', damageArea: '1' },
    { warrantNo: 'A2', idNumber: '22X' },
    { warrantNo: 'B1', idNumber: '11' },
    {},
  ]
  const form = claim('forest', { dyArray })
  const numbers = () =>
    [shownRows(form), countedRows(form)].map((rows) => rows.map((row) => row.warrantNo).join())

  // A1 has the identity but not the warrant, so it is hidden, yet its damage of 1 keeps it
  // counted. Both texts must match.
  searchRows(form, '11', 'B')
  expect(numbers()).toEqual(['B1', 'A1,B1'])
  // Two empty texts leave the last search's result standing instead of showing all rows.
  searchRows(form, '', '')
  expect(numbers()).toEqual(['B1', 'A1,B1'])
  searchRows(form, '', 'A')
  // deleteRow finds the row by identity, so this relies on the form holding the very objects of
  // dyArray.
  deleteRow(form, dyArray[0]!)
  // Case and outer blanks are ignored, so '22x ' finds 22X. A1 is not found and stays deleted,
  // although it has damage.
  searchRows(form, '22x ', ' ')
  expect(numbers()).toEqual(['A2', 'A2'])
  // A1 and B1 contain a 1, and being found makes the deleted A1 shown again.
  searchRows(form, '1', '')
  expect(numbers()).toEqual(['A1,B1', 'A1,B1'])
})

test('damage goes to the parcel of the same number, from the last such row', () => {
  const dyArray = [
    { mortgagePlaceNo: '1', damageArea: 'first' },
    { mortgagePlaceNo: 1, damageArea: 'last' },
    { damageArea: 'of no number' },
  ]
  const parcels = [
    { mortgagePlaceNo: '1', mainRisk: '杉木' },
    { mortgagePlaceNo: '2', damageArea: '5' },
    {},
  ]
  // The text '1' matches the number 1. The winning row names no mainRisk, so the parcel's 杉木 is
  // emptied too. Parcel 2 has no row and keeps its 5, and a missing number matches nothing.
  const { collateralUserList } = sent(claim('forest', { dyArray }, parcels))
  expect(collateralUserList[0].collateralList[0].mortgageList).toEqual([
    expect.objectContaining({ damageArea: 'last', mainRisk: '', damageTypeB: '' }),
    { mortgagePlaceNo: '2', damageArea: '5' },
    {},
  ])
})

test('saved damage that is deleted, or emptied and then hidden, is claimed no longer', () => {
  const dyArray = [
    { mortgagePlaceNo: '1', damageArea: '12.5', damageType: '40' },
    { mortgagePlaceNo: '2', damageAreaB: '3' },
    { mortgagePlaceNo: '3', damageArea: '12.5' },
    { mortgagePlaceNo: '4', damageArea: '12.5' },
    { mortgagePlaceNo: '5' },
  ]
  // The clone keeps the stored parcels apart from the rows, so emptying a row leaves the old 12.5
  // in its parcel for the request to clear.
  const form = claim('specialty', { dyArray }, structuredClone(dyArray))
  deleteRow(form, form.damageRows[0]!)
  deleteRow(form, form.damageRows[1]!)
  form.damageRows[2]!.damageArea = ''
  // Hides every row that isn't deleted. The third is now empty and no longer counts, while the
  // fourth still counts through its 12.5.
  searchRows(form, 'nobody', '')
  const parcels = sent(form).collateralUserList[0].collateralList[0].mortgageList
  expect(parcels).toMatchObject([
    { damageArea: '', damageType: '' },
    { damageAreaB: '' },
    { damageArea: '' },
    { damageArea: '12.5' },
    {},
  ])
  // toMatchObject would let extra keys pass. This shows that a parcel which never had damage gets
  // no empty damage fields.
  expect(parcels[4]).toEqual({ mortgagePlaceNo: '5' })
})

test.each<[KindName, ServerRecord, ServerRecord]>([
  ['forestGroup', {}, { status: '2' }],
  ['forestGroup', { insureType: '9' }, {}],
  ['specialtyGroup', {}, { status: '3', damageTypeFj: '41', damageTypeFjt: 40 }],
])('the entry of a household in %s %j', (kind, more, own) => {
  // The status follows the reply's insureType, and 9 has none. The stored 41 is kept, while the
  // missing type is filled with 40, the first on offer.
  const { tuanInsures, insurance } = sent(claim(kind, more))
  expect(tuanInsures).toEqual([{ id: 'h', damageArea: '3', insuranceAmount: '800', ...own }])
  expect(insurance).toMatchObject({ areaAmount: 0, insuranceArea: null, state: '11' })
})

test("of the contract's files only the contract is sent again, and that once", () => {
  const [contract, other, photograph] = ['0612', '0699', '0616'].map((kind) => ({
    attachId: kind,
    attachFixFlag: kind,
  }))
  const form = claim('forest', {
    insuranceRecord: { attachment: [other, contract, contract] },
    insurance: { attachment: [photograph, contract] },
  })
  // The contract comes three times in two lists and is sent once. The other file of the contract's
  // list is dropped, but the insurance's photograph stays.
  expect(sent(form).insurance.uploadIds).toEqual(['0612', '0616'])
})

test.each<[KindName, string | undefined]>([
  ['forest', '权属证1本，1宗地，宗地面积5亩，投保面积10.0亩，保险金额1000元，预计受灾面积0.1亩，'],
  ['forestGroup', '权属证1本，1宗地，宗地面积9亩，投保面积8亩，保险金额800元，预计受灾面积3亩，'],
  [
    'specialty',
    '权证1本，2宗地，宗地面积12.0亩，投保面积11亩，其中主险10.0亩，附加险1亩，保险金额450元，其中主险400元，附加险50元，预计受灾面积0.3亩，其中主险0.1亩，附加险0.2亩，',
  ],
  ['specialtyGroup', undefined],
])('the sentence of a claim on a filed insurance: %s', (kind, words) => {
  // An individual's insured area starts from the reply's 10.0, and a specialty adds the row's 1 to
  // make 11. Damage of 0.1 and 0.2 must read 0.3, where plain binary addition gives
  // 0.30000000000000004.
  expect(filedClaimSentence(claim(kind))?.join('')).toBe(words && `本次理赔申请共涉及${words}`)
})

test.each<[KindName, string]>([
  ['forest', '权属证1本，1宗地，宗地面积12亩，投保面积4亩，保险金额400元，预计受灾面积0.1亩，'],
  ['forestGroup', '权属证1本，1宗地，宗地面积9亩，投保面积8亩，保险金额70元，预计受灾面积6亩，'],
  [
    'specialty',
    '权证1本，1宗地，宗地面积12亩，投保面积5亩，其中主险4亩，附加险1亩，保险金额450元，其中主险400元，附加险50元，预计受灾面积0.3亩，其中主险0.1亩，附加险0.2亩，',
  ],
  [
    'specialtyGroup',
    '权证1本，1宗地，宗地面积12亩，投保面积10亩，其中主险8亩，附加险2亩，保险金额70元，其中主险70元，附加险0元，预计受灾面积6亩，其中主险6亩，附加险0亩，',
  ],
])('the sentence of a claim on a product: %s', (kind, words) => {
  const form = claim(kind)
  // filedClaim passes stored parcels through a list of fields and leaves insuredBidList empty, so
  // the raw rows are put in place here.
  form.collateralUserList[0]!.collateralList[0]!.mortgageList = [parcelRow]
  form.insuredBidList = [household]
  expect(productClaimSentence(form).join('')).toBe(`本次理赔申请共涉及${words}`)
})
