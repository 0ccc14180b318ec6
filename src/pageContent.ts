import { defineAsyncComponent } from 'vue'
import type { AsyncComponentLoader, Component } from 'vue'
import ComingSoon from './components/ComingSoon.vue'
import PageFailed from './components/PageFailed.vue'

/** Files with a small first letter are pages; the others are parts of pages beside them. */
const files = import.meta.glob('./pages/**/[a-z]*.vue') as Record<string, AsyncComponentLoader>
// For developers: every control and block with sample data, at #/gallery.
if (import.meta.env.DEV) files['./gallery.vue'] = () => import('./gallery/Gallery.vue')

const contents = new Map<string, Component>()

/** The content of the page at a route: route pages/x/y is the file src/pages/x/y.vue. */
export function contentOf(route: string): Component {
  const content = contents.get(route) ?? contentFrom(files[`./${route}.vue`])
  contents.set(route, content)
  return content
}

function contentFrom(loader: AsyncComponentLoader | undefined): Component {
  if (!loader) return ComingSoon
  return defineAsyncComponent({ loader, errorComponent: PageFailed, delay: 0 })
}
