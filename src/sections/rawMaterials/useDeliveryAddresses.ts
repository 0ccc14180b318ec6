import { reactive, shallowRef } from 'vue'
import type { Code } from '@/common/codes'
import type { Choice } from '@/components/form/choices'
import { $mallR386 } from '@/services/market'

/** The member's delivery addresses as choices; absent until they have come. */
export function useDeliveryAddresses() {
  const choices = shallowRef<Choice[]>()
  async function read(): Promise<void> {
    const rows: { KEYID: Code; LOCATION: string }[] =
      (await $mallR386.queryAddressList()).data ?? []
    choices.value = rows.map(({ KEYID, LOCATION }) => ({ value: KEYID, label: LOCATION }))
  }
  return reactive({ choices, read })
}
