/** The hooks by which a component takes part in the life of the page that it stands on. */
import { inject, nextTick, onBeforeMount, onMounted, onUnmounted, watch } from 'vue'
import type { InjectionKey, Ref } from 'vue'
import { coverPages } from './covers'
import { nameLibraryParts, rememberFocus } from './focus'
import { isOpen as isStillOpen, topPage } from './pageStack'
import type { LoadOptions, OpenPage } from './pageStack'

export const PAGE: InjectionKey<OpenPage> = Symbol('page')

/** The place below a page's scrolling part, where its bars stand. */
export const PAGE_FOOT: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('page foot')

export function usePage(): OpenPage {
  const page = inject(PAGE)
  if (!page) throw new Error('usePage() is for components inside a page')
  return page
}

export function isOnTop(page: OpenPage): boolean {
  return topPage.value === page
}

/** Runs once, when everything of the page is set up and before it is drawn. */
export function onPageLoad(run: (options: LoadOptions) => unknown): void {
  const page = usePage()
  onBeforeMount(() => run(page.options))
}

/** Runs at the first showing and each time the page comes back to the top. */
export function onPageShow(run: () => unknown): void {
  const page = usePage()
  takePart(page.show, run)
  onMounted(() => watch(topPage, (top) => top === page && run(), { immediate: true }))
}

/**
 * Runs when a page above has changed what this one shows (`reloadBelow`). Without this hook a page
 * does what a pull-down does, so lists need none.
 */
export function onPageReload(run: () => unknown): void {
  takePart(usePage().reload, run)
}

/** Runs when a tab that has been visited before is chosen again, also while it is shown. */
export function onTabChosen(run: () => unknown): void {
  takePart(usePage().tabChosen, run)
}

/** Runs when another page covers this one. */
export function onPageHide(run: () => unknown): void {
  const page = usePage()
  watch(topPage, (_, before) => before === page && isStillOpen(page) && run())
}

export function onPageClose(run: () => unknown): void {
  onUnmounted(run)
}

/** Runs when the member pulls the page down; the mark goes when what it returns has settled. */
export function onPullDown(run: () => unknown): void {
  takePart(usePage().pullDown, run)
}

/** Runs when the member scrolls to the end of the page. */
export function onReachBottom(run: () => unknown): void {
  takePart(usePage().reachBottom, run)
}

/** Runs while the page is scrolled, with the distance from its top in px. */
export function onPageScroll(run: (top: number) => unknown): void {
  takePart(usePage().scroll, run)
}

function takePart<Run>(runs: Set<Run>, run: Run): void {
  runs.add(run)
  onUnmounted(() => runs.delete(run))
}

/**
 * For a pop-up of a page: the back key closes it, it never lies over another page, and the focus
 * returns to where it was before.
 */
export function useOverlay(isOpen: Ref<boolean>): void {
  let uncover: (() => void) | undefined
  watch(isOpen, (open) => {
    uncover?.()
    uncover = undefined
    if (!open) return
    void nextTick(nameLibraryParts)
    const returnFocus = rememberFocus()
    const release = coverPages(() => (isOpen.value = false))
    uncover = () => {
      release()
      returnFocus()
    }
  })
  onPageHide(() => (isOpen.value = false))
  onUnmounted(() => uncover?.())
}
