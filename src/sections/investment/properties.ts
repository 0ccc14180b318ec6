/** Each type of project has properties of its own, which the server defines. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { entriesOf } from '@/common/texts'
import { asNumber } from '@/common/typedNumbers'
import { brokenBound } from '@/components/qx/numberSteps'
import { getCityAreaName } from '@/services/areas'

/** By `inputType`. */
export const INPUT = {
  text: 1,
  radio: 2,
  day: 3,
  number: 4,
  choice: 5,
  choices: 6,
  area: 7,
  picture: 8,
}

export const NUMBER_BOUNDS = { min: 1, max: 999_999_999 }

interface Option {
  propertyValueId: Code
  propertyValue: string
}

/** As the server defines it. That of a project has its value too. */
export interface DefinedProperty {
  projectJoinPropertyId: Code
  propertyId?: Code
  propertyName?: string
  /** By `INPUT`. */
  inputType: Code
  /** "1" for one that must be filled in. */
  isRequired: Code
  propertyUnit?: string
  storageType?: unknown
  propertyValue?: Code | null
  /** The options: of a definition, and of a project's value. */
  projectTypePropertyValueList?: Option[]
  memberInvestAttractProjectTypePropertyValue?: Option[]
}

/** A row of the form. */
export interface Property {
  label: string
  type: number
  projectJoinPropertyId: Code
  /** Several options, and the codes of an area, are joined by ",". */
  propertyValue: Code
  isRequired: Code
  propertyValues: Option[]
  storageType: unknown
  propertyUnit: string
  propertyId: unknown
  /** The names of the area, once the member has picked one. */
  address: string
  /** Not sent. A stored number goes back as it is, also from outside the bounds. */
  storedValue?: Code | null
}

/** From a definition, or from a stored value, which brings its definition along. */
export function propertyOf(given: DefinedProperty): Property {
  const type = Number(given.inputType)
  const start = type === INPUT.number ? NUMBER_BOUNDS.min : ''
  return {
    label: given.propertyName ?? '',
    type,
    projectJoinPropertyId: given.projectJoinPropertyId,
    propertyValue: isUnset(given.propertyValue) ? start : given.propertyValue!,
    isRequired: given.isRequired,
    propertyValues:
      given.projectTypePropertyValueList ?? given.memberInvestAttractProjectTypePropertyValue ?? [],
    storageType: given.storageType,
    propertyUnit: given.propertyUnit ?? '',
    propertyId: given.propertyId,
    address: '',
    storedValue: given.propertyValue,
  }
}

export const isMissing = ({ isRequired, propertyValue }: Property) =>
  same(isRequired, 1) && isUnset(propertyValue)

export function brokenBoundOf({ type, propertyValue, storedValue }: Property): string | undefined {
  const isStored = !isUnset(storedValue) && same(propertyValue, storedValue)
  return type === INPUT.number && !isStored ? brokenBound(propertyValue, NUMBER_BOUNDS) : undefined
}

export function sentValue({ projectJoinPropertyId, type, propertyValue: value }: Property) {
  return { projectJoinPropertyId, propertyValue: type === INPUT.number ? asNumber(value) : value }
}

/** The whole table travels with a project too, and has lists where a value is several. */
export function sentProperty(given: Property) {
  const { storedValue: _, ...property } = given
  const isList = property.type === INPUT.choices || property.type === INPUT.area
  const { propertyValue } = sentValue(property)
  return { ...property, propertyValue: isList ? entriesOf(propertyValue) : propertyValue }
}

/** An area has its names only once the tree of areas has come. */
export function valueText({ type, propertyValue, propertyValues }: Property): string {
  const entries = entriesOf(propertyValue)
  if (type === INPUT.area) return getCityAreaName(entries.at(-1)?.padEnd(8, '0') ?? '').join('')
  if (![INPUT.radio, INPUT.choice, INPUT.choices].includes(type)) return String(propertyValue)
  return entries
    .flatMap((id) => propertyValues.filter(({ propertyValueId }) => same(propertyValueId, id)))
    .map((option) => option.propertyValue)
    .join(',')
}
