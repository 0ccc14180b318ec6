import { getRequestListener } from '@hono/node-server'
import type { Plugin, ViteDevServer } from 'vite'

/** Lets the sandbox answer beside the app in the development server, and follow its own edits. */
export function sandbox(): Plugin {
  return {
    name: 'sandbox',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        if (/^\/(platform|sandbox)\//.test(request.url ?? '')) {
          void getRequestListener(async (...call) => (await load(server)).fetch(...call))(
            request,
            response,
          )
        } else next()
      })
    },
  }
}

async function load(server: ViteDevServer) {
  const { platform } = await server.ssrLoadModule('/sandbox/server.ts')
  return platform as typeof import('./server.ts').platform
}
