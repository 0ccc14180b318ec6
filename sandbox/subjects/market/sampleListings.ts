/** The listings that the sandbox starts with, the newest first. */
import { dateFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { placeNamed } from '../../places.ts'
import { areaIds, areaNames } from '../platform/areas.ts'
import { pictureNamed } from '../platform/samplePictures.ts'
import { isEcoProduct } from './categories.ts'
import { applicantOf, fieldsOfArea, fieldsOfCategory, fieldsOfOwner } from './listingFields.ts'
import { RAW_MATERIALS, rawMaterialOf } from './sampleRawMaterials.ts'

/**
 * Member numbers, used as the `owner` of the rows below. `LIN` and `LVLING` have the same values
 * in `sampleOrders.ts`, where they are the takers, so the numbers must change in both places.
 */
const LIN = '38600001'
const LVLING = '38600002'
const CUIHE = '38600005'
const WANLING = '38500001'
const BIBO = '38500002'
const BEILU = '38500003'

/**
 * Becomes two fields in `listingOf`: an auction has `TRADEMODE` '1', and only 'buy' has `BUYORSAL`
 * 'B'. An auction is therefore on the selling side.
 */
type Offer = 'sell' | 'buy' | 'auction'

/**
 * The order counts, as rows are taken apart by position. `rawMaterials` below reads rows of
 * another table and expects the first five columns, the picture and the owner at these same
 * places.
 */
type Right = [
  name: string,
  place: string,
  category: string,
  offer: Offer,
  /** 0 saved, 1 under review, 2 on offer, 3 rejected, 5 expired, 6 dealt, 7 off the shelf. */
  state: string,
  /** In 亩. */
  area: number,
  years: number,
  /** In 万元. */
  price: number,
  picture: string,
  owner: string,
]

/**
 * A row's position gives its `GOODS_ID`, its dates and its parcel number, so a row inserted in the
 * middle shifts those of all later rows. Names are keys as well: `auctionStates` and
 * `sampleOrders.ts` look listings up by them, so a renamed row must be renamed there too.
 */
const RIGHTS: Right[] = [
  ['桥头村杉木用材林', '松源镇', '01', 'sell', '2', 320, 30, 38.4, 'fir-forest', LIN],
  ['万岭镇丰产毛竹林', '万岭镇', '03', 'auction', '2', 560, 20, 61.6, 'bamboo-forest', WANLING],
  ['白茶镇梯田整片流转', '白茶镇', '09', 'sell', '2', 86, 10, 7.74, 'terraces', CUIHE],
  ['云雾乡高山生态茶园', '云雾乡', '21', 'sell', '2', 120, 15, 43.2, 'tea-garden', CUIHE],
  ['北麓林场马尾松林', '北麓区', '01', 'auction', '2', 1250, 30, 187.5, 'pine-forest', BEILU],
  ['求购松溪成熟杉木林', '松溪县', '01', 'buy', '2', 500, 25, 75, 'fir-forest', LVLING],
  ['长丰油茶示范基地', '长丰县', '22', 'auction', '2', 380, 20, 98.8, 'oil-tea', CUIHE],
  ['芦洲生态养殖水面', '芦洲县', '10', 'sell', '2', 210, 8, 33.6, 'lake', BIBO],
  ['柳溪脐橙采摘园', '柳溪街道', '23', 'sell', '2', 95, 12, 39.9, 'navel-orange', CUIHE],
  ['飞云瀑森林景区经营权', '南坡县', '11', 'auction', '2', 1800, 40, 960, 'waterfall', BEILU],
  ['竹口镇针阔混交公益林', '竹口镇', '04', 'sell', '2', 430, 30, 21.5, 'mixed-forest', LVLING],
  ['竹口林下香菇基地', '竹口镇', '24', 'sell', '2', 60, 6, 10.8, 'mushrooms', LVLING],
  ['龙吟镇竹林经营权', '龙吟镇', '03', 'sell', '6', 275, 15, 27.5, 'bamboo-poles', WANLING],
  ['上洋村经济林', '松源镇', '02', 'sell', '2', 150, 20, 45, 'economic-forest', LIN],
  ['杉口县荒山造林地', '杉口县', '12', 'sell', '5', 640, 30, 25.6, 'young-forest', CUIHE],
  ['白鹭洲湿地占补指标', '白鹭洲', '1', 'sell', '2', 40, 50, 120, 'lake', BIBO],
  ['求购竹海县毛竹林', '竹海县', '03', 'buy', '2', 800, 20, 88, 'bamboo-forest', WANLING],
  ['南坡高山苹果园', '南坡县', '23', 'sell', '2', 180, 15, 64.8, 'apple-orchard', BEILU],
  ['茶平乡有机茶园', '茶平乡', '21', 'sell', '6', 75, 10, 24, 'tea-garden', LVLING],
  ['石塘县连片水田', '石塘县', '09', 'sell', '2', 320, 5, 16, 'terraces', BIBO],
  ['青衣镇核桃林', '青衣镇', '23', 'sell', '2', 260, 18, 57.2, 'walnut-trees', CUIHE],
  ['茶坪县杉松混交林', '茶坪县', '01', 'sell', '6', 510, 25, 61.2, 'mixed-forest', CUIHE],
  ['城关区珍贵苗木基地', '城关区', '02', 'auction', '2', 48, 10, 52.8, 'nursery', CUIHE],
  ['屏山林下养蜂场', '屏山街道', '24', 'sell', '2', 110, 5, 6.6, 'bee-yard', WANLING],
  ['湖东区景观水面', '湖东区', '10', 'auction', '5', 135, 10, 20.25, 'lake', BIBO],
  ['半岭村毛竹林', '竹口镇', '03', 'sell', '2', 190, 15, 20.9, 'bamboo-forest', LVLING],
  ['求购连片老茶园', '茶坪县', '21', 'buy', '2', 200, 20, 60, 'tea-garden', CUIHE],
  ['松源森林康养基地', '松源镇', '11', 'sell', '2', 350, 30, 280, 'forest-hotel', LVLING],
  ['北麓中龄松林', '北麓区', '01', 'sell', '6', 720, 20, 86.4, 'pine-forest', BEILU],
  ['翠屏区油茶老园改造', '翠屏区', '22', 'sell', '5', 165, 15, 29.7, 'oil-tea', WANLING],
  ['杉口县速生杉木林', '杉口县', '01', 'auction', '6', 880, 25, 123.2, 'fir-forest', CUIHE],
  ['青禾新区荒坡地', '青禾新区', '12', 'sell', '2', 230, 20, 11.5, 'young-forest', CUIHE],
  ['望江街道近郊果园', '望江街道', '23', 'auction', '2', 58, 8, 20.3, 'navel-orange', CUIHE],
  ['长丰县生态公益林', '长丰县', '04', 'sell', '2', 960, 30, 38.4, 'mixed-forest', BEILU],
  ['求购养殖水面', '临泽市', '10', 'buy', '5', 300, 10, 45, 'lake', BIBO],
  ['黄田村林下黄精地', '竹口镇', '24', 'sell', '2', 140, 8, 19.6, 'forest-road', LVLING],
  ['梅口村油茶林', '松源镇', '22', 'sell', '2', 90, 20, 23.4, 'oil-tea', LIN],
  ['云雾乡天然阔叶林', '云雾乡', '04', 'auction', '2', 670, 30, 33.5, 'mixed-forest', CUIHE],
  ['临泽湖滨湿地指标', '湖东区', '1', 'sell', '6', 25, 50, 70, 'lake', BIBO],
  ['南坡县山核桃林', '南坡县', '02', 'sell', '2', 205, 25, 49.2, 'walnut-trees', BEILU],

  // Seen by their owners alone
  ['桥头村后山松林', '松源镇', '01', 'sell', '0', 75, 20, 7.5, 'pine-forest', LIN],
  ['上洋村新造林地', '松源镇', '12', 'sell', '1', 110, 30, 6.6, 'young-forest', LIN],
  ['黄田村竹林二期', '竹口镇', '03', 'auction', '3', 260, 20, 28.6, 'bamboo-poles', LVLING],
  ['郑墩村杉木林', '茶平乡', '01', 'sell', '7', 180, 25, 21.6, 'fir-forest', LVLING],
  ['梅口村毛竹林', '松源镇', '03', 'sell', '3', 64, 15, 7.04, 'bamboo-forest', LIN],
  ['上洋村杉木幼林', '松源镇', '01', 'sell', '7', 98, 30, 8.82, 'young-forest', LIN],
  ['半岭村松杉混交林', '竹口镇', '01', 'sell', '0', 145, 20, 17.4, 'mixed-forest', LVLING],

  // Auctions that didn't run to their end
  ['龙吟镇笋竹两用林', '龙吟镇', '03', 'auction', '6', 130, 15, 15.6, 'bamboo-forest', WANLING],
  ['南坡县火烧迹地', '南坡县', '12', 'auction', '5', 310, 30, 9.3, 'young-forest', BEILU],
]

/** What puts auctions into the states that their rows don't tell. */
const auctionStates = (): Record<string, Params> => ({
  云雾乡天然阔叶林: { BTIME: `${dateFromNow(6)} 09:00:00` },
  望江街道近郊果园: { BTIME: `${dateFromNow(2)} 09:00:00` },
  飞云瀑森林景区经营权: { JJSTATE: '3' },
  龙吟镇笋竹两用林: { JJSTATE: '6' },
  南坡县火烧迹地: { JJSTATE: '9' },
})

/**
 * Expired and dealt: the listings whose end is set in the past.
 */
const ENDED = ['5', '6']
/**
 * Rounding removes the binary tail that a product of decimals can have, so that amounts are whole
 * fen.
 */
const fen = (yuan: number) => Math.round(yuan * 100)

/**
 * What rights and raw materials have in common; `listingOf` needs nothing else from a row.
 */
interface Basics {
  name: string
  place: string
  category: string
  offer: Offer
  state: string
  picture: string
  owner: string
  /** The place in its table. */
  index: number
}

/**
 * Owners without an entry get an undefined `TRANSACTOR`.
 */
const TRANSACTORS: Record<string, string> = { [LIN]: '901', [LVLING]: '902' }

/**
 * Builds the fields shared by both kinds, with dates that follow from `index`. For index 9 the
 * listing was created 11 days ago at 11:29:08, began 10 days ago and has been viewed 90 times. The
 * remainders keep the hour between 10 and 17 and the minute between 20 and 56, so the time is
 * valid for every index. `parameters` is kept apart from the listing's fields for the caller to
 * place or drop.
 */
function listingOf({ name, category, offer, state, picture, owner, index, ...rest }: Basics) {
  // The place must be one that `placeNamed` knows; with a misspelt name, reading `place.code`
  // below would throw and no samples would be made.
  const place = placeNamed(rest.place)!
  // One listing began each day up to yesterday.
  const daysOnOffer = index + 1
  // Ended listings closed a third of their index in days ago: 4 days for index 12. That is always
  // later than their beginning, `index + 1` days ago. Open ones have 5 to 29 days left; index 27
  // has 7.
  const daysLeft = ENDED.includes(state) ? -index / 3 : 5 + (index % 25)
  const TRADEMODE = offer === 'auction' ? '1' : '0'
  return {
    GOODS_NAME: name,
    ...fieldsOfOwner(owner),
    ...fieldsOfCategory(category),
    ...fieldsOfArea(place.code),
    TRADEMODE,
    BUYORSAL: offer === 'buy' ? 'B' : 'S',
    GOODS_STATE: state,
    GOODS_PIC: pictureNamed(picture),
    XANDY: place.point.map((degrees) => degrees.toFixed(6)).join(','),
    CREATE_TIME: `${dateFromNow(-daysOnOffer - 1)} 1${index % 8}:${20 + (index % 37)}:08`,
    BTIME: `${dateFromNow(-daysOnOffer)} 09:00:00`,
    ETIME: `${dateFromNow(daysLeft)} 17:00:00`,
    WATCHNUM: 20 + daysOnOffer * 7,
    parameters: {
      TRADEMODE,
      AREAFULLNAME: areaNames(place.code).join('/'),
      AREAIDS: areaIds(place.code).join(','),
      ...applicantOf(owner),
      TRANSACTOR: TRANSACTORS[owner],
      PAYTYPE: '1',
      PAYTYPE_V: '一次性付款',
    },
  }
}

/** Descriptions travel as Base64 with a space for each "+". */
function described(text: string): string {
  // `Buffer` takes the text as UTF-8, so the Chinese characters survive. Whoever decodes it has to
  // turn the spaces back into "+" first.
  return Buffer.from(`<p>${text}</p>`).toString('base64').replaceAll('+', ' ')
}

/**
 * The order of the spreads below matters. `auctionStates` comes after the listing so that its
 * `BTIME` replaces the computed one; for a name without an entry it spreads undefined, which adds
 * nothing. `GOODS_PIC` comes later still and replaces the single picture with two.
 */
function rightOf(row: Right, index: number): Params {
  const [name, place, category, offer, state, area, years, price, picture, owner] = row
  const basics = { name, place, category, offer, state, picture, owner, index }
  const { parameters, ...listing } = listingOf(basics)
  // The table's price is in units of 10,000 yuan. The first row's 38.4 becomes 384,000 yuan, or
  // 38,400,000 fen, with a bail of 3,840,000.
  const SAME_PRICE = fen(price * 10_000)
  return {
    GOODS_ID: String(586_001 + index),
    TRADETYPE: '1',
    ...listing,
    ...auctionStates()[name],
    GOODS_PIC: [picture, 'forest-road'].map(pictureNamed).join(','),
    /** What the operations centre of 云岭市 shows. */
    ISYYZX: !isEcoProduct(category) && listing.AREAID.startsWith('5801') ? '1' : '0',
    SAME_PRICE,
    GPBAILMONEY: SAME_PRICE / 10,
    RIGHT_AREA: area,
    STOCKNUM: area,
    TURN_YEAR: years,
    PARCELNUMBER: `${listing.AREAID}JE${String(index + 1).padStart(5, '0')}`,
    CERTIFICATE_TYPE: '1',
    RIGHT_NATURE_V: owner === BEILU ? '国有' : '集体',
    PRICETYPE: '1',
    PRICEUNIT: '1',
    GOODS_DESCRIBE: described(
      `${name}：${listing.AREA_FULLNAME}，面积${area}亩，流转期限${years}年。欢迎洽谈和实地察看。`,
    ),
    GOODS_PARA: {
      ...parameters,
      // Wetland listings count in stock.
      STOCKNUM: area,
      OPENPRICE: SAME_PRICE,
      JJRANGE: fen(offer === 'auction' ? 5000 : 0),
      DEADLINE: dateFromNow((years + 5) * 365).slice(0, 7),
      RIGHT_NATURE: owner === BEILU ? '2' : '1',
      TRANETIME: dateFromNow(years * 365),
      MAKE_OVER: '1',
      MAKE_OVER_PROMISSORY: '1',
      FINANCING_PROMISSORY: '1',
      RESTRICTIVE_CLAUSE: '1',
      COMPENSATION_PROMISSORY: '1',
      SMALL_NUMBER: String(12 + index),
      SMALL_AREA: area,
    },
  }
}

/**
 * The index starts again at 0, so raw materials get the same run of dates as the rights. Their
 * numbers start at 587001, those of the rights at 586001 and those of former listings in
 * `sampleOrders.ts` at 585001; each range has room for 1000 before it meets the next.
 */
function rawMaterials(): Params[] {
  return RAW_MATERIALS.map((row, index) => {
    // The three skipped columns aren't needed for the basics; `rawMaterialOf` receives the whole
    // row and can read them itself.
    const [name, place, category, offer, state, , , , picture, owner] = row
    const basics = { name, place, category, offer, state, picture, owner, index }
    // The parameters describe rights, so they are taken out here to keep them from ending up as
    // fields of the listing.
    const { parameters: _ofRights, ...listing } = listingOf(basics)
    return rawMaterialOf(row, { GOODS_ID: String(587_001 + index), ...listing })
  })
}

/**
 * Each call builds new rows, with dates counted from the moment of the call. The rights come first
 * and then the raw materials, so the newest-first order holds within each group and starts again
 * at the second.
 */
export function sampleListings(): Params[] {
  return [...RIGHTS.map(rightOf), ...rawMaterials()]
}
