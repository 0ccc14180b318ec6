/** The form by which a party objects to an order. */
import { isOnlySpace } from '@/common/blank'
import { convertOrderPrice } from '@/common/money'
import type { StoredFile } from '@/components/files/documents'
import { onlyIf, onlySpace } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import { isAmount } from '@/sections/rawMaterials/amounts'
import { filesRow, objectionFiles, storedNames } from '@/sections/rawMaterials/orders/orderFiles'

export interface ObjectionForm {
  /** Who is in breach. */
  party: string
  /** The damages in yuan. */
  money: string
  reason: string
  fileList: StoredFile[]
}

/**
 * Each call makes a new object with its own list, so two forms share nothing. It starts with
 * nobody in breach, when neither damages nor a reason are required.
 */
export const newObjection = (): ObjectionForm => ({
  party: '0',
  money: '',
  reason: '',
  fileList: [],
})

/**
 * The stars and the checks both ask this, so a row is marked as required just when it is.
 */
const namesParty = ({ party }: ObjectionForm) => party !== '0'

export const objectionRows: Row<ObjectionForm>[] = [
  {
    label: '违约方',
    field: 'party',
    control: 'radio',
    star: true,
    choices: { 0: '无违约方', 1: '买方', 2: '卖方' },
  },
  {
    label: '违约金额(元)',
    field: 'money',
    control: 'number',
    star: namesParty,
    hint: '请输入违约金额',
  },
  {
    label: '违约说明',
    field: 'reason',
    control: 'lines',
    star: namesParty,
    hint: '请输入违约说明',
  },
  { label: '附件', field: 'fileList', ...filesRow(objectionFiles, '上传附件') },
]

/**
 * A blank amount fails only if a party is named, but a typed one must be a sum in either case:
 * with party "0", '' passes and "一百" fails.
 */
const lacksDamages = (form: ObjectionForm) =>
  isOnlySpace(form.money) ? namesParty(form) : !isAmount(form.money)

export const objectionChecks: Check<ObjectionForm>[] = [
  [lacksDamages, '请输入违约金额', 'money'],
  onlyIf(namesParty, [[onlySpace('reason'), '请输入违约说明']]),
]

/**
 * The damages leave in fen, "19.99" as 1999 and a blank as 0. Run the checks first, since `|| 0`
 * would also turn a NaN into 0.
 */
export const objectionRecord = ({ party, money, reason, fileList }: ObjectionForm) => ({
  DEFAULTTYPE: party,
  FILEURL: storedNames(fileList),
  DEFAULTMONEY: convertOrderPrice(money) || 0,
  DEFAULTNOTE: reason,
})
