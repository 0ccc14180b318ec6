/** A raw-material listing keeps all values of its form, and has fields of its own for some. */
import type { Params } from '../../frame.ts'
import { fieldsOfArea } from './listingFields.ts'

const OWN_FIELDS = `GOODS_NAME GOODS_PIC MAIN_VIDEO SAME_PRICE PRICEUNIT STOCKNUM MINNUM MAXNUM
  PAYTYPE ISCONTRACT XANDY`.split(/\s+/)

export const isRawMaterial = ({ TRADETYPE }: Params) => TRADETYPE === '2'

export const addressText = ({ LOCATION, ADDRESS }: Params) => `${LOCATION}${ADDRESS}`

/** The price is in fen. `addresses` are all those of the lister, of which the values name some. */
export function fieldsOfRawMaterial(values: Params, addresses: Params[]): Params {
  const named = String(values.ADDRESS ?? '').split(',')
  return {
    ...Object.fromEntries(OWN_FIELDS.map((key) => [key, values[key] ?? ''])),
    ...fieldsOfArea(values.GOODSADDR),
    ADDRESS: addresses
      .filter(({ KEYID }) => named.includes(KEYID))
      .map(addressText)
      .join(','),
    CONNPERSON: values.LINKMAN,
    MOVETEL: values.TEL,
    GPBAILMONEY: Math.round((values.SAME_PRICE * values.STOCKNUM) / 10),
    GOODS_PARA: values,
  }
}
