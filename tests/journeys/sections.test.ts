import type { Page, Request } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import { courseAPI } from '../../src/api/courseStudy'
import { expect, expectPicture, stopClock, test } from './fixture'

const course = '/study/course/detail/course-01'
const row = (page: Page, name: string) => page.getByRole('button', { name }).first()
const sheet = (page: Page) => page.frameLocator('iframe')

/** What the platform keeps of the member's study of a section. */
const reached = ({ data }: { data: PlatformData }, number: number) =>
  data.study.progress.where({ memberId: 'member-01', resourceId: `course-01-resource-${number}` })[0]

/** The commits of documents from now on. */
function commitsOf(page: Page) {
  const sent: URLSearchParams[] = []
  page.on('request', (request: Request) => {
    if (request.url().endsWith(courseAPI.updateProgressUrl))
      sent.push(new URLSearchParams(request.postData()!))
  })
  return sent
}

// iPhones show a document as one column, unless the member has chosen.
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    localStorage['member-01_setting_allow_document_preview'] ??= '2'
  }),
)

test('each kind of section opens, counts and is finished, also after a reload in the middle', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open(course)
  await row(page, '第二章').click()

  const sections: [number: number, name: string, shows: () => Promise<unknown>][] = [
    [4, '车间安全手册.pdf', () => page.getByText('1/8').waitFor()],
    [5, '疏散路线图', () => expectPicture(page.locator('.pswp__img').first())],
    [6, '安全员口袋书', () => sheet(page).getByText('安全工作手册').first().waitFor()],
    [7, '在线查询', () => sheet(page).getByText('点开你今天要去的地方').waitFor()],
    [8, '互动课件', () => sheet(page).getByText('下面哪些做法有隐患').waitFor()],
    [10, '劳保用品台账', () => sheet(page).getByText('安全库存').first().waitFor()],
  ]
  for (const [number, name, shows] of sections) {
    const sectionId = `course-01-section-${number}`
    const logs = () => platform.data.study.logs.where({ sectionId })
    /** The client knows its study log: only then a reload finds it again. */
    const logOpens = async () => {
      const path = courseAPI.startProgressUrl.replace(':id', sectionId)
      await (await page.waitForResponse(`**/${path}?*`)).finished()
    }
    let opened = logOpens()
    await row(page, name).click()
    await shows()
    await opened
    expect(logs()).toHaveLength(1)
    if (number === 5) {
      platform.data.clockAhead += 31_000
      await page.getByRole('button', { name: '关闭' }).click()
      await expect(row(page, name)).toContainText('已完成')
      // Of two taps close together only the first counts, but not on a page that is new.
      await page.reload()
    } else {
      opened = logOpens()
      await page.reload()
      await shows()
      await opened
      expect(logs()).toHaveLength(2)
      platform.data.clockAhead += 31_000
      await page.goBack()
    }
    await expect(row(page, name)).toContainText('已完成')
  }

  const openQuiz = async () => {
    await row(page, '模拟演练').click()
    // It begins with another part.
    await page.locator('iframe').waitFor()
    await page.getByRole('button', { name: '目录' }).click()
    await page.getByRole('button', { name: '小测验' }).click()
  }
  await openQuiz()
  const quiz = sheet(page).frameLocator('iframe')
  for (const name of ['先放警示牌', '停机，断电', '对上目光']) await quiz.getByText(name).click()
  await quiz.getByRole('button', { name: '交卷' }).click()
  await quiz.getByText('100 分').waitFor()
  await expect.poll(() => reached(platform, 9)?.finishStatus).toBe(2)
  await page.goBack()
  await expect(row(page, '模拟演练')).toContainText('已完成')

  // What was done in the simulation is there again.
  await page.reload()
  await openQuiz()
  await quiz.getByText('上次得分 100').waitFor()
})

test('a sheet is reported after 10 seconds, each minute and when it closes, and is marked sheet by sheet', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open(course)
  await row(page, '第二章').click()
  await stopClock(page)
  const commits = commitsOf(page)
  await row(page, '劳保用品台账').click()
  /** The clock moves a little with each look: a busy machine would need the ten seconds for this alone. */
  const expectMarks = () =>
    expect
      .poll(async () => {
        await page.clock.runFor(50)
        return sheet(page).locator('.cur [class^="watermark-for-excel"] span').allTextContents()
      })
      .toContain('林晓舟-体验设计部')
  await expectMarks()
  await sheet(page).getByRole('tab', { name: '工具间' }).click()
  await expectMarks()

  expect(commits).toHaveLength(0)
  await page.clock.runFor(10_000)
  await expect.poll(() => commits.length).toBe(1)
  await page.clock.runFor(50_000)
  await expect.poll(() => commits.length).toBe(2)
  await page.clock.runFor(10_000)
  expect(commits.map(body => body.get('flush'))).toEqual([null, null])
  await page.goBack()
  await expect.poll(() => commits.length).toBe(3)
  expect(commits[2]!.get('flush')).toBe('true')
})

test('a document opens at the page where the member stopped, in the mode of the settings', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open(course)
  await row(page, '第二章').click()
  await row(page, '车间安全手册.pdf').click()
  await page.getByText('左右滑动可以翻页').click()
  for (const at of [2, 3, 4]) {
    await page.getByRole('button', { name: '下一页' }).click()
    await page.getByText(`${at}/8`).waitFor()
  }
  await expect.poll(() => reached(platform, 4)?.lessonLocation).toBe(4)
  await page.goBack()
  await expect(row(page, '车间安全手册.pdf')).toBeVisible()

  await page.evaluate(() => localStorage.setItem('member-01_setting_allow_document_preview', '1'))
  await open(course)
  await row(page, '车间安全手册.pdf').click()
  await expect(page.locator('.page[data-page-number="4"] canvas')).toBeInViewport()
  await expect(page.locator('.page[data-page-number="4"] .watemark-wp')).toHaveCount(1)
  expect(reached(platform, 4)?.lessonLocation).toBe(4)
})

test.describe('where the platform knows the document of a sound', () => {
  test.use({ extras: true })

  test('a sound goes on beside its document and back again, and each second counts once', async ({
    page,
    open,
    signIn,
    platform,
  }) => {
    platform.data.study.courses.require('course-01').courseChapters[0]!.learnSequence = 0
    const position = () =>
      page
        .locator('audio')
        .last()
        .evaluate((element: HTMLMediaElement) => element.currentTime)
    await signIn()
    await open(course)
    await row(page, '班前五分钟').click()
    await page.getByRole('button', { name: '播放', exact: true }).first().click()
    await expect.poll(position).toBeGreaterThan(3)
    const left = await position()
    await page.getByRole('button', { name: '车间安全手册', exact: true }).first().click()
    await page.getByText('1/8').waitFor()
    await expect.poll(position).toBeGreaterThan(left + 2)
    await page.goBack()
    await expect(page.getByRole('tab', { name: '评论' })).toBeVisible()
    await expect.poll(position).toBeGreaterThan(left + 3)
    await page.locator('audio').evaluate((element: HTMLMediaElement) => element.pause())
    const end = await position()
    const studied = () => reached(platform, 2)?.studyTotalTime ?? 0
    // Stalls of a slow machine don't count; nothing counts twice.
    await expect.poll(studied).toBeGreaterThan(end / 2)
    expect(studied()).toBeLessThan(end + 2)
  })
})
