/*
 * Checks that pages follow what their address names: the record's id, the period of a figure, or a
 * film without a column. Names and ids come from the platform's own data, so the expected text is
 * that of the record asked for. The first test changes only the hash, which loads no new document,
 * so a page that reads its id just once would fail it.
 */
import { news } from '../../platform/data/news'
import { expect, test } from './fixture'

test('another id in the address shows another record', async ({ page, open, signIn, platform }) => {
  await signIn()
  const { goods } = platform.data.shop
  const { articles, columns } = platform.data.knowledge
  const pages: [path: string, records: { id: string; name: string }[]][] = [
    ['/newDetails/', news.slice(0, 2).map(({ id, title }) => ({ id, name: title }))],
    [
      '/artical-detail/',
      articles
        .all()
        .slice(0, 2)
        .map(({ id, title }) => ({ id, name: title })),
    ],
    ['/integral-mall/detail/', goods.all().slice(0, 2)],
    [
      '/special-columns-detail?id=',
      columns
        .all()
        .slice(0, 2)
        .map(({ id, title }) => ({ id, name: title })),
    ],
  ]
  for (const [path, [first, second]] of pages) {
    await open(path + first!.id)
    await expect(page.getByText(first!.name).first()).toBeVisible()
    // The client stays: only what stands behind the "#" changes.
    await page.evaluate(address => void (location.hash = address), path + second!.id)
    await expect(page.getByText(second!.name).first()).toBeVisible()
    // The exact match matters: a loose one would also find a second name that contains the first.
    await expect(page.getByText(first!.name, { exact: true })).toBeHidden()
  }
})

test('the period of a figure goes along to its page', async ({ page, open, signIn }) => {
  await signIn()
  await open('/profile/learn-time?range=2')
  await expect(page.getByRole('tab', { selected: true })).toHaveText('本月')
  await open('/profile/learn-time?range=1')
  await expect(page.getByRole('tab', { selected: true })).toHaveText('今年')
})

test('a film that belongs to no column has none to subscribe to', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // This changes the platform's own record, not a copy, and has to happen before the page asks for
  // it.
  const film = platform.data.knowledge.articles.all().find(({ type }) => type === 1)!
  Object.assign(film, { columnId: undefined })
  await signIn()
  // The answer also loses its subscription flag on the way, so the page gets neither a column nor
  // a state of subscription.
  await page.route('**/question/detail/**', async route => {
    const response = await route.fetch()
    const { isSubscribed: _, ...article } = await response.json()
    await route.fulfill({ response, json: article })
  })
  await open(`/artical-detail/${film.id}`)
  await expect(page.getByText(film.title).first()).toBeVisible()
  // Empty title marks would mean that the page drew a column without a name.
  await expect(page.getByText('《》')).toHaveCount(0)
  await expect(page.locator('video, audio').first()).toBeAttached()
})
