import { $conf } from '@/common/config'
import { fullAddress } from '@/sections/investment/projects'
import { $mallR386 } from '@/services/market'
import type { ProjectForm } from './projectRecord'

/**
 * Gives the function that brings a form's position in line with its address. An address that the map
 * doesn't know has no position, and the project can be sent all the same. Without an answer it rejects.
 */
export function locatorOf(form: ProjectForm): () => Promise<void> {
  let underWay: { address: string; done: Promise<void> } | undefined

  function setPosition(location: string, locatedAddress: string) {
    const [lng = '', lat = ''] = location.split(',')
    Object.assign(form, { location, lng, lat, locatedAddress })
  }

  async function lookUp(address: string): Promise<void> {
    setPosition('', '')
    try {
      const reply = await $mallR386.getGeoByLocation({ address, key: $conf.MAP_KEY })
      const location = String(reply?.geocodes?.[0]?.location ?? '')
      if (underWay?.address === address) setPosition(location, address)
    } finally {
      if (underWay?.address === address) underWay = undefined
    }
  }

  return async () => {
    const address = fullAddress(form)
    if (address === form.locatedAddress) return
    if (underWay?.address !== address) underWay = { address, done: lookUp(address) }
    await underWay.done
  }
}
