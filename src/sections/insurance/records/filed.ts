/** A filed record: how it is read, and the blocks of which its layouts are made. */
import { same } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import type { Fact } from '@/components/page/Facts.vue'
import { financeAnswer } from '@/sections/finance/replies'
import { isGroup, kindOf, readDictionaries } from '@/sections/insurance/dictionaries'
import type { Dictionaries, Kind } from '@/sections/insurance/dictionaries'
import { readProducts } from '@/sections/insurance/products'
import type { AnyRow } from '@/sections/insurance/rows'
import type { Sentence } from '@/sections/insurance/sentence'
import { $mallR386 } from '@/services/market'

export interface Filed extends Kind {
  /** That of `queryRecordView`. */
  reply: ServerRecord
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
  parts: string[]
  blocks: (filed: Filed, bankName: string) => Block[]
}

export async function readFiled(id: string, { flag, parts }: Declaration): Promise<Filed> {
  const [reply, dictionaries] = await Promise.all([
    financeAnswer($mallR386.queryRecordView({ id, flag }), (given) =>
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
export async function readInsurerName({ bankId, productId }: ServerRecord): Promise<string> {
  const { data } = await readProducts({ bankId }, 1, 100)
  return (
    listOf(data)
      .filter((row) => same(row.PRODUCT_ID, productId))
      .at(-1)?.NAME ?? ''
  )
}
