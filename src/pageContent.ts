import { defineAsyncComponent } from 'vue'
import type { AsyncComponentLoader, Component } from 'vue'
import { $auth } from '@/common/auth'
import PageLoading from '@/components/page/PageLoading.vue'
import { fetchMissingStyles, loadAppAnew } from '@/host/appFiles'
import { showDialog } from '@/host/dialogs'
import { back, isTab, switchTab, topPage } from '@/host/pageStack'
import Home from '@/pages/mall-r386/home.vue'

/** Files with a small first letter are pages; the others are parts of pages beside them. */
const files = import.meta.glob(['./pages/**/[a-z]*.vue', '!./pages/mall-r386/home.vue']) as Record<
  string,
  AsyncComponentLoader
>
// For developers: every control and block with sample data, at #/gallery.
if (import.meta.env.DEV) files['./gallery.vue'] = () => import('@/gallery/Gallery.vue')

/** The home tab comes with the start script: it is what a member waits for. */
const contents = new Map<string, Component>([['pages/mall-r386/home', Home]])

/** The content of the page at a route: route pages/x/y is the file src/pages/x/y.vue. */
export function contentOf(route: string): Component {
  const content = contents.get(route) ?? contentFrom(route, files[`./${route}.vue`])
  contents.set(route, content)
  return content
}

/** Fetches the script of a page that a member will probably open next. */
export function fetchAhead(route: string): void {
  files[`./${route}.vue`]?.().catch(() => {})
}

function contentFrom(route: string, loader: AsyncComponentLoader | undefined): Component {
  if (!loader) throw new Error(`The page ${route} has no file src/${route}.vue`)
  return defineAsyncComponent({
    loader: () => fetchMissingStyles().then(loader),
    loadingComponent: PageLoading,
    async onError(_, retry, _fail, attempts) {
      const isShown = () => topPage.value?.record.route === route
      if (attempts > 1 && isShown() && (await loadAppAnew(topPage.value))) return
      // The member has left the page; its next opening asks again.
      if (!isShown()) return void contents.delete(route)
      const answer = await showDialog({
        title: '提示',
        content: '页面加载失败，请检查网络后重试',
        confirmText: '重新加载',
        cancelText: '返回',
      })
      if (answer === 'confirm') return retry()
      contents.delete(route)
      if (isTab(route)) switchTab($auth.homeRoute)
      else back()
    },
  })
}
