/** The finance dictionaries, and the kind of insurance that two of them decide. */
import { shallowReactive } from 'vue'
import { accepted } from '@/common/answers'
import { same } from '@/common/codes'
import { endFailure } from '@/common/failures'
import type { Choice } from '@/sections/finance/dictionaries'
import { $mallR386 } from '@/services/market'

export const SPECIALTY = '特色保险'

/** Without these nobody can tell which form to show and to send. */
type Deciding = 'pattern' | 'insuretype' | 'tsbx'
/** Relations to the applicant, additional risks, and types of damage. */
type Offered = 'relation' | 'fjx' | 'sztype'

/** The choices of a picker. Where they haven't come, it asks again by `load`, which fills them in. */
export interface Offer extends Array<Choice> {
  load?: () => Promise<unknown>
}

export type Dictionaries = Record<Deciding, Choice[]> & Record<Offered, Offer>

const NO_DICTIONARIES: Dictionaries = {
  pattern: [],
  insuretype: [],
  tsbx: [],
  relation: [],
  fjx: [],
  sztype: [],
}

function readDictionary(code: string): Promise<Choice[]> {
  return accepted<Choice[]>($mallR386.queryRecognizeeRelation(code), Array.isArray)
}

async function readOffer(code: Offered): Promise<Offer> {
  const offer: Offer = shallowReactive([])
  offer.load = async () => offer.splice(0, Infinity, ...(await readDictionary(code)))
  await offer.load().catch(endFailure)
  return offer
}

/** A page can't open without those that it needs; one that only offers choices may come later. */
export async function readDictionaries(needed: (keyof Dictionaries)[], offered: Offered[] = []) {
  const dictionaries = { ...NO_DICTIONARIES }
  await Promise.all([
    ...needed.map(async (code) => (dictionaries[code] = await readDictionary(code))),
    ...offered.map(async (code) => (dictionaries[code] = await readOffer(code))),
  ])
  return dictionaries
}

/** 0 for what the dictionary doesn't know. */
export function positionIn(entries: Choice[], id: unknown): number {
  const position = entries.findIndex((entry) => same(entry.id, id))
  return Math.max(position, 0)
}

/** Sections, checks, rows, sentence, request and the layout of the filed record follow from it. */
export interface Kind {
  /** The pattern's position in its dictionary: 0 is an individual's insurance, 1 a group's. */
  insuranceIndex: number
  /** Specialty insurance covers two additional risks besides the main one. */
  isTsInsurance: boolean
}

export function kindOf(dictionaries: Dictionaries, pattern: unknown, insureType: unknown): Kind {
  return {
    insuranceIndex: positionIn(dictionaries.pattern, pattern),
    isTsInsurance: dictionaries.insuretype.some(
      ({ id, text }) => same(id, insureType) && text === SPECIALTY,
    ),
  }
}

export const isGroup = ({ insuranceIndex }: Kind) => insuranceIndex > 0
export const isIndividual = (kind: Kind) => !isGroup(kind)
