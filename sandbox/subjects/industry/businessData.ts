/** What organisations report about their business: one report for each unit and year. */
import { rememberedLists, saveRow, success } from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { associationsOf } from '../social/associations.ts'

/**
 * The reports belong to the second sample member, so the order of `sampleMembers` matters here.
 * The `!` only quiets the compiler: with fewer than two members, loading this module would fail.
 */
const { FIRMID, FIRMNAME, profile } = sampleMembers[1]!

/**
 * `age` counts years back from last year: 801 is last year's report with 48 employees, 802 the
 * year before with 42, 803 has 36. Only the newest has `isReport` "2".
 */
const reportsOf = rememberedLists(() => ({
  [FIRMID]: ['2360.5', '1985', '1620'].map((previousYearIncome, age) => ({
    economyId: String(801 + age),
    unitName: FIRMNAME,
    unitCreditCode: profile.CARDID,
    economyYear: String(new Date().getFullYear() - 1 - age),
    isReport: age === 0 ? '2' : '1',
    industryType: '2',
    employCount: String(48 - age * 6),
    baseType: '2',
    productName: '毛竹、黄精',
    previousYearIncome,
    previousYearOutput: String(5200 - age * 700),
    previousYearSales: String(2100 - age * 330),
    resourceConsumption: String(6100 - age * 800),
  })),
}))

/**
 * The name is looked up on each reading and not stored with the report. It is undefined for a unit
 * without an association.
 */
const withAssociation = (report: Params) => ({
  ...report,
  associationName: associationsOf(report.unitCreditCode)[0]?.associationName,
})

const list: Answer = ({ economyId, pageNum, pageSize }, { member }) => {
  // Without an `economyId` all reports of the member are listed, latest year first.
  const found = reportsOf(member)
    .filter((report) => !economyId || report.economyId === economyId)
    .toSorted((one, other) => other.economyYear - one.economyYear)
  return recordsPage(found.map(withAssociation), pageNum, pageSize)
}

const save: Answer = (sent, { member }) => {
  const reports = reportsOf(member)
  // A unit has one report a year, and credit code and year together identify it.
  const ofThatYear = reports.find(
    (each) => each.unitCreditCode === sent.unitCreditCode && each.economyYear === sent.economyYear,
  )
  // Moving a report to a year that another one holds is refused: 802 can't take the year of 801,
  // but can be saved again under its own.
  if (sent.economyId && ofThatYear && ofThatYear.economyId !== sent.economyId) {
    return success({ code: 500, msg: `${sent.economyYear}年度的经营数据已填报` })
  }
  // A report sent without an id replaces the one already there for that year, instead of adding a
  // second.
  const economyId = sent.economyId || ofThatYear?.economyId
  // `isReport` stands last so that it wins over any value that was sent.
  saveRow(reports, 'economyId', { ...sent, economyId, isReport: '1' })
  return success({ code: 0, msg: '操作成功' })
}

const FOREST_RIGHT = '/platform/api/vemra-admin/keldo/forestRight'

export const businessData: Subject = {
  paths: {
    [`${FOREST_RIGHT}/yearMemberEconomyDataListByThirdList`]: list,
    [`${FOREST_RIGHT}/saveEconomyDataByThird`]: save,
  },
}
