/*
 * Checks how a member's record is built, read back and turned into what is sent. Output of
 * `newRecord` and `storedRecord` goes straight into `accountRecord` and `industryRecord`, so the
 * builders and the sending forms are tested together. The tests share only the two members below
 * and can run in any order.
 */
import { expect, test } from 'vitest'
import {
  accountRecord,
  areaFields,
  industryRecord,
  newExecutive,
  newRecord,
  storedRecord,
} from './industryRecord'

const organisation = { userId: '2', FIRMKIND: '1', FIRMNAME: '绿岭合作社' }
const person = { userId: '1', FIRMKIND: '0', FIRMNAME: '林青山' }

test('a first visit overwrites nothing that the account information knows', () => {
  const known = { rightPerson: '赵长林' }
  // The empty e-mail, credit code and contact are left out, not sent as blanks.
  expect(accountRecord(newRecord(organisation, known), true)).toEqual({
    name: '绿岭合作社',
    RIGHTPERSON: '赵长林',
  })
  expect(accountRecord(newRecord(person, {}), false)).toEqual({ name: '林青山' })
  expect(accountRecord(newRecord({ userId: '3' }, {}), false)).toBeUndefined()
})

test('an organisation sends its whole record, its executives with the place of their job', () => {
  const record = storedRecord({
    id: '502',
    organizationType: '0,2',
    forestryFamilyRelationList: [
      { companyExecutivesName: '赵长林', companyExecutivesPost: '3' },
      { companyExecutivesName: '吴晓梅' },
      newExecutive(),
    ],
  })
  // The untouched executive is dropped. Without a post no key matches, hence -1.
  expect(industryRecord(record, true)).toEqual({
    ...record,
    forestryFamilyRelationList: [
      { companyExecutivesName: '赵长林', companyExecutivesPost: '3', selectJobIndex: 3 },
      { companyExecutivesName: '吴晓梅', selectJobIndex: -1 },
    ],
  })
})

test.each([
  [['0', '2'], '0,2'],
  [2, '2'],
  [null, undefined],
])('the stored tags %j are read as a text', (organizationType, text) => {
  expect(storedRecord({ organizationType }).organizationType).toBe(text)
})

test('a person sends only personal fields, and null for open choices', () => {
  // The new record's one blank family member is dropped too, which leaves an empty list.
  const sent = industryRecord(newRecord(person, { phone: '13800000001' }), false)
  expect(sent).toMatchObject({
    firmid: '1',
    linkmanPhone: '13800000001',
    post: null,
    healthCondition: null,
    forestryFamilyRelationList: [],
  })
  expect(sent).not.toHaveProperty('logoPic')
})

test('the area is shown as stored or chosen, also without a county', () => {
  const stored = { province: '青禾省', city: '云岭市', forestryFamilyRelationList: [] }
  expect(storedRecord({ ...stored, areaCity: '松溪县' }).addressText).toBe('青禾省云岭市松溪县')
  expect(storedRecord({ ...stored, area: '松溪县' }).addressText).toBe('青禾省云岭市松溪县')
  // With two levels chosen, the area has no name but takes over the city's code, 5806.
  const choice = { labels: ['青禾省', '白鹭洲'], values: ['58', '5806'], label: '', value: '' }
  expect(areaFields(choice)).toMatchObject({
    area: '',
    areaCode: '5806',
    addressText: '青禾省 白鹭洲',
  })
})
