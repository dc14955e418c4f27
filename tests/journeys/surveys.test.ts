/*
 * Follows a survey from the member's side: opened from a list, a course, the to-do list or its own
 * address, then answered, submitted and closed. The tests find things on the page by role and by
 * the words a member reads, and several then look into `platform.data` to see what was really
 * recorded. `answerCanteen` is built from `choose` and fills in the survey that several tests
 * share. It leaves a question open, so after `submit` these tests still have to press 确定. Whatever
 * is to disturb or count requests is set up before the step it concerns.
 */
import type { Page } from '@playwright/test'
import { activityAPI } from '../../src/api/activity'
import { systemAPI } from '../../src/api/system'
import { tokenOf } from '../../platform/data/account/sessions'
import { expect, expectToast, signInByHand, stopClock, tapTooLate, test } from './fixture'
import { expectKept } from './support/kept'

const submit = (page: Page) => page.getByRole('button', { name: '提交' }).click()
const question = (page: Page, text: string) => page.locator('article').filter({ hasText: text })
/**
 * One question takes a single answer and another takes several, so the option may be a radio or a
 * checkbox. The click fails if the words fit more than one option.
 */
const choose = (page: Page, text: string, option: string) =>
  question(page, text)
    .getByRole('radio', { name: option })
    .or(question(page, text).getByRole('checkbox', { name: option }))
    .click()

/**
 * Ticking 其他 comes before the fill, which waits for the field 补充说明 to be there.
 */
async function answerCanteen(page: Page) {
  await choose(page, '你一周在食堂吃几次午饭', '每天')
  await choose(page, '你最喜欢哪些窗口', '面点')
  await choose(page, '你最喜欢哪些窗口', '其他')
  await page.getByPlaceholder('补充说明').fill('凉菜')
  // The locator is the same in each round and a click refuses two matches, so the page may offer
  // just one such radio at a time. The loop relies on the next row taking the place of the one
  // answered.
  for (let row = 0; row < 3; row++)
    await question(page, '下面这些方面').getByRole('radio', { name: '非常满意' }).click()
}

test('a survey without a network keeps every answer, and two taps make one record', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  await signIn()
  await open('/activity/research')
  await page.getByText('食堂满意度小调查').first().click()
  await submit(page)
  await expectToast(page, '还有必答题未作答')
  await answerCanteen(page)

  await expectKept(page, '凉菜')
  // A reload empties the page's memory, so the answers seen after it must have been stored
  // elsewhere.
  await page.reload()
  await expect(page.getByPlaceholder('补充说明')).toHaveValue('凉菜')
  await expect(question(page, '你最喜欢哪些窗口').getByRole('checkbox', { name: '面点' })).toBeChecked()

  // Has to be in place before the tap that sends the answers.
  await line.loseAnswer(activityAPI.res.submit)
  await submit(page)
  // The last question is left open.
  await page.getByRole('button', { name: '确定' }).click()
  // Toasts heard before the one that fits are dropped along with it.
  await expectToast(page, /网络/)
  await page.goBack()
  await expect(page.getByText('还有题目未作答，确定离开吗？')).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  await expect(question(page, '你一周在食堂吃几次午饭').getByRole('radio', { name: '每天' })).toBeChecked()
  await expect(page.getByPlaceholder('补充说明')).toHaveValue('凉菜')

  const own = () => platform.data.surveys.answers.where({ memberId: 'member-01', surveyId: 'survey-01' })
  await submit(page)
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('提交成功，看看大家怎么选').waitFor()
  // The table is read once, without waiting, so the page has to report success first. Two
  // submissions went out, and one record may exist.
  expect(own()).toHaveLength(1)
  // All stored values are joined into one string, so the draft is found under whatever key it
  // might remain.
  expect(await page.evaluate(() => Object.values(localStorage).join())).not.toContain('凉菜')
  await page.getByRole('button', { name: '确定' }).click()
  // The results stand among the same questions: one percentage for each of the four options.
  await expect(question(page, '你一周在食堂吃几次午饭').getByText(/\d+%/)).toHaveCount(4)
  await expect(page.getByPlaceholder('补充说明')).toHaveValue('凉菜')
  await page.goBack()
  await expect(page).toHaveURL(/activity\/research$/)
})

test('a survey opens from a list that is older than its start', async ({ page, open, signIn, platform }) => {
  const { table, began } = platform.data.surveys
  const survey = table.require('survey-02')
  const minute = 60_000
  // `startsIn` counts from `began`, not from now. If `began` was 10 minutes ago, this gives 15
  // minutes, which is 5 minutes from now.
  survey.startsIn = Date.now() - began + 5 * minute
  await signIn()
  await open('/activity/research')
  await page.getByText(survey.name).click()
  await expectToast(page, '活动尚未开始')
  // Six minutes ahead is one minute past the start. The list is not opened again, so the second
  // tap works with what was loaded before.
  platform.data.clockAhead = 6 * minute
  await page.getByText(survey.name).click()
  await expect(page).toHaveURL(/survey-02/)

  // One that has begun asks for no time.
  await open('/activity/research')
  // Listening starts only after the list was opened, so what counts is the request a tap would
  // cause. Keeping the addresses makes a failure show them.
  const times: string[] = []
  page.on('request', request => {
    if (request.url().includes(systemAPI.serviceTime)) times.push(request.url())
  })
  await page.getByText(survey.name).click()
  await expect(page).toHaveURL(/survey-02/)
  expect(times).toEqual([])
})

test('an answer decides what follows, and one of them ends the survey', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/activity/research/survey-02/0')
  await page.getByText('左右滑动，切换题目').click()
  await expect(page.getByText('1/5')).toBeVisible()
  // This answer shortens the way: five questions become three.
  await page.getByRole('radio', { name: '看情况' }).click()
  await expect(page.getByText('1/3')).toBeVisible()
  await page.getByRole('button', { name: '下一题' }).click()
  await expect(page.getByText('什么样的安排会让你更愿意参加')).toBeVisible()
  await page.getByRole('button', { name: '上一题' }).click()
  // Nothing is submitted by hand here; the choice alone has to bring up the closing text.
  await page.getByRole('radio', { name: '不打算参加' }).click()
  await page.getByText('提交成功，看看大家怎么选').waitFor()
  const [record] = platform.data.surveys.answers.where({ memberId: 'member-01', surveyId: 'survey-02' })
  // The lists must be equally long, so an answer left over from 看情况 would fail this.
  expect(record?.answers).toMatchObject([{ questionId: 'survey-02-question-1', answer: 'C' }])
})

test('an assessment opens at once while nobody tells the time', async ({ page, context, open, signIn }) => {
  // The handler neither answers nor aborts, so the request stays open for good.
  await context.route(`**/${systemAPI.serviceTime}*`, () => undefined)
  await signIn()
  // Installed before the page opens, so that its timers run on the clock the test controls.
  await page.clock.install()
  await open('/activity/research?pushType=assess&classId=class-01')
  const assessment = page.getByText('训练营讲师评估')
  await assessment.waitFor()
  await stopClock(page)
  await assessment.click()
  await expect(page).toHaveURL(/survey-06/)
})

test('three lecturers are assessed with one request, once nothing is missing', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const sent: string[] = []
  page.on(
    'request',
    request => request.url().includes(activityAPI.res.batchSubmit) && sent.push(request.url()),
  )
  await signIn()
  await open('/activity/research?pushType=assess&classId=class-01')
  await page.getByText('训练营讲师评估').click()
  const tabs = page.getByRole('tab')
  const assess = async () => {
    // `all()` takes what is there at that moment and does not wait, so the count has to be right
    // first.
    await expect(page.getByRole('radiogroup')).toHaveCount(3)
    for (const group of await page.getByRole('radiogroup').all())
      await group.getByRole('radio', { name: '非常满意' }).first().click()
  }
  await expect(tabs).toHaveCount(3)
  await assess()
  await tabs.nth(1).click()
  // Both tabs have three groups, so their number cannot tell whether the new tab is showing. Three
  // were ticked on the first, and none ticked means the change is done.
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0)
  await assess()
  await tabs.nth(0).click()
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(3)

  await submit(page)
  // Two tabs with three answers each leave three of the nine open.
  await expect(page.getByText('还有3题未作答，请完成后再提交')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  expect(sent).toHaveLength(0)
  await tabs.nth(2).click()
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0)
  await assess()
  await submit(page)
  await page.getByText('提交成功，感谢参与').waitFor()
  expect(sent).toHaveLength(1)
  const records = platform.data.surveys.answers.where({ memberId: 'member-01', surveyId: 'survey-06' })
  // One request makes three records, one for each lecturer, and 非常满意 is recorded as 0.
  expect(records.map(({ answers }) => answers.map(({ answer }) => answer))).toEqual([
    [0, 0, 0],
    [0, 0, 0],
    [0, 0, 0],
  ])
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.locator('.row', { hasText: '训练营讲师评估' })).toContainText('已完成')
})

test('a survey that stands in a course finishes its section', async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/course/detail/course-01')
  await page.getByRole('button', { name: '第三章 交一份答卷' }).click()
  const section = page.getByRole('button', { name: '食堂满意度小调查' })
  // Checked beforehand, so that 已完成 at the end can only come from this survey. The locator is
  // looked up anew after the way back.
  await expect(section).not.toContainText('已完成')
  await section.click()
  await answerCanteen(page)
  await submit(page)
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('提交成功，感谢参与').waitFor()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(section).toContainText('已完成')
})

test('a survey of the to-do list is done there once it is answered', async ({ page, open, signIn }) => {
  await signIn()
  await open('/agency')
  // The name of the survey and that of the class must both stand on the same entry.
  const todo = page
    .getByRole('button')
    .filter({ hasText: '食堂满意度小调查' })
    .filter({ hasText: '新员工训练营' })
  await expect(todo).toContainText('未填写')
  await todo.click()
  await answerCanteen(page)
  await submit(page)
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('提交成功，感谢参与').waitFor()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(todo).toContainText('已填写')
})

test('after a sign-in a survey of a class is still one, with its answers', async ({
  page,
  open,
  context,
  platform,
}) => {
  // Opened without a session: the class in the address has to survive the way through the sign-in.
  await open('/activity/research/survey-01/class-01')
  await signInByHand(page)
  await expect(page).toHaveURL(/detail\/survey-01\/class-01$/)
  await answerCanteen(page)
  // The cookie holds its value URL-encoded, so it is decoded before the token is taken from it.
  const { value } = (await context.cookies()).find(({ name }) => name === 'authorization')!
  // Only the platform's side of the session ends. The page keeps its cookie and learns of it from
  // its next request.
  platform.data.sessions.close(tokenOf(decodeURIComponent(value)))
  await submit(page)
  await tapTooLate(page.getByRole('button', { name: '确定' }))
  await signInByHand(page)
  await expect(page).toHaveURL(/detail\/survey-01\/class-01$/)
  await expect(page.getByPlaceholder('补充说明')).toHaveValue('凉菜')
})
