/** Investment projects that look for partners. */
import { dateFromNow } from '../days.ts'
import { remembered, rowsOfPage, success } from '../frame.ts'
import type { Params, Subject } from '../frame.ts'
import { chainOf, placeNamed } from '../places.ts'
import { pictureAddress } from './samplePictures.ts'

/**
 * A type's id is its position plus one, here and in the samples, so a new type belongs at the end
 * if the others are to keep their ids.
 */
const TYPES = ['林下经济', '竹木加工', '森林康养', '特色种植', '生态旅游']

/**
 * The type must be spelled as in TYPES, since indexOf would otherwise give -1 and the project the
 * id 0. The place must be one that placeNamed knows.
 */
type Project = [name: string, place: string, type: string, picture: string, publisher: string]

const PROJECTS: Project[] = [
  ['松溪竹材精深加工园', '松溪县', '竹木加工', 'processing-plant', '松溪县工业园区管理委员会'],
  ['飞云瀑森林康养度假区', '南坡县', '森林康养', 'forest-hotel', '南坡县文化旅游局'],
  ['云雾高山茶庄园', '茶坪县', '特色种植', 'tea-garden', '茶坪县农业农村局'],
  ['万岭林下黄精种植基地', '竹海县', '林下经济', 'bamboo-forest', '竹海县万岭竹业有限公司'],
  ['芦洲湿地生态旅游区', '芦洲县', '生态旅游', 'lake', '芦洲县文化旅游局'],
  ['杉口集成板材生产线', '杉口县', '竹木加工', 'sawn-timber', '杉口县招商服务中心'],
  ['长丰油茶产业示范园', '长丰县', '特色种植', 'oil-tea', '长丰县林业局'],
  ['竹口食用菌工厂化栽培', '松溪县', '林下经济', 'mushrooms', '松溪县绿岭林业专业合作社'],
  ['竹海飞瀑观光环线', '竹海县', '生态旅游', 'waterfall', '竹海县招商服务中心'],
]

/**
 * projectOf may stand below because function declarations are hoisted.
 */
const projects = remembered(() => PROJECTS.map(projectOf))

function projectOf(project: Project, index: number): Params {
  const [projectName, place, type, picture, releaseUnit] = project
  const [province, city, area] = chainOf(placeNamed(place)!).map(({ name }) => name)
  // The dates move with the index: project 2 was listed 13 days ago and runs for another 162. Even
  // the last of the nine still has 108 days left, so all are current.
  return {
    investAttractProjectId: 3001 + index,
    projectTypeId: TYPES.indexOf(type) + 1,
    projectName,
    projectPic: pictureAddress(picture),
    releaseUnit,
    province,
    city,
    area,
    listingStartTime: `${dateFromNow(-5 - index * 4)} 09:00:00`,
    listingEndTime: `${dateFromNow(180 - index * 9)} 18:00:00`,
    groundingStatus: '1',
  }
}

/**
 * An absent or empty filter lets every project through. The type id is stored as a number, so the
 * one sent is converted first; the status is compared as text.
 */
function projectsPage({ current, size, projectTypeId, groundingStatus }: Params) {
  const found = projects.value.filter(
    (project) =>
      (!projectTypeId || project.projectTypeId === Number(projectTypeId)) &&
      (!groundingStatus || project.groundingStatus === groundingStatus),
  )
  // The total counts all matches and not just the page, which a pager needs to work out its number
  // of pages.
  return success({ total: found.length, records: rowsOfPage(found, current, size) })
}

const ADMINISTRATION = '/platform/api/vemra-admin/front'

export const investment: Subject = {
  paths: {
    // The ids are counted as in projectOf, so one chosen from this list works as the projectTypeId
    // of the page below.
    [`${ADMINISTRATION}/memberInvestAttractProjectType/list`]: () =>
      success({
        records: TYPES.map((projectTypeName, index) => ({
          projectTypeId: index + 1,
          projectTypeName,
        })),
      }),
    [`${ADMINISTRATION}/memberInvestAttract/page`]: projectsPage,
  },
}
