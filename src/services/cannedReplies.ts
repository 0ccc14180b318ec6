/**
 * Transactions for which a development build may hold a sample answer; all are switched off.
 * No page uses it.
 */

interface CannedReply {
  api: string
  disabled: boolean
  data?: unknown
}

const codes = `
  YX0001 YX0002 YX0005 YX0006 YX0008 YX0009 YX0010 YX0011 YX0012 YX0013 MM1142
  MM0015 MM1005 MM1006 MM1013 MM1124 MM1126 MM1130 MM1132 MM1133 MM1134 MM1136 MM1137 MM1143 MM101201
  B2C4009 B2C4010 B2C4012 B2C4013 B2C4014 B2C4015 B2C4016 B2C4024
  ST030001 ST030005 ST030007 ST030053 ST030054
  PL0063 PL0075 PL0078 PL0093 PL0094 PL0095 PL0098 PL0099
  PL00A0 PL00A1 PL00A2 PL00A3 PL00A4 PL00A5 PL00A6 PL00A7 PL00A9 PL00AE
  PL00B4 PL00B5 PL00B6 PL00B7 PL00B8 PL00B9 PL00BA PL00BB PL1406 PL1502
  JF0231 JF100E
  XHV5124C XHV5124D XHV51413 XHV51414
  XHV52001 XHV52002 XHV52003 XHV52004 XHV52005 XHV52006 XHV52007 XHV52008 XHV52009 XHV52010
  XHV52011 XHV52012 XHV52013 XHV52014 XHV52015 XHV52017
  MT1013`

const cannedReplies: CannedReply[] = codes
  .trim()
  .split(/\s+/)
  .map((api) => ({ api, disabled: true }))

/** The sample answer to a transaction, or null when there is none or it is switched off. */
export function getApi(code: string): CannedReply | null {
  return cannedReplies.find(({ api, disabled }) => api === code && !disabled) ?? null
}
