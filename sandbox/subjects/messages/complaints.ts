/** Complaints: saved, submitted by the member, and then handled by staff. */
import { timeFromNow } from '../../days.ts'
import { Refusal, newId, remembered, rowWithId, rowsOfPage, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { codeName } from '../platform/codeLibrary.ts'
import { pictureAddress } from '../platform/samplePictures.ts'

const PATH = '/platform/api/vemra-admin/front/memberComplaint'
const [SAVED, SUBMITTED, HANDLED] = [0, 1, 2]
const USUAL_RESULT = '已核实并处理，感谢您的反馈。'

const reasonName = (code: string) => codeName('COMPLAINTREPORTREASON', code)

/** One in each state; its id ends in that. */
const samples = (): Params[] =>
  ['有人反复私信推销贷款。', '挂牌项目的照片与现场不符。', '有人冒用我的林权证挂牌。'].map(
    (complaintDetail, dealStatus) => {
      const complaintReasonType = `inform_reason_${[2, 1, 4][dealStatus]}`
      return {
        complaintId: String(9100 + dealStatus),
        complaintCode: `58010206022026310${dealStatus}`,
        usercode: '38600001',
        complainerName: '林青山',
        complainerIdCard: '580102198504120039',
        complainerContactNumber: '13800000001',
        complainerEmail: 'qingshan@example.com',
        complaintReasonType,
        complaintReasonTypeName: reasonName(complaintReasonType),
        complaintDetail,
        complaintPic: pictureAddress('forest-road'),
        createdTime: timeFromNow(-1.3 - dealStatus * 6.1),
        dealStatus,
        dealRemark: dealStatus === HANDLED ? USUAL_RESULT : '',
      }
    },
  )

const everyComplaint = remembered(samples)

const complaintsOf = ({ FIRMID }: Member) =>
  everyComplaint.value.filter(({ usercode }) => usercode === FIRMID)

const staff = procedure<Params>({
  address: '/sandbox/review-complaint',
  rows: () => everyComplaint.value,
  idsOf: ({ complaintId, complaintCode }) => [complaintId, complaintCode],
  belongsTo: ({ usercode }, memberNumber) => usercode === memberNumber,
  stateKey: 'dealStatus',
  // One that staff turn down is handled too, with their reason as its result.
  steps: { [SUBMITTED]: { next: HANDLED, refused: HANDLED } },
  onStep: (complaint, reason) => {
    complaint.dealRemark = complaint.dealStatus === HANDLED ? reason || USUAL_RESULT : ''
  },
})

function save(sent: Params, member: Member) {
  if (!sent.complaintCode) throw new Refusal('缺少信访编号')
  const fields = {
    ...sent,
    usercode: member.FIRMID,
    complaintReasonTypeName: reasonName(sent.complaintReasonType),
    dealStatus: SAVED,
    dealRemark: '',
  }
  const stored = complaintsOf(member).find((each) => each.complaintCode === sent.complaintCode)
  if (stored) Object.assign(stored, fields)
  else
    everyComplaint.value.unshift({ ...fields, complaintId: newId(), createdTime: timeFromNow(0) })
  return success()
}

export const complaints: Subject = {
  paths: {
    [`${PATH}/list`]: ({ current, size }, { member }) => {
      const rows = complaintsOf(member)
      return success({ total: rows.length, records: rowsOfPage(rows, current, size) })
    },
    /** This one is asked without a token. */
    [`${PATH}/detail/id`]: ({ complaintId }) =>
      success(rowWithId(everyComplaint.value, 'complaintId', complaintId)),
    [`${PATH}/submit`]: (sent, { member }) => save(sent, member),
    [`${PATH}/frontHandleSubmit`]: ({ complaintId }, { member }) => {
      const complaint = rowWithId(complaintsOf(member), 'complaintId', complaintId)
      if (complaint.dealStatus !== SAVED) throw new Refusal('该投诉举报已提交，请勿重复提交')
      complaint.dealStatus = SUBMITTED
      staff.handIn(complaint)
      return success()
    },
    [`${PATH}/batchRemove`]: ({ ids }, { member }) => {
      const complaint = rowWithId(complaintsOf(member), 'complaintId', ids)
      everyComplaint.value = everyComplaint.value.filter((each) => each !== complaint)
      return success()
    },
  },
}
