/*
 * Plays out class life between teachers, trainees and judges: votes, notices, introductions,
 * marks, draws, arrivals and live lessons. Several tests sign in the one who makes or edits
 * something and then let a second member, got from colleague, look at it in a page of their own.
 * The first page stays open meanwhile, so later steps can return to it. Where the screen does not
 * tell enough, the tests read or change the platform's data directly.
 */
import { expect, expectToast, test } from './fixture'

test('a vote made for the class is taken part in at once; ended early, it takes no more', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('wangyutong')
  await open('/profile/list/class-01?status=5')
  await page.getByRole('button', { name: '发起投票' }).click()
  await page.getByPlaceholder('请输入标题').fill('去哪里野餐')
  await page.getByRole('button', { name: '请选择时间' }).click()
  // The wheels open at this minute, which is over: the year goes on by one.
  const year = String(new Date().getFullYear() + 1)
  await page.getByRole('dialog').getByText(`${year}年`).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await page.getByPlaceholder('请输入问题').fill('a < b 时去哪里？')
  await page.getByPlaceholder('选项 1').fill('湖边')
  await page.getByRole('button', { name: '保存' }).click()
  // Only the first option is filled, so saving is refused. The form stays as it was: title, time
  // and question are not entered again before the second try.
  await expectToast(page, '第 2 个选项不能为空')
  await page.getByPlaceholder('选项 2').fill('山上')
  await page.getByRole('button', { name: '保存' }).click()
  const row = page.getByRole('button', { name: /去哪里野餐/ })
  await expect(row).toContainText('进行中')

  const trainee = await colleague('linxiao')
  await trainee.open('/class/list/class-01')
  await trainee.page.getByRole('button', { name: /去哪里野餐/ }).click()
  await expect(trainee.page.getByText('a < b 时去哪里？')).toBeVisible()
  await trainee.page.getByRole('radio', { name: '湖边' }).click()
  await trainee.page.getByRole('button', { name: '提交' }).click()
  // One vote out of one gives the chosen option 100%. The teacher's page must show the same figure
  // once the row is opened.
  await expect(trainee.page.getByText('100%')).toBeVisible()

  await row.click()
  await expect(page.getByText('100%')).toBeVisible()
  await page.goBack()
  // A swipe uncovers it.
  const end = page.locator('.vote', { has: row }).getByRole('button', { name: '结束投票' })
  // An ordinary click would wait until the covered button can be reached by the pointer, so the
  // event is sent to it directly.
  await end.dispatchEvent('click')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(row).toContainText('已结束')
})

test('a notice reaches the trainees as it was typed', async ({ page, open, signIn, colleague }) => {
  await signIn('wangyutong')
  await open('/class/teacher/notices?classId=class-01')
  await page.getByRole('button', { name: '发布通知' }).click()
  await expect(page.getByRole('button', { name: '新员工训练营', exact: true })).toBeVisible()
  await page.getByPlaceholder('请输入标题').fill('明天带尺子')
  await page.locator('textarea').fill('第一段：a < b\n第二段')
  await page.getByRole('button', { name: '发布' }).click()
  await expect(page.getByText('明天带尺子')).toBeVisible()

  const trainee = await colleague('linxiao')
  await trainee.open('/classdetails/class-01')
  await trainee.page.getByRole('button', { name: /明天带尺子/ }).click()
  const words = trainee.page.getByRole('dialog').getByText('第一段：a < b')
  await expect(words).toBeVisible()
  // innerText keeps the line break as it is rendered, while a text matcher would fold white space
  // and miss a notice run together into one line.
  expect(await words.innerText()).toBe('第一段：a < b\n第二段')
})

test('an introduction survives a lost line and a reload; others read it once it is saved', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('chensiyuan')
  await open('/profile/lecturer-edit/lecturer-01/lecture?isEdit=1')
  const field = page.getByRole('textbox')
  await expect(field).toContainText('十六年制造现场经验')
  await field.fill('我把复杂的事讲简单。')
  // Cuts off just the saving request, so the page works on while the save fails. The route is
  // lifted before the reload; otherwise the second save would fail as well.
  await page.route('**/human/lecturer/own/edit', route => route.abort())
  await page.getByRole('button', { name: '完成' }).click()
  await expectToast(page, /网络/)
  await page.unroute('**/human/lecturer/own/edit')
  await page.reload()
  // The aborted request never reached the platform, so the text can only come from what the
  // browser kept.
  await expect(field).toContainText('我把复杂的事讲简单。')
  await page.getByRole('button', { name: '完成' }).click()
  await expectToast(page, '保存成功')

  const reader = await colleague('linxiao')
  await reader.open('/teacherPage?memberId=member-02&lecturerId=lecturer-01')
  await expect(reader.page.getByText('我把复杂的事讲简单。')).toBeVisible()
})

test('a judge is shown what is still open; each judge’s marks count for themselves', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const table = '/profile/scoretab/works-01/score-table-1/works-01-entry-2/true'
  // all() does not wait for anything, hence the wait for the first radio. The matching options are
  // then clicked in turn, so a pattern has to name one wording for each criterion it is meant to
  // fill.
  const choose = async (name: RegExp) => {
    await expect(page.getByRole('radio', { name }).first()).toBeVisible()
    for (const option of await page.getByRole('radio', { name }).all()) await option.click()
  }
  await signIn('chensiyuan')
  await open(table)
  // The pattern leaves out the wording of one criterion, and the refusal below names that one. The
  // last choice is made after the reload.
  await choose(/一遍就懂|马上能用/)
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '“表达 1”还未评分')
  await page.reload()
  // The refused sheet has kept its choices over the reload, so only the open criterion is left to
  // fill.
  await expect(page.getByRole('radio', { name: /一遍就懂/ })).toBeChecked()
  await choose(/记得住/)
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '评分成功')

  await signIn('wangyutong')
  await open(table)
  await choose(/看完还有疑问|用处不大|记不住/)
  await page.getByRole('button', { name: '提交' }).click()
  const { marks, works } = platform.data.competitions
  // Two records, one for each judge: the second sheet has not replaced the first, although both
  // were filled in at the same address.
  await expect.poll(() => marks.all().map(({ score }) => score)).toEqual([10_000, 2450])
  // The entry carries the mean of both judges: (10,000 + 2450) / 2 = 6225.
  expect(works.require('works-01').entries[1]!.score).toBe(6225)
})

test('a draw is published to a class; who wins stands in the teacher’s details', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn('wangyutong')
  await open('/class/teacher/draws/class-01?status=5')
  await page.getByRole('button', { name: '新建抽奖' }).click()
  await page.getByPlaceholder('请输入抽奖名称').fill('结营抽奖')
  // The field is the name of the button that opens the wheels. Waiting for the year on that button
  // makes sure the choice has been taken over before the next dialog is opened.
  const choose = async (field: string, year: number) => {
    await page.locator(`button[name="${field}"]`).click()
    await page.getByRole('dialog').getByText(`${year}年`).click()
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
    await expect(page.locator(`button[name="${field}"]`)).toContainText(String(year))
  }
  const year = new Date().getFullYear()
  // Begun a year ago and ending in a year, the draw is open at whatever moment the test runs.
  await choose('beginTime', year - 1)
  await choose('endTime', year + 1)
  await page.getByPlaceholder(/奖项/).fill('一等奖')
  await page.getByPlaceholder('奖品名称').fill('柏岭马克杯')
  // As many as there are draws: every one of them wins.
  await page.locator('[name="count-0"]').fill('360')
  await page.getByRole('button', { name: '发布' }).click()
  await expect(page.getByRole('button', { name: /结营抽奖/ })).not.toContainText('未发布')

  const trainee = await colleague('linxiao')
  await trainee.open('/class/draws/class-01')
  await trainee.page.getByRole('button', { name: /结营抽奖/ }).click()
  await trainee.page.getByRole('button', { name: /^抽奖/ }).click()
  await expect(trainee.page.getByRole('dialog')).toContainText('柏岭马克杯')

  await page.getByRole('button', { name: /结营抽奖/ }).click()
  await expect(page.getByText('林晓舟')).toBeVisible()
  await page.getByRole('button', { name: '查看' }).click()
  await expect(page.getByText('柏岭马克杯')).toBeVisible()

  // The id came into being when the draw was published, so it is looked up by name. With it the
  // stranger goes straight to the draw, past the list of the class.
  const [draw] = platform.data.shop.lotteries.where({ name: '结营抽奖' })
  const stranger = await colleague('careful')
  await stranger.open(`/lottery/2/${draw!.id}`)
  await expect(stranger.page.getByText('仅本班学员可参与')).toBeVisible()
})

test('the contact person of a unit sees who is missing; once the last one has arrived, the report is done', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn('chensiyuan')
  await open('/agency')
  await page.getByRole('tab', { name: '班级报告' }).click()
  const row = page.getByRole('button', { name: /新员工训练营/ })
  await row.click()
  await expect(page.getByText('林晓舟')).toBeVisible()
  // Counts just the trainees of this class who have this contact person. If there were five, the
  // button would read 4/5 now and 5/5 after the last arrival.
  const trainees = platform.data.training.enrolments.where({ classId: 'class-01', contactId: 'member-02' })
  const arrived = (count: number) => page.getByRole('button', { name: `${count}/${trainees.length}` })
  await expect(arrived(trainees.length - 1)).toBeVisible()

  // He scans the code of the class.
  trainees.find(({ memberId }) => memberId === 'member-01')!.arrivedAt = Date.now()
  // The arrival was written into the data behind the page's back, so the page has to load again to
  // learn of it.
  await page.reload()
  await expect(arrived(trainees.length)).toBeVisible()
})

test('a lecturer sees which live is on air, and when the others begin', async ({ page, open, signIn }) => {
  await signIn('chensiyuan')
  await open('/home/center')
  await page.getByRole('tab', { name: '讲师' }).click()
  await expect(page.getByRole('article').filter({ hasText: '产品夜谈' })).toContainText('进行中')
  await expect(page.getByRole('article').filter({ hasText: '微课：十分钟' })).toContainText('未开始')
})
