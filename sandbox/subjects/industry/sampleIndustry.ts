/** The organisations of the industry directory, and people who belong to an association. */
import type { Params } from '../../frame.ts'
import { chainOf, placeNamed } from '../../places.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { pictureAddress } from '../platform/samplePictures.ts'

/**
 * The lists have 8, 9 and 5 entries, without a common divisor between any two. Walking them side
 * by side repeats a pair of county and brand only after 72 organisations, more than the 51 made
 * here, so all names differ. Each county must be a place that `regionOf` can find.
 */
const COUNTIES = ['松溪县', '茶坪县', '杉口县', '芦洲县', '竹海县', '长丰县', '南坡县', '石塘县']
const BRANDS = ['万岭', '青峰', '云杉', '绿源', '百川', '丰林', '翠微', '松涛', '森海']
const HEADS = ['李茂林', '王春华', '张远山', '刘青', '司马长松']

/** By kind: what its organisations are called, and how many there are of each size class. */
const KINDS: [endings: string[], national: number, provincial: number][] = [
  [['竹业有限公司', '木业股份有限公司', '油茶科技有限公司'], 25, 6],
  [['森林康养基地'], 3, 4],
  [['林业产业示范园区'], 2, 3],
  [['林下种养专业合作社'], 3, 5],
]

/**
 * Within a kind the national ones come first, with size "0", then the provincial ones with "1".
 * The first kind has 25 and 6 of them and takes its three endings in turn. The place of a kind in
 * `KINDS` is its `organizationType`.
 */
const places = KINDS.flatMap(([endings, national, provincial], kind) =>
  Array.from({ length: national + provincial }, (_, nth) => ({
    ending: endings[nth % endings.length]!,
    organizationType: String(kind),
    enterpriseSize: nth < national ? '0' : '1',
  })),
)

/**
 * `index` runs on across the kinds and drives all the variety. At index 10 the county is the
 * third, the brand the second and the head the first again, and the credit code contains 1011.
 * Every seventh organisation lacks a logo and every second a web site, so that both gaps occur in
 * the lists.
 */
const strangers = places.map(({ ending, ...place }, index): Params => {
  const [county, brand] = [COUNTIES[index % COUNTIES.length]!, BRANDS[index % BRANDS.length]!]
  return {
    ...place,
    organizationName: county + brand + ending,
    unifiedSocialCreditCode: `91580100MA0QH${String(1001 + index)}K`,
    legalRepresentative: HEADS[index % HEADS.length],
    logoPic: index % 7 === 6 ? '' : pictureAddress(`logo-${brand}`),
    contacts: '孙小满',
    contactNumber: `1380000${2001 + index}`,
    address: `${county}迎宾路${index + 1}号`,
    website: index % 2 ? '' : `https://firm${index + 1}.example.com`,
  }
})

/** The two sample organisations are listed in every kind, so that their approved entries can show. */
const ofMembers = sampleMembers
  .filter(({ FIRMKIND }) => FIRMKIND === '1')
  .map(({ FIRMID, FIRMNAME, profile }) => ({
    firmid: FIRMID,
    organizationType: '0,1,2,3',
    enterpriseSize: '1',
    organizationName: FIRMNAME,
    unifiedSocialCreditCode: profile.CARDID,
    legalRepresentative: profile.RIGHTPERSON,
    logoPic: '',
    contacts: profile.CONNPERSON,
    contactNumber: profile.CONNPHONE,
    address: profile.ADDRESS,
    website: profile.WEBADDRESS,
  }))

/**
 * Ids follow the place in the joined list: the 51 made-up organisations get 4001 to 4051, those of
 * the sample members follow from 4052. Changing the counts in `KINDS` therefore moves the ids of
 * the members' entries.
 */
export const sampleOrganisations: Params[] = [...strangers, ...ofMembers].map((each, index) => ({
  ...each,
  organizationId: 4001 + index,
  // Here "0" is yes.
  isGuiShang: index % 3 === 2 ? '1' : '0',
  registeredCapital: String(500 + index * 120),
  previousYearIncome: String(860 + index * 215),
}))

/**
 * The text has to contain a place that `placeNamed` knows, as the `!` checks nothing at run time.
 * This holds for the made-up names, which begin with their county; the name of a sample
 * organisation needs one as well.
 */
function regionOf(address: string) {
  // The chain is read from the largest area to the smallest.
  const [province, city, area] = chainOf(placeNamed(address)!).map(({ name }) => name)
  return { province, city, area }
}

/** An organisation of the directory as the industry services would describe it. */
export function asIndustryRecord(organisation: Params): Params {
  // The name serves twice, as `organizationName` and as `forestryIndustryName`, and also yields
  // the region. `isGuiShang` is turned round on the way, since "1" is yes in a record: "0" in the
  // directory becomes "1" here. `firmid` stays undefined for organisations that are no sample
  // member, which keeps them visible to everyone in `lookUp`.
  const { organizationName, legalRepresentative } = organisation
  return {
    ...regionOf(organizationName),
    firmid: organisation.firmid,
    firmkind: '1',
    organizationName,
    forestryIndustryName: organizationName,
    organizationType: organisation.organizationType,
    organizationType1: '7',
    enterpriseSize: organisation.enterpriseSize,
    isGuiShang: organisation.isGuiShang === '0' ? '1' : '0',
    creditCode: organisation.unifiedSocialCreditCode,
    logoPic: organisation.logoPic,
    legalPerson: legalRepresentative,
    legalPersonIdNumber: '580102197506150018',
    linkman: organisation.contacts,
    linkmanPhone: organisation.contactNumber,
    unitEmail: 'office@example.com',
    unitAddress: organisation.address,
    webUrl: organisation.website,
    registeredCapital: organisation.registeredCapital,
    unitPreviousYearIncome: organisation.previousYearIncome,
    registrationDate: '2012-05-08',
    businessBeginDate: '2012-05-08',
    businessEndDate: '2042-05-07',
    businessStatus: '1',
    registerAuthority: '青禾省市场监督管理局',
    businessScope: '林木培育；林产品加工与销售；林业技术服务。',
    companyDetail: `<p>${organizationName}以“企业＋基地＋农户”的方式经营，带动周边林农<b>三百余户</b>。</p>`,
    forestryFamilyRelationList: [
      {
        companyExecutivesName: legalRepresentative,
        companyExecutivesIdNumber: '580102197506150018',
        companyExecutivesYearIncome: '24',
        companyExecutivesPost: '3',
      },
    ],
  }
}

/**
 * These people have neither a credit code nor a `firmid`, so `lookUp` can find them by identity
 * number only. `firmkind` "0" marks them as persons. The county supplies the region, the name of
 * the work unit and the school, and the relative's name starts with the first character of the
 * person's own.
 */
export const samplePeople: Params[] = [
  ['郑竹生', '580102197803120014', '0', '松溪县'],
  ['黄桂英', '580302198211050025', '1', '竹海县'],
].map(([forestryIndustryName, idCard, sex, county], index) => ({
  ...regionOf(county!),
  firmkind: '0',
  forestryIndustryName,
  idCard,
  sex,
  unitName: `${county}青竹家庭林场`,
  linkmanPhone: `1380000004${index}`,
  post: '0',
  technicalTitle: '林业技术员',
  healthCondition: '0',
  education: '3',
  yearTotalIncome: '2',
  politicalOutlook: '0',
  forestryFamilyRelationList: [
    {
      familyMemberName: `${forestryIndustryName![0]}小笋`,
      familyRelation: sex === '0' ? '0' : '2',
      familyMemberIdNumber: '580102200609010016',
      familyMemberUnit: `${county}第一高级中学`,
      familyMemberPost: '学生',
      familyMemberYearIncome: '0',
      familyMemberWorkNumber: '2',
      familyMemberStudyNumber: '1',
    },
  ],
}))
