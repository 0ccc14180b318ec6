// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from './files'

afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** Plays the browser's file choice, which opens with the click on the field. */
function whenOpened(play: (input: HTMLInputElement) => void) {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    play(this)
  })
}

test('the chosen pictures are the answer', async () => {
  const picture = new File(['x'], 'a.jpg')
  whenOpened((input) => {
    Object.defineProperty(input, 'files', { value: [picture] })
    input.dispatchEvent(new Event('change'))
  })
  await expect(choosePictures()).resolves.toEqual([picture])
})

test('leaving the choice is an answer too', async () => {
  whenOpened((input) => input.dispatchEvent(new Event('cancel')))
  await expect(choosePictures()).resolves.toEqual([])
})

test('a browser that keeps silent about it has been left when the member touches the app', async () => {
  vi.useFakeTimers()
  whenOpened(() => {})
  const left = vi.fn()
  void choosePictures().then(left)
  window.dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(2000)
  expect(left, 'a double tap opens the choice and leaves it open').not.toHaveBeenCalled()
  window.dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(2000)
  expect(left).toHaveBeenCalledExactlyOnceWith([])
})
