/** What a borrower promises and allows. `BANK` stands where the page names the lender. */
import { exchange, province } from '@/common/config'

/**
 * The texts below are built when the module loads, before a lender is known. No string holds the
 * mark more than once, and `UNDERTAKING` does not hold it at all.
 */
export const BANK = '{银行}'

const PLATFORM = `${exchange.name}${exchange.financePlatform}`
const CREDIT_SYSTEM = `${province.name}林业信用评价系统`
const CREDIT_SITE = `${province.name}信用信息网站`

/**
 * Joined without a separator into one paragraph, so each piece must bring its own punctuation.
 */
export const UNDERTAKING = [
  `承诺：本人（本机构）严格遵守国家法律，${province.name}的法规、规章和政策，以及${PLATFORM}的服务规则，自觉接受政府部门、行业组织、社会公众和新闻舆论的监督。`,
  '用于抵押或质押的林权权属清晰，未设定其他权利，不存在任何纠纷，已征得共有人或全体家庭成员同意，本人（本机构）对其享有完全的处分权。',
  '所提交的材料和所填写的内容合法、真实、有效、完整，并对此承担全部责任。',
  '保证按期足额偿还贷款本息。',
  '在政府部门的信用信息系统中没有违法违规记录和严重失信记录。',
  '同意将本承诺在网上公示。',
  '如违背以上承诺，自愿接受处理，并依法承担相应责任；',
  `同意将违背承诺的行为作为失信信息记入${CREDIT_SYSTEM}，并推送至${CREDIT_SITE}，实施联合惩戒并向社会公开。`,
].join('')

/** How the letter names a person ("0") and an organisation ("1"). */
export const OPENINGS: Record<string, { name: string; code: string }> = {
  0: { name: '本人', code: '，身份证号码' },
  1: { name: '机构名称', code: '，统一社会信用代码' },
}

export const PURPOSE = `，因通过${PLATFORM}（以下简称“服务平台”）向${BANK}申请贷款，现不可撤销地作出如下授权，自提出申请之日起至贷款清偿之日止：`

/**
 * Kept as separate paragraphs. The numerals are part of the text, so a clause put in between means
 * renumbering those after it.
 */
export const CLAUSES = [
  `一、同意服务平台采集贷款申请、办理、中介服务及贷后各环节的全部信息，从政府部门的信息系统采集本人（本机构）的信用信息，并将上述信息提供给${CREDIT_SYSTEM}和${CREDIT_SITE}；本人（本机构）放弃因上述采集行为主张任何权利。`,
  `二、同意${BANK}查询、采集和使用本人（本机构）的信用信息，包括${CREDIT_SYSTEM}基础数据库中的信息。`,
  `三、上述信息用于审批贷款申请、担保申请以及贷款催收。无论申请是否获得批准，本授权均为有效，${BANK}无须退还本授权书及相关资料。`,
  `四、本人（本机构）已知悉并理解${BANK}对外提供上述信息可能产生的不利后果。`,
  '五、授权期限自本授权书签署之日起，至本人（本机构）的还款义务全部履行完毕之日止。',
]

export const CLOSING = '本授权一经作出，不得撤销或变更。'
