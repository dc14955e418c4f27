/*
 * Walks through the community around experts: subscribing, rewarding, following, muting,
 * reviewing, sharing and editing. The tests act on the page, set rules or contents directly in the
 * platform's data, and read the outcome from the page, the stored records or the calls that the
 * shell has noted. Rules are changed before the page that depends on them is opened. Where two
 * members are concerned, the second has a session of their own.
 */
import { askExpertAPI } from '../../src/api/askBar'
import { expect, expectToast, test } from './fixture'
import { demoPassword } from '../../platform/data/members'

test('points for an expert and for an article move once, and both sides find them', async ({
  page,
  platform,
  open,
  signIn,
  colleague,
}) => {
  const { members } = platform.data
  // These are the platform's own records, not copies, so their points can be read again at the
  // end. The next line keeps the numbers as they were.
  const [linxiao, chensiyuan] = ['member-01', 'member-02'].map(id => members.require(id))
  const before = [linxiao!.points, chensiyuan!.points]
  await signIn()
  // Some platforms keep the answers for those who pay.
  platform.data.answerNext(askExpertAPI.discuss, { items: [], recordCount: 0 })
  await open('/expertDetails/expert-01')
  await expect(page.getByText('暂无数据')).toBeVisible()
  const subscribe = page.getByRole('button', { name: '60积分订阅' })
  const confirm = page.getByRole('button', { name: '确定' })
  await subscribe.click()
  await page.getByPlaceholder('请输入登录密码').fill('wrong')
  await confirm.click()
  await expect(page.getByText('密码错误，请重新输入')).toBeVisible()
  // Puts away the message about the wrong password, so that the subscription can be started again.
  await confirm.click()
  await subscribe.click()
  await page.getByPlaceholder('请输入登录密码').fill(demoPassword)
  await confirm.click()
  await expect(page.getByText('订阅该专家需要60积分')).toBeVisible()
  // A double tap must not pay twice; the sum below would show it.
  await confirm.dblclick()
  await expectToast(page, '订阅成功')
  await expect(page.getByText('已订阅该专家')).toBeVisible()
  // The empty answer was given for one request only. That the notice goes away shows that the
  // answers were asked for again after the subscription.
  await expect(page.getByText('暂无数据')).toBeHidden()
  await open('/profile/mySubscribe')
  await expect(page.getByText('陈思远')).toBeVisible()

  await open('/qDetails/article-05/2')
  const reward = page.getByRole('button', { name: '打赏', exact: true })
  await reward.click()
  await page.getByRole('radio', { name: '10' }).click()
  // Tapped twice like the subscription, and for the same reason.
  await page.getByRole('button', { name: '打赏10积分' }).dblclick()
  await expectToast(page, '打赏成功')
  await reward.click()
  await expectToast(page, /已经打赏过了/)
  // 60 for the subscription and 10 for the reward: one side loses 70, the other gains 70. A
  // payment counted twice would give 80 or 130.
  expect([linxiao!.points, chensiyuan!.points]).toEqual([before[0]! - 70, before[1]! + 70])
  await open('/profile/receivedAndGivenReward?type=given')
  await expect(page.getByText('-10 积分')).toBeVisible()

  const expert = await colleague('chensiyuan')
  await expert.open('/profile/receivedAndGivenReward?type=received')
  await expect(expert.page.getByRole('button', { name: /林晓舟.*\+10 积分/ })).toBeVisible()
  await expert.open('/center/expert/follow/all/all/2')
  await expect(expert.page.getByText('林晓舟')).toBeVisible()
})

test('who follows nobody yet chooses topics and experts, and reads them then', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open('/ask')
  await page.getByRole('tab', { name: '与我相关' }).click()
  const sheet = page.getByRole('dialog')
  await expect(sheet.getByText('关注感兴趣的话题')).toBeVisible()
  await sheet.getByRole('button', { name: '外语角' }).click()
  await sheet.getByRole('button', { name: '下一步' }).click()
  // The expert is chosen beforehand, so finishing without a tap here follows him as well.
  await expect(sheet.getByRole('button', { name: /陈思远/ })).toHaveAttribute('aria-pressed', 'true')
  await sheet.getByRole('button', { name: '完成' }).click()
  await expectToast(page, '关注成功')
  await expect(sheet).toHaveCount(0)
  await expect(page.locator('.entry', { hasText: '换型时间' }).first()).toBeVisible()
  await page.reload()
  await expect(page.locator('.entry').first()).toBeVisible()
  // Checked only after an entry has appeared; before that, the sheet might simply not have come
  // yet.
  await expect(sheet).toHaveCount(0)
})

test('muted members read, like and close; a refused post comes back with its reason', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  // Set before signing in. With showHistory at 1, earlier answers stay readable while new ones are
  // refused.
  platform.data.rules.COMMENT_MUTING = { open: 1, modules: [7], showHistory: 1 }
  await signIn()
  await open('/qDetails/question-01/1')
  const answer = page.getByRole('button', { name: '写回答' })
  // The company's rule may come after the question.
  await expect(answer).toHaveClass(/dimmed/)
  // The button looks dimmed but still takes the tap, because the tap is what tells the member the
  // reason.
  await answer.click()
  await expectToast(page, '禁言中，暂时无法发表内容')
  await page.getByRole('button', { name: '点赞' }).last().click()
  await expectToast(page, '点赞成功')
  await page.getByRole('button', { name: '更多' }).last().click()
  await page.locator('.list-row', { hasText: '关闭' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, '已关闭')

  // The company may hide what was answered before, too.
  const answers = page.getByRole('button', { name: '点赞' })
  await expect(answers).not.toHaveCount(1)
  platform.data.rules.COMMENT_MUTING = { open: 1, modules: [7], showHistory: 0 }
  await open('/qDetails/question-01/1')
  // One like button remains where there were several: the answers are gone and the question stays.
  await expect(answers).toHaveCount(1)

  // Muting has to end before an article can be written. From here on, new posts wait for a review
  // instead.
  platform.data.rules.COMMENT_MUTING = { open: 0 }
  platform.data.rules.COMMENT_REVIEW = 1
  await open('/ask/write/new/article')
  await page.locator('[name=title]').fill('等待审核的文章')
  await page.getByRole('button', { name: '发布' }).click()
  await expectToast(page, '已提交，请等待审核')
  await page.goto('/demo/comments')
  const waiting = page.locator('form', { hasText: '等待审核的文章' })
  await waiting.getByPlaceholder('Reason').fill('请写清楚车间')
  await waiting.getByRole('button', { name: 'Refuse' }).click()

  // A locator is looked up anew at each use, so this one serves both for the list of all posts and
  // for the member's own.
  const refused = page.locator('.entry', { hasText: '等待审核的文章' })
  await open('/ask')
  await expect(refused).toContainText('原因：请写清楚车间')
  await open('/profile/myAskQuestion')
  await page.getByRole('tab', { name: '我的文章' }).click()
  // Without the review, the edited article appears at once and can be liked, which the last check
  // relies on.
  platform.data.rules.COMMENT_REVIEW = 0
  await refused.getByRole('button', { name: '编辑' }).click()
  await page.locator('[name=title]').fill('二车间的新文章')
  await page.getByRole('button', { name: '发布' }).click()
  await expectToast(page, '修改成功')
  await expect(page.locator('.entry', { hasText: '二车间的新文章' })).toContainText('点赞')
})

test('experts are found from a recommendation; who is none hears it on the own expert page', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/recommend/expert')
  await page.getByText('陈思远').click()
  await expect(page).toHaveURL(/expertDetails\/expert-01/)
  await open('/profile/expert')
  await expect(page.getByText('您还不是社区专家')).toBeVisible()
})

test('experts like and share what stands in their centre', async ({ page, open, signIn, inShell }) => {
  // The shell is put in place before signing in, so that the page finds it from its first load. It
  // notes the calls that the page makes, and the test reads them back.
  await inShell()
  await signIn('chensiyuan')
  await open('/center/expert/content/all/all')
  // The row does not say that it is an article; its like does.
  const like = page.waitForRequest(request => Boolean(request.postData()?.includes('objectType')))
  await page.getByRole('button', { name: '点赞' }).first().click()
  // The like was awaited before the tap and is picked out by its body, since the address alone is
  // not checked.
  expect((await like).postData()).toContain('objectType=3')
  await page.getByRole('button', { name: '更多' }).first().click()
  await page.getByText('微信好友').click()
  // Polled, because the tap returns before the call to the shell has to be made. The article's
  // title in it shows that the right entry was shared.
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(window.demoShell.calls)))
    .toContain('换型时间从 46 分钟到 18 分钟')

  // Answers lead to their question.
  await open('/center/expert/discuss/all/all')
  await page.getByRole('button', { name: '更多' }).first().click()
  await page.getByText('微信好友').click()
  // An answer has no page of its own here: the shared link must lead to a question.
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(window.demoShell.calls)))
    .toMatch(/qDetails\/question-/)
})

test('an expert adds a long film to an article, and finds its new title on the own page', async ({
  page,
  open,
  signIn,
  inShell,
}) => {
  await inShell()
  await signIn('chensiyuan')
  await open('/profile/expert')
  await page.getByRole('tab', { name: '文章' }).click()
  await page.getByRole('button', { name: '更多' }).first().click()
  // Matches the address with or without a query, but nothing longer that merely begins alike.
  const standing = page.waitForResponse(/expert\/own(\?|$)/)
  await page.getByRole('button', { name: '编辑', exact: true }).click()
  // Waits until the whole article has arrived. A title typed earlier could be overwritten by the
  // one that is loaded.
  await (await standing).finished()
  await page.getByRole('button', { name: '添加图片或视频' }).click()
  // The film is picked by the shell, not by the browser, so the test checks that the shell was
  // asked to allow long ones.
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(window.demoShell.calls)))
    .toContain('"isLong":true')
  await page.locator('[name=title]').fill('换型时间再减半')
  await page.getByRole('button', { name: '发布' }).click()
  await expect(page.locator('.entry').first()).toContainText('换型时间再减半')
})

test('the document about experts opens', async ({ page, open, signIn }) => {
  await signIn('chensiyuan')
  await open('/center/expert/intelligence')
  await page.getByRole('button', { name: '内部专家管理办法.pdf' }).click()
  // The PDF is drawn by the page itself, so a visible canvas shows that it was opened and not
  // merely linked.
  await expect(page.locator('canvas').first()).toBeVisible()
})

test('a reply that is opened for itself stands below the answer that it belongs to', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const { answers } = platform.data.ask
  // An answer without a discussId belongs directly to a question; a reply carries the id of its
  // answer there. This finds the first answer that has at least one reply, and the test relies on
  // there being one.
  const answer = answers
    .all()
    .find(({ id, discussId }) => !discussId && answers.where({ discussId: id }).length)!
  const [reply] = answers.where({ discussId: answer.id })
  // Both texts are replaced by ones that can be told apart, before the page reads them.
  answer.content = '先断电，再开盖'
  reply!.content = '还要挂牌'
  await signIn()
  // Only the reply's id is in the address, so the page has to find the answer above it by itself.
  await open(`/dDetails/${reply!.id}/4`)
  await expect(page.getByText('先断电，再开盖')).toBeVisible()
  await expect(page.getByText('还要挂牌')).toBeVisible()
})
