/** The home tab as a text, which scripts/firstScreenPlugin.ts writes into the built index.html. */
import { createSSRApp } from 'vue'
import { renderToString } from 'vue/server-renderer'
import App from './App.vue'
import { openFirstPage } from './openFirstPage'

openFirstPage()
export const html = await renderToString(createSSRApp(App))
