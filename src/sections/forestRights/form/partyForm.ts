/** The rows and the checks of the applicant and of the transferors, with their parcels. */
import { eachOf, onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { repeated } from '@/components/rows/rows'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { newParcel, newTransferor } from './application'
import type { Application, Party, Transferor } from './application'
import { DOCUMENT_TYPES, hasOrganisationDocument, MANAGEMENT_TYPES } from './codeTables'
import { applicantDocumentType, DOCUMENT, idCardCheck, notChosen, starred } from './declaration'
import { parcelChecks, parcelRows } from './parcelForm'
import type { RepresentativeWords, Wording } from './wording'

/**
 * Shared by the applicant and the transferors, who differ in how an organisation is recognised:
 * for the applicant the caller knows it beforehand, for a transferor it follows from the document
 * type in the same box. The condition is therefore a function of the party, and the
 * representative's rows can come and go while the form is being filled in.
 */
const partyRows = (numberHint: string, isOrganisation: (party: Party) => boolean) =>
  [
    starred('身份证件号：', 'carNumber', { hint: numberHint }),
    starred('经营类型：', 'managementType', { choices: MANAGEMENT_TYPES }),
    starred('住址：', 'address', { hint: '请输入住址' }),
    starred('法定代表人：', 'legalRepresentative', {
      hint: '请输入法定代表人',
      when: isOrganisation,
    }),
    starred('电话：', 'legalPhone', { control: 'tel', hint: '请输入电话', when: isOrganisation }),
    starred('身份证件号：', 'legalCarNumber', { hint: '请输入身份证件号', when: isOrganisation }),
  ] satisfies FieldRowOf<Party>[]

/**
 * The messages are taken by position, so RepresentativeWords has to keep the order name, phone,
 * number. Generic because the same three checks serve an Application and a Transferor.
 */
const representativeChecks = <Form extends Party>([
  name,
  phone,
  number,
]: RepresentativeWords): Check<Form>[] => [
  [unset('legalRepresentative'), name],
  [unset('legalPhone'), phone],
  [unset('legalCarNumber'), number],
]

/**
 * The name is locked and can't be edited here. The manager's rows and the letter of authorisation
 * have no star, and applicantChecks accordingly leaves them out.
 */
export const applicantRows = ({ hints }: Wording, isOrganisation: boolean): Row<Application>[] => [
  starred('名称：', 'respondentName', { locked: 'always' }),
  applicantDocumentType,
  ...partyRows('请输入证件号', () => isOrganisation),
  { label: '经办人：', field: 'manager', hint: '请输入经办人姓名' },
  { label: '电话：', field: 'managerPhone', control: 'tel', hint: '请输入经办人电话' },
  { label: '身份证件号：', field: 'managerCarNumber', hint: hints.managerNumber },
  { label: '上传委托书：', field: 'applicationFilePath', ...DOCUMENT },
]

/**
 * The representative is tested under the same isOrganisation that shows those rows in
 * applicantRows. If the two differed, a member could be asked for a field that isn't on the page.
 */
export const applicantChecks = (
  { missing }: Wording,
  isOrganisation: boolean,
): Check<Application>[] => [
  [unset('respondentName'), missing.name],
  [unset('carNumber'), missing.number],
  [notChosen('managementType'), '请选择经营类型'],
  [unset('address'), missing.address],
  onlyIf(() => isOrganisation, representativeChecks(missing.representative)),
]

export interface TransferorOptions {
  /** A transferor can give a letter of authorisation. */
  authorises: boolean
  /** What the first parcel of an added transferor begins with. */
  paymentMethod?: string
}

/** Boxes can be added and taken away also in a form that is only shown: nothing of it is sent. */
const BOXES = { min: 1, openField: 'display', locked: 'never' } as const

/**
 * Nests two repeated lists: each box of a transferor has its own boxes of parcels. The order of
 * rows and checks is independent, but a field starred here has its test in transferorChecks.
 */
export function transferorBoxes(
  words: Wording,
  { authorises, paymentMethod }: TransferorOptions,
): Row<Application> {
  // The second type is the owner of the rows, here the application; for the parcel rows further
  // in, it is the transferor, whose name and document number a lookup sends along.
  const rows: Row<Transferor, Application>[] = [
    starred('名称：', 'respondentName', { hint: '请输入名称' }),
    starred('身份证件类型：', 'carType', { choices: DOCUMENT_TYPES }),
    ...partyRows(words.hints.holderNumber, hasOrganisationDocument),
    { label: '上传委托授权书：', field: 'filePath', ...DOCUMENT, when: () => authorises },
    repeated('woodlandList', {
      ...BOXES,
      title: '标的情况',
      icon: '/static/img/forestright/zhuangshi.png',
      rows: parcelRows(words),
      // A parcel added to an existing transferor gets no payment method, unlike the one that
      // arrives with a new transferor.
      fresh: () => newParcel(),
      summary: ({ unitNumber }) => unitNumber,
    }),
  ]
  return repeated('respondentList', {
    ...BOXES,
    title: words.holder,
    rows,
    // With paymentMethod "1", an added transferor brings a parcel made with that method; where the
    // option is left out, newParcel receives undefined.
    fresh: () => newTransferor(newParcel(paymentMethod)),
    summary: ({ respondentName }) => respondentName,
  })
}

/**
 * Follows the structure of transferorBoxes, with the parcels tested inside each transferor. The
 * document type steers two of the checks: with 1 the number must be a valid identity card number,
 * with 7 the representative's three fields are required, and with 3 neither applies.
 * hasOrganisationDocument also decides whether the representative's rows are shown, so what is
 * required is also visible.
 */
export function transferorChecks(words: Wording): Check<Application> {
  const { holder, missing } = words
  return eachOf('respondentList', [
    [unset('respondentName'), `请填写${holder}名称`],
    [notChosen('carType'), `请选择${holder}证件类型`],
    [unset('carNumber'), `请填写${holder}证件号`],
    idCardCheck(`${holder}身份证号格式不正确`),
    [notChosen('managementType'), `请选择${holder}经营类型`],
    [unset('address'), `请填写${holder}住址`],
    onlyIf(hasOrganisationDocument, representativeChecks(missing.holderRepresentative)),
    eachOf('woodlandList', parcelChecks(words)),
  ])
}
