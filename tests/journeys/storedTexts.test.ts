import { expect, test } from './fixture'

test('what others wrote runs no script, stays inside its own box and leads nowhere', async ({
  page,
  context,
  platform,
  open,
  signIn,
}) => {
  const { study, comments } = platform.data
  const escape = '<img src=x onerror=document.title=1>'
  comments.comments.insert({
    ...comments.comments.where({ businessId: 'course-01' })[0]!,
    id: undefined,
    content:
      `<p class="&amp;#x1f600;${escape}" id="lkhShell" style="position:fixed;inset:0;z-index:9999">` +
      'Tom&#x27;s &#x1f600; &amp;#x1f44d; 👩‍💻</p>',
    createTime: Date.now(),
  })
  study.courses.require('course-01').description =
    '<a href="/other.html">more</a><iframe src="/away.html"></iframe>'
  await page.route('**/away.html', route =>
    route.fulfill({
      contentType: 'text/html',
      body: '<script>try { top.location = "/gone" } catch { document.write("stays") }</script>',
    }),
  )

  // The link opens a page of its own, which `page.route` does not reach.
  await context.route('**/other.html', route => route.fulfill({ contentType: 'text/html', body: 'more' }))

  await signIn()
  await open('/study/course/detail/course-01')
  await expect(page.frameLocator('.rich-text iframe').locator('body')).toHaveText('stays')
  await page.getByText('简介', { exact: true }).click()
  const beside = context.waitForEvent('page')
  await page.getByText('more').click()
  await expect(await beside).toHaveURL(/other/)

  await page.getByText('评论', { exact: true }).click()
  const written = page.locator('.rich-text', { hasText: 'Tom' })
  await expect(written.locator('img')).toHaveCount(3)
  await expect(written.locator('.emoji')).toHaveCount(3)
  expect(await page.evaluate(() => 'lkhShell' in window)).toBe(false)
  // Were the text over the page, the field could not be tapped.
  await page.getByRole('textbox').click()
})
