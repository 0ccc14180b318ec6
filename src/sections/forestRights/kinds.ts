/** The five kinds of application, and how the form of one is opened. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $routerX } from '@/common/router'

const FOLDER = '/pages/mall-r386/move-service'

export const SERVICE_TAB = `${FOLDER}/service-list`

export interface Kind {
  applicationType: number
  /** On icons, tabs and cards. */
  title: string
  route: string
}

export const KINDS: readonly Kind[] = [
  { applicationType: 1, title: '流转审核', route: `${FOLDER}/service-apply` },
  { applicationType: 2, title: '合同备案', route: `${FOLDER}/contract-record` },
  { applicationType: 3, title: '纠纷调解', route: `${FOLDER}/contract-record` },
  { applicationType: 4, title: '信用查询', route: `${FOLDER}/credit-inquiry` },
  { applicationType: 5, title: '档案查询', route: `${FOLDER}/credit-inquiry` },
]

/** In the place of a kind, on the lists' tabs. */
export const ALL_KINDS = 0

export const kindOf = (applicationType: unknown) =>
  KINDS.find((kind) => same(kind.applicationType, applicationType))

export const MODE = { view: 0, edit: 1, create: 2 } as const

/** What a form page is opened with. */
export type FormParams = {
  isEdit: (typeof MODE)[keyof typeof MODE]
  id?: Code
  /** The application's kind. */
  aType: Code
  title: string
}

export function openNew({ applicationType, title, route }: Kind): void {
  const query: FormParams = { aType: applicationType, title, isEdit: MODE.create }
  $routerX.push({ route, query })
}

/** An application of a kind that has no form opens nothing. */
export function openApplication(
  { lqhtApplicationId, applicationType }: { lqhtApplicationId: Code; applicationType: Code },
  isEdit: FormParams['isEdit'],
): void {
  const kind = kindOf(applicationType)
  if (!kind) return
  const query: FormParams = {
    aType: applicationType,
    title: kind.title,
    id: lqhtApplicationId,
    isEdit,
  }
  $routerX.push({ route: kind.route, query })
}
