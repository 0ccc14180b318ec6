import { getRequestListener } from '@hono/node-server'
import type { Plugin, ViteDevServer } from 'vite'

/** Lets the sandbox answer beside the app in the development server, and follow its own edits. */
export function sandbox(): Plugin {
  return {
    name: 'sandbox',
    configureServer(server) {
      const answer = getRequestListener(async (...call) => (await load(server)).fetch(...call), {
        overrideGlobalObjects: false,
      })
      server.middlewares.use((request, response, next) => {
        if (/^\/(platform|sandbox)\//.test(request.url ?? '')) {
          void answer(request, response)
        } else next()
      })
      // The development server has a socket of its own, at another path.
      server.httpServer?.on('upgrade', async (request, socket, head) => {
        if (request.url !== '/platform/ws') return
        const { openChatSocket } = await server.ssrLoadModule('/sandbox/chatSocket.ts')
        openChatSocket(request, socket, head)
      })
    },
  }
}

async function load(server: ViteDevServer) {
  const { platform } = await server.ssrLoadModule('/sandbox/server.ts')
  return platform as typeof import('./server.ts').platform
}
