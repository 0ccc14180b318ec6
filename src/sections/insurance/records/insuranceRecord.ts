/** The four layouts of a filed insurance. */
import { listOf } from '@/common/replies'
import type { Fact } from '@/components/page/Facts.vue'
import type { StoredAttachment } from '@/sections/finance/attachments/attachments'
import { isGroup } from '@/sections/insurance/dictionaries'
import { total } from '@/sections/insurance/form'
import { PARCEL, riskGrid } from '@/sections/insurance/grid/grids'
import type { ListedParcel } from '@/sections/insurance/insured'
import {
  contractFacts,
  factsOf,
  groupDownload,
  headerFacts,
  INSURED_LINES,
  parcelFacts,
  RISK_LINES,
  specialtySummary,
  STRAINS_LINE,
  subsidyAmounts,
  subsidyRates,
  summary,
  termsOf,
} from './blocks'
import type { Block, Declaration, Filed } from './filed'

/**
 * Compared with ===, so it has to stay a text with its leading zero.
 */
const OTHER_PROOF = '0800'

function header(filed: Filed, bankName: string): Block[] {
  const { record, insurance } = filed.reply
  const insured = [
    ...headerFacts(insurance, { ...INSURED_LINES, '投保面积(亩)：': 'insuranceAreaAmount' }),
    ...headerFacts(record, STRAINS_LINE),
  ]
  // Only a specialty group goes without the insured party, the insured area and the strains line.
  const namesInsured = !(filed.isTsInsurance && isGroup(filed))
  return [
    { facts: [...contractFacts(filed, bankName), ...(namesInsured ? insured : [])] },
    subsidyRates(record),
    subsidyAmounts(record),
    {
      title: '自费金额',
      facts: [...headerFacts(record, { '农户(元)：': 'peasantAmount' }), ['备注：', '']],
    },
  ]
}

function forestLines(parcel: ListedParcel): Fact[] {
  // The first attachment with this flag is the one shown. Without one the value is undefined and
  // the line keeps its bare label.
  const proof = listOf<StoredAttachment>(parcel.attachment).find(
    (file) => file.attachFixFlag === OTHER_PROOF,
  )
  return [
    ...parcelFacts(parcel),
    ...factsOf(parcel, RISK_LINES),
    ['其他证明：', proof?.attachId, { as: 'attachment' }],
  ]
}

function ofIndividual({ reply, isTsInsurance }: Filed): Block[] {
  const items = listOf<ListedParcel>(reply.dy)
  if (!isTsInsurance) {
    // These figures come from the reply, not from sums over the parcels. A missing or zero one
    // becomes an empty figure: tbArea 0 reads 投保面积亩, with no number.
    const { qzNum, placeArea, tbArea } = reply
    return [
      summary({ warrants: qzNum || '', area: placeArea || '', main: tbArea || '' }),
      { items, lines: forestLines, grids: [] },
    ]
  }
  const grids = [
    riskGrid('保险标的项目', PARCEL.subjectName, 'shown'),
    riskGrid('投保面积(亩)', PARCEL.area, 'shown'),
    riskGrid('保险金额(元)', PARCEL.amount, 'shown'),
  ]
  // An empty record makes termsOf give its labels with nothing to fill them, so the block of terms
  // still stands.
  return [
    { facts: termsOf({}) },
    specialtySummary(reply, items),
    { items, lines: parcelFacts, grids },
  ]
}

function ofGroup(filed: Filed): Block[] {
  const { insurance, tsInfo } = filed.reply
  const info = filed.reply.info ?? {}
  // With no terms in the reply one empty record takes their place, so a specialty group still gets
  // one block of terms; two terms give two blocks.
  const terms = listOf(tsInfo).length > 0 ? listOf(tsInfo) : [{}]
  // Households are not listed here, only their totals from info. A missing or zero linquanzAmount
  // counts as 1 warrant. For a specialty group FJAREA '2' and FJTAREA 3 add up to 5.
  return [
    ...(filed.isTsInsurance ? terms.map((each) => ({ facts: termsOf(each) })) : []),
    groupDownload(filed, insurance.insuranceId),
    summary({
      households: { count: info.TS },
      warrants: insurance.linquanzAmount || 1,
      area: info.CAREA,
      main: info.MAINAREA,
      additional: filed.isTsInsurance ? total([info], 'FJAREA', 'FJTAREA') : undefined,
    }),
  ]
}

export const insuranceRecord: Declaration = {
  flag: '14',
  heading: '特色农业保险投保申请单',
  parts: ['record', 'insurance'],
  blocks: (filed, bankName) => [
    ...header(filed, bankName),
    ...(isGroup(filed) ? ofGroup(filed) : ofIndividual(filed)),
  ],
}
