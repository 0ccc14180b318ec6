/** The rows of a certificate and of its parcels. A credit loan only lists what the query has found. */
import { same } from '@/common/codes'
import { repeated } from '@/components/rows/rows'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { byPosition, LOAN_WARRANT_TYPES } from '@/sections/finance/dictionaries'
import type { KindName } from '@/sections/finance/loanKinds'
import { newWarrant } from './collateralRecords'
import type { Holder, Warrant } from './collateralRecords'
import { FOREST_KINDS, placeOf, pledgeText, yearsText } from './parcels'
import type { Parcel } from './parcels'

/**
 * `star` comes before the spread, so a row that sets its own `star` would keep it.
 */
const starred = <Form>(rows: FieldRowOf<Form>[]) => rows.map((row) => ({ star: true, ...row }))

/**
 * A read-only row, as it names no `field` to write to. Null and undefined become an empty text,
 * while 0 still shows as "0".
 */
const shown = <Form>(label: string, field: keyof Form): FieldRowOf<Form> => ({
  label,
  text: (record) => String(record[field] ?? ''),
})

// ---------------------------------------------------------------- parcels

/** A choice is kept under two names, and a reopened application reads the other one. */
const pledgeFlag = (label: string, choices: FieldRowOf<Parcel>['choices']): FieldRowOf<Parcel> => ({
  label,
  field: 'isMortgage',
  choices,
  // Rewrites the text whenever the code is changed in the form, so that the two names agree.
  changed: (parcel) => (parcel.isMortgageText = pledgeText(parcel.isMortgage)),
})

const forestKind: FieldRowOf<Parcel> = {
  label: '林种类型：',
  field: 'lz',
  choices: byPosition(FOREST_KINDS),
  // `lz` is a position in `FOREST_KINDS`, so "2" takes the third name. For that reason the pledge
  // rows slice the choices only after `byPosition` has numbered them; slicing the names first
  // would shift the ids by one.
  changed: (parcel) => (parcel.linzhong = FOREST_KINDS[Number(parcel.lz)]),
}

const siteRows = (label: string): FieldRowOf<Parcel>[] => [
  { label, text: (parcel) => placeOf(parcel).join('') },
  shown('坐落村：', 'mortgagePlaceVillage'),
  shown('权属类型：', 'mortgageTypeText'),
]

const termRows: FieldRowOf<Parcel>[] = [
  { label: '经营年限（年）：', text: (parcel) => yearsText(parcel, 'manageYear') },
  { label: '剩余年限（年）：', text: (parcel) => yearsText(parcel, 'leftYear') },
]

/**
 * Mortgage and pledge parcels carry stars and a pledge flag, credit parcels neither. The pledge
 * rows spell out the ids of the flag to list "是" first while still keeping it as "1".
 */
const parcelRows: Record<KindName, Row<Parcel>[]> = {
  mortgage: starred<Parcel>([
    { label: '抵押宗地编号：', field: 'mortgagePlaceNo', locked: 'always' },
    shown('抵押宗地面积（亩）：', 'mortgagePlaceArea'),
    pledgeFlag('是否抵押：', byPosition(['否', '是'])),
    ...siteRows('抵押物坐落地：'),
    forestKind,
    ...termRows,
  ]),
  pledge: starred<Parcel>([
    { label: '质押宗地编号：', field: 'mortgagePlaceNo', locked: 'always' },
    shown('质押宗地面积(亩)：', 'mortgagePlaceArea'),
    pledgeFlag('是否质押：', [
      { id: '1', text: '是' },
      { id: '0', text: '否' },
    ]),
    ...siteRows('质押物坐落地：'),
    shown('权属性质：', 'mortgageNature'),
    // Commercial forest earns no compensation that could be pledged.
    { ...forestKind, choices: byPosition(FOREST_KINDS).slice(1) },
    ...termRows,
  ]),
  credit: [
    shown('宗地编号：', 'mortgagePlaceNo'),
    shown('宗地面积（亩）：', 'mortgagePlaceArea'),
    ...siteRows('质押物坐落地：'),
    { ...forestKind, label: ({ lz }) => `林种类型${lz ?? ''}：` },
    ...termRows,
  ],
}

// ---------------------------------------------------------------- certificates

/** The parcels are those of the certificate that was looked up, and of no other. */
const dropParcels = (warrant: Warrant) => (warrant.mortgageList = [])

/**
 * Another type empties the parcel list, just as another number does. The credit rows reuse this
 * row, but locked.
 */
const warrantType: FieldRowOf<Warrant> = {
  label: '权证类型：',
  field: 'warrantName',
  choices: byPosition(LOAN_WARRANT_TYPES),
  changed: dropParcels,
}

const warrantNumber: FieldRowOf<Warrant> = {
  label: '权证编号：',
  field: 'warrantNo',
  hint: '请输入权证编号',
  beside: 'lookUp',
  changed: dropParcels,
}

/**
 * Both kinds write the same field under their own label. Instalments stand second among the
 * choices of `paymentType`, at position 1, so code 1 shows this row and 0 hides it.
 */
const instalments = (name: string): FieldRowOf<Warrant> => ({
  label: `${name}：`,
  field: 'paymentContnet',
  hint: `请输入${name}`,
  when: ({ paymentType }) => same(paymentType, 1),
})

const insurance: FieldRowOf<Warrant> = {
  label: '保险情况：',
  field: 'insuranceState',
  choices: byPosition(['个人投保', '统保', '未投保']),
}

/**
 * The total area is typed in for a mortgage, but only shown for a pledge and for a credit loan,
 * where the insurance is the one row left open.
 */
const warrantRows: Record<KindName, Row<Warrant>[]> = {
  mortgage: starred<Warrant>([
    warrantType,
    warrantNumber,
    {
      label: '流转付款方式：',
      field: 'paymentType',
      choices: byPosition(['一次性付清', '分期付']),
    },
    instalments('分期付具体方式'),
    {
      label: '抵押物总面积(亩)：',
      field: 'mortgageTotalArea',
      control: 'number',
      hint: '请输入抵押物总面积',
    },
    { label: '抵押范围：', field: 'mortgageScope', choices: byPosition(['全部抵押', '部分抵押']) },
    insurance,
  ]),
  pledge: starred<Warrant>([
    warrantType,
    warrantNumber,
    { label: '流转情况：', field: 'paymentType', choices: byPosition(['一次性付清', '分期付款']) },
    instalments('付款内容'),
    shown('质押物总面积(亩)：', 'mortgageTotalArea'),
    { label: '质押范围：', field: 'mortgageScope', choices: byPosition(['全部质押', '部分质押']) },
    insurance,
  ]),
  credit: [
    { ...warrantType, locked: 'always' },
    shown('权证编号：', 'warrantNo'),
    shown('权证面积(亩)：', 'mortgageTotalArea'),
    insurance,
  ],
}

const TITLES = { mortgage: '抵押物权证', pledge: '质押物权证', credit: '权证' }

/** A holder's certificates, each with its parcels. */
export function warrantBoxes(kind: KindName): Row<Holder> {
  // This box becomes the last row of each certificate. Its `summary` therefore receives a parcel,
  // but its `when` receives the certificate that holds the list. No `fresh` is given, because
  // parcels are not begun by hand.
  const parcelBoxes = repeated<Warrant, 'mortgageList'>('mortgageList', {
    title: '宗地',
    rows: parcelRows[kind],
    summary: ({ mortgagePlaceNo }) => mortgagePlaceNo,
    // `dropParcels` thus also hides the box, until the list is filled again.
    when: ({ mortgageList }) => mortgageList.length > 0,
  })
  return repeated<Holder, 'collateralList'>('collateralList', {
    title: TITLES[kind],
    rows: [...warrantRows[kind], parcelBoxes],
    summary: ({ warrantNo }) => warrantNo,
    fresh: kind === 'credit' ? undefined : newWarrant,
    remove: `删除${TITLES[kind]}`,
    // The first certificate stays: of three, those at index 1 and 2 can be removed. With a credit
    // loan none can be, and `fresh` is undefined as well, so the list stays as the query filled
    // it.
    removable: (_, { index }) => kind !== 'credit' && index > 0,
  })
}
