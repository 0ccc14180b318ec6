/** Where the two finance services stand, and the forms in which they answer. */
import { rowsOfPage, success } from '../../frame.ts'

export const FINANCE_ADMIN = '/platform/api/vemra-admin/keldo/financing'
export const FINANCE_FILES = '/platform/finance/lyjr'

/** The administration wraps the file service's answer in a success of its own. */
export function innerSuccess(data: unknown) {
  return success({ code: 1, msg: '操作成功', data })
}

/** One page as the administration lists rows. */
export function recordsPage<Row>(rows: Row[], index: unknown, size: unknown) {
  return success({ total: rows.length, records: rowsOfPage(rows, index, size) })
}

/** One page as the file service lists rows. Where there are none, it has no list. */
export function resultPage<Row>(rows: Row[], index: unknown, size: unknown) {
  return {
    totalPages: Math.ceil(rows.length / (Number(size) || 20)),
    result: rows.length > 0 ? rowsOfPage(rows, index, size) : null,
  }
}
