/** The register of industry associations, who belongs to them, and their briefs. */
import { remembered, rowsOfPage, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { sampleAssociations, sampleBriefs, sampleMemberships } from './sampleAssociations.ts'

const register = remembered(sampleAssociations)
/**
 * An application and the membership that comes of it are one row. It has a `firmid` where a member of
 * the platform has applied, and an `auditStatus`: 1 waiting, 2 approved, 3 rejected.
 */
const memberships = remembered(sampleMemberships)
const briefs = remembered(sampleBriefs)

const APPROVED = 2

export const allAssociations = () => register.value
export const allMemberships = () => memberships.value

export function associationById(id: unknown): Params | undefined {
  return register.value.find(({ associationId }) => associationId === Number(id))
}

/** The associations of an organisation or a person, by credit code or identity number. */
export function associationsOf(documentNumber: unknown): Params[] {
  return memberships.value
    .filter((row) => row.unitCreditCode === documentNumber && row.auditStatus === APPROVED)
    .flatMap(({ associationId }) => associationById(associationId) ?? [])
}

/** A row as the forest-right service writes it, which counts the states from 0. */
function asApplication(row: Params): Params {
  const { associationName } = associationById(row.associationId) ?? {}
  return { ...row, associationName, approvalState: row.auditStatus - 1 }
}

const ofAssociation = (rows: Params[], id: unknown) =>
  rows.filter(({ associationId }) => !id || associationId === Number(id))

const FOREST = '/platform/forest/linquan/industry'
const INDUSTRY = '/platform/keldo-industry-api/industry'

export const associations: Subject = {
  paths: {
    [`${FOREST}/association/listByThird`]: ({ current, pageSize }) => ({
      code: 0,
      total: register.value.length,
      rows: rowsOfPage(register.value, current, pageSize),
    }),
    [`${FOREST}/member/list`]: ({ associationId, approvalState }) => ({
      code: 0,
      rows: ofAssociation(memberships.value, associationId)
        .map(asApplication)
        .filter((row) => row.approvalState === Number(approvalState)),
    }),
    [`${INDUSTRY}/association/getInfoByUnitCreditCode/:number`]: ({ number }) => ({
      code: 0,
      data: associationsOf(number),
    }),
    [`${INDUSTRY}/associationNote/getAssociationNoteByAssociationId/:id`]: ({ id }) => ({
      code: '0',
      data: ofAssociation(briefs.value, id),
    }),
    '/platform/api/vemra-admin/keldo/forestRight/applyListByThird': (asked, { member }) => {
      const own = memberships.value.filter(({ firmid }) => firmid === member.FIRMID)
      const rows = ofAssociation(own, asked.associationId).map(asApplication)
      const records = rowsOfPage(rows, asked.page, asked.pageSize)
      return success(records.length > 0 ? { total: rows.length, records } : null)
    },
  },
}
