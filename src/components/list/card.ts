import type { MenuEntry } from '@/components/menu/menuEntries'

/** What `MarketCard` shows of a record. */
export interface Card {
  picture: string
  name: string
  badge?: [text: string, color: 'green' | 'red' | 'yellow']
  /** A picture over the first one. */
  stamp?: string
  price?: string
  /** Area names joined by "/"; where they don't fit, the first ones are left out. */
  place?: string
  /** Beside the place. */
  area?: string
  /** Side by side on the last line. */
  notes?: (string | undefined)[]
  /** Nothing where a tap leads nowhere. */
  opens?: MenuEntry['opens']
}
