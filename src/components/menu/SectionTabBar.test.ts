// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { drawOnPage, startTestPages } from '@/components/page/onPage.testing'
import { pushPage, stackDepth, topPage } from '@/host/pageStack'
import SectionTabBar from './SectionTabBar.vue'

// Home and the pushed projects page make a stack two deep, and `selected: 0` marks the tab of the
// page already open.
test('the pages of a section replace one another, and a tab may do something else', () => {
  startTestPages({ route: 'home' }, { route: 'projects' }, { route: 'deals' })
  pushPage('projects')
  const publish = vi.fn()
  const tabs = [
    { text: '项目发布', icon: '', opens: '/projects' },
    { text: '发布', icon: '', opens: publish, raised: true },
    { text: '我的项目', icon: '', opens: '/deals' },
  ]
  const screen = drawOnPage(() => h(SectionTabBar, { tabs, selected: 0 }))
  const [, middle, last] = screen.querySelectorAll('button')
  middle!.click()
  // A tab whose `opens` is a function calls it and leaves the stack alone, so projects is still on
  // top.
  expect([publish.mock.calls.length, topPage.value?.record.route]).toEqual([1, 'projects'])
  last!.click()
  // The depth stays at 2, home and deals, because deals took the place of projects; a push would
  // have made it 3.
  expect([stackDepth.value, topPage.value?.record.route]).toEqual([2, 'deals'])
})
