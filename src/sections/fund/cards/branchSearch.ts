/** Finding the branch at which a card was opened. */
import { same } from '@/common/codes'
import { endFailure } from '@/common/failures'
import type { RowPage } from '@/components/list/usePagedList'
import { pathTo } from '@/components/qx/cascade'
import type { CascadeNode } from '@/components/qx/cascade'
import type { Bank } from '@/sections/fund/signing/signing'
import { readAccount } from '@/sections/profile/storedAccount'
import { queryCityList } from '@/services/areas'
import { $fundApi } from '@/services/fund'
import type { BranchRow, PlainBranchRow } from '@/services/fund'
import { readBanks } from './cardBank'

export interface BranchSearch {
  /** Without a list of banks, branches are found by the bank's name, wherever they are. */
  isPlain: boolean
  bank: Bank
  mayChooseBank: boolean
  area: { id: string; names: string }
  keyword: string
}

export interface Branch {
  id: string
  name: string
  bankId?: string
}

/** The listed bank with the wanted id, or else the first whose name holds the wanted one. */
export function findBank(banks: Bank[], wanted: Bank): Bank | undefined {
  return (
    banks.find(({ id }) => wanted.id && same(id, wanted.id)) ??
    banks.find(({ name }) => wanted.name && name.includes(wanted.name))
  )
}

async function ownAreaId(): Promise<string> {
  const account = await readAccount().catch(endFailure)
  return account?.detail.AREAID ?? ''
}

/** Banks list their branches by city, so a county counts as its city. */
function cityOf(tree: readonly object[], areaId: string): BranchSearch['area'] {
  const path = pathTo(tree as CascadeNode[], areaId).slice(0, 2)
  const names = path.map(({ label }) => label).join(' ')
  return { id: String(path.at(-1)?.value ?? areaId), names }
}

/** Whatever can't be read, a search is still possible. */
export async function prepareSearch(wanted: Bank, areaId = ''): Promise<Partial<BranchSearch>> {
  const [banks, tree, startId] = await Promise.all([
    readBanks().catch(endFailure),
    queryCityList().catch(endFailure),
    areaId || ownAreaId(),
  ])
  if (!banks || (banks.length === 0 && wanted.id)) return { isPlain: true }
  const found = findBank(banks, wanted)
  const bank = found ?? { id: '', name: wanted.name }
  return { bank, mayChooseBank: !found, area: cityOf(tree ?? [], startId) }
}

const plainBranchOf = (row: PlainBranchRow) => ({ id: row.BANKBRANCHID, name: row.BANKBRANCHNAME })

/** `start` is the number of branches before those wanted. */
export async function findBranches(
  { isPlain, bank, area, keyword }: BranchSearch,
  start: number,
  pageSize: number,
): Promise<RowPage<Branch>> {
  if (isPlain) {
    const asked = { subName: keyword, bankname: bank.name, pageIdx: start, pageSize }
    const { COUNT, values } = await $fundApi.querySubBankInfo(asked)
    return { count: COUNT, data: values?.map(plainBranchOf) }
  }
  const { COUNT, DATA } = await $fundApi.queryBankBranch_new(bank.id, area.id, keyword, start)
  // The member may have chosen another bank here than the form has.
  const branchOf = (row: BranchRow) => ({
    id: row.BRANCHID,
    name: row.BANKNAME,
    bankId: String(row.PARENTBRANCHID || bank.id),
  })
  return { count: COUNT, data: DATA?.map(branchOf) }
}
