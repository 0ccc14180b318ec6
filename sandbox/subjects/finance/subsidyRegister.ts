/** What the offices hold ready for subsidies: the guide, the choices of a contract, registered contracts. */
import { dateFromNow } from '../../days.ts'
import { Refusal, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { bankName } from '../platform/banks.ts'
import { attachmentsOf, sampleUpload } from './financeAttachments.ts'
import { FINANCE_FILES } from './financeReplies.ts'

/**
 * Sent applications and registered contracts both look up their files with this code, so the two
 * must not drift apart.
 */
export const SUBSIDY_MODULE = '05'

/** The last year that has ended or, from August on, the present one. */
export const SUBSIDY_YEAR = new Date().getFullYear() - (new Date().getMonth() < 7 ? 1 : 0)

/**
 * The order is part of the data, because ids are made from positions. 营造林 is 21 and its second
 * type 212, the pair that the sample contracts use; a new entry goes at the end of its list, or
 * the later ids shift.
 */
const PROJECT_TYPES = {
  营造林: ['工业原料林', '木本油料经济林', '森林抚育'],
  林下经济: ['林下种植', '林下养殖'],
  林产品加工: ['竹木加工', '林特产品加工'],
}

/**
 * Counts from 1: prefix '1' with three texts gives 11, 12 and 13.
 */
const entries = (prefix: string, texts: string[]) =>
  texts.map((text, index) => ({ id: `${prefix}${index + 1}`, text }))

/** The types of a project stand under the project's name. */
export const SUBSIDY_DICTIONARIES: Record<string, { id: string; text?: string }[]> = {
  bank: ['01', '02', '03', '04'].map((id) => ({ id, text: bankName(id) })),
  dklx: entries('1', ['林权抵押贷款', '林业小额贷款', '林业企业贷款']),
  xmlx: entries('2', Object.keys(PROJECT_TYPES)),
  ...Object.fromEntries(
    Object.entries(PROJECT_TYPES).map(([name, types], index) => [
      name,
      entries(`2${index + 1}`, types),
    ]),
  ),
}

/**
 * Used both by the sample contracts and by the answer for a registered one.
 */
export const CONTRACT_FILES = [
  sampleUpload('02', '借款合同.jpg'),
  sampleUpload('06', '苗木采购发票.jpg'),
  sampleUpload('15', '不动产权证书.jpg'),
]

/**
 * A contract is found only together with its member, so each row needs both numbers.
 */
const REGISTERED: Params[] = [
  {
    FIRMID: '38600001',
    contractNo: '58010220250318000101',
    loanMoney: 60,
    county: '松溪县松源镇桥头村',
  },
  {
    FIRMID: '38600002',
    contractNo: '58010220250506000202',
    loanMoney: 200,
    county: '松溪县竹口镇黄田村',
  },
  {
    FIRMID: '38600004',
    contractNo: '58010220250722000404',
    loanMoney: 30,
    county: '松溪县松源镇桥头村',
  },
]

function registeredContract(number: unknown, memberNumber: string) {
  // The number is compared as text without surrounding blanks. A contract registered for another
  // member gets the same refusal as an unknown one.
  const contract = REGISTERED.find(
    ({ FIRMID, contractNo }) => FIRMID === memberNumber && contractNo === String(number).trim(),
  )
  if (!contract) throw new Refusal('未查询到该借款合同，请手工填写')
  // Only the sum and the place come from the register, and the total is worked out: 60 gives 300.
  // The types are fixed and must remain ids of the dictionaries above. The dates move with the day
  // of asking and lie 1825 days apart.
  return success({
    bankName: '01',
    loanType: '11',
    projectType: '21',
    loanMoney: contract.loanMoney,
    county: contract.county,
    afforestationTotal: contract.loanMoney * 5,
    indateStart: dateFromNow(-640),
    indateEnd: dateFromNow(1185),
    attachment: attachmentsOf(CONTRACT_FILES, SUBSIDY_MODULE),
  })
}

/**
 * Put together once, when the module loads, so the year in the heading does not change while the
 * sandbox runs. The download link has to agree with the path under which the letter is served
 * below, and the rate with the one that the samples reckon with.
 */
const GUIDE = `<h3>${SUBSIDY_YEAR}年度林业贷款贴息申请须知</h3>
  <p>贷款用于营造林、林下经济或林产品加工，并在本年度内支付了利息的个人和机构，可以申请贴息。</p>
  <h4>贴息标准</h4>
  <p>年贴息率为3%，按贴息年度内的实际结息天数计算。</p>
  <h4>需要准备的材料</h4>
  <ol><li>身份证正反面，机构另需营业执照</li><li>征信报告、贷款贴息补助承诺书</li>
  <li>借款合同、借款用途佐证、验收报告</li><li>每笔借款的借款凭证和结息单</li>
  <li>委托他人办理的，另需经办人身份证和授权委托书</li></ol>
  <p><a href="../images/subsidy-promise.txt">下载《贷款贴息补助承诺书》</a></p>`

const PROMISE_LETTER = `贷款贴息补助承诺书

本人（本机构）＿＿＿＿＿＿承诺：所申请的贷款全部用于林业项目，未重复申领其他财政贴息。

承诺人（签章）：
日期：
`

export const subsidyRegister: Subject = {
  paths: {
    [`${FINANCE_FILES}/anon/getDiscountSetting`]: () => ({ applicationGuide: GUIDE }),
    // A full Response and not a plain value, because the content type has to name the charset;
    // without it a browser might misread the Chinese text.
    [`${FINANCE_FILES}/images/subsidy-promise.txt`]: () =>
      new Response(PROMISE_LETTER, { headers: { 'content-type': 'text/plain; charset=utf-8' } }),
    [`${FINANCE_FILES}/anon/contractNoCheck`]: ({ contractNo }, { member }) =>
      registeredContract(contractNo, member.FIRMID),
  },
}
