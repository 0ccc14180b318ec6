/** An association as the forest-right service's register has it. */
import { $conf } from '@/common/config'
import { masked } from '@/common/masks'
import type { Code } from '@/common/codes'
import { entriesOf } from '@/common/texts'
import type { Fact } from '@/components/page/Facts.vue'
import { dataIfAny } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'
import { roots } from '@/services/roots'

export interface Association {
  associationId: Code
  associationName: string
  /** "0" for a national one. */
  enterpriseSize?: Code
  creditCode?: Code
  establishTime?: string
  /** The legal representative. */
  statutoryPerson?: string
  /** Where it is registered, and who watches over it. */
  managerOrgan?: string
  supervisorUnit?: string
  officeTel?: string
  linkman?: string
  linkmanPhone?: string
  associationAddr?: string
  /** Longitude and latitude, joined by ",". */
  associationLocation?: string
  /** The ids of its pictures, joined by ",", and that of its charter. */
  myFileIds1?: string
  myFileIds2?: string
  /** Texts in HTML. */
  associationIntroduce?: string
  businessScope?: string
  associationOrg?: string
}

export interface AssociationMember {
  unitName: string
  /** A person's identity number in its place. */
  unitCreditCode: string
  /** "1" an organisation. */
  firmKind: Code
}

export interface Brief {
  id: string
  noteTitle: string
  createTime: string
  /** HTML */
  noteContent: string
}

export function picturesOf({ myFileIds1 }: Partial<Association>): string[] {
  return entriesOf(myFileIds1).map((id) => `${roots.linquanRootApi}/preview/${id}`)
}

export function associationFacts(association: Partial<Association>): Fact[] {
  const { myFileIds2 } = association
  const charter = myFileIds2 && `${$conf.URL_WEB_ROOT}/keldo-industry-api/preview/${myFileIds2}`
  return [
    ['协会名称：', association.associationName],
    ['登记管理机关', association.managerOrgan],
    ['业务主管单位', association.supervisorUnit],
    ['统一社会信用代码：', masked(association.creditCode, 4)],
    ['成立时间', association.establishTime],
    ['法定代表人：', masked(association.statutoryPerson, 1)],
    ['办公电话：', association.officeTel],
    ['联系人：', association.linkman],
    ['联系电话：', association.linkmanPhone],
    ['地址：', association.associationAddr],
    ['地理位置：', association.associationLocation, { as: 'place', hideEmpty: true }],
    ['章程：', charter, { as: 'charter' }],
  ]
}

export async function readBriefs(associationId: Code): Promise<Brief[]> {
  return (await dataIfAny($mallR386.getAssociationNote(associationId))) ?? []
}
