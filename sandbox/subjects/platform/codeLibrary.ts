/** The administration's lists of codes. */
import { success } from '../../frame.ts'
import type { Subject } from '../../frame.ts'

const LISTS: Record<string, { id: string; itemno: string; itemname: string }[]> = {
  COMPLAINTREPORTREASON: [
    '举报理由',
    '发布不当内容',
    '垃圾广告',
    '色情低俗',
    '违法犯罪',
    '政治敏感',
    '虚假挂牌',
  ].map((itemname, index) => ({
    id: String(712 + index),
    itemno: `inform_reason_${index}`,
    itemname,
  })),
}

export function codeName(list: string, code: unknown): string | undefined {
  return LISTS[list]?.find(({ itemno }) => itemno === code)?.itemname
}

export const codeLibrary: Subject = {
  paths: {
    '/platform/api/vemra-admin/front/fimcodelibrary/loadSelect': ({ codenos }) =>
      success({ [codenos]: LISTS[codenos] ?? [] }),
  },
}
