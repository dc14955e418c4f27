/*
 * Journeys with rich text that others wrote, as a comment and as a course's description. The odd
 * markup is put into the platform's data first, then the course is opened and the drawn text is
 * checked for its pictures, its frame and where its links lead.
 */
import { expect, expectPicture, expectToast, test } from './fixture'

test('what others wrote runs no script, stays inside its own box and leads nowhere', async ({
  page,
  context,
  platform,
  open,
  signIn,
}) => {
  const { study, comments } = platform.data
  // As an element this would set the document's title. It is hidden in a class attribute beside an
  // escaped emoji, so that turning emoji into pictures could set it free.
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
  // The frame tries to move the whole window and writes this word only if that was refused.
  await expect(page.frameLocator('.rich-text iframe').locator('body')).toHaveText('stays')
  await page.getByText('简介', { exact: true }).click()
  const beside = context.waitForEvent('page')
  await page.getByText('more').click()
  await expect(await beside).toHaveURL(/other/)

  await page.getByText('评论', { exact: true }).click()
  const written = page.locator('.rich-text', { hasText: 'Tom' })
  // Three emoji, one of them escaped twice and one joined from several characters, make three
  // pictures. The hidden one would be a fourth.
  await expect(written.locator('img')).toHaveCount(3)
  await expect(written.locator('.emoji')).toHaveCount(3)
  // Browsers offer an element with an id as a property of window, so a kept id would show up here.
  expect(await page.evaluate(() => 'lkhShell' in window)).toBe(false)
  // Were the text over the page, the field could not be tapped.
  await page.getByRole('textbox').click()
})

test('a text’s pictures come from the site, and its links lead where they say', async ({
  page,
  context,
  platform,
  open,
  signIn,
}) => {
  // One picture's address lacks the leading slash, one link lacks its scheme, one has only # but
  // an address as its text, and one is empty around a picture.
  platform.data.study.courses.require('course-01').description =
    '<img src="media/picture-1500x1000.webp"><a href="www.example.com/a">手册</a> ' +
    '<a href="#">https://www.example.com/b</a> <a href=""><img src="/media/covers/course-02.webp"></a>'
  await context.route('https://www.example.com/**', route => route.fulfill({ body: 'beside' }))
  await signIn()
  await open('/study/course/detail/course-01')
  await page.getByText('简介', { exact: true }).click()
  const pictures = page.locator('.rich-text img')
  for (const index of [0, 1]) await expectPicture(pictures.nth(index))
  await page.getByText('手册', { exact: true }).click()
  await expectToast(page, '链接无效，无法打开')
  // The empty link must do nothing: the page is still the course at the end.
  await pictures.last().click()
  const beside = context.waitForEvent('page')
  await page.getByText('https://www.example.com/b').click()
  await expect(await beside).toHaveURL('https://www.example.com/b')
  await expect(page).toHaveURL(/course-01/)
})
