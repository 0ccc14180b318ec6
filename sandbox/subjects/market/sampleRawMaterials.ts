/** The raw materials that the sandbox starts with, the newest first. */
import { dateFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { addressesOf } from '../members/addresses.ts'
import { memberByNumber } from '../members/members.ts'
import { SAMPLE_VIDEO } from '../platform/samplePictures.ts'
import { fieldsOfRawMaterial } from './rawMaterialFields.ts'

/**
 * Numbers of the members that own the rows. rawMaterialOf looks up each owner's addresses by it
 * and returns it as SFIRMID, so it has to match the number used for members and shops.
 */
const LIN = '38600001'
const LVLING = '38600002'
const ZHOU = '38600004'
const CUIHE = '38600005'
/**
 * Firms with a 385 number are known by their shop alone, so no member is found for them and
 * ADDRESS in the values stays empty.
 */
const WANLING = '38500001'
const BEILU = '38500003'

/**
 * Read by position: rawMaterialOf skips the fields it does not need with bare commas, so a field
 * inserted in the middle shifts those behind it. The name is also the key into SOLD and
 * PARTICULARS and must be changed there too.
 */
type RawMaterial = [
  name: string,
  place: string,
  category: string,
  offer: 'sell' | 'buy' | 'auction',
  state: string,
  /** What is left. */
  quantity: number,
  unit: string,
  /** In yuan for one unit. */
  price: number,
  picture: string,
  owner: string,
]

export const RAW_MATERIALS: RawMaterial[] = [
  ['杉原木 径级14-18厘米', '松溪县', '3101', 'sell', '2', 260, '立方米', 1180, 'logs', LVLING],
  ['毛竹 眉围9寸以上', '万岭镇', '3201', 'sell', '2', 12000, '根', 18.5, 'bamboo-poles', WANLING],
  ['采购松木片 含水率50%以下', '北麓区', '3401', 'buy', '2', 800, '吨', 420, 'wood-chips', BEILU],
  ['杉木板材 4米烘干', '城关区', '3301', 'sell', '2', 90, '立方米', 2350, 'sawn-timber', CUIHE],
  ['一级松脂', '南坡县', '3501', 'auction', '2', 35, '吨', 10800, 'resin', BEILU],
  ['干香菇 林下椴木', '竹口镇', '3601', 'sell', '2', 1500, '公斤', 96, 'mushrooms', LVLING],
  ['松原木 径级20厘米以上', '北麓区', '3102', 'sell', '6', 0, '立方米', 860, 'logs', BEILU],
  ['采购杉原木 长期收购', '城关区', '3101', 'buy', '2', 1000, '立方米', 1120, 'logs', CUIHE],
  ['薄皮核桃 当年新果', '青衣镇', '3602', 'sell', '2', 3200, '公斤', 28, 'walnuts', ZHOU],
  ['竹片 造纸用', '龙吟镇', '3202', 'sell', '5', 600, '吨', 510, 'wood-chips', WANLING],
  ['松木板材 包装料', '杉口县', '3302', 'sell', '2', 150, '立方米', 1480, 'sawn-timber', CUIHE],
  ['桥头村间伐杉木', '松源镇', '3101', 'sell', '2', 45, '立方米', 980, 'logs', LIN],
  ['采购毛竹 搭棚用', '松溪县', '3201', 'buy', '2', 400, '根', 17, 'bamboo-poles', LIN],
  ['采购杂木片 菌棒用', '松溪县', '3402', 'buy', '2', 200, '吨', 460, 'wood-chips', LVLING],

  // Seen by their owners alone
  ['梅口村鲜香菇', '松溪县', '3601', 'sell', '3', 300, '公斤', 22, 'mushrooms', LIN],
  ['上洋村松原木', '松溪县', '3102', 'sell', '7', 60, '立方米', 790, 'logs', LIN],
  ['桥头村板栗', '松溪县', '3602', 'sell', '1', 800, '公斤', 12, 'walnuts', LIN],
  ['黄田村竹片', '松溪县', '3202', 'sell', '3', 120, '吨', 495, 'wood-chips', LVLING],
  ['采购湿地松脂', '松溪县', '3502', 'buy', '7', 30, '吨', 9600, 'resin', LVLING],
]

/** What the sample orders, and deals before them, have taken. */
const SOLD: Record<string, number> = {
  '杉原木 径级14-18厘米': 140,
  '松原木 径级20厘米以上': 400,
  桥头村间伐杉木: 135,
  '采购毛竹 搭棚用': 100,
  '采购杂木片 菌棒用': 100,
}

/** What only some listings tell. */
const PARTICULARS: Record<string, Params> = {
  '杉原木 径级14-18厘米': {
    MAIN_VIDEO: SAMPLE_VIDEO,
    SPECIFICATION: '长4米，尾径14-18厘米',
    TEXTURE: '杉木',
    BRAND: '绿岭',
    MANUFACTURER: '松溪县绿岭林业专业合作社',
  },
  '杉木板材 4米烘干': { SPECIFICATION: '4000×200×30毫米', TEXTURE: '杉木' },
  '毛竹 眉围9寸以上': { DELIVERY_TIME: '2' },
  '采购松木片 含水率50%以下': { DELIVERY_TIME: '2' },
  '薄皮核桃 当年新果': { DELIVERY_TIME: '2', ISCONTRACT: '0' },
}

/** `listing` holds what listings of both kinds have. */
export function rawMaterialOf(row: RawMaterial, listing: Params): Params {
  const [name, , , , , quantity, unit, price, , owner] = row
  const member = memberByNumber(owner)
  // ADDRESS below takes the first address of this list, whether or not it is marked as the
  // default.
  const addresses = member ? addressesOf(member) : []
  // A name without an entry has sold nothing, which also makes CAN_SALE 0.
  const SALENUM = SOLD[name] ?? 0
  // Price goes from yuan to hundredths, so 18.5 becomes 1850; rounding removes floating-point
  // residue. STOCKNUM is the whole amount offered, sold part included: 260 left and 140 sold give
  // 400, and MAXNUM is half of that, 200, rounded up where odd. PARTICULARS is spread last so that
  // it replaces defaults such as DELIVERY_TIME.
  const values = {
    GOODS_NAME: name,
    GOODS_PIC: listing.GOODS_PIC,
    SAME_PRICE: Math.round(price * 100),
    PRICEUNIT: unit,
    STOCKNUM: quantity + SALENUM,
    MINNUM: 5,
    MAXNUM: Math.ceil((quantity + SALENUM) / 2),
    PAYTYPE: '1',
    PAYTYPE_V: '一次性付款',
    ISCONTRACT: '1',
    ISXH: '1',
    DELIVERY_TIME: '1',
    SEND_END_TIME: `${dateFromNow(45)} 17:00:00`,
    GOODSADDR: listing.AREAID,
    XANDY: listing.XANDY,
    LINK_ADDRESS: `${listing.AREA_FULLNAME}林业路18号`,
    ADDRESS: addresses[0]?.KEYID ?? '',
    LINKMAN: listing.SFIRMNAME,
    TEL: listing.SFIRMMOBILE,
    GOODS_DESCRIBE: `${name}：共${quantity + SALENUM}${unit}，可分批交货，支持到场验货。`,
    ...PARTICULARS[name],
  }
  // Later entries win. STOCKNUM is set again after the spread fields because here it means what is
  // left: 260 for the first row, beside a SALENUM of 140.
  return {
    ...listing,
    ...fieldsOfRawMaterial(values, addresses),
    TRADETYPE: '2',
    SFIRMID: owner,
    STOCKNUM: quantity,
    SALENUM,
    CAN_SALE: SALENUM > 0 ? 1 : 0,
  }
}
