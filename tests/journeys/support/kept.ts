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

/** Leaves no room on the device: not in its local storage, and where `isWhole` not in the larger store either. */
export const fillStorage = (page: Page, isWhole = false) =>
  page.evaluate(isWhole => {
    if (isWhole)
      IDBObjectStore.prototype.put = () => {
        throw new DOMException('', 'QuotaExceededError')
      }
    for (let size = 1 << 20, index = 0; size; size >>= 1)
      try {
        for (;;) localStorage.setItem(`filling ${index++}`, 'x'.repeat(size))
      } catch {
        // Smaller pieces fill the rest.
      }
  }, isWhole)

/** From now on the larger store answers nothing but errors, as iPhones do to a client that was in the background. */
export const loseLargerStore = (page: Page) =>
  page.evaluate(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new DOMException('The database connection is closing', 'InvalidStateError')
    }
    IDBFactory.prototype.open = () => {
      const opening = Object.assign(new EventTarget(), {
        error: new DOMException('Connection to Indexed Database server lost', 'UnknownError'),
        onerror: undefined as ((event: Event) => void) | undefined,
      })
      opening.addEventListener('error', event => opening.onerror?.(event))
      queueMicrotask(() => opening.dispatchEvent(new Event('error', { cancelable: true })))
      return opening as never
    }
  })
