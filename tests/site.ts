/** The built app on a port of its own, with the sandbox beside it. */
import { once } from 'node:events'
import { readFile } from 'node:fs/promises'
import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import type { AddressInfo } from 'node:net'
import { openChatSocket } from '../sandbox/chatSocket.ts'
import { platform } from '../sandbox/server.ts'
import { POLICY_FILE } from '../scripts/securityPolicyPlugin.ts'

/**
 * Rejects before any server starts if the build or its policy file is missing. The caller has to
 * call close when done.
 */
export async function startSite() {
  const root = process.env.DIST ?? 'dist-sandbox'
  const policy = await readFile(`${root}/${POLICY_FILE}`, 'utf8')
  const site = new Hono()
  // Both sandbox routes answer before the middleware below is reached, so their replies are
  // neither compressed nor given the policy header.
  site.all('/platform/*', (c) => platform.fetch(c.req.raw, c.env))
  site.all('/sandbox/*', (c) => platform.fetch(c.req.raw, c.env))
  site.use(compress())
  site.use((c, next) => {
    c.header('content-security-policy', policy)
    return next()
  })
  site.use(serveStatic({ root }))

  // Port 0 lets the system pick a free port, which is known only after the listening event; the
  // url is therefore built last.
  const server = serve({ fetch: site.fetch, port: 0, overrideGlobalObjects: false })
  server.on('upgrade', openChatSocket)
  await once(server, 'listening')
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: () => server.close(),
  }
}
