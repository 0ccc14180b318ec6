import { textOf } from '@/common/codes'
import type { CodeTable } from '@/common/codes'

/** By `type`, which has nothing to do with the codes of `organizationType`. */
export const APPLICATION_KINDS: CodeTable = { 1: '龙头企业', 2: '森林康养基地', 3: '示范园区' }

export const applicationTitle = (type: unknown) => `${textOf(APPLICATION_KINDS, type)}申请`
