/*
 * Drives a region chain through a service whose answers the tests release by hand. Requests gather
 * in `asked` in the order they were made, so its index counts requests and not levels. Each answer
 * needs a `settled()` after it, because the chain asks for the next list only once the one above
 * has arrived.
 */
import { expect, test } from 'vitest'
import { useRegionChain } from './useRegionChain'

interface Area {
  code: string
}

/** A service that names the areas below "1" as "11" and "12", and answers when it is told to. */
function chainWith(depth = 3) {
  const asked: { answer: () => void; fail: () => void }[] = []
  const chain = useRegionChain<Area>(depth, (above) => {
    const areas = ['1', '2'].map((place) => ({ code: (above?.code ?? '') + place }))
    return new Promise((resolve, reject) => {
      asked.push({ answer: () => resolve(areas), fail: () => reject('refused') })
    })
  })
  // Per level: the chosen code, else the first listed one, else the status.
  const shown = () =>
    chain.levels.map(({ list, chosen, status }) => chosen?.code ?? (list[0]?.code || status))
  return { asked, chain, shown }
}
/**
 * A timer runs after the pending promise callbacks, so the chain has moved on by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

test('starts from a stored region as far as the lists know it', async () => {
  const { asked, chain, shown } = chainWith()
  // "999" is not among "211" and "212", so the last level is ready but has no choice.
  void chain.start(({ code }, index) => code === ['2', '21', '999'][index])
  for (const index of [0, 1, 2]) {
    asked[index]!.answer()
    await settled()
  }
  expect(shown()).toEqual(['2', '21', '211'])
  expect(chain.levels[2]!.chosen).toBeNull()
})

test('a choice clears the levels below, and the answer for the latest one wins', async () => {
  const { asked, chain, shown } = chainWith()
  void chain.start()
  asked[0]!.answer()
  await settled()
  void chain.choose(0, { code: '1' })
  void chain.choose(0, { code: '2' })
  // Request 2 belongs to area "2", request 1 to the overtaken "1". Answered last, request 1 must
  // not put "11" in place of "21".
  asked[2]!.answer()
  await settled()
  asked[1]!.answer()
  await settled()
  expect(shown()).toEqual(['2', '21', 'waiting'])
})

test('a list that did not come can be asked for again', async () => {
  const { asked, chain, shown } = chainWith(2)
  void chain.start()
  asked[0]!.answer()
  await settled()
  void chain.choose(0, { code: '2' })
  asked[1]!.fail()
  await settled()
  expect(shown()).toEqual(['2', 'failed'])
  void chain.retry()
  asked[2]!.answer()
  await settled()
  expect(shown()).toEqual(['2', '21'])
})

test('asking again goes on with the stored region', async () => {
  const { asked, chain } = chainWith(2)
  void chain.start(({ code }, index) => code === ['2', '22'][index])
  asked[0]!.fail()
  await settled()
  // Request 1 repeats the first level; the stored region outlives the failure, so request 2
  // follows for "21" and "22".
  void chain.retry()
  for (const index of [1, 2]) {
    asked[index]!.answer()
    await settled()
  }
  expect(chain.levels.map(({ chosen }) => chosen?.code)).toEqual(['2', '22'])
})
