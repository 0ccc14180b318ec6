/** The application form and its older edition, which has an address of its own: how the two differ. */
import type { Component } from 'vue'
import { eachOf, onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { fileOf } from '@/sections/finance/attachments/attachments'
import { isGroup, isIndividual } from '@/sections/insurance/dictionaries'
import { FLAG } from '@/sections/insurance/files'
import type { InsuranceForm, OpenedForm, Submission } from '@/sections/insurance/form'
import {
  applicantChecks,
  appliesAsPerson,
  insuredCheck,
  operatorCheck,
} from '@/sections/insurance/people/people'
import type { People } from '@/sections/insurance/people/people'
import { bankRows } from '@/sections/insurance/people/peopleCards'
import type { RowOf } from '@/sections/insurance/rows'
import type { Sentence } from '@/sections/insurance/sentence'
import type { Dispatch } from '@/sections/insurance/useSending'
import { isOtherPerson, parcelCheck } from '@/sections/insurance/warrants/warrants'
import { encoded } from '@/services/rest'
import { insuresCounty, isInState, isNew, namesInsured } from './application'
import HolderBlocks from './HolderBlocks.vue'
import InsuredSubjects from './InsuredSubjects.vue'
import { applicationRequest, olderRequest } from './request'
import { applicationSentence, olderSentence } from './sentences'

type Of<Value> = (form: InsuranceForm) => Value

/** The form that is signed on paper and uploaded. */
interface PaperForm {
  title: string
  link: string
  /** The template's path on the finance file service. */
  template: string
  star: boolean
}

export interface Edition {
  heading?: Of<string>
  /** Whether it can be saved and submitted in its state. */
  isEditable: Of<boolean>
  /** Whether its fields are locked. In some states neither holds. */
  isNotEdit: Of<boolean>
  bankRows: RowOf<People>[]
  /** Draws the rights holders of an individual. */
  holders: Component
  /** The kind of forest that a county's figures speak of. */
  forest: string
  isDescribed: Of<boolean>
  paperForm: Of<PaperForm>
  sentence: Of<Sentence | undefined>
  checks: Check<InsuranceForm>[]
  reminder?: Of<string | undefined>
  request: (opened: OpenedForm, dispatch: Dispatch) => Submission
  /** How long the page stays after a success, in ms. */
  stay: number
}

const SPECIALTY_FORM = { title: '特色农业保险投保单', link: '特色农业保险投保单模版下载' }
const FOREST_FORM = { title: '林木保险投保单', link: '林木保险投保单模板下载' }

const paperOf = (form: InsuranceForm) => (form.isTsInsurance ? SPECIALTY_FORM : FOREST_FORM)

function checksWith(holders: Check<InsuranceForm>[], [noName, noArea]: [string, string]) {
  const checks: Check<InsuranceForm>[] = [
    onlyIf(isGroup, [[unset('insuranceArea'), '请选择投保区域']]),
    ...applicantChecks(appliesAsPerson),
    operatorCheck,
    onlyIf(namesInsured, [insuredCheck]),
    onlyIf(isIndividual, [...holders, parcelCheck()]),
    onlyIf(insuresCounty, [
      [unset('gylArea'), noName],
      [unset('linquanArea'), noArea],
      [unset('insureGylArea'), '请输入拟投保面积'],
    ]),
  ]
  return checks
}

const holderCheck: Check<InsuranceForm> = eachOf('collateralUserList', [
  onlyIf(isOtherPerson, [
    [unset('collateralUserName'), '请输入权利人名称'],
    [unset('collateralUserIdentity'), '请输入权利人证件号'],
  ]),
])

export const currentEdition: Edition = {
  heading: ({ isTsInsurance, titleName = '' }) =>
    isTsInsurance ? '特色农业保险投保申请单' : `森林${titleName}保险投保申请单`,
  isEditable: (form) => isNew(form) || isInState(form, 0, 2, 4, 6),
  isNotEdit: (form) => isInState(form, 3, 7, 13),
  bankRows,
  holders: InsuredSubjects,
  forest: '商品林',
  isDescribed: isGroup,
  paperForm: (form) => ({
    ...paperOf(form),
    template: encoded`/files/template/${form.produceFileName ?? ''}`,
    star: true,
  }),
  sentence: applicationSentence,
  checks: checksWith([holderCheck], ['请输入商品林地域名称', '请输入全县商品林总面积']),
  reminder: (form) => (fileOf(form.files, FLAG.applicationForm) ? undefined : paperOf(form).title),
  request: applicationRequest,
  stay: 1500,
}

export const olderEdition: Edition = {
  isEditable: (form) => isNew(form) || Number(form.insuranceState) % 2 === 0,
  isNotEdit: () => false,
  bankRows: [],
  holders: HolderBlocks,
  forest: '公益林',
  isDescribed: insuresCounty,
  paperForm: () => ({
    ...SPECIALTY_FORM,
    template: '//files/template/1653464924057.rtf',
    star: false,
  }),
  sentence: olderSentence,
  checks: checksWith([], ['请输入地域名称', '请输入公益林总面积']),
  request: olderRequest,
  stay: 0,
}
