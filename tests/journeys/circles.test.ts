/*
 * Drives the reading-circle pages in a browser and checks both what the page shows and what the
 * platform holds afterwards. The small locators find a field by its element id and a button by its
 * name; the fill helpers build on them, and the tests chain these in the order of the form's
 * steps: book, days, stages. `library` is the platform's data, which a test uses to pick a book
 * with a known number of copies left, to lend one behind the page's back, and to compare the
 * stored circle with what was typed.
 */
import type { Locator, Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, expectToast, test } from './fixture'

const circles = `/paasrend/${pageIds.circles}`
const form = `/paasrend/${pageIds.circle}`

/**
 * One id can match several elements: `stage-goal` is there once per stage, so callers with more
 * than one stage pick by `first()` or `nth()`.
 */
const field = (page: Page, uid: string) => page.locator(`[id="${uid}"]`)
/**
 * Without `exact`, Playwright also accepts longer names that contain this one, and a click on two
 * matches fails.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const step = (page: Page, name: string) => page.getByRole('list').getByRole('button', { name })

/** Takes what the wheels of a sheet stand on. */
async function takeWheels(page: Page, box: Locator) {
  // The wheels are not turned; confirming accepts the value that they open with.
  await box.getByRole('button').first().click()
  await press(page, '确定')
  // A sheet that is still closing would leave two confirm buttons for the next field, so the
  // helper returns once no picker is visible.
  await expect(page.locator('.van-picker:visible')).toHaveCount(0)
}

async function fillBook(page: Page, name: string, title: string) {
  await field(page, 'circle-name').getByRole('textbox').fill(name)
  await field(page, 'circle-book').getByRole('button').click()
  await page.getByRole('option', { name: title, exact: true }).click()
  await page.getByRole('radio', { name: '深入读' }).click()
  await page.getByRole('checkbox', { name: '茶水' }).click()
}

async function fillDays(page: Page) {
  for (const uid of ['circle-first', 'circle-last', 'circle-time']) await takeWheels(page, field(page, uid))
}

test('a circle is registered in three steps; what is wrong is said at its field, and nothing gets lost', async ({
  page,
  open,
  signIn,
  line,
  colleague,
  platform: { data },
}) => {
  const { library } = data
  const available = library.available()
  await signIn()
  await open(circles)
  await press(page, '登记读书会')
  await expect(field(page, 'circle-number').getByRole('textbox')).toHaveValue(/^DSH-/)

  // The form is still empty. The message at the name and the hidden day field together show that
  // the step was not left.
  await press(page, '下一步')
  await expect(field(page, 'circle-name')).toContainText('请填写读书会名称')
  await expect(field(page, 'circle-first')).toBeHidden()
  await field(page, 'circle-copies').getByRole('textbox').fill('2')
  // Exactly two copies are left and two are asked for, so the order takes the last ones. This is
  // the edge that must still be accepted.
  const [book] = library.books.filter(one => library.left(one) === 2)
  await fillBook(page, '周三晚读', book!.title)
  await expect(field(page, 'circle-name')).not.toContainText('请填写读书会名称')
  await press(page, '下一步')

  await fillDays(page)
  // One tap has to end as `open: false` in the saved circle, so the switch starts out on.
  await field(page, 'circle-open').getByRole('switch').click()
  // Looking something up leaves the form as it is.
  await page.getByText('去图书角看看').click()
  await expect(page.getByText(/^可借/)).toBeVisible()
  await page.goBack()
  await expect(field(page, 'circle-first')).toContainText(/\d{4}-\d\d-\d\d/)
  await press(page, '下一步')

  await press(page, '添加阶段')
  const goals = field(page, 'stage-goal').getByRole('textbox')
  await goals.first().fill('读完前三章')
  await press(page, '提交')
  // The new stage is the second one, index 1. The first already has its goal, so the message
  // belongs here.
  await expect(field(page, 'stage-goal').nth(1)).toContainText('请填写目标')
  await goals.nth(1).fill('聊聊结尾')
  // Set up before the press, and spent on one request: the next press goes through without
  // anything being undone.
  await line.loseRequest('api/v1/saas/circle/save')
  await press(page, '提交')
  await expectToast(page, '网络未连接，请检查网络设置')
  await expect(goals.nth(1)).toHaveValue('聊聊结尾')
  await press(page, '提交')
  await expectToast(page, '读书会已登记')

  const saved = library.circles.where({ memberId: 'member-01' })
  // An array matches only at equal length, so this also shows that the failed attempts left no
  // second circle. The empty object stands for a first stage whose content is not compared.
  expect(saved).toMatchObject([
    {
      name: '周三晚读',
      copies: 2,
      level: 'deep',
      needs: 'tea',
      open: false,
      stages: [{}, { goal: '聊聊结尾' }],
    },
  ])
  expect(library.available()).toBe(available - 2)

  // Opened again it shows what was entered, and sends the same.
  const before = structuredClone(saved[0])
  const own = page.locator('.van-swipe-cell').filter({ hasText: '周三晚读' })
  await expect(own).toBeVisible()
  // After the reload the list can't live on what the page still remembered of the form.
  await page.reload()
  await own.getByRole('button', { name: '修改' }).click()
  await expect(field(page, 'circle-name').getByRole('textbox')).toHaveValue('周三晚读')
  await expect(field(page, 'circle-book')).toContainText(book!.title)
  await expect(page.getByRole('checkbox', { name: '茶水' })).toBeChecked()
  await press(page, '下一步')
  await expect(field(page, 'circle-open').getByRole('switch')).not.toBeChecked()
  await press(page, '下一步')
  await expect(goals).toHaveCount(2)
  await press(page, '提交')
  await expect(page.getByText('周三晚读')).toBeVisible()
  // `before` was cloned ahead of the edit, so a record changed in place still shows up as a
  // difference.
  expect(library.circles.where({ memberId: 'member-01' })).toEqual([before])

  const other = await colleague('wangyutong')
  await other.open(circles)
  await expect(other.page.getByText('周三晚读')).toBeVisible()
  // A count of zero also holds on a page that has not loaded, hence the wait for the circle's name
  // first.
  await expect(other.page.getByRole('button', { name: '修改' })).toHaveCount(0)
})

test('a skipped step and copies that are gone are told by the platform, and the form stays', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const { library } = data
  // With one copy left, a single loan to somebody else is enough to use up the book.
  const [book] = library.books.filter(one => library.left(one) === 1)
  await signIn()
  await open(form)
  await fillBook(page, '午后共读', book!.title)
  // The jump passes over the days without the check that the next button makes, so the platform is
  // the one to refuse.
  await step(page, '计划').click()
  await field(page, 'stage-goal').getByRole('textbox').fill('读完前三章')
  await press(page, '提交')
  await expectToast(page, '请选择第一天，不能早于今天')

  await step(page, '时间').click()
  await fillDays(page)
  await step(page, '计划').click()
  // Somebody else is faster.
  library.lend('member-20', book!.id, 30)
  await press(page, '提交')
  await expectToast(page, '这本书剩下的册数不够了')
  await expect(field(page, 'stage-goal').getByRole('textbox')).toHaveValue('读完前三章')
})

test('stages move, fold and go with what was entered in them', async ({ page, open, signIn }) => {
  await signIn()
  await open(form)
  await step(page, '计划').click()
  const goals = field(page, 'stage-goal').getByRole('textbox')
  const names = page.getByRole('textbox', { name: /^阶段/ })
  for (const goal of ['一', '二', '三']) {
    // The form starts with one stage, so it takes two additions to hold three goals.
    if (goal !== '一') await press(page, '添加阶段')
    await goals.last().fill(goal)
  }
  // Moves the third stage up: 一, 二, 三 becomes 一, 三, 二, and the stage's name travels with its goal.
  await page.getByRole('button', { name: '上移' }).last().click()
  await expect(names.nth(1)).toHaveValue('阶段三')
  await expect(goals.nth(1)).toHaveValue('三')
  // A faulty entry comes into view, also out of a folded stage.
  await goals.first().fill('')
  await page.getByRole('button', { name: '收起' }).first().click()
  // Role locators skip hidden elements, so the folded stage no longer counts. Three again after
  // the submit means that it was unfolded.
  await expect(goals).toHaveCount(2)
  await press(page, '提交')
  await expect(goals).toHaveCount(3)
  await expect(field(page, 'stage-goal').getByText('请填写目标')).toBeInViewport()
  // The second stage is now 三. Once it is gone, the emptied first stage and 二 remain, which puts 二
  // at index 1.
  await page.getByRole('button', { name: '删除' }).nth(1).click()
  await page.getByRole('dialog').getByRole('button', { name: '删除' }).click()
  await expect(names).toHaveCount(2)
  await expect(goals.nth(1)).toHaveValue('二')
})
