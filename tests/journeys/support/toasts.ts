import { expect, type BrowserContext, type Page } from '@playwright/test'

interface Heard {
  /** Toasts that no test has asked for yet. */
  waiting: string[]
  /** The one on the screen. */
  shown: string
}
const heard = new WeakMap<Page, Heard>()

/** Writes down each toast as it appears: on a busy machine it is gone again before a test can look. */
export async function hearToasts(context: BrowserContext) {
  await context.exposeBinding('heardToast', ({ page }, text: string) => {
    const waiting = heard.get(page)?.waiting ?? []
    if (text) waiting.push(text)
    heard.set(page, { waiting, shown: text })
  })
  await context.addInitScript(() => {
    if (window !== top) return
    let last: string | undefined
    const look = () => {
      const toast = document.querySelector<HTMLElement>('.van-toast:not([style*="display: none"])')
      const text = toast?.textContent?.trim() ?? ''
      if (text !== last) (window as unknown as { heardToast(text: string): void }).heardToast((last = text))
    }
    look()
    new MutationObserver(look).observe(document, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ['style'],
    })
  })
}

/**
 * The client has said this in a toast, since the last one that was asked for. It may have gone again by now. Where it says
 * the same twice, the first has to be gone before the second: see `expectToastGone`.
 */
export async function expectToast(page: Page, text: string | RegExp) {
  const isMeant = (toast: string) => (typeof text === 'string' ? toast === text : text.test(toast))
  const toasts = () => heard.get(page)?.waiting ?? []
  const wanted = typeof text === 'string' ? text : expect.stringMatching(text)
  await expect.poll(toasts, `toasts of ${page.url()}`).toContainEqual(wanted)
  const { waiting } = heard.get(page)!
  waiting.splice(0, waiting.findIndex(isMeant) + 1)
}

/** What the client says next is new, even in the same words. The page may be rid of a toast before this hears of it. */
export const expectToastGone = (page: Page) => expect.poll(() => heard.get(page)?.shown ?? '').toBe('')
