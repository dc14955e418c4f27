/*
 * Follows a director through the team pages: from a figure to a member's late tasks, on to a
 * reminder, and through the list of a large unit. Reminders are checked on both sides, by the
 * toast on the page and by the notices the platform holds for the member. Exams, attempts and task
 * names are prepared in the platform's data, so each case exists before the page that shows it is
 * loaded.
 */
import { teamAPI } from '../../src/api/team'
import { expect, expectToast, test } from './fixture'

test('a director goes from a figure to what is late, and reminds somebody once, in words that stay as typed', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn('chensiyuan')
  await open('/home/center')
  await page.getByRole('tab', { name: '我的团队' }).click()
  await page.getByRole('button', { name: /已完成任务/ }).click()
  await page.getByRole('button', { name: /林晓舟/ }).click()
  await expect(page.getByText('已逾期').first()).toBeVisible()

  await page.getByRole('button', { name: '催学' }).first().click()
  await page.getByRole('checkbox', { name: '全选' }).click()
  await page.getByRole('button', { name: /^催学 \(\d+\)$/ }).click()
  const text = page.getByRole('textbox')
  await expect(text).toHaveValue(/陈思远提醒你/)
  await text.fill('<b>先学</b>这两门 & 别急')
  // The edited words must outlast a reload. They are compared further down, after the first
  // sending has failed too.
  await page.reload()

  const { notices } = platform.data.messages
  const reminders = () => notices.where({ memberId: 'member-01', subject: '学习提醒' })
  // The platform handles the request and only the answer is lost: one reminder exists while the
  // page reports a network error. The second sending thus repeats one that had already worked, and
  // must not add another notice.
  await line.loseAnswer(teamAPI.remindOne)
  const send = page.getByRole('button', { name: '发送' })
  await send.click()
  await expect.poll(() => reminders().length).toBe(1)
  // A tap before that would still belong to the first one.
  await expectToast(page, /网络/)
  await expect(text).toHaveValue('<b>先学</b>这两门 & 别急')
  await send.click()
  await expectToast(page, '提醒已发送')
  await expect(page.getByText('已逾期').first()).toBeVisible()
  // Still a single notice after two sendings. The brackets and the ampersand are stored as
  // character codes inside one paragraph, so they are read as text and not as markup.
  expect(reminders().map(({ content }) => content)).toEqual([
    '<p>&#60;b&#62;先学&#60;/b&#62;这两门 &#38; 别急</p>',
  ])
})

test('an exam that has not been taken can be reminded of, one that waits to be marked cannot', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { attempts, exams } = platform.data.exams
  const { id: examId, name } = exams.all().find(exam => exam.name === '数据分析入门测验')!
  const tasks = page.getByRole('article').filter({ hasText: name })
  const reminder = tasks.getByRole('button', { name: '催学' })
  await signIn('chensiyuan')
  await open('/center/director/member/member-01?name=林晓舟')
  // A reload empties the search, so it is run again after the attempt has been added.
  const search = async () => {
    await page.getByPlaceholder('搜索任务名称').fill(name)
    await page.keyboard.press('Enter')
  }
  await search()
  await expect(reminder.first()).toBeVisible()

  const [taken] = attempts.where({ memberId: 'member-01' })
  // The copy takes its other fields from an existing attempt but not its id, and is pointed at
  // this exam. With status 5 the task shows as 待评卷.
  attempts.insert({ ...taken!, id: undefined, examId, status: 5 })
  await page.reload()
  await search()
  await expect(tasks.first()).toContainText('待评卷')
  await expect(reminder).toHaveCount(0)
})

test('a reminder that is too long waits until it is cut', async ({ page, open, signIn, platform }) => {
  const task = platform.data.study.tasks.where({ memberId: 'member-01', businessType: 1 })[0]!
  // One character and 200 more make 201, so the name alone breaks the limit of 200, whatever words
  // the reminder puts around it.
  task.name = `长${'名'.repeat(200)}`
  await signIn('chensiyuan')
  await open('/center/director/member/member-01?name=林晓舟')
  await page.getByRole('article').filter({ hasText: '长名名' }).getByRole('button', { name: '催学' }).click()
  const text = page.getByRole('textbox')
  await expect(text).toHaveValue(/长名名/)
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, '字数上限为 200')
  await text.fill('请学完它。')
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, '提醒已发送')
})

test('every member of a large unit is listed once; whoever leads nobody is told so', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('chensiyuan')
  await open('/center/director/team')
  await page.getByRole('button', { name: /总装车间/ }).click()
  await expect(page.getByText('唐一鸣')).toBeVisible()
  // Each round scrolls on and looks briefly for the end mark, until the last page of members has
  // been loaded.
  await expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, 2000)
    await expect(page.getByText('没有更多')).toBeVisible({ timeout: 500 })
  }).toPass()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('button', { name: /总装车间/ })).toContainText('45')

  const member = await colleague('linxiao')
  await member.open('/center/director/team')
  await expect(member.page.getByText('暂无查看权限')).toBeVisible()
})
