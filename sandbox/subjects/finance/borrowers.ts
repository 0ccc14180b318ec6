/** What members have told the finance service about themselves before they apply for a loan. */
import { midnightOf } from '../../days.ts'
import { Refusal, remembered, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { FINANCE_ADMIN, innerSuccess } from './financeReplies.ts'

/** In the parts, and under the names, in which it is read. */
interface BorrowerProfile {
  /**
   * A person fills the first two parts and a company the last two.
   */
  userDetail?: Params
  userFamily?: Params[]
  company?: Params
  companyManager?: Params[]
}

/**
 * Keyed by FIRMID. Members without an entry get one when they first save.
 */
const profiles = remembered<Record<string, BorrowerProfile>>(() => ({
  '38600001': {
    userDetail: {
      gender: '男',
      post: '务农',
      workUnit: '松源镇桥头村青山家庭林场',
      fkPostName: '农民技术员',
      fkHealth: '402840a16b97c4a5016b97dc32f30004',
      fkEducation: '3',
      fkAnnualIncome: '402840a16d6d23e4016d6de41a3f003c',
      fkPoliticalOutlook: '402840a16b979e47016b97a5bd9c0007',
      fkFamilyRelationship: '402840a16b979e47016b97a38b110004',
      workNumber: '2',
      studyNumber: '1',
      areaCity: '580100',
      areaCounty: '580102',
      mailAddress: '松源镇桥头村12号',
    },
    userFamily: [
      {
        familyName: '吴晓梅',
        familyRelationship: '夫妻',
        familyIdentity: '580102199010090049',
        familyAddress: '松溪县绿岭林业专业合作社',
        familyPost: '会计',
        annualIncome: '6',
      },
    ],
  },
  '38600002': {
    company: {
      organizationType: '9',
      userName: '吴晓梅',
      userIdentity: '580102199010090049',
      userRmail: 'lvling@example.com',
      registerDate: midnightOf('2016-03-18'),
      approvalDate: midnightOf('2016-03-18'),
      approvalEndDate: midnightOf('2046-03-17'),
      manageState: '存续',
      registerOrg: '松溪县市场监督管理局',
      areaCity: '580100',
      areaCounty: '580102',
      companyAddress: '竹口镇黄田村文化路8号',
      registerCapital: '500',
      paidUpCapital: '320',
      businessScope: '林木种植与抚育，毛竹、油茶的收购和销售，林下食用菌栽培。',
    },
    companyManager: [
      {
        companyManagerId: '801',
        name: '赵长林',
        identity: '580102197909230012',
        post: '理事长',
        annualIncome: '18',
      },
    ],
  },
}))

/** The account's own data, whatever the profile says: insurance and subsidy forms start from it. */
export function userBaseInfo({ FIRMID, FIRMKIND, FIRMNAME, MOVETEL, profile }: Member): Params {
  // Kind "0" is a person, whose CARDID is an identity number; for others the same field is sent as
  // the social credit code, next to the representative's name and number.
  const account = { userId: FIRMID, userMobilePhone: MOVETEL }
  if (FIRMKIND === '0') return { ...account, userName: FIRMNAME, userIdentity: profile.CARDID }
  return {
    ...account,
    organizationName: FIRMNAME,
    userSocialCreditCode: profile.CARDID,
    representativeName: profile.RIGHTPERSON,
    representativeIdentity: profile.RIGHTCARDID,
  }
}

/** The fields that are sent under another name than they are read. */
const DETAIL_READ_AS = {
  zc: 'fkPostName',
  health: 'fkHealth',
  edu: 'fkEducation',
  income: 'fkAnnualIncome',
  zzmm: 'fkPoliticalOutlook',
  jtgx: 'fkFamilyRelationship',
}
const FAMILY_READ_AS = {
  relationShip: 'familyRelationship',
  idCard: 'familyIdentity',
  org: 'familyAddress',
  post: 'familyPost',
}
/**
 * Managers differ in this one name; their other fields are kept as sent.
 */
const MANAGER_READ_AS = { memberName: 'name' }

/** A row that was read before comes back with both names; the one under which it is sent counts. */
function asRead(sent: Params, names: Record<string, string>): Params {
  // Works on a copy and leaves the request's own object alone. For example, { zc: "A", fkPostName:
  // "B" } becomes { fkPostName: "A" }.
  const record = { ...sent }
  for (const [sentAs, readAs] of Object.entries(names)) {
    // Overwrites even when the sent name is absent, so the read name is then undefined whatever
    // the row carried.
    record[readAs] = sent[sentAs]
    delete record[sentAs]
  }
  return record
}

/**
 * Rows travel as JSON text within a field. A missing or empty field is refused, but "[]" passes as
 * a list without rows.
 */
function rowsAsRead(json: unknown, names: Record<string, string>): Params[] {
  if (!json) throw new Refusal('资料不完整')
  return (JSON.parse(String(json)) as Params[]).map((row) => asRead(row, names))
}

/**
 * Replaces the member's whole entry and merges nothing: parts that the caller leaves out are gone
 * afterwards. Since the rows are parsed before this is called, a refusal over them leaves the old
 * profile untouched.
 */
function keep({ FIRMID }: Member, profile: BorrowerProfile) {
  profiles.value[FIRMID] = profile
  return success({ code: 1 })
}

export const borrowers: Subject = {
  paths: {
    [`${FINANCE_ADMIN}/loanSelectCompany`]: (_, { member }) => {
      const saved = profiles.value[member.FIRMID]
      // A member counts as known with a saved profile or just a CARDID. In the second case `saved`
      // is undefined, spreading it adds nothing, and the reply holds userBaseInfo alone. With
      // neither, the reply carries null.
      const isKnown = saved || member.profile.CARDID
      return innerSuccess(isKnown ? { ...saved, userBaseInfo: userBaseInfo(member) } : null)
    },
    // The family rows are taken out first; every other field sent belongs to the person's own
    // details.
    [`${FINANCE_ADMIN}/loanSavePerson`]: ({ family, ...detail }, { member }) =>
      keep(member, {
        userDetail: asRead(detail, DETAIL_READ_AS),
        userFamily: rowsAsRead(family, FAMILY_READ_AS),
      }),
    // Company fields are read under the names they are sent with, so only the managers' rows need
    // renaming.
    [`${FINANCE_ADMIN}/loanSaveCompany`]: ({ companyMembers, ...company }, { member }) =>
      keep(member, { company, companyManager: rowsAsRead(companyMembers, MANAGER_READ_AS) }),
  },
}
