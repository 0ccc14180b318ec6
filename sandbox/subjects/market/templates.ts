/** The publishing forms: for each category, which values a listing carries and how they are entered. */
import { Refusal } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { categoryById, isKindOfRawMaterial } from './categories.ts'

/**
 * One input of a form. Flags are the strings "1" and "0", and an empty PROPERTYLENGTH means that
 * no length is given.
 */
export interface TemplateRow {
  PROPERTYKEY: string
  PROPERTYNAME: string
  CONTROLTYPE: string
  DICT: string
  ISREQUIRED: string
  PROPERTYLENGTH: number | ''
}

/** A star behind the name makes the row required. Choices are in the dictionary of the key. */
function row(key: string, name: string, control = 'TEXT', more: Partial<TemplateRow> = {}) {
  // `more` is spread last and can override anything derived here. AREAID, for instance, is a
  // SELECT whose DICT would be its own key, but it passes an empty DICT; its starred name gives
  // ISREQUIRED "1" and a PROPERTYNAME without the star.
  return {
    PROPERTYKEY: key,
    PROPERTYNAME: name.replace('*', ''),
    CONTROLTYPE: control,
    DICT: ['SELECT', 'RADIO'].includes(control) ? key : '',
    ISREQUIRED: name.endsWith('*') ? '1' : '0',
    PROPERTYLENGTH: '',
    ...more,
  } satisfies TemplateRow
}

/**
 * Company name and credit code carry no star, although the applicant type is required, so a form
 * can be complete without them.
 */
const APPLICANT = [
  row('APPLICATION_TYPE', '发布人类型*', 'RADIO'),
  row('COMPANY_NAME', '企业名称'),
  row('CREDIT_CODE', '统一社会信用代码', 'TEXT', { PROPERTYLENGTH: 18 }),
  row('NAME', '名称*'),
  row('IDTYPE', '证件类型*', 'SELECT'),
  row('IDNUMBER', '身份证号*', 'TEXT', { PROPERTYLENGTH: 18 }),
  row('ZADDRESS', '地址'),
]

const TRANSACTOR = [
  row('TRANSACTOR', '经办人', 'SELECT', { DICT: '' }),
  row('PHONE', '经办人电话'),
  row('IDNUMBER2', '经办人身份证号'),
]

const PLACE = [row('AREAID', '所在地区*', 'SELECT', { DICT: '' }), row('XANDY', '项目位置')]

/**
 * Added by sectionOf for offers that sell, and by rawMaterialSection for standing timber.
 */
const CERTIFICATE = [
  row('CERTIFICATE_TYPE', '权属证书类型*', 'SELECT', { DICT: 'DICT_00020' }),
  row('PARCELNUMBER', '林权证号*'),
  row('DEADLINE', '权证期限', 'DATETIME'),
  row('RIGHT_NATURE', '权属性质', 'SELECT'),
]

const TERM = row('TURN_YEAR', '流转期限（年）*', 'TEXT', { PROPERTYLENGTH: 2 })
const AREA = row('RIGHT_AREA', '面积（亩）*', 'TEXT', { PROPERTYLENGTH: 10 })
const NAME = row('GOODS_NAME', '项目名称*')

const PRICE_KIND = [
  row('PRICETYPE', '价格类型*', 'SELECT'),
  row('PRICEUNIT', '价格单位*', 'SELECT'),
]
/**
 * Shares the key ETIME with AUCTION. A section takes one of the two groups, never both, so the key
 * occurs once in a form.
 */
const FIXED_PRICE = [
  row('SAME_PRICE', '挂牌价格（元）*', 'TEXT', { PROPERTYLENGTH: 12 }),
  row('UNITPRICE', '参考单价（元）', 'TEXT', { PROPERTYLENGTH: 12 }),
  row('ETIME', '挂牌截止时间', 'DATE'),
]
const AUCTION = [
  row('OPENPRICE', '起拍价（元）*', 'TEXT', { PROPERTYLENGTH: 12 }),
  row('JJRANGE', '加价幅度（元）*', 'TEXT', { PROPERTYLENGTH: 12 }),
  row('BTIME', '竞价开始时间', 'DATE'),
  row('ETIME', '竞价结束时间', 'DATE'),
]

const PAYMENT = [
  row('PAYTYPE', '付款方式*', 'SELECT'),
  row('EXPLAIN', '付款说明', 'ARTICLE', { PROPERTYLENGTH: 200 }),
  row('ENTRUSTED_SETTLEMENT', '委托平台结算', 'RADIO'),
]

const FOREST_TERMS = [
  row('TREE', '主要树种'),
  row('MAKE_OVER', '流转方式*', 'SELECT'),
  row('MAKE_OVER_PROMISSORY', '再流转约定', 'SELECT'),
  row('FINANCING_PROMISSORY', '抵押融资约定', 'SELECT'),
  row('RESTRICTIVE_CLAUSE', '限制采伐条款', 'SELECT'),
  row('COMPENSATION_PROMISSORY', '补偿收益约定', 'SELECT'),
  row('OTHER_ONE', '其他约定', 'ARTICLE', { PROPERTYLENGTH: 500 }),
]

/**
 * Takes the place of FOREST_TERMS in category 1, for buyers as well as sellers.
 */
const WETLAND = [
  row('STOCKNUM', '可交易面积（亩）*'),
  row('index_number', '指标数'),
  row('Wetland_grade', '湿地等级'),
  row('Wetland_type', '湿地类'),
  row('Wetland_grade2', '湿地型'),
]

const DESCRIPTION = row('GOODS_DESCRIBE', '项目描述', 'ARTICLE')
const FILES = [
  row('MAIN_PIC', '项目主图*', 'UPIMG'),
  row('GOODS_VIDEO', '项目视频', 'UPVIDEO'),
  row('CERTIFICATE_FILE', '权属证书资料', 'UPFILE'),
]

/**
 * Used for all three offers, so a raw material in an auction is asked for SAME_PRICE too and not
 * for the rows of AUCTION.
 */
const RAW_GOODS = [
  row('GOODS_NAME', '商品名称*', 'TEXT', { PROPERTYLENGTH: 40 }),
  row('SAME_PRICE', '单价（元）*', 'TEXT', { PROPERTYLENGTH: 12 }),
  row('PRICEUNIT', '计量单位*', 'TEXT', { PROPERTYLENGTH: 6 }),
  row('STOCKNUM', '挂牌量*', 'TEXT', { PROPERTYLENGTH: 10 }),
  row('MINNUM', '最小摘牌量', 'TEXT', { PROPERTYLENGTH: 10 }),
  row('MAXNUM', '最大摘牌量', 'TEXT', { PROPERTYLENGTH: 10 }),
  row('SPECIFICATION', '规格'),
  row('BRAND', '品牌'),
  row('TEXTURE', '材质'),
  row('MANUFACTURER', '生产厂家'),
  row('ISXH', '是否现货', 'RADIO'),
]

/**
 * Holds XANDY itself, which is why rawMaterialSection takes only the area row out of PLACE.
 */
const RAW_TERMS = [
  row('GOODSADDR', '原料所在地*'),
  row('XANDY', '地图位置'),
  row('ADDRESS', '交货地址', 'SELECT', { DICT: '' }),
  row('DELIVERY_TIME', '配送方式*', 'RADIO'),
  row('SEND_END_TIME', '交货截止日期', 'DATE'),
  row('PAYTYPE', '付款方式*', 'SELECT', { DICT: 'DICT_00050' }),
  row('EXPLAIN', '付款说明', 'ARTICLE', { PROPERTYLENGTH: 200 }),
  row('ISCONTRACT', '是否生成合同*', 'RADIO'),
  row('CONTRACT_FILE', '合同文件', 'UPFILE'),
]

const RAW_CONTACT = [
  row('LINKMAN', '联系人*'),
  row('TEL', '联系电话*', 'TEXT', { PROPERTYLENGTH: 20 }),
  row('LINK_ADDRESS', '联系地址'),
]

/** Who sells trees that still stand shows a certificate. */
const STANDING_TIMBER = '3103'

/**
 * Buying, selling at a fixed price and auction, in this order; rowsAskedOf shows how a listing
 * maps to them.
 */
type Offer = 'HANG_UP' | 'SHANG_UP' | 'BIDDING'

/** A row outside a group counts as a group of its own. */
interface Section {
  head: (TemplateRow | TemplateRow[])[]
  middle: TemplateRow[][]
  bottom: (TemplateRow | TemplateRow[])[]
}

/**
 * Builds the form for categories other than raw materials. Price closes the head in the usual case
 * but moves to the middle for category 17.
 */
function sectionOf(category: string, offer: Offer): Section {
  const price = [...PRICE_KIND, ...(offer === 'BIDDING' ? AUCTION : FIXED_PRICE)]
  // Who wants to buy has neither a certificate nor pictures.
  const sells = offer !== 'HANG_UP'
  const bottom = [DESCRIPTION, ...(sells ? [FILES] : [])]
  // Category 17 reuses the key RIGHT_AREA for a quantity in tonnes, so AREA must not be added
  // beside it. It has no certificate rows even for a seller, though FILES still asks for the
  // certificate as an upload.
  if (category === '17') {
    const quantity = row('RIGHT_AREA', '碳汇量（吨）*')
    const head = [APPLICANT, TRANSACTOR, PLACE, NAME]
    return { head, middle: [[quantity, TERM], price, PAYMENT], bottom }
  }
  const right = [...PLACE, ...(sells ? CERTIFICATE : []), AREA, TERM, NAME]
  // Category 1 is tested first, so its buyers get WETLAND; buyers in the remaining categories get
  // no terms beyond payment.
  const terms = category === '1' ? [WETLAND] : sells ? [FOREST_TERMS] : []
  return { head: [APPLICANT, TRANSACTOR, right, price], middle: [PAYMENT, ...terms], bottom }
}

/**
 * The head stays empty except for a seller of standing timber. The main picture is required of
 * sellers and optional for buyers, while the other rows of the bottom are the same for both.
 */
function rawMaterialSection(category: string, sells: boolean): Section {
  const forest = [PLACE[0]!, ...CERTIFICATE, AREA, row('TREE', '主要树种')]
  return {
    head: sells && category === STANDING_TIMBER ? [APPLICANT, TRANSACTOR, forest] : [],
    middle: [RAW_GOODS, RAW_TERMS, RAW_CONTACT],
    bottom: [
      row('GOODS_DESCRIBE', '项目描述', 'ARTICLE', { PROPERTYLENGTH: 1000 }),
      row('DISCLAIMER', '免责条款', 'ARTICLE'),
      row('MAIN_PIC', sells ? '项目主图*' : '项目主图', 'UPIMG'),
      row('MAIN_VIDEO', '项目视频', 'UPVIDEO'),
    ],
  }
}

function templateOf(category: string): Record<Offer, Section> {
  // Checked first, because sectionOf would build an ordinary forest form for any unknown category.
  if (!categoryById(category)) throw new Refusal('项目类型不存在')
  if (isKindOfRawMaterial(category)) {
    // Fixed price and auction share this one object, and the row groups are shared between
    // categories as well. Treat a template as read-only, or a change shows up in other forms.
    const sale = rawMaterialSection(category, true)
    return { HANG_UP: rawMaterialSection(category, false), SHANG_UP: sale, BIDDING: sale }
  }
  return {
    HANG_UP: sectionOf(category, 'HANG_UP'),
    SHANG_UP: sectionOf(category, 'SHANG_UP'),
    BIDDING: sectionOf(category, 'BIDDING'),
  }
}

/** The rows that a listing of this category, mode and direction was asked for. */
export function rowsAskedOf({ LMID, TRADEMODE, BUYORSAL }: Record<string, string>): TemplateRow[] {
  // Auction is decided first, whatever BUYORSAL says. Otherwise "B" means buying, and any other
  // value, even a missing one, counts as selling.
  const offer = TRADEMODE === '1' ? 'BIDDING' : BUYORSAL === 'B' ? 'HANG_UP' : 'SHANG_UP'
  const { head, middle, bottom } = templateOf(LMID!)[offer]
  // Groups are one level deep, so a single flat() yields plain rows in form order and leaves rows
  // outside a group as they are.
  return [...head, ...middle, ...bottom].flat()
}

export const templates: Subject = {
  transactions: {
    // The form goes out as JSON text inside `data`, not as an object.
    B2CV221002: ({ LMID }) => ({ data: JSON.stringify(templateOf(String(LMID))) }),
  },
}
