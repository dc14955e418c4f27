/*
 * Plays a member's journeys while the client's script files fail to arrive. The earlier tests drop
 * or refuse single files with Playwright routes and expect a second try, by the router or by a
 * tap, to mend the page. The later ones sign in or open a form first, then publish a new release
 * under the open page, and only after that take the step that needs further code. This order
 * matters: a release that is published before the page stands would meet a client with nothing old
 * in it.
 */
import type { Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, signInByHand, test, typeAccount } from './fixture'
import { begin, box } from './support/exams'
import { publishNext, publishSlowly } from './support/release'

/** The main roads from the home, each with words of the page that it leads to. */
const roads = {
  studies: {
    '/study/course/detail/course-01': '六类常见风险',
    '/study/subject/detail/subject-01': '新员工第一周指南',
    '/activity/basic/exam/exam-06': '内训师选拔笔试',
    '/exam/practice/index': '产品知识天天练',
    '/activity/research': '食堂满意度小调查',
    '/task/study': '廉洁从业十二问',
    '/game': '闯关赛',
  },
  'what members write and read': {
    '/knowledge': '员工手册',
    '/open-file/file-pdf/1': '1/8',
    '/knowledge-operation': '我的第一本项目笔记',
    '/artical-detail/article-05': '把问题还给学员',
    '/ask': '报销单贴错了票据',
    '/ask/write/new/question': '提问',
    '/qDetails/question-01/1': '报销单贴错了票据',
  },
  'classes, lives and points': {
    '/classdetails/class-01': '今日安排',
    '/class/signup/class-05': '立即购买',
    '/activity/gensee': '产品夜谈',
    '/activity/genseeQN/live-01': '相关任务',
    '/integral-mall/index': '柏岭纪念马克杯',
    '/integral-mall/order/goods-06': '提交订单',
    '/lottery/0/lottery-1': '幸运抽奖季',
  },
  'centres, messages and settings': {
    '/home/profile': '学习宣言',
    '/profile/settings': '退出登录',
    '/home/center': '我的学习',
    '/agency': '待办：新员工训练营',
    '/notice': '别忘了参加《安全生产月知识考试》',
    '/fullSearch/all?id=1': '大家在搜',
    [`/paasrend/${pageIds.loans}`]: '续借',
  },
}

/** Each script that is asked for from now on gets lost once. */
async function loseEachOnce(page: Page) {
  // Holds the addresses that were aborted already, so the second request for the same address gets
  // through. Each call starts with an empty set and thus loses all scripts anew.
  const lost = new Set<string>()
  // Takes a script that lies directly in assets, unless its name begins with "worker":
  // /assets/a-1.js is lost, /assets/worker-1.js and /assets/sub/a.js are not.
  await page.route(/\/assets\/(?!worker)[^/]*\.js$/, route => {
    const address = route.request().url()
    if (lost.has(address)) return route.fallback()
    lost.add(address)
    return route.abort()
  })
  // The caller gets the live set while it is still empty; the route handler fills it later, so its
  // size means something only after the navigation.
  return lost
}

// Makes one test for each area. Its paths run as steps in one signed-in page, so a step has to
// leave no route behind for the next.
for (const [area, pages] of Object.entries(roads))
  test(`${area}: though each script gets lost once, pages open at the second try, without a reload`, async ({
    page,
    open,
    signIn,
  }) => {
    await signIn()
    for (const [path, words] of Object.entries(pages))
      await test.step(path, async () => {
        // Home has to stand before the losses begin, or its own scripts would be lost and the step
        // would fail before the navigation that it is about.
        await open('/home')
        await expect(page.getByText('学院资讯')).toBeVisible()
        const lost = await loseEachOnce(page)
        // Each document has its own time origin. If it is the same at the end of the step, nothing
        // reloaded the page in between.
        const start = await page.evaluate(() => performance.timeOrigin)
        // Turns a failed navigation into false. A rejected push would otherwise make evaluate
        // throw and end the step at the first try.
        const go = () =>
          page.evaluate(
            to =>
              window.lkhVue.$router.push(to).then(
                () => true,
                () => false,
              ),
            path,
          )
        // The second push is made only if the first one gave false; two failures in a row fail the
        // step.
        expect((await go()) || (await go())).toBe(true)
        await expect(page.getByText(words).first()).toBeVisible()
        expect(await page.evaluate(() => performance.timeOrigin)).toBe(start)
        // Without this the step would also pass if no script had been asked for and nothing had
        // been lost.
        expect(lost.size).toBeGreaterThan(0)
        // Also waits for handlers that are still at work, so that none of them reaches into the
        // next step, which opens home again.
        await page.unrouteAll({ behavior: 'wait' })
      })
  })

test('a part that does not come says so, and comes with the next tap', async ({ page, open, signIn }) => {
  await signIn()
  // The part after the dash may be anything, so the pattern still fits when a build gives the file
  // another name ending.
  const parts = /\/ExamPassword-[^/]*\.js$/
  await page.route(parts, route => route.abort())
  await begin({ page, open }, 'exam-03')
  await expect(page.getByText('加载失败，请稍后重试')).toBeVisible()
  // From here the file can be had again; the same pattern that set the route takes it away.
  await page.unroute(parts)
  // The question before the exam has such a button, too.
  await expect(box(page)).toBeHidden()
  await page.getByRole('button', { name: '开始考试' }).click()
  // Either the password field or the question box will do. Both may show at once, and first()
  // keeps the strict locator from failing on two matches.
  await expect(page.getByPlaceholder('请输入口令，最多6位').or(box(page)).first()).toBeVisible()
  await expect(page.getByText('加载失败，请稍后重试')).toHaveCount(0)
})

test('a chart that does not come says so, and comes with the next tap', async ({ page, open, signIn }) => {
  await signIn()
  const engine = /\/graphs-[^/]*\.js$/
  await page.route(engine, route => route.abort())
  await open('/knowledge-map')
  // A locator is looked up anew at each use, so the same one serves for the message being there
  // and for its being gone.
  const lost = page.getByText('加载失败，请稍后重试')
  await expect(lost).toBeVisible()
  await page.unroute(engine)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.locator('.chart canvas').first()).toBeVisible()
  await expect(lost).toHaveCount(0)
})

test('a part whose file never comes leaves the page alone; the next one starts the client anew, once', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  // This route is never taken away: the file answers 404 in all three rounds, also after a restart
  // of the client.
  await page.route(/\/CourseClips-[^/]*\.js$/, route => route.fulfill({ status: 404 }))
  await open('/home')
  let restarts = 0
  // Listens only after home was opened, so the counter is about loads that the client brings about
  // itself.
  page.on('load', () => restarts++)
  for (let round = 0; round < 3; round++) {
    const lost = page.getByText('加载失败，请稍后重试').first()
    // Scrolls 700 pixels further at each attempt and gives the message half a second, until the
    // missing part has come into reach.
    await expect(async () => {
      await page.mouse.move(200, 400)
      await page.mouse.wheel(0, 700)
      await expect(lost).toBeVisible({ timeout: 500 })
    }).toPass()
    // Starts to wait before the tap, as the answer could otherwise pass unseen.
    const isLostAgain = page.waitForResponse(/\/CourseClips-/)
    await page.getByRole('button', { name: '重新加载' }).first().click()
    await isLostAgain
    await expect(lost).toBeVisible()
    // Gives 0, 1 and 1 for rounds 0, 1 and 2: the retry on the spot restarts nothing, the way to
    // another page after round 0 does so once, and later rounds add no more.
    expect(restarts).toBe(Math.min(round, 1))
    await page.getByText('我的', { exact: true }).click()
    await expect(page.getByText('意见反馈')).toBeVisible()
    await page.goBack()
  }
  expect(restarts).toBe(1)
})

test('a tab that met an old server during an update opens pages again once all have the new release', async ({
  page,
  context,
  open,
  signIn,
}) => {
  await page.clock.install()
  await signIn()
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  // Gives back a function that ends the slow release; it gets the locator of what the wanted page
  // has to show in the end.
  const finish = await publishSlowly(context, /\/ExamList-/)
  await page.getByText('考试', { exact: true }).first().click()
  await finish(page.getByText('安全生产月知识考试').first())
})

test('a web view of earlier years opens the wanted page of a new release, too', async ({
  page,
  context,
  open,
  signIn,
}) => {
  // An init script runs in each new document before the page's own scripts, so these two functions
  // are also absent after the new release has loaded. Code that calls them unasked would throw.
  await context.addInitScript(() => {
    Reflect.deleteProperty(AbortSignal, 'timeout')
    Reflect.deleteProperty(window, 'structuredClone')
  })
  await signIn()
  await open('/home')
  await expect(page.getByText('学院资讯')).toBeVisible()
  await publishNext(context)
  await page.getByText('考试', { exact: true }).first().click()
  await expect(page).toHaveURL(/activity\/exam/)
})

// All tests of this block run twice, once for each answer that a server may give for files it no
// longer has. The const assertion keeps the two literal types for publishNext.
for (const instead of ['nothing', 'the start page'] as const)
  test.describe(`a new release, whose server gives ${instead} for the files of the old one`, () => {
    test('comes at the first tap from the home, on the page that was wanted', async ({
      page,
      context,
      open,
      signIn,
    }) => {
      await signIn()
      await open('/home')
      await expect(page.getByText('学院资讯')).toBeVisible()
      await publishNext(context, instead)
      await page.getByText('考试', { exact: true }).first().click()
      await expect(page.getByText('安全生产月知识考试').first()).toBeVisible()
      // The restart must also leave home behind the wanted page, or this button would lead
      // elsewhere.
      await page.getByRole('button', { name: '返回' }).click()
      await expect(page.getByText('学院资讯')).toBeVisible()
    })

    test('signs in from a form that was filled in', async ({ page, context, open }) => {
      await open('/login')
      // The account is typed before the release comes out and not again afterwards, so signing in
      // works only if the input is still there.
      await typeAccount(page)
      await publishNext(context, instead)
      await page.getByRole('checkbox').check()
      await page.getByRole('button', { name: '登录', exact: true }).click()
      await expect(page.getByText('学院资讯')).toBeVisible()
    })

    test('comes before anything is typed into a form that stood open', async ({ page, context, open }) => {
      await open('/login')
      const account = page.getByPlaceholder('请输入账号')
      await expect(account).toBeVisible()
      await publishNext(context, instead)
      // The tap on the field sets off the load, so the wait starts first. Signing in follows after
      // it, as words typed earlier would go down with the old document.
      const isNew = page.waitForEvent('load')
      await account.click()
      await isNew
      await signInByHand(page)
      await expect(page.getByText('学院资讯')).toBeVisible()
    })

    test('shows the result of a practice that is handed in', async ({ page, context, open, signIn }) => {
      await signIn()
      await open('/exam/practice/index')
      await page.getByText('数据分析入门练习').click()
      await page.getByText('左右滑动，切换题目').click()
      await page.getByRole('radio', { name: '饼图' }).click()
      await page.getByRole('button', { name: '确认答案' }).click()
      await page.getByRole('button', { name: '答题卡' }).click()
      // Comes out with one answer given and the answer card open; handing in has to carry that
      // answer over to the result, which shows 1/4.
      await publishNext(context, instead)
      await page.getByRole('button', { name: '交卷' }).click()
      await page.getByRole('button', { name: '确定' }).click()
      await expect(page.getByText('1/4')).toBeVisible()
      await expect(page).toHaveURL(/result/)
    })

    test('keeps what was written into a form', async ({ page, context, open, signIn }) => {
      await signIn()
      await open('/ask/write/new/question')
      await page.locator('[name=title]').fill('钥匙在哪里')
      // They push the next field down.
      await expect(page.getByText('可能已经有答案')).toBeVisible()
      await publishNext(context, instead)
      // The topics are opened after the release, while the title was typed before it. Both have to
      // end up in the same form.
      await page.getByText('最多可添加5个话题').click()
      await page.getByRole('button', { name: '# 安全经验' }).click()
      await page.getByRole('button', { name: '确定' }).click()
      await expect(page.locator('[name=title]')).toHaveValue('钥匙在哪里')
      await page.getByRole('button', { name: '发布' }).click()
      await expect(page.getByText('发布成功')).toBeVisible()
    })

    test('opens a comment with its course behind it', async ({ page, context, open, signIn, platform }) => {
      await signIn()
      await open('/study/course/detail/course-01')
      await page.getByText('评论', { exact: true }).click()
      const { comments, replies } = platform.data.comments
      // A reply knows only its parent comment, and the comment knows the course, so the search
      // goes through the parent to find one that belongs to course-01.
      const reply = replies
        .all()
        .find(({ parentId }) => comments.require(parentId).businessId === 'course-01')!
      const comment = page.getByText(comments.require(reply.parentId).content)
      await expect(comment).toBeVisible()
      await publishNext(context, instead)
      await comment.click()
      await expect(page.getByText(reply.content)).toBeVisible()
      await expect(page).toHaveURL(/comment/)
      await page.getByRole('button', { name: '返回' }).click()
      await expect(page).toHaveURL(/course-01/)
    })
  })
