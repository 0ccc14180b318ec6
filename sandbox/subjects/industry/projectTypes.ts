/** The types of investment projects, and the properties that each asks for. */
import type { Params } from '../../frame.ts'

/**
 * The codes for `inputType`. Only the properties with RADIO, CHOICE or CHOICES bring a list of
 * options in `of`.
 */
const [TEXT, RADIO, DAY, NUMBER, CHOICE, CHOICES, AREA, PICTURE] = [1, 2, 3, 4, 5, 6, 7, 8]

/**
 * The third part may be left out; `definitionsOf` then takes the property as optional, without
 * unit or options.
 */
type Property = [
  name: string,
  inputType: number,
  { required?: true; unit?: string; of?: string[] }?,
]

/**
 * The order is part of the data: ids are derived from the places of types and properties. Add new
 * ones at the end, or stored projects will point to others.
 */
const TYPES: Record<string, Property[]> = {
  林下经济: [
    ['主要品种', TEXT, { required: true }],
    ['基地面积', NUMBER, { unit: '亩' }],
    ['经营模式', CHOICES, { required: true, of: ['林药', '林菌', '林蜂', '林禽'] }],
    ['是否通路', RADIO, { of: ['已通', '未通'] }],
  ],
  竹木加工: [
    ['用地性质', CHOICE, { required: true, of: ['工业用地', '集体建设用地', '设施农用地'] }],
    ['计划开工日期', DAY],
    ['原料来源地', AREA],
    ['厂区平面图', PICTURE],
  ],
  森林康养: [['森林覆盖率', NUMBER, { required: true, unit: '%' }]],
  特色种植: [['主要品种', TEXT]],
  生态旅游: [],
}

export const projectTypes = Object.keys(TYPES).map((projectTypeName, index) => ({
  projectTypeId: index + 1,
  projectTypeName,
}))

export function definitionsOf(projectTypeId: unknown): Params[] {
  // Type ids count from 1, so 2 picks the second entry. An unknown id gives an empty list.
  const properties = Object.values(TYPES)[Number(projectTypeId) - 1] ?? []
  return properties.map(([propertyName, inputType, { required, unit = '', of = [] } = {}], nth) => {
    // The third property of type 1 gets 12, and its four options get 124 down to 121. The scheme
    // leaves room for ten properties a type and nine options a property.
    const id = Number(projectTypeId) * 10 + nth
    return {
      projectJoinPropertyId: id,
      propertyId: id,
      propertyName,
      inputType,
      isRequired: required ? 1 : 0,
      storageType: 1,
      propertyUnit: unit,
      // The options stand in the order that staff gave them, which isn't that of their ids.
      projectTypePropertyValueList: of.map((propertyValue, place) => ({
        propertyValueId: id * 10 + of.length - place,
        propertyValue,
      })),
    }
  })
}

/** The values of a project together with what they are values of. */
export function describedValues({
  projectTypeId,
  attractPropertyValueList = [],
}: Params): Params[] {
  // The definitions lead, so a property without a value still appears, with an empty string, and a
  // value that belongs to no property of the type is dropped.
  return definitionsOf(projectTypeId).map(({ projectTypePropertyValueList, ...definition }) => ({
    ...definition,
    memberInvestAttractProjectTypePropertyValue: projectTypePropertyValueList,
    propertyValue: String(
      attractPropertyValueList.find(
        (value: Params) => value.projectJoinPropertyId === definition.projectJoinPropertyId,
      )?.propertyValue ?? '',
    ),
  }))
}
