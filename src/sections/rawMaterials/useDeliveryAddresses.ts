import { reactive, shallowRef } from 'vue'
import type { Code } from '@/common/codes'
import type { Choice } from '@/components/fields/choices'
import { $mallR386 } from '@/services/market'

interface Address {
  KEYID: Code
  /** Province, city and county. */
  LOCATION: string
  /** The street. */
  ADDRESS?: string
}

/** An address goes by its county, and by its street too where the county alone doesn't tell. */
function choicesOf(addresses: Address[]): Choice[] {
  return addresses.map(({ KEYID, LOCATION, ADDRESS }) => {
    const sharesCounty = addresses.filter((each) => each.LOCATION === LOCATION).length > 1
    return { value: KEYID, label: sharesCounty ? LOCATION + (ADDRESS ?? '') : LOCATION }
  })
}

/** The member's delivery addresses as choices; absent until they have come. */
export function useDeliveryAddresses() {
  const choices = shallowRef<Choice[]>()
  async function read(): Promise<void> {
    choices.value = choicesOf((await $mallR386.queryAddressList()).data ?? [])
  }
  return reactive({ choices, read })
}
