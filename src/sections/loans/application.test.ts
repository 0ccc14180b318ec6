/*
 * Follows loan applications from stored or new records to what is sent, and checks the sums and
 * the test for entered data on the way. The records are plain objects run through the real
 * conversion functions, so no service is called.
 */
import { expect, test } from 'vitest'
import { loanKinds } from '@/sections/finance/loanKinds'
import { DRAFT, newApplication, sentApplication, storedApplication } from './application'
import { foundHolder, hasEntries, newHolder, newWarrant, sentHolder } from './collateralRecords'

const file = (attachId: string, attachFixFlag: string) => ({
  attachId,
  attachFixFlag,
  attachName: '',
})

/**
 * Holds the awkward cases on purpose: lower-case field names, amounts that are not numbers, an
 * outdated upload id, a file listed twice, and a parcel list that is null.
 */
const stored = {
  applicants: {
    bidentity: '580102198504120039',
    ocontactPhone: '13800000021',
    orgName: '绿岭',
    applicantMoney: '12.5万',
    applicantYear: '两年',
    attachment: [file('a', '0100'), file('b', '0108')],
  },
  attachment: [file('c', '0126')],
  collateralUserList: [
    {
      uploadIds: ['stale'],
      attachment: [file('d', '0105'), file('d', '0105')],
      collateralList: [
        { warrantNo: 'A', mortgageList: [{ isMortgage: 0 }, {}] },
        { warrantNo: 'B', mortgageList: null },
      ],
    },
  ],
}

test('a reopened application is sent with its fields, its parcels and the files of each owner', () => {
  const sent = sentApplication(storedApplication(stored, 'pledge'), loanKinds.pledge, DRAFT)
  // The amounts that are not numbers stay as typed. The stale id gives way to the ids of the
  // attachments, where the repeated d counts once. A parcel with `isMortgage` 0 gets index 1, one
  // without it gets 0, and the null list becomes an empty one.
  expect(sent).toMatchObject({
    applicants: {
      bIdentity: '580102198504120039',
      oContactPhone: '13800000021',
      orgName: '绿岭',
      applicantMoney: '12.5万',
      applicantYear: '两年',
      uploadIds: ['a', 'b'],
    },
    uploadIds: ['c'],
    collateralUserList: [
      {
        uploadIds: ['d'],
        collateralList: [
          {
            warrantNo: 'A',
            mortgageList: [{ isMortgage: '0', mortgageIndex: 1 }, { mortgageIndex: 0 }],
          },
          { warrantNo: 'B', mortgageList: [] },
        ],
      },
    ],
  })
  // `toMatchObject` passes over extra fields, so the absence of the form's own `files` needs a
  // check of its own.
  expect(JSON.stringify(sent)).not.toContain('"files"')
})

test.each([
  [
    'mortgage',
    ['operatorName', 'totalArea'],
    ['attachment', 'moneyPerMu', 'manageType', 'collateralId'],
  ],
  ['pledge', ['attachment', 'totalMoney', 'collateralId'], ['manageType']],
  ['credit', ['manageType', 'oAddress'], ['operatorName', 'totalArea', 'idType']],
] as const)('a new %s has %j, and not %j', (kind, has, lacks) => {
  // Field names are searched in the JSON text with their quotes, which finds them at any depth and
  // does not mistake part of a longer name for a match.
  const sent = JSON.stringify(sentApplication(newApplication(kind), loanKinds[kind], DRAFT))
  // One comparison covers both lists: a missing field of `has` shortens the result, and a present
  // field of `lacks` lengthens it.
  expect([...has, ...lacks].filter((field) => sent.includes(`"${field}"`))).toEqual(has)
})

// Plain floating-point arithmetic would give 0.30000000000000004 for the first sum. An area that
// is no number adds nothing, and a total without areas or without a price is the empty text, not
// 0.
test.each([
  [['0.1', '0.2'], '3', 0.3, 0.9],
  [['1.1', '', '不详'], '1.1', 1.1, 1.21],
  [['12.5'], '', 12.5, ''],
  [[''], '40', '', ''],
])('the areas %j at %j yuan are %j mu and %j yuan', (areas, moneyPerMu, totalArea, totalMoney) => {
  const collateralList = areas.map((mortgageTotalArea) => ({ ...newWarrant(), mortgageTotalArea }))
  expect(
    sentHolder({ ...newHolder('pledge'), collateralList, moneyPerMu }, 'pledge'),
  ).toMatchObject({
    totalArea,
    totalMoney,
  })
})

test('only holders in which something has been entered are worth a question', () => {
  // The first three differ from a new holder at most in `collateralId` or `isRightPerson`, which
  // do not count as entries. A name, a file or a found certificate does.
  const holders = [
    newApplication('mortgage').collateralUserList[0]!,
    storedApplication({}, 'mortgage').collateralUserList[0]!,
    { ...newHolder('mortgage'), isRightPerson: 1 },
    { ...newHolder('mortgage'), collateralUserName: '林' },
    { ...newHolder('mortgage'), files: [{ id: 'a', name: '', flag: '04' }] },
    foundHolder({ collateralModel: { warrantType: '0', warrantNo: 'A' } }, 'mortgage'),
  ]
  expect(holders.map((holder) => hasEntries([holder], 'mortgage'))).toEqual([
    false,
    false,
    false,
    true,
    true,
    true,
  ])
})
