/*
 * Checks that each place survives the round trip through its name and its point.
 */
import { expect, test } from 'vitest'
import { placeAround, placeNamed, places } from './places.ts'

test('Every place is found by its name, and its position leads back into it', () => {
  for (const place of places) {
    expect(placeNamed(`青禾省,${place.name}`)).toBe(place)
    // Six digits reach the county; shorter codes of provinces and cities match as well.
    expect(placeAround(place.point).code.slice(0, 6)).toContain(place.code.slice(0, 6))
  }
})
