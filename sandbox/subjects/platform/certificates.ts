/**
 * The registry of forest-right certificates, which publishing, the forest-right services, loans and
 * insurance all look into. Each service writes a certificate in its own way, in its own module.
 */
import type { Params } from '../../frame.ts'
import { memberByNumber } from '../members/members.ts'
import { sampleCertificates } from './sampleCertificates.ts'

export interface Parcel {
  /** The unit number: its 14th character tells whose land it is, its end which rights go with it. */
  number: string
  /** In mu. */
  area: number
  /** The village's code in the tree of areas. A town without villages stands for itself. */
  areaCode: string
  village: string
  forestKind: '商品林' | '公益林' | '天然商品林'
  landKind: '国有林地' | '集体统一经营林地' | '责任山' | '自留山'
  mainTree: string
  /** Age of the trees in years. */
  age: number
  /** Years of the whole term; 0 for an unlimited one. */
  term: number
  yearsUsed: number
  /** The last day of the term. */
  until: string
  /** The holder may use the land too, not only the trees on it. */
  withLand: boolean
  /** Kept out of mortgages and pledges. */
  isReserved?: boolean
}

export interface Certificate {
  id: string
  /** Each service has its own codes for these names. */
  type: '不动产权证书' | '林权证' | '林地经营权流转证' | '林地经营权登记证明'
  number: string
  /** The holder's member number. */
  FIRMID: string
  parcels: Parcel[]
}

export const certificates: readonly Certificate[] = sampleCertificates

/** Numbers are the same whatever the case of their letters. */
export function sameNumber(a: unknown, b: unknown): boolean {
  return (
    String(a ?? '')
      .trim()
      .toUpperCase() ===
    String(b ?? '')
      .trim()
      .toUpperCase()
  )
}

export function certificateByNumber(number: unknown): Certificate | undefined {
  return certificates.find((each) => sameNumber(each.number, number))
}

export function certificatesOf({ FIRMID }: { FIRMID: string }): Certificate[] {
  return certificates.filter((each) => each.FIRMID === FIRMID)
}

/** The names and document numbers that stand for the holder: an organisation's and its representative's. */
export function holderOf({ FIRMID }: Certificate): { names: string[]; identities: string[] } {
  const member = memberByNumber(FIRMID)
  const profile: Params = member?.profile ?? {}
  return {
    names: [member?.FIRMNAME, profile.RIGHTPERSON].filter(Boolean),
    identities: [profile.CARDID, profile.RIGHTCARDID].filter(Boolean),
  }
}

export function hasHolderName(certificate: Certificate, name: unknown): boolean {
  return holderOf(certificate).names.includes(String(name ?? '').trim())
}

export function hasHolderIdentity(certificate: Certificate, identity: unknown): boolean {
  return holderOf(certificate).identities.some((each) => sameNumber(each, identity))
}

export function totalArea({ parcels }: Certificate): number {
  return Number(parcels.reduce((sum, { area }) => sum + area, 0).toFixed(2))
}
