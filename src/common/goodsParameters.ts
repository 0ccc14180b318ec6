import type { Code } from './codes'

/**
 * The values of the publishing form. Which of them a listing has hangs on its category, whose form may
 * ask for others too: those the app only hands on. Amounts are in fen.
 */
export interface GoodsParameters {
  /** "1" a person publishes, "2" an organisation. */
  APPLICATION_TYPE?: Code
  COMPANY_NAME?: string
  CREDIT_CODE?: string
  /** The person, or who represents the organisation by law. */
  NAME?: string
  IDTYPE?: Code
  IDNUMBER?: string
  ZADDRESS?: string
  /** The id of the operator who handles it, their phone and their identity number. */
  TRANSACTOR?: Code
  PHONE?: string
  IDNUMBER2?: string

  // Fields of the listing itself, which raw materials have here too
  GOODS_NAME?: string
  GOODS_PIC?: string
  GOODS_DESCRIBE?: string
  AREAID?: Code
  XANDY?: string
  BTIME?: string
  ETIME?: string
  PARCELNUMBER?: string
  CERTIFICATE_TYPE?: Code
  RIGHT_AREA?: Code
  TURN_YEAR?: Code
  STOCKNUM?: Code
  SAME_PRICE?: Code
  PRICETYPE?: Code
  PRICEUNIT?: string

  /** Area names joined by "/", and their ids joined by ",". */
  AREAFULLNAME?: string
  AREAIDS?: string
  /** Of raw materials in yuan, as it was typed. */
  UNITPRICE?: Code
  /** The start price of an auction, and the step by which bids rise. */
  OPENPRICE?: Code
  JJRANGE?: Code
  PAYTYPE?: Code
  PAYTYPE_V?: string
  /** How it is paid, unless at once. */
  EXPLAIN?: string
  /** Whether the deal is settled by the platform's fund accounts. */
  ENTRUSTED_SETTLEMENT?: Code

  // Of forest land
  /** When the certificate ends, as "yyyy-MM". */
  DEADLINE?: string
  TREE?: string
  SMALL_NUMBER?: string
  /** In 亩. */
  SMALL_AREA?: Code
  /** The day until which the transfer runs. */
  TRANETIME?: string
  MAKE_OVER?: Code
  MAKE_OVER_PROMISSORY?: Code
  FINANCING_PROMISSORY?: Code
  RESTRICTIVE_CLAUSE?: Code
  COMPENSATION_PROMISSORY?: Code
  COMPENSATION_AFFILIATION?: string
  CONTRACT_COMPENSATION?: string
  OTHER_ONE?: string

  // Of wetland
  index_number?: string
  Wetland_grade?: string
  Wetland_type?: string
  Wetland_grade2?: string

  // Of raw materials
  SPECIFICATION?: string
  BRAND?: string
  TEXTURE?: string
  MANUFACTURER?: string
  /** The bounds of one take. */
  MINNUM?: Code
  MAXNUM?: Code
  /** The id of the area in which they lie. */
  GOODSADDR?: Code
  /** "2" the buyer fetches them, else the seller delivers. */
  DELIVERY_TIME?: Code
  SEND_END_TIME?: string
  /** "0": no contract is made. */
  ISCONTRACT?: Code
  /** The ids of the lister's delivery addresses, joined by ",". */
  ADDRESS?: string
  LINKMAN?: string
  TEL?: string
  LINK_ADDRESS?: string
  DISCLAIMER?: string
}
