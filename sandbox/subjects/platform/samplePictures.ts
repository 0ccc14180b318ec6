/**
 * Pictures for the sample records. A record names one in a folder SAMPLE, by the name of a file in
 * sandbox/pictures, the kind of a document, or "avatar-" or "logo-" with a name. Any other name gives a
 * landscape, always the same one.
 */
import { readFileSync, readdirSync } from 'node:fs'
import { join } from 'node:path'

const FOLDER = join(import.meta.dirname, '../../pictures')
const DOCUMENTS: Record<string, string> = {
  '101': 'idcard-front',
  '102': 'idcard-back',
  '203': 'licence',
}
const BANK_CARD = '103'

const names = readdirSync(FOLDER).map((file) => file.replace(/\.jpg$/, ''))
const landscapes = names.filter((name) => !Object.values(DOCUMENTS).includes(name))

/** The reference by which the trading file service finds a picture. */
export function pictureNamed(name: string): string {
  return `/20063/20260105/SAMPLE/${name}.jpg`
}

/** The address of a picture for records that carry whole addresses. */
export function pictureAddress(name: string): string {
  return `/platform/files/SAMPLE/${name}.jpg`
}

const VIDEO = 'log-yard.webm'
export const SAMPLE_VIDEO = `/20063/20260105/SAMPLE/${VIDEO}`
export const SAMPLE_VIDEO_ADDRESS = `/platform/files/SAMPLE/${VIDEO}`

export function samplePicture(file: string): Response {
  if (file === VIDEO) {
    const video = readFileSync(join(FOLDER, '../videos', VIDEO))
    return new Response(video, { headers: { 'content-type': 'video/webm' } })
  }
  const name = file.replace(/\.\w+$/, '')
  if (name.startsWith('avatar-')) return drawn(96, 96, avatar(name.slice(7)))
  if (name.startsWith('logo-')) return drawn(160, 120, logo(name.slice(5)))
  if (name === BANK_CARD) return drawn(320, 200, bankCard)
  const wanted = DOCUMENTS[name] ?? name
  const found = names.includes(wanted) ? wanted : landscapes[numberOf(name) % landscapes.length]
  return new Response(readFileSync(join(FOLDER, `${found}.jpg`)), {
    headers: { 'content-type': 'image/jpeg', 'cache-control': 'max-age=86400' },
  })
}

function drawn(width: number, height: number, content: string): Response {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="sans-serif" text-anchor="middle">${content}</svg>`
  return new Response(svg, { headers: { 'content-type': 'image/svg+xml' } })
}

const bankCard = `<rect width="320" height="200" rx="12" fill="#e4efe7"/>
  <path d="M24 70h272" stroke="#b9d3c1" stroke-width="30"/>
  <text x="160" y="146" font-size="20" fill="#2f6b48">银行卡（样本）</text>`

function avatar(name: string): string {
  const hue = 90 + (numberOf(name) % 120)
  return `<rect width="96" height="96" fill="hsl(${hue} 38% 46%)"/>
    <text x="48" y="64" font-size="44" fill="#fff">${name[0] ?? ''}</text>`
}

function logo(name: string): string {
  const hue = numberOf(name) % 360
  return `<rect width="160" height="120" fill="hsl(${hue} 45% 95%)"/>
    <g fill="hsl(${hue} 50% 36%)">
      <circle cx="80" cy="46" r="26"/>
      <text x="80" y="56" font-size="28" fill="#fff">${name[0]}</text>
      <text x="80" y="100" font-size="17">${name}</text>
    </g>`
}

function numberOf(text: string): number {
  return [...text].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 65_537, 7)
}
