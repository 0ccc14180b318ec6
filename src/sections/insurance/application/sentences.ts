/*
 * Puts an application's figures into one sentence, counting warrants or households and summing
 * areas anew from the form on each call. applicationSentence chooses the wording by who is
 * insured, and isTsInsurance decides whether main and additional risks are told apart.
 * olderSentence words individuals in its own way and gives nothing for a group.
 */
import { isGroup } from '@/sections/insurance/dictionaries'
import { parcelsOf, total, warrantsOf } from '@/sections/insurance/form'
import type { InsuranceForm } from '@/sections/insurance/form'
import { HOUSEHOLD, PARCEL } from '@/sections/insurance/grid/grids'
import { joined, sentence } from '@/sections/insurance/sentence'
import type { Sentence } from '@/sections/insurance/sentence'
import { insuresCounty } from './application'

function ofIndividual(form: InsuranceForm): Sentence {
  const warrants = warrantsOf(form)
  const parcels = parcelsOf(form)
  // The order of PARCEL.area matters: its first field is read as the main risk, and the rest are
  // summed as additional.
  const [main, ...additional] = PARCEL.area
  if (!form.isTsInsurance) {
    return joined(
      sentence`本表单共涉及权属证${warrants.length}本，投保面积${total(parcels, 'mortgagePlaceArea')}亩，`,
      sentence`拟投保面积${total(parcels, main)}亩`,
    )
  }
  return joined(
    sentence`本申请表共涉及权属证${warrants.length}本，权证面积${total(warrants, 'mortgageTotalArea')}亩，`,
    sentence`拟投保面积${total(parcels, ...PARCEL.area)}亩，其中主险投保面积${total(parcels, main)}亩，`,
    sentence`附加险拟投保面积${total(parcels, ...additional)}亩。`,
  )
}

function ofHouseholds({ insuredBidList: rows, isTsInsurance }: InsuranceForm): Sentence {
  const [main, ...additional] = HOUSEHOLD.area
  // Each household stands for one insured person and one warrant, so the same length is given
  // twice.
  const counts = sentence`被保险人${rows.length}人，权属证${rows.length}本，权证面积${total(rows, 'AREA')}亩，`
  if (!isTsInsurance) {
    return joined(sentence`本表单共涉及`, counts, sentence`拟投保面积${total(rows, main)}亩`)
  }
  return joined(
    sentence`本申请表共涉及`,
    counts,
    sentence`拟投保面积${total(rows, ...HOUSEHOLD.area)}亩，其中主险权证面积${total(rows, main)}亩，`,
    sentence`附加险拟投保面积${total(rows, ...additional)}亩。`,
  )
}

export function applicationSentence(form: InsuranceForm): Sentence {
  // A county is asked about before isGroup, because its areas are fields of the form and not sums
  // over insuredBidList.
  if (insuresCounty(form)) {
    return sentence`本表单共涉及投保面积${form.linquanArea}亩，拟投保面积${form.insureGylArea}亩`
  }
  return isGroup(form) ? ofHouseholds(form) : ofIndividual(form)
}

export function olderSentence(form: InsuranceForm): Sentence | undefined {
  if (isGroup(form)) return undefined
  const warrants = warrantsOf(form)
  return joined(
    sentence`本申请表共涉及权属证${warrants.length}本，投保面积共${total(warrants, 'mortgageTotalArea')}亩，`,
    sentence`拟投保面积共${total(parcelsOf(form), 'mainRiskArea')}亩`,
  )
}
