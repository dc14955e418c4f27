/*
 * Checks the page states and the timeout on a fake clock. Page 2 is the only visible one, and a
 * test changes `line.hasMissing` to decide whether pieces are outstanding.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePageStates } from './usePageStates'

function openDocument() {
  vi.useFakeTimers()
  const line = { hasMissing: true }
  const lost = vi.fn()
  const pages = effectScope().run(() =>
    usePageStates({ seen: () => [2], hasMissing: () => line.hasMissing, lost }),
  )!
  return { line, lost, pages }
}

test('a page waits for pieces, is being drawn, is damaged or is there', () => {
  const { line, pages } = openDocument()
  expect(pages.stateOf(2)).toBe('waiting')
  line.hasMissing = false
  expect(pages.stateOf(2)).toBe('drawing')
  pages.read(2, new Error('Bad entry'))
  expect(pages.stateOf(2)).toBe('damaged')
  pages.read(2)
  expect(pages.stateOf(2)).toBe('there')
})

const minute = 60_000
test('only a page that waits for pieces can fail, and only while the client is seen', () => {
  const { line, lost, pages } = openDocument()
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  vi.advanceTimersByTime(minute)
  isHidden.mockReturnValue(false)
  line.hasMissing = false
  vi.advanceTimersByTime(minute)
  line.hasMissing = true
  // A page that was read, with or without an error, keeps that state even while pieces are
  // missing, so no seconds add up.
  for (const error of [new Error('Bad entry'), undefined]) {
    pages.read(2, error)
    vi.advanceTimersByTime(minute)
  }
  pages.forget()
  // Each piece sets the count back after five seconds, below the limit of eight, so 100 seconds
  // pass without a failure.
  for (let piece = 0; piece < 20; piece++) {
    vi.advanceTimersByTime(5000)
    pages.pieceCame()
  }
  expect(lost).not.toHaveBeenCalled()

  // The count goes on past eight, but equals it once, hence a single call.
  vi.advanceTimersByTime(minute)
  expect(lost).toHaveBeenCalledOnce()
})
