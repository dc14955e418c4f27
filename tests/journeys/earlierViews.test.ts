import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'

/** A page of each area, and what it shows. */
const pages = {
  '/home': '学院资讯',
  '/study/course/detail/course-01': '六类常见风险',
  '/study/subject/detail/subject-01': '新员工第一周指南',
  '/knowledge': '员工手册',
  '/artical-detail/article-05': '第一次试讲就冷场，怎么救',
  '/qDetails/question-01/1': '报销单贴错了票据，还能撤回吗？',
  '/activity/exam': '安全生产月知识考试',
  '/activity/research': '食堂满意度小调查',
  '/activity/gensee/live-05': '和三家供应商一起看近来的质量数据。',
  '/match/detail/competition-01': '第六届微课大赛',
  '/class/list/class-01': '结营晚会怎么办，你来定',
  '/integral-mall/index': '兑换榜',
  '/center/learner/points': '累计积分',
  '/profile/mycert': '储备干部班',
  [`/paasrend/${pageIds.books}`]: '招聘七讲',
}

test('a page of each area opens in a web view of 2020', async ({ page, context, signIn, open }) => {
  const errors: string[] = []
  page.on('pageerror', ({ message }) => errors.push(message))
  await context.addInitScript(() => {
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
  })
  await page.goto('/app/wechat/common-auth.html?companyId=nobody&ticket=x&ticketType=2')
  await expect(page).toHaveURL(/company_id=nobody/)
  await signIn()
  for (const [path, text] of Object.entries(pages)) {
    await open(path)
    await expect(page.getByText(text).first(), path).toBeVisible()
  }
  expect(errors).toEqual([])
})
