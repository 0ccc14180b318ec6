/** What the industry services keep about the sample members, and a few published entries of others. */
import type { Params } from '../../frame.ts'
import { pictureAddress, SAMPLE_VIDEO_ADDRESS } from '../platform/samplePictures.ts'
import { asIndustryRecord, sampleOrganisations } from './sampleIndustry.ts'

/**
 * Builds the starting industry records once, when the module loads: a person (id 501), a
 * cooperative (502), three applications derived from the cooperative (503 to 505) and two entries
 * derived from the sample organisations (511 and 512). sampleIndustryRecords hands out a deep copy
 * on each call, so a caller can change its records without touching these constants. The ids are
 * set by hand or by position, and a new record needs one outside those ranges.
 */
const person = {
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
}

/**
 * Also the base of the applications, so a field added here appears on them too unless it is
 * overridden there. They share its creditCode and firmid; a search that takes the first match
 * finds this record, because it comes before them in the exported list.
 */
const cooperative = {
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
  logoPic: pictureAddress('logo-绿岭'),
  creditPic: pictureAddress('licence'),
  linkmanIdCardFront: pictureAddress('idcard-front'),
  linkmanIdCardBack: pictureAddress('idcard-back'),
  attachment: pictureAddress('licence'),
  unitZipCode: '580102',
  isGuiShang: '1',
  type: 3,
  auditStatus: 2,
  isShow: '1',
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
}

/** The cooperative's further applications: a draft, one under review, a rejected one. */
const applications = [
  { forestryIndustryName: '绿岭竹海森林康养基地', type: 2, organizationType: '1', auditStatus: 0 },
  { forestryIndustryName: '绿岭黄精产业示范园', type: 3, organizationType: '2', auditStatus: 1 },
  {
    forestryIndustryName: '绿岭竹制品加工厂',
    type: 1,
    organizationType: '0',
    auditStatus: 3,
    auditRemark: '申请表未加盖公章',
  },
].map((each, index) => ({ ...cooperative, ...each, id: 503 + index, isShow: '0' }))

/**
 * The fields after the spread win over what asIndustryRecord gives. Position 0 becomes id 511 with
 * the sample video, position 1 becomes id 512 with an empty video address.
 */
const published = [sampleOrganisations[2]!, sampleOrganisations[4]!].map((organisation, index) => ({
  ...asIndustryRecord(organisation),
  id: 511 + index,
  type: 1,
  logoPic: pictureAddress(index ? 'sawn-timber' : 'processing-plant'),
  organizationVideo: index ? '' : SAMPLE_VIDEO_ADDRESS,
  auditStatus: 2,
  isShow: '1',
}))

/**
 * structuredClone keeps references that are shared inside the array, so within one copy the
 * cooperative and its applications still point to the same forestryFamilyRelationList.
 */
export const sampleIndustryRecords = (): Params[] =>
  structuredClone([person, cooperative, ...applications, ...published])
