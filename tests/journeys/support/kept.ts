import type { Page } from '@playwright/test'
import { expect } from '../fixture'

/** What the device's larger store holds. */
export const largerStore = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<string>((resolve, reject) => {
        const opening = indexedDB.open('lkh')
        // The client has not made it yet: nor does a look at it.
        opening.onupgradeneeded = () => opening.transaction!.abort()
        opening.onerror = () => (opening.error?.name === 'AbortError' ? resolve('') : reject(opening.error))
        opening.onsuccess = () => {
          // A database that was just made gets its table in a second step.
          if (!opening.result.objectStoreNames.contains('client')) {
            opening.result.close()
            return resolve('')
          }
          const reading = opening.result.transaction('client').objectStore('client').getAll()
          reading.onerror = () => reject(reading.error)
          reading.onsuccess = () => {
            opening.result.close()
            resolve(JSON.stringify(reading.result))
          }
        }
      }),
  )

/** The device holds this text by now, whatever ends the client next. */
export const expectKept = (page: Page, text: string) =>
  expect
    .poll(
      async () => (await page.evaluate(() => Object.values(localStorage).join())) + (await largerStore(page)),
    )
    .toContain(text)

/** Leaves no room in the device's local storage. */
export const fillStorage = (page: Page) =>
  page.evaluate(() => {
    for (let size = 1 << 20, index = 0; size; size >>= 1)
      try {
        for (;;) localStorage.setItem(`filling ${index++}`, 'x'.repeat(size))
      } catch {
        // Smaller pieces fill the rest.
      }
  })
