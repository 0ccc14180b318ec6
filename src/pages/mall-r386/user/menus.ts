/** What the personal centre offers, and to whom. */
import type { MenuEntry } from '@/components/menu/menuEntries'

/** Guests count as persons. A price reporter has that role at the price-monitoring service. */
export type Audience = 'persons' | 'organisations' | 'priceReporters'

/**
 * The audience only travels with the entry. A list has to go through offersTo before it is shown,
 * or everyone sees all of it.
 */
interface Offer extends MenuEntry {
  /** Everyone sees it unless it names its readers. */
  only?: Audience
}

/**
 * Keeps the order of the list and returns a new array with the same entries. Several audiences add
 * up: persons who are also priceReporters get 9 of the 11 entries in threeMenus, while an empty
 * list of audiences leaves just those without "only".
 */
export function offersTo(audiences: Audience[], offers: Offer[]): Offer[] {
  return offers.filter(({ only }) => !only || audiences.includes(only))
}

/**
 * The id is also the key of the entry's figure in the counts of useMemberFigures, so the two must
 * change together. The route is relative to the mine folder: 'follow' opens
 * pages/mall-r386/mine/follow.
 */
const counter = (id: 'gz' | 'scz' | 'fbjl' | 'bid', title: string, route: string) => ({
  id,
  title,
  opens: { route: `pages/mall-r386/mine/${route}` },
  asksSignIn: true,
})

/**
 * Has no type annotation, so that the ids keep their literal types instead of widening to what
 * Offer declares.
 */
export const topMenus = [
  counter('gz', '关注', 'follow'),
  counter('scz', '收藏夹', 'favorites'),
  counter('fbjl', '发布记录', 'project/project-list'),
  counter('bid', '出价记录', 'bid-record'),
]

/** The member's applications. */
export const threeMenus: Offer[] = [
  {
    title: '我的项目',
    icon: 'my-projects',
    opens: { route: 'pages/mall-r386/equity-trading/order' },
  },
  {
    title: '金融服务',
    icon: 'finance',
    opens: { route: 'pages/mall-r386/mine/financial-services' },
  },
  { title: '商品交易', icon: 'commodity', opens: 'companionApp' },
  {
    title: '林权服务',
    icon: 'forest-right',
    opens: { route: 'pages/mall-r386/mine/forest-right' },
  },
  {
    title: '加入协会',
    icon: 'join-association',
    opens: { route: 'pages/mall-r386/guild/guild-member-apply' },
  },
  {
    title: '社会化服务',
    icon: 'social-service',
    opens: { route: 'pages/mall-r386/mine/social-service' },
  },
  {
    title: '投诉举报',
    icon: 'complaint',
    opens: { route: 'pages/mall-r386/complaint-report/complainList' },
  },
  {
    title: '原料买卖',
    icon: 'raw-material',
    opens: { route: 'pages/mall-r386/raw-material/index' },
  },
  {
    title: '招商引资',
    icon: 'investment',
    opens: { route: 'pages/mall-r386/invest-attract/index' },
    only: 'organisations',
  },
  {
    title: '经营数据填报',
    icon: 'business-data',
    opens: { route: 'pages/mall-r386/forestry/business-list' },
    only: 'organisations',
  },
  {
    title: '价格监测上报',
    icon: 'price-report',
    opens: { route: 'pages/mall-r386/price-detection/index' },
    only: 'priceReporters',
  },
]

/**
 * The part that all links to the contract list share, made to be spread into an entry. The tab
 * goes along as text in the query: '2' opens the list with tabidx=2.
 */
const contractsInTab = (tabidx: string) => ({
  opens: { route: 'pages/mall-r386/mine/contract/contract-list', query: { tabidx } },
  asksSignIn: true,
})

/**
 * A bare target without title or icon, so it can't stand in a menu list as it is.
 */
export const allContracts = contractsInTab('0')

/** Contracts by their state. */
export const fourMenus: Offer[] = [
  { title: '待确认', icon: 'contract-pending', ...contractsInTab('1') },
  { title: '已确认', icon: 'contract-confirmed', ...contractsInTab('2') },
  { title: '双方已确认', icon: 'contract-both-confirmed', ...contractsInTab('3') },
  { title: '已完成', icon: 'contract-done', ...contractsInTab('4') },
]

/**
 * Exported by itself and also listed in menus. Both are the same object, so a change here shows in
 * both places.
 */
export const messageCentre: Offer = {
  title: '消息中心',
  icon: 'messages',
  opens: { route: 'pages/mall-r386/chat/http-chat-list' },
}

/**
 * Like messageCentre, it must be declared above menus, which reads it while the module loads.
 */
export const settings: Offer = {
  title: '设置',
  icon: 'settings',
  opens: { route: 'pages/mall-r386/mine/set' },
}

/**
 * Persons get 7 of these 9 entries and organisations 8: the shop and the entrustments are for
 * organisations, the operators for persons. The order here is the order that offersTo hands on.
 */
export const menus: Offer[] = [
  {
    title: '店铺管理',
    icon: 'shop',
    opens: { route: 'pages/mall-r386/mine/shop-manage/shop-manage-home' },
    asksSignIn: true,
    only: 'organisations',
  },
  {
    title: '经办人管理',
    icon: 'operators',
    opens: { route: 'pages/mall-r386/mine/operator/operator-list' },
    asksSignIn: true,
    only: 'persons',
  },
  {
    title: '地址管理',
    icon: 'address',
    opens: { route: 'pages/mall-r386/mine/address/address' },
    asksSignIn: true,
  },
  {
    title: '委托管理',
    icon: 'entrust',
    opens: { route: 'pages/mall-r386/mine/entrust-manage' },
    only: 'organisations',
  },
  {
    title: '我的资金',
    icon: 'funds',
    opens: { route: 'pages/mall-r386/mine/fund/index' },
  },
  {
    title: '修改密码',
    icon: 'password',
    opens: { route: 'pages/user/reset-pwd', query: { title: '修改密码' } },
    asksSignIn: true,
  },
  {
    title: '我的资料',
    icon: 'profile',
    opens: { route: 'pages/mall-r386/mine/my-info' },
    asksSignIn: true,
  },
  messageCentre,
  settings,
]
