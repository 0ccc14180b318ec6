/** Investment projects that look for partners. No credential comes: a project names its publisher. */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered, rowWithId, success } from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import { liesIn } from '../platform/areas.ts'
import { definitionsOf, describedValues, projectTypes } from './projectTypes.ts'
import { sampleProjects } from './sampleProjects.ts'

/**
 * The states are strings here, and the comparisons below are strict.
 */
const [OFF_SHELF, ON_SHELF, UNDER_REVIEW, APPROVED, REJECTED] = ['0', '1', '2', '3', '4']

const projects = remembered(sampleProjects)
const projectWithId = (id: unknown) => rowWithId(projects.value, 'investAttractProjectId', id)

/**
 * Staff decide only on projects under review. Approval doesn't put a project on the shelf; that
 * takes a call of `shelve` afterwards.
 */
const staff = procedure<Params>({
  address: '/sandbox/review-industry',
  rows: () => projects.value,
  // A project can be named by its id or by its project number.
  idsOf: (project) => [project.investAttractProjectId, project.projectNumber],
  belongsTo: ({ releaseUserId }, memberNumber) => releaseUserId === memberNumber,
  stateKey: 'groundingStatus',
  steps: { [UNDER_REVIEW]: { next: APPROVED, refused: REJECTED } },
  onStep: (project, reason) => (project.rejectReason = reason),
})

/**
 * The finest place that is filled in; empty codes fall through to the next larger area.
 */
const placeOf = (project: Params) => project.areaCode || project.cityCode || project.provinceCode

/**
 * One test for each key that can be asked for. `list` passes the wanted value as text, which is
 * why the amounts are converted.
 */
const FILTERS: Record<string, (project: Params, wanted: string) => boolean> = {
  projectTypeId: (project, wanted) => String(project.projectTypeId) === wanted,
  groundingStatus: (project, wanted) => project.groundingStatus === wanted,
  releaseUserId: (project, wanted) => project.releaseUserId === wanted,
  // A project may have several ways, separated by commas; one of them has to be the wanted one.
  cooperateOperateWay: (project, wanted) => project.cooperateOperateWay.split(',').includes(wanted),
  // `parseFloat` stops at the first character that isn't part of a number, so "500-1000" gives a
  // lower bound of 500. The upper bound comes from `endTotalInvest`; both bounds are included.
  totalInvest: (project, range) => Number(project.totalInvest) >= Number.parseFloat(range),
  endTotalInvest: (project, most) => Number(project.totalInvest) <= Number(most),
  areaCode: (project, wanted) => liesIn(placeOf(project), wanted),
  cityCode: (project, wanted) => liesIn(placeOf(project), wanted),
  // The project looks for partners on at least one day of the period.
  listingStartTime: (project, first) => project.listingEndTime.slice(0, 10) >= first,
  // Dates written as year, month and day sort as text in the order of time. A project listed from
  // the 1st to the 10th fits a period from the 10th to the 20th, as the shared day is enough.
  listingEndTime: (project, last) => project.listingStartTime.slice(0, 10) <= last,
}

const list: Answer = (asked) => {
  // Keys that aren't filters, such as the page, are ignored, and so are empty filters.
  const given = Object.entries(FILTERS).filter(([key]) => (asked[key] ?? '') !== '')
  const found = projects.value.filter((project) =>
    given.every(([key, fits]) => fits(project, String(asked[key]))),
  )
  return { data: recordsPage(found, asked.current, asked.size).data }
}

/**
 * The id is split off so that merging `sent` can't overwrite the project's own.
 */
const save: Answer = ({ investAttractProjectId: id, ...sent }) => {
  const project = id ? projectWithId(id) : { investAttractProjectId: Number(newId()) }
  // New projects go to the front, which keeps the list newest first. An existing one can be
  // changed only by its publisher, and only while off the shelf or rejected.
  if (!id) projects.value.unshift(project)
  else if (project.releaseUserId !== sent.releaseUserId) throw new Refusal('只能修改自己的项目')
  else if (![OFF_SHELF, REJECTED].includes(project.groundingStatus)) {
    throw new Refusal('只有已下架或被驳回的项目可以修改')
  }
  // Merged after `sent`, so each save starts a new review whatever status came with it, and clears
  // the last reason for rejection.
  const review = { groundingStatus: UNDER_REVIEW, rejectReason: '', releaseTime: timeFromNow(0) }
  staff.handIn(Object.assign(project, sent, review))
}

const shelve: Answer = ({ investAttractProjectId, groundingStatus }) => {
  const project = projectWithId(investAttractProjectId)
  // Only the number 1 asks to put the project on the shelf; any other value takes it off.
  const [from, to] = groundingStatus === 1 ? [OFF_SHELF, ON_SHELF] : [ON_SHELF, OFF_SHELF]
  // An approved project may go either way. Under review or rejected, it may go neither, and
  // repeating the current state is refused too.
  if (![from, APPROVED].includes(project.groundingStatus)) {
    throw new Refusal(`该项目当前不能${to === ON_SHELF ? '上架' : '下架'}`)
  }
  project.groundingStatus = to
}

const PROJECTS = '/platform/api/vemra-admin/front/memberInvestAttract'

export const investment: Subject = {
  paths: {
    // The prefix runs straight into the name, without a slash.
    [`${PROJECTS}ProjectType/list`]: () => ({ data: { records: projectTypes } }),
    [`${PROJECTS}/byProjectIdGetTable`]: ({ projectTypeId }) => {
      const definitions = definitionsOf(projectTypeId)
      // A type without properties, such as the fifth, gives null and not an empty list.
      return success(definitions.length > 0 ? definitions : null)
    },
    [`${PROJECTS}/page`]: list,
    [`${PROJECTS}/list`]: list,
    [`${PROJECTS}/byInvestAttractIdGetTableValue`]: ({ investAttractProjectId }) => {
      const project = projectWithId(investAttractProjectId)
      // The described values replace the raw ones in the reply only; the stored project keeps what
      // was sent.
      return success({ ...project, attractPropertyValueList: describedValues(project) })
    },
    [`${PROJECTS}/saveOrUpdateInvestAttract`]: save,
    [`${PROJECTS}/updateGroundingStatus`]: shelve,
  },
}
