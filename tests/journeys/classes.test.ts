/*
 * Follows a trainee through a class: entering and joining it, the home page of the class, its
 * calendar, files, votes, discussion and exams, and the ways back. Many tests first change the
 * platform's data or rules, then let the page load or return, and check that it shows the new
 * state. Others use `line` or a route to delay, hold or reorder answers, which has to be set up
 * before the step that sends the request. Some steps go through `window.lkhVue`, the app's store
 * and router, to navigate without a page load.
 */
import type { Page } from '@playwright/test'
import { sectionsOf } from '../../platform/data/study/courses'
import { systemAPI } from '../../src/api/system'
import { trainingAPI } from '../../src/api/training'
import { expect, expectPicture, expectToast, test } from './fixture'

const classId = 'class-01'
const memberId = 'member-01'
const home = `/classdetails/${classId}`
/**
 * A section around another one contains the inner heading too and matches as well. It comes
 * earlier in the document, so `last()` picks the innermost.
 */
const section = (page: Page, title: string | RegExp) =>
  page
    .locator('section')
    .filter({ has: page.getByRole('heading', { name: title }) })
    .last()

test('from the home a class opens with what matters now, also on a slow line', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  const entry = page.getByText('新员工训练营').first()
  await expect(entry).toBeVisible()
  // Set up after the home is there, so the delay of 400 ms meets the requests that opening the
  // class makes.
  await page.route('**/api/v1/**', async route => {
    await new Promise(resolve => setTimeout(resolve, 400))
    await route.continue()
  })
  await entry.click()
  await expect(page.getByText('今日签到')).toBeVisible()
  await expect(section(page, '今日安排')).toContainText('面授')
  await expect(section(page, /待办任务/)).toContainText('会议少一半，结论多一倍')
})

test('a class that takes sign-ups is joined; one that does not yet says so', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  // Runs the store action that leads into a class. `void` drops its promise, so the test goes on
  // at once and can deal with the dialog or page that the action brings up.
  const enter = (id: string) =>
    page.evaluate(key => void window.lkhVue.$store.dispatch('before_goto_class', { key }), { id })
  await enter('class-03')
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('报名尚未开始!')
  await dialog.getByRole('button').click()

  await enter('class-02')
  await page.getByRole('button', { name: '报名' }).click()
  await expect(page).toHaveURL(/classdetails\/class-02/)
  await expect(section(page, '学习进度')).toContainText('达标')
  // Joining must leave exactly one enrolment for this member, not merely open the page.
  expect(
    platform.data.training.enrolments.where({ classId: 'class-02', memberId: 'member-01' }),
  ).toHaveLength(1)
  // The way back leads past the sign-up.
  await page.goBack()
  await expect(page.getByText('猜你喜欢')).toBeVisible()

  // One without a time of its own can be joined as long as it lasts.
  await enter('class-06')
  await page.getByRole('button', { name: '报名' }).click()
  await expect(page).toHaveURL(/classdetails\/class-06/)
})

test('the home shows the sign-in that still waits for the trainee, and as new what has not been read', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { signs, signIns, notices } = platform.data.training
  const [sign] = signs.where({ name: '今日签到' })
  // A second sign-in that ends an hour after the first. The undefined id overrides the copied one,
  // which would otherwise give two records the same id.
  signs.insert({ ...sign!, id: undefined, name: '下午签到', endTime: sign!.endTime + 3_600_000 })
  await signIn()
  await open(home)
  await expect(page.getByText('今日签到')).toBeVisible()
  await page.getByRole('button', { name: /今天下午的课/ }).click()
  // The first notice counts as read from here on, which the single mark further down depends on.
  await page.getByRole('button', { name: '知道了' }).click()

  // Signs the trainee in for the earlier one directly in the data. After the reload the home has
  // to move on to the one in the afternoon.
  signIns.insert({ signId: sign!.id, memberId, isLate: false, time: Date.now() })
  const [notice] = notices.where({ classId })
  notices.insert({ ...notice!, id: undefined, title: '明天带尺子', createTime: Date.now() })
  await page.reload()
  await page.getByRole('button', { name: /明天带尺子/ }).click()
  // `exact` keeps out longer texts that contain the character. One mark is right: the older notice
  // was opened before the reload, the new one was not.
  const marks = page.getByRole('dialog').getByText('新', { exact: true })
  await expect(marks).toHaveCount(1)
  await page.getByRole('button', { name: '知道了' }).click()
  await page.getByRole('button', { name: /下午签到/ }).click()
  await expect(page.getByText('未签到')).toBeVisible()
})

test('tasks that are not open yet say why', async ({ page, open, signIn }) => {
  await signIn()
  await open(home)
  await section(page, '学习阶段').getByRole('button', { name: '更多', exact: true }).click()
  await page.getByRole('button', { name: /图表别骗人|表格高手/ }).click()
  await expectToast(page, '不在活动时间内')
  await page.getByRole('button', { name: /第三阶段/ }).click()
  // Two names fit the pattern, and a click on more than one match fails, hence `first()`.
  await page
    .getByRole('button', { name: /精益现场|五个为什么/ })
    .first()
    .click()
  await expectToast(page, '请先完成前面的阶段')
  // The refused tap must not have led away from the class.
  await expect(page).toHaveURL(/classdetails/)
})

test('a finished course is marked in its class, and opens the next stage', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // A section may have no progress record yet. The loop below takes the member's record or inserts
  // one, and sets `finishStatus` to 2 either way.
  const { courses, progress } = platform.data.study
  await signIn()
  await open(home)
  const course = section(page, '学习阶段').getByRole('button', { name: /会议少一半/ })
  // The figure goes from 25.00% to 50.00% through this one course, so the start value is checked
  // before anything changes.
  await expect(section(page, '学习进度')).toContainText('25.00%')
  await expect(section(page, /待办任务 7/)).toBeVisible()
  await course.click()
  // The course page must be open before the data changes, or the class could already load the
  // finished state and the return would prove nothing.
  await expect(page.getByRole('button', { name: /三个要点/ }).first()).toBeVisible()
  // What the member does there, in no time.
  for (const { resourceId, courseId } of sectionsOf(courses.require('course-18')))
    Object.assign(
      progress.where({ memberId, resourceId })[0] ??
        progress.insert({ memberId, resourceId, courseId } as Parameters<typeof progress.insert>[0]),
      { finishStatus: 2 },
    )
  // There is no reload: the class has to bring its marks, progress and open tasks up to date on
  // the return itself.
  await page.goBack()
  await expect(course).toContainText('已完成')
  await expect(section(page, '学习进度')).toContainText('50.00%')
  await expect(section(page, /待办任务/)).not.toContainText('会议少一半')
})

test('the way back into a class waits for nobody', async ({ page, open, signIn, line }) => {
  await signIn()
  await open(home)
  await section(page, '今日安排').getByRole('button', { name: '更多', exact: true }).click()
  await expect(page).toHaveURL(/class\/calendar/)
  await expect(page.getByRole('article').first()).toBeVisible()
  // The functions that would release these two answers are dropped, so both requests stay open to
  // the end. The class must appear without them.
  await line.hold(systemAPI.company)
  await line.hold(trainingAPI.entryCheck)
  await page.goBack()
  await expect(page.getByText('今日签到')).toBeVisible()
})

test('the next class has a calendar of its own', async ({ page, open, signIn }) => {
  await signIn()
  await open(`/class/calendar/${classId}`)
  const chosen = page.locator('[aria-pressed=true]')
  const today = await chosen.getAttribute('aria-label')
  // Navigates inside the running app. A page load would clear the state of the first class's
  // calendar, and the test could not catch it leaking into the next.
  const goTo = (path: string) => page.evaluate(to => void window.lkhVue.$router.push(to), path)
  await goTo('/classdetails/class-04')
  await expect(page.getByText('班级已结束')).toBeVisible()
  await goTo('/class/calendar/class-04')
  // One day must be chosen before its label is compared; otherwise the old calendar or an empty
  // one could be taken for the result.
  await expect(chosen).toHaveCount(1)
  await expect(chosen).not.toHaveAttribute('aria-label', today!)
})

test('taps through five days on a slow line end with the last one', async ({ page, open, signIn, line }) => {
  await signIn()
  await open(`/class/calendar/${classId}`)
  const activities = page.getByRole('article')
  await expect(activities.first()).toBeVisible()
  const days = page.locator('li button[aria-pressed]')
  const selected = await page.locator('[aria-pressed=true]').getAttribute('aria-label')
  const names = await days.evaluateAll(buttons => buttons.map(button => button.getAttribute('aria-label')!))
  const start = names.indexOf(selected!)
  const releases: (() => void)[] = []
  const asked: string[] = []
  // Records the day that each request for activities asks for, in the order in which they leave
  // the page.
  page.on('request', request => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname.includes(trainingAPI.activities)) asked.push(searchParams.get('time')!)
  })
  // The five days after the chosen one: with the start at index 10 these are 11 to 15.
  const chosen = names.slice(start + 1, start + 6)
  for (const name of chosen) {
    // The hold is placed before its tap, and each one yields the release for its own request.
    releases.push(await line.hold(trainingAPI.activities))
    // Clicks within the page, without Playwright's checks and scrolling before a normal click.
    await page.getByRole('button', { name, exact: true }).evaluate((button: HTMLElement) => button.click())
    // Waits until this day's request has left. Without that, requests could overlap and a release
    // would no longer belong to the day at the same index.
    await expect.poll(() => asked.length).toBe(releases.length)
  }
  expect(asked).toEqual(chosen)
  // The answers come in the wrong order.
  for (const release of releases.reverse()) release()
  await expect(activities.first()).toBeVisible()
  // The answer for the first tapped day arrived last; it must not take the selection away from the
  // fifth.
  await expect(page.locator('[aria-pressed=true]')).toHaveAttribute('aria-label', chosen.at(-1)!)
})

test('documents, pictures, films and sheets of a class open', async ({ page, open, signIn }) => {
  await signIn()
  // Locators are looked up when they are used, so they can be built here before any file is open.
  // The keys are the names of the buttons.
  const shown = {
    学员手册: page.locator('canvas').first(),
    座位与分组表: page.frameLocator('iframe').getByText('灯塔组'),
    培训中心平面图: page.locator('.body img, .frame img').first(),
    开营回顾: page.locator('video'),
  }
  for (const [name, content] of Object.entries(shown)) {
    // Starts from the list again for each file, so that no viewer is left over from the one
    // before.
    await open(`/class/file/${classId}`)
    await page.getByRole('button', { name }).click()
    await expect(page).toHaveURL(/open-file/)
    await expect(content).toBeVisible()
  }
  await open(`/class/file/${classId}`)
  await page.getByRole('button', { name: '全部海报打包' }).click()
  await expectToast(page, '该文件暂不支持预览')
})

test('a trainee votes, and then sees how the others did', async ({ page, open, signIn }) => {
  await signIn()
  await open(home)
  await page.getByRole('button', { name: '投票' }).click()
  await page.getByRole('button', { name: /结营晚会怎么办/ }).click()
  await page.getByRole('radio', { name: '星空下的营地' }).click()
  // Only one question has an answer yet, so the form must refuse.
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '请完成所有题目')
  // The third tick goes over the limit of two and brings the message. The vote is sent next
  // without any tick being removed, so the third was not taken.
  for (const name of ['主持', '拍照', '准备茶点']) await page.getByRole('checkbox', { name }).click()
  await expectToast(page, '最多选2项')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('参与人数 42')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  await expect(page.locator('.result').first()).toHaveText(/星空下的营地\s*36%/)
})

test('in the phone app files open in the phone’s own readers', async ({ page, open, signIn, inShell }) => {
  // The shell has to be in place before the app opens, because the files are expected to go to its
  // readers.
  await inShell()
  await signIn()
  await open(`/class/file/${classId}`)
  await page.getByRole('button', { name: '培训中心平面图' }).click()
  await expectPicture(page.getByRole('dialog', { name: '图片' }).locator('img').last())
  await page.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: '课堂记录表' }).click()
  // An office file comes as the PDF that it was turned into.
  await expect
    .poll(() => page.evaluate(() => window.demoShell.calls.map(({ name }) => name)))
    .toContain('openPDF')
})

test('those who teach a class carry a badge; a muted discussion says why it takes nothing', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  // The teacher writes before the muting rule is set; the comment is needed later to show the
  // badge.
  const teacher = await colleague('chensiyuan')
  await teacher.open(`/class/discuss/${classId}`)
  await teacher.page.getByPlaceholder('写评论').fill('明天请带笔记本')
  await teacher.page.getByPlaceholder('写评论').press('Enter')
  await expect(teacher.page.getByText('明天请带笔记本')).toBeVisible()

  // Set before the trainee's page opens. The earlier comment must stay readable while new ones are
  // refused.
  platform.data.rules.COMMENT_MUTING = { open: 1, modules: [4], showHistory: 1 }
  await signIn()
  await open(`/class/discuss/${classId}`)
  await expect(page.getByRole('article').filter({ hasText: '明天请带笔记本' })).toContainText('讲师')
  // A tap into the field is enough for the message; nothing has to be typed or sent.
  await page.getByPlaceholder('写评论').click()
  await expectToast(page, '禁言中，暂时无法发表内容')
})

test('who may not enter a class hears why, and has somewhere to go', async ({
  page,
  context,
  open,
  signIn,
}) => {
  await signIn('careful')
  await open(home)
  await expectToast(page, /权限/)
  await expect(page).toHaveURL(/#\/home/)
  // A class that does not exist gets a page that says so, unlike the forbidden one, which leads
  // back to the home with a message.
  await open('/classdetails/class-99')
  await expect(page.getByText('您访问的页面不存在')).toBeVisible()

  await open('/home')
  const entry = page.getByText('新员工训练营').first()
  await expect(entry).toBeVisible()
  // The code of classes is there; the platform is out of reach.
  await entry.click()
  await expect(page).toHaveURL(/class\/signup/)
  await page.goBack()
  // Offline comes after the visit to the sign-up, which has loaded the scripts. The failure is
  // then that of the platform's answer, not of missing code.
  await context.setOffline(true)
  await page.evaluate(key => void window.lkhVue.$store.dispatch('before_goto_class', { key }), {
    id: classId,
  })
  await expectToast(page, '网络未连接，请检查网络设置')
})

test('a company’s own page takes the place of a class page, also after a reload', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The rule is switched on before the sign-in, so the app meets it from its first request.
  platform.data.rules.paasTrainSwitch = true
  await signIn()
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  // A step within the app puts the ranking page right after the home in the history, which the way
  // back at the end relies on.
  await page.evaluate(id => void window.lkhVue.$router.push(`/class/rankinglist/${id}/2`), classId)
  const own = page.getByText(`班级：${classId}`)
  await expect(own).toBeVisible()
  await expect(page.getByRole('heading', { name: '排行榜' })).toBeVisible()
  await page.reload()
  await expect(own).toBeVisible()
  // A single step back must reach the home, so neither the replacement nor the reload may leave an
  // entry of its own.
  await page.goBack()
  await expect(page.getByText('猜你喜欢')).toBeVisible()
})

test('an exam that is over shows its record, and the way back leads to where the class was left', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const time = Date.now()
  // Gives the member a submitted attempt, so there is a record to show once the exam is over.
  platform.data.exams.attempts.insert({
    examId: 'exam-02',
    memberId,
    openedBy: '',
    status: 6,
    score: 8000,
    switchTimes: 0,
    answers: {},
    startTime: time,
    readAt: time,
    submitTime: time,
    endTime: time,
  })
  const activity = platform.data.training.activities.find(({ businessId }) => businessId === 'exam-02')!
  // The activity in the class has its own end time. One second in the past closes it, while the
  // attempt stays as it is.
  activity.endTime = time - 1000
  await signIn()
  await open(home)
  const exam = section(page, '学习阶段').getByRole('button', { name: /数据分析入门测验/ })
  // What comes late above it would push it out of its place.
  for (const above of [
    page.getByText('今日签到'),
    page.getByRole('button', { name: /今天下午的课/ }),
    section(page, '今日安排').getByRole('article').first(),
    section(page, /待办任务/)
      .getByRole('button')
      .nth(1),
    section(page, '学习进度').getByRole('listitem').first(),
    exam,
  ])
    await expect(above).toBeVisible()
  // Proves that the exam lies below the first screen. If it were visible from the start, the last
  // check would pass without the scroll position being restored.
  await expect(exam).not.toBeInViewport()
  await exam.click()
  const records = page.locator('.bottom-sheet')
  await expect(records).toContainText('考试已结束')
  // The button of the record is found by its score, the text that ends in 分.
  await records.getByRole('button', { name: /分$/ }).click()
  await expect(page).toHaveURL(/score-detail/)
  await page.goBack()
  await expect(exam).toBeInViewport()
})
