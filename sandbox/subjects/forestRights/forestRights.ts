/** Applications for the five forest-right services, and the staff who decide on them. */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered, rowsOfPage, rowWithId, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { signedInMember } from '../members/members.ts'
import type { Member } from '../members/members.ts'
import { sampleApplications } from './sampleForestRights.ts'

const DRAFT = 0
const SUBMITTED = 1
const SENT_BACK = 2
const ACCEPTED = 3
/**
 * Equal to ACCEPTED but of another sort: this is a type of application, that one a status.
 */
const MEDIATION = 3

/** The number comes with the first submission, and stays. */
function numbered(application: Params): Params {
  const { auditStatus, createTime, lqhtApplicationId } = application
  // A draft goes back without a number. In either case the same object is returned, so the call
  // can wrap an application on its way elsewhere.
  if (auditStatus === DRAFT) return application
  // Day of creation and id: 2026-03-05 and 12 give LQ2026030512. ??= writes only where there is no
  // number yet, so an application that was sent back keeps its first one.
  application.lqhtApplicationNum ??= `LQ${createTime.slice(0, 10).replaceAll('-', '')}${lqhtApplicationId}`
  return application
}

/** Newest first. */
const applications = remembered(() => sampleApplications().map(numbered))

const applicationsOf = (member: Member) =>
  applications.value.filter(({ FIRMID }) => FIRMID === member.FIRMID)
/**
 * Searches only the member's own applications, so another member's id is no match.
 */
const ownApplication = (member: Member, id: unknown) =>
  rowWithId(applicationsOf(member), 'lqhtApplicationId', id)

const staff = procedure<Params>({
  address: '/sandbox/review-forest-right',
  rows: () => applications.value,
  // A draft has no number yet, so its second entry is undefined.
  idsOf: ({ lqhtApplicationId, lqhtApplicationNum }) => [lqhtApplicationId, lqhtApplicationNum],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'auditStatus',
  // After acceptance the way depends on the type: mediation ends in 7 or, refused, in 6; the other
  // services end in 5 or 4. An application in state 2 has no step here, as the next move is the
  // member's.
  steps: ({ applicationType }) => ({
    [SUBMITTED]: { next: ACCEPTED, refused: SENT_BACK },
    [ACCEPTED]: applicationType === MEDIATION ? { next: 7, refused: 6 } : { next: 5, refused: 4 },
  }),
})

/**
 * A filter that is left out lets every value pass. Status 0 is still a real filter, the one for
 * drafts, so the test must not be for a falsy value.
 */
const isWanted = (value: number, wanted: unknown = '') => wanted === '' || value === Number(wanted)

/**
 * Filters first and cuts the page last, so total counts all matches and not only the rows shown.
 */
function listOf(found: Params[], { pageNum, pageSize, applicationType, auditStatus }: Params) {
  const rows = found
    .filter((each) => isWanted(each.applicationType, applicationType))
    .filter((each) => isWanted(each.auditStatus, auditStatus))
    .map((each) => ({
      lqhtApplicationId: each.lqhtApplicationId,
      lqhtApplicationNum: each.lqhtApplicationNum ?? null,
      applicationType: each.applicationType,
      applicationUserName: each.respondentName,
      createTime: each.createTime,
      auditStatus: each.auditStatus,
    }))
  return success({ total: rows.length, records: rowsOfPage(rows, pageNum, pageSize) })
}

function start(applicationType: number, { FIRMID }: Member): Params {
  // A type that is missing arrives as NaN, which is not in the list, and is refused too.
  if (![1, 2, 3, 4, 5].includes(applicationType)) throw new Refusal('申请类型不正确')
  const application = {
    lqhtApplicationId: newId(),
    FIRMID,
    applicationType,
    auditStatus: DRAFT,
    createTime: timeFromNow(0),
  }
  // Put in front to keep the newest first. The application is in the list from here on, still as
  // an empty draft that store then fills.
  applications.value.unshift(application)
  return application
}

/**
 * The token travels inside the sent data, so the member is found from it. It is split off at once
 * and does not end up among the stored fields.
 */
function store({ authToken, ...sent }: Params) {
  const member = signedInMember(authToken ?? '')
  const auditStatus = Number(sent.auditStatus)
  // A member may only save or submit; the higher states are left to the staff's steps.
  if (auditStatus !== DRAFT && auditStatus !== SUBMITTED) throw new Refusal('申请状态不正确')
  const application = sent.lqhtApplicationId
    ? ownApplication(member, sent.lqhtApplicationId)
    : start(Number(sent.applicationType), member)
  // A new application has just been started as a draft and passes; an existing one must be a draft
  // or sent back.
  if (![DRAFT, SENT_BACK].includes(application.auditStatus)) {
    throw new Refusal('该申请已提交，不能再修改')
  }
  // What the service has given an application is not the member's to change.
  const { lqhtApplicationId, lqhtApplicationNum, FIRMID, applicationType, createTime } = application
  // Read before the sent fields are merged in, so these are still the application's own values.
  const given = { lqhtApplicationId, lqhtApplicationNum, FIRMID, applicationType, createTime }
  // The order of the merge matters: sent fields first, then the given ones over them, then the
  // status as a number, since a text '1' would fail the strict comparisons elsewhere. numbered
  // comes after the merge because it goes by the new status.
  staff.handIn(numbered(Object.assign(application, sent, given, { auditStatus })))
  return success()
}

/** Word processors open a web page that bears the name of a document. */
const CONTRACT_TEMPLATE = `<html><head><meta charset="utf-8"></head><body>
<h1>林权流转合同（样本）</h1>
<p>流出方（甲方）：________　流入方（乙方）：________</p>
<p>一、流转标的：单元号/宗地号________，面积________亩。</p>
<p>二、流转方式与期限：以________方式流转，自________起至________止。</p>
<p>三、价款与付款方式：________。</p>
<p>四、再流转、抵押融资、采伐及补偿的约定：________。</p>
<p>甲方（签章）：________　乙方（签章）：________　日期：________</p>
</body></html>`

const SERVICE = '/platform/api/vemra-admin/keldo/forestRight'

export const forestRights: Subject = {
  paths: {
    [`${SERVICE}/queryList`]: (asked, caller) =>
      listOf(caller.token ? applicationsOf(caller.member) : applications.value, asked),
    [`${SERVICE}/fileQueryDetail`]: ({ lqhtApplicationId }, { member }) =>
      success(ownApplication(member, lqhtApplicationId)),
    // The whole application arrives as one JSON text in the field json, with the token inside it.
    [`${SERVICE}/fileQueryApply`]: ({ json }) => store(JSON.parse(json)),
    '/platform/doc/htmb.doc': () =>
      new Response(CONTRACT_TEMPLATE, { headers: { 'content-type': 'application/msword' } }),
  },
}
