/*
 * Follows members through the recommended feed and the centre page: picking topics and columns,
 * dropping an item, losing the network, and seeing the tabs of their roles. The tests act through
 * the page and look at the platform's data only where the page cannot tell, such as whether a
 * dropped item was stored. Several checks that something is absent come after a wait for something
 * present, since an empty page would pass them too.
 */
import { feedAPI } from '../../src/api/recommend'
import { expect, test } from './fixture'

test('a new member picks topics and columns; the feed fits them, and a dropped item stays away', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn('zhuyuhang')
  await open('/home/recommend')
  await page.getByRole('button', { name: '安全经验' }).click()
  await page.getByRole('button', { name: '车间那些事' }).click()
  // Opens the panel of picked topics. One of the two is taken out there, and the count on the page
  // has to follow from 2 to 1.
  await page.getByRole('button', { name: '已选(2)' }).click()
  const picked = page.getByLabel(/^已选话题/)
  await picked.getByRole('button', { name: /^车间那些事/ }).click()
  await picked.getByRole('button', { name: '关闭' }).click()
  await expect(page.getByRole('button', { name: /已选\(1\)/ })).toBeVisible()
  await page.getByRole('button', { name: '保存' }).click()
  await page.getByRole('button', { name: '专题' }).click()
  await page.getByRole('button', { name: '直播' }).click()
  await page.getByRole('button', { name: '保存' }).click()
  const tabs = page.getByRole('tab')
  // Compares number, order and words of the tabs at once. 专题 is among them and 直播 is not, though
  // both were pressed before saving.
  await expect(tabs).toHaveText(['关注', '推荐', '热门', '课程', '知识', '专题'])

  const items = page.locator('article.item')
  const about = platform.data.study.courses.all().filter(({ topics }) => topics.includes('安全经验'))
  await expect(items.nth(1)).toBeVisible()
  // The title is read before the item is dropped, as there is nothing to read it from afterwards.
  const first = await items.nth(1).locator('strong').innerText()
  expect(about.length).toBeGreaterThan(0)
  await items.nth(1).getByRole('button', { name: '不感兴趣' }).click()
  // The sheet repeats the words of the button that opened it, so the press is looked for inside
  // the sheet.
  await page.locator('.van-action-sheet').getByRole('button', { name: '不感兴趣' }).click()
  await expect(items.filter({ hasText: first })).toHaveCount(0)
  // The item may leave the page before the platform has stored the drop, hence the polling.
  await expect.poll(() => platform.data.feed.dropped.all().length).toBe(1)
  await open('/home/recommend')
  await expect(tabs).toHaveCount(6)
  // Waits for rows first: a feed that is still empty would pass the next check without showing
  // that the dropped item stays away after a reload.
  await expect(items.first()).toBeVisible()
  await expect(items.filter({ hasText: first })).toHaveCount(0)

  // What was picked before can be looked through, too.
  await page.getByRole('button', { name: '定制频道和话题' }).click()
  await page.getByRole('button', { name: '选几个感兴趣的话题' }).click()
  await page.getByRole('button', { name: '已选(1)' }).click()
  await expect(picked.getByRole('button', { name: /^安全经验/ })).toBeVisible()
})

test('without a network the rows stay, with a retry below them', async ({ page, open, signIn }) => {
  await signIn()
  await open('/home/recommend')
  const items = page.locator('article.item')
  await expect(items.first()).toBeVisible()
  // Set after the first rows have come, so that only later requests for the feed fail.
  await page.route(`**/${feedAPI.feed}*`, route => route.abort())
  const retry = page.getByRole('button', { name: /重试|重新/ })
  // One scroll may not be enough, as the last row changes while rows are added. The short timeouts
  // end a vain attempt after half a second, so that the next one scrolls to the row that is last
  // by then.
  await expect(async () => {
    await items.last().scrollIntoViewIfNeeded({ timeout: 500 })
    await expect(retry).toBeVisible({ timeout: 500 })
  }).toPass()
  const before = await items.count()
  await page.unroute(`**/${feedAPI.feed}*`)
  await retry.click()
  // Asks that no row is lost, not that there are more: with 10 rows before, 10 are enough. That
  // the retry worked is seen from its button going away.
  await expect.poll(() => items.count()).toBeGreaterThan(before - 1)
  await expect(retry).toBeHidden()
})

test('everybody sees the pages of their roles, and visitors what is open to them', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  // Nobody has signed in yet, so this part is what a visitor gets.
  await open('/home/center')
  await page.getByRole('button', { name: '专题', exact: true }).click()
  await expect(page).toHaveURL(/preview\/subject\/list/)
  await expect(page.locator('.card.row').first()).toBeVisible()

  await signIn()
  await open('/home/center')
  await expect(page.getByText('学习任务')).toBeVisible()
  // Checked after 学习任务 is visible, when the page of the signed-in member has been drawn.
  await expect(page.getByRole('tab', { name: '讲师' })).toHaveCount(0)

  // The colleague has a page of their own beside the first member's.
  const director = await colleague('chensiyuan')
  await director.open('/home/center')
  // The pattern also lets 班主任 through, which is not in the expected list. The check would
  // therefore fail if that tab turned up for this member.
  await expect(
    director.page.getByRole('tab').filter({ hasText: /我的学习|讲师|专家|团队|班主任/ }),
  ).toHaveText(['我的学习', '讲师', '专家', '我的团队'])
  await director.page.getByRole('tab', { name: '我的团队' }).click()
  await expect(director.page.getByText('团队常用资料')).toBeVisible()
})

test('a new member who wants no topics is back where they came from', async ({ page, open, signIn }) => {
  await signIn('zhuyuhang')
  await open('/home')
  await expect(page.locator('nav.navigation')).toBeVisible()
  // Changes the hash within the loaded page instead of opening an address anew, so that /home
  // stays behind it in the history as the place to go back to.
  await page.evaluate(() => (location.hash = '#/home/recommend'))
  await expect(page.getByRole('button', { name: '安全经验' })).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(page).not.toHaveURL(/recommend/)
})
