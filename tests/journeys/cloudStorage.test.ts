/*
 * Plays, shows, uploads and downloads files while the platform keeps them on a second host. The
 * hook marks the platform's file data before a test signs in, so the pages meet the cloud setting
 * from the start. The tests then act as a member would and wait for signs that a file has arrived,
 * such as a player's length or words inside a frame. The upload test also reads the platform's
 * data to learn the id of the new article.
 */
import { expect, expectPicture, test } from './fixture'
import { openBeyond, openSection, row } from './support/sections'

/** The company's files lie in a storage on another host, which alone serves them. */
test.beforeEach(({ platform }) => void Object.assign(platform.data.files, { isCloud: true, isApart: true }))

test('film, sound, picture, document, book and package of a course come from the cloud storage', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The test jumps between chapters without finishing one, so the first chapter's learnSequence is
  // set to 0 before the course is loaded.
  platform.data.study.courses.require('course-01').courseChapters[0]!.learnSequence = 0
  await signIn()
  await open('/study/course/detail/course-01')
  for (const [name, view] of [
    ['六类常见风险', 'video'],
    ['班前五分钟', 'audio'],
  ] as const) {
    await openSection(page, name)
    await expect(page.locator(view)).toHaveCount(1)
    await expect(page.getByText('00:00 / 03:00')).toBeVisible()
  }
  await openSection(page, '六类常见风险')
  await page.getByRole('button', { name: '听音频' }).click()
  await expect(page.locator('audio')).toHaveCount(1)
  await expect(page.getByText('00:00 / 03:00')).toBeVisible()
  await row(page, '第二章').click()
  const picture = page.locator('.pswp__img').first()
  await openBeyond(page, '疏散路线图', picture)
  await expectPicture(picture)
  await page.getByRole('button', { name: '关闭' }).click()
  const sheet = page.frameLocator('iframe')
  // The book's words are looked for one frame deep, the package's two deep, as the package has a
  // frame of its own inside the sheet.
  for (const [name, shown] of [
    ['车间安全手册.pdf', page.getByText('1/8')],
    ['安全员口袋书', sheet.getByText('安全工作手册').first()],
    ['模拟演练', sheet.frameLocator('iframe').getByText('四种常见的危险').first()],
  ] as const) {
    await openBeyond(page, name, shown)
    await page.goBack()
  }
})

test('a member posts a film', async ({ page, open, signIn, platform }) => {
  await signIn('chensiyuan')
  await open('/add-article?articleType=1')
  await page.getByRole('textbox', { name: '请输入标题' }).fill('换型')
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '选择视频' }).click()
  await (await chooser).setFiles('platform/media/video/lesson.mp4')
  await expect(page.getByRole('button', { name: '设置封面' })).toBeVisible()
  await page.getByRole('button', { name: '发布', exact: true }).click()
  const article = () => platform.data.knowledge.articles.all().find(({ title }) => title === '换型')
  await expect.poll(article).toBeTruthy()
  await open(`/artical-detail/${article()!.id}`)
  await expect(page.getByRole('heading', { name: '换型' })).toBeVisible()
  const film = page.locator('video').first()
  // The duration is NaN until the browser has read the film's metadata, and NaN is not greater
  // than 0, so the poll goes on until then.
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.duration)).toBeGreaterThan(0)
})

test('a document is saved under its name, and the client stays', async ({ page, open, signIn }) => {
  await signIn()
  await open('/knowledge/detail/document-27')
  const saved = page.waitForEvent('download')
  await page.getByRole('button', { name: '下载' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  expect((await saved).suggestedFilename()).toContain('伺服报警代码速查')
  await expect(page.getByRole('button', { name: '下载' })).toBeVisible()
})
