/** Whoever wants an agency's service leaves a phone number, proven by an SMS code. */
import { timeFromNow } from '../../days.ts'
import { Refusal, pageOf, remembered } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { checkSmsCode } from '../members/smsCodes.ts'
import { areaNames } from '../platform/areas.ts'
import { shopById } from './shops.ts'

/**
 * Takes requests for a shop's service and lists them back to the firm they were addressed to.
 * Samples and submitted requests go through the same builder, so their rows have the same fields.
 * They share one remembered list, and a new request goes to its front.
 */
type Sample = [shop: string, person: string, phone: string, area: string, daysAgo: number]

const SAMPLES: Sample[] = [
  ['38600005', '林青山', '13800000001', '58010200', 0.3],
  ['38600005', '叶春生', '13900000031', '58030200', 2.1],
  ['38600005', '方秀兰', '13900000032', '', 6.8],
  ['38600002', '郑有田', '13900000033', '58010200', 1.4],
  ['38600002', '黄丽华', '13900000034', '58010300', 9.2],
]

function booking([SHOPID, CONNPERSON, TELNO, area, daysAgo]: Sample): Params {
  const AREANAME = areaNames(area).join('')
  return { SHOPID, CONNPERSON, TELNO, AREANAME, CREATE_TIME: timeFromNow(-daysAgo) }
}

const everyBooking = remembered(() => SAMPLES.map(booking))

export const bookings: Subject = {
  transactions: {
    B2CV214003: ({ SHOPID, CONNPERSON, TELNO, AREAID, verifyCode }) => {
      // The shop is looked up before the SMS code, so a request for an unknown shop is refused
      // without the code being checked.
      if (!shopById(SHOPID)) throw new Refusal('店铺不存在')
      checkSmsCode(TELNO, verifyCode)
      // Zero days ago gives the present time. SHOPID becomes a string because the list compares it
      // strictly with FIRMID.
      everyBooking.value.unshift(booking([String(SHOPID), CONNPERSON, TELNO, AREAID, 0]))
    },
    B2CV214004: (asked, { member }) => {
      const found = everyBooking.value.filter(
        ({ SHOPID, CONNPERSON, TELNO }) =>
          SHOPID === member.FIRMID &&
          CONNPERSON.includes(asked.CONNPERSON ?? '') &&
          TELNO.includes(asked.TELNO ?? ''),
      )
      return pageOf(found, asked)
    },
  },
}
