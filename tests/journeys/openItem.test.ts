/*
 * Sends each link through the store action that opens a linked item and waits for its title, once
 * directly and once after a reload, when nothing is left of the page's memory.
 */
import { expect, test } from './fixture'

const links = [
  { type: 12, id: 'live-07', title: '工匠讲堂' },
  { type: 2, id: 'subject-01', title: '百日成长计划' },
]

test('a linked item opens, also after a reload', async ({ page, open, signIn }) => {
  await signIn()
  for (const link of links) {
    await open('/servicing')
    await page.locator('.servicing').waitFor()
    await page.evaluate(payload => window.lkhVue.$store.dispatch('gotoLinkBybusinessType', payload), link)
    await expect(page.getByText(link.title).first()).toBeVisible()
    await page.reload()
    await expect(page.getByText(link.title).first()).toBeVisible()
  }
})
