/**
 * Associations as the organisations that run them keep them, with the window in which they take
 * members. An approved one also stands in the register, whose `associationId` is its `id` here.
 */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered, rowWithId, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import type { Member } from '../members/members.ts'
import { pictureAddress } from '../platform/samplePictures.ts'
import { allAssociations, associationById } from './associations.ts'
import { sampleAssociations, SAMPLE_RUN_BY_AGENCY } from './sampleAssociations.ts'

/**
 * The position in the list is the state's number, so the order must stay. The register and the
 * membership rows count in the same way, with 2 for approved.
 */
export const [SAVED, IN_REVIEW, APPROVED, REJECTED] = [0, 1, 2, 3]
/** Takes the place of a member number where the question is whether a service is open at all. */
const OPEN_SERVICES = ['forestryindustry', 'industryassociation']

/**
 * The id of the sample whose window has already ended, so that a refused application can be tried.
 */
const CLOSED_SAMPLE = 2

/**
 * Turns a register entry into the record that its runner would have sent. The logo is the first
 * picture of the entry without its prefix: 'sample-bamboo-forest,sample-sawn-timber' gives
 * 'bamboo-forest'.
 */
function sampleOf(registered: Params): Params {
  const id = registered.associationId
  // Association 3 goes to the sample agency; the others get a number of their own, such as
  // 38700001 for association 1.
  const isAgency = id === SAMPLE_RUN_BY_AGENCY
  const [gmtStart, gmtEnd] = [timeFromNow(-30), timeFromNow(id === CLOSED_SAMPLE ? -1 : 90)]
  return {
    id,
    firmid: isAgency ? '38600005' : String(38_700_000 + id),
    auditStatus: APPROVED,
    industryAssociationName: registered.associationName,
    logoPic: pictureAddress(registered.myFileIds1.split(',')[0].replace('sample-', '')),
    webUrl: '',
    creditCode: registered.creditCode,
    creditPic: pictureAddress('licence'),
    legalPerson: registered.statutoryPerson,
    linkman: registered.linkman,
    linkmanPhone: registered.linkmanPhone,
    linkmanIdNumber: '580201198803050121',
    linkmanIdCardFront: pictureAddress('idcard-front'),
    linkmanIdCardBack: pictureAddress('idcard-back'),
    companyDetail: registered.associationIntroduce,
    attachment: pictureAddress('licence'),
    memberApplicationForm: pictureAddress('licence'),
    window: { id, isForever: 0, gmtStart, gmtEnd, remark: '' },
  }
}

/**
 * Calls the sample maker anew, so these records share no objects with the register. A change here
 * reaches the register through `enterInRegister`.
 */
const founded = remembered(() => sampleAssociations().map(sampleOf))

/**
 * A member runs one association at most: `keep` looks here first and changes what it finds instead
 * of adding a second.
 */
export const associationRunBy = (memberNumber: unknown) =>
  founded.value.find(({ firmid }) => firmid === String(memberNumber))

export const foundedById = (id: unknown) => founded.value.find((each) => each.id === Number(id))

/**
 * Both ends of the window count as open. With no association or no window the bounds are
 * undefined, the comparisons fail and the answer is false.
 */
export function takesMembers(association: Params | undefined): boolean {
  const { isForever, gmtStart, gmtEnd } = association?.window ?? {}
  const now = timeFromNow(0)
  return Boolean(isForever) || (gmtStart <= now && now <= gmtEnd)
}

function enterInRegister(association: Params): void {
  const entry = {
    associationId: association.id,
    associationName: association.industryAssociationName,
    creditCode: association.creditCode,
    statutoryPerson: association.legalPerson,
    linkman: association.linkman,
    linkmanPhone: association.linkmanPhone,
    associationIntroduce: association.companyDetail,
  }
  // An entry already in the register is changed in place, so that what the record lacks, such as
  // address and charter, survives. A new one goes to the front.
  const known = associationById(association.id)
  if (known) Object.assign(known, entry)
  else allAssociations().unshift(entry)
}

const reviewers = procedure<Params>({
  address: '/sandbox/review-association',
  rows: () => founded.value,
  idsOf: ({ id }) => [id],
  belongsTo: ({ firmid }, memberNumber) => firmid === memberNumber,
  stateKey: 'auditStatus',
  steps: { [IN_REVIEW]: { next: APPROVED, refused: REJECTED } },
  onStep(association, reason) {
    association.auditRemark = reason
    // Reads the state after the step has been taken. A rejection leaves the register as it was, so
    // an association approved earlier keeps its old entry there.
    if (association.auditStatus === APPROVED) enterInRegister(association)
  },
})

/**
 * Creates or changes the member's association, unless it is in review. State 0 keeps it as a
 * draft; any other number, or none, sends it to review, even if it was approved before.
 */
function keep(sent: Params, { FIRMID, FIRMKIND }: Member) {
  if (FIRMKIND === '0') throw new Refusal('个人用户无法申请协会')
  const stored = associationRunBy(FIRMID)
  if (stored?.auditStatus === IN_REVIEW) throw new Refusal('申请正在审核中，暂时不能修改')
  // The literal comes last so that the sent fields cannot set id, owner or state.
  const association = Object.assign(stored ?? {}, sent, {
    id: stored?.id ?? Number(newId()),
    firmid: FIRMID,
    auditStatus: Number(sent.auditStatus) === SAVED ? SAVED : IN_REVIEW,
  })
  if (!stored) founded.value.unshift(association)
  // Drafts are handed in too, though the procedure has a step for IN_REVIEW alone.
  reviewers.handIn(association)
  return success()
}

/**
 * Replaces the window as a whole. `isForever` must become a number, since the text '0' would count
 * as true in `takesMembers`.
 */
function setWindow({ isForever, gmtStart, gmtEnd, remark }: Params, member: Member) {
  const association = associationRunBy(member.FIRMID)
  if (!association) throw new Refusal('请先提交行业协会申请')
  association.window = {
    id: association.id,
    isForever: Number(isForever),
    gmtStart,
    gmtEnd,
    remark,
  }
  return success()
}

/** Without the contact's identity card. */
function asPublished(association: Params): Params {
  // Drops the fields that start with `linkmanId`, the number and both card pictures, but keeps
  // `linkman` and `linkmanPhone`. It builds a copy, so the stored record stays complete for its
  // owner.
  return Object.fromEntries(
    Object.entries(association).filter(([field]) => !field.startsWith('linkmanId')),
  )
}
const published = () =>
  founded.value.filter(({ auditStatus }) => auditStatus === APPROVED).map(asPublished)

const RECORDS = '/platform/api/vemra-admin/front/qxservercoreIndustryAssociation'
const WINDOWS = '/platform/api/vemra-admin/front/industryAssociationMemberSet'

export const foundedAssociations: Subject = {
  paths: {
    [`${RECORDS}/list`]: ({ current, size }) => recordsPage(published(), current, size),
    [`${RECORDS}/detail/id`]: ({ id }) => success(rowWithId(published(), 'id', id)),
    // Looks in the stored records, not the published ones, so that the runner sees drafts,
    // refusals and the identity card.
    [`${RECORDS}/detail/token`]: (_, { member }) =>
      success(rowWithId(founded.value, 'firmid', member.FIRMID)),
    [`${RECORDS}/submit`]: (sent, { member }) => keep(sent, member),

    [`${WINDOWS}/detail/token`]: (_, { member }) => {
      const association = associationRunBy(member.FIRMID)
      // Worked out at each request, because a window opens and closes as time passes without
      // anything being saved.
      const isOpen = Number(takesMembers(association))
      return success(association?.window ? { ...association.window, isOpen } : null)
    },
    [`${WINDOWS}/submit`]: (sent, { member }) => setWindow(sent, member),
    [`${WINDOWS}/detail/memory`]: ({ firmid }) =>
      success(OPEN_SERVICES.includes(firmid) || takesMembers(associationRunBy(firmid))),
  },
}
