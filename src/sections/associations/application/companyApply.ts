/** An organisation's application for membership. It is the same whatever the page was opened for. */
import { unlessRefused } from '@/common/answers'
import { isOnlySpace } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { endFailure, isOutcomeKnown, tellInDialog } from '@/common/failures'
import { emptyTexts } from '@/common/records'
import { unset } from '@/components/form/checks'
import type { Enterprise } from '@/sections/industry/enterpriseRecord'
import { BASE_TYPES, incomeOf } from '@/sections/industry/reports/businessReport'
import type { EconomicData } from '@/sections/industry/reports/businessReport'
import { accountIfKnown } from '@/sections/profile/storedAccount'
import type { AccountDetail } from '@/services/account'
import { $mallR386 } from '@/services/market'
import {
  choiceOf,
  earlierApplication,
  FIRST_CHOICE,
  sendApplication,
  takenFrom,
} from './application'
import type { Application, ApplicationKind } from './application'
import { companyCards, ECONOMIC_FIELDS, HONOURS, INDUSTRY_TYPES } from './companyRows'

/**
 * This list and the next serve twice: `fresh` starts their fields as empty texts and `fromEarlier`
 * copies them, so a field added here takes part in both.
 */
const NAMES = ['unitCreditCode', 'unitName'] as const
const PARTICULARS = [
  'regCapital',
  'legalPerson',
  'legalTel',
  'contractPerson',
  'contractTel',
  'unitAddr',
  'addrPostcode',
  'unitWebsite',
  'unitEmail',
  'unitScope',
  'unitIntroduce',
] as const

/** What an organisation's form always has. */
interface CompanyForm extends Application {
  /**
   * `prefill` and `send` read both fields without asking whether they are there, so `fresh` must
   * go on supplying them.
   */
  unitCreditCode: string
  cyMemberEconomyDataHis: EconomicData
}

/** A stored record goes back with whatever else it carries. */
function economicRecord(stored?: EconomicData | null): EconomicData {
  // The order counts: stored values replace the empty texts, and the two codes come last, so that
  // a missing or unknown one becomes the first choice.
  return {
    ...emptyTexts(ECONOMIC_FIELDS),
    ...stored,
    industryType: choiceOf(INDUSTRY_TYPES, stored?.industryType),
    baseType: choiceOf(BASE_TYPES, stored?.baseType),
  }
}

/**
 * The result is assigned over a fresh form, so what the account lacks must be an empty text;
 * undefined would replace the one already there.
 */
const fromAccount = (account: AccountDetail): Application => ({
  unitEmail: account.EMAIL ?? '',
  unitCreditCode: account.idNumber ?? '',
  unitName: account.FIRMNAME ?? '',
  legalPerson: account.RIGHTPERSON ?? '',
  contractPerson: account.CONNPERSON ?? '',
  contractTel: account.MOVETEL ?? '',
  unitAddr: account.ADDRESS ?? '',
  unitWebsite: account.WEBADDRESS ?? '',
})

/**
 * Fields that the earlier application lacks come out empty and so replace what the account has
 * filled in.
 */
const fromEarlier = (earlier: Application) => ({
  ...takenFrom(earlier, [...NAMES, ...PARTICULARS, 'otherHonor', 'otherEmploy']),
  unitHonor: choiceOf(HONOURS, earlier.unitHonor),
  cyMemberEconomyDataHis: economicRecord(earlier.cyMemberEconomyDataHis),
})

/**
 * Later sources win: the account, then the earlier application, then the register's income. The
 * account has to come first, because its credit code is what the register is asked about.
 */
async function prefill(form: CompanyForm, associationId: Code): Promise<void> {
  Object.assign(form, fromAccount(await accountIfKnown()))
  // A failed question to the register ends as undefined and the form still opens, whereas a
  // failure to load the earlier application rejects the whole prefill.
  const [income, earlier] = await Promise.all([
    incomeOf(form.unitCreditCode).catch(endFailure),
    associationId ? earlierApplication(associationId) : undefined,
  ])
  if (earlier) Object.assign(form, fromEarlier(earlier))
  // Read only now: the assignment above may have put a new economic record into the form, and the
  // income must go into that one.
  const figures = form.cyMemberEconomyDataHis
  if (income) figures.previousYearIncome = income
  // Undefined means that the register didn't answer. If the form then shows 700 from the earlier
  // application, 700 is noted here; after any answer, even an empty one, the note is an empty
  // text.
  form.unreadIncome = income === undefined ? figures.previousYearIncome : ''
}

/** `unreadIncome` is what the form opened with in place of an income that the register didn't tell. */
async function send({ unreadIncome, ...form }: CompanyForm): Promise<void> {
  // A refusal rejects here, before anything is written to the register. `unreadIncome` has been
  // taken out of `form` and so stays out of the JSON text.
  await sendApplication(form, '请重试')
  const unitPreviousYearIncome = form.cyMemberEconomyDataHis.previousYearIncome
  // An income that was merely carried over is not passed off as news: with 700 noted, an unchanged
  // 700 stops here and 800 goes on.
  if (isOnlySpace(unitPreviousYearIncome) || same(unitPreviousYearIncome, unreadIncome)) return
  const income: Enterprise = { creditCode: form.unitCreditCode, unitPreviousYearIncome }
  // The application is in by now: a failure here must not have it sent again.
  await unlessRefused($mallR386.updateUnitPreviousYearIncomeByCreditCode(income)).catch((reason) =>
    tellInDialog(
      isOutcomeKnown(reason)
        ? '申请已提交，上年度经营收入未能同步'
        : '申请已提交，未能确认上年度经营收入是否已同步',
    ),
  )
}

export const companyApply: ApplicationKind = {
  // Builds new nested objects on each call, so that no two forms share an economic record. The
  // empty `firmKind` is replaced by the member's own when the form is sent.
  fresh: () => ({
    ...emptyTexts(['associationId', 'associationName', ...NAMES]),
    applyPosition: FIRST_CHOICE,
    ...emptyTexts(['provinceCode', 'cityCode', 'areaCode', 'location', ...PARTICULARS]),
    unitHonor: FIRST_CHOICE,
    otherHonor: '',
    firmKind: '',
    cyMemberEconomyDataHis: economicRecord(),
    otherEmploy: '',
    address: [],
  }),
  prefill,
  cards: companyCards,
  // A prefilled association that is not among the choices counts as not chosen. Fields without an
  // entry here, such as the postcode, may stay empty.
  checks: (isListed) => [
    [() => !isListed(), '请选择协会', 'associationId'],
    [unset('unitName'), '请输入申请人名称'],
    [unset('unitCreditCode'), '请输入信用代码'],
    [unset('provinceCode'), '请选择坐落'],
    [unset('regCapital'), '请输入注册资本'],
    [unset('legalPerson'), '请输入法定代表人'],
    [unset('contractPerson'), '请输入联系人'],
    [unset('contractTel'), '请输入联系电话'],
    [unset('unitWebsite'), '请输入网址'],
    [unset('unitEmail'), '请输入邮箱'],
  ],
  canSend: () => true,
  send,
}
