/** What the answers of the finance services have in common. */
import { accepted } from '@/common/answers'

/** What the member reads when the registry has no certificate for a lookup. */
export const NOTHING_FOUND = '未查询到相关林权权属信息。'

/** A withdrawal and a deletion are answered by a bare text. */
export const succeeded = (asked: Promise<unknown>) =>
  accepted(asked, (reply) => reply === 'success')
