import { Window } from 'happy-dom'
import { createServer } from 'vite'
import type { Plugin, UserConfig } from 'vite'

/** Runs as soon as the first screen stands, long before the app. */
const UNTIL_THE_APP_COMES = `<script>
  {
    const app = document.getElementById('app')
    // Who comes for another page doesn't see the home tab first.
    if (!/^(#\\/?(pages\\/mall-r386\\/home)?(\\?.*)?)?$/.test(location.hash)) app.textContent = ''
    // The app does what the member has tapped meanwhile.
    app.addEventListener('click', ({ target }) => {
      app.dataset.tapped = [...app.querySelectorAll('button')].indexOf(target.closest('button'))
    }, { once: true })
  }
</script>`

/**
 * Writes the home tab, as it looks before any server has answered, into the built index.html: a
 * member sees it while the script is still on its way. The app then draws itself in its place.
 */
export function firstScreen(config: UserConfig): Plugin {
  return {
    name: 'first-screen',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler: async (html) =>
        html.replace(
          '<div id="app"></div>',
          `<div id="app">${await draw(config)}</div>${UNTIL_THE_APP_COMES}`,
        ),
    },
  }
}

async function draw(config: UserConfig): Promise<string> {
  const browser = new Window({ url: 'https://first.screen/' })
  for (const name of ['window', 'document', 'location', 'history', 'navigator'] as const) {
    Object.defineProperty(globalThis, name, { value: browser[name], configurable: true })
  }
  const server = await createServer({
    ...config,
    configFile: false,
    appType: 'custom',
    server: { middlewareMode: true, ws: false },
    optimizeDeps: { noDiscovery: true },
  })
  try {
    const { html } = await server.ssrLoadModule('/src/firstScreen.ts')
    return html as string
  } finally {
    await server.close()
    await browser.happyDOM.close()
  }
}
