/** "权证查询" finds all warrants of the insured party, "查询" one by its number. Both replace all holders. */
import { accepted } from '@/common/answers'
import { listOf } from '@/common/replies'
import { useAction } from '@/components/page/useAction'
import { showDialog, showToast } from '@/host/dialogs'
import { NOTHING_FOUND } from '@/sections/finance/replies'
import { MODEL_CODE } from '@/sections/insurance/form'
import type { Holder, InsuranceForm, Warrant } from '@/sections/insurance/form'
import { $mallR386 } from '@/services/market'
import { foundWarrant, hasEntries, isOtherPerson, putHolders } from './warrants'
import type { ParcelOf, RegisteredWarrant } from './warrants'

const QUESTION = { title: '提示', content: '已填写的权利人、权证和宗地信息将被清除，是否继续？' }

interface Rules {
  parcelOf: ParcelOf
  /** The holders of what was found; `asking` is the one whose number was looked up. */
  holdersOf: (warrants: Warrant[], asking?: Holder) => Holder[]
  /** Which of the two a lookup by number asks for first when both are missing. */
  asksFirstFor: 'number' | 'identity'
  /** "权证查询" takes the lookup by number away. */
  endsSearch: boolean
  /** How a refusal is told, if not in the usual dialog. */
  tell?: (message: string) => unknown
}

interface ByNumber {
  warrant: Warrant
  /** The position of the warrant's type. */
  type: unknown
  /** Without one the warrant is the insured party's. */
  holder?: Holder
}

/** Whose warrants are looked for, and what the member reads while that number is missing. */
function identityOf(
  form: InsuranceForm,
  holder?: Holder,
): [identity: string | undefined, missing: string] {
  if (holder && isOtherPerson(holder)) return [holder.collateralUserIdentity, '请输入权利人证件号']
  if (form.isSameInsurance) return [form.applicantIdentity, '请输入投保人身份证号']
  return [form.recognizeeIdentity, '请输入被保险人身份证号']
}

export function useWarrantLookup(form: InsuranceForm, rules: Rules) {
  const { parcelOf, holdersOf, tell } = rules

  function missingIdentity(holder?: Holder): string | undefined {
    const [identity, missing] = identityOf(form, holder)
    return identity ? undefined : missing
  }

  /** What the member has entered goes only with their consent; tells whether they gave it. */
  async function replaceHolders(holders: Holder[], asking?: ByNumber): Promise<boolean> {
    const asks = hasEntries(form, [asking?.warrant, asking?.holder])
    if (asks && (await showDialog(QUESTION)) !== 'confirm') return false
    putHolders(form, holders)
    return true
  }

  const findAll = useAction<void, { data?: RegisteredWarrant[] }>({
    check: () => missingIdentity(),
    run: () => accepted($mallR386.queryCollateralInfoQz({ name: identityOf(form)[0] }), 1, tell),
    async after({ data }) {
      const warrants = listOf(data).map((found) => foundWarrant(found, parcelOf))
      if (warrants.length === 0) showToast(NOTHING_FOUND)
      else if (!(await replaceHolders(holdersOf(warrants)))) return
      if (rules.endsSearch) form.showWarrantSearchBtn = false
    },
  })

  const findOne = useAction<ByNumber, Warrant | undefined>({
    check({ warrant, holder }) {
      const number = warrant.warrantNo ? undefined : '请输入权证编号'
      const identity = missingIdentity(holder)
      return rules.asksFirstFor === 'number' ? (number ?? identity) : (identity ?? number)
    },
    async run({ warrant: { warrantNo }, holder, ...chosen }) {
      const type = Number(chosen.type) || 0
      const [id] = identityOf(form, holder)
      const asked = $mallR386.queryCollateraQz({ id, code: MODEL_CODE, type, cId: warrantNo })
      const { data } = await accepted<{ data?: RegisteredWarrant }>(asked, 1, tell)
      return data?.collateralModel && foundWarrant(data, parcelOf, { type, warrantNo })
    },
    after: (found, asking) =>
      found ? replaceHolders(holdersOf([found], asking.holder), asking) : showToast(NOTHING_FOUND),
  })

  return { findAll, findOne, replaceHolders }
}
