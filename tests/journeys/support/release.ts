import type { BrowserContext, Locator } from '@playwright/test'
import { expect } from '../fixture'

/** What a server answers in place of a file that it does not have. */
type Answer = 'nothing' | 'the start page'

/** Another release takes the place of the one that is open: all its files have new names. */
export const publishNext = (context: BrowserContext, instead: Answer = 'nothing') =>
  context.route(/\/app\/wechat\/(assets\/[^?]*|index\.html)?(\?.*)?$/, async route => {
    const address = route.request().url()
    const isOld = /\/assets\/(?!next-)/.test(address)
    if (isOld && instead === 'nothing') return route.fulfill({ status: 404 })
    const url = isOld ? new URL('/app/wechat/', address).href : address.replace('/next-', '/')
    const response = await route.fetch({ url })
    const body = (await response.text()).replace(/(assets\/|\.\/)([\w.-]+\.(js|css)\b)/g, '$1next-$2')
    await route.fulfill({ response, body })
  })

/**
 * The servers get another release one after the other: a lost file and the question for the release meet a new one, the
 * client that starts anew an old one. The returned function gives it to all, and opens what is wanted a minute later.
 */
export async function publishSlowly(context: BrowserContext, lostFile: RegExp) {
  await publishNext(context)
  const all = '**/app/wechat/**'
  await context.route(all, route => {
    const isNew = lostFile.test(route.request().url()) || route.request().resourceType() === 'fetch'
    return isNew ? route.fallback() : route.continue()
  })
  return async (wanted: Locator) => {
    const page = wanted.page()
    const retry = page.getByRole('button', { name: '重新加载' })
    await expect(retry).toBeVisible()
    await context.unroute(all)
    await page.clock.fastForward('01:00')
    // What the client asks for by itself may be the first to bring the new release.
    await expect(async () => {
      if (await retry.isVisible()) await retry.click({ timeout: 1000 })
      await expect(wanted).toBeVisible({ timeout: 3000 })
    }).toPass()
  }
}
