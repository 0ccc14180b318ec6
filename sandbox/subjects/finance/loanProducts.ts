/** The loans that banks offer, and the branches at which members apply for them. */
import { Refusal, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { areaNames } from '../platform/areas.ts'
import { bankName } from '../platform/banks.ts'
import { samplePicture } from '../platform/samplePictures.ts'
import { FINANCE_ADMIN, FINANCE_FILES, innerSuccess, resultPage } from './financeReplies.ts'

/** What all products of a kind have in common. */
const KINDS = {
  抵押类: {
    categoryId: '1',
    characteristic: '以林权作抵押，额度高、期限长；抵押期间林木仍由借款人经营管护。',
    mortgageRange: '<p>用材林、经济林、薪炭林的林木所有权、使用权及相应的林地使用权。</p>',
    document: '林权证或不动产权证书',
  },
  质押类: {
    categoryId: '2',
    characteristic: '以公益林补偿等收益权作质押，无需另行担保，补偿收益可直接用于还款。',
    mortgageRange: '<p>公益林、天然商品林的补偿收益权，以及林地经营收益权。</p>',
    document: '林权证及近两年的收益凭证',
  },
  信用类: {
    categoryId: '3',
    characteristic: '凭信用授信，免抵押、免担保，手续简便，随借随还。',
    mortgageRange: '<p>无需抵押，名下林权仅作为授信参考。</p>',
    document: '林业经营情况说明',
  },
}

/**
 * The order of the entries matters, as `productOf` takes them apart by place.
 */
type Offer = [
  name: string,
  kind: keyof typeof KINDS,
  bankId: string,
  rate: string,
  years: number,
  /** In 万元. */
  most: number,
]

/** The bank takes applications for this one at its own counters. */
const OUTSIDE_PRODUCT = '惠林快贷'

/**
 * A product's id comes from its place here, starting at 7001. Add new offers at the end: one put
 * in between would shift the ids of all that follow, and their form of repayment with them.
 */
const OFFERS: Offer[] = [
  ['林权抵押贷', '抵押类', '01', '3.85%', 10, 300],
  ['公益林收益权质押贷', '质押类', '02', '3.65%', 5, 100],
  ['林农信用贷', '信用类', '03', '4.35%', 3, 30],
  [OUTSIDE_PRODUCT, '信用类', '04', '4.20%', 1, 20],
  ['油茶产业贷', '抵押类', '02', '3.95%', 15, 500],
  ['竹林经营收益贷', '质押类', '01', '3.80%', 5, 80],
  ['林下种养小额贷', '信用类', '01', '4.50%', 2, 5],
  ['国家储备林建设贷', '抵押类', '04', '3.45%', 30, 2000],
  ['林业碳汇收益权质押贷', '质押类', '04', '3.55%', 8, 200],
  ['苗木周转贷', '信用类', '02', '4.60%', 1, 10],
  ['家庭林场贷', '抵押类', '03', '4.05%', 8, 50],
  ['护林员助力贷', '信用类', '03', '3.90%', 1, 1],
  ['木竹加工技改贷', '抵押类', '01', '4.10%', 5, 800],
]

/**
 * Given out in turn by place, so the fourth product repays like the first.
 */
const REPAYMENTS = ['按季付息，到期还本', '按年付息，分期还本', '按月付息，随借随还']

/**
 * The lowest amount depends on the highest: above 30 it is 5, otherwise 0.5. 林农信用贷 with exactly 30
 * thus starts at 0.5, and 家庭林场贷 with 50 starts at 5. The bank's name is taken to exist, so an
 * offer must use a bank id that `bankName` knows.
 */
function productOf([productName, kind, bankId, mortgageRate, years, most]: Offer, index: number) {
  const { categoryId, characteristic, mortgageRange, document } = KINDS[kind]
  return {
    productId: String(7001 + index),
    productName,
    kind,
    categoryId,
    bankId,
    bankName: bankName(bankId)!,
    mortgageRate,
    loanLine: `${years}年以内`,
    loanMoneyMin: most > 30 ? 5 : 0.5,
    loanMoneyMax: most,
    repayment: REPAYMENTS[index % REPAYMENTS.length]!,
    isExternal: productName === OUTSIDE_PRODUCT ? '1' : '0',
    introduction: `${productName}是${bankName(bankId)}为林业经营者提供的贷款，可用于造林抚育、林下种养和林产品加工。`,
    characteristic,
    useObject: '在本省从事林业生产经营的林农、家庭林场、专业合作社和企业。',
    mortgageRange,
    loanInfoList: `<ol><li>身份证或营业执照</li><li>${document}</li><li>贷款用途说明</li></ol>`,
    applyRequirement: '<ol><li>信用记录良好</li><li>经营稳定，有可靠的还款来源</li></ol>',
  }
}

/**
 * Built once when the module loads. Lists and single lookups share these objects, so they must not
 * be changed.
 */
const products = OFFERS.map(productOf)

type Product = (typeof products)[number]

/** 7001 is a mortgage, 7002 a pledge, 7003 a credit loan, and 7004 is handled outside. */
export function productById(id: unknown): Product {
  // The id may come as a number or as text. One that is not found is refused, so callers need no
  // check of their own.
  const product = products.find(({ productId }) => productId === String(id))
  if (!product) throw new Refusal('贷款产品不存在或已下架')
  return product
}

// ---------------------------------------------------------------- branches

/** Every bank has a branch in each of these areas. 白鹭洲 has none. */
const BRANCH_AREAS = ['580102', '580101', '580201', '580301', '580302', '580401', '5805']

/** A branch's id is the id of its bank, "-" and the code of its area: "01-580102". */
export function branchById(id: unknown) {
  // An id without "-" leaves the area empty, which is in no list and so is refused like an unknown
  // bank.
  const [bankId = '', area = ''] = String(id).split('-')
  if (!bankName(bankId) || !BRANCH_AREAS.includes(area)) throw new Refusal('没有这个支行')
  return { BUSSINESS_ID: String(id), USER_NAME: `${bankName(bankId)}${areaNames(area).at(-1)}支行` }
}

function branchesFor({ areacode, productId }: Params) {
  const { bankId } = productById(productId)
  // Pairs of zeros at the end stand for "all below", so they are cut off and the rest is used as a
  // prefix. 580100 becomes 5801 and finds 580102 and 580101; 580000 becomes 58 and finds all seven
  // areas; 580102 stays whole and finds only itself. An area without a branch gives an empty list.
  const within = String(areacode).replace(/(00)+$/, '')
  const areas = BRANCH_AREAS.filter((area) => area.startsWith(within))
  return { banklist: areas.map((area) => branchById(`${bankId}-${area}`)) }
}

// ---------------------------------------------------------------- lists and texts

/** The highest amount of a product lies above the bound before its choice, and up to its own. */
const AMOUNT_BOUNDS = [0, 1, 5, 10, 100, Infinity]

function productsPage({ pageNo, pageSize, cateName, bankId, loanAmount }: Params) {
  // Choice '3' runs from above 5 up to 10, so 苗木周转贷 with 10 is in it, while 林下种养小额贷 with 5 belongs
  // to choice '2'. A choice outside 1 to 5 meets an undefined bound, and the comparison is then
  // false for every product.
  const isInRange = (most: number) =>
    most > AMOUNT_BOUNDS[Number(loanAmount) - 1]! && most <= AMOUNT_BOUNDS[Number(loanAmount)]!
  // A filter that is empty or not sent lets all products through, and those that are sent must all
  // agree.
  const rows = products
    .filter((product) => !cateName || product.kind === cateName)
    .filter((product) => !bankId || product.bankId === bankId)
    .filter((product) => !loanAmount || isInRange(product.loanMoneyMax))
    .map((product) => ({
      PRODUCT_ID: product.productId,
      PRODUCT_NAME: product.productName,
      BANK_ID: product.bankId,
      MORTGAGE_RATE: product.mortgageRate,
      LOAN_MONEY_MAX: product.loanMoneyMax,
      LOAN_LINE: product.loanLine,
      DICT_ITEM_NAME: product.kind,
      REPAYMENT: `<p>${product.repayment}</p>`,
    }))
  // Paging comes after the filters, so the number of pages fits what was found. When nothing is
  // left, `result` is null and not an empty list.
  return resultPage(rows, pageNo, pageSize)
}

/**
 * The text is made for any product asked for. Whether a product is handled outside is told by its
 * `isExternal`, not here.
 */
function externalInfoOf({ productName, bankName: bank }: Product): string {
  return `<h3>${productName}办理指南</h3>
    <p><img src="../images/young-forest.jpg" alt="幼林"></p>
    <p>本产品由${bank}在网点直接受理，无需在平台填写申请表。</p>
    <ol><li>携带身份证和林权证到就近网点</li><li>客户经理上门核实经营情况</li><li>审批通过后签约放款</li></ol>`
}

/**
 * Taken from the products, so a bank without an offer is not listed. The `Set` drops repeats and
 * keeps the order in which the banks first appear: 01, 02, 03, 04.
 */
const lenders = [...new Set(products.map(({ bankId }) => bankId))]

export const loanProducts: Subject = {
  paths: {
    [`${FINANCE_ADMIN}/bankList`]: () =>
      success(lenders.map((bankId) => ({ bankId, bankName: bankName(bankId) }))),
    // The administration answers with the whole product, while the file service's address of the
    // same name gives only the guide as HTML.
    [`${FINANCE_ADMIN}/getFinanceproduct`]: ({ productId }) => innerSuccess(productById(productId)),
    [`${FINANCE_FILES}/index/getProductListForPage.action`]: productsPage,
    [`${FINANCE_FILES}/index/getBank.action`]: branchesFor,
    [`${FINANCE_FILES}/anon/getFinanceproduct`]: ({ productId }) => ({
      code: '1',
      data: { externalInfo: externalInfoOf(productById(productId)) },
    }),
    // The last part of the address is passed on as the picture's name.
    [`${FINANCE_FILES}/images/:name`]: ({ name }) => samplePicture(name),
  },
}
