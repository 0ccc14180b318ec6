/** The banks of the fund account: their branches, and which of them has issued a card. */
import type { Subject } from '../../frame.ts'
import { allMembers } from '../members/members.ts'
import { areaNames, liesIn } from '../platform/areas.ts'
import { interfaceBank, interfaceBanks } from '../platform/banks.ts'

const namesIn = (text: string) => text.split(' ')

/** The places with a branch of each bank, by the city. */
const PLACES: Record<string, string[]> = {
  '58010000': namesIn(
    '城关 松溪县 茶坪县 杉口县 望江 柳溪 松源 竹口 茶平 白茶 云雾 桥头 上洋 梅口 黄田 半岭 郑墩 滨江 文化路 林业大厦 东门 西门 南湖 北山',
  ),
  '58020000': namesIn('湖东 芦洲县 石塘县'),
  '58030000': namesIn('屏山 青衣 竹海县 万岭 长丰县'),
  '58040000': namesIn('北麓 南坡县'),
  '61010000': namesIn('东湖 西堤'),
}

const branches = interfaceBanks.flatMap((bank) =>
  Object.entries(PLACES).flatMap(([city, places]) =>
    places.map((place, index) => ({
      id: `${bank.id}${city.slice(0, 4)}${String(index + 1).padStart(5, '0')}`,
      name: `${bank.name}${areaNames(city).at(-1)}${place}支行`,
      bank,
      city,
    })),
  ),
)

export function branchById(id: unknown) {
  return branches.find((branch) => branch.id === id)
}

/** A profile's account is at the profile's bank; other cards tell theirs by the digits after 620058. */
export function bankOfCard(number: unknown) {
  const holder = allMembers().find(({ profile }) => number && profile.BANKACCTNO === number)
  const bankKey = holder?.profile.BANKID ?? /^620058(\d\d)/.exec(String(number))?.[1]
  return interfaceBank(`0${bankKey}`)
}

function rowsFrom<Row>(rows: Row[], start: unknown, size: unknown): Row[] {
  return rows.slice(Number(start) || 0).slice(0, Number(size) || 20)
}

export const bankBranches: Subject = {
  transactions: {
    MF1705: () => ({
      values: { VALUELIST: interfaceBanks.map(({ id, name }) => [`${id}=${name}`]) },
    }),
    MO1005: () => interfaceBanks.map(({ id, name }) => ({ BRANCHID: id, BANKNAME: name })),
    MO1004: ({ BRANCHID, AREAID, BANKNAME = '', PAGESTART, PAGESIZE }) => {
      const found = branches
        .filter(({ bank }) => !BRANCHID || bank.id === BRANCHID)
        .filter(({ city, name }) => (!AREAID || liesIn(city, AREAID)) && name.includes(BANKNAME))
        .map(({ id, name, bank }) => ({ BRANCHID: id, BANKNAME: name, PARENTBRANCHID: bank.id }))
      return { COUNT: found.length, DATA: rowsFrom(found, PAGESTART, PAGESIZE) }
    },
    MO1001: ({ name: keyword = '', bankname = '', pageIdx, pageSize }) => {
      const found = branches
        .filter(({ bank, name }) => bank.name.includes(bankname) && name.includes(keyword))
        .map(({ id, name }) => ({ BANKBRANCHID: id, BANKBRANCHNAME: name }))
      return { COUNT: found.length, values: rowsFrom(found, pageIdx, pageSize) }
    },
    /** Asked at every keystroke, so a number that no bank knows is no refusal. */
    MF1714: ({ BANKCARDNUMBER }) => {
      const { id = '', name = '' } = bankOfCard(BANKCARDNUMBER) ?? {}
      return { DATA: { BANKNAME: name, ACCBANKNAME: name, BANKNUMBER: id, NBANKSUBID: id } }
    },
  },
}
