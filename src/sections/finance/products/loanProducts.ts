/** The loans that banks offer. */
import { shallowRef } from 'vue'
import { needed } from '@/common/answers'
import type { Code } from '@/common/codes'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad } from '@/host/pageHooks'
import { byPosition } from '@/sections/finance/dictionaries'
import { amountText, MISSING } from '@/sections/finance/display'
import { $mallR386 } from '@/services/market'
import { roots } from '@/services/roots'

export interface ProductRow {
  PRODUCT_ID: string
  PRODUCT_NAME?: string
  BANK_ID?: string
  MORTGAGE_RATE?: string
  /** In 万元. */
  LOAN_MONEY_MAX?: number
  LOAN_LINE?: string
  /** The label of its kind. */
  DICT_ITEM_NAME?: string
  /** Rich text. */
  REPAYMENT?: string
}

/** A product as its own page has it. */
export interface LoanProduct {
  productName?: string
  bankName?: string
  mortgageRate?: string
  /** The term, a text. */
  loanLine?: string
  /** In 万元. */
  loanMoneyMin?: Code
  loanMoneyMax?: Code
  /** 1: the bank takes the applications itself. */
  isExternal?: Code
  introduction?: string
  characteristic?: string
  useObject?: string
  /** These four are rich text. */
  repayment?: string
  mortgageRange?: string
  loanInfoList?: string
  applyRequirement?: string
}

export const AMOUNT_RANGES = byPosition(
  ['1万以下', '1万~5万', '5万~10万', '10万~100万', '100万以上'],
  1,
)

export function bankPicture(bankId = ''): string {
  return `${roots.uploadURLRzdk}/np/download?foreignId=${encodeURIComponent(bankId)}&attachFlag=0200`
}

export function amountRange(least: unknown, most: unknown): string {
  const upTo = amountText(most, '万元')
  return upTo === MISSING ? MISSING : `${least || 0}-${upTo}`
}

/** Reads a product when the page opens. */
export function useLoanProduct(productId: string) {
  const product = shallowRef<LoanProduct>({})
  const { status, load } = useLoad(async () => {
    if (!productId) return
    product.value = await needed($mallR386.queryLoanDetail({ productId }), ({ data }) => data?.data)
  })
  onPageLoad(load)
  return { product, status, load }
}

/** The service's texts name their pictures as they lie beside its own pages. */
export function withServicePictures(html: string): string {
  return html.replaceAll('src="../images/', `src="${roots.uploadURLRzdk}/images/`)
}
