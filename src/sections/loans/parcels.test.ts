/*
 * Checks how a registry's parcel is turned into the form's, how its term is shown, and how place
 * names are fetched and used to group parcels by township. The place test depends on its order of
 * calls: the failed request comes first, the repeat second, and the grouping reads the names that
 * both have left behind.
 */
import { expect, test, vi } from 'vitest'
import { $mallR386 } from '@/services/market'
import { askPlaceNames, handleWarrantInfo, onePerTownship, placeOf, yearsText } from './parcels'

// A listed name overrides the given `lz`, an unlisted one makes it null, and an empty one leaves
// it alone. The nature needs Q as the 14th character; as the 13th it gives nothing.
test.each([
  [{ linzhong: '公益林', lz: 2 }, { lz: 1 }],
  [{ linzhong: '经济林', lz: 2 }, { lz: null }],
  [{ linzhong: '', lz: '2' }, { lz: '2' }],
  [{}, { isMortgage: '1', isMortgageText: '质押', mortgageTypeText: '' }],
  [{ isMortgage: 0 }, { isMortgage: '0', isMortgageText: '不质押' }],
  [{ mortgagePlaceNo: '580102010100GQ' }, { mortgageNature: '机构' }],
  [{ mortgagePlaceNo: '580102010100Q' }, { mortgageNature: undefined }],
  [
    { lmSouYouQuan: 1, lmShiYongQaun: '0', ldShiYongQuan: '1' },
    { mortgageTypeText: '林地使用权 林木所有权' },
  ],
])('the parcel %j becomes %j', (given, derived) => {
  expect(handleWarrantInfo(given)).toMatchObject(derived)
})

// Plain subtraction of 10.1 from 20.3 leaves a floating-point tail, so the third value must come
// out rounded to 10.2.
test.each([
  ['30', '12', ['30', 18]],
  ['20.3', '10.1', ['20.3', 10.2]],
  ['30', 'abc', ['30', 30]],
  ['30', '30', ['30', 0]],
  ['0', '12', ['长期', '长期']],
  ['', undefined, ['长期', '长期']],
  [undefined, '12', ['--', '--']],
])('a term of %j years with %j used shows as %j', (manageYear, mortgageYear, shown) => {
  const parcel = handleWarrantInfo({ manageYear, mortgageYear })
  expect([yearsText(parcel, 'manageYear'), yearsText(parcel, 'leftYear')]).toEqual(shown)
})

test('a place is asked for once, again after a failure, and its township is listed once', async () => {
  const asked = vi
    .spyOn($mallR386, 'queryAreaText')
    .mockRejectedValueOnce(new Error('no connection'))
    .mockImplementation(async (code) => [{ label: `地${code}` }])
  const parcels = ['31', '31', '32'].map((mortgagePlaceTownship, index) =>
    handleWarrantInfo({
      mortgagePlaceNo: `No${index}`,
      mortgagePlaceCity: '1',
      mortgagePlaceCounty: '2',
      mortgagePlaceTownship,
    }),
  )

  await expect(askPlaceNames(parcels)).rejects.toThrow('no connection')
  await askPlaceNames(parcels)

  // Nine codes shrink to four requests; only "1", which failed, is asked for again.
  expect(asked.mock.calls.flat()).toEqual(['1', '2', '31', '32', '1'])
  expect(onePerTownship(parcels).map((each) => [each.mortgagePlaceNo, ...placeOf(each)])).toEqual([
    ['No0', '地1', '地2', '地31'],
    ['No2', '地1', '地2', '地32'],
  ])
})
