/*
 * Follows members and visitors through the course lists: filtering by category and topic, sorting,
 * coming back from a course, losing a page of rows and previewing without an account. Rows and
 * filter tabs are found through the two small helpers. Expected names and numbers are mostly read
 * from platform.data, and some tests change its records or rules before the page asks for them.
 * Several waits exist because the company's rules arrive after the first rows and change the
 * controls above the list.
 */
import type { Page } from '@playwright/test'
import { expect, expectToast, test } from './fixture'

const rows = (page: Page) => page.locator('.card.row')
/**
 * The exact match matters, since 全部 would otherwise also find 全部课程.
 */
const tab = (page: Page, name: string) =>
  page.locator('.filter-bar').getByRole('button', { name, exact: true })

test('a category three levels down, then a topic: the rows and the tabs follow', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/home/course')
  await tab(page, '全部课程').click()
  await page.getByRole('button', { name: '安全与质量' }).click()
  await page.getByRole('radio', { name: '现场防护' }).click()
  // A list of patterns asks for just these rows in this order, so it also shows that the other
  // courses are gone.
  await expect(rows(page)).toHaveText([/搬运不伤腰/, /进入车间前的安全必修课/])
  await expect(tab(page, '现场防护')).toBeVisible()

  // The fourth level stands as tabs above the list.
  await page.getByRole('tab', { name: '防护用品' }).click()
  await expect(rows(page)).toHaveText([/进入车间前的安全必修课/])
  await expect(tab(page, '防护用品')).toBeVisible()
  // This 全部 belongs to the fourth level alone. It lifts 防护用品 and leaves the category one level up,
  // 现场防护, in force.
  await page.getByRole('tab', { name: '全部', exact: true }).click()
  await expect(tab(page, '现场防护')).toBeVisible()

  await tab(page, '全部').click()
  await page.getByRole('radio', { name: '生活健康' }).click()
  await page.getByRole('radio', { name: '职场健康' }).click()
  // The topic narrows the category instead of replacing it: of the two rows seen under 现场防护 one is
  // left.
  await expect(rows(page)).toHaveText([/搬运不伤腰/])
  await expect(tab(page, '职场健康')).toBeVisible()

  // Without paid content there is nothing to sort by price, and the order has its own tab.
  await expect(page.getByRole('button', { name: '会员专享' })).toBeVisible()
  // The changed rule takes effect when the page asks for it, hence the list is opened anew.
  platform.data.rules.KNOWLEDGE_OPERATION_PAY_CONFIG = { paySwitch: 0 }
  await open('/home/course')
  await tab(page, '最新').click()
  await page.getByRole('radio', { name: '最热' }).click()
  await expect(tab(page, '最热')).toBeVisible()
  // The expected course is worked out from the data, so the test still holds when the visits of
  // the courses are different.
  const [most] = platform.data.study.courses.all().sort((one, other) => other.visits - one.visits)
  await expect(rows(page).first()).toContainText(most!.name)
  await expect(page.getByRole('button', { name: '会员专享' })).toHaveCount(0)
})

test('back from a course the list stands where it was, and its row has changed', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const course = platform.data.study.courses.require('course-48')
  const memberId = 'member-01'
  platform.data.study.registrations.once(
    { memberId, courseId: course.id },
    { memberId, courseId: course.id, time: 0 },
  )
  await signIn()
  await open('/home/course')
  await tab(page, '全部课程').click()
  await page.getByRole('button', { name: '专业技能' }).click()
  await page.getByRole('button', { name: '全部专业技能' }).click()
  const row = rows(page).filter({ hasText: course.name })
  // The filtered list has come, and so have the company's rules, which bring the sort controls.
  await expect(rows(page).first()).toContainText(course.name)
  await expect(page.getByRole('button', { name: '会员专享', exact: true })).toBeVisible()
  // The number is copied now because the record goes on living: opening the course adds a visit to
  // it. The average below is read from the same record after the rating.
  const visits = course.visits
  await expect(row).toContainText(String(visits))
  // The bar above has its second line once the company's settings are there.
  await expect(page.getByText('会员专享').first()).toBeVisible()
  const before = (await row.boundingBox())!.y

  await row.click()
  await page.getByRole('tab', { name: '简介' }).click()
  await page.getByRole('button', { name: '评分' }).click()
  await page.getByRole('button', { name: '1 / 5' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '评分成功')
  await page.getByRole('button', { name: '返回' }).click()

  await expect(row).toContainText(String(visits + 1))
  // The record holds the average in tenths, so 46 would show as 4.6.
  await expect(row).toContainText((course.avgScore! / 10).toFixed(1))
  // Nothing is measured while the list comes back.
  const moved = async () => Math.abs(((await row.boundingBox())?.y ?? Infinity) - before)
  // While the row is absent there is no box, and Infinity keeps the poll going. Less than three
  // pixels of difference counts as the same place.
  await expect.poll(moved).toBeLessThan(3)
  await expect(tab(page, '专业技能')).toBeVisible()
})

test('a page that is lost leaves the rows, and a retry goes on with it', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/study/course/index')
  // The company's rules bring these controls, and the list then begins anew.
  await expect(page.getByRole('button', { name: '会员专享', exact: true })).toBeVisible()
  // The connection may be cut once the first rows are complete. Otherwise the first page would be
  // lost and not a later one.
  await page.waitForLoadState('networkidle')
  await expect(rows(page).first()).toBeVisible()
  const retry = page.getByRole('button', { name: /加载失败/ })
  const next = rows(page).filter({ hasText: platform.data.study.courses.require('course-35').name })
  await context.setOffline(true)
  // The wheel scrolls what lies under the pointer, so the pointer is put over the list first.
  await page.mouse.move(200, 500)
  // One turn of the wheel may come too early to ask for more rows. The scrolling is therefore
  // repeated, with a short wait each time, until the retry button shows.
  await expect(async () => {
    await page.mouse.wheel(0, 4000)
    await expect(retry).toBeVisible({ timeout: 500 })
  }).toPass()
  await expect(rows(page).first()).toBeAttached()
  // This course lies beyond the rows that have come so far. That it is missing now makes its later
  // appearance a proof of the next page.
  await expect(next).toHaveCount(0)
  await context.setOffline(false)
  await expect(async () => {
    // The last of the taps may meet a page that has arrived meanwhile.
    if (await retry.isVisible()) await retry.click({ timeout: 1000 })
    await page.mouse.wheel(0, 400)
    await expect(next.first()).toBeVisible({ timeout: 1000 })
  }).toPass()
})

test('from the home’s card of the last course the way back leads to all courses, then home', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The registration puts course-02 on the home page as the course to go on with.
  platform.data.study.registrations.insert({
    memberId: 'member-01',
    courseId: 'course-02',
    currentResourceId: 'course-02-resource-2',
    time: 0,
  })
  await signIn()
  await open('/home')
  await page.getByRole('complementary').getByText('让数据开口').click()
  await expect(page).toHaveURL(/course-02/)
  // The member came straight from the home page, yet the first step back leads to the course list.
  // The way back follows the order of the pages and not the browser's history.
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/study\/course\/index/)
  await page.getByRole('button', { name: '返回' }).click()
  // The dollar sign rules out deeper addresses such as #/home/course.
  await expect(page).toHaveURL(/#\/home$/)
})

test('a visitor browses courses, subjects and news before they are published', async ({ page, open }) => {
  // Nobody signs in during this test. The addresses have to stay under preview on the way from a
  // list to its details.
  await open('/preview/course/list')
  await rows(page).first().click()
  await expect(page).toHaveURL(/preview\/course\/detail/)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/preview\/course\/list/)

  await open('/preview/subject/list')
  await rows(page).filter({ hasText: '项目经理训练营' }).click()
  await expect(page).toHaveURL(/preview\/subject\/detail/)
  // A section of a subject is itself a course, so it opens the course preview.
  await page.locator('.section').first().click()
  await expect(page).toHaveURL(/preview\/course\/detail/)

  await open('/preview/news/org')
  await page.getByRole('tab', { name: '安全提示' }).click()
  await page.getByRole('button', { name: '安全提示：防滑' }).click()
  await expect(page.getByText('安全提示：防滑').first()).toBeVisible()
  await expect(page).toHaveURL(/preview\/newsDetail/)
})

test('the list waits a second at most for the rule on prices, and shows them once it comes', async ({
  page,
  open,
  signIn,
}) => {
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  await page.route(/KNOWLEDGE_OPERATION_PAY_CONFIG/, async route => {
    // The request waits here until release is called and then goes on to the platform, which gives
    // its usual answer.
    await isReleased
    await route.continue()
  })
  // The wait starts before signing in, so that an early request for the rule is not missed.
  const asked = page.waitForRequest(/KNOWLEDGE_OPERATION_PAY_CONFIG/)
  await signIn()
  await open('/home/course')
  await asked
  // The rule is still held at this point, so the rows have come without it.
  await expect(rows(page).first()).toBeVisible()
  release()
  await expect(page.getByRole('button', { name: '会员专享' })).toBeVisible()
})
