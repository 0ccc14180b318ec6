/**
 * `$mallR386`: the operations of the market, one object for all pages. Each subject has its own file
 * beside this one; a name stands in one of them only.
 */
import { roots } from '@/services/roots'
import { associations } from './associations'
import { collateral } from './collateral'
import { complaints } from './complaints'
import { contracts } from './contracts'
import { favourites } from './favourites'
import { financeAgencies } from './financeAgencies'
import { financingProjects } from './financingProjects'
import { forestRightServices } from './forestRightServices'
import { industry } from './industry'
import { insurance } from './insurance'
import { insuranceClaims } from './insuranceClaims'
import { investment } from './investment'
import { listings } from './listings'
import { loanApplications } from './loanApplications'
import { loanProducts } from './loanProducts'
import { members } from './members'
import { messages } from './messages'
import { orders } from './orders'
import { pageTexts } from './pageTexts'
import { priceMonitoring } from './priceMonitoring'
import { questions } from './questions'
import { rawMaterials } from './rawMaterials'
import { regions } from './regions'
import { shops } from './shops'
import { showcase } from './showcase'
import { socialServices } from './socialServices'
import { subsidies } from './subsidies'

/**
 * Spreading copies the operations into one flat object when the module loads. On equal names the
 * later spread wins, and TypeScript does not object, so a repeated name would silently replace an
 * operation; the test beside this file compares the names of all subject files. `roots` comes from
 * another folder and stands first, so it would give way to an operation of the same name. A new
 * subject needs both its import and its spread here, or pages cannot reach it through `$mallR386`.
 */
export const $mallR386 = {
  ...roots,

  ...listings,
  ...orders,
  ...contracts,
  ...shops,
  ...favourites,
  ...rawMaterials,
  ...members,
  ...messages,
  ...loanProducts,
  ...loanApplications,
  ...collateral,
  ...financingProjects,
  ...financeAgencies,
  ...insurance,
  ...insuranceClaims,
  ...subsidies,
  ...forestRightServices,
  ...industry,
  ...associations,
  ...priceMonitoring,
  ...investment,
  ...socialServices,
  ...questions,
  ...complaints,
  ...regions,
  ...showcase,
  ...pageTexts,
}
