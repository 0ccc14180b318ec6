/** What members entrust to social-service organisations. Those have no page, so they act like staff. */
import { newId, Refusal, remembered, removeRow, rowWithId, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { approvedAgencies } from '../finance/financeAgencies.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import type { Member } from '../members/members.ts'
import { areaNames } from '../platform/areas.ts'
import { pictureAddress } from '../platform/samplePictures.ts'

/**
 * The position is the state's number. The order matters beyond the names, since the samples test
 * for IN_REVIEW or later.
 */
const [DRAFT, OFFERED, ACCEPTED, DECLINED, IN_REVIEW, DONE, DOCUMENTS_REJECTED, RATED] = [
  0, 1, 2, 3, 4, 5, 6, 7,
]

/** The states that a member may ask for, by the one that the entrustment has. */
const MAY_BECOME: Record<number, number[]> = {
  [DRAFT]: [DRAFT, OFFERED],
  [DECLINED]: [OFFERED],
  [ACCEPTED]: [IN_REVIEW],
  [DOCUMENTS_REJECTED]: [IN_REVIEW],
}
/**
 * The other states are refused by `remove`: an entrustment on offer, accepted, in review or
 * finished stays.
 */
const DELETABLE = [DRAFT, DECLINED, DOCUMENTS_REJECTED]

/**
 * The last code of the path is the most exact: '58000000,58010000,58010200' is looked up as
 * '58010200', which gives province, city and area.
 */
function areaOf(originPlace: string) {
  const [province, city, area] = areaNames(originPlace.split(',').at(-1))
  return { originPlace, province, city, area }
}

const SAMPLE_REMARKS: Record<number, string> = {
  [DECLINED]: '请在委托说明中写明林地位置和面积',
  [DOCUMENTS_REJECTED]: '委托合同缺少签字页',
}

/**
 * One entrustment for the given state, with the state in its id: 9103 is the declined one.
 * Documents appear from state 4 on. Even and odd states alternate between two agencies, so at
 * least two must be approved.
 */
function sampleIn(auditStatus: number): Params {
  const { registerId, agencyName } = approvedAgencies(1)[auditStatus % 2]!
  const document = auditStatus >= IN_REVIEW ? pictureAddress('licence') : ''
  return {
    id: 9100 + auditStatus,
    firmid: '38600001',
    firmkind: '0',
    auditStatus,
    auditRemark: SAMPLE_REMARKS[auditStatus] ?? '',
    organizationId: registerId,
    organizationName: agencyName,
    servieType: 1,
    servieTypeName: '评估资格',
    memberName: '林青山',
    email: 'qingshan@example.com',
    linkman: '林青山',
    linkmanPhone: '13800000001',
    linkmanIdNumber: '580102198504120039',
    linkmanIdCardFront: pictureAddress('idcard-front'),
    linkmanIdCardBack: pictureAddress('idcard-back'),
    ...areaOf('58000000,58010000,58010200'),
    address: '松源镇桥头村12号',
    entrustInstruction: '评估自留山杉木林，用于抵押贷款。',
    commissionContractTemplate: document,
    entrustmentRecordForm: document,
  }
}

const entrustments = remembered(() =>
  Array.from({ length: RATED + 1 }, (_, auditStatus) => sampleIn(auditStatus)),
)
/**
 * The page handlers look rows up through this filter, which keeps a member to their own
 * entrustments.
 */
const entrustmentsOf = ({ FIRMID }: Member) =>
  entrustments.value.filter(({ firmid }) => firmid === FIRMID)

/**
 * The organisation decides twice: on the offer, and later on the documents. Each refusal leads to
 * a state from which the member can send again.
 */
const organisations = procedure<Params>({
  address: '/sandbox/review-entrustment',
  rows: () => entrustments.value,
  idsOf: ({ id }) => [id],
  belongsTo: ({ firmid }, memberNumber) => firmid === memberNumber,
  stateKey: 'auditStatus',
  steps: {
    [OFFERED]: { next: ACCEPTED, refused: DECLINED },
    [IN_REVIEW]: { next: DONE, refused: DOCUMENTS_REJECTED },
  },
  onStep: (row, reason) => void (row.auditRemark = reason),
})

function submit(sent: Params, member: Member) {
  // A new entrustment counts as a draft, so it may be saved as 0 or offered as 1. A declined one
  // may be offered again, but an accepted one asking for 1 is refused, as is any request from a
  // state missing in `MAY_BECOME`.
  const stored = sent.id ? rowWithId(entrustmentsOf(member), 'id', sent.id) : undefined
  const auditStatus = Number(sent.auditStatus)
  if (!MAY_BECOME[stored?.auditStatus ?? DRAFT]?.includes(auditStatus)) {
    throw new Refusal('委托状态已变化，请返回列表查看')
  }
  const isListed = approvedAgencies().some(
    (each) => each.registerId === String(sent.organizationId),
  )
  // A draft may still lack its organisation. Both checks come before the row is touched, so a
  // refusal leaves it unchanged.
  if (auditStatus !== DRAFT && !isListed) throw new Refusal('请选择要委托的机构')

  // Later sources win: area names follow the sent codes, and id, owner and state cannot come from
  // the form. The old reason for refusal is cleared.
  const row = Object.assign(stored ?? {}, sent, areaOf(sent.originPlace ?? ''), {
    id: stored?.id ?? Number(newId()),
    firmid: member.FIRMID,
    auditStatus,
    auditRemark: '',
  })
  if (!stored) entrustments.value.unshift(row)
  organisations.handIn(row)
  return success()
}

const PATH = '/platform/api/vemra-admin/front/socialServiceEntrustApply'

export const socialEntrustments: Subject = {
  paths: {
    [`${PATH}/submit`]: (sent, { member }) => submit(sent, member),
    [`${PATH}/detail/id`]: ({ id }, { member }) =>
      success(rowWithId(entrustmentsOf(member), 'id', id)),
    [`${PATH}/list`]: ({ auditStatus = '', current, size }, { member }) => {
      // Compares with the empty text instead of testing for a false value, so that state 0 still
      // selects the drafts.
      const isWanted = (row: Params) =>
        auditStatus === '' || row.auditStatus === Number(auditStatus)
      return recordsPage(entrustmentsOf(member).filter(isWanted), current, size)
    },
    [`${PATH}/remove`]: ({ id }, { member }) => {
      // Looks among the member's own rows first; the removal below works on the list of all
      // members.
      const { auditStatus } = rowWithId(entrustmentsOf(member), 'id', id)
      if (!DELETABLE.includes(auditStatus)) throw new Refusal('该委托正在办理或已完成，不能删除')
      return success(removeRow(entrustments.value, 'id', id))
    },
  },
}
