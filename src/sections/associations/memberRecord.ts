/** A member as the association keeps it: the rows and checks of its editor. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { CARD_SIDES, pictureRow } from '@/components/files/pictureRow'
import { onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import {
  applicationFormRow,
  cardSideChecks,
  contactNumberChecks,
} from '@/sections/industry/entries/contact'
import type { Contact } from '@/sections/industry/entries/contact'
import { ownKey } from '@/services/signIn/ownKey'

export interface MemberRecord extends Contact {
  id: Code
  /** The member's number. */
  firmid?: Code
  /** "0" a person, "1" an organisation. */
  firmkind?: Code
  memberName?: string
  legalPerson?: string
  creditCode?: string
  /** The addresses of files. */
  creditPic?: string
  memberApplicationForm?: string
  industryAssociationFirmid?: Code
  industryAssociationName?: string
  /** By `APPLICATION_STATES`. */
  auditStatus?: Code
  auditRemark?: string
}

/** A record of another kind reads as an organisation, but has the rows of neither. */
const isPerson = ({ firmkind }: MemberRecord) => same(firmkind, 0)
const isOrganisation = ({ firmkind }: MemberRecord) => same(firmkind, 1)

export const kindText = (member: MemberRecord) => (isPerson(member) ? '个人' : '企业')

/** "S" is the association's side of the records. */
export const asAssociation = () => ({ authToken: ownKey(), queryType: 'S' })

export const memberCards: Row<MemberRecord>[][] = [
  [
    { label: '会员类型：', text: kindText },
    { label: '会员名称：', field: 'memberName', star: true },
    { label: '法定代表人：', field: 'legalPerson', star: true, when: isOrganisation },
    { label: '联系人：', field: 'linkman', star: true },
    { label: '联系人电话：', field: 'linkmanPhone', star: true, control: 'tel' },
    { label: '身份证号：', field: 'linkmanIdNumber', star: true },
    { label: '统一社会信用代码：', field: 'creditCode', star: true, when: isOrganisation },
    { ...pictureRow<MemberRecord>(CARD_SIDES), when: isPerson },
    {
      ...pictureRow<MemberRecord>([{ field: 'creditPic', label: '统一社会信用代码证' }]),
      when: isOrganisation,
    },
    applicationFormRow('会员申请表:', 'memberApplicationForm'),
  ],
  [
    {
      label: '审核状态：',
      field: 'auditStatus',
      star: true,
      control: 'radio',
      // Three of them don't fit beside the label.
      props: { stacked: true },
      choices: { 1: '待审核', 2: '已审核', 3: '已驳回' },
    },
    {
      label: '审核备注：',
      field: 'auditRemark',
      control: 'lines',
      hint: '审核备注',
      maxlength: 500,
    },
  ],
]

export const memberChecks: Check<MemberRecord>[] = [
  [({ industryAssociationName }) => industryAssociationName === '选择协会', '请选择行业协会'],
  [unset('memberName'), '会员名称不能为空'],
  [unset('linkman'), '联系人不能为空'],
  onlyIf(isOrganisation, [[unset('legalPerson'), '法定代表人不能为空']]),
  ...contactNumberChecks,
  onlyIf(isOrganisation, [
    [unset('creditCode'), '统一社会信用代码不能为空'],
    [unset('creditPic'), '统一社会信用代码证不能为空'],
  ]),
  onlyIf(isPerson, cardSideChecks),
  [unset('memberApplicationForm'), '会员申请表不能为空'],
]
