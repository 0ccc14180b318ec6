/** Reads the households of an application again, where the platform may have others than the form. */
import { listOf } from '@/common/replies'
import { useLoad } from '@/components/page/useLoad'
import { readDetail } from '@/sections/insurance/application/readApplication'
import type { InsuranceForm } from '@/sections/insurance/form'

export function useHouseholds(form: InsuranceForm) {
  const { status, load } = useLoad(async () => {
    form.insuredBidList = listOf((await readDetail(form.insuranceId)).list)
  })
  /** The form has them: it has opened with them, or they have just been imported or deleted. */
  const settle = () => void (status.value = 'ready')
  settle()

  return { status, read: load, settle }
}

export type Households = ReturnType<typeof useHouseholds>
