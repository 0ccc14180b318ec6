/**
 * Drawn pictures for the sample records, so that lists don't stay grey. A record names any picture
 * in a folder SAMPLE ("/20063/20260105/SAMPLE/bamboo-1.svg"); every name gives its own landscape,
 * the kinds of document pictures a card, and "avatar-" with a name its first letter.
 */
const DOCUMENTS: Record<string, string> = {
  '101': '身份证正面',
  '102': '身份证反面',
  '103': '银行卡',
  '203': '统一社会信用代码证',
}

export function samplePicture(file: string): string {
  const name = file.replace(/\.\w+$/, '')
  if (name.startsWith('avatar-')) return avatar(name.slice(7))
  return DOCUMENTS[name] ? card(DOCUMENTS[name]) : landscape(name)
}

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="sans-serif" text-anchor="middle">${content}</svg>`

function card(title: string): string {
  return svg(
    320,
    200,
    `<rect width="320" height="200" rx="12" fill="#e4efe7"/>
    <rect x="24" y="28" width="76" height="92" rx="6" fill="#b9d3c1"/>
    <path d="M124 44h160M124 72h120M124 100h140" stroke="#b9d3c1" stroke-width="10"/>
    <text x="160" y="166" font-size="20" fill="#2f6b48">${title}（样张）</text>`,
  )
}

function avatar(name: string): string {
  const hue = 90 + numbersOf(name)() * 120
  return svg(
    96,
    96,
    `<rect width="96" height="96" fill="hsl(${hue} 38% 46%)"/>
    <text x="48" y="64" font-size="44" fill="#fff">${name[0] ?? ''}</text>`,
  )
}

/** Three ridges, the nearest one with trees. */
function landscape(name: string): string {
  const next = numbersOf(name)
  const hue = 90 + next() * 70
  const ridges = [0, 1, 2].map((depth) => {
    const top = 130 + depth * 45
    const [left, middle, right] = [next(), next(), next()].map((each) => top + each * 60 - 30)
    const colour = `hsl(${hue} ${28 + depth * 8}% ${66 - depth * 15}%)`
    return `<path d="M0 ${left}Q100 ${middle} 200 ${top}T400 ${right}V300H0Z" fill="${colour}"/>`
  })
  const trees = Array.from({ length: 14 }, (_, index) => {
    const [x, foot, height] = [index * 30 + next() * 20, 250 + next() * 45, 45 + next() * 35]
    return `<path d="M${x} ${foot - height}l${height / 4} ${height}h-${height / 2}z"/>`
  })
  return svg(
    400,
    300,
    `<rect width="400" height="300" fill="hsl(${hue + 70} 50% 90%)"/>
    <circle cx="${60 + next() * 280}" cy="62" r="22" fill="#fff6d8"/>
    ${ridges.join('')}<g fill="hsl(${hue} 42% 24%)">${trees.join('')}</g>`,
  )
}

/** The same numbers between 0 and 1 for the same text, whenever it is asked. */
function numbersOf(text: string): () => number {
  let state = [...text].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 65_537, 7)
  return () => {
    state = (state * 75 + 74) % 65_537
    return state / 65_537
  }
}
