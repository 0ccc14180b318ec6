/*
 * Gathers the sandbox's subjects from their folders into the single array `subjects`. A subject is
 * a plain object that maps what the app can ask for to the functions that answer:
 * `operatingCentres`, for one, has addresses under `paths`, while `prices` has a transaction code
 * under `transactions`. Nothing is answered or changed here; sample rows and any state shared
 * between requests stay in the subjects' own modules. Importing a module runs its top level, so
 * what a subject builds on loading is made as part of loading this list. The imports and the array
 * follow the same order, folder by folder.
 */
import type { Subject } from '../frame.ts'
import { borrowers } from './finance/borrowers.ts'
import { collateral } from './finance/collateral.ts'
import { entrustments } from './finance/entrustments.ts'
import { financeAgencies } from './finance/financeAgencies.ts'
import { financeAttachments } from './finance/financeAttachments.ts'
import { financeDictionaries } from './finance/financeDictionaries.ts'
import { financingProjects } from './finance/financingProjects.ts'
import { loanProducts } from './finance/loanProducts.ts'
import { loans } from './finance/loans.ts'
import { subsidies } from './finance/subsidies.ts'
import { subsidyRegister } from './finance/subsidyRegister.ts'
import { thaws } from './finance/thaws.ts'
import { forestRights } from './forestRights/forestRights.ts'
import { parcelLookup } from './forestRights/parcelLookup.ts'
import { bankBranches } from './fund/bankBranches.ts'
import { fundMoney } from './fund/fundMoney.ts'
import { fundSigning } from './fund/fundSigning.ts'
import { companionGoods } from './home/companionGoods.ts'
import { operatingCentres } from './home/operatingCentres.ts'
import { prices } from './home/prices.ts'
import { businessData } from './industry/businessData.ts'
import { industryRecords } from './industry/industryRecords.ts'
import { investment } from './industry/investment.ts'
import { investmentTexts } from './industry/investmentTexts.ts'
import { priceReports } from './industry/priceReports.ts'
import { filedInsurances } from './insurance/filedInsurances.ts'
import { insuranceClaims } from './insurance/insuranceClaims.ts'
import { insuranceProducts } from './insurance/insuranceProducts.ts'
import { insurances } from './insurance/insurances.ts'
import { insuranceSheets } from './insurance/insuranceSheets.ts'
import { bids } from './market/bids.ts'
import { bookings } from './market/bookings.ts'
import { categories } from './market/categories.ts'
import { contracts } from './market/contracts.ts'
import { favourites } from './market/favourites.ts'
import { follows } from './market/follows.ts'
import { listingCertificates } from './market/listingCertificates.ts'
import { listings } from './market/listings.ts'
import { objections } from './market/objections.ts'
import { orders } from './market/orders.ts'
import { publishing } from './market/publishing.ts'
import { rawMaterials } from './market/rawMaterials.ts'
import { shops } from './market/shops.ts'
import { templates } from './market/templates.ts'
import { accounts } from './members/accounts.ts'
import { addresses } from './members/addresses.ts'
import { agreements } from './members/agreements.ts'
import { captcha } from './members/captcha.ts'
import { members } from './members/members.ts'
import { monitorPoints } from './members/monitorPoints.ts'
import { operators } from './members/operators.ts'
import { signIn } from './members/signIn.ts'
import { smsCodes } from './members/smsCodes.ts'
import { complaints } from './messages/complaints.ts'
import { conversations } from './messages/conversations.ts'
import { notices } from './messages/notices.ts'
import { questions } from './messages/questions.ts'
import { areas } from './platform/areas.ts'
import { banks } from './platform/banks.ts'
import { codeLibrary } from './platform/codeLibrary.ts'
import { dictionaries } from './platform/dictionaries.ts'
import { files } from './platform/files.ts'
import { maps } from './platform/maps.ts'
import { versions } from './platform/versions.ts'
import { associationMembers } from './social/associationMembers.ts'
import { associations } from './social/associations.ts'
import { foundedAssociations } from './social/foundedAssociations.ts'
import { socialEntrustments } from './social/socialEntrustments.ts'
import { socialOrganisations } from './social/socialOrganisations.ts'

/**
 * A new subject takes two edits, the import above and an entry here; with the import alone it is
 * loaded but isn't part of the array. The blank lines separate the folders and the names within
 * each group are alphabetical, which makes a missing entry easy to spot against the imports. The
 * element type has the compiler check each entry against `Subject`, but it doesn't compare entries
 * with each other, so two subjects that claim the same address or transaction code go unnoticed
 * here. Keep those keys distinct across the modules.
 */
export const subjects: Subject[] = [
  borrowers,
  collateral,
  entrustments,
  financeAgencies,
  financeAttachments,
  financeDictionaries,
  financingProjects,
  loanProducts,
  loans,
  subsidies,
  subsidyRegister,
  thaws,

  forestRights,
  parcelLookup,

  bankBranches,
  fundMoney,
  fundSigning,

  companionGoods,
  operatingCentres,
  prices,

  businessData,
  industryRecords,
  investment,
  investmentTexts,
  priceReports,

  filedInsurances,
  insuranceClaims,
  insuranceProducts,
  insurances,
  insuranceSheets,

  bids,
  bookings,
  categories,
  contracts,
  favourites,
  follows,
  listingCertificates,
  listings,
  objections,
  orders,
  publishing,
  rawMaterials,
  shops,
  templates,

  accounts,
  addresses,
  agreements,
  captcha,
  members,
  monitorPoints,
  operators,
  signIn,
  smsCodes,

  complaints,
  conversations,
  notices,
  questions,

  areas,
  banks,
  codeLibrary,
  dictionaries,
  files,
  maps,
  versions,

  associationMembers,
  associations,
  foundedAssociations,
  socialEntrustments,
  socialOrganisations,
]
