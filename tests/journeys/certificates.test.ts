/*
 * Takes certificates through their life: earned by finishing a course, shown and saved as a
 * picture, and, for those of other bodies, entered by hand, approved, expired and renewed. The
 * tests change records in platform.data directly and later read the same objects to see what the
 * page has caused. Saving depends on the surroundings, as a picture goes to the album inside the
 * shell and becomes a download in a plain browser.
 */
import type { Page } from '@playwright/test'
import { certificateAPI, outsideCertificateAPI } from '../../src/api/certificates'
import { expect, expectPicture, expectToast, playByClock, test } from './fixture'

const openRow = (page: Page, name: string) => page.getByRole('button', { name }).first().click()
const sheetOf = (page: Page, name: string) => page.getByRole('dialog', { name })

const courseId = 'course-23'

test('a finished course gives its certificate, which lands in the album as it looks', async ({
  page,
  open,
  signIn,
  inShell,
  platform,
}) => {
  const record = platform.data.study.courses.require(courseId)
  // The name holds characters with a meaning in HTML. The later searches for record.name succeed
  // if it is shown as it is written and not read as markup.
  record.name = 'A > B & <i>C</i>'
  // All but the end of the last section is done.
  const last = platform.data.study.progress
    .where({ memberId: 'member-01', courseId: courseId })
    .find(({ finishStatus }) => finishStatus === 1)!
  // The watched range and the position both end at 155, so playing goes on where the watched part
  // stops and little is left to do.
  Object.assign(last, { completedLocation: '[[0,155]]', lessonLocation: 155 })

  await playByClock(page)
  await signIn()
  await open('/profile/mycert')
  await expect(page.getByText('新版质量手册学习检验')).toBeVisible()
  await expect(page.getByText(record.name)).toHaveCount(0)

  await open(`/study/course/detail/${courseId}`)
  await openRow(page, '三个要点')
  await expect
    .poll(async () => {
      // Each round of the poll moves the page's clock on by five seconds, so the section is played
      // to its end without waiting that long.
      await page.clock.runFor(5000)
      // This is the platform's own record, so its status changes once the page has reported the
      // rest as watched.
      return last.finishStatus
    })
    .toBe(2)

  // From here on the page runs as it does inside the shell, which is why the picture goes to the
  // album. The next test leaves this out and gets a file.
  await inShell()
  await open('/profile/mycert')
  await openRow(page, record.name)
  const sheet = sheetOf(page, record.name)
  await expect(sheet.getByText(`学完课程《${record.name}》`)).toBeVisible()
  await expect(sheet.getByText('林晓舟')).toBeVisible()
  await sheet.getByRole('button', { name: '保存图片' }).click()
  await expectToast(page, '已保存到相册')
  await page.goto('/demo/album')
  await expectPicture(page.locator('img'))
  // The natural width is that of the stored picture and does not depend on how large the page
  // shows it.
  const size = await page.locator('img').evaluate((image: HTMLImageElement) => image.naturalWidth)
  expect(size).toBeGreaterThan(1200)
})

test('a template cannot run a script; without its details a certificate cannot be saved, with them the browser gets a file', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  // Two ways of running code are added to the template, a handler on an image that fails to load
  // and a script element. Either would leave wasRun on the window, which is checked after the
  // certificate has been shown and saved.
  const template = platform.data.certificates.templates.require('5')
  template.htmlCode += '<img src="x" onerror="window.wasRun = 1"><script>window.wasRun = 1</script>'
  await signIn()
  await open('/profile/mycert')
  await line.loseRequest(certificateAPI.examCertificate)
  await openRow(page, '新版质量手册学习检验')
  const sheet = sheetOf(page, '新版质量手册学习检验')
  await expect(sheet.getByText('证书加载失败')).toBeVisible()
  await expect(sheet.getByRole('button', { name: '保存图片' })).toHaveCount(0)

  await sheet.getByRole('button', { name: '重新加载' }).click()
  await expect(sheet.getByText('林晓舟')).toBeVisible()
  // The wait begins before the click, because the download may start at once.
  const download = page.waitForEvent('download')
  await sheet.getByRole('button', { name: '保存图片' }).click()
  expect((await download).suggestedFilename()).toBe('新版质量手册学习检验.png')
  expect(await page.evaluate(() => 'wasRun' in window)).toBe(false)
})

const choose = async (page: Page, field: string, ...parts: string[]) => {
  await page.locator(`[name=${field}]`).click()
  const sheet = page.getByRole('dialog').filter({ has: page.locator('.van-picker') })
  // The parts are matched to the columns from the left. With no part the suggested date is
  // accepted, and with one, such as a year, the other columns keep what they show.
  for (const [column, part] of parts.entries())
    await sheet.locator('.van-picker-column').nth(column).getByText(part, { exact: true }).click()
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(sheet).toBeHidden()
}

test('a certificate of another body goes from its photo to the approval and the renewal', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  const { outside } = platform.data.certificates
  const before = outside.all().length
  await signIn()
  await open('/profile/mycert')
  await page.getByRole('tab', { name: '外部证书' }).click()
  await page.getByRole('link', { name: '添加证书' }).click()

  await page.locator('[name=name]').click()
  await page.getByRole('button', { name: '企业人力资源管理师' }).click()
  await page.locator('[name=organizationName]').fill('人力资源协会')
  await page.locator('[name=code]').fill('HR-7')
  // Both are today's. Should midnight come between them, the one that has to be later is still the earlier one.
  await choose(page, 'expirationTime')
  await choose(page, 'issueTime')
  const chooser = page.waitForEvent('filechooser')
  await page.locator('[name=coverPath]').click()
  // Playwright resolves this path from the working directory, so the tests have to be started
  // where platform/ lies.
  await (await chooser).setFiles('platform/media/covers/course-01.webp')
  await expectPicture(page.getByRole('button', { name: '图片预览' }).locator('img'))

  const submit = page.getByRole('button', { name: '提交', exact: true })
  await submit.click()
  await expectToast(page, '到期日期须晚于发证日期')
  const nextYear = `${new Date().getFullYear() + 1}年`
  await choose(page, 'expirationTime', nextYear)

  // This time the answer is lost and not the request, so the form cannot know whether the
  // certificate was stored. Neither the second try nor its double click may add another one.
  await line.loseAnswer(outsideCertificateAPI.save)
  await submit.click()
  await expectToast(page, /网络/)
  await expect(page.locator('[name=code]')).toHaveValue('HR-7')
  await submit.dblclick()
  const row = page.locator('article', { hasText: '企业人力资源管理师' })
  await expect(row).toContainText('待审核')
  expect(outside.all()).toHaveLength(before + 1)

  // The auditor is faster than the withdrawal.
  const record = outside.all().at(-1)!
  // The decision goes to the platform past the page, which still shows the old state. That is how
  // the withdrawal meets a certificate that has already been approved.
  const decide = (deed: string) =>
    page.request.post(`${platform.origin}/demo/certificates`, { form: { id: record.id, deed } })
  await decide('Approve')
  await row.getByRole('button', { name: '撤回' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expectToast(page, '撤回失败，请重试')

  await decide('Expire')
  await page.getByRole('tab', { name: '已过期' }).click()
  await row.getByRole('button', { name: '续期' }).click()
  await submit.click()
  await expectToast(page, '续期须修改到期日期')
  await expect(page.getByRole('button', { name: '保存' })).toHaveCount(0)
  await choose(page, 'expirationTime', nextYear)
  await submit.click()
  // The same record is read as before, so the renewal has to change the existing certificate.
  await expect.poll(() => [record.status, record.auditStatus]).toEqual([1, 0])
})
