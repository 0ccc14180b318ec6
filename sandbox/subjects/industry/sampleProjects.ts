/** The investment projects that the sandbox starts with. */
import { dateFromNow, timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { chainOf, placeNamed } from '../../places.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { pictureAddress, SAMPLE_VIDEO_ADDRESS } from '../platform/samplePictures.ts'
import { projectTypes } from './projectTypes.ts'

/**
 * Turns a compact table of projects into full records. projectOf joins each row with its project
 * type, its place and the property values of that type, and derives ids, dates and amounts from
 * the row's position. The member taken here is the publisher of some rows, and the same name
 * decides later which records get a releaseUserId. Type and county names act as keys, so a row
 * must use names that the lookups know.
 */
const { FIRMID, FIRMNAME } = sampleMembers[1]!

/**
 * The type must be a projectTypeName and also a key of VALUES. A row without a state gets '1' in
 * projectOf.
 */
type Project = [
  name: string,
  place: string,
  type: string,
  picture: string,
  publisher: string,
  state?: string,
]

/**
 * The position of a row sets its id, amount and dates: the first is 3001, the thirteenth 3013. A
 * row inserted in the middle shifts the ids of those after it, so append new ones.
 */
const PROJECTS: Project[] = [
  ['松溪竹材精深加工园', '松溪县', '竹木加工', 'processing-plant', '松溪县工业园区管理委员会'],
  ['飞云瀑森林康养度假区', '南坡县', '森林康养', 'forest-hotel', '南坡县文化旅游局'],
  ['云雾高山茶庄园', '茶坪县', '特色种植', 'tea-garden', '茶坪县农业农村局'],
  ['万岭林下黄精种植基地', '竹海县', '林下经济', 'bamboo-forest', '竹海县万岭竹业有限公司'],
  ['芦洲湿地生态旅游区', '芦洲县', '生态旅游', 'lake', '芦洲县文化旅游局'],
  ['杉口集成板材生产线', '杉口县', '竹木加工', 'sawn-timber', '杉口县招商服务中心'],
  ['长丰油茶产业示范园', '长丰县', '特色种植', 'oil-tea', '长丰县林业局'],
  ['竹口食用菌工厂化栽培', '松溪县', '林下经济', 'mushrooms', FIRMNAME],
  ['竹海飞瀑观光环线', '竹海县', '生态旅游', 'waterfall', '竹海县招商服务中心'],
  ['半岭林下养蜂基地', '松溪县', '林下经济', 'bee-yard', FIRMNAME, '0'],
  ['黄田竹笋加工车间', '松溪县', '竹木加工', 'bamboo-poles', FIRMNAME, '2'],
  ['梅口森林步道', '松溪县', '生态旅游', 'forest-road', FIRMNAME, '3'],
  ['上洋竹屑颗粒厂', '松溪县', '竹木加工', 'wood-chips', FIRMNAME, '4'],
]

/** The values of the properties, by type and in the order of its definitions. */
const VALUES: Record<string, string[]> = {
  林下经济: ['多花黄精', '1200', '124,123', '132'],
  竹木加工: ['203', dateFromNow(90), '580000,580300,580302', pictureAddress('processing-plant')],
  森林康养: ['86'],
  特色种植: ['本地良种'],
  生态旅游: [],
}
/**
 * Dealt out in turn by row position: the fifth row, index 4, gets '8000' again.
 */
const AMOUNTS = ['8000', '12000', '2600', '800']

/**
 * Records are built anew on each call, so their release and listing times are worked out then,
 * while the date inside VALUES is fixed when the module loads.
 */
export const sampleProjects = (): Params[] => PROJECTS.map(projectOf)

function projectOf(project: Project, index: number): Params {
  const [projectName, county, type, picture, releaseUnit, groundingStatus = '1'] = project
  // The assertion hides a missing type: a name that projectTypes lacks fails here, when the
  // undefined result is destructured.
  const { projectTypeId } = projectTypes.find(({ projectTypeName }) => projectTypeName === type)!
  const place = placeNamed(county)!
  const [province, city, area] = chainOf(place).map(({ name }) => name)
  // Codes are filled with zeros on the right to eight digits, so '5801' becomes '58010000'. The
  // project number below takes the first six of the city's, here '580100'.
  const [provinceCode, cityCode, areaCode] = chainOf(place).map(({ code }) => code.padEnd(8, '0'))
  const [lng, lat] = place.point.map(String)
  // Listing starts one step after release, and the window narrows with the index: offsets -5 and
  // 180 for the first row, -53 and 72 for the thirteenth. Property ids are the type id times ten
  // plus the position of the value, so type 3 would give 30, 31 and so on; an eleventh value would
  // run into the next type's ids.
  return {
    investAttractProjectId: 3001 + index,
    projectNumber: `${cityCode!.slice(0, 6)}0401${dateFromNow(0).slice(0, 4)}${3001 + index}`,
    projectTypeId,
    projectName,
    projectPic: `${pictureAddress(picture)},${pictureAddress('terraces')}`,
    projectVideo: picture === 'processing-plant' ? SAMPLE_VIDEO_ADDRESS : '',
    releaseUnit,
    releaseUserId: releaseUnit === FIRMNAME ? FIRMID : '',
    releaseTime: timeFromNow(-6 - index * 4),
    unitType: releaseUnit.endsWith('局') ? '1' : '3',
    province,
    city,
    area,
    provinceCode,
    cityCode,
    areaCode,
    projectAddress: '产业园区一号路',
    location: `${lng},${lat}`,
    lng,
    lat,
    projectContacts: '吴晓梅',
    contactsPhone: '13800000012',
    totalInvest: AMOUNTS[index % AMOUNTS.length],
    cooperateOperateWay: index % 2 ? '0,2' : '1,3',
    projectIntroduce: `${projectName}位于${county}，水、电、路已通，周边林木资源充足。`,
    projectDemand: '诚邀有资金和销售渠道的企业投资合作，方式可以面议。',
    isDisclaimer: '1',
    listingStartTime: `${dateFromNow(-5 - index * 4)} 09:00:00`,
    listingEndTime: `${dateFromNow(180 - index * 9)} 18:00:00`,
    groundingStatus,
    rejectReason: groundingStatus === '4' ? '项目图片与项目内容不符' : '',
    attractPropertyValueList: VALUES[type]!.map((propertyValue, nth) => ({
      projectJoinPropertyId: projectTypeId * 10 + nth,
      propertyValue,
    })),
  }
}
