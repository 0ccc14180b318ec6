/** The two books of delivery addresses. They differ in their records; their pages are the same. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { isPhoneNumber } from '@/common/identity'
import { transferList } from '@/common/records'
import type { ServerRecord } from '@/common/records'
import { unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { getCityList } from '@/services/areas'
import { $mallR386 } from '@/services/market'
import { $api } from '@/services/trading'

export interface Address {
  /** Empty until the address has been saved. */
  id: string
  name: string
  phone: string
  /** Province, city and county; the present book stores their names as one. */
  areaNames: string[]
  /** Only the present book has them. */
  areaIds: string[]
  detail: string
  /** "1" on the member's default address. */
  isDefault: string | number
}

/** As the present book keeps it. */
interface StoredAddress {
  KEYID?: string
  LINKMAN?: string
  LINKTEL?: string
  PROVINCEID?: string
  CITYID?: string
  COUNTYID?: string
  /** The names of all three areas. */
  LOCATION?: string
  ADDRESS?: string
  /** 1 on the default address. */
  ISDEFAULT?: Code
}

/** As the older book keeps it. */
interface OlderAddress {
  id?: string
  name?: string
  phoneNumber?: string
  province?: string
  city?: string
  district?: string
  address?: string
  isDefault?: Code
}

export interface AddressBook {
  load: () => Promise<ServerRecord[]>
  /** Reads a record; an empty one is a new address. */
  read: (record: ServerRecord) => Address
  save: (address: Address) => Promise<unknown>
  setDefault: (id: string) => Promise<unknown>
  remove: (id: string) => Promise<unknown>
  areaText: (names: string[]) => string
  route: string
  editorRoute: string
  /** The editor goes back this many ms after saving. */
  back: number
  /** The editor can make an address the default. */
  editsDefault: boolean
  /** Who leaves the choice without choosing takes an address that is still in the book. */
  choosesForMember: boolean
}

export const presentBook: AddressBook = {
  load: async () => (await $mallR386.queryAddressList()).data ?? [],
  read: ({
    KEYID = '',
    LINKMAN = '',
    LINKTEL = '',
    PROVINCEID = '',
    CITYID = '',
    COUNTYID = '',
    LOCATION = '',
    ADDRESS = '',
    ISDEFAULT = 0,
  }: StoredAddress) => ({
    id: KEYID,
    name: LINKMAN,
    phone: LINKTEL,
    areaNames: [LOCATION],
    areaIds: [PROVINCEID, CITYID, COUNTYID],
    detail: ADDRESS,
    isDefault: ISDEFAULT,
  }),
  save: ({ id, name, phone, areaNames, areaIds, detail, isDefault }) =>
    $mallR386.addAddressList({
      KEYID: id,
      LINKMAN: name,
      LINKTEL: phone,
      PROVINCEID: areaIds[0],
      CITYID: areaIds[1],
      COUNTYID: areaIds[2],
      LOCATION: areaNames.join(''),
      ADDRESS: detail,
      ISDEFAULT: isDefault,
    } satisfies StoredAddress),
  setDefault: (id) => $mallR386.setDefaultAddress({ KEYID: id }),
  remove: (id) => $mallR386.deleteAddressList({ KEYID: id }),
  areaText: (names) => names.join(''),
  route: '/pages/mall-r386/mine/address/address',
  editorRoute: '/pages/mall-r386/mine/address/addressManage',
  back: 1500,
  editsDefault: true,
  choosesForMember: false,
}

export const olderBook: AddressBook = {
  async load() {
    const { nameList, valueList } = await $api.queryRecvAddress()
    // Not an empty book: the list stays as it is.
    if (!nameList || !valueList) return Promise.reject('没有收到地址')
    return transferList(nameList, valueList)
  },
  read: ({
    id = '',
    name = '',
    phoneNumber = '',
    province = '',
    city = '',
    district = '',
    address = '',
    isDefault,
  }: OlderAddress) => ({
    id,
    name,
    phone: phoneNumber,
    areaNames: [province, city, district],
    areaIds: [],
    detail: address,
    isDefault: isDefault && !same(isDefault, 0) ? '1' : '0',
  }),
  save({ id, name, phone, areaNames, detail }) {
    const [province, city, district] = areaNames
    const record = { name, phoneNumber: phone, address: detail, province, city, district }
    return id ? $api.modifyRecvAddress({ id, ...record }) : $api.addRecvAddress(record)
  },
  setDefault: $api.setDefaultRecvAddress,
  remove: $api.deleteRecvAddress,
  areaText: (names) => names.join(' ').trim(),
  route: '/pages/address/address',
  editorRoute: '/pages/address/addressManage',
  back: 800,
  editsDefault: false,
  choosesForMember: true,
}

/** Whether the area tree goes on below the last name. Until it is there, nothing is missing. */
function endsTooEarly(areaNames: string[]): boolean {
  let areas = getCityList()
  for (const name of areaNames.filter(Boolean)) {
    areas = areas.find(({ label }) => label === name)?.children ?? []
  }
  return areas.length > 0
}

export const addressChecks: Check<Address>[] = [
  [unset('name'), '请填写收货人姓名!'],
  [({ phone }) => !isPhoneNumber(phone), '请输入正确的手机号码!', 'phone'],
  [
    ({ areaNames, areaIds }) => !areaNames[0] || areaIds.some(isUnset) || endsTooEarly(areaNames),
    '请选择所属地区!',
    'areaNames',
  ],
  [unset('detail'), '请填写详细地址信息!'],
]
