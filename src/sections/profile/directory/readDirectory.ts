/** Asks the industry services for what they keep about the member. */
import { ifAny } from '@/common/answers'
import { same } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { asksToSignIn } from '@/common/replies'
import { showToast } from '@/host/dialogs'
import { $mallR386 } from '@/services/market'
import { storedRecord } from './industryRecord'
import type { IndustryRecord } from './industryRecord'

async function recordIn(asked: Promise<ServerRecord>): Promise<IndustryRecord | undefined> {
  const data = await ifAny(asked, (reply) => reply.data, showToast)
  return data && storedRecord(data)
}

/** A directory that finds organisations by their document alone refuses any other question. */
const noneIfRefused = (reply: ServerRecord) =>
  reply?.code && !same(reply.code, 200) && !asksToSignIn(reply)
    ? { ...reply, msg: '记录不存在' }
    : reply

/**
 * An organisation's record may still bear a former document number, or none, so the member number is
 * asked for too.
 */
export async function readDirectory(firmid?: string, creditCode?: string) {
  const askByNumber = () => $mallR386.queryUserInfoDetail({ firmid })
  if (!creditCode) return recordIn(askByNumber())
  const byDocument = await recordIn($mallR386.queryUserInfoDetail({ creditCode }))
  return byDocument ?? recordIn(askByNumber().then(noneIfRefused))
}
