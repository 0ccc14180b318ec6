/** What the detail of a project shows as labels and values. */
import { isUnset } from '@/common/blank'
import { textOf } from '@/common/codes'
import type { Code } from '@/common/codes'
import { masked } from '@/common/masks'
import type { Fact } from '@/components/page/Facts.vue'
import { fullAddress, UNIT_TYPES } from './projects'
import type { Project } from './projects'
import { INPUT, propertyOf, valueText } from './properties'
import type { DefinedProperty } from './properties'

export function projectFacts(project: Partial<Project>, type: string, isGuest: boolean): Fact[] {
  // Used for the contact's name and phone number alone; a guest reads every other fact just as a
  // member does.
  const contact = (text?: Code) => (isGuest ? masked(text, 1) : text)
  return [
    ['项目名称：', project.projectName],
    ['项目类型：', type],
    ['项目编号：', project.projectNumber],
    ['挂牌开始时间：：', project.listingStartTime],
    ['挂牌截止时间：', project.listingEndTime],
    ['发布单位：', project.releaseUnit],
    ['单位类型：', textOf(UNIT_TYPES, project.unitType)],
    ['项目地点：', fullAddress(project)],
    ['联系人：', contact(project.projectContacts)],
    ['联系电话：', contact(project.contactsPhone)],
  ]
}

/** A picture's address is for the slot "link" to draw. */
export function propertyFacts(values: DefinedProperty[]): Fact[] {
  return values.map((value) => {
    const property = propertyOf(value)
    // Tests the raw value, not `property`, because `propertyOf` gives an unset number the lower
    // bound as its start. Without this, a project that has no number stored would show "1" as if
    // someone had entered it. A stored "11" of a radio goes on to `valueText`, which finds the
    // name of option 11.
    const text = isUnset(value.propertyValue) ? '' : valueText(property)
    return [`${property.label}：`, text, property.type === INPUT.picture ? { as: 'link' } : {}]
  })
}
