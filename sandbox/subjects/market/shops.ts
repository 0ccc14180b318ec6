/** The firms behind the listings. A shop has the number of the member that runs it. */
import { Refusal, pageOf, remembered } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { placeNamed } from '../../places.ts'
import { memberByNumber } from '../members/members.ts'
import type { Member } from '../members/members.ts'
import { areaNames, liesIn } from '../platform/areas.ts'
import { itemName } from '../platform/dictionaries.ts'
import { pictureNamed } from '../platform/samplePictures.ts'
import { categoryName } from './categories.ts'

/** Of the firms whose number begins with 385 the sandbox knows only the shop. */
const ROWS: [id: string, name: string, place: string, contact: string, picture: string][] = [
  ['38600005', '云岭市翠禾林权服务有限公司', '城关区', '陈立夏', 'mixed-forest'],
  ['38600002', '松溪县绿岭林业专业合作社', '松溪县', '吴晓梅', 'fir-forest'],
  ['38500001', '竹海县万岭竹业有限公司', '竹海县', '沈青竹', 'bamboo-forest'],
  ['38500002', '芦洲县碧波渔业专业合作社', '芦洲县', '江小渔', 'lake'],
  ['38500003', '望山市北麓林场', '北麓区', '石守山', 'pine-forest'],
]

/**
 * Keyed by the shop ids of ROWS. A shop added there needs an entry in CHOSEN as well, or building
 * the records throws.
 */
const ABOUT: Record<string, string> = {
  '38600005': '林权流转、资产评估、勘界测绘一站办理，服务云岭市及周边县区。',
  '38600002': '社员126户，经营林地1.8万亩，以杉木、毛竹和林下黄精为主。',
  '38500001': '八千亩竹林基地，原竹和竹材常年供应。',
  '38500002': '生态水面养殖与湿地保护。',
  '38500003': '国有林场，经营林地六万亩。',
}

/** The ids of what a shop has chosen: service types, service subjects, kinds of raw material. */
const CHOSEN: Record<string, [types: string[], subjects: string[], goods: string[]]> = {
  '38600005': [
    ['41', '42', '43'],
    ['1', '2', '3'],
    ['31', '33'],
  ],
  '38600002': [
    ['41', '44'],
    ['1', '2'],
    ['31', '36'],
  ],
  '38500001': [['44'], ['2'], ['32', '34']],
  '38500002': [['41'], ['4'], []],
  '38500003': [
    ['41', '44'],
    ['1', '2'],
    ['31', '34', '35'],
  ],
}
const WITHOUT_STAR = '38500002'

const category = (value: string) => ({ label: categoryName(value), value })

/**
 * ISYLJY follows from the list of goods: 38500002 has chosen none, so it gets "0" and an empty
 * YLJYSX. setShop stores these fields in the same layout.
 */
function choicesOf(id: string) {
  const [types, subjects, goods] = CHOSEN[id]!
  return {
    ISLQJY: '1',
    ISYLJY: goods.length > 0 ? '1' : '0',
    ATTRIB: {
      SERVICETYPE: types.map(category),
      SERVICESUBJECT: subjects.map((value) => ({ label: itemName('DICT_00280', value), value })),
    },
    YLJYSX: goods.map(category),
  }
}

/**
 * The position in ROWS feeds the follower count and the substitute phone: the third row, index 2,
 * gets 36 + 2 × 17 = 70 followers. Reordering the rows therefore changes both. Area codes are
 * filled up to eight digits, 580102 to 58010200.
 */
const shopRecords = remembered<Params[]>(() =>
  ROWS.map(([SHOPID, SHOPNAME, placeName, CONNPERSON, picture], index) => {
    // The place must be one that placeNamed knows, since its result is unpacked without a check.
    const { code, point } = placeNamed(placeName)!
    return {
      SHOPID,
      FIRMID: SHOPID,
      SHOPNAME,
      SHOP_DESC: ABOUT[SHOPID],
      SHOP_LOGO: pictureNamed(picture),
      SHOP_MPIC: pictureNamed(picture),
      CONNPERSON,
      MOVETEL: memberByNumber(SHOPID)?.MOVETEL ?? `1390000000${index}`,
      AREAID: code.padEnd(8, '0'),
      FULLNAME: areaNames(code).join(''),
      ADDRESS: memberByNumber(SHOPID)?.profile.ADDRESS ?? '林业路1号',
      MAPX: String(point[0]),
      MAPY: String(point[1]),
      ISSTAR: SHOPID === WITHOUT_STAR ? '0' : '1',
      FOLLOWNUM: 36 + index * 17,
      ...choicesOf(SHOPID),
    }
  }),
)

/**
 * Gives the stored record itself, not a copy; setShop relies on this to change a shop in place.
 * The id may come as a number or a string.
 */
export function shopById(id: unknown): Params | undefined {
  return shopRecords.value.find(({ SHOPID }) => SHOPID === String(id))
}

/**
 * Starts a shop with the member's number as its id, so that shopById finds it the next time and no
 * second one is opened. Description, pictures and area are left for setShop to fill.
 */
function openShop({ FIRMID, FIRMNAME, MOVETEL, profile }: Member): Params {
  const shop = {
    SHOPID: FIRMID,
    FIRMID,
    SHOPNAME: FIRMNAME,
    CONNPERSON: profile.CONNPERSON ?? FIRMNAME,
    MOVETEL,
    ISSTAR: '0',
    FOLLOWNUM: 0,
  }
  shopRecords.value.push(shop)
  return shop
}

/** Name, star and contact person are the platform's to set, whatever is sent. */
function setShop(sent: Params, member: Member): void {
  if (sent.SHOPID !== member.FIRMID) throw new Refusal('只能设置自己的店铺')
  // The name is only checked for being there; it is not among the fields stored below.
  if (!sent.SHOPNAME) throw new Refusal('店铺名称不能为空')
  const { SHOP_LOGO, SHOP_MPIC, SHOP_DESC, AREAID, ADDRESS, MAPX, MAPY, ISLQJY, ISYLJY } = sent
  // The three lists arrive as JSON text, and a missing or empty one becomes an empty list. Parsing
  // comes before openShop, so malformed text throws before a new shop is added.
  const [SERVICETYPE, SERVICESUBJECT, YLJYSX] = ['SERVICETYPE', 'SERVICESUBJECT', 'YLJYSX'].map(
    (key) => JSON.parse(sent[key] || '[]'),
  )
  const shop = shopById(member.FIRMID) ?? openShop(member)
  // These fields are replaced as a set: one that was not sent becomes undefined and does not keep
  // its earlier value.
  Object.assign(shop, { SHOP_LOGO, SHOP_MPIC, SHOP_DESC, AREAID, ADDRESS, MAPX, MAPY })
  Object.assign(shop, { ISLQJY, ISYLJY, YLJYSX, ATTRIB: { SERVICETYPE, SERVICESUBJECT } })
  // Derived from AREAID, so it has to be worked out again whenever the area changes.
  shop.FULLNAME = areaNames(AREAID).join('')
  // An empty phone keeps the present one.
  shop.MOVETEL = sent.TELNO || shop.MOVETEL
}

export const shops: Subject = {
  transactions: {
    B2CV214001: (asked) => {
      // A condition that is missing or empty lets every shop through. ISSTAR "0" is a non-empty
      // string and so does filter, for shops without a star.
      const found = shopRecords.value.filter(
        ({ ISSTAR, AREAID }) =>
          (!asked.ISSTAR || ISSTAR === asked.ISSTAR) &&
          (!asked.AREAID || liesIn(AREAID, asked.AREAID)),
      )
      return pageOf(found, asked)
    },
    B2CV224001: (sent, { member }) => setShop(sent, member),
    B2CV214002: ({ SHOPID }) => ({ data: shopById(SHOPID) }),
  },
}
