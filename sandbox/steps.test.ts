/*
 * Runs a small made-up procedure on a fake clock to check how records move, by time or by review.
 * The permits and their due times are both restored before each test, while the procedure itself
 * is declared once for the whole file.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { remembered, resetToSeed } from './frame.ts'
import { procedure, review, takeDueSteps } from './steps.ts'

const ADDRESS = '/sandbox/review-permit'

const permits = remembered(() => [
  { id: 1, number: 'A-1', owner: 'lin', state: 1, remark: '' },
  { id: 2, number: 'A-2', owner: 'lin', state: 1, remark: '' },
  { id: 3, number: 'A-3', owner: 'zhou', state: 1, remark: '' },
])
const office = procedure({
  address: ADDRESS,
  rows: () => permits.value,
  idsOf: ({ id, number }) => [id, number],
  belongsTo: ({ owner }, member) => owner === member,
  stateKey: 'state',
  steps: { 1: { next: 3, refused: 2 }, 3: { next: 5 } },
  onStep: (permit, reason) => void (permit.remark = reason),
})

/**
 * Moving the clock changes nothing by itself; due steps are taken only when asked for, as at the
 * start of a request.
 */
function statesAfter(seconds: number) {
  vi.advanceTimersByTime(seconds * 1000)
  takeDueSteps()
  return permits.value.map(({ state }) => state)
}

beforeEach(() => {
  vi.useFakeTimers()
  resetToSeed()
})
afterEach(() => void vi.useRealTimers())

test('what was handed in takes a step a minute, also unwatched; seeded records rest', () => {
  office.handIn(permits.value[0]!)
  expect(statesAfter(59)).toEqual([1, 1, 1])
  office.handIn(permits.value[2]!)
  expect(statesAfter(1)).toEqual([3, 1, 1])
  // The third permit was due at 119 s and again at 179 s, so one call takes both steps. State 5
  // has no step and ends the loop.
  expect(statesAfter(600)).toEqual([5, 1, 5])
})

test('a member’s waiting records move at once, a seeded one by its number', () => {
  office.handIn(permits.value[0]!)
  office.handIn(permits.value[2]!)
  review(ADDRESS, { reason: '材料不全' }, 'lin')
  expect(statesAfter(0)).toEqual([2, 1, 1])
  expect(permits.value[0]!.remark).toBe('材料不全')

  review(ADDRESS, { id: 'A-2' })
  // A given state bypasses the table, and the text "7" is stored as a number like the state before
  // it.
  review(ADDRESS, { id: '3', state: '7' })
  // Reviewing A-2 moved it to 3 and set its next due time, so a minute later it reaches 5.
  expect(statesAfter(60)).toEqual([2, 5, 7])
})

test('a step out of turn is refused with its reason', () => {
  review(ADDRESS, { id: 1 })
  expect(() => review(ADDRESS, { id: 1, reason: '不同意' })).toThrow('不能驳回')
  review(ADDRESS, { id: 1 })
  expect(() => review(ADDRESS, { id: 1 })).toThrow('没有等待办理的步骤')
  expect(() => review(ADDRESS, {}, 'zhou')).toThrow('没有等待办理的记录')
  expect(() => review(ADDRESS, { id: 9 })).toThrow('没有编号为 9')
})
