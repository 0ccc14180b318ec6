/** `$spotApi`: balances, statements and spot holdings, each named for its transaction. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { CMD, POST, QUERY } from '@/services/transports/http'
import type { Fields } from './fields'

/**
 * Binds a transaction code and its usual page size, and gives back the function that callers use.
 * The fallbacks work on falsy values: with a size of 10, a call without arguments asks for
 * PAGESTART 0 and PAGESIZE 10, and so does one with a `pageSize` of 0.
 */
const holdings =
  (code: string, size: number) =>
  ({ wareid, pageStart, pageSize }: Fields<'wareid' | 'pageStart' | 'pageSize'> = {}) =>
    QUERY(code, { WAREID: wareid || '', PAGESTART: pageStart || 0, PAGESIZE: pageSize || size })

/**
 * `QUERY` leaves the app usable while it runs and `CMD` covers it; both show a refusal in a dialog
 * here, since no entry passes `showerror`. Pages don't count alike: `ZB0101` turns a missing or
 * zero `pageStart` into 1, while the holdings start from 0.
 */
export const $spotApi = {
  /** The fund balance, in yuan. */
  ZB0102: ({ companyid }: Fields<'companyid'> = {}) =>
    QUERY('ZB0102', { COMPANY_ID: companyid || '10100' }),
  /** The statement between two dates. */
  ZB0101: (
    query: Fields<
      | 'startDate'
      | 'endDate'
      | 'queryFlag'
      | 'sysId'
      | 'companyid'
      | 'pageStart'
      | 'pageSize'
      | 'orderType'
    >,
  ) =>
    QUERY('ZB0101', {
      BEG_DATE: query.startDate,
      END_DATE: query.endDate,
      QUERY_FLAG: query.queryFlag || 'LSZJMX',
      SYSID: query.sysId || '',
      COMPANY_ID: query.companyid || '10100',
      PAGENO: query.pageStart || 1,
      PAGESIZE: query.pageSize || 20,
      ORDERTYPE: query.orderType || 'B',
    }),

  // No page calls these.
  /** Moves money from one fund book to another. */
  ZB0301: (transfer: Fields<'outBookId' | 'inBookId' | 'outsubId' | 'insubId' | 'amount'> = {}) =>
    CMD('ZB0301', {
      OUTMKNO: transfer.outBookId,
      INMKNO: transfer.inBookId,
      OUTSUBID: transfer.outsubId || '2010',
      INSUBID: transfer.insubId || '2009',
      AMOUNT: transfer.amount,
    }),
  XHV51201: () => QUERY('XHV51201', { COMPID: '' }),
  XHV50061: holdings('XHV50061', 10),
  XHV50062: holdings('XHV50062', 20),
  XHV50063: holdings('XHV50063', 20),
  XHV50064: holdings('XHV50064', 20),
  XHV50071: ({ wareid }: Fields<'wareid'> = {}) => QUERY('XHV50071', { WAREID: wareid || '' }),
  // Nothing is filled in here: a field left undefined drops out when the transport writes the
  // parameters as JSON, so the server doesn't receive it at all.
  XHV50060: ({ assetid, srctype, num }: Fields<'assetid' | 'srctype' | 'num'>) =>
    CMD('XHV50060', { ASSETID: assetid, SRCTYPE: srctype, NUM: num }),
  XHV512C0: ({ wareid, fdate, contno, num }: Fields<'wareid' | 'fdate' | 'contno' | 'num'>) =>
    CMD('XHV512C0', { WAREID: wareid, FDATE: fdate, CONTNO: contno, NUM: num }),
  // Takes its arguments by position and sends `start` unchanged, with the page size from the
  // configuration. Calling `POST` without options neither covers the app nor hides refusals, just
  // as `QUERY` would.
  XHV50066: (start: number, wareId?: Code, status?: Code, pickType?: Code) =>
    POST('XHV50066', {
      PAGESTART: start,
      PAGESIZE: $conf.API_QUERY_PAGESIZE,
      WAREID: wareId || '',
      STATUS: status || '',
      PICKTYPE: pickType || '',
    }),
  XHV50073: () => CMD('XHV50073'),
}
