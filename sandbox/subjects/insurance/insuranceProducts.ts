/** The insurers, their products, and the dictionaries of the insurance forms. */
import { Refusal } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { userBaseInfo } from '../finance/borrowers.ts'
import { FINANCE_FILES, resultPage } from '../finance/financeReplies.ts'
import { memberByNumber } from '../members/members.ts'
import type { Member } from '../members/members.ts'

/**
 * Builds the product catalogue from short seeds at load time and serves it as lists, single
 * products, dictionaries and plain pages. The insurance and claim code finds products by id
 * through insuranceProduct and members through memberNamed; both throw a Refusal when nothing is
 * found. One product is handled outside the platform: it gets an introduction instead of a form,
 * and its claim request is answered with an address. Dictionary ids count from one, and the type
 * constants below have to agree with them.
 */
const INSURERS: Record<string, string> = {
  '41': '青禾财产保险股份有限公司',
  '42': '云岭农业保险股份有限公司',
  '43': '翠屏相互保险社',
}

/**
 * The second entry of the dictionary "pattern", as SPECIALTY is the third of "insuretype".
 * Reordering either list would break the tests that use these constants.
 */
export const GROUP = '2'
const SPECIALTY = '3'

export interface InsuranceProduct {
  productId: string
  productName: string
  /** An entry of the dictionary "insuretype". */
  insureType: string
  bankId: string
  bankName: string
  /** The sum insured of one mu, in yuan. */
  unitAmount: number
  /** Per mille. */
  rate: number
  /** Applications and claims are made with the insurer itself. */
  isOutside: boolean
  formFile: string
}

type Seed = [name: string, type: string, bankId: string, unitAmount: number, rate: number]

/**
 * Held in a constant because the name is also the test for isOutside; the seed and the test must
 * use the same text.
 */
const OUTSIDE = '林木火灾保险（网点办理）'

/**
 * Ids follow the order, from 7501 to 7523, so an entry added in the middle would change which
 * product a stored fkProductId means. Each risk yields two products: 暴雨洪水, index 2, gives one at
 * 700 yuan with insurer 43 and one at 450 with insurer 41.
 */
const SEEDS: Seed[] = [
  ['商品林综合保险', '1', '41', 800, 3],
  ['公益林综合保险', '2', '42', 500, 2],
  ['油茶特色保险', SPECIALTY, '43', 2000, 40],
  [OUTSIDE, '1', '41', 600, 1.5],
  ['毛竹特色保险', SPECIALTY, '42', 1200, 25],
  ...[
    '火灾',
    '病虫害',
    '暴雨洪水',
    '雨雪冰冻',
    '风灾',
    '幼林',
    '旱灾',
    '野生动物损害',
    '滑坡泥石流',
  ].flatMap((risk, index): Seed[] => [
    [`商品林${risk}保险`, '1', String(41 + (index % 3)), 600 + index * 50, 1.5],
    [`公益林${risk}保险`, '2', String(41 + ((index + 1) % 3)), 400 + index * 25, 1],
  ]),
]

const products = SEEDS.map(
  ([productName, insureType, bankId, unitAmount, rate], index): InsuranceProduct => ({
    productId: String(7501 + index),
    productName,
    insureType,
    bankId,
    bankName: INSURERS[bankId]!,
    unitAmount,
    rate,
    isOutside: productName === OUTSIDE,
    formFile: insureType === SPECIALTY ? '1653464924057.rtf' : '1653464810233.rtf',
  }),
)

/**
 * Accepts a number or a string, since the id is converted before the comparison; a missing id is
 * refused like an unknown one.
 */
export function insuranceProduct(id: unknown): InsuranceProduct {
  const product = products.find(({ productId }) => productId === String(id))
  if (!product) throw new Refusal('保险产品不存在或已下架')
  return product
}

export const isSpecialty = ({ insureType }: InsuranceProduct) => insureType === SPECIALTY

/** The shares of the premium that the four budgets bear, in per cent. */
export const SUBSIDY_RATES = {
  financeCenterRate: '30',
  financeProvinceRate: '25',
  financeCityRate: '5',
  financeCountyRate: '10',
}

/** The entries of each have the ids "1", "2" and so on. */
const DICTIONARIES: Record<string, string[]> = {
  pattern: ['个人投保', '团体投保'],
  insuretype: ['商品林保险', '公益林保险', '特色保险'],
  relation: ['本人', '配偶', '父母子女', '合作社成员', '其他'],
  fjx: ['果实损失险', '价格指数险', '气象指数险'],
  sztype: ['火灾', '病虫害', '暴雨洪水', '雨雪冰冻', '风灾', '旱灾'],
  tsbx: products.filter(isSpecialty).map(({ productName }) => productName),
}

/**
 * An unknown code gives an empty list rather than an error.
 */
export const insuranceDictionary = (code: string) =>
  (DICTIONARIES[code] ?? []).map((text, index) => ({ id: String(index + 1), text }))

/**
 * The reverse of insuranceDictionary for a single id: '2' in "fjx" reads index 1, 价格指数险. An
 * unknown code, a missing id or zero gives undefined.
 */
export const entryText = (code: string, id: unknown) => DICTIONARIES[code]?.[Number(id) - 1]

/** These operations come without a credential, and name the member by number. */
export function memberNamed({ firmid }: Params): Member {
  const member = memberByNumber(firmid)
  if (!member) throw new Refusal('会员不存在，请重新登录')
  return member
}

function listRow(product: InsuranceProduct) {
  return {
    ID: product.bankId,
    NAME: product.bankName,
    PRODUCT_ID: product.productId,
    PRODUCT_NAME: product.productName,
    IS_EXTERNAL: product.isOutside ? '1' : '0',
    RATE: `${product.rate}‰`,
    INSURE_TERM_HIGH: '12个月',
    BAOE: `${product.unitAmount}元/亩`,
  }
}

function introductionOf({ productName, bankName }: InsuranceProduct): string {
  return `<h3>${productName}投保指南</h3>
    <p><img src="../images/pine-forest.jpg" alt="松林"></p>
    <p>本产品由${bankName}在网点直接受理，无需在平台填写申请表。</p>
    <ol><li>携带身份证和林权证到就近网点</li><li>业务员现场核对林地四至</li><li>缴纳保费，领取保单</li></ol>`
}

const OUTSIDE_CLAIMS = '/platform/insurer/claims'
const OUTSIDE_CLAIMS_PAGE = `<!doctype html><html lang="zh-CN"><title>理赔指南</title>
  <meta name="viewport" content="width=device-width">
  <main><h1>理赔指南</h1><p>出险后请在48小时内向承保网点报案，并保护好现场，等候查勘。</p></main></html>`

/** Every template is the same small form; a word processor opens it. */
function template({ name }: Params): Response {
  const text =
    '投保单（样例）\n\n投保人：＿＿＿＿＿＿\n保险标的：＿＿＿＿＿＿\n投保人签章：\n日期：\n'
  // Header values cannot hold Chinese characters directly, so the name is percent-encoded for the
  // filename* form, which declares UTF-8.
  const fileName = encodeURIComponent(`${name}.txt`)
  return new Response(text, {
    headers: {
      'content-type': 'text/plain; charset=utf-8',
      'content-disposition': `inline; filename*=UTF-8''${fileName}`,
    },
  })
}

export const insuranceProducts: Subject = {
  paths: {
    [`${FINANCE_FILES}/index/getInsureProductListForPage.action`]: (asked) => {
      // An absent or empty filter lets every product through, and two filters must both match. The
      // comparison is strict, so the values have to arrive as strings.
      const found = products.filter((product) =>
        (['insureType', 'bankId'] as const).every(
          (key) => !asked[key] || product[key] === asked[key],
        ),
      )
      // Filtering comes before paging, so page numbers count matching products only.
      return resultPage(found.map(listRow), asked.pageNo, asked.pageSize)
    },
    [`${FINANCE_FILES}/index/financingInstitution/list.action`]: () =>
      Object.entries(INSURERS).map(([id, name]) => ({ id, name })),

    [`${FINANCE_FILES}/anon/getInsurance`]: (asked) => {
      const product = insuranceProduct(asked.id)
      // externalInfo is an empty string for products that are applied for on the platform.
      const entity = { externalInfo: product.isOutside ? introductionOf(product) : '' }
      return { product, user: userBaseInfo(memberNamed(asked)), entity }
    },
    [`${FINANCE_FILES}/anon/claim`]: ({ id }, { origin }) => {
      const product = insuranceProduct(id)
      // The reply has two shapes: a plain string with the full address of the claims page for the
      // outside product, and an object with the subsidy rates and the product for others.
      return product.isOutside
        ? origin + OUTSIDE_CLAIMS
        : { insuranceRecord: SUBSIDY_RATES, product }
    },
    // Answers with a whole HTML page, as the address given by the claim path above is opened
    // directly.
    [OUTSIDE_CLAIMS]: () =>
      new Response(OUTSIDE_CLAIMS_PAGE, {
        headers: { 'content-type': 'text/html; charset=utf-8' },
      }),

    [`${FINANCE_FILES}/files/template/:name`]: template,
    // As the older application form writes it.
    [`${FINANCE_FILES}//files/template/:name`]: template,
  },
}
