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
}

interface Entry {
  /** The entry's place among those of the app. */
  position: number
  pages: PageDescription[]
}

export interface Scene {
  pages: PageDescription[]
  address: string
}

/** How the history gets from one scene to the next: some entries back, then write or add one. */
interface Move {
  closed?: number
  push?: boolean
}

let scene: Scene
let position = 0
/** An entry above a lowest page, so that the back key finds one while something covers the page. */
let spare = false

let steps = Promise.resolve()
let stepsAhead = 0
let arrived: (() => void) | undefined

/** `onMove` gets the pages of the entry that the member has gone to; none for a typed address. */
export function startHistory(onMove: (pages?: PageDescription[]) => void): void {
  const entry = history.state as Entry | null
  position = entry?.position ?? 0
  window.addEventListener('popstate', ({ state }) => {
    if (arrived) return arrived()
    if (stepsAhead > 0) return
    const reached = (state as Entry | null)?.position ?? position + 1
    if (isCovered.value) return closeInstead(reached)
    position = reached
    onMove((state as Entry | null)?.pages)
  })
  watch(isCovered, keepSpare, { flush: 'sync' })
  onMove(entry?.pages)
}

export function follow(next: Scene, { closed = 0, push = false }: Move = {}): void {
  scene = next
  if (push && !spare) step(0, 1)
  else step(-closed, 0)
  if (push) spare = false
}

function keepSpare(covered: boolean): void {
  if (covered && scene.pages.length === 1) {
    step(0, 1)
    spare = true
  } else if (!covered && spare) {
    spare = false
    step(-1, 0)
  }
}

/** The back key closes what lies over the page, and the page stays. */
function closeInstead(reached: number): void {
  const usedSpare = spare && reached === position - 1
  if (usedSpare) {
    spare = false
    position = reached
  } else step(position - reached, 0, reached)
  closeTopCover()
  if (usedSpare && isCovered.value) keepSpare(true)
}

/** One step at a time, since the browser takes a while to move. */
function step(move: number, added: 0 | 1, from = position): void {
  position = from + move + added
  const entry: Entry = { position, pages: scene.pages }
  const { address } = scene
  stepsAhead += 1
  steps = steps.then(async () => {
    if (move !== 0) await go(move)
    if (added) history.pushState(entry, '', address)
    else history.replaceState(entry, '', address)
    stepsAhead -= 1
  })
}

function go(move: number): Promise<void> {
  return new Promise((resolve) => {
    // A browser that has dropped older entries never answers: the next steps must come all the same.
    const timer = setTimeout(finish, 1000)
    function finish() {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    arrived = finish
    history.go(move)
  })
}
