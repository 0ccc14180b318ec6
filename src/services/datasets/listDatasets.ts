/**
 * The paged lists of activities, goods, brands and advertisements.
 * No page uses it.
 */
import { newDBDataset } from './dataset'

const price = { name: 'PRICE', fmt: 'money100-3' }

export function newActivityListDataset(parentArea = '') {
  return newDBDataset('MM1123', { PARENTAREANO: parentArea })
}

/** Goods of an area; `SOURCE_PRICE` keeps the price in fen. */
export function newActivityWareListDataset(area = '', recommended = '') {
  return newDBDataset('MM1124', { AREANO: area, ISTJ: recommended }).setFieldsFormat([
    { name: 'SOURCE_PRICE', virtual: 'PRICE' },
    price,
    { name: 'ORIGINALPRICE', fmt: 'money100-3' },
  ])
}

export function newActivityRealtimeWareListDataset(area: string) {
  return newDBDataset('MM1127', { AREANO: area }).setFieldsFormat([price])
}

export function newActivityBrandListDataset(area: string, recommended = '', brand = '') {
  return newDBDataset('MM1128', { AREANO: area, ISTJ: recommended, PINPAI: brand })
}

/** Kinds of goods, with an entry for the recommended ones in front. */
export function newWareCategoryDataset(place: string, parentCode = '') {
  const param = { USEPLACE: 1, DATAFORMAT: 2, PLACENO: place, PARENTCODE: parentCode }
  return newDBDataset('MM0127', param)
    .setAlias({ ID: 'WAREKIND', LABEL: 'WAREKINDNAME' })
    .setQueryCallback((records) => {
      if (records[0]?.ID !== '') records.unshift({ ID: '', LABEL: '推荐' })
    })
}

export function newADListDataset(place: string) {
  return newDBDataset('MM1000', { ADVPLACEID: place })
}

export function localWareList() {
  return newDBDataset('B2C4027').setFieldsFormat([
    { name: 'FMT_PRICE', virtual: 'PRICE', fmt: 'money100-3' },
    { name: 'FMT_ORIGINALPRICE', virtual: 'ORIGINALPRICE', fmt: 'money100-3' },
  ])
}
