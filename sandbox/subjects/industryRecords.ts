/** What the industry services keep about a member: one record each. */
import { remembered, success } from '../frame.ts'
import type { Params, Subject } from '../frame.ts'

/**
 * Keeps industry records in one remembered array and serves a lookup and a submission over it.
 * Both go through recordFor, which picks one key from the request and returns the first record
 * that matches. A submission is filed under the number of the member making the request, changing
 * that member's record in place or appending one. The staff directory's edit path only
 * acknowledges the request and leaves the array alone.
 */
const records = remembered<Params[]>(() => [
  {
    id: 501,
    firmid: '38600001',
    firmkind: '0',
    forestryIndustryName: '林青山',
    idCard: '580102198504120039',
    linkmanPhone: '13800000001',
    unitEmail: 'qingshan@example.com',
    sex: '0',
    post: '0',
    education: '2',
    healthCondition: '0',
    politicalOutlook: '0',
    yearTotalIncome: '2',
    province: '青禾省',
    provinceCode: '58000000',
    city: '云岭市',
    cityCode: '58010000',
    area: '松溪县',
    areaCode: '58010200',
    forestryFamilyRelationList: [
      {
        familyMemberName: '林小溪',
        familyRelation: '1',
        familyMemberIdNumber: '',
        familyMemberUnit: '松溪县第一中学',
        familyMemberPost: '学生',
        familyMemberYearIncome: '0',
        familyMemberWorkNumber: '2',
        familyMemberStudyNumber: '1',
      },
    ],
  },
  {
    id: 502,
    firmid: '38600002',
    firmkind: '1',
    forestryIndustryName: '松溪县绿岭林业专业合作社',
    organizationName: '松溪县绿岭林业专业合作社',
    organizationType1: '9',
    organizationType: '2,3',
    enterpriseSize: '1',
    creditCode: '93580102MA0QHLY01L',
    legalPerson: '赵长林',
    legalPersonIdNumber: '580102197909230012',
    linkman: '吴晓梅',
    linkmanIdNumber: '580102199010090049',
    linkmanPhone: '13800000012',
    unitEmail: 'lvling@example.com',
    registeredCapital: '500万元',
    unitPreviousYearIncome: '2360.5',
    registrationDate: '2016-03-18',
    businessBeginDate: '2016-03-18',
    businessEndDate: '2046-03-17',
    businessStatus: '1',
    registerAuthority: '松溪县市场监督管理局',
    webUrl: 'https://lvling.example.com',
    unitAddress: '竹口镇黄田村文化路8号',
    businessScope: '杉木、毛竹种植与销售；林下中药材种植；林业技术服务',
    companyDetail: '合作社现有社员126户，经营林地1.8万亩，以毛竹和林下黄精为主。',
    logoPic: '/platform/files/SAMPLE/203.svg',
    province: '青禾省',
    provinceCode: '58000000',
    city: '云岭市',
    cityCode: '58010000',
    area: '松溪县',
    areaCode: '58010200',
    forestryFamilyRelationList: [
      {
        companyExecutivesName: '赵长林',
        companyExecutivesIdNumber: '580102197909230012',
        companyExecutivesYearIncome: '18',
        companyExecutivesPost: '3',
      },
    ],
  },
])

/** An organisation is looked up by its credit code, a person by member or identity number. */
const LOOKUP_KEYS = ['creditCode', 'firmid', 'idCard']

/**
 * The result is the stored object itself, not a copy, which is what lets keep change a record
 * through it.
 */
function recordFor(wanted: Params): Params | undefined {
  // The first key with a non-empty value decides alone. A request with both creditCode and firmid
  // is searched by creditCode, and a miss there does not fall back to firmid.
  const key = LOOKUP_KEYS.find((each) => wanted[each])
  // The wanted value is turned into a string because the comparison is strict and the records hold
  // strings. A person has no creditCode, so that key cannot match one.
  return key ? records.value.find((record) => record[key] === String(wanted[key])) : undefined
}

/**
 * Merges at the top level only: a list such as forestryFamilyRelationList is replaced whole, while
 * fields that were not sent keep their stored values.
 */
function keep(sent: Params, firmid: string): void {
  const known = recordFor({ firmid })
  // firmid comes last so that a firmid in the submission cannot move the record to another member.
  // The new record below follows the same order, and has an id only if one was sent.
  if (known) Object.assign(known, sent, { firmid })
  else records.value.push({ ...sent, firmid })
}

const INDUSTRY = '/platform/api/vemra-admin/front/qxservercoreForestryIndustry'

export const industryRecords: Subject = {
  paths: {
    // No match is still answered as a success, with undefined as its data.
    [`${INDUSTRY}/queryForestryIndustryById`]: (wanted) => success(recordFor(wanted)),
    // keep returns nothing, so the reply carries no data; the call is nested only to run before
    // the reply is made.
    [`${INDUSTRY}/confirmSubmitC`]: (sent, { member }) => success(keep(sent, member.FIRMID)),
    // The directory of organisations is kept by staff, who see the change as a proposal.
    '/platform/keldo-industry-api/industry/sfOrganization/editByUnifiedSocialCreditCode': () =>
      success(),
  },
}
