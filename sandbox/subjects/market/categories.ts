/** What can be traded: rights, ecological products and raw materials. */
import type { Params, Subject } from '../../frame.ts'

interface Category {
  id: string
  name: string
  /** The kind of right that such a listing hands over. */
  right?: string
  children?: Category[]
}

const RIGHTS: Category[] = [
  { id: '01', name: '用材林', right: '1' },
  { id: '03', name: '竹林', right: '1' },
  { id: '02', name: '经济林', right: '1' },
  { id: '04', name: '公益林', right: '2' },
  { id: '09', name: '承包耕地', right: '3' },
  { id: '10', name: '养殖水面', right: '4' },
  { id: '11', name: '森林景区', right: '5' },
  { id: '12', name: '荒山荒地', right: '3' },
  // Its listings count in stock, not in area.
  { id: '1', name: '湿地指标', right: '5' },
  // New, and still without a listing
  { id: '17', name: '林业碳汇', right: '5' },
]

const ECO_PRODUCTS: Category[] = [
  { id: '21', name: '生态茶园', right: '1' },
  { id: '22', name: '油茶基地', right: '1' },
  { id: '23', name: '精品果园', right: '1' },
  { id: '24', name: '林下种养', right: '2' },
]

/** The id of a kind begins with that of the kind above it. Listings carry one of the second level. */
const kind = (id: string, name: string, ...below: string[]): Category => ({
  id,
  name,
  children: below.map((each, index) => ({ id: `${id}0${index + 1}`, name: each })),
})

const RAW_MATERIALS = [
  kind('31', '原木', '杉原木', '松原木', '活立木'),
  kind('32', '竹材', '毛竹', '竹片'),
  kind('33', '板材', '杉木板材', '松木板材'),
  kind('34', '木片', '松木片', '杂木片'),
  kind('35', '松脂', '马尾松脂', '湿地松脂'),
  kind('36', '林下产品', '食用菌', '干果'),
]

const kindsOfListings = RAW_MATERIALS.flatMap(({ children }) => children ?? [])

export const isKindOfRawMaterial = (id: string) => kindsOfListings.some((each) => each.id === id)

const SERVICES: Category[] = [
  { id: '41', name: '林权流转' },
  { id: '42', name: '资产评估' },
  { id: '43', name: '勘界测绘' },
  { id: '44', name: '造林管护' },
]

const CHILDREN_OF: Record<string, Category[]> = {
  '100003': ECO_PRODUCTS,
  // What the regional operations centre offers
  '100004': RIGHTS.slice(0, 4),
  '100005': RIGHTS,
}

const everyCategory = [...RIGHTS, ...ECO_PRODUCTS, ...RAW_MATERIALS].flatMap((each) => [
  each,
  ...(each.children ?? []),
])

export function categoryById(id: string): Category {
  return everyCategory.find((each) => each.id === id)!
}

/** Of a category, or of a service that shops offer. */
export function categoryName(id: string): string | undefined {
  return [...everyCategory, ...SERVICES].find((each) => each.id === id)?.name
}

export function isEcoProduct(id: string): boolean {
  return ECO_PRODUCTS.some((each) => each.id === id)
}

const group = ({ id, name }: Category) => ({ GROUP_ID: id, GROUP_NAME: name })

/** The sections of the home page and the services of shops come as the left column of a menu. */
function groups({ HOEM, ISHAND, LMTYPE, TRADETYPE }: Params) {
  if (HOEM === true) return { LmLeft: (ISHAND === '1' ? SERVICES : RIGHTS).map(group) }
  if (TRADETYPE === '2') return { data: kindsOfListings.map(group) }
  return { data: (LMTYPE === '2' ? RAW_MATERIALS : RIGHTS).map(group) }
}

const tree = (categories: Category[]): object[] =>
  categories.map(({ id, name, children }) => ({
    LMID: id,
    LMNAME: name,
    children: children && tree(children),
  }))

export const categories: Subject = {
  transactions: {
    B2CV210006: ({ P_CLMID }) => ({
      data: (CHILDREN_OF[P_CLMID] ?? []).map(({ id, name }) => ({ LMID: id, CLMNAME: name })),
    }),
    B2CV211002: groups,
    B2CV211011: () => ({ data: tree(RAW_MATERIALS) }),
  },
}
