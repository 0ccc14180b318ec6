/** What an order holds, and what each step of a deal writes into it. */
import type { Params } from '../../frame.ts'
import { memberByNumber } from '../members/members.ts'
import { isRawMaterial } from './rawMaterialFields.ts'
import { shopById } from './shops.ts'

/** One side of a deal, under the letter that its fields begin with. */
function party(side: 'B' | 'S', id: string) {
  const member = memberByNumber(id)
  const shop = shopById(id)
  const name = member?.FIRMNAME || shop?.SHOPNAME || member?.MOVETEL
  return {
    [`${side}FIRMID`]: id,
    [`${side}FIRMNAME`]: name,
    [`${side}CONNPERSON`]: shop?.CONNPERSON ?? name,
    [`${side}MOVETEL`]: shop?.MOVETEL ?? member?.MOVETEL,
  }
}

/** The amounts of an order for a price in fen. The bail is a tenth. */
export function amountsOf(price: number) {
  return { GOODS_MONEY: price, ORDER_MONEY: Math.round(price / 10) }
}

/** An order keeps the listing as it was when it was taken. */
export function orderOn(listing: Params, taker: string, price: number): Params {
  const { GOODS_ID, GOODS_NAME, LMID, LMNAME, TRADETYPE, TRADEMODE, BUYORSAL, FIRMID } = listing
  const [buyer, seller] = BUYORSAL === 'B' ? [FIRMID, taker] : [taker, FIRMID]
  return {
    ORDER_STATUS: '1',
    GOODS_ID,
    GOODS_NAME,
    LMID,
    LMNAME,
    TRADETYPE,
    TRADEMODE,
    BUYORSAL,
    ...party('B', buyer),
    ...party('S', seller),
    SHOPNAME: shopById(seller)?.SHOPNAME ?? memberByNumber(seller)?.FIRMNAME,
    ...amountsOf(price),
    PRICE_TYPE: '1',
    GPBAIL: listing.GPBAILMONEY,
    MAIN_PIC: listing.GOODS_PIC,
    RIGHT_AREA: listing.RIGHT_AREA,
    PAYTYPE_V: listing.GOODS_PARA.PAYTYPE_V,
    GOODS_PARA: { ...listing.GOODS_PARA },
  }
}

const serialNumber = (kind: string, { ORDERID }: Params, time: string) =>
  `${kind}${time.replace(/\D/g, '').slice(0, 8)}${ORDERID}`

/** The service lists the payment of some orders instead of writing it into them. */
function payment(order: Params, PAY_TIME: string): Params {
  const paid = { PAY_WATER: serialNumber('FK', order, PAY_TIME), PAY_TIME }
  if (Number(order.ORDERID) % 2 === 0) return { ...paid, PAY_MONEY: order.GOODS_MONEY }
  return { PAY_LIST: [{ ...paid, INOUTMONEY: order.GOODS_MONEY }] }
}

/** By the state that the step leads to. */
const WRITTEN: Record<string, (order: Params, time: string) => Params> = {
  '1': (_, time) => ({ ORDER_TIME: time }),
  '2': (order, time) => ({ PAY_TIME_BOND: time, PAY_WATER_BOND: serialNumber('BZ', order, time) }),
  '3': (_, time) => ({ FQ_TIME: time }),
  '4': (_, time) => ({ OVERTIME: time }),
  '5': payment,
}

/** Raw materials are delivered after the payment. */
const WRITTEN_FOR_RAW_MATERIAL: typeof WRITTEN = {
  ...WRITTEN,
  '4_1': (_, time) => ({ PAY_TIME: time }),
  '5': (_, time) => ({ SENDTIME: time }),
}

export function writeStep(order: Params, state: string, time: string): void {
  const written = isRawMaterial(order) ? WRITTEN_FOR_RAW_MATERIAL : WRITTEN
  Object.assign(order, { ORDER_STATUS: state }, written[state]?.(order, time))
}
