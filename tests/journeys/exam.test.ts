/*
 * Takes exams through the client and compares what the member sees with the attempts stored by the
 * demo platform. The tests interrupt the work in several ways: a reload, a lost answer, a closed
 * page, full storage, an ended sign-in, a change to another paper. In each case the answers have
 * to survive and must reach the platform once, under the right member. Helpers open a paper, find
 * its options and read the attempts, while requests are watched where their number matters.
 */
import { tokenOf } from '../../platform/data/account/sessions'
import { examAPI } from '../../src/api/exam'
import { pathWith } from '../../src/commons/http/pathWith'
import { answersIn, attemptsOf, begin, box, confirm, handIn, option } from './support/exams'
import { expect, expectToast, signInByHand, test } from './fixture'
import { fillStorage, largerStore } from './support/kept'

const submit = '**/submit-paper'

test('a member takes an exam, and nothing answered is lost on the way', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/activity/exam')
  await page.getByRole('button', { name: '安全生产月知识考试' }).click()
  await page.getByRole('button', { name: /开始考试/ }).click()
  await option(page, '穿戴好防护用品').click()
  await option(page, '切断电源').click()
  const essay = page.getByRole('article').last().getByRole('textbox')
  await essay.fill('货架最上层的托盘没有压实。')
  // Leaving the field ends the input. The reload follows directly, so by then the essay must
  // already be kept on the device.
  await essay.blur()

  // The client is killed before anything was sent.
  await page.reload()
  await expect(option(page, '切断电源')).toBeChecked()
  await expect(essay).toHaveValue('货架最上层的托盘没有压实。')

  const sheet = page.getByRole('button', { name: '答题卡' })
  // The paper has 3 + 8 = 11 questions. The same 8 must come back in the question asked before
  // handing in.
  const counts = page.getByText('已答 3 题，未答 8 题')
  await sheet.click()
  await expect(counts).toBeVisible()
  // The way back closes the sheet, and does not ask whether to leave.
  await page.goBack()
  await expect(counts).toBeHidden()
  await sheet.click()
  await expect(counts).toBeVisible()
  await page.getByRole('dialog', { name: '答题卡' }).getByRole('button', { name: '交卷' }).click()
  await expect(box(page)).toContainText('还有8题未作答,确定提交吗?')
  await confirm(page).click()
  await expect(box(page)).toContainText('交卷成功')
  await confirm(page).click()
  await expect(page.getByText('主观题批阅后公布成绩', { exact: true })).toBeVisible()
  expect(attemptsOf(platform, 'exam-01')).toMatchObject([{ status: 5, score: 1600 }])

  await page.getByRole('button', { name: '查看答卷' }).click()
  const explanation = page.getByText('未断电前接触伤者，会让施救者也触电。')
  await expect(explanation).toBeVisible()

  // Another platform may send the solutions though its rules keep them to itself.
  await page.route(`**/${pathWith(examAPI.finishedPaper, { id: '*' })}`, async route => {
    const response = await route.fetch()
    // The real answer passes through with two fields replaced, so the solutions are still in it.
    // If the explanation disappears, it is the client that hides it.
    await route.fulfill({
      response,
      json: { ...(await response.json()), showAnswerRule: 3, isShowParsing: false },
    })
  })
  await page.reload()
  // The score is awaited first, because the checks for missing texts would also pass on a page
  // that is still empty.
  await expect(page.getByText('得分', { exact: true }).first()).toBeVisible()
  await expect(explanation).toBeHidden()
  await expect(page.getByText('正确答案')).toHaveCount(0)
})

test('a protected exam asks for its code alone, names what is open, and two taps and a lost answer make one result', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-03')
  const secret = page.getByPlaceholder('请输入口令，最多6位')
  await expect(secret).toBeVisible()
  await expect(page.getByText('个人码')).toHaveCount(0)
  await secret.fill('WRONG')
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, '考试口令不正确')
  await expect(secret).toHaveValue('')
  await secret.fill('BL2026')
  await page.getByRole('button', { name: '确定' }).click()

  await option(page, '微笑问候，留出空间').click()
  await option(page, '听完他的顾虑').click()
  await page.getByRole('button', { name: '标记，稍后检查' }).first().click()
  await handIn(page)
  await expect(box(page)).toContainText('还有3题未作答,1题已标记待检查,确定提交吗?')
  // Automatic saves go out as well, so only requests whose body marks a hand-in are counted.
  const forms: string[] = []
  page.on('request', request => {
    if (request.postData()?.includes('submitType=Hand')) forms.push(request.url())
  })
  await line.loseAnswer('/api/v1/exam/exam-record/front/submit-paper')
  // The second tap comes before the first request has failed, and must not send another form.
  await confirm(page).dblclick()
  await expectToast(page, /网络/)
  expect(forms).toHaveLength(1)

  await handIn(page)
  await confirm(page).click()
  await expect(box(page)).toContainText('交卷成功')
  // The outer list has one entry for each attempt. Handing in again after the lost answer must
  // leave a single attempt holding both answers.
  expect(attemptsOf(platform, 'exam-03').map(answersIn)).toEqual([['1', '1']])
})

test('a paper whose time runs out while the client is closed is handed in at the next start, once', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-01')
  await expect(page.getByRole('article').first()).toBeVisible()
  // From here on nothing reaches the platform, so the two answers exist only on the device when
  // the page is closed.
  await context.setOffline(true)
  await option(page, '穿戴好防护用品').click()
  await option(page, '切断电源').click()
  await page.close()

  const later = 45 * 60_000
  // The platform and the new page both move ahead by 45 minutes, that is 2,700,000 milliseconds.
  // If only one clock moved, the two would disagree about whether the time is over.
  platform.data.clockAhead = later
  const next = await context.newPage()
  await next.clock.install({ time: Date.now() + later })
  const handIns: string[] = []
  // The listener is set while the context is still offline, so no hand-in can slip by uncounted.
  next.on('request', request => {
    if (request.postData()?.includes('submitType=Hand')) handIns.push(request.url())
  })
  await context.setOffline(false)
  // It started on the paper, where it was closed.
  await next.goto('/app/wechat/#/activity/exam/answer-paper/exam-01')
  await expect(next.getByText('我的成绩')).toBeVisible()
  // The blank essay waits for its reader.
  expect(attemptsOf(platform, 'exam-01')).toMatchObject([{ status: 5, score: 1600 }])
  expect(handIns).toHaveLength(1)
})

test('on a full device answers that never left it survive a reload', async ({ page, open, signIn }) => {
  await signIn()
  await begin({ page, open }, 'exam-01')
  await expect(page.getByRole('article').first()).toBeVisible()
  // Each submission fails, so what shows after the reload can only come from the device.
  await page.route(submit, route => route.abort())
  await fillStorage(page)
  const essay = page.getByRole('article').last().getByRole('textbox')
  // Six characters repeated 200 times make 1,200, which the filled storage has to turn away.
  await essay.fill('很长的答案。'.repeat(200))
  await essay.blur()
  // Storing goes on after the field is left. These polls wait for it, since an early reload would
  // test nothing but the timing.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('unstored'))).toBe('1')
  await expect.poll(() => largerStore(page)).toContain('很长的答案。')
  // This second answer must join the essay in the larger store, which makes two waiting answers.
  // They are kept as JSON text inside other JSON, hence the escaped quotes in the pattern below.
  await option(page, '切断电源').click()
  // The copy of the paper lies there too; of what is still to be sent, each answer names its attempt.
  await expect.poll(async () => (await largerStore(page)).match(/\\"sid\\"/g)).toHaveLength(2)
  await page.reload()
  await expect(essay).toHaveValue('很长的答案。'.repeat(200))
  await expect(option(page, '切断电源')).toBeChecked()
})

test('a sign-in that ends during the exam leads back to the paper, and nobody else sees its answers', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-01')
  await expect(page.getByRole('article').first()).toBeVisible()
  /** The platform no longer knows the sign-in; the next automatic save finds out. */
  async function answerWithoutSignIn(text: string) {
    await option(page, text).click()
    const cookies = await page.context().cookies()
    const { value } = cookies.find(({ name }) => name === 'authorization')!
    // Only the platform's side of the sign-in is closed. The cookie stays, so the client goes on
    // as if signed in until a request is refused.
    platform.data.sessions.close(tokenOf(decodeURIComponent(value)))
    // The event tells the client that the app goes to the background, which makes it save now
    // instead of at its next interval.
    await page.evaluate(() => document.dispatchEvent(new Event('pause')))
  }
  await answerWithoutSignIn('切断电源')
  await signInByHand(page)
  await expect(option(page, '切断电源')).toBeChecked()

  // This answer is refused like the one before, but now another member signs in. It has to wait on
  // the device, neither shown to that member nor sent under either name.
  await answerWithoutSignIn('穿戴好防护用品')
  await signInByHand(page, 'wangyutong')
  // The page asks it, and so may the question on it.
  await expect(page.getByRole('button', { name: '开始考试', exact: true }).first()).toBeVisible()
  expect(attemptsOf(platform, 'exam-01', 'wangyutong')).toEqual([])
  expect(answersIn(attemptsOf(platform, 'exam-01')[0])).not.toContain('1')

  // Once its owner is back, the waiting answer shows again and is sent, which brings the stored
  // attempt to two answers.
  await signIn()
  await open('/activity/exam/answer-paper/exam-01')
  await expect(option(page, '切断电源')).toBeChecked()
  await expect(option(page, '穿戴好防护用品')).toBeChecked()
  await expect(page.getByText('林晓舟-体验设计部').first()).toBeVisible()
  await expect.poll(() => answersIn(attemptsOf(platform, 'exam-01')[0]).length).toBe(2)
})

test('the tabs of the list tell exams to come from those that run', async ({ page, open, signIn }) => {
  await signIn()
  await open('/activity/exam')
  const toCome = page.getByRole('button', { name: /管培生轮岗答辩资格考/ })
  const running = page.getByRole('button', { name: /安全生产月知识考试/ })
  await page.getByText('未开始').click()
  // This check repeats until the list has changed, so the test does not judge the tab by the rows
  // of the one before.
  await expect(running).toHaveCount(0)
  await expect(toCome).toBeVisible()
  await page.getByText('进行中').click()
  await expect(running).toBeVisible()
  await expect(toCome).toHaveCount(0)
})

test('from one paper to another the member is asked, and the other one shows', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  for (const id of ['exam-01', 'exam-02']) {
    await begin({ page, open }, id)
    await expect(page.getByRole('article').first()).toBeVisible()
  }
  // Setting the hash moves within the running client without loading it anew, so the client can
  // still ask before it leaves the open paper.
  await page.evaluate(() => void (location.hash = '/activity/exam/answer-paper/exam-01'))
  await confirm(page).click()
  const { name } = platform.data.exams.exams.require('exam-01')
  await expect(page.getByRole('heading', { name, level: 1 })).toBeVisible()
})
