/** The people whom a member lets act in its name. */
import { pageOf, rememberedLists, removeRow, saveRow } from '../../frame.ts'
import type { Subject } from '../../frame.ts'

const operatorsOf = rememberedLists(() => ({
  '38600001': [
    {
      TRANSACTOR_ID: '901',
      TRANSACTOR_NAME: '林小溪',
      PHONE: '13800000021',
      IDNUMBER: '580102197608140013',
    },
  ],
  '38600002': [
    {
      TRANSACTOR_ID: '902',
      TRANSACTOR_NAME: '吴晓梅',
      PHONE: '13800000012',
      IDNUMBER: '580102199010090049',
    },
    {
      TRANSACTOR_ID: '903',
      TRANSACTOR_NAME: '赵长林',
      PHONE: '13800000022',
      IDNUMBER: '580102197909230012',
    },
  ],
}))

export const operators: Subject = {
  transactions: {
    B2CV214005: (params, { member }) => pageOf(operatorsOf(member), params),
    B2CV214006: (sent, { member }) => void saveRow(operatorsOf(member), 'TRANSACTOR_ID', sent),
    B2CV214007: ({ TRANSACTOR_ID }, { member }) =>
      removeRow(operatorsOf(member), 'TRANSACTOR_ID', TRANSACTOR_ID),
    /** Who has none gets no list. */
    B2CV214008: (_, { member }) => ({ data: operatorsOf(member)[0] && operatorsOf(member) }),
  },
}
