/** The rows of a holder: who it is unless it is the borrower, and for a pledge what the rights earn. */
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { cardSides } from '@/sections/finance/attachments/attachments'
import { fileRows } from '@/sections/finance/attachments/fileRows'
import { byPosition } from '@/sections/finance/dictionaries'
import type { KindName } from '@/sections/finance/loanKinds'
import {
  hasCreditCode,
  hasIdentityCard,
  isOtherPerson,
  totalArea,
  totalMoney,
} from './collateralRecords'
import type { Holder } from './collateralRecords'
import { FLAG } from './fileFlags'
import { warrantBoxes } from './warrantRows'

/**
 * The order is the code: position 0 is what `hasIdentityCard` looks for and position 1 what
 * `hasCreditCode` looks for, so the entries must not be swapped.
 */
const DOCUMENT_KINDS = ['身份证', '统一社会信用代码']

/** The row that asks whether the borrower is the holder. */
export const HOLDER_KINDS = {
  mortgage: {
    label: '抵押物权利人：',
    choices: byPosition(['借款方不是抵押物权利人', '借款方是抵押物权利人']),
  },
  pledge: {
    label: '质押物权利人：',
    choices: byPosition(['借款方不是收益权权利人', '借款方是收益权权利人']),
  },
}

/**
 * Each row made here is starred. The hint is the name unless a shorter one is given, as 补偿标准 for
 * 补偿标准(元/亩/年).
 */
const typed = (name: string, field: keyof Holder, hint = name): FieldRowOf<Holder> => ({
  label: `${name}：`,
  field,
  star: true,
  hint,
})

function otherPersonRows(kind: KindName, path: string): FieldRowOf<Holder>[] {
  const { pictures, documents } = fileRows(path)
  // Both kinds file the consent under the same flag but name it differently; a pledge asks for two
  // more documents.
  const consents: FieldRowOf<Holder>[] =
    kind === 'mortgage'
      ? [documents('同意抵押意见书', FLAG.holderConsent)]
      : [
          documents('同意质押意见书', FLAG.holderConsent),
          documents('收益权约定情况', FLAG.incomeAgreement),
          { ...documents('履约承诺书', FLAG.commitmentLetter), beside: 'letterTemplate' },
        ]
  // The two picture rows exclude each other through `idType`, and only the identity card's sides
  // keep the star setting of `pictures`.
  return [
    typed('权利人名称', 'collateralUserName'),
    { ...typed('联系电话', 'collateralUserPhone'), control: 'tel' },
    typed('地址', 'collateralUserAddress'),
    {
      label: '证件类型：',
      field: 'idType',
      star: true,
      // The mortgage service reads the position as a text.
      choices:
        kind === 'mortgage'
          ? Object.fromEntries(DOCUMENT_KINDS.entries())
          : byPosition(DOCUMENT_KINDS),
    },
    typed('证件号码', 'collateralUserIdentity'),
    { ...pictures(cardSides('身份证', FLAG.holderFront, FLAG.holderBack)), when: hasIdentityCard },
    {
      ...pictures([{ flag: FLAG.holderDocument, label: '证件图片' }]),
      star: false,
      when: hasCreditCode,
    },
    ...consents,
  ]
}

/**
 * The two totals have no field: their text is computed from the holder, so they follow the
 * certificates and the price. Areas of 0.1 and 0.2 at 3 yuan show 0.3 and 0.9.
 */
const compensationRows: FieldRowOf<Holder>[] = [
  { label: '总面积(亩)：', star: true, text: totalArea },
  { ...typed('补偿标准(元/亩/年)', 'moneyPerMu', '补偿标准'), control: 'number' },
  typed('补偿资金账户户名', 'bankAccount', '账户名'),
  typed('补偿资金账户开户行', 'bankName', '开户行'),
  typed('补偿资金账户账号', 'bankAccountEarn'),
  { label: '补偿金额(元/年)：', star: true, text: totalMoney },
]

/** Files go to `path` of the finance file service. */
export function holderRows(kind: KindName, path: string): Row<Holder>[] {
  // A credit holder has no personal fields, so only the certificates are left to show.
  if (kind === 'credit') return [warrantBoxes(kind)]
  const personRows = otherPersonRows(kind, path).map((row): Row<Holder> => ({
    ...row,
    // Replaces the row's own condition, and therefore has to call it as well. With `idType` 0 the
    // card pictures still stay hidden while the borrower is the holder; a row without a condition
    // depends on the holder alone.
    when: (holder, place) => isOtherPerson(holder) && (row.when?.(holder, place) ?? true),
  }))
  // The compensation rows are left out of the wrapping above, so a pledge shows them even when the
  // borrower is the holder.
  return [
    { slot: 'holderKind' },
    ...personRows,
    ...(kind === 'pledge' ? compensationRows : []),
    warrantBoxes(kind),
  ]
}
