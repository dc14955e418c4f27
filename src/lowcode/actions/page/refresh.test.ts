/*
 * Exercises the reload guard on both sides of a touch, with the browser's reload stubbed.
 */
import { expect, test, vi } from 'vitest'
import refresh from './refresh'

test('a page loads anew once somebody has touched it, never by itself over and over', () => {
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => {})
  refresh()
  expect(reload).not.toHaveBeenCalled()
  // This sets a module-level flag that nothing resets, so the untouched case has to run first.
  document.dispatchEvent(new Event('pointerdown'))
  refresh()
  expect(reload).toHaveBeenCalledOnce()
})
