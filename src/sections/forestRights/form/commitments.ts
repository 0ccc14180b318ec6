/** What an applicant undertakes, by the kind of application. */
import { province } from '@/common/config'

const RULES = `本人（单位）承诺遵守国家和${province.name}关于林权流转管理服务的各项规定。`
const OFFICE_RULES = `本人（单位）承诺遵守国家、省及${province.name}林权管理服务机构关于林权流转服务的各项规定。`
/**
 * Only the review and the mediation use this sentence. The contract filing has one of its own,
 * which claims the right of disposal without speaking of the consent of co-owners.
 */
const CO_OWNERS =
  '本次申请已征得共有人或全体家庭成员同意，所涉林权权属清晰、没有争议，本人（单位）对其享有完全的处分权，且不受任何限制。'
const TRUTH = '本人（单位）对所填内容及所提交材料的真实性、合法性、完整性负责。'
const SURVEY = '办理登记涉及不动产权籍调查，界址、面积出现偏差的，同意以调查结果为准进行登记。'
const LIABILITY = '因上述承诺事项引起纠纷的，本人（单位）愿意承担相应的经济责任和法律责任。'

/**
 * The sentences are joined with nothing between them, so each has to end with its own full stop,
 * and their order here is the order in the text.
 */
export const COMMITMENTS = {
  transferReview: [
    RULES,
    CO_OWNERS,
    TRUTH,
    SURVEY,
    LIABILITY,
    `本人（单位）同意林业主管部门采集本人（单位）的信息并依法使用，包括用于${province.name}林业信用评价体系，并放弃就该采集行为提起诉讼或提出其他主张。`,
  ].join(''),
  contractFiling: [
    OFFICE_RULES,
    '本次申请所涉林权权属清晰，本人（单位）对其享有完全的处分权，且不存在任何限制处分的情形。',
    TRUTH,
    LIABILITY,
  ].join(''),
  mediation: [RULES, CO_OWNERS, TRUTH, SURVEY, LIABILITY].join(''),
  inquiry: [OFFICE_RULES, TRUTH, LIABILITY].join(''),
}
