/*
 * Checks the rules that act on a running exam from outside the member's answers: the invigilator,
 * changed questions, sign-up, the queue, late refusals and leaving the page. Invigilator acts are
 * sent by invigilate, and the tests then wait for the page to react by itself. Where an act could
 * arrive before the page listens, it is repeated until its effect shows, so the checks after it
 * must bear repeated acts. The stored attempts confirm what the page claims.
 */
import { leaveAndReturn } from './support/away'
import { examAPI } from '../../src/api/exam'
import { answersIn, attemptsOf, begin, box, confirm, handIn, invigilate, option } from './support/exams'
import { expect, expectToast, test } from './fixture'

test('the invigilator adds time, takes the paper, or another device takes over: each shows at once', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-02')
  // Puts away the hint about swiping, which comes first on this paper.
  await page.getByText('左右滑动，切换题目').click()
  await option(page, '折线图').click()
  // endTime is a number and is copied here, so the comparison below holds even if the platform
  // changes the same attempt object.
  const { id, endTime } = attemptsOf(platform, 'exam-02')[0]!
  // Between 10 and 19 minutes are left. The check after the extension asks for 20 or more, so the
  // two cannot both match one reading: 19:50 becomes 24:50.
  await expect(page.getByText(/^00 : 1\d : \d\d$/)).toBeVisible()
  // The line to the invigilator stands a moment after the paper.
  await expect(async () => {
    await invigilate(page, { act: 'expand', id })
    // A slow page may have heard of it more than once by then.
    await expect(page.getByText(/^00 : [2-5]\d : \d\d$/)).toBeVisible({ timeout: 1000 })
  }).toPass()
  await expectToast(page, '考试时间已延长5分钟')
  // Greater, not exactly five minutes more, because the repeated act may have counted several
  // times.
  expect(attemptsOf(platform, 'exam-02')[0]!.endTime).toBeGreaterThan(endTime)

  await invigilate(page, { act: 'takeOver', id })
  await expectToast(page, '该账号已在其他设备上进入考试')
  await expect(page.getByRole('button', { name: '继续考试' })).toBeVisible()
  // Polled, because the answer may still be on its way when the message appears.
  await expect.poll(() => answersIn(attemptsOf(platform, 'exam-02')[0])).toEqual(['1'])

  await page.getByRole('button', { name: '继续考试' }).click()
  // The paper has just been entered again, so the act may once more come too early and is
  // repeated.
  await expect(async () => {
    await invigilate(page, { act: 'collect', id })
    await expect(box(page)).toContainText('监考老师已收卷', { timeout: 1000 })
  }).toPass()
  await confirm(page).click()
  await expect(page.getByRole('button', { name: '查看答卷' })).toBeVisible()
  // Matching against an array of one also proves that going on did not start a second attempt.
  expect(attemptsOf(platform, 'exam-02')).toMatchObject([{ status: 6 }])
})

test('questions that were changed are blank again, all others keep their answers', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-09')
  // Places count from 1 as the member sees them, nth counts from 0: place 12 is nth(11).
  const card = (place: number) => page.getByRole('article').nth(place - 1)
  for (const place of [3, 4, 12]) await card(place).getByRole('radio').first().click()
  // Two of the three answered questions change, named out of order. The message below still lists
  // them as 3，12.
  await invigilate(page, { act: 'change', examId: 'exam-09', places: '12,3' })
  await handIn(page)
  await confirm(page).click()
  await expect(box(page)).toContainText('您好！试题3，12有更新，请重新作答')
  await confirm(page).click()
  await expect(card(12)).toContainText('题目已更新')
  for (const [place, isChecked] of [
    [3, false],
    [4, true],
    [12, false],
  ] as const)
    await expect(card(place).getByRole('radio').first()).toBeChecked({ checked: isChecked })
  // Three answers less the two changed ones: place 4 remains.
  expect(answersIn(attemptsOf(platform, 'exam-09')[0])).toHaveLength(1)

  await card(12).getByRole('radio').first().click()
  await handIn(page)
  await confirm(page).click()
  await expect(box(page)).toContainText('交卷成功')
  // Places 4 and 12. Place 3 stays blank, and that does not hold up the hand-in.
  expect(answersIn(attemptsOf(platform, 'exam-09')[0])).toHaveLength(2)
})

test('a member signs up with the details that the exam asks for, withdraws, and signs up again', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  await open('/activity/basic/exam/exam-06')
  // The question that closes has a button of the same name.
  const start = page.locator('#app').getByRole('button', { name: '开始考试' })
  // The button that opens the form and the one that sends it share a name, so the same locator is
  // tapped twice. The number with its plus sign and spaces and the empty mail address both have to
  // be accepted.
  async function signUp() {
    await page.getByRole('button', { name: '报名', exact: true }).click()
    await page.getByLabel('手机号').fill('+44 7911 123456')
    await page.getByLabel('邮箱').fill('')
    await page.getByRole('button', { name: '报名', exact: true }).click()
  }
  // Who may begin is asked at once.
  const notYet = () => box(page).getByRole('button', { name: '暂不考试' }).click()
  await line.loseAnswer(examAPI.exam_signUp)
  await signUp()
  await expectToast(page, /网络/)
  await open('/activity/basic/exam/exam-06')
  await notYet()
  // This button shows that the platform did keep the first sign-up, though the member was told of
  // a network error.
  await page.getByRole('button', { name: '取消报名' }).click()
  await expectToast(page, '已取消报名')
  await expect(start).toHaveCount(0)
  await signUp()
  await expectToast(page, '报名成功')
  await notYet()
  await expect(start).toBeVisible()
  // Signed up twice and withdrawn once, the member must end with a single record.
  expect(platform.data.exams.signUps.where({ examId: 'exam-06', memberId: 'member-01' })).toHaveLength(1)
})

test('too many members at once wait in a queue, and get their paper without doing anything', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await invigilate(page, { act: 'crowd' })
  await begin({ page, open }, 'exam-01')
  await expect(page.getByText('正在排队进入考试...')).toBeVisible()
  // The same act again lets the waiting member in. Nothing is tapped between here and the paper.
  await invigilate(page, { act: 'crowd' })
  await expect(page.getByRole('article').first()).toBeVisible()
})

test('a refusal that comes late leads nobody away from another page', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open('/activity/exam')
  const exam = page.getByRole('button', { name: /安全生产月知识考试/ })
  await exam.waitFor()
  // Nothing was begun: the platform will refuse the paper.
  const answer = await line.holdAnswer(examAPI.paper)
  // Both waits in this test are set up before the step that triggers them, so a quick request or
  // answer is not missed.
  const isAsked = page.waitForRequest(`**/${examAPI.paper}`)
  // Goes straight to the paper's route, past the steps that would begin an attempt.
  await page.evaluate(() => (location.hash = '/activity/exam/answer-paper/exam-01'))
  await isAsked
  // Leaves only once the request is out; otherwise there would be no late answer to test.
  await page.goBack()
  await exam.waitFor()
  const isAnswered = page.waitForResponse(`**/${examAPI.paper}`)
  answer()
  await isAnswered
  // The list must still work after the refusal: the tap opens the exam's notice and the address
  // stays that of the list.
  await exam.click()
  await expect(box(page)).toContainText('考试须知')
  await expect(page).toHaveURL(/activity\/exam$/)
})

test.describe('where the platform tells how often the page may be left, and who signs up', () => {
  test.use({ extras: true })

  test('who leaves the page too often is warned, then the paper is taken; taking a photo does not count', async ({
    page,
    open,
    signIn,
    platform,
  }) => {
    await signIn()
    await begin({ page, open }, 'exam-04')
    await page.getByPlaceholder('请输入口令，最多6位').fill('BZZ88')
    await page.getByRole('button', { name: '确定' }).click()
    await expect(page.getByRole('article').first()).toBeVisible()
    const chooser = page.waitForEvent('filechooser')
    await page
      .getByRole('button', { name: /上传图片/ })
      .first()
      .click()
    const camera = await chooser
    // Leaves while the file chooser is open, as a phone does when it switches to its camera. This
    // must not count, hence the 0 below.
    await leaveAndReturn(page)
    // The name and type say PNG but the bytes are plain text. It is listed as a picture all the
    // same.
    await camera.setFiles({ name: 'notes.png', mimeType: 'image/png', buffer: Buffer.from('no picture') })
    await expect(page.getByRole('button', { name: '查看图片 1' })).toBeVisible()
    expect(attemptsOf(platform, 'exam-04')).toMatchObject([{ switchTimes: 0 }])

    // Three departures are allowed. The first leaves 2, the second 1, the third is the last that
    // is borne, and the fourth takes the paper.
    for (const left of [2, 1]) {
      await leaveAndReturn(page)
      await expect(box(page)).toContainText(`再离开${left}次将自动交卷`)
      await confirm(page).click()
    }
    await leaveAndReturn(page)
    // Waits until the third departure is stored before leaving again, so that the two are counted
    // apart.
    await expect.poll(() => attemptsOf(platform, 'exam-04')[0]!.switchTimes).toBe(3)
    await leaveAndReturn(page)
    await expect(box(page)).toContainText('离开考试页面次数过多')
    expect(attemptsOf(platform, 'exam-04')[0]!.submitTime).toBeTruthy()
  })

  test('who leaves the paper for another page has left it, too', async ({ page, open, signIn, platform }) => {
    // One departure is borne and the second ends the exam. Set before the paper is begun.
    platform.data.exams.exams.require('exam-01').allowSwitchTimes = 1
    await signIn()
    await begin({ page, open }, 'exam-01')
    await option(page, '切断电源').click()
    const goBack = async () => {
      await page.getByRole('button', { name: '返回' }).click()
      await confirm(page).click()
    }
    const leave = async () => {
      await goBack()
      await page.getByRole('button', { name: '继续考试' }).click()
    }
    // What ended while the member was away costs the next attempt nothing.
    await goBack()
    // Ends the first attempt on the platform while the page is elsewhere, so the client cannot
    // have seen it happen.
    Object.assign(attemptsOf(platform, 'exam-01')[0]!, { status: 5, submitTime: Date.now() })
    await open('/activity/basic/exam/exam-01')
    await page.getByRole('button', { name: '再考一次' }).click()
    await box(page)
      .getByRole('button', { name: /开始考试/ })
      .click()
    await expect(option(page, '切断电源')).toBeVisible()
    await leave()
    // Index 1 is the second attempt. It starts from zero, so its first departure makes 1 and the
    // next one exceeds the limit.
    await expect.poll(() => attemptsOf(platform, 'exam-01')[1]!.switchTimes).toBe(1)
    await leave()
    await expect(box(page)).toContainText('离开考试页面次数过多')
  })

  test('a sign-up is filled in', async ({ page, open, signIn }) => {
    await signIn()
    await open('/activity/basic/exam/exam-06')
    await page.getByRole('button', { name: '报名', exact: true }).click()
    await expect(page.getByLabel('手机号')).toHaveValue(/^138/)
  })
})

test('the way back asks once, however often it is pressed, and locks nobody out', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/activity')
  // The router must have matched its first route before another is pushed below.
  await page.waitForFunction(() => window.lkhVue?.$router.currentRoute.value.matched.length)
  // Moves inside the running app instead of loading a new address, which gives the way back real
  // entries to return to. void drops the promise, so evaluate does not wait for the navigation.
  const follow = (path: string) => page.evaluate(to => void window.lkhVue.$router.push(to), path)
  await begin({ page, open: follow }, 'exam-01')
  await option(page, '切断电源').click()
  // The first step back asks, the second only closes the question. Doing it twice shows that the
  // guard is in place again afterwards.
  for (const _ of ['first', 'second']) {
    await page.evaluate(() => history.back())
    await expect(box(page)).toContainText('考试尚未交卷')
    await page.evaluate(() => history.back())
    await expect(box(page)).toBeHidden()
    await expect(page).toHaveURL(/answer-paper/)
  }
  await option(page, '穿戴好防护用品').click()
  await expect(option(page, '穿戴好防护用品')).toBeChecked()
})
