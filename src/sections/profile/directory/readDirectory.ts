/** Asks the industry services for what they keep about the member. */
import { same } from '@/common/codes'
import { accepted } from '@/common/answers'
import type { ServerRecord } from '@/common/records'
import { showToast } from '@/host/dialogs'
import { $mallR386 } from '@/services/market'
import { storedRecord } from './industryRecord'
import type { IndustryRecord } from './industryRecord'

/** The only refusal that says there is no record. After any other there may be one. */
const NO_RECORD = /(记录|数据)不存在|(未|没有)(找|查|查询)到.*(记录|数据)|暂无(记录|数据)/

function isAnswer(reply: ServerRecord): boolean {
  return same(reply?.code, 200) || NO_RECORD.test(reply?.msg ?? '')
}

async function recordBy(
  key: { creditCode: string } | { firmid?: string },
): Promise<IndustryRecord | undefined> {
  const { code, data } = await accepted($mallR386.queryUserInfoDetail(key), isAnswer, showToast)
  return same(code, 200) && Object.keys(data ?? {}).length > 0 ? storedRecord(data) : undefined
}

/**
 * Nothing only on the directory's word that it has none. An organisation's record may still bear a
 * former document number, or none, so the member number is asked for too.
 */
export async function readDirectory(firmid?: string, creditCode?: string) {
  const byDocument = creditCode ? await recordBy({ creditCode }) : undefined
  return byDocument ?? recordBy({ firmid })
}
