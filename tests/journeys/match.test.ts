/*
 * Follows competitions from the sign-up through works and comments to the marks of the judges. The
 * steps run in the browser, while the approval of a sign-up is sent to the platform directly, as
 * the member's page has no such step. Several tests stay in one document on purpose, to see that a
 * page does not keep what belongs to the one before.
 */
import type { Page } from '@playwright/test'
import { expect, expectToast, test } from './fixture'

/**
 * Exact, because the button for withdrawing contains the same word and would match as well.
 */
const signUp = (page: Page) => page.getByRole('button', { name: '报名', exact: true })

test('a sign-up waits, counts once it is approved, and can be withdrawn', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/match/index')
  await page.getByText('第六届微课大赛').click()
  // Tied to the start of the text, so 120 would not pass for 20. The count goes 20, 21 after the
  // approval and back to 20.
  await expect(page.getByText(/^\s*20人参加/)).toBeVisible()
  await signUp(page).click()
  const withdraw = page.getByRole('button', { name: /取消报名/ })
  await expect(withdraw).toContainText('审核中')

  // Takes the id from the platform's data, as the approval below needs it; the sign-up has to
  // exist by then.
  const id = platform.data.competitions.signUps.where({
    memberId: 'member-01',
    competitionId: 'competition-01',
  })[0]!.id
  await page.request.post(`${platform.origin}/demo/competitions`, { form: { id } })
  // The approval happened outside the page, so the reload fetches the new state.
  await page.reload()
  await expect(page.getByText(/^\s*21人参加/)).toBeVisible()
  await withdraw.click()
  await expect(signUp(page)).toBeVisible()
  await expect(page.getByText(/^\s*20人参加/)).toBeVisible()
})

test('a competition that is not for everybody, and one that is gone, say so', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/match/detail/competition-04')
  await expect(page.getByText('暂无查看权限')).toBeVisible()
  await open('/match/detail/competition-99')
  await expect(page.getByText('内容不存在或已被删除')).toBeVisible()
})

test('a comment that is too long is refused and kept; shorter, it stands under the work', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/match/worksDetail/works-03')
  await page.getByRole('button', { name: '说说你的看法' }).click()
  const field = page.getByRole('textbox')
  await field.fill('好'.repeat(3001))
  await page.getByRole('button', { name: '发布' }).click()
  await expectToast(page, '最多输入3000字')
  await expect(field).toHaveValue('好'.repeat(3001))
  // Exactly 3000 characters are still allowed; 3001 were refused above and left in the field.
  await field.fill('好'.repeat(3000))
  await page.getByRole('button', { name: '发布' }).click()
  await expect(page.locator('.comment')).toHaveCount(1)
  await expect(page.locator('.comment')).toContainText('好好好')
})

test('each competition lists its own works, also when the member comes from the works of another', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/match/worksList/competition-01')
  await page.getByText('三分钟学会看扭矩曲线').click()
  await expect(page).toHaveURL(/worksDetail/)
  // Changes only the hash, so the client goes on running with the first competition's works
  // already loaded.
  await page.evaluate(() => void (location.hash = '/match/worksList/competition-03'))
  await expect(page.getByText('夜班的灯')).toBeVisible()
})

test('a related work shows its own film', async ({ page, open, signIn }) => {
  await signIn()
  await open('/match/worksDetail/works-01')
  await expect(page.locator('video')).toHaveAttribute('src', /lesson-small/)
  // Needs a dot or slash after "lesson", so a request for lesson-small does not count.
  const other = page.waitForRequest(/media\/video\/lesson[./]/)
  await page.getByText('换模时间怎样少一半').click()
  await other
  await page.goBack()
  await expect(page.locator('video')).toHaveAttribute('src', /lesson-small/)
})

test('a judge hears whether a mark is new or changes the one before', async ({ page, open, signIn }) => {
  await signIn('chensiyuan')
  await open('/match/worksDetail/works-11?isJudges=1')
  // The same mark is given twice: the first is new, the second replaces it, and the words must
  // differ.
  for (const answer of ['评分成功', '评分已更新']) {
    await page.getByRole('button', { name: '评审打分' }).click()
    await page.getByRole('textbox').fill('80')
    await page.getByRole('button', { name: '确定' }).click()
    await expectToast(page, answer)
  }
})

test('a tap in a score table answers its own question alone; the marks are there again afterwards', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('chensiyuan')
  const table = '/profile/scoretab/works-01/score-table-1/works-01-entry-2/true'
  await open(table)
  // This answer occurs in more than one question, so first and last pick different ones; one tap
  // may tick only one.
  const newcomers = page.getByRole('radio', { name: /马上能用/ })
  await newcomers.first().click()
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1)
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, /内容 1/)
  await page.getByRole('radio', { name: /一遍就懂/ }).click()
  await newcomers.last().click()
  await page.getByRole('radio', { name: /记得一部分/ }).click()
  await expect(page.locator('.total')).toContainText('85')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '评分成功')
  await open(table)
  // Four questions were answered, so four ticks must return after opening the table again.
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(4)
})
