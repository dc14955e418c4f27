/*
 * Plays through forms whose first sending gets no answer and is then sent again, mostly with
 * changed content. A test arms the line for one call of the API just before it submits, waits for
 * the network toast, edits the form and submits once more. The toast that follows tells the member
 * whether the earlier content already counts, and the tables in platform.data show what was kept.
 * Losing a request means the platform never had it, while losing an answer means it did and the
 * client cannot know.
 */
import type { Page } from '@playwright/test'
import { activityAPI } from '../../src/api/activity'
import { examAPI } from '../../src/api/exam'
import { communityAPI } from '../../src/api/knowledgeOperation'
import { lotteryAPI } from '../../src/api/lottery'
import { paymentAPI } from '../../src/api/payments'
import { ratingAPI } from '../../src/api/ratings'
import { trainingAPI } from '../../src/api/training'
import { voteAPI } from '../../src/api/vote'
import { expect, expectToast, test } from './fixture'
import { expectToastGone } from './support/toasts'

// Somebody sends a form, hears of no answer, and sends something else. One of both counts, and the member hears which.
const submit = (page: Page) => page.getByRole('button', { name: '提交' }).last().click()

test('a refund: the first reason counts if it has arrived, else the corrected one', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn('wangyutong')
  await open('/knowledge-pay/study-order-detail/BL03-22')
  await page.getByRole('button', { name: '申请退款' }).click()
  const reason = page.getByRole('textbox')
  await reason.fill('买错了')
  // This sending never arrives, so '买错了' leaves no trace on the platform. The second sending
  // arrives and loses its answer alone, which is why the third, '不想学了', is answered with '部门已经买过'.
  await line.loseRequest(paymentAPI.refund)
  await submit(page)
  await expectToast(page, /网络/)
  // The next sending fails with the same words. If the first toast were still on the page, it
  // would satisfy that check before the second failure had happened.
  await expectToastGone(page)
  await reason.fill('部门已经买过')
  await line.loseAnswer(paymentAPI.refund)
  await submit(page)
  await expectToast(page, /网络/)
  // What was typed has to outlive a reload while the outcome is unknown.
  await page.reload()
  await expect(reason).toHaveValue('部门已经买过')
  await reason.fill('不想学了')
  await submit(page)
  await expectToast(page, /先前提交的内容已生效：.*部门已经买过/)
  await expect(page.getByText('审核中')).toBeVisible()

  // This is the platform's own record, so setting its status below changes what the page shows
  // after the next reload.
  const order = platform.data.shop.payOrders.require('BL03-22')
  expect(order.refund!.reason).toBe('部门已经买过')
  for (const [status, word] of [
    [4, '未通过'],
    [6, '已关闭'],
  ] as const) {
    order.status = status
    await page.reload()
    await expect(page.getByText(word)).toBeVisible()
    // An order that was refused or closed must not read as refunded as well.
    await expect(page.getByText('已退款')).toBeHidden()
  }
})

test('a request for leave', async ({ page, open, signIn, line }) => {
  await signIn()
  await open('/class/signs/class-01')
  await page.getByRole('button', { name: /参观集合签到/ }).click()
  await page.getByRole('button', { name: '申请请假' }).click()
  const reason = page.getByRole('dialog').getByRole('textbox')
  await reason.fill('要去医院')
  // The platform keeps the first reason here, so the longer one sent afterwards must not replace
  // it.
  await line.loseAnswer(trainingAPI.askLeave)
  await submit(page)
  await expectToast(page, /网络/)
  await reason.fill('要去医院复查，下午回来')
  await submit(page)
  await expectToast(page, /先前提交的内容已生效：.*要去医院/)
  await expect(page.getByText('请假待审批')).toBeVisible()
})

for (const extras of [true, false])
  test.describe(extras ? 'where the platform tells who has voted' : 'where it does not', () => {
    // The option holds for the whole describe block, so the same journey runs once with the extras
    // and once without.
    test.use({ extras })
    test('a vote of a class', async ({ page, open, signIn, line }) => {
      await signIn()
      await open('/class/list/class-01')
      await page.getByRole('button', { name: /结营晚会怎么办/ }).click()
      await page.getByRole('radio', { name: '星空下的营地' }).click()
      await page.getByRole('checkbox', { name: '主持' }).click()
      await line.loseAnswer(voteAPI.submitVote)
      await submit(page)
      await expectToast(page, /网络/)
      // The first vote stays ticked and this adds a third choice. The toast has to name the vote
      // that arrived, without '拍照'.
      await page.getByRole('checkbox', { name: '拍照' }).click()
      await submit(page)
      await expectToast(page, /先前提交的内容已生效：.*星空下的营地、主持/)
      await expect(page.getByText('参与人数 42')).toBeVisible()
    })
  })

test('a rating of a works', async ({ page, open, signIn, line, platform }) => {
  await signIn()
  await open('/match/worksDetail/works-11')
  await page.getByRole('button', { name: '评分' }).click()
  // The stars are named like '2 / 5', and nth counts from zero: nth(1) is the second star. Two
  // points a star make that a 4, shown as 4.0, while nth(4) would have made it a 10.
  const star = page.getByRole('dialog').getByRole('button', { name: / 5$/ })
  await star.nth(1).click()
  await line.loseAnswer(ratingAPI.work)
  await submit(page)
  await expectToast(page, /网络/)
  await star.nth(4).click()
  await submit(page)
  await expectToast(page, /先前提交的内容已生效/)
  await expect(page.getByRole('dialog').getByText('4.0')).toBeVisible()
  // Matching against an array checks its length too, so a second rating beside the 4 would fail
  // here.
  expect(platform.data.ratings.where({ memberId: 'member-01', businessType: 9 })).toMatchObject([
    { score: 4 },
  ])
})

test('the same rating once more', async ({ page, open, signIn, line }) => {
  await signIn()
  await open('/match/worksDetail/works-11')
  await page.getByRole('button', { name: '评分' }).click()
  const sheet = page.getByRole('dialog', { name: /作品/ })
  await sheet.getByRole('button', { name: / 5$/ }).nth(3).click()
  await line.loseAnswer(ratingAPI.work)
  await submit(page)
  await expectToast(page, /网络/)
  // Nothing was changed between the two sendings, so there is no difference to report: the member
  // reads of plain success and the sheet closes.
  await submit(page)
  await expectToast(page, '评分成功')
  await expect(sheet).toBeHidden()
})

test('a report on an article is kept once', async ({ page, open, signIn, line, platform }) => {
  await signIn()
  await open('/artical-detail/article-05')
  await page.getByRole('button', { name: '更多' }).first().click()
  await page.getByRole('button', { name: '举报' }).click()
  await page.getByRole('radio').first().click()
  await line.loseAnswer(communityAPI.accuse)
  await submit(page)
  await expectToast(page, /网络/)
  await submit(page)
  await expectToast(page, '举报已提交')
  // Both sendings reached the platform, yet the member has one accusation, not two.
  expect(platform.data.knowledge.accusations.where({ memberId: 'member-01' })).toHaveLength(1)
})

test('answers to a survey', async ({ page, open, signIn, line, platform }) => {
  await signIn()
  await open('/activity/research')
  await page.getByText('食堂满意度小调查').first().click()
  const question = (text: string) => page.locator('article').filter({ hasText: text })
  const often = question('你一周在食堂吃几次午饭').getByRole('radio')
  await often.first().click()
  // '其他' brings a field for words of one's own, which is filled in below.
  for (const name of ['面点', '其他'])
    await question('你最喜欢哪些窗口').getByRole('checkbox', { name }).click()
  await page.getByPlaceholder('补充说明').fill('凉菜')
  // Each tap leaves one aspect less to judge.
  for (let row = 0; row < 3; row++)
    await question('下面这些方面').getByRole('radio', { name: '非常满意' }).click()
  const send = async () => {
    await submit(page)
    // The last question is left open.
    await page.getByRole('button', { name: '确定' }).click()
  }
  // A function, so that the table is read anew at each call, before and after the second sending.
  const answers = () => platform.data.surveys.answers.where({ memberId: 'member-01', surveyId: 'survey-01' })
  await line.loseAnswer(activityAPI.res.submit)
  await send()
  await expectToast(page, /网络/)
  const sent = answers()
  expect(sent).toHaveLength(1)
  // The first choice gives way to the last one, so the second sending differs from what was
  // stored.
  await often.last().click()
  await send()
  await expectToast(page, '先前提交的内容已生效')
  expect(answers()).toEqual(sent)
})

test('the details of a sign-up for an exam', async ({ page, open, signIn, line, platform }) => {
  await signIn()
  await open('/activity/basic/exam/exam-06')
  // The same name serves two steps: the first tap opens the form, the later ones send it. Without
  // exact, longer names that contain '报名' would match too.
  const signUp = () => page.getByRole('button', { name: '报名', exact: true }).click()
  await signUp()
  await page.getByLabel('手机号').fill('13800001234')
  await page.getByLabel('邮箱').fill('linxiao@example.com')
  const reason = page.getByLabel('报名理由')
  await reason.fill('想考')
  await line.loseAnswer(examAPI.exam_signUp)
  await signUp()
  await expectToast(page, /网络/)
  await page.reload()
  // The draft is still there after the reload, so only the reason has to be typed again.
  await expect(page.getByLabel('手机号')).toHaveValue('13800001234')
  await reason.fill('转岗需要')
  await signUp()
  await expectToast(page, /先前提交的内容已生效：.*想考/)
  expect(platform.data.exams.signUps.where({ examId: 'exam-06', memberId: 'member-01' })).toMatchObject([
    { info: { reason: '想考' } },
  ])
})

// Addresses and prize are put in the tables before the sign-in, so the page finds them when it
// opens. Index 0 gets isDefault 1, which makes home the address that is offered first.
test('the address for a prize', async ({ page, open, signIn, line, platform: { data } }) => {
  const [home, office] = ['杭州市滨江区江南大道100号', '杭州市余杭区文一西路8号'].map(
    (recipientAddress, index) =>
      data.shop.addresses.insert({
        memberId: 'member-01',
        recipient: '林晓舟',
        recipientNumber: '13800001234',
        recipientAddress,
        postcode: '',
        isDefault: index ? 0 : 1,
      }),
  )
  const win = data.shop.wins.insert({
    memberId: 'member-01',
    activityId: 'lottery-1',
    prizeId: 'prize-3',
    lotteryPrizeName: '柏岭纪念马克杯',
    source: 1,
    lotteryTime: Date.now(),
    prizeType: 1,
    status: 0,
    isBlank: false,
  })
  await signIn()
  await open(`/exchange/${win.id}`)
  await expect(page.getByText(home!.recipientAddress)).toBeVisible()
  const claim = page.getByRole('button', { name: '兑奖' })
  await line.loseAnswer(lotteryAPI.lotteryExchange)
  await claim.click()
  await expectToast(page, /网络/)
  // The first tap opens the choice of addresses, the second picks the office. Claiming is not
  // tapped again: the page itself goes on to the finished exchange, which still bears the home
  // address.
  await page.getByText(home!.recipientAddress).click()
  await page.getByText(office!.recipientAddress).click()
  await expect(page).toHaveURL(/exchange-detail/)
  await expect(page.getByText(home!.recipientAddress)).toBeVisible()
  expect(data.shop.wins.require(win.id).address).toBe(home!.recipientAddress)
})
