/*
 * Checks how both address books turn their records into the common form, and which message the
 * shared checks then give first. The area tree is replaced by a small one whose branches end at
 * different depths.
 */
import { expect, test, vi } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { addressChecks, olderBook, presentBook } from './addressBooks'

vi.mock('@/services/areas', async (original) => ({
  ...(await original<object>()),
  // `vi.mock` is hoisted above the constants, so `areas` may be read only when the function is
  // called.
  getCityList: () => areas,
}))
const areas = [
  {
    label: '青禾省',
    children: [{ label: '云岭市', children: [{ label: '松溪县' }] }, { label: '白鹭洲' }],
  },
  { label: '滨海特别市' },
]

/**
 * `LOCATION` joins three names into one that matches no label, so the tree finds nothing missing
 * and the ids decide.
 */
const present = {
  LINKMAN: '林青山',
  LINKTEL: '13800000001',
  PROVINCEID: '58',
  CITYID: '5801',
  COUNTYID: '580102',
  LOCATION: '青禾省云岭市松溪县',
  ADDRESS: '桥头村12号',
}
const older = {
  name: '林青山',
  phoneNumber: '19100000001',
  province: '滨海特别市',
  address: '港口路1号',
}

test.each([
  [presentBook, {}, '请填写收货人姓名!'],
  [presentBook, { ...present, LINKTEL: '12800000001' }, '请输入正确的手机号码!'],
  [presentBook, { ...present, COUNTYID: '' }, '请选择所属地区!'],
  [presentBook, { ...present, ADDRESS: '' }, '请填写详细地址信息!'],
  [presentBook, present, undefined],
  [olderBook, { ...older, province: '' }, '请选择所属地区!'],
  [olderBook, older, undefined],
  [olderBook, { ...older, province: '青禾省', city: '云岭市' }, '请选择所属地区!'],
  [olderBook, { ...older, province: '青禾省', city: '白鹭洲' }, undefined],
])('%# %o', (book, record, message) => {
  expect(firstFailure(book.read(record), addressChecks)).toBe(message)
})

test.each([
  ['1', '1'],
  [true, '1'],
  ['0', '0'],
  [0, '0'],
  ['', '0'],
])('an older address with isDefault %j', (isDefault, read) => {
  expect(olderBook.read({ isDefault }).isDefault).toBe(read)
})
