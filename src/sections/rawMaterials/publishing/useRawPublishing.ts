/*
 * Adapts the shared publishing form to raw materials and supplies the action that submits it.
 * Categories and delivery addresses are loaded together, and the addresses then help to fill the
 * start values. On submission the chosen area and operator are copied into the values, the checks
 * and the bail question have their say, and the record is built from the form.
 */
import { shallowRef } from 'vue'
import { needRefreshData } from '@/common/events'
import { endFailure } from '@/common/failures'
import { money } from '@/common/money'
import { blank, failureOf } from '@/components/form/checks'
import { useSubmit } from '@/components/form/useSubmit'
import type { CascadeNode } from '@/components/qx/cascade'
import { isOnline } from '@/host/device'
import { showToast } from '@/host/dialogs'
import { onPageShow } from '@/host/pageHooks'
import { acceptsBail } from '@/sections/equity/own/bail'
import { operatorOf } from '@/sections/equity/publishing/record'
import type { ListingForm } from '@/sections/equity/publishing/record'
import { usePublishing } from '@/sections/equity/publishing/usePublishing'
import type { PublishingParams } from '@/sections/equity/publishing/usePublishing'
import type { Kind } from '@/sections/rawMaterials/listings'
import { RAW_MATERIALS } from '@/sections/rawMaterials/routes'
import { backToList } from '@/sections/rawMaterials/sending'
import { useDeliveryAddresses } from '@/sections/rawMaterials/useDeliveryAddresses'
import { $mallR386 } from '@/services/market'
import { rawBailTrial, rawChecks, rawRecord } from './record'
import { fitted, rawStartValues } from './values'

/**
 * Recursive, so the tree keeps as many levels as the answer has.
 */
function nodeOf({ LMID, LMNAME, children }: Kind): CascadeNode {
  return { label: LMNAME, value: LMID, children: children?.map(nodeOf) }
}

/**
 * Resolves to whether the member accepts the bail; a failed trial gives the same answer as a
 * refusal.
 */
async function askForBail(form: ListingForm): Promise<boolean> {
  try {
    // The `await` matters: without it a rejected promise would leave this function before the
    // `catch` could handle it.
    return await acceptsBail(rawBailTrial(form), { title: '交纳保证金', inYuan: money.plain })
  } catch (reason) {
    endFailure(reason)
    // Without a signal, the notice about the network has said it.
    if (isOnline()) showToast('保证金试算错误')
    return false
  }
}

/** The publishing form as raw materials have it, and the action that submits it. */
export function useRawPublishing({ goodsId, buyOrSale }: PublishingParams) {
  const categoryTree = shallowRef<CascadeNode[]>([])
  const addresses = useDeliveryAddresses()
  // A member without an address is sent to add one, and comes back.
  onPageShow(() => addresses.choices?.length === 0 && addresses.read().catch(endFailure))

  /** A listing carries a kind of the second level. */
  async function readCategories() {
    // The addresses are read here as well because restoring a listing keeps just the address ids
    // found among the choices. With none loaded, its ADDRESS would be emptied.
    const [{ data }] = await Promise.all([$mallR386.B2CV211011({ LMTYPE: '2' }), addresses.read()])
    const kinds: Kind[] = data ?? []
    categoryTree.value = kinds.map(nodeOf)
    // The tree shows all levels, but the returned groups leave out the first: a kind with two
    // children contributes those two and not itself.
    const listed = kinds.flatMap(({ children }) => children ?? [])
    return listed.map(({ LMID, LMNAME }) => ({ GROUP_ID: LMID, GROUP_NAME: LMNAME }))
  }

  const publishing = usePublishing(
    { goodsId, buyOrSale },
    {
      readCategories,
      allDictionaries: '',
      fitted,
      // The choices are looked up when the values are made, not when this object is, since they
      // are still absent then.
      startValues: (...given) => rawStartValues(...given, addresses.choices ?? []),
    },
  )
  const { form, paramList, lists } = publishing

  const publish = useSubmit({
    form,
    prepare({ values, areas }) {
      const operator = operatorOf(lists.value.operatorList, values)
      // The last area is the deepest one chosen. Without a new choice the stored AREAID stays, as
      // a listing may have no ids for the levels above it.
      values.AREAID = areas.at(-1)?.id ?? values.AREAID ?? ''
      values.PHONE = operator?.PHONE
      values.IDNUMBER2 = operator?.IDNUMBER
    },
    checks: [
      ({ values }) => failureOf(values, rawChecks(paramList.value)),
      [blank('agree'), '请勾选同意条款'],
    ],
    before: askForBail,
    // GOODS_ID is undefined for a new listing and names the existing one when a listing is edited.
    send: () =>
      $mallR386.addRawMaterialList({ ...rawRecord(form, paramList.value), GOODS_ID: goodsId }),
    toast: { text: '发布成功', icon: 'success' },
    ...backToList(needRefreshData),
    // A function, so that the path carries the form's direction at the time it is asked for.
    list: () => `/${RAW_MATERIALS}/index?buyOrSal=${form.buyOrSale}`,
  })

  return { publishing, categoryTree, addresses, publish }
}
