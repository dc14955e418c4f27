/*
 * Drives the app's pages in a browser while one chosen question is refused, lost, held back or
 * left open, and checks what the page then shows, saves or offers. Records are put in or looked up
 * in the tables of `platform.data`, a member signs in, and the failure is arranged ahead of the
 * step that asks the question. What was saved is then read from those tables or from the page
 * itself. The table near the end yields one test for each of its rows, on pages that must open
 * without an answer.
 */
import { activityAPI } from '../../src/api/activity'
import { askBarAPI, askExpertAPI } from '../../src/api/askBar'
import { courseAPI } from '../../src/api/courseStudy'
import { orderApi } from '../../src/api/integral-mall'
import { communityAPI } from '../../src/api/knowledgeOperation'
import { liveAPI } from '../../src/api/live'
import { matchAPI } from '../../src/api/match'
import { newsAPI } from '../../src/api/news'
import { paymentAPI } from '../../src/api/payments'
import { profileAPI } from '../../src/api/profile'
import { systemAPI } from '../../src/api/system'
import { trainingAPI } from '../../src/api/training'
import { Refusal } from '../../platform/core/exchange'
import { expect, expectToast, test } from './fixture'

// What a service did not answer is unknown, and never "none": no save, deletion or payment goes by it.

const down = () => new Refusal(3, 'down', 500)

test('a draft that could not be read is not written over', async ({ page, platform, open, signIn }) => {
  const { data } = platform
  const { drafts } = data.knowledge
  const draft = { shareId: 'sharer-member-02', title: '安全月总结', content: '<p>写了一个下午的长文</p>' }
  // The draft lies in the table before the page opens, so there is something to lose. The cast
  // lets a row through that isn't typed as a whole record.
  drafts.insert({ introduction: '', topics: '[]', knowledgeIds: '', ...draft } as never)
  await signIn('chensiyuan')
  // Set before the page opens, so it is the page's first look for a draft that fails. The editor
  // then starts empty, which must not be taken for a member without a draft.
  data.failNext(communityAPI.draft, down())
  await open('/add-article?articleType=0')
  await page.getByRole('textbox', { name: '请输入正文' }).click()
  await page.keyboard.type('刚写的一句')
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // The stored draft has come to light on the way out, and the member is asked about it instead of
  // losing it.
  await expect(page.getByText('有未完成的草稿，继续编辑吗?')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).not.toHaveURL(/add-article/)
  const [stored] = drafts.where({ shareId: draft.shareId })
  // Both texts have to be there, the stored one first and the new sentence after it. The `s` flag
  // lets the dot match line breaks too, should the editor put one between the paragraphs.
  expect(stored).toMatchObject({ title: '安全月总结', content: expect.stringMatching(/长文.*刚写的一句/s) })
})

test('the topics of an expert are chosen once they are known', async ({ page, platform, open, signIn }) => {
  await signIn('chensiyuan')
  // The refusal is used up by one request, so the tap on the retry button below gets the real
  // topics.
  platform.data.failNext(askExpertAPI.expertTopicList, down())
  await open('/profile/expert/topics')
  const retry = page.getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  // Without the topics already held, a choice handed in now could not take them into account, so
  // the page offers the retry alone.
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  await retry.click()
  const chosen = page.getByRole('button', { name: /^已选话题/ })
  await expect(chosen).toHaveText('已选话题（3）')

  // Whoever has unselected them all finds none of them on the search page.
  for (let left = 3; left; left--) {
    // The locator is looked up anew for each tap. A tapped button is no longer pressed, so
    // `first()` finds the next one, and the count goes from 3 to 2, 1 and 0.
    await page.locator('button[aria-pressed=true]').first().click()
    await expect(chosen).toHaveText(`已选话题（${left - 1}）`)
  }
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(page).toHaveURL(/search/)
  await expect(chosen).toHaveText('已选话题（0）')
  // An empty choice is a choice as well: going back must not fill it up again from what is stored.
  await page.goBack()
  await expect(chosen).toHaveText('已选话题（0）')
  // Nothing was submitted, so a fresh opening shows the three stored topics again.
  await open('/profile/expert/topics')
  await expect(chosen).toHaveText('已选话题（3）')
})

test('personal data that is saved together is read before, whatever failed', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  // This is the stored record and no copy made here, so the last line of the test can read from it
  // what the page has saved.
  const member = platform.data.members.where({ name: 'linxiao' })[0]!
  await signIn()
  await open(`/profile/info/${member.id}`)
  const sheet = page.getByRole('dialog').filter({ hasText: '学习宣言' })
  await page.getByRole('button', { name: '学习宣言' }).click()
  await sheet.getByRole('textbox').fill('新的一句话')
  // Set after the page and the sheet have opened, so the refusal meets a reading that belongs to
  // the saving and not the one that fills the page.
  platform.data.failNext(profileAPI.selfMessage, down())
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(sheet).toBeHidden()
  // The wait begins before the tap, since the event could otherwise pass before anybody listens.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '头像' }).click()
  await (await chooser).setFiles('platform/media/people/07.webp')
  await expectToast(page, '保存成功')
  await expect(page.getByRole('button', { name: '头像' }).locator('img')).toHaveAttribute('src', /files\//)
  // The picture was saved after the sentence. Had it been sent along with the personal data as
  // first read, the old sentence would be back here.
  expect(member.summary).toBe('新的一句话')
})

test('a live that is changed keeps its kind and its description', async ({
  page,
  platform,
  open,
  signIn,
  line,
}) => {
  const { lives } = platform.data
  lives.supplier = 3
  const live = lives.table.all()[0]!
  const kept = { description: '只听声音也能学', liveMode: 2 as const, shareScope: 1 }
  // The start is 86,400,000 ms ahead, which is one day, so the live has not begun when it is
  // edited.
  const own = { creatorId: 'member-02', startTime: Date.now() + 86_400_000 }
  // The stored record is altered in place, so `live` also shows what the form writes to it later.
  Object.assign(live, kept, own, { subject: '语音课', vendor: 'vhall' })
  await signIn('chensiyuan')
  // The request has to be lost on the first opening, which is why this comes before `open`. The
  // form is reached by the retry button.
  await line.loseRequest(liveAPI.supplier)
  await open(`/live/apply/edit?id=${live.id}`)
  await page.getByRole('button', { name: '重新加载' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page).not.toHaveURL(/live\/apply/)
  // Compares the three kept fields and no others. The form was submitted untouched, so a default
  // in place of one of them would show here.
  expect(live).toMatchObject(kept)
})

test('a sign-in that was used stays as it is; a second change starts from the first', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const { data } = platform
  const { signs, signIns } = data.training
  await signIn('wangyutong')
  const [used, next] = ['今日签到', '参观集合签到'].map(name => signs.where({ name })[0]!)
  // One member's record is enough to make the first sign a used one.
  signIns.insert({ signId: used!.id, memberId: 'member-01', isLate: false, time: used!.startTime } as never)
  // The page can't tell from the counts that the sign was used, and still the tap on its menu must
  // be turned down.
  data.failNext(trainingAPI.signStudentCounts, down())
  await open('/class/teacher/signs/class-01')
  // Finds the menu by the name on the card, so a caller has to pass the name that the list shows
  // at that moment.
  const menuOf = (name: string) =>
    page.getByRole('article').filter({ hasText: name }).getByRole('button', { name: '更多' })
  await menuOf(used!.name).click()
  await expectToast(page, '签到已开始且有记录，不能修改或删除')

  // Other dialogs may be open as well, so the form is recognised by its field for the place.
  const form = page.getByRole('dialog').filter({ has: page.locator('[name=place]') })
  const change = async (name: string, field: string, text: string) => {
    await menuOf(name).click()
    await page.getByRole('button', { name: '编辑' }).click()
    await form.locator(`[name=${field}]`).fill(text)
    // The list cannot be read once it is saved.
    data.failNext(trainingAPI.signs, down())
    await form.getByRole('button', { name: '保存' }).click()
    await expect(form).toBeHidden()
  }
  await change(next!.name, 'place', '二号楼 505')
  // The list could not be read after the first change, so the page has to remember the new place
  // by itself. If the second form started from the old list, saving the name would put the old
  // place back.
  await change(next!.name, 'name', '参观点名')
  expect(signs.require(next!.id)).toMatchObject({ name: '参观点名', place: '二号楼 505' })
})

test('nobody who subscribes is asked to pay again', async ({ page, platform, open, signIn, line }) => {
  const { subscriptions } = platform.data.knowledge
  await signIn()
  platform.data.failNext(communityAPI.ownColumns, down())
  await open('/special-columns-detail?id=column-2')
  const subscribe = page.getByRole('button', { name: /订阅/ })
  // The subscription is added after the page has opened, so the button still offers one. It runs
  // for 1e9 ms, about eleven and a half days, and is valid when the button is tapped.
  subscriptions.insert({ memberId: 'member-01', businessId: 'column-2', until: Date.now() + 1e9 } as never)
  await subscribe.click()
  await expect(page.getByText('已订阅')).toBeVisible()
  // The tap has to learn of the subscription before it offers a payment, so no dialog may be left
  // open.
  await expect(page.getByRole('dialog')).toBeHidden()
  void line
})

test('goods go to the address as it was corrected', async ({ page, platform, open, signIn }) => {
  const { data } = platform
  await signIn()
  const before = {
    recipient: '林晓',
    recipientNumber: '13800000001',
    recipientAddress: '旧街 1 号',
    postcode: '',
  }
  data.shop.addresses.insert({ ...before, memberId: 'member-01', isDefault: 0 } as never)
  await open('/integral-mall/detail/goods-06')
  await page.getByRole('button', { name: '立即兑换' }).click()
  await page.getByRole('link', { name: '选择收货地址' }).click()
  await page.getByRole('button', { name: '编辑' }).click()
  await page.getByLabel('详细地址').fill('新街 88 号')
  // Set while the address is being edited, so it is the list read after the saving that fails, not
  // the one the address was picked from.
  data.failNext(orderApi.addressList, down())
  await page.getByRole('button', { name: '保存' }).click()
  // The corrected street must be on offer though the list was not read again. A page that fell
  // back on its old list would still show 旧街 1 号.
  await page.getByRole('button', { name: /新街 88 号/ }).click()
  await expect(page.getByLabel('备注')).toBeVisible()
  await expect(page.getByText('新街 88 号')).toBeVisible()
})

test('a kept document is not kept a second time', async ({ page, platform, open, signIn }) => {
  const { data } = platform
  await signIn()
  await open('/knowledge/detail/document-02')
  const heart = page.getByRole('button', { name: '收藏' })
  await heart.click()
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  data.failNext(courseAPI.systemCollectUrl, down())
  await open('/knowledge/detail/document-02')
  // The heart is empty since nothing is known, though the document is kept. The next tap therefore
  // asks for something that is already so.
  await expect(heart).toHaveAttribute('aria-pressed', 'false')
  await heart.click()
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  // If the tap before had switched the stored state over, the document would no longer be kept,
  // and this one would keep it instead of reporting 取消.
  await heart.click()
  await expectToast(page, /取消/)
  await expect(heart).toHaveAttribute('aria-pressed', 'false')
})

test('a late answer about a topic takes back nothing that was tapped meanwhile', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  // Held from before the page opens until `answer()` is called, so both taps fall in between.
  const answer = await line.holdAnswer(askBarAPI.topicSquareIsAttentionUrl)
  await open('/topicDetails/topic-01')
  const follow = page.locator('header .topic').getByRole('button')
  // It is followed already, and so it stays.
  await follow.click()
  await expect(follow).toHaveText('已关注')
  await follow.click()
  await expect(follow).toHaveText('关注')
  // The wait is set up before the answer is let go, or the response could be over before anyone
  // looks for it.
  const answered = page.waitForResponse(`**/${askBarAPI.topicSquareIsAttentionUrl}*`)
  answer()
  await answered
  // The answer speaks of the time before both taps, so it must not bring 已关注 back.
  await expect(follow).toHaveText('关注')
})

/** Pages with a question beside their own record, and what shows of them though nobody ever answers that. */
const silent: [path: string, question: string, shown: string][] = [
  ['/activity', activityAPI.centre.surveys, '[data-group]'],
  ['/class/signup/class-06', paymentAPI.goodsPrice, 'text=报名'],
  ['/game', systemAPI.getRule, 'text=闯关赛'],
  ['/home/new', newsAPI.categoryList, 'text=三位同事获评年度金牌讲师'],
  ['/integral-mall/order/goods-06', orderApi.pickupStationList, 'text=提交订单'],
  ['/knowledge-operation', communityAPI.engineSwitch, 'article'],
  ['/match/worksDetail/works-11', matchAPI.matchProcessIds, 'text=评分'],
  ['/profile/learn-time', systemAPI.serviceTime, 'text=本月'],
  ['/study/course/detail/course-01', paymentAPI.goodsPrice, 'text=第二章'],
  ['/study/course/detail/course-01', systemAPI.getRule, 'text=第二章'],
  ['/study/course/index', courseAPI.listProgress, '.card.row'],
]
// The title names the path and the question, because one course page stands in the table twice
// with different questions and titles have to differ within a file.
for (const [path, question, shown] of silent)
  test(`${path} opens though ${question} is never answered`, async ({ page, open, signIn }) => {
    // No request is given up by itself: a page that waits for this one never shows.
    await page.addInitScript(() =>
      Object.defineProperty(XMLHttpRequest.prototype, 'timeout', { get: () => 0, set() {} }),
    )
    // A handler that neither answers, passes on nor aborts leaves the request open for good. The
    // two patterns cover the question with a query string and without one, and both stand before
    // the page opens.
    await page.route(`**/${question}?*`, () => undefined)
    await page.route(`**/${question}`, () => undefined)
    await signIn()
    await open(path)
    await expect(page.locator(shown).first()).toBeVisible()
  })
