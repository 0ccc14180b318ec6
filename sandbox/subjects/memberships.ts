/** The associations that members have joined. */
import { rememberedLists, rowsOfPage, success } from '../frame.ts'
import type { Subject } from '../frame.ts'

const membershipsOf = rememberedLists(() => ({
  '38600002': [
    { id: 601, associationId: 1, associationName: '青禾省竹产业协会', auditStatus: 2 },
    { id: 602, associationId: 2, associationName: '云岭市林下经济协会', auditStatus: 2 },
  ],
}))

export const memberships: Subject = {
  paths: {
    '/platform/api/vemra-admin/keldo/forestRight/applyListByThird': (asked, { member }) => {
      const rows = membershipsOf(member)
      return success({ total: rows.length, records: rowsOfPage(rows, asked.page, asked.pageSize) })
    },
  },
}
