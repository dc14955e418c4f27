/*
 * Follows homework from the editor through the platform to the reviewer and back to its author,
 * and checks what is kept when something goes wrong on the way. The tests share one seeded task,
 * its address and a few helpers that work on whichever page they are given, so author and reviewer
 * can use the same ones. What the interface does not show is read from or put into
 * `platform.data`, and the time, an answer or a refusal is arranged before the step that meets it.
 */
import type { Page } from '@playwright/test'
import { Refusal } from '../../platform/core/exchange'
import { homeworkAPI } from '../../src/api/homework'
import { tasks } from '../../platform/data/messages/homework'
import { expect, expectPicture, expectToast, test } from './fixture'

const task = tasks[0]!
/**
 * The address has a place for a work and one for a task, and the one not used is written as null.
 * Here it leads to the task; `/workDetails/work-seed-1/null` further down leads to a work.
 */
const section = `/workDetails/null/${task.id}`
const editor = (page: Page) => page.getByRole('textbox', { name: '写下你的作业' })
const submit = (page: Page) => page.getByRole('button', { name: '提交', exact: true }).click()
const see = (page: Page) => page.getByRole('button', { name: '查看作业' }).click()

/**
 * The title is replaced as a whole, while the text is typed at the caret and adds to what the
 * editor already holds. The caret stays in the editor afterwards, so a test can go on typing.
 */
async function write(page: Page, title: string, text: string) {
  await page.getByPlaceholder('请输入标题').fill(title)
  await editor(page).click()
  await page.keyboard.type(text)
}

test('homework with a picture finds its reviewer, and the verdict its author; nobody else sees it', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn()
  await open(section)
  await page.getByRole('button', { name: '写作业' }).click()
  await submit(page)
  await expectToast(page, '作业还是空的')
  await write(page, '消防栓前停了自行车', '每天早上都有三辆')
  // The wait begins before the tap, since the chooser opens at once and its event would otherwise
  // be missed.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加图片' }).click()
  await (await chooser).setFiles('platform/media/covers/course-01.webp')
  const photo = editor(page).locator('img[src]')
  await expectPicture(photo)
  // A tap on it puts nothing that is typed in its place.
  await photo.click()
  await page.keyboard.type('从东门进来')
  // Puts the caret in the last paragraph, which must then hold these words and nothing else. The
  // picture is checked again afterwards, because typing next to it is what could have removed it.
  await editor(page).locator('p').last().click()
  await page.keyboard.type('第二天还在')
  await expect(editor(page).locator('p').last()).toHaveText('第二天还在')
  await expectPicture(photo)
  await submit(page)
  await expectToast(page, '提交成功')
  await see(page)
  await expectPicture(page.locator('.article img'))

  const reviewer = await colleague('chensiyuan')
  await reviewer.open('/message')
  await reviewer.page.getByRole('link', { name: '待办' }).click()
  await reviewer.page.getByRole('tab', { name: '作业' }).click()
  await reviewer.page.getByRole('button', { name: '林晓舟' }).click()
  await expectPicture(reviewer.page.locator('.article img'))
  await reviewer.page.getByRole('button', { name: '去审核' }).click()
  await reviewer.page.getByPlaceholder('请输入评语').fill('找得很准')
  // 101 lies just above the range of 1 to 100 and must be refused with a message; 95 is then
  // accepted from the same form, with the comment still filled in.
  await reviewer.page.getByPlaceholder('请输入分数').fill('101')
  await submit(reviewer.page)
  await expectToast(reviewer.page, '请输入1到100的整数')
  await reviewer.page.getByPlaceholder('请输入分数').fill('95')
  await submit(reviewer.page)
  await expect(reviewer.page).toHaveURL(/#\/agency$/)
  await expect(reviewer.page.getByRole('button', { name: '林晓舟' })).toContainText('95 分')

  await open('/notice')
  await page.getByRole('button', { name: `作业《${task.name}》通过了` }).click()
  await page.getByRole('button', { name: '立即前往' }).click()
  await expectPicture(page.locator('.article img'))
  // Takes the route behind the `#`, so `…#/a/b` gives `/a/b`, the form that `open` expects.
  const address = page.url().split('#')[1]!

  const other = await colleague('wangyutong')
  await other.open(address)
  await expect(other.page.getByText('暂无查看权限')).toBeVisible()
  // The second way in: the address of the task with the author's id added by hand must be refused
  // just like the address of the work.
  await other.open(`${section}?memberId=member-01`)
  await expect(other.page.getByText('暂无查看权限')).toBeVisible()
})

test('killed in mid-sentence, or with the answer lost, every word is there and one work arrives', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  await open(section)
  await page.getByRole('button', { name: '写作业' }).click()
  await write(page, '配电箱', '门打不开，因为')
  // The draft has to be stored by the time of this event, as the reload that follows drops
  // everything held in memory.
  await page.evaluate(() => window.dispatchEvent(new Event('pagehide')))
  await page.reload()
  await expect(page.getByPlaceholder('请输入标题')).toHaveValue('配电箱')
  await expect(editor(page)).toHaveText('门打不开，因为')

  // The work is handed in but its answer does not come back, so the author sees a failure and
  // submits again. The platform must end up with one work from two attempts, which the count below
  // checks.
  await line.loseAnswer(homeworkAPI.handIn)
  await submit(page)
  // The pattern accepts any text: what matters is that the author is told something, not the
  // wording.
  await expectToast(page, /./)
  await expect(editor(page)).toHaveText('门打不开，因为')
  await submit(page)
  await expectToast(page, '提交成功')
  expect(platform.data.messages.works.where({ memberId: 'member-01' })).toHaveLength(1)

  // What is changed starts from the work; what was typed after that stays, however often the editor opens.
  await page.getByRole('button', { name: '编辑' }).click()
  await expect(editor(page)).toHaveText('门打不开，因为')
  await page.getByPlaceholder('请输入标题').fill('配电箱前的样品')
  // Leaves without submitting. On the next opening the changed title must win over 配电箱, the title
  // of the work handed in.
  await page.goBack()
  await page.getByRole('button', { name: '编辑' }).click()
  await expect(page.getByPlaceholder('请输入标题')).toHaveValue('配电箱前的样品')
})

test('a window opens at its first moment and closes after its last', async ({
  page,
  open,
  signIn,
  context,
}) => {
  // The time that the platform tells, read by the route at each request. The route is set on the
  // context, so it holds for whatever page is opened in it.
  let now = 0
  await context.route('**/system/time/now*', route => route.fulfill({ json: now }))
  await signIn()
  // The client's clock goes on while the answer is on its way.
  const [start, end] = [1_000_000, 2_000_000]
  await open(`${section}?startTime=${start}&endTime=${end}`)
  const handIn = page.getByRole('button', { name: '写作业' })
  // The early case keeps a distance of 100,000, at 900,000, because a clock that runs on from just
  // below the start could pass it before the check. Past the end 1 is enough, at 2,000,001, since
  // time moves further away from the window.
  for (const [time, words] of [
    [start - 100_000, '提交尚未开始'],
    [end + 1, '提交已截止'],
  ] as const) {
    now = time
    await handIn.click()
    await expectToast(page, words)
  }
  // Exactly the start, 1,000,000, must already count as open.
  now = start
  await handIn.click()
  await expect(page).toHaveURL(/#\/workEdit\//)

  await open(section)
  // The ending is in capitals here, and the message must name the kind of archive all the same.
  await page.getByRole('button', { name: 'notes.RAR' }).click()
  await expectToast(page, '暂不支持查看 rar 压缩包')
  await page.getByRole('button', { name: '隐患排查清单.pdf' }).click()
  await expect(page).toHaveURL(/#\/open-file\//)
})

test('a work that is a film opens from its page, and only its author changes it', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('chensiyuan')
  await open('/workDetails/work-seed-1/null')
  await expect(page.getByRole('heading', { name: '二号门' })).toBeVisible()
  // Checked after the heading is there, as a page still empty would have no such button either.
  await expect(page.getByRole('button', { name: '编辑' })).toHaveCount(0)
  await page.getByRole('button', { name: '二号门的地插松了.mp4' }).click()
  await expect(page.locator('video')).toBeVisible()
})

test.describe('where the platform tells what became of a work', () => {
  // The option holds for the tests of this group and leaves the others with their own setting.
  test.use({ extras: true })

  test('its author reads the verdict', async ({ page, open, signIn, platform }) => {
    const author = platform.data.members.where({ name: 'linxiao' })[0]!
    // The work is inserted with its verdict, so no reviewer has to take part. The member is looked
    // up by name, which keeps the id in step with the seeded data.
    platform.data.messages.works.insert({
      taskId: task.id,
      memberId: author.id,
      title: '消防栓前停了自行车',
      attachmentList: [],
      commitTime: Date.now(),
      finishStatus: 1,
      comments: '找得很准',
    })
    await signIn()
    await open(section)
    await see(page)
    await expect(page.getByText('找得很准')).toBeVisible()
  })
})

test('a task that names nobody has its editor open empty, without a question for anybody’s work', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The real answer is fetched and passed on with its status and headers; just `members` is
  // replaced by null, so the rest of the task stays as the platform gives it.
  await page.route(`**/${homeworkAPI.task.replace(':id', task.id)}*`, async route => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), members: null } })
  })
  // Lies in wait for the question about other people's work: if the editor put it, it would meet
  // this refusal.
  platform.data.failNext(homeworkAPI.homeStudyTaskStudentOther_URL, new Refusal(3, 'nobody', 403))
  await signIn()
  await open(section)
  await page.getByRole('button', { name: '写作业' }).click()
  await expect(editor(page)).toBeVisible()
})
