/*
 * Follows a result from the hand-in to the place where the member reads it. Two tests bring in a
 * colleague who marks the paper in a second session, after which the member's page is reloaded to
 * fetch the score. The others change the exam or the stored attempt directly and check what the
 * result page shows or withholds. Such changes have to come before the page asks for the data that
 * they affect.
 */
import { Refusal } from '../../platform/core/exchange'
import { examAPI } from '../../src/api/exam'
import { attemptsOf, begin, box, confirm, handIn, option } from './support/exams'
import { expect, expectToast, test } from './fixture'

test('a marked essay changes the result of its author, and the place', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-03')
  await page.getByPlaceholder('请输入口令，最多6位').fill('BL2026')
  await page.getByRole('button', { name: '确定' }).click()
  await option(page, '微笑问候，留出空间').click()
  const essay = page.getByRole('article').nth(3).getByRole('textbox')
  // One character too many: of 5001 the field keeps the first 5000 and says so.
  await essay.fill('字'.repeat(5001))
  await expectToast(page, '最多可输入 5000 字，超出部分未保留')
  await expect(essay).toHaveValue('字'.repeat(5000))
  await essay.fill('我先听他说完。')
  await handIn(page)
  await confirm(page).click()
  // The first tap answers the question whether to hand in, this one closes the message after it.
  await confirm(page).click()
  await expect(page.getByText('主观题批阅后公布成绩', { exact: true })).toBeVisible()

  const marker = await colleague('chensiyuan')
  await marker.open('/agency')
  const papers = marker.page.getByRole('tab', { name: '试卷' })
  await papers.click()
  const paper = marker.page.getByRole('button', { name: '林晓舟' })
  await paper.click()
  const mark = marker.page.getByRole('textbox', { name: '得分' }).first()
  await expect(marker.page.getByText('我先听他说完。')).toBeVisible()
  // One point above the maximum of 30. The wrong value is shown as such and cannot be submitted,
  // yet it survives the reload below as a draft.
  await mark.fill('31')
  await expect(marker.page.getByText('请输入 0 到 30 之间的分数')).toBeVisible()
  await marker.page.getByRole('button', { name: '提交' }).click()
  await expectToast(marker.page, '还有题目未评分，或分数有误')
  await marker.page.reload()
  await expect(mark).toHaveValue('31')
  await marker.page.goBack()
  // Going back shows the list anew, so the tab has to be chosen again.
  await papers.click()
  await paper.click()
  await mark.fill('28.5')
  await marker.page.getByRole('button', { name: '提交' }).click()
  // With what the platform has marked by itself.
  await expectToast(marker.page, '评分已提交，总分 38.5 分')
  await expect(paper).toContainText('得分 38.5 分')

  await page.reload()
  // The score was given in the other session; the reload before this line fetches it.
  await expect(page.getByText('38.5')).toBeVisible()
  await open('/activity/basic/exam/exam-03')
  await expect(page.getByText(/^第 \d 名$/)).toBeVisible()
})

test('an exam taken from a course waits for its marks there, and then shows its new score', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  // Looks the course up by its content rather than by a fixed id: any course with a section that
  // points to exam-01 will do. The test relies on there being one.
  const course = platform.data.study.courses
    .all()
    .find(({ courseChapters }) =>
      courseChapters.some(chapter => chapter.courseChapterSections.some(one => one.resourceId === 'exam-01')),
    )!
  await open(`/study/course/detail/${course.id}`)
  const row = page.getByText('安全生产月知识考试').first()
  await page.getByRole('button', { name: /第三章/ }).click()
  await row.click()
  await page.getByRole('button', { name: /开始考试/ }).click()
  await option(page, '切断电源').click()
  await handIn(page)
  await confirm(page).click()
  await confirm(page).click()
  await expect(page.getByRole('button', { name: '查看答卷' })).toBeVisible()
  await page.goBack()
  // Going back must show the section's new state without a reload.
  await expect(page.getByRole('button', { name: /安全生产月知识考试 考试· 选修 待评卷/ })).toBeVisible()

  const marker = await colleague('chensiyuan')
  await marker.open(`/activity/exam-markpaper/${attemptsOf(platform, 'exam-01')[0]!.id}/0/0`)
  // No score is typed here, so the total of 8 is what the attempt already had.
  await marker.page.getByRole('button', { name: '提交' }).click()
  await expectToast(marker.page, '评分已提交，总分 8 分')
  await page.reload()
  await page.getByRole('button', { name: /第三章/ }).click()
  // The character before the 8 must not be a digit: "8分" and "8.0 分" pass, "18分" does not.
  await expect(page.getByText(/(^|\D)8(\.0)? ?分/).first()).toBeVisible()
  // The next time it says first how the last one went.
  // Nobody takes an exam within a second: the course would take this tap for one of the same burst.
  await expect(async () => {
    await row.click({ timeout: 2000 })
    await expect(page.getByText('我的成绩')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await expect(page.getByRole('button', { name: '再考一次' })).toBeVisible()
})

test.describe('where the ranking tells its figures', () => {
  test.use({ extras: true })

  test('where the quickest come first, each has a time', async ({ page, open, signIn, platform }) => {
    // Set before the page opens, because the ranking's heading and figures follow from it.
    platform.data.exams.exams.require('exam-08').rankType = 1
    await signIn()
    await open('/activity/basic/exam/exam-08')
    await expect(page.getByRole('heading', { name: '最短答题时长排行榜' })).toBeVisible()
    // An array asks for exactly as many items as it has, so this demands five ranked rows, each
    // ending in a time such as 12:34.
    await expect(page.locator('li', { has: page.locator('.rank-mark') })).toHaveText(
      Array(5).fill(/\d\d:\d\d$/),
    )
  })
})

test('scores show though papers do not, and the other way round', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  const exam = platform.data.exams.exams.require('exam-01')
  // Papers are hidden from the start, while the score may still be shown.
  exam.hidesPapers = true
  await signIn()
  await begin({ page, open }, 'exam-01')
  await option(page, '切断电源').click()
  await handIn(page)
  await confirm(page).click()
  await expect(box(page)).toContainText('交卷成功')
  // Stands in for the marking. The score is stored in hundredths: 6200 is shown as 62分. It has to
  // be set before the box is confirmed, as that leads on to the result.
  Object.assign(attemptsOf(platform, 'exam-01')[0]!, { status: 6, score: 6200 })
  // The result stands without the score until its rule is known.
  const release = await line.hold(examAPI.info)
  await confirm(page).click()
  // The heading proves that the page is drawn. Without it, the check for a hidden score would pass
  // on an empty page as well.
  await expect(page.getByRole('heading', { name: exam.name })).toBeVisible()
  const score = page.getByText('62分')
  await expect(score).toBeHidden()
  release()
  await expect(score).toBeVisible()
  const look = page.getByRole('button', { name: '查看答卷' })
  await expect(look).toBeHidden()

  const again = page.getByText('加载失败，请稍后重试').getByRole('button', { name: '重新加载' })
  // Fails the next request for the exam's details, so the reload ends in an error and the retry
  // succeeds.
  platform.data.failNext(examAPI.info, new Refusal(3, 'down', 500))
  await page.reload()
  await again.click()
  await expect(score).toBeVisible()
  // Keeps the route of the result, since the details page is opened in between and the result is
  // needed again below.
  const result = new URL(page.url()).hash.slice(1)
  platform.data.failNext(examAPI.info, new Refusal(3, 'down', 500))
  await open('/activity/basic/exam/exam-01')
  await again.click()
  await expect(score).toBeVisible()
  await open(result)

  // With either value the score is withheld although it is still stored, and the paper can be
  // opened: the reverse of the case above.
  for (const showAnswerRule of [10, -1]) {
    Object.assign(exam, { hidesPapers: false, showAnswerRule })
    await page.reload()
    await expect(page.getByText('本场考试不公布成绩')).toBeVisible()
    await expect(look).toBeVisible()
  }
})
