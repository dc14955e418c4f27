/*
 * Puts one member on two devices and checks that what was done on one is respected by the other,
 * for practices, homework, addresses, paid classes and exams. The second device is mostly a
 * colleague signed in with the same account; twice the platform's data is changed directly
 * instead. The phone's page is left standing with outdated knowledge, and the test then acts on
 * it. Some tests also steer the clock of the page or of the platform.
 */
import type { Page } from '@playwright/test'
import { tasks } from '../../platform/data/messages/homework'
import { orderApi } from '../../src/api/integral-mall'
import { systemAPI } from '../../src/api/system'
import { attemptsOf, begin, box, option } from './support/exams'
import { expect, test } from './fixture'

/** The phone app tells the client that the member turns away, and comes back. */
const tell = (page: Page, event: 'pause' | 'resume') =>
  page.evaluate(name => void document.dispatchEvent(new Event(name)), event)

test('a practice that stands open on one device goes on from what was answered on the other', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  // Waits until the platform has counted the answer, so the other device does not start before
  // there is something to go on from. The expected number is the total over both devices.
  async function answer(on: Page, name: string, correctNum: number) {
    await on.getByRole('radio', { name }).click()
    await on.getByRole('button', { name: '确认答案' }).click()
    await expect.poll(() => progress()?.correctNum).toBe(correctNum)
  }
  // Read anew at each call, as the record changes while the test runs. It is undefined until a
  // first attempt exists, which the polls put up with.
  const progress = () => platform.data.practice.attempts.where({ memberId: 'member-01' })[0]?.progress

  await signIn()
  // The clock has to be in place before the practice is opened, so that its timers run on it and
  // can be moved forward later.
  await page.clock.install()
  await open('/exam/practice/index')
  await page.getByText('数据分析入门练习').click()
  await page.getByText('左右滑动，切换题目').click()
  await answer(page, '折线图', 1)

  const computer = await colleague('linxiao')
  await computer.open('/exam/practice/index')
  await computer.page.getByText('数据分析入门练习').click()
  await computer.page.getByText('左右滑动，切换题目').click()
  await computer.page.getByRole('button', { name: '下一题' }).click()
  await answer(computer.page, '中位数', 2)

  // Listening starts before the pause is told; an answer that came quickly would otherwise be
  // missed, and the wait would never end.
  const asked = page.waitForResponse(/practice.*from=list/)
  await tell(page, 'pause')
  await asked
  await tell(page, 'resume')
  await expect(page.getByText('2/4')).toBeVisible()
  await expect(page.getByRole('radio', { name: '中位数' })).toBeChecked()
  expect(progress()?.correctNum).toBe(2)

  // A page that stays in sight never hears that its member was elsewhere.
  await computer.page.getByRole('button', { name: '下一题' }).click()
  for (const name of ['重复的行', '空缺的值', '格式不一的日期'])
    await computer.page.getByRole('checkbox', { name }).click()
  await computer.page.getByRole('button', { name: '确认答案' }).click()
  await expect.poll(() => progress()?.correctNum).toBe(3)
  // Two minutes pass for the phone's page, without waiting, before it saves something of its own.
  await page.clock.fastForward('02:00')
  await page.getByRole('button', { name: '收藏' }).click()
  // The phone knows of two correct answers, the platform of three. Its favourite must be added to
  // the stored progress without putting the old count back.
  await expect.poll(() => progress()?.answerRecords).toContain('"isFavorite":1')
  expect(progress()?.correctNum).toBe(3)
})

test('half a text of one device never lies over the whole one of the other', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  const task = `/workDetails/null/${tasks[0]!.id}`
  const title = (on: Page) => on.getByPlaceholder('请输入标题')
  const write = (on: Page) => on.getByRole('button', { name: '写作业' }).click()
  await signIn()
  await open(task)
  await write(page)
  await title(page).fill('消防')
  // Leaving the field ends the typing before the page is left, with only the first half of the
  // title written on this device.
  await title(page).blur()
  await page.goBack()

  const computer = await colleague('linxiao')
  await computer.open(task)
  await write(computer.page)
  await title(computer.page).fill('消防栓前停了自行车')
  // The whole title is handed in, and the poll makes sure the platform has it before the phone
  // opens its form again.
  await computer.page.getByRole('button', { name: '提交', exact: true }).click()
  await expect.poll(() => platform.data.messages.works.where({ memberId: 'member-01' })).toHaveLength(1)

  // The page of the phone still says that there is none.
  await write(page)
  await expect(title(page)).toHaveValue('消防栓前停了自行车')
})

test('goods go to the address as it was changed on another device', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { addresses, mallOrders } = platform.data.shop
  // The record is kept in a variable, and its address is overwritten further down. That stands for
  // a change on another device, of which the open page is told nothing.
  const address = addresses.insert({
    memberId: 'member-01',
    recipient: '林晓舟',
    recipientNumber: '13800000001',
    recipientAddress: '旧街1号',
    isDefault: 1,
  })
  await signIn()
  await open('/integral-mall/detail/goods-06')
  const order = page.getByRole('button', { name: '立即兑换' })
  await order.click()
  await expect(page.getByText('旧街1号')).toBeVisible()
  await page.goBack()
  address.recipientAddress = '新街88号'
  // Looks for the POST of the order itself and is set up before the form is opened again. The body
  // shows which address was really sent, not just which one was displayed.
  const sent = page.waitForRequest(
    request => request.method() === 'POST' && request.url().endsWith(orderApi.submitOrder),
  )
  await order.click()
  await expect(page.getByText('新街88号')).toBeVisible()
  await page.getByRole('button', { name: '提交订单' }).click()
  expect(new URLSearchParams((await sent).postData()!).get('recipientAddress')).toBe('新街88号')
  await expect.poll(() => mallOrders.where({ goodsId: 'goods-06' })).toHaveLength(1)
})

test('who has paid for a class on another device can join it here', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  const buy = (on: Page) => on.getByRole('button', { name: '立即购买' })
  const join = (on: Page) => on.getByRole('button', { name: '报名' })
  await signIn()
  await open('/class/signup/class-05')
  await expect(buy(page)).toBeVisible()
  const computer = await colleague('linxiao')
  await computer.open('/class/signup/class-05')
  await buy(computer.page).click()
  await computer.page.getByRole('button', { name: '确认支付' }).click()
  await expect(join(computer.page)).toBeVisible()
  // This page still offers to buy. The tap must bring the button to join without a second payment,
  // so no step of paying follows here.
  await buy(page).click()
  await join(page).click()
  await expect(page).toHaveURL(/classdetails\/class-05/)
})

test('a clock that is put right ends no exam, and its own end does, while nobody tells the time', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  const hour = 3_600_000
  const timeLeft = page.getByText(/^00 : \d\d : \d\d$/)
  // The page starts an hour behind the real time, so that putting its clock right later looks like
  // an hour gone by, more than the exam has left.
  await page.clock.install({ time: Date.now() - hour })
  await begin({ page, open }, 'exam-01')
  await option(page, '切断电源').click()
  await expect(timeLeft).toBeVisible()
  const serviceTime = `**/${systemAPI.serviceTime}*`
  const refuse = () => context.route(serviceTime, route => route.fulfill({ status: 500 }))
  // From here on the page cannot ask the platform for the time and has nothing but its own clock,
  // which is about to jump.
  await refuse()
  // Moves the time without running timers. The second that follows lets them run, and the page
  // then asks for the time and is refused.
  await page.clock.setSystemTime(Date.now())
  const asked = page.waitForResponse(/system\/time\/now/)
  await page.clock.runFor(1000)
  await asked
  await expect(timeLeft).toBeVisible()
  await expect(box(page)).toBeHidden()
  // Still 1 after the jump; the end of the test expects more than 3, once the paper has been
  // handed in.
  expect(attemptsOf(platform, 'exam-01')[0]!.status).toBe(1)

  await context.unroute(serviceTime)
  const told = page.waitForResponse(
    response => response.url().includes(systemAPI.serviceTime) && response.ok(),
  )
  // Long enough for the page to ask again, this time with an answer. Only after that is the
  // service shut once more, so the end is reached without any further help.
  await page.clock.runFor(6000)
  await told
  await refuse()
  // Now time really passes for the page: 41 minutes use up what was left, and the paper is closed
  // on the page's own count.
  await page.clock.fastForward('41:00')
  await expect(box(page)).toContainText('考试时间已到')
  expect(attemptsOf(platform, 'exam-01')[0]!.status).toBeGreaterThan(3)
})

test('a paper whose time ran out on another device is handed in, and the next attempt can begin', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-01')
  await option(page, '切断电源').click()
  // The answer must have reached the platform before the page is closed, or there would be no
  // started paper worth handing in.
  await expect.poll(() => Object.keys(attemptsOf(platform, 'exam-01')[0]!.answers)).toHaveLength(1)
  await page.close()

  // Moves the platform's clock 2,460,000 ms ahead and leaves the browser's alone. With the first
  // page closed, nobody is there to hand the paper in when its time runs out.
  platform.data.clockAhead = 41 * 60_000
  const other = await colleague('linxiao')
  await other.open('/activity/exam/answer-paper/exam-01')
  await expect(other.page.getByRole('button', { name: '再考一次' })).toBeVisible()
  expect(attemptsOf(platform, 'exam-01')[0]!.status).toBeGreaterThan(3)
})
