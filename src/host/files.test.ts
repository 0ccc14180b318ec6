// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from './files'

afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** Plays the browser's file choice, which opens with the click on the field. */
function whenOpened(play: (input: HTMLInputElement) => void) {
  // The field is created inside the call and never handed out, so the click is caught on the
  // prototype.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    play(this)
  })
}

test('the chosen pictures are the answer', async () => {
  const picture = new File(['x'], 'a.jpg')
  whenOpened((input) => {
    // An own property hides the browser's `files`, which takes no plain array.
    Object.defineProperty(input, 'files', { value: [picture] })
    input.dispatchEvent(new Event('change'))
  })
  await expect(choosePictures()).resolves.toEqual([picture])
})

test('leaving the choice is an answer too', async () => {
  // The answer also resets the double-tap clock, which outlives a test; otherwise the next test's
  // first tap could be ignored.
  whenOpened((input) => input.dispatchEvent(new Event('cancel')))
  await expect(choosePictures()).resolves.toEqual([])
})

test('a double tap opens one choice, and a later tap another, though no browser told that it was left', async () => {
  vi.useFakeTimers()
  const opened: HTMLInputElement[] = []
  whenOpened((input) => opened.push(input))
  const late = choosePictures()
  // No time has passed on the fake clock, so this tap gets an empty list at once.
  await expect(choosePictures()).resolves.toEqual([])
  await vi.advanceTimersByTimeAsync(1000)
  void choosePictures()
  expect(opened).toHaveLength(2)
  // The first field still answers its own promise after a second one has opened.
  opened[0]!.dispatchEvent(new Event('change'))
  await late
})
