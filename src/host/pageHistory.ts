/**
 * Lets the browser's history follow the page stack. Every entry holds the description of the whole
 * stack at that moment, so the back and forward keys and a reload only have to put it back.
 */
import { watch } from 'vue'
import { closeTopCover, isCovered } from './covers'

export interface PageDescription {
  key: string
  route: string
  options: Record<string, string>
  /** The member for whom it was opened; empty for a guest. */
  member?: string
}

interface Entry {
  /** The entry's place among those of the app. */
  position: number
  pages: PageDescription[]
}

/** What an entry is to lead back to, and the address that the browser shows for it. */
export interface Scene {
  pages: PageDescription[]
  address: string
}

let scene: Scene
let position = 0
/**
 * While something covers the lowest page, there is an entry more than pages: the back key, which
 * only closes the cover, would otherwise leave the app.
 */
let hasSpare = false

/** The moves of the browser that the app has asked for, and how many are still to come. */
let moves = Promise.resolve()
let movesAhead = 0
let arrived: (() => void) | undefined

/** `onMove` gets the pages of the entry that the member has gone to; none for a typed address. */
export function startHistory(onMove: (pages?: PageDescription[]) => void): void {
  const entry = history.state as Entry | null
  position = entry?.position ?? 0
  window.addEventListener('popstate', ({ state }) => {
    if (arrived) return arrived()
    // The app's own moves are not all done and lead elsewhere anyway.
    if (movesAhead > 0) return
    // A typed address has made an entry without a position, above the present one.
    const reached = (state as Entry | null)?.position ?? position + 1
    if (isCovered.value) return closeInstead(reached)
    position = reached
    onMove((state as Entry | null)?.pages)
  })
  watch(isCovered, keepSpare, { flush: 'sync' })
  onMove(entry?.pages)
}

/** Notes that a page has opened above the others, which takes an entry more. */
export function followOpened(next: Scene): void {
  scene = next
  if (hasSpare) writeEntry()
  else addEntry()
  hasSpare = false
}

/** Notes any other change; so many of the latest entries belong to pages that have closed. */
export function followChanged(next: Scene, closed = 0): void {
  scene = next
  writeEntry(position - closed)
}

function keepSpare(covered: boolean): void {
  if (covered && scene.pages.length === 1) {
    addEntry()
    hasSpare = true
  } else if (!covered && hasSpare) {
    hasSpare = false
    writeEntry(position - 1)
  }
}

/** The back key closes what lies over the page, and the page stays. */
function closeInstead(reached: number): void {
  const usedSpare = hasSpare && reached === position - 1
  if (usedSpare) {
    hasSpare = false
    position = reached
  } else writeEntry(position, reached)
  closeTopCover()
  if (usedSpare && isCovered.value) keepSpare(true)
}

/** Writes the scene into a new entry above the present one. */
function addEntry(): void {
  position += 1
  const entry = presentEntry()
  move(() => history.pushState(...entry))
}

/** Writes the scene into the entry at a position, to which the browser may have to go first. */
function writeEntry(to = position, from = position): void {
  position = to
  const entry = presentEntry()
  move(async () => {
    if (to !== from) await go(to - from)
    history.replaceState(...entry)
  })
}

function presentEntry(): [entry: Entry, unused: '', address: string] {
  return [{ position, pages: scene.pages }, '', scene.address]
}

/** One move at a time, since the browser takes a while for each. */
function move(run: () => unknown): void {
  movesAhead += 1
  moves = moves.then(async () => {
    await run()
    movesAhead -= 1
  })
}

function go(entries: number): Promise<void> {
  return new Promise((resolve) => {
    // A browser that has dropped older entries never answers: the next moves must come all the same.
    const timer = setTimeout(finish, 1000)
    function finish() {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    arrived = finish
    history.go(entries)
  })
}
