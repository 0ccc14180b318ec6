import type { App } from 'vue'

/**
 * Puts the app in the place of the first screen that came with the page. The member finds it scrolled
 * as they left it, and gets what they have tapped in the meantime.
 */
export function takeOver(app: App): void {
  const root = document.getElementById('app')!
  const scrolled = root.querySelector('.page-scroll')?.scrollTop ?? 0
  const { tapped = '-1' } = root.dataset
  app.config.errorHandler = reportUncaught
  app.mount(root)
  if (scrolled > 0) root.querySelector('.page-scroll')?.scrollTo(0, scrolled)
  root.querySelectorAll('button')[Number(tapped)]?.click()
}

/** Vue would only log what nobody has caught; thrown, it reaches whoever watches the window. */
function reportUncaught(error: unknown): void {
  setTimeout(() => {
    throw error
  })
}
