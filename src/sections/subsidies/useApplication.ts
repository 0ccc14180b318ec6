/** Opens the application that the page's parameters name, or a new one, and saves or submits it. */
import { computed, reactive, ref } from 'vue'
import { accepted, ifAny, needed } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { changeRefreshList } from '@/common/events'
import { getJsonParams } from '@/common/pageParams'
import { pause } from '@/common/pause'
import type { ServerRecord } from '@/common/records'
import { useDraft } from '@/components/form/useDraft'
import { useSubmit } from '@/components/form/useSubmit'
import { useLoad } from '@/components/page/useLoad'
import { showToast } from '@/host/dialogs'
import { onPageLoad, usePage } from '@/host/pageHooks'
import { borrowerIn } from '@/sections/finance/borrower/borrower'
import { listedSubsidyState } from '@/sections/finance/items/listedState'
import { OWN_SUBSIDIES } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { hasDraft } from '@/store/drafts'
import type { ApplicantKind } from './applicantKinds'
import { blankApplication, isOpenToChange, sentApplication, storedApplication } from './application'
import type { StoredApplication } from './application'
import { checksFor } from './checks'
import { MODULE_CODE } from './files'

const SAVE = 0
const SUBMIT = 1

function readStored(id: Code): Promise<StoredApplication> {
  const asked = $mallR386.queryDiscountInfoDetail(id)
  return needed(asked, ({ data }) => data?.data?.discount, showToast)
}

/** The service has two marks of success, and gives either to persons and to organisations. */
const isTaken = ({ code, data }: ServerRecord) => same(code, 1) || same(data?.code, 1)

export function useApplication(kind: ApplicantKind, askDepartment: () => Promise<object | false>) {
  const page = usePage()
  const { id = '', state } = getJsonParams<{ id: Code; state: Code }>(page.options)
  const storedState = ref<Code>()
  // The forward key brings the page back with the state that it once had.
  const canChange = computed(() => !id || isOpenToChange(storedState.value ?? state))
  const form = reactive(blankApplication(kind))

  const { status, load } = useLoad(async () => {
    const asked = $mallR386.queryDataDetail()
    const [borrower = {}, stored, listedState] = await Promise.all([
      // Only who has filed nothing yet can be new to the finance services.
      id ? needed(asked, borrowerIn) : ifAny(asked, borrowerIn),
      id && readStored(id),
      id ? listedSubsidyState(id) : undefined,
    ])
    Object.assign(form, stored ? storedApplication(kind, stored) : {}, kind.applicantOf(borrower))
    storedState.value = listedState
  })
  onPageLoad(load)
  /** Name and number can't be typed here, and an application without them is nobody's. */
  const lacksProfile = computed(() => !id && !(form.applicantName && form.applicantIdentity))
  useDraft(form, { ready: () => status.value === 'ready' && canChange.value })

  /** The department confirmed last, which goes with a later save too. */
  let acceptCode = {}

  async function chooseDepartment(): Promise<boolean> {
    const department = await askDepartment()
    if (department) acceptCode = department
    return Boolean(department)
  }

  function send(submitType: number) {
    const asked = kind.send({
      ...sentApplication(kind, form, id),
      extraInfo: { submitType, modelCode: MODULE_CODE },
      firmid: $store.userInfo.FIRMID,
      acceptCode,
    })
    return accepted(asked, isTaken, showToast, '接口返回错误')
  }

  /** The member's items may lie over another application, which would pass for this one. */
  const isOverForm = page.below?.below && hasDraft(page.below.below)

  const shared = {
    form,
    checks: checksFor(kind),
    lock: ref(false),
    toast: '成功',
    list: OWN_SUBSIDIES,
    after: () => pause(1500).then(() => changeRefreshList.emit(true)),
    back: 0,
    pages: isOverForm ? 1 : 2,
  }
  const save = useSubmit({ ...shared, send: () => send(SAVE) })
  const submit = useSubmit({ ...shared, first: chooseDepartment, send: () => send(SUBMIT) })

  return { form, status, load, lacksProfile, canChange, save, submit }
}
