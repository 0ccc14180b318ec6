/*
 * Builds the blocks of both declarations and checks what a reader would see: the summary sentence,
 * which labels appear, and how dates, zero rates and codes are written. blocksOf makes a filed
 * record of the asked kind from the fixtures below, without a request to the service, and linesOf
 * flattens its blocks into texts of label and value. One reply serves all layouts, so each must
 * pick its own fields from it. The contents of grids are not checked.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { ServerRecord } from '@/common/records'
import { kindOf } from '@/sections/insurance/dictionaries'
import { dictionaries, KINDS } from '@/sections/insurance/forms.testing'
import type { KindName } from '@/sections/insurance/forms.testing'
import { claimRecord } from './claimRecord'
import { insuranceRecord } from './insuranceRecord'

const DECLARATIONS = { insurance: insuranceRecord, claim: claimRecord }
type RecordName = keyof typeof DECLARATIONS

/**
 * The uneven values test the sums: '12.5' and 3 give 15.5 for the main risk, while '' and 'abc'
 * count as nothing, which leaves 2 for the additional risks. Together they make the 17.5 of the
 * specialty sentence.
 */
const dy = [
  {
    mortgagePlaceArea: 20,
    insuranceArea: 18,
    mainRiskArea: '12.5',
    deputyRiskAreaA: '',
    warrantName: '3',
  },
  {
    mortgagePlaceArea: 30,
    insuranceArea: '',
    mainRiskArea: 3,
    deputyRiskAreaA: '2',
    deputyRiskAreaB: 'abc',
    warrantName: null,
  },
]
const list = [
  { AREA: 10, MAIN_AREA: 4, FJ_AREA: 1, DAMAGE_TYPE: '41' },
  { AREA: '5.5', MAIN_AREA: 6, FJT_AREA: 2 },
]
const info = { TS: 7, CAREA: 40, MAINAREA: '10', FJAREA: '2', FJTAREA: 3 }

function blocksOf(name: RecordName, kind: KindName, record: ServerRecord = {}) {
  const claim = name === 'claim' ? {} : undefined
  // placeArea 51 differs from the parcels' sum of 50, and the 7 households of info from the 2 in
  // list, so a layout that reads the wrong source fails.
  const reply = { record, insurance: {}, claim, dy, list, info, qzNum: 2, placeArea: 51, tbArea: 0 }
  const { pattern, insureType } = KINDS[kind]
  const filed = {
    ...kindOf(dictionaries, pattern, insureType),
    reply,
    damageTypes: dictionaries.sztype,
  }
  return DECLARATIONS[name].blocks(filed, '')
}

/** Every line of the record, its items' too, as its label with its value. */
function linesOf(...asked: Parameters<typeof blocksOf>): string[] {
  return blocksOf(...asked)
    .flatMap((block) => {
      // Parcels and households become lines through their block's own function; sentences and
      // downloads give none.
      if ('items' in block) return block.items.flatMap(block.lines)
      return 'facts' in block ? block.facts : []
    })
    .map(([label, value]) => `${label}${value ?? ''}`)
}

afterEach(() => void vi.unstubAllEnvs())

test.each<[RecordName, KindName, string]>([
  ['insurance', 'forest', '权属证2本， 权证面积51亩， 投保面积亩。'],
  [
    'insurance',
    'specialty',
    '权属证2本， 权证面积51亩， 投保面积17.5亩， 其中主险投保面积15.5亩， 附加险拟投保面积2亩。',
  ],
  ['insurance', 'forestGroup', '被保险人7人， 权属证1本， 权证面积40亩， 投保面积10亩。'],
  [
    'insurance',
    'specialtyGroup',
    '被保险人7人， 权属证1本， 权证面积40亩， 投保面积15亩， 其中主险投保面积10亩， 附加险投保面积5亩。',
  ],
  ['claim', 'forest', '权属证2本， 权证面积50亩， 投保面积18亩。'],
  ['claim', 'forestGroup', '被保险人2人， 权属证2本， 权证面积15.5亩， 投保面积10亩。'],
  [
    'claim',
    'specialtyGroup',
    '被保险人2人， 权属证2本， 权证面积15.5亩， 投保面积13亩， 其中主险投保面积10亩， 附加险投保面积3亩。',
  ],
])('the sentence of a filed %s: %s', (name, kind, words) => {
  const sentences = blocksOf(name, kind).flatMap((block) =>
    'sentence' in block ? block.sentence : [],
  )
  expect(sentences.join('')).toBe(`本申请表共涉及 ${words}`)
})

test.each<[RecordName, KindName, string[]]>([
  ['insurance', 'forest', ['险种：', '被保险人：', '其他证明：']],
  ['insurance', 'specialty', ['被保险人：', '投保险种：']],
  ['insurance', 'forestGroup', ['险种：', '被保险人：']],
  ['insurance', 'specialtyGroup', ['投保险种：']],
  ['claim', 'forest', ['险种：', '被保险人：', '保险费：', '总受损面积：']],
  ['claim', 'specialty', ['被保险人：', '理赔金额（元）：']],
  ['claim', 'forestGroup', ['险种：', '保险费：', '总受损面积：']],
  ['claim', 'specialtyGroup', []],
])('of the lines that differ, a filed %s of %s has its own', (name, kind, own) => {
  const differing = [
    '险种：',
    '被保险人：',
    '其他证明：',
    '投保险种：',
    '保险费：',
    '总受损面积：',
    '理赔金额（元）：',
  ]
  // A label is found only as a whole line, that is while its value is empty, which holds because
  // these replies carry no such values. The filter keeps the order of differing, so the expected
  // labels must follow it.
  expect(differing.filter((label) => linesOf(name, kind).includes(label))).toEqual(own)
})

test('days are local, a rate of 0 shows nothing, and codes show as their names', () => {
  vi.stubEnv('TZ', 'Asia/Shanghai')
  // 16:00 UTC on 4 January is midnight on 5 January in Shanghai, eight hours ahead, so a day taken
  // in UTC would read one too early.
  const record = {
    startTime: Date.UTC(2026, 0, 4, 16),
    endTime: '2026-12-31 00:00:00',
    financeCityRate: 0,
  }
  expect(linesOf('insurance', 'forest', record)).toEqual(
    expect.arrayContaining([
      '保险期间：2026-01-05--2026-12-31',
      '市级(%)：',
      '权证类型：林地经营权登记证明',
      '权证类型：',
    ]),
  )
  expect(linesOf('claim', 'forestGroup')).toEqual(
    expect.arrayContaining(['保险期间：--', '受灾类型：病虫害']),
  )
})
