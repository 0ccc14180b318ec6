/** Applications for membership as members send them, and the same rows as associations handle them. */
import { newId, removeRow, rowWithId, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import { memberByNumber, signedInMember } from '../members/members.ts'
import type { Member } from '../members/members.ts'
import { pictureAddress } from '../platform/samplePictures.ts'
import { allMemberships } from './associations.ts'
import {
  APPROVED,
  associationRunBy,
  foundedById,
  IN_REVIEW,
  REJECTED,
  takesMembers,
} from './foundedAssociations.ts'

/**
 * Moves an application in review to approved or rejected. It works on the same row objects that
 * the members' lists read, so a decision shows there at once.
 */
const staff = procedure<Params>({
  address: '/sandbox/review-association',
  rows: allMemberships,
  idsOf: ({ id }) => [id],
  // A strict comparison with the applicant's number, not with that of the association's runner.
  belongsTo: ({ firmid }, memberNumber) => firmid === memberNumber,
  stateKey: 'auditStatus',
  steps: { [IN_REVIEW]: { next: APPROVED, refused: REJECTED } },
  onStep: (row, reason) => void (row.auditRemark = reason),
})

/**
 * The refusal travels inside a `success` reply with 500 as its own code, where a good application
 * has 0. Nothing is thrown, so the caller has to read the inner code.
 */
const refusedByRegister = (msg: string) => success({ code: 500, msg })

/**
 * Takes the token out of the fields first, so that it is not stored with the row. The association
 * must exist, belong to someone else and have its window open before anything is changed.
 */
function apply({ authToken, ...sent }: Params) {
  const { FIRMID, FIRMKIND } = signedInMember(authToken ?? '')
  const association = foundedById(sent.associationId)
  if (!association) return refusedByRegister('请选择行业协会')
  if (association.firmid === FIRMID) return refusedByRegister('不能申请加入自己的协会')
  if (!takesMembers(association)) return refusedByRegister('该协会未开启会员申请')

  const rows = allMemberships()
  // A second application to the same association replaces the first, whatever its state, and keeps
  // its id. A rejected member can thus apply again, and an approved one goes back to review.
  const earlier = rows.find((row) => row.firmid === FIRMID && row.associationId === association.id)
  if (earlier) removeRow(rows, 'id', earlier.id)
  const row = {
    unitCreditCode: sent.certificateNumber,
    ...sent,
    id: earlier?.id ?? Number(newId()),
    associationId: association.id,
    firmid: FIRMID,
    firmKind: FIRMKIND,
    auditStatus: IN_REVIEW,
  }
  rows.unshift(row)
  // A member who runs the association decides for themselves.
  if (!memberByNumber(association.firmid)) staff.handIn(row)
  return success({ code: 0, msg: '操作成功' })
}

/**
 * A row as its association sees it. An application brings no documents, so samples stand for them
 * until the association has saved the record itself.
 */
function asMemberRecord(row: Params): Params {
  // Holds for rows that come from `rowsOf`, since those were chosen by the id of an association
  // found in the same list.
  const association = foundedById(row.associationId)!
  // A person, kind '0', is their own contact, so name and number come from the application. For an
  // organisation the contact is a separate person, whose identity number is looked up by member
  // number and stays undefined if there is no such member.
  const ofKind =
    row.firmKind === '0'
      ? {
          linkman: row.unitName,
          linkmanIdNumber: row.unitCreditCode,
          linkmanIdCardFront: pictureAddress('idcard-front'),
          linkmanIdCardBack: pictureAddress('idcard-back'),
        }
      : {
          linkman: row.contractPerson,
          linkmanIdNumber: memberByNumber(row.firmid)?.profile.CONNCARDID,
          legalPerson: row.legalPerson,
          creditCode: row.unitCreditCode,
          creditPic: pictureAddress('licence'),
        }
  // The order of the spreads decides what an edit may change: saved fields replace the samples
  // above them, while id, owner, name and state come later and win over both.
  return {
    ...ofKind,
    linkmanPhone: row.contractTel,
    memberApplicationForm: pictureAddress('licence'),
    ...row.edited,
    id: row.id,
    firmid: row.firmid,
    firmkind: row.firmKind,
    memberName: row.unitName,
    industryAssociationFirmid: association.firmid,
    industryAssociationName: association.industryAssociationName,
    auditStatus: row.auditStatus,
    auditRemark: row.auditRemark,
  }
}

/**
 * If the runner has no association, the comparison is with undefined, which matches no row that
 * carries an `associationId`.
 */
function rowsOf(runnerNumber: unknown): Params[] {
  const association = associationRunBy(runnerNumber)
  return allMemberships().filter(({ associationId }) => associationId === association?.id)
}

/**
 * For '601,603' gives two rows, each looked up among those of the runner's own association. The
 * whole list is resolved before a caller changes its first row.
 */
const rowsWithIds = (ids: unknown, runner: Member) =>
  String(ids)
    .split(',')
    .map((id) => rowWithId(rowsOf(runner.FIRMID), 'id', id))

/**
 * The saved fields replace the earlier `edited` as a whole, so one left out this time is gone. The
 * name is also copied to `unitName`, from which the lists read it.
 */
function edit({ id, auditStatus, auditRemark, ...edited }: Params, runner: Member) {
  const row = rowWithId(rowsOf(runner.FIRMID), 'id', id)
  Object.assign(row, { edited, auditRemark, unitName: edited.memberName })
  // Without a state the row keeps its own. A sent '2' becomes 2, as the lists compare strictly
  // with numbers.
  if (auditStatus) row.auditStatus = Number(auditStatus)
  return success()
}

const MEMBERS = '/platform/api/vemra-admin/front/qxservercoreIndustryAssociationMember'

export const associationMembers: Subject = {
  paths: {
    // The credential travels inside the JSON text.
    '/platform/api/vemra-admin/keldo/forestRight/addMemberInfoByWebSite': ({ json }) =>
      apply(JSON.parse(json)),

    [`${MEMBERS}/members`]: ({ industryAssociationFirmid }) =>
      success(
        rowsOf(industryAssociationFirmid)
          .filter(({ auditStatus }) => auditStatus === APPROVED)
          .map(({ id, unitName }) => ({ id, memberName: unitName })),
      ),
    [`${MEMBERS}/list`]: ({ auditStatus, current, size }, caller) => {
      // A visitor who is not signed in gets an empty page.
      const rows = caller.token ? rowsOf(caller.member.FIRMID) : []
      const found = rows.filter((row) => !auditStatus || row.auditStatus === Number(auditStatus))
      return recordsPage(found.map(asMemberRecord), current, size)
    },
    [`${MEMBERS}/submit`]: (sent, { member }) => edit(sent, member),
    [`${MEMBERS}/batchAudit`]: ({ ids }, { member }) => {
      for (const row of rowsWithIds(ids, member)) {
        Object.assign(row, { auditStatus: APPROVED, auditRemark: '' })
      }
      return success()
    },
    [`${MEMBERS}/batchRemove`]: ({ ids }, { member }) => {
      // Removes from the shared list, because `rowsOf` gives a filtered copy and a removal there
      // would change nothing.
      for (const { id } of rowsWithIds(ids, member)) removeRow(allMemberships(), 'id', id)
      return success()
    },
  },
}
