import { expect, test } from './fixture'

const links = [
  { type: 12, id: 'live-01', title: '' },
  { type: 2, id: 'subject-01', title: '百日成长计划' },
]

test('a linked item opens, or the page that stands for it names it', async ({ page, open, signIn }) => {
  await signIn()
  for (const link of links) {
    await open('/servicing')
    await page.locator('.servicing').waitFor()
    await page.evaluate(payload => window.lkhVue.$store.dispatch('gotoLinkBybusinessType', payload), link)
    await expect(page.getByText(link.title || '直播').first()).toBeVisible()
    await page.reload()
    await expect(page.getByText(link.title || '直播').first()).toBeVisible()
  }
})
