/** What the two pages for applications read before they can show their form. */
import { accepted, needed } from '@/common/answers'
import type { Borrower } from '@/sections/finance/borrower/borrower'
import { kindOf, readDictionaries } from '@/sections/insurance/dictionaries'
import { chooseFirst, parcelsOf } from '@/sections/insurance/form'
import type { InsuranceForm, OpenedForm } from '@/sections/insurance/form'
import { applicantOf, readApplicant } from '@/sections/insurance/people/people'
import type { ChosenProduct, InsuranceProduct } from '@/sections/insurance/products'
import { blankWarrant, newHolder } from '@/sections/insurance/warrants/warrants'
import { $mallR386 } from '@/services/market'
import { newApplication, storedApplication } from './application'
import type { StoredApplication } from './application'

/** A stored application by its `id`, or the product of a new one. */
type Opening = ChosenProduct & { id?: string }

/**
 * The selector yields the inner `data` only when it has both a product and an insurance record.
 * `storedApplication` reads fields of both without testing them again.
 */
export function readDetail(id: string): Promise<StoredApplication> {
  const asked = $mallR386.queryInsuranceDataDetail(id)
  return needed(asked, ({ data }) => data?.product && data.data?.insurance && data)
}

/** The kind of forest that the form's heading names. */
function titleNameOf(productName = ''): string {
  // The first match wins, so a name with both words gives 商品林. A name containing 公益林 alone gives
  // (公益林), and the heading reads 森林(公益林)保险投保申请单; without a match the heading has no addition.
  const forest = ['商品林', '公益林'].find((name) => productName.includes(name))
  return forest ? `(${forest})` : ''
}

/**
 * With an `id` the stored record decides everything and the other parts of `opening` go unused;
 * without one they fill the new form.
 */
export async function readApplication(opening: Opening): Promise<OpenedForm> {
  const { id, name = '', fkBankId = '', fkProductId = '' } = opening
  // Neither request needs the other's answer, so they run together. If one fails, the whole
  // reading fails and no half-filled form comes out.
  const [reply, dictionaries] = await Promise.all([
    id
      ? readDetail(id)
      : accepted(
          $mallR386.queryInsuranceProductInfo(fkProductId),
          ({ product, user }) => product && user,
        ),
    readDictionaries(['pattern', 'insuretype'], ['relation', 'fjx']),
  ])
  if (id) return { form: storedApplication(id, reply, dictionaries), dictionaries }

  const { product, user }: { product: InsuranceProduct; user: Borrower } = reply
  // Later arguments win: blank form, then applicant, then product. Of what `kindOf` returns only
  // `isTsInsurance` is taken, because the pattern it gets here is empty.
  const form = Object.assign(newApplication(dictionaries), applicantOf(user), {
    isTsInsurance: kindOf(dictionaries, '', product.insureType).isTsInsurance,
    name,
    fkBankId,
    fkProductId,
    insure: product.insureType,
    produceFileName: product.formFile,
    titleName: titleNameOf(product.productName ?? ''),
  } satisfies Partial<InsuranceForm>)
  return { form, dictionaries }
}

/** The older page knows no type of insurance: it finds its product by name, among the specialties. */
export async function readOlderApplication(opening: Opening): Promise<OpenedForm> {
  const { id, name = '', fkBankId = '', fkProductId = '' } = opening
  // `tsbx` is read only for a new application, where the product's name is looked up in it; a
  // stored one brings its type along.
  const [reply, dictionaries] = await Promise.all([
    id ? readDetail(id) : readApplicant(),
    readDictionaries(id ? ['pattern'] : ['pattern', 'tsbx'], ['relation', 'fjx']),
  ])
  if (id) {
    const form = storedApplication(id, reply as StoredApplication, dictionaries)
    // `storedApplication` has put the product's type here; this page goes back to the one in the
    // record.
    form.insure = (reply as StoredApplication).data.insurance.insure
    // Repeated for the parcels because `storedApplication` offers additional risks to specialty
    // insurance alone, while this page fills them in whatever the kind. Risks already chosen stay.
    for (const parcel of parcelsOf(form)) {
      chooseFirst(parcel, ['deputyRiskA', 'deputyRiskB'], dictionaries.fjx)
    }
    return { form, dictionaries }
  }

  // The reply is the applicant here, laid over the blank form before the product's fields. A name
  // that matches no entry of `tsbx` exactly leaves `insure` empty. `operatorType` and the holder
  // replace the defaults of `newApplication`, which differ for this page.
  const form = Object.assign(newApplication(dictionaries), reply, {
    name,
    fkBankId,
    fkProductId,
    insure: dictionaries.tsbx.find(({ text }) => text === name)?.id ?? '',
    operatorType: '0',
    collateralUserList: [newHolder('1', blankWarrant(''))],
  } satisfies Partial<InsuranceForm>)
  return { form, dictionaries }
}
