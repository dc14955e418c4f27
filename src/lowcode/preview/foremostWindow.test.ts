/*
 * Checks how far `getForemostWindow` climbs through nested windows, using plain objects in place
 * of real frames.
 */
import { expect, test } from 'vitest'
import { getForemostWindow } from './foremostWindow'

/** Nested windows, the outermost first. Only "foremost" ones have the CSS class. */
function framesOf(...marks: ('foremost' | 'plain' | 'foreign')[]) {
  let parent: Window | undefined
  return marks.map(mark => {
    const window = {
      // A getter, so that a foreign window throws only when its document is read.
      get document() {
        if (mark === 'foreign') throw new Error('Blocked a frame from reading another origin')
        return { querySelector: () => (mark === 'foremost' ? {} : null) }
      },
    } as unknown as Window
    // The outermost window is its own parent, as in browsers; this ends the climb.
    Object.assign(window, { parent: parent ?? window })
    return (parent = window)
  })
}

// In the last row the climb goes from 2 to 1 and stops there, because window 0 can't be read.
test.each([
  [['foremost', 'foremost', 'plain'], 1],
  [['foremost', 'plain', 'plain'], 0],
  [['plain', 'plain'], 0],
  [['foreign', 'plain', 'plain'], 1],
] as const)('%j: dialogs lie in window %i', (marks, index) => {
  const windows = framesOf(...marks)
  expect(getForemostWindow(windows.at(-1)!)).toBe(windows[index])
})
