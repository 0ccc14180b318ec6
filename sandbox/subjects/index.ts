import type { Subject } from '../frame.ts'
import { accounts } from './accounts.ts'
import { addresses } from './addresses.ts'
import { agreements } from './agreements.ts'
import { areas } from './areas.ts'
import { associationMembers } from './associationMembers.ts'
import { associations } from './associations.ts'
import { bankBranches } from './bankBranches.ts'
import { banks } from './banks.ts'
import { bids } from './bids.ts'
import { bookings } from './bookings.ts'
import { borrowers } from './borrowers.ts'
import { businessData } from './businessData.ts'
import { captcha } from './captcha.ts'
import { categories } from './categories.ts'
import { codeLibrary } from './codeLibrary.ts'
import { collateral } from './collateral.ts'
import { companionGoods } from './companionGoods.ts'
import { complaints } from './complaints.ts'
import { contracts } from './contracts.ts'
import { conversations } from './conversations.ts'
import { dictionaries } from './dictionaries.ts'
import { entrustments } from './entrustments.ts'
import { favourites } from './favourites.ts'
import { filedInsurances } from './filedInsurances.ts'
import { files } from './files.ts'
import { financeAgencies } from './financeAgencies.ts'
import { financeAttachments } from './financeAttachments.ts'
import { financeDictionaries } from './financeDictionaries.ts'
import { financingProjects } from './financingProjects.ts'
import { follows } from './follows.ts'
import { foundedAssociations } from './foundedAssociations.ts'
import { fundMoney } from './fundMoney.ts'
import { fundSigning } from './fundSigning.ts'
import { forestRights } from './forestRights.ts'
import { industryRecords } from './industryRecords.ts'
import { insuranceClaims } from './insuranceClaims.ts'
import { insuranceProducts } from './insuranceProducts.ts'
import { insuranceSheets } from './insuranceSheets.ts'
import { insurances } from './insurances.ts'
import { investment } from './investment.ts'
import { investmentTexts } from './investmentTexts.ts'
import { listingCertificates } from './listingCertificates.ts'
import { listings } from './listings.ts'
import { loanProducts } from './loanProducts.ts'
import { loans } from './loans.ts'
import { maps } from './maps.ts'
import { members } from './members.ts'
import { monitorPoints } from './monitorPoints.ts'
import { notices } from './notices.ts'
import { objections } from './objections.ts'
import { operatingCentres } from './operatingCentres.ts'
import { operators } from './operators.ts'
import { orders } from './orders.ts'
import { priceReports } from './priceReports.ts'
import { parcelLookup } from './parcelLookup.ts'
import { prices } from './prices.ts'
import { publishing } from './publishing.ts'
import { questions } from './questions.ts'
import { rawMaterials } from './rawMaterials.ts'
import { shops } from './shops.ts'
import { signIn } from './signIn.ts'
import { smsCodes } from './smsCodes.ts'
import { socialEntrustments } from './socialEntrustments.ts'
import { socialOrganisations } from './socialOrganisations.ts'
import { templates } from './templates.ts'
import { subsidies } from './subsidies.ts'
import { subsidyRegister } from './subsidyRegister.ts'
import { thaws } from './thaws.ts'
import { versions } from './versions.ts'

export const subjects: Subject[] = [
  accounts,
  addresses,
  agreements,
  areas,
  associationMembers,
  associations,
  bankBranches,
  banks,
  bids,
  bookings,
  borrowers,
  businessData,
  captcha,
  categories,
  codeLibrary,
  collateral,
  companionGoods,
  complaints,
  contracts,
  conversations,
  dictionaries,
  entrustments,
  favourites,
  filedInsurances,
  files,
  financeAgencies,
  financeAttachments,
  financeDictionaries,
  financingProjects,
  follows,
  foundedAssociations,
  fundMoney,
  fundSigning,
  forestRights,
  industryRecords,
  insuranceClaims,
  insuranceProducts,
  insuranceSheets,
  insurances,
  investment,
  investmentTexts,
  listingCertificates,
  listings,
  // Before the loan products, which answer every other address under /images/.
  subsidyRegister,
  loanProducts,
  loans,
  maps,
  members,
  monitorPoints,
  notices,
  objections,
  operatingCentres,
  operators,
  orders,
  priceReports,
  parcelLookup,
  prices,
  publishing,
  questions,
  rawMaterials,
  shops,
  signIn,
  smsCodes,
  socialEntrustments,
  socialOrganisations,
  templates,
  subsidies,
  thaws,
  versions,
]
