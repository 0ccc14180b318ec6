/** What is insured: an individual's parcels, or a group's households. Areas are in mu, amounts in yuan. */
import type { Code } from '@/common/codes'
import type { Field } from '@/components/form/records'
import type { StoredAttachment } from '@/sections/finance/attachments/attachments'

/** What a claim adds, for the main risk and for the additional risks A and B of specialty insurance. */
export interface Damage {
  /** The sums insured. */
  insuranceAmount?: Code
  deputyAmountA?: Code
  deputyAmountB?: Code
  damageArea?: Code
  damageAreaA?: Code
  damageAreaB?: Code
  /** Ids of the dictionary "sztype". */
  damageType?: Code
  damageTypeA?: Code
  damageTypeB?: Code
}

export interface Parcel extends Damage {
  mortgagePlaceId?: Code
  mortgagePlaceNo?: Code
  mortgagePlaceArea?: Code
  /** Area codes, and the names that are looked up for them. */
  mortgagePlaceCity?: Code
  mortgagePlaceCounty?: Code
  mortgagePlaceTownship?: Code
  placeCityText?: string
  placeCountyText?: string
  placeTownshipText?: string
  mortgagePlaceVillage?: string
  /** Its borders to the east, west, north and south. */
  dongzhi?: string
  xizhi?: string
  beizhi?: string
  nanzhi?: string
  /** The kind of forest, and its main species. */
  linzhong?: string
  zysz?: string
  /** The age of the trees in years, and their number on a mu. */
  network?: Code | null
  zhushu?: Code | null
  /** The subject in the member's words, and the area to be insured. */
  mainRisk?: string
  mainRiskArea?: Code
  /** The same area once it is insured. */
  insuranceArea?: Code
  /** Ids of the dictionary "fjx", and their positions in it. */
  deputyRiskA?: Code
  deputyRiskB?: Code
  deputyRiskIndexA?: Code
  deputyRiskIndexB?: Code
  deputyRiskAreaA?: Code
  deputyRiskAreaB?: Code
  /** The position of `damageType` in its dictionary. */
  damageIndex?: number
  uploadIds?: string
}

/** By which a claim searches its rows. */
interface Searchable {
  warrantNo?: string
  idNumber?: string
}

/** As a filed insurance or claim lists it: with its holder, its warrant and the names of its codes. */
export interface ListedParcel extends Parcel, Searchable {
  collateralUserName?: string
  /** The position of the warrant's type. */
  warrantName?: Code | null
  /** Its unit number. */
  fkCollateralId?: string
  areaName?: string
  deputyRiskAName?: string
  deputyRiskBName?: string
  damageTypeName?: string
  damageTypeNameA?: string
  damageTypeNameB?: string
  attachment?: StoredAttachment[]
}

/**
 * A row of a group's sheet; FJ and FJT are the additional risks A and B. What a claim on a product
 * adds to it has small letters.
 */
export interface Household extends Damage, Searchable {
  ID?: Code
  NAME?: string
  /** The type and the number of the identity document. */
  ZJTYPE?: string
  CARDNUMBER?: string
  /** Whether it is registered as poor. */
  PKBS?: string
  /** Its phone number. */
  LXFS?: string
  BANK_ACCOUNT?: string
  BANK_NAME?: string
  SIGNATURE?: string
  /** No areas, in spite of their names: the warrant's type, its number, and the parcel's number. */
  TBLAREA?: string
  GYLAREA?: string
  SPLAREA?: string
  /** Where the parcel lies, and its area. */
  ZL?: string
  AREA?: Code
  /** The kind of forest, and its species. */
  LZ?: string
  SZ?: string
  lz?: string
  sz?: string
  /** The insured subjects. */
  MAIN_PROJECT?: string
  FJ_PROJECT?: string
  FJT_PROJECT?: string
  MAIN_AREA?: Code
  FJ_AREA?: Code
  FJT_AREA?: Code
  INSURANCE_AMOUNT?: Code
  INSURANCE_AMOUNT_FJ?: Code
  INSURANCE_AMOUNT_FJT?: Code
  DAMAGE_AREA?: Code
  DAMAGE_AREA_FJ?: Code
  DAMAGE_AREA_FJT?: Code
  DAMAGE_TYPE?: Code
  DAMAGE_TYPE_FJ?: Code
  DAMAGE_TYPE_FJT?: Code
  DAMAGE_TYPE_TEXT?: string
  DAMAGE_TYPE_FJ_TEXT?: string
  DAMAGE_TYPE_FJT_TEXT?: string
}

/** The sums of a whole insurance. */
export interface Totals {
  /** The number of warrants, that of parcels, and their area. */
  qzNum?: Code
  dyzdNum?: Code
  placeArea?: Code
  /** The area and the sum for which the main risk is insured. */
  tbArea?: Code
  bsAmount?: Code
}

export type ParcelField = Field<Parcel>
export type HouseholdField = Field<Household>
