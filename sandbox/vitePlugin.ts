import { getRequestListener } from '@hono/node-server'
import type { Connect, Plugin } from 'vite'
import { createSandbox } from './server.ts'

/** Lets the sandbox answer beside the app, in the development server and beside the built app. */
export function sandbox(): Plugin {
  const answer = getRequestListener(createSandbox().fetch)
  const middleware: Connect.NextHandleFunction = (request, response, next) => {
    if (/^\/(platform|sandbox)\//.test(request.url ?? '')) void answer(request, response)
    else next()
  }
  return {
    name: 'sandbox',
    configureServer: (server) => void server.middlewares.use(middleware),
    configurePreviewServer: (server) => void server.middlewares.use(middleware),
  }
}
