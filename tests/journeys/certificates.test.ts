import type { Page } from '@playwright/test'
import { certificateAPI } from '../../src/api/certificates'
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
  record.name = 'A > B & <i>C</i>'
  // All but the end of the last section is done.
  const last = platform.data.study.progress
    .where({ memberId: 'member-01', courseId: courseId })
    .find(({ finishStatus }) => finishStatus === 1)!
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
      await page.clock.runFor(5000)
      return last.finishStatus
    })
    .toBe(2)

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
  const download = page.waitForEvent('download')
  await sheet.getByRole('button', { name: '保存图片' }).click()
  expect((await download).suggestedFilename()).toBe('新版质量手册学习检验.png')
  expect(await page.evaluate(() => 'wasRun' in window)).toBe(false)
})
