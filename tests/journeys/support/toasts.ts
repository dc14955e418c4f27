import { expect, type BrowserContext, type Page } from '@playwright/test'

interface Heard {
  /** Toasts that no test has asked for yet. */
  waiting: string[]
  /** The one on the screen. */
  shown: string
  /** The same of the desktop's messages. */
  messages: string[]
}
const heard = new WeakMap<Page, Heard>()
const heardBy = (page: Page) => {
  if (!heard.has(page)) heard.set(page, { waiting: [], shown: '', messages: [] })
  return heard.get(page)!
}

/** Writes down each toast as it appears: on a busy machine it is gone again before a test can look. */
export async function hearToasts(context: BrowserContext) {
  await context.exposeBinding('heardToast', ({ page }, text: string) => {
    const of = heardBy(page)
    of.shown = text
    if (text) of.waiting.push(text)
  })
  await context.exposeBinding(
    'heardMessage',
    ({ page }, text: string) => void heardBy(page).messages.push(text),
  )
  await context.addInitScript(() => {
    if (window !== top) return
    const told = new WeakSet<Element>()
    let last: string | undefined
    const look = () => {
      for (const message of document.querySelectorAll('.el-message, .el-notification')) {
        if (!told.has(message))
          (window as unknown as { heardMessage(text: string): void }).heardMessage(message.textContent)
        told.add(message)
      }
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
  const { waiting } = heardBy(page)
  const wanted = typeof text === 'string' ? text : expect.stringMatching(text)
  await expect.poll(() => waiting, `toasts of ${page.url()}`).toContainEqual(wanted)
  waiting.splice(0, waiting.findIndex(isMeant) + 1)
}

/** What the client says next is new, even in the same words. The page may be rid of a toast before this hears of it. */
export const expectToastGone = (page: Page) => expect.poll(() => heardBy(page).shown).toBe('')

/** The same for a message on the desktop, by some of its words. */
export async function expectWord(page: Page, word: string) {
  const { messages } = heardBy(page)
  const place = () => messages.findIndex(message => message.includes(word))
  await expect.poll(place, `"${word}" in the messages of ${page.url()}`).toBeGreaterThan(-1)
  messages.splice(place(), 1)
}
