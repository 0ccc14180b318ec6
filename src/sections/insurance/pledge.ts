/** What a member undertakes and allows with an application or a claim. */
import { exchange, province } from '@/common/config'
import { sentence } from './sentence'

const platform = exchange.financePlatform

/** Who makes the pledge, and to which insurer, as its page gets them. */
export interface Signing {
  name?: string
  IDNum?: string
  applicantCreditCode?: string
  insuranceName?: string
}

export const PLEDGE =
  `本人（本机构）自愿遵守国家法律法规以及${province.name}和${platform}的有关规定，自觉接受监督管理，并郑重承诺：` +
  '投保的林权权属清晰、不存在争议，或系依法组织的团体投保；所提交的全部材料和填报的全部信息均合法、真实、完整。' +
  '如有违反，同意将有关情况作为失信信息予以记录并向社会公示。'

export const APPLYING = `通过${platform}向`

export const GRANTING =
  '申请办理保险业务，现不可撤销地作出如下同意和授权，自提出申请之日起至保险期间届满之日止有效：'

/** The name of the institution stands out in them. */
export function consentsTo(insurer?: string) {
  return [
    sentence`（一）同意服务平台为办理承保和理赔，向林业、不动产登记等部门和依法设立的征信机构查询、采集本人（本机构）的身份信息、林权信息和信用信息。`,
    sentence`（二）同意服务平台将上述信息提供给${insurer}，由其在核保、承保、查勘定损和理赔所必需的范围内保存和使用。`,
    sentence`（三）无论本次申请是否获得批准，本授权均持续有效，${insurer}可以依法留存本授权书和有关申请材料。`,
    sentence`（四）本人（本机构）已充分知悉上述信息被采集、提供给${insurer}并由其使用可能产生的风险，并自愿承担相应后果。`,
    sentence`（五）本授权的期限自本人（本机构）确认本授权书之日起，至保险期间届满且有关理赔事项办理完毕之日止。`,
  ]
}

export const CLOSING = '本授权书一经确认即生效，不可撤销，不得变更。'
