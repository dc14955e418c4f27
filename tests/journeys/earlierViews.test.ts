/*
 * Opens three groups of pages in a browser stripped of many newer JavaScript functions, and
 * expects a known text on each page and no uncaught error. The table of paths and texts yields one
 * test for each of its groups. The functions are deleted by an init script of the browser context,
 * so they are gone in each document before the client's own code runs. Each test then signs in
 * once and walks through its group in the same page.
 */
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, signInByHand, test } from './fixture'

/** A page of each area, and what it shows. */
const areas = {
  'the sign-in, the home and what is studied': {
    '/home': '学院资讯',
    '/business-home?id=branch-1': '车间推荐',
    '/news/news/0/0': '节能改造一年',
    '/fullSearch/all?id=1': '大家在搜',
    '/study/course/detail/course-01': '六类常见风险',
    '/study/subject/detail/subject-01': '新员工第一周指南',
    '/task/study': '按截止时间',
    '/knowledge': '员工手册',
    '/profile/jobs/job': '我的岗位',
    '/activity/gensee/live-05': '和三家供应商一起看近来的质量数据。',
  },
  'activities and communities': {
    '/activity/exam': '安全生产月知识考试',
    '/exam/practice/index': '数据分析入门练习',
    '/activity/research': '食堂满意度小调查',
    '/game': '闯关赛',
    '/match/detail/competition-01': '第六届微课大赛',
    '/class/list/class-01': '结营晚会怎么办，你来定',
    '/classroom-book': '待审核',
    '/artical-detail/article-05': '第一次试讲就冷场，怎么救',
    '/qDetails/question-01/1': '报销单贴错了票据，还能撤回吗？',
    '/recommend/expert': '把看板做到一眼能懂',
  },
  'what members have, and configured pages': {
    '/message': '@我的',
    '/integral-mall/index': '兑换榜',
    '/lottery/0/lottery-1': '中奖名单',
    '/knowledge-pay/my-coin': '当前余额',
    '/center/learner/points': '累计积分',
    '/rank': '近三个月',
    '/dashIndex/board-1': '累计学习人次',
    '/profile/mycert': '外部证书',
    '/profile/download': '还没有下载内容',
    [`/paasrend/${pageIds.books}`]: '招聘七讲',
  },
}

test.beforeEach(({ context }) =>
  context.addInitScript(() => {
    // Each name is listed with the objects that own it, because deleting it from an object that
    // merely inherits it changes nothing. That is why `at` needs the prototype shared by all typed
    // arrays, reached here through Int8Array.
    const later = {
      at: [Array.prototype, String.prototype, Object.getPrototypeOf(Int8Array.prototype)],
      findLast: [Array.prototype],
      findLastIndex: [Array.prototype],
      toReversed: [Array.prototype],
      toSorted: [Array.prototype],
      toSpliced: [Array.prototype],
      with: [Array.prototype],
      hasOwn: [Object],
      groupBy: [Object],
      withResolvers: [Promise],
      any: [AbortSignal],
      timeout: [AbortSignal],
      randomUUID: [Crypto.prototype],
      roundRect: [CanvasRenderingContext2D.prototype],
      structuredClone: [window],
    }
    for (const [name, places] of Object.entries(later))
      for (const place of places) Reflect.deleteProperty(place, name)
  }),
)

for (const [name, pages] of Object.entries(areas))
  test(`a web view of 2020 shows ${name}`, async ({ page, open }) => {
    // The listener is in place before the first navigation, so an error during the sign-in fails
    // the test as well as one on a listed page.
    const errors: string[] = []
    page.on('pageerror', ({ message }) => errors.push(message))
    await page.goto('/app/wechat/common-auth.html?companyId=nobody&ticket=x&ticketType=2')
    await expect(page).toHaveURL(/company_id=nobody/)
    await open('/login')
    await signInByHand(page, 'chensiyuan')
    await expect(page).toHaveURL(/home/)
    for (const [path, text] of Object.entries(pages)) {
      await open(path)
      // The path is passed as the message, so a failure names the page it happened on.
      await expect(page.getByText(text).first(), path).toBeVisible()
    }
    expect(errors).toEqual([])
  })
