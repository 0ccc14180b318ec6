import { Hono } from 'hono'
import type { Context } from 'hono'
import { Refusal, remembered, resetToSeed } from './frame.ts'
import type { Params, Subject, Transaction } from './frame.ts'
import { subjects } from './subjects/index.ts'

interface Received {
  match: string
  params: unknown
  token: string
  headers: Record<string, string>
}

/** The next answers of a code or path, as a test has set them. */
interface Planned {
  match: string
  times?: number
  delay?: number
  status?: number
  reply?: Params
  drop?: boolean
}

const received = remembered<Received[]>(() => [])
const planned = remembered<Planned[]>(() => [])

const transactions: Record<string, Transaction> = Object.assign(
  {},
  ...subjects.map((subject: Subject) => subject.transactions),
)

export function createSandbox(): Hono {
  const app = new Hono()

  app.get('/sandbox/requests', (c) =>
    c.json(received.value.filter(({ match }) => match.endsWith(c.req.query('match') ?? ''))),
  )
  app.post('/sandbox/next', async (c) => {
    planned.value.push(await c.req.json<Planned>())
    return c.json({})
  })
  app.post('/sandbox/reset', (c) => {
    resetToSeed()
    return c.json({})
  })

  app.post('/platform/torvel-service/api', answerTransaction)
  for (const subject of subjects) subject.paths?.(app)
  return app
}

async function answerTransaction(c: Context): Promise<Response> {
  const form = await c.req.parseBody()
  const token = String(form.TOKEN ?? '')
  const [directive] = JSON.parse(String(form.directives)) as { api: string; params: Params }[]
  const { api, params } = directive!
  received.value.push({ match: api, params, token, headers: c.req.header() })
  return c.json([{ api, ...reply(api, params, token) }])
}

function reply(api: string, params: Params, token: string) {
  try {
    const transaction = transactions[api]
    if (!transaction) throw new Refusal(`演示平台不认识交易 ${api}`)
    return { result: '000000', msg: '', data: transaction(params, { token }) ?? {} }
  } catch (error) {
    if (error instanceof Refusal) return { result: error.result, msg: error.message }
    throw error
  }
}
