import { parseReply } from '@/common/replies'
import { request } from '@/host/http'

interface MapServiceAnswer<Reply> {
  status: number
  reply: Partial<Reply>
}

/**
 * Asks one of the map services without a mask or a dialog: what a failure means is for the caller to
 * say. A record to send makes it a POST. A reply that can't be read is an empty one.
 */
export async function askMapService<Reply>(
  url: string,
  query: Record<string, string>,
  record?: object,
): Promise<MapServiceAnswer<Reply>> {
  const { status, body } = await request({
    url: `${url}?${new URLSearchParams(query)}`,
    method: record ? 'POST' : 'GET',
    headers: record && { 'Content-Type': 'application/json;charset=UTF-8' },
    body: record && JSON.stringify(record),
  })
  try {
    return { status, reply: Object(parseReply(body)) }
  } catch {
    return { status, reply: {} }
  }
}
