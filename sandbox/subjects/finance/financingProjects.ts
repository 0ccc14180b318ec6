/** What members want to have financed. A project is public once the reviewers have approved it. */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered, rowWithId, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { areaNames } from '../platform/areas.ts'
import {
  FINANCE_ADMIN,
  FINANCE_FILES,
  innerSuccess,
  recordsPage,
  resultPage,
} from './financeReplies.ts'

/**
 * The states are numbers, and 2 and 3 also occur without a name: like 1, they can go on to
 * published or returned.
 */
const DRAFT = 0
const SUBMITTED = 1
const PUBLISHED = 4
const RETURNED = 5

const PURPOSES = [
  ['毛竹林丰产改造项目', '用于毛竹林劈山垦复、施肥和修建竹山便道。', 'bamboo-forest'],
  ['高产油茶示范基地建设', '用于油茶良种苗木、水肥一体化设施和三年管护。', 'oil-tea'],
  ['杉木大径材培育项目', '用于中幼林抚育间伐和林区道路维护。', 'fir-forest'],
  ['林下食用菌种植扩产', '用于新建菌棚、购置菌棒和冷藏设备。', 'mushrooms'],
  ['木材加工生产线技术改造', '用于更新烘干窑和锯切设备，补充流动资金。', 'processing-plant'],
  ['森林康养民宿二期工程', '用于客房改造、步道和污水处理设施建设。', 'forest-hotel'],
  ['珍贵树种苗圃建设', '用于苗圃整地、喷灌设施和种苗采购。', 'nursery'],
] as const

const SCALES = ['100万以下', '100万－300万', '300万－600万', '500万－1000万', '1000万以上']
const TERMS = ['6个月以下', '6个月－1年', '1年－3年', '3年－5年', '5年以上']

/** Those without a member number have published at the exchange's counter. */
const PARTIES = [
  ['38600001', '林青山', '580102198504120039', '580102'],
  ['38600002', '松溪县绿岭林业专业合作社', '93580102MA0QHLY01L', '580102'],
  ['', '竹海县万岭竹业有限公司', '91580302MA0QHWL03C', '580302'],
  ['', '长丰县金果油茶专业合作社', '93580303MA0QHJG04D', '580303'],
  ['', '南坡县飞云生态旅游有限公司', '91580402MA0QHFY05E', '580402'],
] as const

/**
 * The first number is a place in `PARTIES`, the second a state.
 */
type Seed = [party: number, type: number]

/**
 * Published stands first, and the draft and the other states follow.
 */
const EVERY_STATE = [4, 0, 1, 2, 3, 5]
/**
 * These make 50 projects: 36 published ones spread over the three parties without a member number,
 * then one of each state for the counter, one of each for the first member, and two for the
 * second.
 */
const SEEDS: Seed[] = [
  ...Array.from({ length: 36 }, (_, index): Seed => [2 + (index % 3), PUBLISHED]),
  // The counter also shows projects that are still on their way.
  ...EVERY_STATE.map((type, index): Seed => [2 + (index % 3), type]),
  ...EVERY_STATE.map((type): Seed => [0, type]),
  [1, DRAFT],
  [1, PUBLISHED],
]

/**
 * The place in the seeds picks everything that varies. Lists shorter than the seeds start over, so
 * the eighth project has the purpose of the first. The creation time grows with the index, from
 * -50 for the first to -1 for the last, which is why the reversed list is newest first.
 */
function projectOf([party, type]: Seed, index: number): Params {
  const [FIRMID, companyName, idNumber, areaCounty] = PARTIES[party]!
  const [name, use, picture] = PURPOSES[index % PURPOSES.length]!
  // The last of an area's names is the county's own, which starts the project's name and its
  // address.
  const county = areaNames(areaCounty).at(-1)
  return {
    financingId: String(6001 + index),
    FIRMID,
    type,
    financingProjectName: county + name,
    areaProvince: '58',
    areaCity: `${areaCounty.slice(0, 4)}00`,
    areaCounty,
    financingScale: SCALES[index % SCALES.length],
    financingTime: TERMS[(index * 2) % TERMS.length],
    use,
    companyName,
    idNumber,
    contact: '吴晓梅',
    phone: '13800000012',
    address: `${county}林场路${index + 1}号`,
    nature: '林木培育，林产品种植、加工与销售。',
    filefs: `/lyjr/np/attachdownload?attachId=/SAMPLE/${picture}.jpg`,
    creationTime: timeFromNow(index - SEEDS.length),
  }
}

/** Newest first. */
const projects = remembered(() => SEEDS.map(projectOf).toReversed())

/**
 * A project without a member number is public in any state, a draft included. For members'
 * projects only the published state counts.
 */
const publicProjects = () =>
  projects.value.filter(({ type, FIRMID }) => type === PUBLISHED || !FIRMID)
const projectsOf = (member: Member) =>
  projects.value.filter(({ FIRMID }) => FIRMID === member.FIRMID)

/**
 * The three states on the way share one step. Drafts, published and returned projects have none.
 */
const review = { next: PUBLISHED, refused: RETURNED }
const reviewers = procedure<Params>({
  address: '/sandbox/review-finance',
  rows: () => projects.value,
  idsOf: ({ financingId }) => [financingId],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'type',
  steps: { 1: review, 2: review, 3: review },
})

/**
 * Without a name to search for, the empty text matches every project. The type is kept as a number
 * but listed as text.
 */
function rowsOf(found: Params[], name = '') {
  return found
    .filter(({ financingProjectName = '' }) => financingProjectName.includes(name))
    .map((project) => ({
      FINANCING_ID: project.financingId,
      FINANCING_PROJECT_NAME: project.financingProjectName,
      COMPANY_NAME: project.companyName,
      FINANCING_SCALE: project.financingScale,
      FINANCING_TIME: project.financingTime,
      TYPE: String(project.type),
    }))
}

/** What a member has sent, as it is kept: theirs, and in no state that only reviewers can give. */
function asKept(sent: Params, { FIRMID }: Member): Params {
  // Forms may send the state as text. It is made a number because the comparisons with the states
  // are strict, and a missing one becomes NaN and is refused.
  const type = Number(sent.type)
  if (type !== DRAFT && type !== SUBMITTED) throw new Refusal('项目状态不正确')
  // Owner and state come after `sent`, so a member number sent along is overwritten.
  return { ...sent, FIRMID, type }
}

function handIn(project: Params) {
  // Drafts pass through here too, but the reviewers have no step for state 0, so a draft waits
  // until an edit sends it as 1.
  reviewers.handIn(project)
  return success()
}

export const financingProjects: Subject = {
  paths: {
    [`${FINANCE_FILES}/index/financingProjectPage`]: ({
      pageNo,
      pageSize,
      financingProjectName,
    }) => ({
      errorCode: '0',
      data: resultPage(rowsOf(publicProjects(), financingProjectName), pageNo, pageSize),
    }),
    // Members do not find their own unpublished projects here. Those are read through
    // `financingInfo`.
    [`${FINANCE_FILES}/anon/getFinancing`]: ({ id }) => {
      const project = rowWithId(publicProjects(), 'financingId', id)
      return { code: '1', data: { ...project, areaName: areaNames(project.areaCounty).join('') } }
    },

    [`${FINANCE_ADMIN}/financingList`]: ({ pageNo, pageSize, financingProjectName }, { member }) =>
      recordsPage(rowsOf(projectsOf(member), financingProjectName), pageNo, pageSize),
    [`${FINANCE_ADMIN}/financingInfo`]: ({ id }, { member }) =>
      innerSuccess(rowWithId(projectsOf(member), 'financingId', id)),
    // The new id and the creation time follow the sent fields, so neither can be set from outside.
    [`${FINANCE_ADMIN}/apply`]: (sent, { member }) => {
      const project = {
        ...asKept(sent, member),
        financingId: newId(),
        creationTime: timeFromNow(0),
      }
      // Adding at the front keeps the list newest first.
      projects.value.unshift(project)
      return handIn(project)
    },
    [`${FINANCE_ADMIN}/edit`]: (sent, { member }) => {
      // The search covers only the member's own projects, so the id of someone else's is not
      // found.
      const project = rowWithId(projectsOf(member), 'financingId', sent.financingId)
      // `asKept` runs before anything is assigned, so a refused state leaves the project
      // untouched. An accepted edit changes it in place and sets it to 0 or 1, which takes a
      // published project off the public list until it is approved again.
      return handIn(Object.assign(project, asKept(sent, member)))
    },
  },
}
