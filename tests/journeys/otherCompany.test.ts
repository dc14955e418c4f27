/*
 * Walks through the client for a company whose flags, supplier and rules are changed in the
 * platform's data before each test. The tests enter by an address, sign in first where they act as
 * a member, and judge by the address they end at, by what is visible and once by a request the
 * client has to send. Where a test alters a record while the client runs, the change can reach the
 * screen only if the page asks again.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './fixture'
import { openSection, row } from './support/sections'

/** Another company than the demo's, with its rules as texts. Each client starts by a link, never on the home. */
test.beforeEach(({ platform: { data } }) => {
  Object.assign(data.files, { isCloud: true, isApart: true })
  data.lives.supplier = 3
  Object.assign(data.rules, {
    PAGE_CHANGE_GREYED: '1',
    KNOWLEDGE_OPERATION_PAY_CONFIG: { paySwitch: '1' },
    RESOURCE_STUDY_CONFIG: { courseShowRule: '2' },
  })
})
const rows = (page: Page) => page.locator('.card.row')

test('a visitor reads news and previews a course of the company', async ({ page, open }) => {
  await open('/news/news/0/0')
  await page.getByText('三位同事获评年度金牌讲师').last().click()
  await expect(page).toHaveURL(/newDetails/)
  await expect(page.locator('.page-greyed')).toBeVisible()

  await open('/preview/course/list')
  await rows(page).first().click()
  await expect(page).toHaveURL(/preview\/course\/detail/)
  await expect(page.locator('.page-greyed')).toBeVisible()
  await page.getByText('评论', { exact: true }).click()
  // A visitor may read the preview, but the comment box leads to the login, which keeps the
  // preview's address.
  await page.getByRole('textbox').click()
  await expect(page).toHaveURL(/login\?redirect=\/preview/)
})

test('a member finds prices, and a live of the company’s supplier', async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/course/index')
  await expect(page.getByRole('button', { name: '会员专享' })).toBeVisible()

  // Set up before the page opens, or a request sent while it loads would be missed. The pattern
  // can't cross an &, so courseShowRule must stand in config itself.
  const asked = page.waitForRequest(/config=[^&]*courseShowRule/)
  await open('/activity')
  await asked

  await open('/activity/gensee')
  await page.getByText('门店直播带货第一课').click()
  await expect(page).toHaveURL(/activity\/live-introduce/)
})

test('a member buys a course, and its film plays', async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/course/detail/course-05')
  await row(page, '正课').click()
  await row(page, '给出反馈的时机').click()
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('button', { name: '确认支付' }).click()
  await row(page, '正课').click()
  await openSection(page, '给出反馈的时机')
  const film = page.locator('video')
  // duration is NaN until the film's metadata has loaded, and NaN isn't above 0, so the poll goes
  // on till then.
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.duration)).toBeGreaterThan(0)
})

test('a page that is entered anew reads anew, and a tab keeps its choice below the search', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const exam = platform.data.exams.exams.all()[0]!
  // The router changes pages without loading the document again, so what the client holds in
  // memory stays and could show an old name.
  const go = (path: string) => page.evaluate(to => window.lkhVue.$router.push(to), path)
  await signIn()
  await open('/activity/exam')
  await expect(page.getByText(exam.name)).toBeVisible()
  await go('/home/classlist')
  await page.getByRole('tab', { name: '进行中' }).click()
  await go('/fullSearch/all?id=1')
  await expect(page.getByRole('searchbox')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('tab', { name: '进行中' })).toHaveAttribute('aria-selected', 'true')

  exam.name = '刚改了名字的考试'
  await go('/activity/exam')
  await expect(page.getByText(exam.name)).toBeVisible()

  const survey = platform.data.surveys.table.require('survey-02')
  await go('/home/research')
  await expect(page.getByText(survey.name)).toBeVisible()
  // The survey is renamed while another page shows, so going back is a new entry.
  await go('/activity/exam')
  survey.name = '刚改了名字的调研'
  await go('/home/research')
  await expect(page.getByText(survey.name)).toBeVisible()
})
