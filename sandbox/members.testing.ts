import { platform } from './server.ts'

/** Asks in the name of the sample member whose phone ends in this digit. */
export const member = (digit: number) => async (api: string, params: object) => {
  const directives = JSON.stringify([{ api, params }])
  const body = new URLSearchParams({ TOKEN: `3860000${digit}-test`, directives })
  const answer = await platform.request('/platform/torvel-service/api', { method: 'POST', body })
  const [{ msg, data }] = await answer.json()
  return msg || (data.data ?? 'done')
}
