/** What a member keeps for trading: operators, delivery addresses and the account itself. */
import type { Fields } from '@/services/fields'
import { transactions } from '@/services/transactions'
import { CMD, QUERY } from '@/services/transports/http'

export const members = {
  ...transactions(CMD, {
    addAddressList: 'B2CV230003',
    setDefaultAddress: 'B2CV230005',
    deleteAddressList: 'B2CV230006',
  }),
  queryAddressList: () => CMD('B2CV230004'),

  operatorListQuery: ({ pageIdx, pageSize }: Fields<'pageIdx' | 'pageSize'>) =>
    QUERY('B2CV214005', { pageIdx, pageSize: pageSize || '10' }),
  /** All operators, for choosing one. */
  operatorList1Query: () => QUERY('B2CV214008'),
  /** Adds an operator, or changes the one with `transactorId`. */
  addOperator: (operator: Fields<'idNumber' | 'transactorName' | 'phone' | 'transactorId'>) =>
    QUERY('B2CV214006', {
      IDNUMBER: operator.idNumber,
      TRANSACTOR_NAME: operator.transactorName,
      PHONE: operator.phone,
      TRANSACTOR_ID: operator.transactorId || '',
    }),
  deleteOperator: ({ transactorId }: Fields<'transactorId'>) =>
    QUERY('B2CV214007', { TRANSACTOR_ID: transactorId }),

  /** Closes the member's account. */
  queryMT1125: ({ reason, code, phone }: Fields<'reason' | 'code' | 'phone'> = {}) =>
    CMD('MT1125', { REASON: reason ?? '', verifyCode: code, MOVETEL: phone }),
}
