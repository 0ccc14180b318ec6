/** Delivery addresses, in the present book and in the older one that a few pages still use. */
import { rememberedLists, removeRow, rowWithId, saveRow } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'

/**
 * Lists by member number. Order matters: sample raw materials take the first address of their
 * owner as the delivery address, 801 for member 38600001. ISDEFAULT is "1" or "0" here, unlike the
 * boolean of the older book.
 */
export const addressesOf = rememberedLists(() => ({
  '38600001': [
    {
      KEYID: '801',
      LINKMAN: '林青山',
      LINKTEL: '13800000001',
      PROVINCEID: '58000000',
      CITYID: '58010000',
      COUNTYID: '58010200',
      LOCATION: '青禾省云岭市松溪县',
      ADDRESS: '松源镇桥头村12号',
      ISDEFAULT: '1',
    },
    {
      KEYID: '802',
      LINKMAN: '林小溪',
      LINKTEL: '13800000021',
      PROVINCEID: '58000000',
      CITYID: '58010000',
      COUNTYID: '58010100',
      LOCATION: '青禾省云岭市城关区',
      ADDRESS: '望江街道滨江大道66号江畔花园3幢1单元1102室',
      ISDEFAULT: '0',
    },
  ],
  '38600002': [
    {
      KEYID: '803',
      LINKMAN: '吴晓梅',
      LINKTEL: '13800000012',
      PROVINCEID: '58000000',
      CITYID: '58010000',
      COUNTYID: '58010200',
      LOCATION: '青禾省云岭市松溪县',
      ADDRESS: '竹口镇黄田村文化路8号合作社仓库',
      ISDEFAULT: '1',
    },
  ],
  '38600004': [
    {
      KEYID: '804',
      LINKMAN: '周雨禾',
      LINKTEL: '13800000004',
      PROVINCEID: '58000000',
      CITYID: '58030000',
      COUNTYID: '58030100',
      LOCATION: '青禾省翠屏市翠屏区',
      ADDRESS: '青衣镇核桃湾5号',
      ISDEFAULT: '1',
    },
  ],
  '38600005': [
    {
      KEYID: '805',
      LINKMAN: '陈立夏',
      LINKTEL: '13800000005',
      PROVINCEID: '58000000',
      CITYID: '58010000',
      COUNTYID: '58010100',
      LOCATION: '青禾省云岭市城关区',
      ADDRESS: '柳溪街道木材市场3号库',
      ISDEFAULT: '1',
    },
  ],
}))

/**
 * A separate book with its own ids and field names; saving or removing an address in one does not
 * touch the other.
 */
const olderAddressesOf = rememberedLists(() => ({
  '38600001': [
    {
      id: '701',
      name: '林青山',
      phoneNumber: '13800000001',
      province: '青禾省',
      city: '云岭市',
      district: '松溪县',
      address: '松源镇桥头村12号',
      isDefault: true,
    },
  ],
}))

/**
 * Fixes the order of the values that MT1117 sends. A field missing here is not sent, even if the
 * row holds it.
 */
const OLDER_FIELDS = [
  'id',
  'name',
  'phoneNumber',
  'province',
  'city',
  'district',
  'address',
  'isDefault',
]

/** Only one address is the default. */
function makeDefault(rows: Params[], chosen: Params, key: string, yes: unknown, no: unknown): void {
  // Compares by identity, so `chosen` has to be the very object in `rows`; an equal copy would
  // leave the list without a default. `key`, `yes` and `no` let both books share it: "1" and "0"
  // in the present one, true and false in the older.
  for (const row of rows) row[key] = row === chosen ? yes : no
}

export const addresses: Subject = {
  transactions: {
    B2CV230003: (sent, { member }) => {
      const rows = addressesOf(member)
      // ISDEFAULT is turned into a string first, so that a number 1 also passes the comparison
      // with "1" below.
      const saved = saveRow(rows, 'KEYID', { ...sent, ISDEFAULT: String(sent.ISDEFAULT) })
      // The other rows are touched only when this one becomes the default; saving with "0" leaves
      // their flags alone.
      if (saved.ISDEFAULT === '1') makeDefault(rows, saved, 'ISDEFAULT', '1', '0')
    },
    B2CV230004: (_, { member }) => ({ data: addressesOf(member) }),
    B2CV230005: ({ KEYID }, { member }) => {
      const rows = addressesOf(member)
      makeDefault(rows, rowWithId(rows, 'KEYID', KEYID), 'ISDEFAULT', '1', '0')
    },
    B2CV230006: ({ KEYID }, { member }) => removeRow(addressesOf(member), 'KEYID', KEYID),

    // ISDEFAULT is split off because the older rows keep this under isDefault as a boolean; the
    // rest is saved as sent.
    MT1114: ({ ISDEFAULT, ...sent }, { member }) => {
      const rows = olderAddressesOf(member)
      const saved = saveRow(rows, 'id', sent)
      if (ISDEFAULT === '1') makeDefault(rows, saved, 'isDefault', true, false)
    },
    // `void` drops the saved row, so the answer carries no data. No other row loses its default
    // mark here.
    MT1115: (sent, { member }) => void saveRow(olderAddressesOf(member), 'id', sent),
    MT1116: ({ id }, { member }) => removeRow(olderAddressesOf(member), 'id', id),
    // Sends a table: the names once, then one array of values for each address in the same order.
    // The value at index 0 is the id, "701" for the sample row.
    MT1117: (_, { member }) => ({
      nameList: OLDER_FIELDS,
      valueList: olderAddressesOf(member).map((row) => OLDER_FIELDS.map((field) => row[field])),
    }),
    MT1118: ({ id }, { member }) => {
      const rows = olderAddressesOf(member)
      makeDefault(rows, rowWithId(rows, 'id', id), 'isDefault', true, false)
    },
  },
}
