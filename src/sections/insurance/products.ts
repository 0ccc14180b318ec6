/** The insurance products on offer, and where their two buttons lead. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $routerX } from '@/common/router'
import { FINANCE, openFinancePage, OWN_INSURANCES, withQuery } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'

/** A product as the list of products has it. */
export interface ListedProduct {
  PRODUCT_ID: Code
  PRODUCT_NAME?: string
  /** The insurer's id and name. */
  ID?: Code
  NAME?: string
  /** 1: applications and claims for it are made outside the platform. */
  IS_EXTERNAL?: Code | null
  RATE?: Code
  /** The longest period of insurance. */
  INSURE_TERM_HIGH?: Code | null
  /** The sum insured of one unit. */
  BAOE?: Code
}

/** A product as applications, claims and filed records come with it. */
export interface InsuranceProduct {
  productId?: Code
  productName?: string
  /** An id of the dictionary "insuretype". */
  insureType?: Code
  /** The insurer's. */
  bankId?: Code
  /** The file name of the form that is signed on paper. */
  formFile?: string
}

/** With it the list opens a new application or claim. */
export interface ChosenProduct {
  name?: string
  fkProductId?: Code
  /** The insurer's id and name. */
  fkBankId?: Code
  company?: string
}

export type Filters = Record<'insureType' | 'bankId', Code>

export function readProducts(filters: Partial<Filters>, pageNo: number, pageSize: number) {
  const asked = $mallR386.queryInsuranceList({ pageNo, pageSize, ...filters })
  return recordsOf<ListedProduct>(asked)
}

const isOutside = (product: ListedProduct) => same(product.IS_EXTERNAL, 1)

function named({ PRODUCT_NAME, ID, PRODUCT_ID }: ListedProduct) {
  return { name: PRODUCT_NAME, fkBankId: ID, fkProductId: PRODUCT_ID } satisfies ChosenProduct
}

function openIntroduction(page: string, query: Record<string, unknown>): void {
  $routerX.push({ route: withQuery(`${FINANCE}/${page}`, query) })
}

export function insure(product: ListedProduct): void {
  if (!isOutside(product)) return openFinancePage('personal-insurance-apply', named(product))
  openIntroduction('loan_introduce', { id: product.PRODUCT_ID, type: 'insurance' })
}

/** Who comes from the finance pages ("1") claims on an insurance of their own. */
export function claim(product: ListedProduct, comeFrom: Code): void {
  if (same(comeFrom, 1)) {
    $routerX.redirectTo({ route: OWN_INSURANCES })
  } else if (isOutside(product)) openIntroduction('claim-introduce', { id: product.PRODUCT_ID })
  else openFinancePage('claim-apply', { ...named(product), company: product.NAME })
}
