/** Contracts from the first draft to the signed file. */
import type { Fields } from '@/services/fields'
import { transactions } from '@/services/transactions'
import { CMD, POST, QUERY } from '@/services/transports/http'

const byNumber =
  (code: string) =>
  ({ setNo }: Fields<'setNo'>) =>
    QUERY(code, { SETNO: setNo })

export const contracts = {
  ...transactions(CMD, {
    handleSaveContract: 'B2CV223002',
    handleDownloadContractFile: 'B2CV223009',
  }),

  contractListQuery: ({ pageIdx, pageSize, state }: Fields<'pageIdx' | 'pageSize' | 'state'>) =>
    QUERY('B2CV223006', { pageIdx, pageSize: pageSize || '10', STATE: state }),
  contractStart: ({ orderId }: Fields<'orderId'>, noneIfRefused?: boolean) =>
    POST('B2CV223001', { ORDERID: orderId }, { noneIfRefused }),
  /** Saves a contract; `saveFlag` "1" also hands it to the other party. */
  contractHold: (
    contract: Fields<
      | 'setNo'
      | 'orderId'
      | 'title'
      | 'goodsId'
      | 'lmId'
      | 'bfirmId'
      | 'sfimId'
      | 'saveFlag'
      | 'attach'
    >,
  ) =>
    QUERY('B2CV223002', {
      SETNO: contract.setNo,
      ORDERID: contract.orderId,
      TITLE: contract.title,
      GOODS_ID: contract.goodsId,
      LMID: contract.lmId,
      BFIRMID: contract.bfirmId,
      SFIRMID: contract.sfimId,
      saveFlag: contract.saveFlag,
      ATTACH: contract.attach,
    }),
  contractConfirm: byNumber('B2CV223003'),
  contractModity: ({ setNo, attach }: Fields<'setNo' | 'attach'>) =>
    QUERY('B2CV223004', { SETNO: setNo, ATTACH: attach }),
  contractSign: ({ setNo, attchUrl }: Fields<'setNo' | 'attchUrl'>) =>
    QUERY('B2CV223005', { SETNO: setNo, OFFLINE_ATTACH_URL: attchUrl }),
  contractDetails: byNumber('B2CV223007'),
  contractDownLoad: byNumber('B2CV223008'),
}
