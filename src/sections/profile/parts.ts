/**
 * A profile is kept by several services, and each can fail by itself. Success means all of them: the
 * member reads which part is missing, and can send it again without the rest.
 */
import { shallowRef } from 'vue'
import { endFailure, isOutcomeKnown, Refusal, tellInDialog } from '@/common/failures'
import { useAction } from '@/components/page/useAction'
import type { ActionOptions } from '@/components/page/useAction'
import { usePage } from '@/host/pageHooks'
import { isOpen } from '@/host/pageStack'
import { $store } from '@/store'

export interface Part {
  /** As the member knows it. */
  name: string
  /** Sends what the form holds now, if anything, and rejects unless it has been taken. */
  send: () => Promise<unknown> | undefined
}

export interface MissingPart {
  part: Part
  /** That it was refused, and why, or that nobody knows whether it has been taken. */
  text: string
  reason: unknown
}

function outcomeOf(name: string, reason: unknown): string {
  return reason instanceof Refusal && isOutcomeKnown(reason)
    ? `${name}未能提交：${reason.message}`
    : `未能确认${name}是否已提交`
}

/** Sends the parts in turn, whatever becomes of each, and gives those that may be missing. */
export async function sendParts(parts: Part[]): Promise<MissingPart[]> {
  const missing: MissingPart[] = []
  for (const part of parts) {
    try {
      await part.send()
    } catch (reason) {
      if (!(reason instanceof Refusal)) endFailure(reason)
      missing.push({ part, text: outcomeOf(part.name, reason), reason })
    }
  }
  return missing
}

/** `ending` is what follows once the last part has been taken. */
export function useMissingParts(
  ending: Pick<ActionOptions<void, void>, 'toast' | 'back' | 'lock'>,
) {
  const page = usePage()
  const { FIRMID } = $store.userInfo
  const missing = shallowRef<MissingPart[]>([])

  /** An open page shows what is missing at its foot; who has left it must still learn of it. */
  function tell(text: string) {
    if (!isOpen(page) && $store.userInfo.FIRMID === FIRMID) void tellInDialog(text)
  }

  /** Ends the running action as a failure, unless nothing is missing. */
  function failUnlessWhole(parts: MissingPart[]): void {
    missing.value = parts
    if (parts.length > 0) throw new Refusal(parts.map(({ text }) => text).join('；'), tell)
  }

  /** For a part that a reload has cut off. */
  function doubt(part: Part): void {
    missing.value = [{ part, text: outcomeOf(part.name, undefined), reason: undefined }]
  }

  const sendAgain = useAction({
    ...ending,
    run: async () => failUnlessWhole(await sendParts(missing.value.map(({ part }) => part))),
  })

  return { missing, failUnlessWhole, doubt, sendAgain }
}
