/** Takes the requests, keeps a log of them, and lets a subject or a planned answer reply. */
import type { ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono } from 'hono'
import type { Context } from 'hono'
import { Refusal, remembered, resetToSeed } from './frame.ts'
import type { Answer, Caller, Params, Subject } from './frame.ts'
import { review, reviewAddresses, takeDueSteps } from './steps.ts'
import { subjects } from './subjects/index.ts'
import { memberByPhone, signedInMember } from './subjects/members/members.ts'

interface Received {
  /** The transaction code, or the path. */
  match: string
  params: Params
  token: string
  headers: Record<string, string>
}

/** What the next requests of a code or path meet, as a test has set it. */
interface Planned {
  match: string
  times: number
  /** In ms. Without a status, reply or cut the usual answer follows. */
  delay?: number
  status?: number
  /** Fields of a transaction's reply, or the body of a path. */
  reply?: object
  /** Cuts the connection. */
  drop?: boolean
  /** Does the work, and then cuts the connection. */
  lose?: boolean
}

const received = remembered<Received[]>(() => [])
const planned = remembered<Planned[]>(() => [])

const transactions: Record<string, Answer> = Object.assign(
  {},
  ...subjects.map((subject: Subject) => subject.transactions),
)

export const platform = new Hono({ getPath: (request) => splitAddress(request.url).path })

platform.use((_, next) => {
  takeDueSteps()
  for (const { catchUp } of subjects) catchUp?.()
  return next()
})

platform.get('/sandbox/requests', (c) => {
  const ending = c.req.query('match') ?? ''
  return c.json(received.value.filter(({ match }) => match.endsWith(ending)))
})
platform.post('/sandbox/next', async (c) => {
  planned.value.push({ times: 1, ...(await c.req.json<Omit<Planned, 'times'>>()) })
  return c.json({})
})
platform.post('/sandbox/reset', (c) => {
  resetToSeed()
  return c.json({})
})

for (const address of reviewAddresses()) {
  platform.all(address, (c) =>
    answerPath(c, (asked) => review(address, asked, memberByPhone(asked.phone)?.FIRMID)),
  )
}

platform.post('/platform/torvel-service/api', answerTransaction)
// A whole path comes before one with a part that varies, whichever subject is listed first.
const paths = subjects
  .flatMap((subject) => Object.entries(subject.paths ?? {}))
  .toSorted(([one], [other]) => Number(one.includes(':')) - Number(other.includes(':')))
for (const [path, answer] of paths) platform.all(path, (c) => answerPath(c, answer))
platform.all('*', (c) =>
  answerPath(c, () => {
    throw new Refusal(`演示平台不认识地址 ${c.req.path}`, '404')
  }),
)

async function answerTransaction(c: Context): Promise<Response> {
  const { TOKEN: token = '', directives } = await readParams(c)
  const [{ api, params = {} }] = JSON.parse(directives) as [{ api: string; params?: Params }]
  note(c, api, params, token)
  const inReply = (fields: object) => [{ api, result: '000000', msg: '', ...fields }]
  return asPlanned(c, api, inReply, async () => {
    try {
      const transaction = transactions[api]
      if (!transaction) throw new Refusal(`演示平台不认识交易 ${api}`)
      return c.json(inReply({ data: (await transaction(params, callerOf(c, token))) ?? {} }))
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return c.json(inReply({ result: error.result, msg: error.message, ...error.more }))
    }
  })
}

async function answerPath(c: Context, answer: Answer): Promise<Response> {
  const params: Params = { ...(await readParams(c)), ...c.req.param() }
  const { authToken, ...sent } = params
  const token = String(authToken ?? sent.TOKEN ?? '')
  if (c.req.path.startsWith('/platform/')) note(c, c.req.path, params, token)
  return asPlanned(
    c,
    c.req.path,
    (reply) => reply,
    () => responseOf(() => answer(sent, callerOf(c, token))),
  )
}

async function responseOf(answer: () => unknown): Promise<Response> {
  try {
    const body = await answer()
    if (body instanceof Response) return body
    return typeof body === 'string' ? new Response(body) : Response.json(body ?? {})
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    // A refusal with the number of an HTTP status has that status; any other is in the body alone.
    const status = /^4\d\d$/.test(error.result) ? Number(error.result) : 200
    const body = { code: status === 200 ? 500 : status, result: error.result, msg: error.message }
    return Response.json(body, { status })
  }
}

function callerOf(c: Context, token: string): Caller {
  return {
    token,
    origin: new URL(c.req.url).origin,
    get member() {
      return signedInMember(token)
    },
  }
}

/** Addresses of files and pictures join their first value with "&" as well as with "?". */
function splitAddress(address: string): { path: string; query: string } {
  const [, path = '', query = ''] =
    /^https?:\/\/[^/]*([^?&]*?)\/?(?:[?&][?&/]*(.*))?$/.exec(address) ?? []
  return { path, query }
}

async function readParams(c: Context): Promise<Params> {
  const query = Object.fromEntries(new URLSearchParams(splitAddress(c.req.url).query))
  if (c.req.method === 'GET') return query
  const isForm = c.req.header('content-type')?.includes('form')
  const body: Params = isForm ? await c.req.parseBody() : JSON.parse((await c.req.text()) || '{}')
  return { ...query, ...body }
}

function note(c: Context, match: string, params: Params, token: string): void {
  const fields = Object.entries(params).map(([key, value]) => [
    key,
    value instanceof File ? { name: value.name, size: value.size } : value,
  ])
  received.value.push({ match, params: Object.fromEntries(fields), token, headers: c.req.header() })
}

/** Browsers quietly repeat a request that got nothing at all, so the cut comes within the answer. */
function cutOff(answer: ServerResponse): void {
  answer.writeHead(200, { 'content-length': 2 })
  answer.write('[', () => answer.destroy())
}

/** Answers as a test has planned it, or else as usual. */
async function asPlanned(
  c: Context,
  match: string,
  bodyOf: (reply: object) => unknown,
  usual: () => Promise<Response>,
): Promise<Response> {
  const plan = planned.value.find((each) => each.times > 0 && match.endsWith(each.match))
  if (!plan) return usual()
  plan.times -= 1
  if (plan.delay) await wait(plan.delay)
  if (plan.lose) await usual()
  if (plan.drop || plan.lose) {
    cutOff(c.env.outgoing)
    return RESPONSE_ALREADY_SENT
  }
  if (plan.reply === undefined && !plan.status) return usual()
  const body = plan.reply === undefined ? '' : JSON.stringify(bodyOf(plan.reply))
  return new Response(body, {
    status: plan.status,
    headers: { 'content-type': 'application/json' },
  })
}
