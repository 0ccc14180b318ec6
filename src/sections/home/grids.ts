/** The category grids of the home tab and of the showcase. */
import { ifAny } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { silently } from '@/common/failures'
import { readGoodsPage } from '@/common/goods'
import type { Goods } from '@/common/goods'
import type { ServerRecord } from '@/common/records'
import type { ProjectType } from '@/sections/investment/projects'
import { investment } from '@/services/market/investment'
import { listings } from '@/services/market/listings'
import { withPlaces } from '@/services/market/rawMaterialPlaces'
import type { RawMaterial } from '@/services/market/rawMaterialPlaces'
import { showcase } from '@/services/market/showcase'
import * as cards from './cards'
import type { OperatingCentre, Project } from './cards'
import type { Category, GridPlan } from './useCategoryGrid'

const SHOWN = 6

const LISTINGS = 'pages/mall-r386/equity-trading/gp-project-list'

const recordsIn = ({ data }: ServerRecord) => data?.records

/** Refusals show in the grid itself; a dialog as the app starts would be in the way. */
async function rowsOf(asked: Promise<ServerRecord>, rowsIn = recordsIn) {
  return (await ifAny(asked, rowsIn, silently)) ?? []
}

/** A category of goods, with its name in one of two fields. */
interface GoodsKind {
  LMID: Code
  CLMNAME: string
  LMNAME: string
}

/** The categories below one of the trading service's own. */
function categoriesBelow(parent: string) {
  return async (): Promise<Category[]> => {
    const { data = [] } = await listings.queryEcologyGoodsList(parent)
    return data.map(({ LMID, CLMNAME }: GoodsKind) => ({ id: LMID, name: CLMNAME }))
  }
}

function goodsOf(query: Parameters<typeof listings.queryGoodsList>[0]) {
  return async (chosen: Category | undefined): Promise<Goods[] | undefined> => {
    const reply = await listings.queryGoodsList({ ...query, showLoading: false, lmid: chosen?.id })
    const page = readGoodsPage(reply)
    return page && (page.data ?? [])
  }
}

const firstPage = { pageIndex: 1, pageSize: SHOWN }

const ecoProducts = {
  title: '生态产品',
  categories: categoriesBelow('100003'),
  rows: goodsOf({ ...firstPage, isSpec: '1' }),
  card: cards.ecoProductCard,
  cardHeight: 155,
}

export const stProducts: GridPlan<Goods> = {
  ...ecoProducts,
  more: { route: LISTINGS, query: { gpfx: 'S', isSt: '1' } },
}

export const forestZone: GridPlan<Goods> = {
  title: '林权专区',
  more: { route: LISTINGS, query: { gpfx: 'S' } },
  categories: categoriesBelow('100005'),
  rows: goodsOf({ ...firstPage, isSpec: '0' }),
  card: cards.forestRightCard,
  cardHeight: 155,
  bar: 'two lines',
  withoutCategories: 'nothing',
  emptied: true,
  reloads: true,
}

export const rawMaterials: GridPlan<RawMaterial> = {
  title: '原料买卖',
  more: { route: 'pages/mall-r386/raw-material/list' },
  async categories() {
    const { data = [] } = await showcase.queryRawMaterialKinds({ LMTYPE: '2' })
    return data.map(({ LMID, LMNAME }: GoodsKind) => ({ id: LMID, name: LMNAME }))
  },
  async rows(chosen) {
    const reply = await showcase.queryNewRawMaterials({
      pageIdx: '1',
      pageSize: String(SHOWN),
      FULLPATH: chosen?.id ?? '',
      AREAID: '',
      SAME_PRICE: '',
      SEQUENCEKEY: '',
      SEQUENCEVALUE: '',
      GOODS_STATE: '',
    })
    const page = readGoodsPage(reply)
    if (!page) return undefined
    return withPlaces(page.data ?? [])
  },
  card: cards.rawMaterialCard,
  cardHeight: 174,
  hiddenWhenEmpty: true,
  reloads: true,
}

export const investmentProjects: GridPlan<Project> = {
  title: '招商引资',
  more: { route: 'pages/mall-r386/invest-attract/list' },
  async categories() {
    const types: ProjectType[] = await rowsOf(investment.queryInvestAttractDict({ status: 1 }))
    return types.map(({ projectTypeId, projectTypeName }) => ({
      id: projectTypeId,
      name: projectTypeName,
    }))
  },
  async rows(chosen, types) {
    const query = {
      current: 1,
      size: SHOWN,
      groundingStatus: '1',
      projectTypeId: chosen?.id ?? '',
    }
    return publishedProjects(await rowsOf(showcase.queryNewProjects(query)), types)
  },
  card: cards.projectCard,
  cardHeight: 155,
  rowsFollow: true,
  emptied: true,
  reloads: true,
}

/** The projects that are open to the public, each with the name of its type. */
export function publishedProjects(
  projects: Omit<Project, 'STATE_V'>[],
  types: Category[],
): Project[] {
  return projects
    .filter(({ groundingStatus }) => same(groundingStatus, 1))
    .map((project) => ({
      ...project,
      STATE_V: types.find(({ id }) => same(id, project.projectTypeId))?.name ?? '无',
    }))
}

export const operatingCentres: GridPlan<OperatingCentre> = {
  title: '运营中心',
  categories: () => rowsOf(showcase.queryOperatingCenterTypeList(), ({ data }) => data),
  async rows(_, [firstKind]) {
    if (!firstKind) return []
    const query = { type: firstKind.id, page: 1, pageSize: SHOWN }
    return rowsOf(showcase.queryOperatingCenterGoodsList(query))
  },
  card: cards.centreCard,
  cardHeight: 121,
  rowsFollow: true,
  bar: 'none',
  withoutCategories: 'nothing',
}

// The operations centre of 松川 shows its own choice, under headings that always stand.

export const showcaseEcoProducts: GridPlan<Goods> = {
  ...ecoProducts,
  more: { route: LISTINGS, query: { gpfx: 'S' } },
  withoutCategories: 'heading and grid',
}

export const showcaseForestRights: GridPlan<Goods> = {
  ...showcaseEcoProducts,
  title: '林权',
  categories: categoriesBelow('100004'),
  rows: goodsOf({ ISYYZX: '1' }),
}
