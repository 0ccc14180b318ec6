/**
 * The industry directory: the organisations that staff list, and the records that members keep. A
 * member's first record is the one that their profile writes.
 */
import {
  newId,
  Refusal,
  remembered,
  removeRow,
  rowsOfPage,
  rowWithId,
  success,
} from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import type { Member } from '../members/members.ts'
import { asIndustryRecord, sampleOrganisations, samplePeople } from './sampleIndustry.ts'
import { sampleIndustryRecords } from './sampleIndustryRecords.ts'

/**
 * One list holds the records of all members; `firmid` tells whose each one is.
 */
const records = remembered(sampleIndustryRecords)

/**
 * These are numbers and are compared strictly, so a status that arrives as text has to be
 * converted first, as `change` does.
 */
const [DRAFT, UNDER_REVIEW, APPROVED, REJECTED] = [0, 1, 2, 3]
/** By `type`. */
const CLASSES: Record<string, string> = { 1: '龙头企业', 2: '森林康养基地', 3: '示范园区' }

/**
 * Review has a single step: from under review to approved or rejected. Drafts have no step and
 * wait for `change` to hand them in.
 */
const staff = procedure<Params>({
  address: '/sandbox/review-industry',
  // A function, so that the list is read anew at each use.
  rows: () => records.value,
  idsOf: ({ id }) => [id],
  belongsTo: ({ firmid }, memberNumber) => firmid === memberNumber,
  stateKey: 'auditStatus',
  steps: { [UNDER_REVIEW]: { next: APPROVED, refused: REJECTED } },
  // `auditStatus` is read here as the outcome of the step, so only an approval makes the record
  // visible.
  onStep(record, reason) {
    record.auditRemark = reason
    record.isShow = record.auditStatus === APPROVED ? '1' : '0'
    if (record.auditStatus !== APPROVED) return
    // Types count from 1 and organisation types from 0: type 3 becomes "2". A value the member
    // gave is kept, even "0", since a string with a character in it is truthy.
    record.organizationType ||= String(record.type - 1)
    record.enterpriseSize ||= '1'
  },
})

// ---------------------------------------------------------------- reading

const withClass = (record: Params) => ({ ...record, classifyName: CLASSES[record.type] })

/** An empty filter fits all. A row may be of several kinds. */
function fitting(rows: Params[], asked: Params, filters: string[]): Params[] {
  // Both sides are compared as text, so 1 fits "1". An `organizationType` of "0,1,2,3" fits each
  // of its four parts.
  const fits = (row: Params, filter: string) =>
    filter === 'organizationType'
      ? String(row[filter]).split(',').includes(String(asked[filter]))
      : String(row[filter]) === String(asked[filter])
  // Missing, null and empty filters drop out, but 0 stays: asking for `auditStatus` 0 does select
  // the drafts.
  const given = filters.filter((filter) => (asked[filter] ?? '') !== '')
  return rows.filter((row) => given.every((filter) => fits(row, filter)))
}

const listOrganisations: Answer = (asked) => {
  const filters = ['organizationType', 'enterpriseSize', 'organizationId']
  const found = fitting(sampleOrganisations, asked, filters)
  return { code: 0, total: found.length, rows: rowsOfPage(found, asked.pageNum, asked.pageSize) }
}

/**
 * Splitting at any run of white space also swallows the line break and the indent, which leaves
 * ten clean names.
 */
const RECORD_FILTERS = `type auditStatus isShow organizationType enterpriseSize forestryIndustryName
  creditCode legalPerson linkman linkmanPhone`.split(/\s+/)

const listRecords: Answer = (asked, caller) => {
  // Records of persons, `firmkind` "0", are never listed. A caller with a token sees their own
  // records only; without one the list spans all members, and narrowing it, say by `isShow`, is
  // left to the filters sent.
  const open = records.value.filter(
    ({ firmid, firmkind }) =>
      firmkind !== '0' && (!caller.token || firmid === caller.member.FIRMID),
  )
  // New records are added at the end, hence the reversal.
  const newestFirst = fitting(open, asked, RECORD_FILTERS).toReversed()
  return { data: recordsPage(newestFirst.map(withClass), asked.current, asked.size).data }
}

/** An organisation is looked up by its credit code, a person by member or identity number. */
const LOOKUP_KEYS = ['creditCode', 'firmid', 'idCard']

/**
 * The first key that has a value decides alone. If a credit code is sent and fits nothing, the
 * member number isn't tried after it.
 */
function recordFor(wanted: Params, among = records.value): Params | undefined {
  const key = LOOKUP_KEYS.find((each) => wanted[each])
  return key ? among.find((record) => record[key] === String(wanted[key])) : undefined
}

const listed = [...sampleOrganisations.map(asIndustryRecord), ...samplePeople]

/** What staff know stands in for a missing record, but not for the member who has yet to write it. */
const lookUp: Answer = (wanted, caller) => {
  // A token begins with its member's number, which is how the caller's own directory entry is left
  // out. Entries without `firmid` stay for everyone, and an empty token excludes none.
  const others = listed.filter(({ firmid }) => !firmid || !caller.token.startsWith(firmid))
  // The records kept by members come first, so a member's own version wins over the directory's.
  const record = recordFor(wanted) ?? recordFor(wanted, others)
  if (!record) throw new Refusal('企业信息不存在')
  return success(record)
}

// ---------------------------------------------------------------- writing

function keepProfile(sent: Params, firmid: string): void {
  // This finds the first record with the member's number, so later records of the same member are
  // left alone.
  const known = recordFor({ firmid })
  // `firmid` comes last so that the data sent can't hand the record to another member.
  if (known) Object.assign(known, sent, { firmid })
  else records.value.push({ auditStatus: APPROVED, ...sent, id: Number(newId()), firmid })
}

function ownRecord({ FIRMID }: Member, id: unknown): Params {
  // Narrowing to the member's rows before the search keeps the records of others out of reach,
  // even when their id is known.
  const own = records.value.filter(({ firmid }) => firmid === FIRMID)
  return rowWithId(own, 'id', id)
}

function change(record: Params, sent: Params): void {
  if (record.auditStatus === UNDER_REVIEW) throw new Refusal('该记录正在审核，不能修改')
  // Only a request for review is honoured. Any other status sent, approved included, turns the
  // record into a draft.
  const auditStatus = Number(sent.auditStatus) === UNDER_REVIEW ? UNDER_REVIEW : DRAFT
  // Saved before the merge, because `sent` may carry an id or owner of its own. Each change also
  // hides the record until staff approve it again.
  const { id, firmid } = record
  Object.assign(record, sent, { id, firmid, auditStatus, isShow: '0' })
  // Handed in only after the merge, so that staff get the record with its new contents and state.
  if (auditStatus === UNDER_REVIEW) staff.handIn(record)
}

function newRecord({ FIRMID }: Member): Params {
  // There is no `auditStatus` yet, so the check for a running review in `change` lets the record
  // through.
  const record = { id: Number(newId()), firmid: FIRMID, firmkind: '1' }
  records.value.push(record)
  return record
}

const keepIncome: Answer = ({ creditCode, unitPreviousYearIncome }, { member }) => {
  const own = records.value.filter(({ firmid }) => firmid === member.FIRMID)
  // Each of the member's records with this credit code is updated, whatever its state and without
  // a new review. If none fits, the answer is still a success.
  for (const record of own) {
    if (record.creditCode === creditCode) record.unitPreviousYearIncome = unitPreviousYearIncome
  }
  return success()
}

const INDUSTRY = '/platform/api/vemra-admin/front/qxservercoreForestryIndustry'

export const industryRecords: Subject = {
  paths: {
    '/platform/forest/linquan/industry/sfOrganization/selectSfOrganizationTuisongList':
      listOrganisations,
    [`${INDUSTRY}/list`]: listRecords,
    [`${INDUSTRY}/detail/id`]: ({ id }) => success(withClass(rowWithId(records.value, 'id', id))),
    [`${INDUSTRY}/queryForestryIndustryById`]: lookUp,

    [`${INDUSTRY}/confirmSubmitC`]: (sent, { member }) => success(keepProfile(sent, member.FIRMID)),
    [`${INDUSTRY}/submit`]: (sent, { member }) =>
      success(change(sent.id ? ownRecord(member, sent.id) : newRecord(member), sent)),
    // Only the status is sent on, so the contents stay as they were. A record already under review
    // is refused by `change`.
    [`${INDUSTRY}/frontHandleSubmit`]: ({ id }, { member }) =>
      success(change(ownRecord(member, id), { auditStatus: UNDER_REVIEW })),
    // `ids` is taken as a single id. `ownRecord` looks it up among the member's own rows before
    // anything is removed.
    [`${INDUSTRY}/batchRemove`]: ({ ids }, { member }) =>
      success(removeRow(records.value, 'id', ownRecord(member, ids).id)),
    [`${INDUSTRY}/updateUnitPreviousYearIncomeByCreditCode`]: keepIncome,
    // The directory of organisations is kept by staff, who see the change as a proposal.
    '/platform/keldo-industry-api/industry/sfOrganization/editByUnifiedSocialCreditCode': () =>
      '操作成功',
  },
}
