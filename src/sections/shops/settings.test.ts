/*
 * Checks how a shop's settings go into the form and come out as the record to save. One sample
 * shop serves all tests, with a stored label that is out of date and a list that is missing.
 */
import { expect, test } from 'vitest'
import { settingsForm, settingsRecord } from './settings'
import type { Shop } from './shop'

const logs = { label: '原木', value: '31' }
const boards = { label: '板材', value: '33' }
const survey = { label: '勘界测绘', value: 43 }

const shop: Shop = {
  SHOPID: '7',
  MAPX: 107.4,
  MAPY: 27.1,
  ISYLJY: '1',
  YLJYSX: [{ label: '旧名', value: 33 }],
  ATTRIB: { SERVICETYPE: [survey] },
}

test('choices are saved in the order of their list, also behind a switch that is off', () => {
  const form = { ...settingsForm(shop), shopIsOpen: false }
  // The ids become "33,31", yet the result follows the offered order, 31 before 33, and takes the
  // label 板材 from there instead of the stored 旧名.
  form.shopCategoryList += ',31'
  expect(settingsRecord('7', shop, form, { shopCategoryList: [logs, boards] })).toMatchObject({
    ISYLJY: '0',
    YLJYSX: JSON.stringify([logs, boards]),
    MAPX: '107.4',
    MAPY: '27.1',
  })
})

test('a list that has not come is saved as it is stored', () => {
  // SERVICETYPE falls back to what the shop has stored; SERVICESUBJECT has nothing stored and
  // becomes an empty list.
  expect(settingsRecord('7', shop, settingsForm(shop), {})).toMatchObject({
    SERVICETYPE: JSON.stringify([survey]),
    SERVICESUBJECT: '[]',
  })
})

test('a new shop begins with both switches on and without a position', () => {
  expect(settingsForm({})).toMatchObject({
    shopIsOpen: true,
    forestIsOpen: true,
    detailMapXAndMapY: '',
  })
  // Only a record without any keys counts as new. This one has keys but no ISLQJY, so the switch
  // is off.
  expect(settingsForm(shop).forestIsOpen).toBe(false)
})
