/*
 * Walks through the community as its members do: writing and publishing articles and films,
 * paying, rewarding, following, commenting, searching and sharing. Actions go through the page,
 * while results are checked both there and in the platform's data, which a test may also change
 * first, for instance to empty a purse or let a sign-in expire. Where two people matter, a
 * colleague gets a page of their own beside the main one. Lost requests, lost answers and a cut
 * network are brought about just before the step they should hit, after the page has loaded.
 */
import { communityAPI } from '../../src/api/knowledgeOperation'
import { compose } from './support/compose'
import { expect, expectPicture, expectToast, signInByHand, tapTooLate, test } from './fixture'

const picture = 'platform/media/covers/news-01.webp'
const table =
  '<table><tbody><tr><td>周次</td><td>内容</td></tr><tr><td>一</td><td>观察</td></tr></tbody></table>'

test('an article survives a killed client, is there once, and reaches those who follow its writer', async ({
  page,
  platform,
  open,
  signIn,
  colleague,
}) => {
  await signIn('chensiyuan')
  await open('/add-article?articleType=0')
  await page.getByRole('textbox', { name: '请输入标题' }).fill('带新人的四周')
  const body = page.getByRole('textbox', { name: '请输入正文' })
  await body.click()
  await page.keyboard.type('第一周只看不动手。')
  // The paste is made by hand, so the test does not depend on the system clipboard. The event has
  // to bubble to reach a listener on a parent of the field, and to be cancelable so that the
  // editor can replace the browser's own insertion.
  await body.evaluate((field, html) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', html)
    field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  }, table)
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加图片或视频' }).click()
  await (await chooser).setFiles(picture)
  // Leaving before the picture stands in the text could leave it out of the draft that is checked
  // further down.
  await expect(body.locator('img[src]')).toBeVisible()
  await page.getByText('选择圈子').click()
  for (const circle of ['读图会', '安全员之家', '内训师俱乐部'])
    await page.getByRole('button', { name: circle }).click()
  // The button counts the chosen circles, so its name is also the check that the three taps took
  // effect.
  await page.getByRole('button', { name: '确定(3)' }).click()
  // The circles have the same names where they are chosen.
  await expect(page.getByRole('textbox', { name: '请输入标题' })).toBeVisible()
  await expect(page.getByText('安全员之家')).toBeVisible()

  // Opening the address anew, without saving or going back, stands for the killed client. The
  // confirmation that follows takes up the draft.
  await open('/add-article?articleType=0')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('textbox', { name: '请输入标题' })).toHaveValue('带新人的四周')
  await expect(body.getByRole('cell', { name: '观察' })).toBeVisible()
  await expect(body.locator('img[src]')).toBeVisible()
  // Two quick taps try to publish twice. The single record found below shows that the second one
  // made no further article.
  await page.getByRole('button', { name: '发布', exact: true }).dblclick()
  await expectToast(page, '发布成功')
  await open('/knowledge-operation')
  await page.getByRole('heading', { name: '带新人的四周' }).click()
  await expect(page.getByRole('cell', { name: '观察' })).toBeVisible()
  const written = platform.data.knowledge.articles.where({ title: '带新人的四周' })
  expect(written).toHaveLength(1)
  expect(written[0]!.circleIds).toHaveLength(3)

  const follower = await colleague('linxiao')
  await follower.open('/knowledge-operation')
  await follower.page.getByRole('tab', { name: '关注' }).click()
  // The article lies in three circles and also comes from a followed writer, yet the feed must
  // list it a single time.
  await expect(follower.page.getByText('带新人的四周')).toHaveCount(1)
})

test('an article without a picture gets a cover from its title, whose words can be moved', async ({
  page,
  platform,
  open,
  signIn,
  line,
}) => {
  await signIn('chensiyuan')
  await open('/add-article?articleType=0')
  await page.getByRole('textbox', { name: '请输入标题' }).fill('夜班也有好风景')
  await page.getByRole('textbox', { name: '请输入正文' }).click()
  await page.keyboard.type('凌晨四点的厂区。')
  const cover = page.getByRole('figure')
  const words = cover.getByText('夜班也有好风景')
  // Mouse positions are relative to the viewport, so the words are scrolled into view before their
  // box is measured. Scrolling later would make the numbers stale.
  await words.scrollIntoViewIfNeeded()
  const before = (await words.boundingBox())!
  await page.mouse.move(before.x + 20, before.y + 10)
  await page.mouse.down()
  // The drag goes from 10 to 50 pixels below the top of the words, hence the 40 expected below:
  // words at 300 end at 340. The four steps send moves in between, as a finger would. A precision
  // of 0 digits allows a difference of less than half a pixel.
  await page.mouse.move(before.x + 20, before.y + 50, { steps: 4 })
  await page.mouse.up()
  expect((await words.boundingBox())!.y).toBeCloseTo(before.y + 40, 0)
  // The answer gets lost: the next tap sends the cover again, and no second article.
  await line.loseAnswer(communityAPI.publish)
  await page.getByRole('button', { name: '发布', exact: true }).click()
  await expectToast(page, /网络/)
  await page.getByRole('button', { name: '发布', exact: true }).click()
  // The message differs from that of a first publication: the platform tells the member that the
  // earlier attempt went through. The record count then confirms that nothing was doubled.
  await expectToast(page, '先前提交的内容已生效')
  const [written, second] = platform.data.knowledge.articles.where({ title: '夜班也有好风景' })
  expect(second).toBeUndefined()
  expect(written!.coverPath).toBeTruthy()
  await open('/knowledge-operation')
  await expectPicture(page.locator(`img[src*="${written!.coverPath}"]`))
})

test('an article whose title was written last has its cover, too', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  await signIn('chensiyuan')
  await open('/add-article?articleType=0')
  await page.getByRole('textbox', { name: '请输入正文' }).click()
  await page.keyboard.type('凌晨四点的厂区。')
  // Filling in the title and publishing at once leaves no pause in which a cover could be made
  // beforehand, so publishing has to wait for it.
  await page.getByRole('textbox', { name: '请输入标题' }).fill('夜班也有好风景')
  await page.getByRole('button', { name: '发布', exact: true }).click()
  const written = () => platform.data.knowledge.articles.where({ title: '夜班也有好风景' })
  // The array pattern also fixes the number of records at one. The poll is needed because nothing
  // on the page is awaited after the tap.
  await expect.poll(written).toMatchObject([{ coverPath: expect.stringContaining('/') }])
})

test('without a network nothing that was typed is lost', async ({ page, context, open, signIn }) => {
  await signIn('chensiyuan')
  await open('/artical-detail/article-05')
  await page.getByRole('button', { name: '说点什么' }).click()
  const comment = page.getByRole('textbox')
  await comment.fill('开场问题很实用')
  // The network is cut after the article and the field are there, so that sending is the step
  // which fails.
  await context.setOffline(true)
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, /网络/)
  // This field is an editable element without a value, so its text is compared.
  await expect(comment).toHaveText('开场问题很实用')
  await context.setOffline(false)

  await open('/knowledge-operation')
  await page.getByRole('button', { name: '发布' }).click()
  await page.getByRole('button', { name: '写文章' }).click()
  const title = page.getByRole('textbox', { name: '请输入标题' })
  await title.fill('没有网络的地下室')
  await context.setOffline(true)
  await page.getByRole('button', { name: '返回' }).click()
  // Confirming on the way out saves the draft. Offline that fails, and the editor has to stay
  // open, since it holds the sole copy of the words.
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, /草稿未能保存/)
  await expect(title).toHaveValue('没有网络的地下室')
  // Whoever stays gets the address back last. Until then, another way back would begin at the page before.
  await expect(page).toHaveURL(/add-article/)
  await context.setOffline(false)
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // The editor's own button has the same name.
  await expect(title).toBeHidden()
  await page.getByRole('button', { name: '发布' }).click()
  await page.getByRole('button', { name: '写文章' }).click()
  // This confirmation takes up the saved draft, which proves that the second way out stored it.
  await page.getByRole('button', { name: '确定' }).click()
  await expect(title).toHaveValue('没有网络的地下室')
})

test('a sign-in that runs out costs no word of an article', async ({ page, platform, open, signIn }) => {
  await signIn('chensiyuan')
  await open('/add-article?articleType=0')
  await page.getByRole('textbox', { name: '请输入标题' }).fill('半篇文章')
  await page.getByRole('textbox', { name: '请输入正文' }).click()
  await page.keyboard.type('写到一半')
  // Thirty days, in milliseconds, are enough for the sign-in to run out while the editor is still
  // open.
  platform.data.clockAhead += 30 * 24 * 3600_000
  await tapTooLate(page.getByRole('button', { name: '发布', exact: true }))
  await signInByHand(page, 'chensiyuan')
  // After the sign-in the client offers the draft again. The same account has to sign in, as
  // another one would not own these words.
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('textbox', { name: '请输入标题' })).toHaveValue('半篇文章')
  await expect(page.getByText('写到一半')).toBeVisible()
})

test.describe('where the platform answers the id of what was published', () => {
  // The option is set for this group alone, so the other tests run without it. With it, the test
  // below expects the client to open the new article by itself after publishing.
  test.use({ extras: true })
  test('a video that does not arrive says so, and can be sent again', async ({
    page,
    context,
    open,
    signIn,
  }) => {
    await signIn('chensiyuan')
    await open('/add-article?articleType=1')
    const title = page.getByRole('textbox', { name: '请输入标题' })
    await title.fill('换型')
    // Each call waits for a new file chooser, and starts waiting before the tap, since an event
    // that fires earlier would be missed.
    const send = async () => {
      const chooser = page.waitForEvent('filechooser')
      await page.getByRole('button', { name: '选择视频' }).click()
      await (await chooser).setFiles('platform/media/video/lesson.mp4')
    }
    await context.setOffline(true)
    await send()
    await expect(page.getByRole('alert')).toContainText('上传失败')
    await expect(title).toHaveValue('换型')
    await context.setOffline(false)
    // The same film is chosen again in the same editor. The cover button appears once the upload
    // has succeeded, so publishing waits for it.
    await send()
    await expect(page.getByRole('button', { name: '设置封面' })).toBeVisible()
    await page.getByRole('button', { name: '发布', exact: true }).click()
    await expect(page.getByRole('heading', { name: '换型' })).toBeVisible()
  })
})

test('a column opens for its price; who cannot pay it hears why', async ({
  page,
  platform,
  open,
  signIn,
  colleague,
}) => {
  const hidden = '十二个开场问题'
  // The first tap opens a dialog whose button has the same name, so the second tap has to be
  // looked for inside the dialog.
  const subscribe = async (phone: typeof page) => {
    await phone.getByRole('button', { name: '9.9学币 订阅' }).click()
    await phone.getByRole('dialog').getByRole('button', { name: '9.9学币 订阅' }).click()
  }
  const poor = await colleague('wangyutong')
  const { shop, members } = platform.data
  const member = members.where({ name: 'wangyutong' })[0]!
  // Amounts are kept in hundredths, as the 150 for a reward of 1.5 shows. Trading away the whole
  // balance but 100 leaves one coin, too little for the price of 9.9.
  shop.trade(member, { type: 2, tradeType: 1, tradeAmount: shop.coinsOf(member) - 100, txt: '' })
  const answers: string[] = []
  // The listener is attached before the page is opened, so the first answers are collected, too. A
  // body may no longer be readable once the page has moved on, and counts as empty then.
  poor.page.on('response', async answer => {
    if (/json/.test(answer.headers()['content-type'] ?? '')) answers.push(await answer.text().catch(() => ''))
  })
  await poor.open('/artical-detail/article-05')
  await subscribe(poor.page)
  await expectToast(poor.page, '学币不足')
  await expect(poor.page.getByRole('button', { name: '9.9学币 订阅' })).toBeVisible()
  // It is not enough that the paid text is out of sight: it must not have been sent to this member
  // in the JSON answers at all.
  expect(answers.join()).not.toContain(hidden)

  await signIn()
  await open('/artical-detail/article-05')
  await subscribe(page)
  await expect(page.getByText(hidden)).toBeVisible()
})

test('a reward is the amount that was typed, or none', async ({ page, platform, open, signIn }) => {
  await signIn()
  await open('/artical-detail/article-01')
  await page.getByRole('button', { name: '打赏' }).click()
  // The space in the pattern tells the button that names an amount from the plain one that opened
  // the choice.
  const give = page.getByRole('button', { name: /^打赏 / })
  // Text with a unit must not be read as 5. It disables the button instead, and the next value
  // shows that a decimal amount is accepted.
  await page.getByPlaceholder('其他数额').fill('5元')
  await expect(give).toBeDisabled()
  await page.getByPlaceholder('其他数额').fill('1.5')
  await give.click()
  await expectToast(page, '打赏成功')
  expect(platform.data.knowledge.rewards.all().at(-1)).toMatchObject({ amount: 150 })
})

test('one film of the feed plays at a time, and goes on in its article', async ({ page, open, signIn }) => {
  await signIn()
  await open('/knowledge-operation')
  const card = page.locator('[data-media]').first()
  await card.scrollIntoViewIfNeeded()
  // The wheel acts on what lies under the pointer, so the pointer is first moved over the feed.
  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, 150)
  // Counts the films that are not paused across the whole page, so a second one playing along
  // would show up as 2.
  const playing = () =>
    page.evaluate(() => [...document.querySelectorAll('video')].filter(({ paused }) => !paused).length)
  await expect.poll(playing).toBe(1)
  const second = () =>
    page
      .locator('video')
      .first()
      .evaluate((film: HTMLVideoElement) => film.currentTime)
  await expect.poll(second).toBeGreaterThan(2)
  // The title is read from the card that holds a film, and serves to find the same article again
  // after the way back.
  const title = await page
    .locator('article', { has: page.locator('video') })
    .first()
    .getByRole('heading')
    .innerText()
  await page.getByRole('heading', { name: title }).click()
  await expect(page).toHaveURL(/artical-detail/)
  await expect.poll(second).toBeGreaterThan(2)
  await page.getByRole('button', { name: '说点什么' }).click()
  await page.getByRole('textbox').fill('拍得清楚')
  await page.getByRole('button', { name: '发送' }).click()
  // Until they are sent, the words stand in the field.
  await expect(page.getByRole('textbox')).toHaveText('')
  await expect(page.getByText('拍得清楚')).toBeVisible()
  await page.goBack()
  // The way back has closed the comments alone, and the address comes back after them.
  await expect(page.getByRole('textbox')).toBeHidden()
  await expect(page).toHaveURL(/artical-detail/)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('heading', { name: title })).toBeInViewport()
  // The card in the feed has to count the comment that was sent from within the article.
  await expect(page.locator('article', { hasText: title })).toContainText('1评论')
})

test('a shared article opens in another browser, after the sign-in', async ({ page, platform }) => {
  // The shared address belongs to a page of its own and is visited without a sign-in. The form
  // comes first, and the article named in the address has to be remembered until the member has
  // signed in.
  await page.goto('/app/share/#/knowledge-operation-share?id=article-01&type=14')
  await expect(page.getByRole('button', { name: '登录', exact: true })).toBeVisible()
  await page.getByPlaceholder('请输入账号').fill('linxiao')
  await page.getByPlaceholder('请输入密码').fill('Bailing@2026')
  await page.getByRole('checkbox').check()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(
    page.getByRole('heading', { name: platform.data.knowledge.articles.require('article-01').title }),
  ).toBeVisible()
})

test('the search of the community finds its articles', async ({ page, open, signIn }) => {
  await signIn()
  await open('/knowledge-operation')
  await page.getByRole('button', { name: '搜索' }).click()
  await page.getByRole('searchbox').fill('焊缝')
  await page.keyboard.press('Enter')
  await page.getByText('焊缝为什么会咬边').click()
  await expect(page.getByRole('heading', { name: '焊缝为什么会咬边' })).toBeVisible()
})

test('a closed community says so at each of its doors', async ({ page, platform, open, signIn }) => {
  await signIn()
  // A company that never said so has not closed it.
  delete platform.data.rules.KNOWLEDGE_OPERATION_CONFIG
  await open('/knowledge-operation')
  await expect(page.locator('article').first()).toBeVisible()
  // The rule changes while the member is signed in, so the doors have to go by the present rule
  // and not by what an earlier visit found.
  platform.data.rules.KNOWLEDGE_OPERATION_CONFIG = { knowledgeOpenStatus: 0 }
  for (const door of ['/knowledge-operation', '/home/knowledge-operation']) {
    await open(door)
    await expect(page.getByText('知识社区暂未开放')).toBeVisible()
  }
})

test('the learning map tells what belongs to a node, and leads there', async ({ page, open, signIn }) => {
  await signIn('chensiyuan')
  // The wait begins before the map is opened, as the answer could otherwise arrive unnoticed.
  const unfolded = page.waitForResponse(/my-course-list/)
  await open('/knowledge-map')
  await unfolded
  const map = page.getByRole('img', { name: '学习地图' })
  // The member stays in the middle while their courses unfold above the first node.
  await expect(async () => {
    // The box is measured anew at each try, because the map moves while it unfolds. The click goes
    // 120 pixels above the middle: on a map of 400 by 600 that is the point 200, 180.
    const { width, height } = (await map.boundingBox())!
    await map.click({ position: { x: width / 2, y: height / 2 - 120 } })
    await expect(page.getByRole('heading', { name: '学习内容' })).toBeVisible({ timeout: 500 })
  }).toPass()
  await page.getByRole('button', { name: /从骨干到主管/ }).click()
  await expect(page).toHaveURL(/study\/course/)
})

test('a member follows, subscribes once, and reads what a sharer publishes, with what the records tell', async ({
  page,
  platform,
  open,
  signIn,
  colleague,
  line,
}) => {
  await signIn()
  await open('/knowledge-operation')
  await page.getByRole('tab', { name: '关注' }).click()
  await page.getByRole('button', { name: '圈子' }).click()
  const circle = page.getByRole('button', { name: '机械臂爱好者' })
  await expect(page.getByRole('button', { name: '已关注' })).toHaveCount(2)
  await circle.click()
  await expect(page.getByText('一起给它编新动作')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(circle).toBeVisible()
  await page.getByRole('tab', { name: '分享者' }).click()
  await page.getByText('陈思远').click()
  // The rows of the list have the same button.
  await expect(page.getByRole('button', { name: '分享者资料' })).toBeVisible()
  // The locator is evaluated at each use, so it serves for this page, for its state after
  // following again, and for the topic's page further down.
  const follow = page.getByRole('button', { name: '已关注' })
  await follow.click()
  await expectToast(page, '已取消关注')
  const { follows, subscriptions } = platform.data.knowledge
  const sharer = { memberId: 'member-01', businessId: 'sharer-member-02' }
  // Reading the platform's data does not wait for anything, so it comes after the message or the
  // button that shows the change is done.
  expect(follows.where(sharer)).toHaveLength(0)
  await page.getByRole('button', { name: '关注', exact: true }).click()
  await expect(follow).toBeVisible()
  expect(follows.where(sharer)).toHaveLength(1)
  // The topic's page must show the follow as well, though it was made on the sharer's page.
  await open('/topic-detail-page?id=topic-01')
  await expect(follow).toBeVisible()

  // The line is cut right after the payment: what was paid for stays so.
  await open('/artical-detail/article-05')
  const pay = page.getByRole('button', { name: '9.9学币 订阅' })
  await expect(pay).toBeVisible()
  // Set after the pay button is visible: the page's first request for the article would otherwise
  // be the one that gets lost. This way it hits the reload that follows the payment.
  await line.loseRequest(communityAPI.detail)
  await pay.click()
  await page.getByRole('dialog').getByRole('button', { name: '9.9学币 订阅' }).click()
  await expectToast(page, '订阅成功')
  await expectToast(page, /网络/)
  // No dialog is confirmed this time. The article is already paid for, so the tap fetches its
  // text, and the single subscription found below shows that it was not bought again.
  await pay.click()
  await expect(page.getByText('十二个开场问题')).toBeVisible()
  // The article was bought through its column, so the column's own page has to show the
  // subscription, too.
  await open('/special-columns-detail?id=column-2')
  await expect(page.getByText('已订阅')).toBeVisible()
  await expect(pay).toBeHidden()
  expect(subscriptions.where({ businessId: 'column-2' })).toHaveLength(1)

  const writer = await colleague('chensiyuan')
  await writer.open('/knowledge-operation')
  await writer.page.getByRole('button', { name: '发布' }).click()
  await writer.page.getByRole('button', { name: '写文章' }).click()
  await writer.page.getByRole('textbox', { name: '请输入标题' }).fill('备课从提问开始')
  await writer.page.getByRole('textbox', { name: '请输入正文' }).click()
  await writer.page.keyboard.type('先问三个人。')
  await writer.page.getByRole('button', { name: '发布', exact: true }).click()
  await expectToast(writer.page, '发布成功')
  await expect(writer.page.getByRole('heading', { name: '备课从提问开始' })).toBeVisible()
  expect(platform.data.knowledge.articles.where({ title: '备课从提问开始' })).toHaveLength(1)

  await open('/knowledge-operation')
  await page.getByRole('tab', { name: '关注' }).click()
  // The sharer was unfollowed and followed again above, so finding the article under this tab
  // shows that the renewed follow counts.
  await page.getByRole('heading', { name: '备课从提问开始' }).click()
  await expect(page.getByText('先问三个人。')).toBeVisible()
})

test('pasted lines stay lines in a comment, and a word that is composed behind them stands as chosen', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/artical-detail/article-05')
  await page.getByRole('button', { name: '说点什么' }).click()
  const comment = page.getByRole('textbox')
  // The field is focused first, so that the paste and the composition after it have a caret to
  // work at. Plain text is offered, as the test is about its line break.
  await comment.evaluate(field => {
    field.focus()
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/plain', '第一行\n第二行')
    field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  })
  // The word is spelt in Latin letters and settled as two characters. The letters must not remain
  // beside them, which the search for the finished line checks.
  await compose(page, 'haode', '好的')
  await page.getByRole('button', { name: '发送' }).click()
  // The field has a line with the same words.
  await expect(comment).toBeEmpty()
  const sent = page.getByText('第二行好的')
  await expect(sent).toBeVisible()
  // The search by text treats a line break like a space, so the break has to be compared
  // separately. innerText gives the lines as they are laid out.
  expect(await sent.innerText()).toBe('第一行\n第二行好的')
})
