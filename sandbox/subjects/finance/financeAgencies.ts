/** Organisations that have registered as agencies, each with the qualifications that it has shown. */
import { DAY, midnightOf } from '../../days.ts'
import { newId, Refusal, remembered, rowWithId, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { signedInMember } from '../members/members.ts'
import type { Member } from '../members/members.ts'
import { answerFilesOf } from '../platform/files.ts'
import { attachmentsOf, readAttachment, sampleUpload } from './financeAttachments.ts'
import { FINANCE_ADMIN, FINANCE_FILES, innerSuccess } from './financeReplies.ts'
import { sampleAgencies } from './sampleAgencies.ts'
import type { AgencySeed } from './sampleAgencies.ts'

/**
 * This code comes before a slot's flag in `attachFixFlag`: slot 09 of an agency is '0309'.
 */
const MODULE_CODE = '03'
/**
 * The states are texts and are compared strictly, so a number 3 would not count as approved.
 */
const [IN_REVIEW, REJECTED, APPROVED] = ['1', '2', '3']

/**
 * `Object.entries` gives 15 and 16 before 00, since they read as integer keys. Lookups go by flag
 * and do not depend on that order.
 */
const DOCUMENTS = { '00': '营业执照', '15': '委托合同模板', '16': '委托备案表' }
const PICTURES = ['young-forest', 'fir-forest', 'nursery', 'bamboo-forest', 'pine-forest']
/** The flags of the qualifications' files, by the number that `applyLawCredential` has for them. */
const QUALIFICATION_FLAGS = ['01', '02', '03', '04', '10', '11', '12', '13', '14']

/**
 * The place in the seed list gives the id, the founding day and the house number, so the first
 * agency is 5001 and the second 5002, founded a day later. Moving a seed changes all three.
 */
function registrationOf(
  [agencyName, socialCreditCode, numbers, FIRMID]: AgencySeed,
  index: number,
): Params {
  const picture = PICTURES[index % PICTURES.length]!
  // The uploads must be made before `attachmentsOf` runs below, as it leaves out ids that it
  // cannot find. A qualification's number picks its flag by place: 0 gives '01' and 4 gives '10'.
  // The same numbers go into `applyLawCredential`.
  const files = [
    sampleUpload('09', `${picture}.jpg`, picture),
    ...Object.entries(DOCUMENTS).map(([flag, name]) => sampleUpload(flag, `${name}.jpg`)),
    ...numbers.map((number) => sampleUpload(QUALIFICATION_FLAGS[number]!, '资质证书.jpg')),
  ]
  const founded = midnightOf('2014-05-20') + index * DAY
  return {
    registerId: String(5001 + index),
    FIRMID,
    status: APPROVED,
    createTime: founded,
    agencyName,
    orgType: 0,
    socialCreditCode,
    registerOrg: '云岭市市场监督管理局',
    registerMoney: '300',
    registerAddress: `云岭市城关区滨江大道${199 + index}号`,
    businessStartDate: founded,
    businessEndDate: midnightOf('2044-05-19'),
    isDemonstrate: 0,
    isRecommend: 1,
    lawPerson: '何婉清',
    lawPersonIdentity: '580104198311170024',
    lawPersonPhone: '13800000025',
    postCode: '580100',
    operator: '陈立夏',
    operatorIdentity: '580201198803050121',
    operatorPhone: '13800000015',
    url: '',
    introducingAgents: `${agencyName}长期为林农和林业企业提供专业服务。`,
    applyLawCredential: numbers.join(','),
    attachment: attachmentsOf(files, MODULE_CODE),
  }
}

const registrations = remembered(() => sampleAgencies.map(registrationOf))

/**
 * The agencies that members can turn to: all, or those with a qualification, such as 0 for surveys
 * and 1 for appraisals. One that is no member has no `FIRMID`.
 */
export function approvedAgencies(qualification?: number | string): Params[] {
  // The test is against undefined because 0 is a real qualification. The list is split so that
  // whole numbers are compared, with the number sent as text or as a number.
  return registrations.value.filter(
    ({ status, applyLawCredential }) =>
      status === APPROVED &&
      (qualification === undefined ||
        applyLawCredential.split(',').includes(String(qualification))),
  )
}

/** A file of an approved registration, by the module's code and the flag of its slot. */
export function registrationFile({ foreignId, attachFlag }: Params): Response {
  // A registration that is back in review is not found here, so its files answer 404 until it is
  // approved again.
  const registration = approvedAgencies().find(({ registerId }) => registerId === foreignId)
  const file = registration?.attachment.find((each: Params) => each.attachFixFlag === attachFlag)
  if (!file) throw new Refusal('文件不存在', '404')
  return readAttachment(file.attachId)
}
// Files whose flag starts with this module's code are thereby answered from the registrations.
answerFilesOf(MODULE_CODE, registrationFile)

const registrationBy = (member: Member) =>
  registrations.value.find(({ FIRMID }) => FIRMID === member.FIRMID)

const reviewers = procedure<Params>({
  address: '/sandbox/review-finance',
  // A function, so that the list is looked up at each use and not fixed when the module loads.
  rows: () => registrations.value,
  idsOf: ({ registerId }) => [registerId],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'status',
  steps: { [IN_REVIEW]: { next: APPROVED, refused: REJECTED } },
})

/** An organisation has one registration. A new file takes the place of the one with its flag. */
function register({ uploadIds, authToken, ...sent }: Params) {
  // The member comes from the token inside the sent text, not from the request's own `member`.
  const member = signedInMember(authToken ?? '')
  if (member.FIRMKIND === '0') throw new Refusal('个人无法申请成为中介')
  const earlier = registrationBy(member)
  // A sent `registerId` only shows that a change is meant. Its value is not used, because the
  // member's own registration is the one that changes.
  if (earlier && !sent.registerId) throw new Refusal('贵机构已提交过中介申请，请勿重复申请')
  if (earlier?.status === IN_REVIEW) throw new Refusal('申请正在审核中，暂时不能修改')

  // Earlier files come first because the `Map` below keeps the last file of a flag. With 0300 and
  // 0309 on record and a new 0309 sent, the old 0300 and the new 0309 remain.
  const files = [...(earlier?.attachment ?? []), ...attachmentsOf(uploadIds, MODULE_CODE)]
  // An earlier registration is changed in place and so keeps its place in the list. The fixed
  // fields come after `sent`, so a status, owner or id sent along cannot win. An approved agency
  // that changes something goes back into review and meanwhile drops out of `approvedAgencies`.
  const registration = Object.assign(earlier ?? {}, sent, {
    registerId: earlier?.registerId ?? newId(),
    FIRMID: member.FIRMID,
    status: IN_REVIEW,
    createTime: earlier?.createTime ?? Date.now(),
    attachment: [...new Map(files.map((file) => [file.attachFixFlag, file])).values()],
  })
  // Only a new registration is added, since an earlier one is already in the list.
  if (!earlier) registrations.value.push(registration)
  reviewers.handIn(registration)
  return success()
}

export const financeAgencies: Subject = {
  paths: {
    [`${FINANCE_ADMIN}/mediationApply`]: ({ json }) => register(JSON.parse(json)),
    [`${FINANCE_ADMIN}/mediationInfo`]: ({ id }, { member }) => {
      // Members see their own registration in any state, and those of others only once approved.
      const readable = registrations.value.filter(
        ({ status, FIRMID }) => status === APPROVED || FIRMID === member.FIRMID,
      )
      const registration = rowWithId(readable, 'registerId', id)
      // The logo is the file in slot 09, asked for by the full flag with the module code in front.
      return innerSuccess({
        ...registration,
        logoPic: `${FINANCE_FILES}/np/download?attachFlag=0309&foreignId=${id}`,
        organizationDescription: registration.introducingAgents,
      })
    },
    [`${FINANCE_ADMIN}/getAgencyRegisterByfirmid`]: (_, { member }) => {
      const registration = registrationBy(member)
      // Having no registration is no failure: the request succeeds and the inner code 0 says that
      // there is none.
      return registration ? innerSuccess(registration) : success({ code: 0, msg: '暂无中介申请' })
    },
  },
}
