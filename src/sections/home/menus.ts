/** The fixed entries of the home tab. */
import type { MenuEntry } from '@/components/menu/menuEntries'

export const moduleEntrance: MenuEntry[] = [
  {
    title: '项目发布',
    icon: 'project',
    opens: { route: 'pages/mall-r386/equity-trading/equity-home' },
    asksSignIn: true,
  },
  {
    title: '金融服务',
    icon: 'finance',
    opens: { route: 'pages/mall-r386/forest-right-financial/apply-list', query: { index: 0 } },
    asksSignIn: true,
  },
  { title: '商品交易', icon: 'commodity', opens: 'companionApp', asksSignIn: true },
  {
    title: '林权服务',
    icon: 'forest-right',
    opens: { route: 'pages/mall-r386/move-service/service-list' },
    asksSignIn: true,
  },
  {
    title: '产业服务',
    icon: 'industry',
    opens: { route: 'pages/mall-r386/forestry/forestry-list' },
    asksSignIn: true,
  },
  {
    title: '社会化服务',
    icon: 'social-service',
    opens: { route: 'pages/mall-r386/social-service/organization-list' },
    asksSignIn: true,
  },
  {
    title: '咨询答疑',
    icon: 'question',
    opens: { route: 'pages/mall-r386/answer-question/answer-question' },
    asksSignIn: true,
  },
  {
    title: '投诉举报',
    icon: 'complaint',
    opens: { route: 'pages/mall-r386/complaint-report/complaint-report' },
    asksSignIn: true,
  },
  {
    title: '原料买卖',
    icon: 'raw-material',
    opens: { route: 'pages/mall-r386/raw-material/list' },
    asksSignIn: true,
  },
  {
    title: '招商引资',
    icon: 'investment',
    opens: { route: 'pages/mall-r386/invest-attract/list' },
    asksSignIn: true,
  },
]

export interface Directory {
  title: string
  ground: string
  entries: MenuEntry[]
}

/** An entry of the organisations with one qualification. */
const qualified = (title: string, icon: string, index: number): MenuEntry => ({
  title,
  icon,
  opens: { route: 'pages/mall-r386/social-service/organization-list', query: { index } },
})

/** An entry that opens one tab of the demonstration institutions. */
const demonstration = (title: string, icon: string, tabidx: number): MenuEntry => ({
  title,
  icon,
  opens: { route: 'pages/mall-r386/forestry/shifan-economic', query: { tabidx } },
})

export const directories: Directory[] = [
  {
    title: '机构名录',
    ground: 'organizations-card',
    entries: [
      qualified('资产评估', 'appraisal', 1),
      qualified('融资担保', 'guarantee', 2),
      qualified('种苗供应', 'seedling', 7),
      qualified('造林管护', 'afforestation', 6),
      qualified('检测机构', 'testing', 5),
      {
        title: '更多',
        icon: 'more',
        opens: { route: 'pages/mall-r386/social-service/organization-list' },
      },
    ],
  },
  {
    title: '示范机构',
    ground: 'demonstration-card',
    entries: [
      demonstration('龙头企业', 'leading-company', 0),
      demonstration('康养基地', 'wellness', 1),
      demonstration('示范园区', 'demonstration-park', 2),
      demonstration('林下经济', 'under-forest', 3),
      demonstration('行业协会', 'association', 4),
      demonstration('更多', 'more', 0),
    ],
  },
]
