/*
 * Follows stored properties through `propertyOf` to what the detail shows, what is sent, and which
 * bound a number breaks.
 */
import { expect, test } from 'vitest'
import { propertyFacts } from './projectFacts'
import { brokenBoundOf, INPUT, propertyOf, sentValue } from './properties'

/**
 * Listed against the order of their ids, to show that names follow the stored value: "11,13,12"
 * reads 林菌,林药, and 13, which has no option, drops out.
 */
const options = [
  { propertyValueId: 12, propertyValue: '林药' },
  { propertyValueId: 11, propertyValue: '林菌' },
]
const stored = (kind: keyof typeof INPUT, propertyValue?: string | null) => ({
  projectJoinPropertyId: 1,
  isRequired: 0,
  inputType: String(INPUT[kind]),
  propertyValue,
  memberInvestAttractProjectTypePropertyValue: options,
})

test.each([
  ['radio', '11', '林菌'],
  ['choice', '13', ''],
  ['choices', '11,13,12', '林菌,林药'],
  ['text', '11,12', '11,12'],
  ['number', '', ''],
] as const)('a stored %s of %j reads %j', (kind, value, text) => {
  expect(propertyFacts([stored(kind, value)])[0]?.[1]).toBe(text)
})

// An unset number is sent as its start value 1, and text that is no number goes out unchanged.
test.each([
  ['number', null, 1],
  ['number', '1200', 1200],
  ['number', '0.5', 0.5],
  ['number', '约20', '约20'],
  ['radio', undefined, ''],
  ['area', '580000,580100', '580000,580100'],
] as const)('a %s of %j is sent as %j', (kind, value, sent) => {
  expect(sentValue(propertyOf(stored(kind, value))).propertyValue).toBe(sent)
})

// A stored 0.5 passes while it is untouched, though it lies below 1; changed to 0.6, it is held to
// the bounds.
test.each([
  ['0.5', '0.5', undefined],
  ['0.5', '0.6', '不能小于1'],
  [null, '', '不能小于1'],
  [null, '12345678901', '不能大于999999999'],
])('a number stored as %j and shown as %j is told %s', (value, propertyValue, words) => {
  expect(brokenBoundOf({ ...propertyOf(stored('number', value)), propertyValue })).toBe(words)
})
