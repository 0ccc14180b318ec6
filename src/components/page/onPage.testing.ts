import { createApp, h } from 'vue'
import type { VNode } from 'vue'
import { PAGE } from '@/host/pageHooks'
import { livePages, startPageStack, topPage } from '@/host/pageStack'
import type { PageRecord } from '@/host/pageRecords'

/** Opens the first of these pages as the only tab; no page asks for a sign-in. */
export function startTestPages(...pages: [PageRecord, ...PageRecord[]]): void {
  const homeRoute = pages[0].route
  startPageStack({
    pages,
    tabs: [{ text: '', route: homeRoute, icon: '', selectedIcon: '' }],
    homeRoute,
    loginRoute: '',
    member: () => '',
    moved: {},
    admits: () => true,
    onUnknown() {},
  })
}

/** Runs a composable as a page that stands open would, and gives what it returns. */
export function onPage<Result>(composable: () => Result): Result {
  if (livePages.value.length === 0) startTestPages({ route: 'home' }, { route: 'page' })
  let result!: Result
  const app = createApp({
    setup() {
      result = composable()
      return () => h('i')
    },
  })
  app.provide(PAGE, topPage.value!)
  app.mount(document.createElement('div'))
  return result
}

/** Draws something as the only content of the document, on a page that stands open. */
export function drawOnPage(draw: () => VNode): HTMLElement {
  if (livePages.value.length === 0) startTestPages({ route: 'home' }, { route: 'page' })
  const screen = document.createElement('div')
  document.body.replaceChildren(screen)
  createApp(draw).provide(PAGE, topPage.value!).mount(screen)
  return screen
}

/** The buttons of the document that bear a text or a name. */
export function buttonsNamed(name: string): HTMLButtonElement[] {
  return [...document.body.querySelectorAll('button')].filter(
    (button) => (button.getAttribute('aria-label') ?? button.textContent.trim()) === name,
  )
}
