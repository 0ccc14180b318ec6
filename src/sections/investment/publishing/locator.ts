import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { Refusal } from '@/common/failures'
import { fullAddress } from '@/sections/investment/projects'
import { $mallR386 } from '@/services/market'
import type { ProjectForm } from './projectRecord'

const UNKNOWN_ADDRESS = 30001

async function positionOf(address: string): Promise<string> {
  const reply = await $mallR386.getGeoByLocation({ address, key: $conf.MAP_KEY })
  const { geocodes, infocode, status } = Object(reply)
  if (!geocodes && !same(status, 1) && !same(infocode, UNKNOWN_ADDRESS)) {
    throw new Refusal('项目位置未能获取，请稍后再试')
  }
  return String(geocodes?.[0]?.location ?? '')
}

/**
 * Gives the function that brings a form's position in line with its address. An address that the map
 * doesn't know has no position, and the project can be sent all the same. Any other failure rejects.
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
      const location = await positionOf(address)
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
