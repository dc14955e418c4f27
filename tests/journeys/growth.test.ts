/*
 * Covers booking a classroom, auditing a position and closing a question, mostly where two people
 * or two sessions meet over the same item. The tests put records into the platform's data or use
 * what is there, act through the page, and compare both the page and the stored record. Where a
 * second session matters, it is opened before the first one decides, so that it acts on an
 * outdated view.
 */
import { classroomAPI } from '../../src/api/classrooms'
import { positionAPI } from '../../src/api/position'
import { expect, expectToast, test } from './fixture'

test('a room that is taken refuses the hour and keeps the form; a withdrawn request is sent again', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  const { bookings } = platform.data.classrooms
  // Five days ahead by the platform's clock rather than the computer's, so the booking lies in the
  // future for the side that judges it.
  const day = new Date(platform.data.now() + 5 * 24 * 3_600_000)
  // setHours changes the date it is called on, so each call works on a copy, and it returns the
  // time in milliseconds, which is what the bookings store.
  const at = (hour: number) => new Date(day).setHours(hour, 0, 0, 0)
  const taken = {
    classroomId: 'classroom-01',
    startTime: at(9),
    endTime: at(11),
    purpose: '',
    auditStatus: 2,
  }
  bookings.insert({ ...taken, memberId: 'member-05', auditStatus: 2 })
  // Two bookings for the same room from 9 to 11. The other member's has the further audit status,
  // so sending this one again runs into it.
  const own = bookings.insert({ ...taken, memberId: 'member-01', purpose: '带教', auditStatus: 1 })

  await signIn()
  await open('/classroom-book')
  // Room and hour together pick the row, as the room alone may appear in several bookings.
  const row = page.getByRole('article').filter({ hasText: '101 教室' }).filter({ hasText: '09:00' })
  await row.getByRole('button', { name: '撤回' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, '撤回成功')
  await row.getByRole('button', { name: '重新提交' }).click()

  const purpose = page.getByRole('textbox', { name: '用途' })
  await purpose.fill('带教新人')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, /该时段教室已被预订/)
  // Nothing is lost, neither by the refusal nor by a line that breaks before another try.
  await line.loseRequest(classroomAPI.submit)
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, /网络/)
  // The reload drops everything in memory. The words can only come back if the client has stored
  // them outside the page.
  await page.reload()
  await expect(purpose).toHaveValue('带教新人')

  await page.getByRole('button', { name: '101 教室' }).click()
  await page.getByRole('button', { name: '103 教室' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByRole('article').filter({ hasText: '103 教室' }).first()).toContainText('待审核')
  // Looked up by the old id: sending again changes the existing request, room and purpose
  // included, instead of adding a second one.
  expect(bookings.require(own.id)).toMatchObject({ classroomId: 'classroom-03', purpose: '带教新人' })
})

test('a position audit is decided once, and its row in the to-do list says so', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('chensiyuan')
  // The same person in a second session. It loads the audit while it is still open, and keeps
  // offering a decision after the first session has made one.
  const other = await colleague('chensiyuan')
  await other.open('/center/position-audit/position-audit-1')
  await expect(other.page.getByText('3/6')).toBeVisible()

  await open('/agency')
  await page.getByRole('tab', { name: '岗位认证' }).click()
  const row = page.getByRole('button', { name: /设备工程师/ })
  await row.click()
  await expect(page.getByRole('heading', { name: '许可欣' })).toBeVisible()
  await page.getByRole('button', { name: '通过' }).click()
  await expect(page.getByText('已通过')).toBeVisible()
  await page.goBack()
  await expect(row).toContainText('岗位认证通过')

  await other.page.getByRole('button', { name: '拒绝' }).click()
  await other.page.getByPlaceholder('请输入拒绝原因').fill('还差一次考核')
  // The first button opens the form for the reason, and the last one of that name sends it.
  await other.page.getByRole('button', { name: '拒绝' }).last().click()
  await expectToast(other.page, '该事项已被处理')
  // After the refusal the outdated page must show the decision that counts, not the one that was
  // tried.
  await expect(other.page.getByText('已通过')).toBeVisible()
})

test('somebody else cannot see an audit', async ({ page, open, signIn }) => {
  await signIn()
  // Listening starts before the page opens, because the answer may arrive while open is still
  // waiting.
  const answer = page.waitForResponse(response => response.url().includes(positionAPI.audit))
  await open('/center/position-audit/position-audit-1')
  expect((await answer).status()).toBe(403)
})

test('an expert closes a question from a swipe in the centre, and it takes no answers any more', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { posts, topics } = platform.data.ask
  const own = posts.where({ type: 1, memberId: 'member-02', auditStatus: 1 })[0]!
  // Makes the question open and recent and gives it a topic. Closing it later turns the status
  // from 0 to 1.
  Object.assign(own, { status: 0, createTime: platform.data.now(), topicIds: [topics.all()[0]!.id] })
  await signIn('chensiyuan')
  await open('/home/center')
  await page.getByRole('tab', { name: '专家', exact: true }).click()
  const row = page.locator('.van-swipe-cell').filter({ hasText: own.title }).first()
  await row.scrollIntoViewIfNeeded()
  const box = (await row.boundingBox())!
  // Plays a swipe with touch events made in the page. At the end no finger is left on the screen,
  // so touches is empty and only changedTouches names the point.
  await row.evaluate((element, { x, y, width }) => {
    const touch = (type: string, clientX: number) => {
      const point = new Touch({ identifier: 1, target: element, clientX, clientY: y + 20 })
      const touches = type === 'touchend' ? [] : [point]
      element.dispatchEvent(
        new TouchEvent(type, { touches, changedTouches: [point], bubbles: true, cancelable: true }),
      )
    }
    touch('touchstart', x + width - 20)
    // Moves left in steps of 40, at 20, 60 and so on up to 300: eight moves, enough for the row to
    // take it as a swipe and not a tap.
    for (let way = 20; way <= 300; way += 40) touch('touchmove', x + width - 20 - way)
    touch('touchend', x)
  }, box)
  await row.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => posts.require(own.id).status).toBe(1)
  // Asks only that the button exists, not that it can be seen, since the row may have slid shut
  // again.
  await expect(row.getByRole('button', { name: '开启' })).toBeAttached()
})
