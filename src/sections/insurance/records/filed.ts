/** A filed record: how it is read, and the blocks of which its layouts are made. */
import { accepted } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import type { Fact } from '@/components/page/Facts.vue'
import type { Contract } from '@/sections/insurance/claims/contract'
import { isGroup, kindOf, readDictionaries } from '@/sections/insurance/dictionaries'
import type { Dictionaries, Kind } from '@/sections/insurance/dictionaries'
import type { InsuranceRecord } from '@/sections/insurance/form'
import type { Household, ListedParcel, Totals } from '@/sections/insurance/insured'
import { readProducts } from '@/sections/insurance/products'
import type { InsuranceProduct, ListedProduct } from '@/sections/insurance/products'
import type { AnyRow } from '@/sections/insurance/rows'
import type { Sentence } from '@/sections/insurance/sentence'
import { $mallR386 } from '@/services/market'

interface FiledContract extends Contract {
  /** What the households and others bear of the premium, in yuan. */
  peasantAmount?: Code
  otherAmount?: Code
  /** The number of trees that count as one mu. */
  discountedStrains?: Code
  insuranceId?: string
}

/** How a claim was settled. Sums are in yuan, days in ms or as a text. */
export interface Settlement {
  claimNo?: string
  applyClaimTime?: Code | null
  claimTime?: Code | null
  damagedArea?: Code
  insuranceAmount?: Code
  claimAmount?: Code
  /** How it is paid. */
  claimModality?: string
}

/** The terms for one subject of a specialty insurance. */
export interface Terms {
  /** The subject, and its insurance. */
  spare?: string
  insure?: string
  insuredNum?: Code
  unitInsuredAmount?: Code
  insuredAmount?: Code
  insureRate?: Code
  premium?: Code
  unitCost?: Code
  /** The insured yield of one mu, in kg. */
  cost?: Code
  unitPrice?: Code
  deductionRate?: Code
}

/** The indemnity for one subject of a specialty insurance. */
export interface Indemnity {
  insuranceSubject?: string
  mainQuantum?: Code
  subjoinQuantum?: Code
  damagedNum?: Code
  treeAge?: Code
  compensationRatio?: Code
  deathRate?: Code
  /** The market price. */
  maketPrice?: Code
  salesRevenue?: Code
  depreciationFactor?: Code
}

/** The number of a group's households, their area, and the insured areas of the three risks. */
interface GroupTotals {
  TS?: Code
  CAREA?: Code
  MAINAREA?: Code
  FJAREA?: Code
  FJTAREA?: Code
}

/** What `queryRecordView` answers. */
export interface FiledReply extends Totals {
  record: FiledContract
  insurance: InsuranceRecord & { insuranceId?: string }
  insureProduct?: InsuranceProduct
  /** Only a claim has the next two. */
  claim?: Settlement
  claimInfo?: Indemnity[]
  tsInfo?: Terms[]
  /** An individual's parcels. */
  dy?: ListedParcel[]
  /** A group's households come with a claim, their totals with an insurance. */
  list?: Household[]
  info?: GroupTotals
}

export interface Filed extends Kind {
  reply: FiledReply
  damageTypes: Dictionaries['sztype']
}

/** Parcels or households: each has its lines, and below them its grids. */
export interface Items {
  title?: string
  items: ServerRecord[]
  lines: (item: ServerRecord) => Fact[]
  grids: AnyRow[]
}

export type Block =
  | { title?: string; facts: Fact[] }
  | { sentence: Sentence }
  /** The path of the group's list on the finance file service. */
  | { download: string }
  | Items

export interface Declaration {
  /** The state in which a record is shared: "14" an insurance, "15" a claim. */
  flag: string
  /** Stands over a specialty insurance. */
  heading: string
  /** The parts of the reply without which there is nothing to show. */
  parts: (keyof FiledReply)[]
  blocks: (filed: Filed, bankName: string) => Block[]
}

export async function readFiled(id: string, { flag, parts }: Declaration): Promise<Filed> {
  const [reply, dictionaries] = await Promise.all([
    accepted<FiledReply>($mallR386.queryRecordView({ id, flag }), (given) =>
      parts.every((part) => given[part]),
    ),
    readDictionaries(['pattern', 'insuretype']),
  ])
  const kind = kindOf(dictionaries, reply.insurance.pattern, reply.insureProduct?.insureType)
  // Parcels come with the names of their damage, households only with its codes.
  const { sztype } = await readDictionaries(reply.claim && isGroup(kind) ? ['sztype'] : [])
  return { ...kind, reply, damageTypes: sztype }
}

/** The record names its insurer only by number; the name stands in the rows of the products. */
export async function readInsurerName({ bankId, productId }: InsuranceProduct): Promise<string> {
  const { data } = await readProducts({ bankId }, 1, 100)
  return (
    listOf<ListedProduct>(data)
      .filter((row) => same(row.PRODUCT_ID, productId))
      .at(-1)?.NAME ?? ''
  )
}
