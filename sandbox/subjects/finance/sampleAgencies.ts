/** The agencies that the sandbox starts with, some for each of the nine qualifications. */

export type AgencySeed = [
  name: string,
  creditCode: string,
  qualifications: number[],
  memberNumber?: string,
]

const TRADES: [trade: string, qualifications: number[], count: number][] = [
  ['森林资源资产评估有限公司', [0, 1], 2],
  ['林业融资担保有限公司', [2], 3],
  ['林权收储有限公司', [3, 4], 3],
  ['林产品检测中心', [5], 3],
  ['绿源种苗有限公司', [7], 4],
  ['森防植保服务队', [8], 3],
  // With the next ones, three pages of them.
  ...['青山', '绿岭', '茂林', '长青', '丰林'].map((name): [string, number[], number] => [
    `${name}营林专业合作社`,
    [6],
    9,
  ]),
]

const PLACES = '松溪县 竹海县 茶坪县 杉口县 芦洲县 石塘县 长丰县 南坡县 翠屏区'.split(' ')

const ofTrades = TRADES.flatMap(([trade, qualifications, count]) =>
  PLACES.slice(0, count).map((place) => ({ name: place + trade, qualifications })),
).map(({ name, qualifications }, index): AgencySeed => [
  name,
  `91580102MA0QS${1000 + index}X`,
  qualifications,
])

export const sampleAgencies: AgencySeed[] = [
  ['云岭市翠禾林权服务有限公司', '91580104MA0QHFW02B', [0, 1, 4], '38600005'],
  ['青禾省林业调查规划设计事务所', '91580301MA0QHDC06F', [0, 1]],
  ...ofTrades,
]
