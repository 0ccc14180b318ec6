/** The associations that the sandbox starts with, their members and their briefs. */
import { dateFromNow, timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { placeNamed } from '../../places.ts'
import { sampleOrganisations, samplePeople } from '../industry/sampleIndustry.ts'
import { sampleMembers } from '../members/sampleMembers.ts'

const TRADES = ['油茶产业', '木材加工', '花卉苗木', '森林康养', '食用菌']
const CITIES = ['云岭市', '临泽市', '翠屏市', '望山市']
/**
 * Two names and four cities times five trades make 22 associations. The position gives the id, so
 * a name put in earlier would shift the ids that the window, the agency and the sample
 * applications refer to.
 */
const NAMES = [
  '青禾省竹产业协会',
  '云岭市林下经济协会',
  ...CITIES.flatMap((city) => TRADES.map((trade) => `${city}${trade}协会`)),
]
const PICTURES = ['bamboo-forest', 'mushrooms', 'oil-tea', 'sawn-timber', 'nursery', 'forest-hotel']
const HEADS = ['许松年', '唐秀兰', '高远', '欧阳林海']

/** The second one has neither a place on the map nor a charter. */
const WITHOUT_PLACE = 2

/**
 * Makes new objects at each call, so the register and the runners' records can change apart from
 * each other.
 */
export const sampleAssociations = (): Params[] => NAMES.map(associationOf)

function associationOf(associationName: string, index: number): Params {
  const associationId = index + 1
  // Gets the whole name, which begins with its place. The `!` relies on `placeNamed` finding that
  // place, so a new name has to contain a known one.
  const place = placeNamed(associationName)!
  // Wraps round the six pictures: for index 4, offset 3 gives 7 % 6 = 1, 'mushrooms'. Offsets 0
  // and 3 cannot meet, so an association shows two different pictures.
  const picture = (offset: number) => `sample-${PICTURES[(index + offset) % PICTURES.length]}`
  const isComplete = associationId !== WITHOUT_PLACE
  return {
    associationId,
    associationName,
    managerOrgan: `${place.name}民政部门`,
    supervisorUnit: `${place.name}林业局`,
    creditCode: `51580000MJQH${String(associationId).padStart(5, '0')}X`,
    establishTime: dateFromNow(-4000 + index * 131),
    statutoryPerson: HEADS[index % HEADS.length],
    enterpriseSize: index === 0 ? '0' : '1',
    officeTel: `0580-62100${String(associationId).padStart(2, '0')}`,
    linkman: '沈秋实',
    linkmanPhone: '13800000031',
    associationAddr: `${place.name}林业路${associationId + 10}号`,
    associationLocation: isComplete ? place.point.join() : '',
    myFileIds1: `${picture(0)},${picture(3)}`,
    myFileIds2: isComplete ? 'sample-licence' : '',
    associationIntroduce: `<p>${associationName}由种植、加工和经营单位自愿组成，是<b>非营利性</b>的行业组织。</p>`,
    businessScope: '行业自律、技术培训、信息交流、品牌推广。',
    associationOrg: '<p>会员代表大会、理事会、监事会；秘书处设综合部和会员部。</p>',
  }
}

/** The first association has fifteen members; the cooperative belongs to the second one too. */
export function sampleMemberships(): Params[] {
  // Taken by position: the second sample member has to remain the cooperative.
  const { FIRMID, FIRMNAME, profile } = sampleMembers[1]!
  const cooperative = {
    firmid: FIRMID,
    unitName: FIRMNAME,
    unitCreditCode: profile.CARDID,
    firmKind: '1',
    contractPerson: profile.CONNPERSON,
    contractTel: profile.CONNPHONE,
    applyPosition: '3',
    regCapital: '500万元',
    legalPerson: profile.RIGHTPERSON,
    unitAddr: profile.ADDRESS,
    unitWebsite: 'https://lvling.example.com',
    unitEmail: profile.EMAIL,
  }
  // People come first, and organisations fill up to 14, which makes fifteen with the cooperative.
  // More sample people therefore mean fewer organisations. These rows have no `firmid`, so no
  // member's own list contains them.
  const others = [
    ...samplePeople.map(({ forestryIndustryName, idCard }) => [forestryIndustryName, idCard, '0']),
    ...sampleOrganisations
      .slice(0, 14 - samplePeople.length)
      .map((each) => [each.organizationName, each.unifiedSocialCreditCode, '1']),
  ].map(([unitName, unitCreditCode, firmKind]) => ({ unitName, unitCreditCode, firmKind }))
  // A membership is one row for each association, so the cooperative appears twice with the same
  // `firmid`.
  const rows = [
    { ...cooperative, associationId: 1 },
    { ...cooperative, associationId: 2 },
    ...others.map((member) => ({ ...member, associationId: 1 })),
  ]
  const approved = rows.map((row) => ({ ...row, auditStatus: 2 }))
  // Ids run on from 601 over both lists, with the cooperative at 601 and 602. They are given last,
  // so another member in the first list moves the ids of the applications behind it.
  return [...approved, ...sampleApplications()].map((row, index) => ({ ...row, id: 601 + index }))
}

/** The association that the sample agency runs. */
export const SAMPLE_RUN_BY_AGENCY = 3

/** The first member has an application in every state, and so has the agency's association. */
function sampleApplications(): Params[] {
  // The first sample member has to be a person, since the rows made from it carry kind '0'.
  const { FIRMID, FIRMNAME, MOVETEL, profile } = sampleMembers[0]!
  const person = {
    firmid: FIRMID,
    firmKind: '0',
    unitName: FIRMNAME,
    unitCreditCode: profile.CARDID,
    certificateType: '1',
    certificateNumber: profile.CARDID,
    contractPerson: '桥头村家庭林场',
    contractTel: MOVETEL,
    applyPosition: '4',
    unitIntroduce: '经营杉木和油茶二十年。',
  }
  // Takes the person's remaining fields as they are and replaces what identifies the applicant.
  // Credit code and certificate get the same number, as `apply` does when no credit code is sent.
  const neighbour = (firmid: string, unitName: string, number: string) => ({
    ...person,
    associationId: SAMPLE_RUN_BY_AGENCY,
    firmid,
    unitName,
    contractTel: '13800000041',
    unitCreditCode: number,
    certificateNumber: number,
  })
  // Carries state and reason together, so that a rejected sample has a remark to show.
  const rejected = { auditStatus: 3, auditRemark: '经营范围与本协会不符' }
  return [
    { ...person, associationId: SAMPLE_RUN_BY_AGENCY, auditStatus: 1 },
    { ...person, associationId: 4, auditStatus: 2 },
    { ...person, associationId: 5, ...rejected },
    { ...neighbour('38700101', '叶茂生', '580102197608140013'), auditStatus: 2 },
    { ...neighbour('38700102', '吴春芽', '580102199010090049'), ...rejected },
  ]
}

const BRIEFS = [
  '冬季竹林抚育技术培训班结业',
  '协会组团参加全省林产品博览会',
  '第三季度毛竹收购价格分析',
  '“以竹代塑”产品目录征集通知',
  '三届二次理事会召开',
  '竹笋采收安全提示',
  '新会员名单公告',
]

/**
 * Newest first: the offsets run from -3 by twelves to -75 for the seventh brief. They all belong
 * to association 1, so the others answer with an empty list.
 */
export const sampleBriefs = (): Params[] =>
  BRIEFS.map((noteTitle, index) => ({
    id: 701 + index,
    associationId: 1,
    noteTitle,
    createTime: timeFromNow(-3 - index * 12),
    noteContent: `<p>${noteTitle}。来自各市县的会员单位参加，并就下一步工作交换了意见。</p><p>详细资料可向协会秘书处索取。</p>`,
  }))
