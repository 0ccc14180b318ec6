/** The member's profile as a form: what the account holds, and how far its review has come. */
import { computed, reactive, ref, watch } from 'vue'
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { isOutcomeKnown } from '@/common/failures'
import { adviseRepeatIfUnknown } from '@/components/form/unknownOutcome'
import type { Failure } from '@/components/page/useAction'
import { useLoad } from '@/components/page/useLoad'
import { isOnline } from '@/host/device'
import { $api } from '@/services/trading'
import { pictureSlots, picturesToSend, readProfile, withChanges } from './profile'
import { readAccount, readPictureKinds } from './storedAccount'

export function useProfile(ofOrganisation: boolean) {
  const info = reactive(readProfile({}, ofOrganisation))
  /** The profile as the account had it last. */
  let stored = readProfile({}, ofOrganisation)

  /** The state of the review; it is known, and the form open, once the account has been read. */
  const checkFlag = ref<string | number>()
  const rejectedReason = ref('')
  const isUnderReview = () => same(checkFlag.value, 1)
  const allowEdit = computed(
    () => checkFlag.value !== undefined && (!isUnderReview() || $conf.IOMONEYMODE_PAY),
  )
  const hintMsg = computed(() => {
    if (isUnderReview()) return '您提交的资料正在审核，请稍等。'
    if (same(checkFlag.value, 3)) return `您提交的资料已被驳回，原因：${rejectedReason.value}`
    return ''
  })

  const { status, load } = useLoad(async () => {
    const parameters = await readPictureKinds(ofOrganisation)
    const account = await readAccount()
    checkFlag.value = account.checkFlag
    rejectedReason.value = account.rejectedReason
    const pictures = pictureSlots(parameters, ofOrganisation, account.detail.IMAGE)
    const now = { ...readProfile(account.detail, ofOrganisation), pictures }
    // In a locked form, a change that was never sent would pass for what is under review.
    Object.assign(info, allowEdit.value ? withChanges(now, info, stored) : now)
    stored = structuredClone(now)
  })

  /** Where the answer got lost, the state of the review tells whether the profile has arrived. */
  async function sendIn(): Promise<void> {
    try {
      await $api.changeCustomInfo({ ...info, images: picturesToSend(info.pictures) })
    } catch (reason) {
      if (isOutcomeKnown(reason) || isUnderReview() || !isOnline()) throw reason
      // Read apart from the form, which would close without an answer.
      const account = await readAccount().catch(() => undefined)
      if (!same(account?.checkFlag, 1)) throw reason
    }
  }

  /** After a reload the form may come back locked, since the profile has arrived. */
  async function adviseIfOpen(failure: Failure): Promise<void> {
    if (checkFlag.value === undefined) {
      await new Promise((resolve) => watch(checkFlag, resolve, { once: true }))
    }
    if (allowEdit.value) await adviseRepeatIfUnknown(failure)
  }

  const isStored = (picture: string) => stored.pictures.some(({ link }) => link === picture)

  return { info, isStored, checkFlag, allowEdit, hintMsg, status, load, sendIn, adviseIfOpen }
}
