import { createApp, h } from 'vue'
import { PAGE } from '../host/pageHooks'
import { livePages, startPageStack, topPage } from '../host/pageStack'

/** Runs a composable as a page that stands open would, and gives what it returns. */
export function onPage<Result>(composable: () => Result): Result {
  const pages = [{ route: 'home', auth: false }, { route: 'page' }]
  const tabs = [{ text: '', route: 'home', icon: '', selectedIcon: '' }]
  if (livePages.value.length === 0) {
    startPageStack({ pages, tabs, homeRoute: 'home', admit: (route) => route })
  }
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
