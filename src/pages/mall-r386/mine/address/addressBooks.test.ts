/*
 * Reads records of two shapes through their book and runs the same addressChecks on both,
 * expecting the message of the first check that fails, or undefined for a complete record.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '../../../../components/useSubmit'
import { addressChecks, olderBook, presentBook } from './addressBooks'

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

// Apart from the empty record, each bad one spoils a single field of a good one, so the message
// can only come from that field.
test.each([
  [presentBook, {}, '请填写收货人姓名!'],
  [presentBook, { ...present, LINKTEL: '12800000001' }, '请输入正确的手机号码!'],
  [presentBook, { ...present, COUNTYID: '' }, '请选择所属地区!'],
  [presentBook, { ...present, ADDRESS: '' }, '请填写详细地址信息!'],
  [presentBook, present, undefined],
  [olderBook, { ...older, province: '' }, '请选择所属地区!'],
  [olderBook, older, undefined],
])('%# %o', (book, record, message) => {
  expect(firstFailure(book.read(record), addressChecks)).toBe(message)
})
