/*
 * Opens four boxes at once and checks that they use the one dialog in turn, each settling with its
 * own answer.
 */
import { expect, test, vi } from 'vitest'
import { openBox } from './dialogs'
import { closeTopLayer } from './wayBack'

/** The box on the screen, once it is the one that says `message`. */
const shown = (message: string) =>
  vi.waitFor(() => {
    const box = document.querySelector<HTMLElement>('.van-dialog')!
    expect(box.textContent).toContain(message)
    return box
  })

test('a box opened over a waiting one appears after it, and each gets its own answer', async () => {
  const first = openBox({ message: 'first', confirm: 'yes', cancel: 'no' })
  const second = openBox({ message: 'second', confirm: 'yes', cancel: 'no' })
  const withdrawn = openBox({ message: 'withdrawn' })
  const last = openBox({ message: 'last', cancel: 'no' })
  // Closed before its turn, so its answer settles as true and the line passes over it without
  // showing it.
  withdrawn.close(true)

  ;(await shown('first')).querySelector<HTMLElement>('.van-dialog__cancel')!.click()
  expect(await first.answer).toBe(false)
  ;(await shown('second')).querySelector<HTMLElement>('.van-dialog__confirm')!.click()
  expect(await second.answer).toBe(true)
  expect(await withdrawn.answer).toBe(true)
  await shown('last')
  // Stands for going back. The box has a cancel button, so this answers false.
  closeTopLayer()
  expect(await last.answer).toBe(false)
})
