import { tellInDialog } from '@/common/failures'
import type { Failure } from '@/components/page/useAction'

/**
 * The `failed` of a form that must not be sent twice. Where nobody knows whether it has arrived, the
 * member is sent to look in this list first.
 */
export function lookFirstIn(list: string) {
  return ({ known }: Failure) =>
    known || tellInDialog(`未能确认是否已提交成功，请先到${list}中查看，避免重复提交。`)
}
