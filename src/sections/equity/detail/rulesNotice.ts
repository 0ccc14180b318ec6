/** The exchange's public notice of a listing. A clause whose value is missing is left out. */
import { isUnset } from '@/common/blank'
import { textOf } from '@/common/codes'
import { $conf, exchange } from '@/common/config'
import { isAuction, isFixedPrice } from '@/common/goods'
import type { Goods } from '@/common/goods'
import { money } from '@/common/money'

/**
 * The key of an object tells how the piece stands out, and its value is the text.
 */
type Piece = string | { strong: string } | { em: string }
/** A plain text, or pieces of which some stand out. */
export type Paragraph = Piece | Piece[]

export interface Contact {
  name?: string
  phone?: string
}

/** The clause with the value in the place of "%"; nothing without a value. */
const clause = (words: string, value: unknown) =>
  isUnset(value) ? '' : words.replace('%', () => String(value))

export const modeWordOf = ({ TRADEMODE }: Goods) => textOf({ 0: '挂牌', 1: '竞价' }, TRADEMODE)

/**
 * An empty name falls back too, which "??" would not do. The name is read once, when the module
 * loads, so a later change of the configuration doesn't reach the notice.
 */
const EXCHANGE = exchange.name || '本所'
const PLATFORM = `${EXCHANGE}“${$conf.MARKET_NAME}”平台`

/**
 * The pieces form one running sentence, so each brings its own punctuation. Without BTIME the
 * words 项目将 run straight on to 在.
 */
function introduction(ware: Goods): Paragraph {
  return [
    `${ware.GOODS_NAME ?? ''}卖出`,
    { em: modeWordOf(ware) },
    `项目将${clause('于%', ware.BTIME)}在${EXCHANGE}网上交易系统（以下简称“网上交易系统”）以网络竞价或其他交易方式公开交易。现将有关事项公告如下：`,
  ]
}

function theObject(ware: Goods): Paragraph {
  const { SMALL_NUMBER, SMALL_AREA, TRANETIME } = ware.GOODS_PARA ?? {}
  // Clauses before the boundary sentence end in a comma, so one can drop out without leaving a
  // gap. The price comes after that sentence and therefore begins with its comma: 150 gives
  // "，起始价：1.5元" before the full stop.
  return [
    clause('项目名称：%，', ware.GOODS_NAME),
    { em: clause('林权证号：%，', ware.PARCELNUMBER) },
    { em: clause('小班号：%，', SMALL_NUMBER) },
    clause('面积：%亩，', ware.RIGHT_AREA),
    { em: clause('山场坐落：%，', ware.AREA_FULLNAME) },
    { em: clause('区划流转小班面积约：%亩，', SMALL_AREA) },
    `四至界线以现场指认及流转区划图为准，流转期限自合同签订之日起${clause('至%止', TRANETIME)}`,
    `${clause('，起始价：%元', money.plain(ware.SAME_PRICE))}。`,
  ]
}

/**
 * Returns a list, so that a mode which is neither of the two adds no paragraph at all.
 */
function wayOfTrading(ware: Goods): Paragraph[] {
  if (isFixedPrice(ware)) return ['摘牌方式']
  if (!isAuction(ware)) return []
  // Both clauses begin with a comma, so either can be missing. With 57 and 100 the sentence ends
  // in "，起拍价：0.57，加价幅度：1。".
  const start = clause('，起拍价：%', money.plain(ware.GOODS_PARA?.OPENPRICE))
  const step = clause('，加价幅度：%', money.plain(ware.GOODS_PARA?.JJRANGE))
  return [`采用电子竞价方式转让${start}${step}。`]
}

function registration(ware: Goods): Paragraph[] {
  // The numbers are part of the texts. If the bail is missing, only its strong piece becomes
  // empty, and paragraph 2 keeps its number and the duty to pay in time.
  return [
    `1、意向竞买人应在报名截止前登录${PLATFORM}${clause('（%）', exchange.site)}注册，已注册的可直接登录，随后报名参加本项目，并在线交纳竞买保证金。`,
    [
      '2、',
      { strong: clause('保证金：%。', money.plain(ware.GPBAILMONEY)) },
      `竞买人应在报名截止前，从本人同名银行账户将保证金足额转入网上交易系统提供的${EXCHANGE}账户，以到账时间为准。转入其他账户的，风险由转款人自行承担。`,
    ],
    '3、交纳保证金后，请及时登录网上交易系统，核实系统已提示保证金到账；未提示到账的，报名无效。',
    `4、使用网上交易系统须具备运行正常的计算机、较新版本的浏览器和稳定的网络，请提前调试。${clause('如有疑问，请致电技术支持：%。', exchange.phones)}`,
  ]
}

/**
 * Evaluated when the module loads, so it must stay below `clause` and `EXCHANGE`, which are
 * constants. `registration` reads the phones on each call instead.
 */
const BIDDING = [
  '1、竞买人应在交易前自行到现场查看标的，核实其权属、现状和瑕疵。参加交易即视为已充分了解并接受标的现状。',
  '2、公告所列面积仅供参考，成交价不因实际面积、出材量或产量的差异而调整。',
  '3、以现金、他人账户或与报名名称不符的账户交纳保证金，或未足额、未按时到账的，保证金无效，交款人不得参加竞买。',
  '4、无效保证金在交易结束并经核实后，按原付款渠道无息退还。',
  `5、竞买人应以注册的用户名登录网上交易系统报价，并事先熟悉操作流程${clause('（技术支持电话：%）', exchange.phones)}。因操作失误造成的后果，由竞买人自行承担。`,
  '6、网上最高有效报价为成交价；设有保留价的，成交价不得低于保留价。',
  '7、买受人应在3个工作日的成交公示期内付清全部价款，并在公示期满后5个工作日内签订林权流转合同；逾期的，保证金不予退还。',
  '8、未成交竞买人的保证金在交易结束后两个工作日内无息退还；买受人的保证金在付清价款并签订合同后无息退还。',
  `9 、免责条款：标的以实际现状为准，有关资料和说明由委托方提供，${EXCHANGE}对标的现状及委托方的陈述不承担担保责任。标的面积以林业主管部门确认的为准。`,
]

/** The paragraphs below the heading. */
export function rulesNotice(ware: Goods, contact: Contact): Paragraph[] {
  // Serves both the viewing and the registration. Without ETIME just 自公告之日起 remains.
  const period = `自公告之日起${clause('至%止', ware.ETIME)}`
  // The headings have fixed numbers, so they are given even where a section is empty. The id and
  // the contact keep their labels when the value is missing, unlike a clause, which vanishes with
  // its words.
  return [
    introduction(ware),
    { strong: `一、项目编号：${ware.GOODS_ID ?? ''}` },
    { strong: '二、标的情况' },
    theObject(ware),
    { strong: '三、竞买报名条件' },
    '中华人民共和国境内外的法人、其他组织和具有完全民事行为能力的自然人均可报名竞买，法律、法规另有规定的除外。',
    { strong: '四、交易方式：' },
    ...wayOfTrading(ware),
    { strong: '五、展示时间和地点' },
    `展示时间：${period}。展示地点：标的所在地。`,
    { strong: '六、报名时间和地点' },
    `报名时间：${period}。报名地点：${PLATFORM}。`,
    { strong: '七、报名须知' },
    ...registration(ware),
    { strong: '八、竞买须知' },
    ...BIDDING,
    { strong: '九、联系方式' },
    `联系人：${contact.name ?? ''}`,
    `联系电话：${contact.phone ?? ''}`,
  ]
}
