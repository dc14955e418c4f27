import type { Page } from '@playwright/test'

const hide = (page: Page, isHidden: boolean) =>
  page.evaluate(value => {
    Object.defineProperty(document, 'hidden', { configurable: true, value })
    document.dispatchEvent(new Event('visibilitychange'))
  }, isHidden)

/** What a browser says when its page goes to the background and comes back. */
export async function leaveAndReturn(page: Page, meanwhile?: () => Promise<unknown>) {
  await hide(page, true)
  await meanwhile?.()
  await hide(page, false)
}
