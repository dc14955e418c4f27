import type { Page } from '@playwright/test'
import type { servePlatform } from '../../platform/serve'
import { expect, test } from './fixture'

const shot = (page: Page, name: string) =>
  process.env.SHOTS ? page.screenshot({ path: `${process.env.SHOTS}/${name}.png` }) : undefined

const option = (page: Page, text: string) => page.getByRole('radio', { name: text })
/** The message box; toasts call themselves dialogs too. */
const box = (page: Page) => page.locator('.van-dialog:visible')
/** What a member made of an exam so far; colleagues have taken some before. */
const attemptsOf = ({ data }: Awaited<ReturnType<typeof servePlatform>>, examId: string, name = 'linxiao') =>
  data.exams.attempts.where({ examId, memberId: data.members.where({ name })[0]!.id })
const confirm = (page: Page) => box(page).getByRole('button', { name: '确定' })

async function begin(page: Page, open: (path: string) => Promise<void>, examId: string) {
  await open(`/activity/basic/exam/${examId}`)
  await page.getByRole('button', { name: '开始考试' }).click()
  await box(page)
    .getByRole('button', { name: /开始考试/ })
    .click()
  await expect(page.getByRole('article').first()).toBeVisible()
}

test('a member takes an exam, and nothing answered is lost on the way', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/activity/exam')
  await page.getByRole('button', { name: '安全生产月知识考试' }).click()
  await shot(page, 'confirm')
  await page.getByRole('button', { name: /开始考试/ }).click()
  await option(page, '穿戴好防护用品').click()
  await option(page, '切断电源').click()
  const essay = page.getByRole('article').last().getByRole('textbox')
  await essay.fill('货架最上层的托盘没有压实。')
  await essay.blur()
  await shot(page, 'paper')

  // The client is killed before anything was sent.
  await page.reload()
  await expect(option(page, '切断电源')).toBeChecked()
  await expect(essay).toHaveValue('货架最上层的托盘没有压实。')

  await page.getByRole('button', { name: '答题卡' }).click()
  await expect(page.getByText('已答 3 题，未答 8 题')).toBeVisible()
  await shot(page, 'sheet')
  await page.getByRole('button', { name: '交卷' }).click()
  await expect(box(page)).toContainText('还有8题未作答,确定提交吗?')
  await confirm(page).click()
  await expect(box(page)).toContainText('交卷成功')
  await confirm(page).click()
  await expect(page.getByText('主观题批阅后公布成绩', { exact: true })).toBeVisible()
  await shot(page, 'result')
  const [attempt] = attemptsOf(platform, 'exam-01')
  expect(attempt).toMatchObject({ status: 5, score: 1600 })

  await page.getByRole('button', { name: '查看答卷' }).click()
  await expect(page.getByText('未断电前接触伤者，会让施救者也触电。')).toBeVisible()
  await shot(page, 'finished')
})

test('a protected exam asks for its code, and a lost answer to the hand-in makes one result', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/activity/basic/exam/exam-03')
  await shot(page, 'basic')
  await page.getByRole('button', { name: '开始考试' }).click()
  await box(page).getByRole('button', { name: '开始考试' }).click()
  const secret = page.getByPlaceholder('请输入口令，最多6位')
  await secret.fill('WRONG')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(secret).toHaveValue('')
  await secret.fill('BL2026')
  await page.getByRole('button', { name: '确定' }).click()
  await option(page, '微笑问候，留出空间').click()

  let isLost = false
  await page.route('**/submit-paper', async route => {
    const isHandIn = route.request().postData()?.includes('submitType=Hand')
    if (!isHandIn || isLost) return route.continue()
    isLost = true
    await route.fetch()
    await route.abort()
  })
  const handIn = async () => {
    await page.getByRole('button', { name: '答题卡' }).click()
    await page.getByRole('button', { name: '交卷' }).click()
    await confirm(page).click()
  }
  await handIn()
  await expect.poll(() => isLost).toBe(true)
  await handIn()
  await expect(box(page)).toContainText('交卷成功')
  const attempts = attemptsOf(platform, 'exam-03')
  expect(attempts.map(({ answers }) => Object.values(answers).filter(({ answer }) => answer).length)).toEqual(
    [1],
  )
})

test('a paper whose time runs out while the client is closed is handed in at the next start, once', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await begin(page, open, 'exam-01')
  await context.setOffline(true)
  await option(page, '穿戴好防护用品').click()
  await option(page, '切断电源').click()
  await page.close()

  const later = 45 * 60_000
  platform.data.clockAhead = later
  const next = await context.newPage()
  await next.clock.install({ time: Date.now() + later })
  const handIns: string[] = []
  next.on('request', request => {
    if (request.postData()?.includes('submitType=Hand')) handIns.push(request.url())
  })
  await context.setOffline(false)
  // It started on the paper, where it was closed.
  await next.goto('/app/wechat/#/activity/exam/answer-paper/exam-01')
  await expect(next.getByText('我的成绩')).toBeVisible()
  const attempts = attemptsOf(platform, 'exam-01')
  expect(attempts).toMatchObject([{ status: 6, score: 1600 }])
  expect(handIns).toHaveLength(1)
})
