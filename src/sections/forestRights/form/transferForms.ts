/** The three kinds of application that name parcels and their holders. */
import { unset } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import { newTransferor } from './application'
import type { Application } from './application'
import { hasIdCard } from './codeTables'
import { COMMITMENTS } from './commitments'
import { DAY, DOCUMENT, starred, toUpperCase } from './declaration'
import type { Declaration } from './declaration'
import { applicantChecks, applicantRows, transferorBoxes, transferorChecks } from './partyForm'
import type { TransferorOptions } from './partyForm'
import { FILING_WORDS, MEDIATION_WORDS, REVIEW_WORDS } from './wording'
import type { Wording } from './wording'

/** The applicant, the transferors, and below them the rows of the kind. */
function withTransferors(words: Wording, options: TransferorOptions, rows: Row<Application>[]) {
  // The spread of this result supplies all that the three kinds share. The words give the holders
  // their name in three places: the title of the card, that of the boxes, and holderWord.
  return {
    holderWord: words.holder,
    // A function, so that each new application gets a list of its own; a shared array would carry
    // transferors over from one form to the next.
    fresh: () => ({ committed: '', respondentList: [newTransferor()] }),
    // The last card has no title and holds the rows that only this kind of application has.
    cards: (isOrganisation) => [
      { title: words.applicantTitle, rows: applicantRows(words, isOrganisation) },
      { title: words.holder, rows: [transferorBoxes(words, options)] },
      { rows },
    ],
  } satisfies Partial<Declaration>
}

/**
 * Used by the review and the filing. The row of the template has a slot but no field, so it holds
 * no value and needs no check; contractPath is tested in the checks of both kinds.
 */
const CONTRACT_ROWS: Row<Application>[] = [
  starred('合同上传：', 'contractPath', DOCUMENT),
  { label: '下载合同模板：', slot: 'contractTemplate' },
]

export const transferReview: Declaration = {
  applicationType: 1,
  ...withTransferors(REVIEW_WORDS, { authorises: true }, [
    starred('内部决策批准材料：', 'filePath', DOCUMENT),
    ...CONTRACT_ROWS,
  ]),
  // Only numbers of identity cards are changed here, while the filing and the mediation change
  // those of all documents. An application without a list of transferors passes through untouched.
  prepare({ respondentList }) {
    for (const party of respondentList?.filter(hasIdCard) ?? []) toUpperCase(party, 'carNumber')
  },
  checks: (isOrganisation) => [
    ...applicantChecks(REVIEW_WORDS, isOrganisation),
    transferorChecks(REVIEW_WORDS),
    [unset('filePath'), '请上传决策批准材料'],
    [unset('contractPath'), '请上传合同'],
  ],
  commitment: COMMITMENTS.transferReview,
  consent: { tested: 'first' },
}

/**
 * The code of 一次性付款 in PAYMENT_TYPES; the two have to stay in step.
 */
const PAID_AT_ONCE = '1'

/**
 * Changes the parties in place, whatever their document: "ab12" becomes "AB12" for a passport too.
 * A number that is not a text is left alone by toUpperCase.
 */
function allNumbersToUpperCase({ respondentList }: Application): void {
  for (const party of respondentList ?? []) toUpperCase(party, 'carNumber')
}

/**
 * Differs from the review in its starting payment method, in the two dates that bound the
 * contract, and in a consent that is marked as ticked.
 */
export const contractFiling: Declaration = {
  applicationType: 2,
  ...withTransferors(FILING_WORDS, { authorises: true, paymentMethod: PAID_AT_ONCE }, [
    starred('附件材料：', 'filePath', DOCUMENT),
    ...CONTRACT_ROWS,
    starred('合同时效（开始）：', 'startingTime', { ...DAY, hint: '合同时效（开始）' }),
    starred('合同时效（结束）：', 'endTime', { ...DAY, hint: '合同时效（结束）' }),
  ]),
  prepare: allNumbersToUpperCase,
  // The applicant and the transferors come first, then the files and dates of the last card, which
  // is also the order of the cards.
  checks: (isOrganisation) => [
    ...applicantChecks(FILING_WORDS, isOrganisation),
    transferorChecks(FILING_WORDS),
    [unset('filePath'), '请上传附件材料'],
    [unset('contractPath'), '请上传合同'],
    [unset('startingTime'), '请选择合同时效（开始）'],
    [unset('endTime'), '请选择合同时效（结束）'],
  ],
  commitment: COMMITMENTS.contractFiling,
  consent: { tested: 'first', ticked: true },
}

/**
 * authorises is false, so the condition on the row for a transferor's letter of authorisation
 * fails and the row does not appear. The applicant's own letter is not affected by this option.
 */
export const mediation: Declaration = {
  applicationType: 3,
  ...withTransferors(MEDIATION_WORDS, { authorises: false, paymentMethod: PAID_AT_ONCE }, [
    starred('证明材料：', 'filePath', DOCUMENT),
    starred('纠纷情况：', 'disputes', { hint: '请输入纠纷情况' }),
  ]),
  prepare: allNumbersToUpperCase,
  // The dispute is tested before the transferors although its row stands below them, so the order
  // of these checks is not that of the page.
  checks: (isOrganisation) => [
    ...applicantChecks(MEDIATION_WORDS, isOrganisation),
    [unset('disputes'), '请填写纠纷情况'],
    transferorChecks(MEDIATION_WORDS),
    [unset('filePath'), '请上传证明材料'],
  ],
  commitment: COMMITMENTS.mediation,
  consent: { tested: 'first', ticked: true },
}
