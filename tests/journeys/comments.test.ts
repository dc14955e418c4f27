/*
 * Drives the comment thread of a course: loading, writing, answering, deleting, going back, and
 * keeping drafts. The hook leaves a signed-in member at the thread with its first eight rows, and
 * the two locator helpers are evaluated anew at each use, so they survive reloads. Several tests
 * change the platform's data or its clock behind the open page, then compare what the page shows
 * with what the platform has stored.
 */
import type { Page } from '@playwright/test'
import { commentAPI } from '../../src/api/comments'
import { expect, expectToast, signInByHand, tapTooLate, test } from './fixture'

const thread = (page: Page) => page.getByRole('feed')
const rows = (page: Page) => thread(page).getByRole('article')

test.beforeEach(async ({ page, open, signIn }) => {
  await signIn()
  await open('/study/course/detail/course-01')
  await page.getByText('评论', { exact: true }).click()
  // Eight rows are the first load. Waiting for them gives the tests a settled list before they
  // change the data behind it.
  await expect(rows(page)).toHaveCount(8)
})

test('a long thread shows each comment once, whatever others write and delete meanwhile', async ({
  page,
  platform,
}) => {
  const { comments } = platform.data.comments
  const [first, second, third, fourth, ...rest] = comments.where({ businessId: 'course-01' })
  // These changes come after the first eight rows are on the page. Two comments go and one takes
  // the third place, so what stood at index 8 now stands at 7: a next load that simply began at
  // index 8 would skip it.
  comments.remove(third!.id)
  comments.remove(fourth!.id)
  const content = '若a<b 且 b>c则停机，否则<b>继续</b><iframe src="https://example.com"></iframe>'
  comments.insert({ ...third!, id: undefined, content, createTime: Date.now() })

  // Scrolling to the last row makes the thread load more. The short timeout ends a try quickly, so
  // that the next one scrolls to the row which is last by then.
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded()
    await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 300 })
  }).toPass()
  // Comparison signs that open no tag stay as text, the bold tags go but their word stays, and the
  // iframe leaves nothing behind.
  const texts = [first!, second!, { content: '若a<b 且 b>c则停机，否则继续' }, ...rest].map(
    ({ content: text }) => text,
  )
  await expect(rows(page).locator('.rich-text')).toHaveText(texts)
  await expect(thread(page).locator('iframe')).toHaveCount(0)
})

test('a member comments, answers and deletes', async ({ page }) => {
  const field = page.getByRole('textbox')
  await field.fill('学完就用上了')
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, '发送成功')
  // A new comment takes the third place, behind the first two of the thread.
  const own = rows(page).nth(2)
  await expect(own).toContainText('学完就用上了')

  await own.click()
  await expect(page).toHaveURL(/\/reply/)
  // What the page shows is not in its address.
  await page.reload()
  await field.fill('补充一句')
  await field.press('Enter')
  await expect(page.getByRole('heading', { name: '回复 1' })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()

  await page.getByText('评论', { exact: true }).click()
  await expect(own.getByRole('button', { name: '回复' })).toHaveText('1')
  await own.getByRole('button', { name: '更多' }).click()
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(rows(page).getByText('学完就用上了')).toHaveCount(0)
})

test('the way back closes a sheet before it leaves the page', async ({ page }) => {
  await rows(page).first().click()
  await expect(page).toHaveURL(/\/reply/)
  await page.getByRole('button', { name: '更多' }).first().click()
  const report = page.getByRole('button', { name: '举报' })
  await expect(report).toBeVisible()
  await page.goBack()
  await expect(report).toBeHidden()
  await expect(page).toHaveURL(/\/reply/)
  await page.goBack()
  await expect(page).toHaveURL(/course\/detail/)
})

test('back from the replies, the thread stands where it was left', async ({ page }) => {
  // Index 12 lies beyond the first eight rows, so this row needs a further load, and the way back
  // has to restore more than the first one.
  const far = rows(page).nth(12)
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded()
    await expect(far).toBeVisible({ timeout: 300 })
  }).toPass()
  await far.scrollIntoViewIfNeeded()
  await far.click()
  // The course has a way back, too.
  await expect(page).toHaveURL(/\/reply/)
  await page.getByRole('button', { name: '返回' }).click()
  await expect(far).toBeInViewport()
})

test('a half-written comment waits for its writer, and for nobody else', async ({ page, platform }) => {
  const field = page.getByRole('textbox')
  const comments = page.getByText('评论', { exact: true })
  await field.fill('学完就用')
  await page.getByRole('tab', { name: '简介' }).click()
  await comments.click()
  await expect(field).toHaveValue('学完就用')
  await field.press('End')
  await field.pressSequentially('上了')
  await page.reload()
  await comments.click()
  await expect(field).toHaveValue('学完就用上了')

  await field.pressSequentially('，谢谢')
  const month = 30 * 24 * 3600_000
  const signInAgain = async (account: string) => {
    await expect(page).toHaveURL(/login/)
    await signInByHand(page, account)
    await comments.click()
  }
  // With the clock 30 days ahead the sign-in has run out, so the tap ends at the login page and
  // the words stay a draft.
  platform.data.clockAhead += month
  await tapTooLate(page.getByRole('button', { name: '发送' }))
  await signInAgain('chensiyuan')
  await expect(field).toHaveValue('')
  platform.data.clockAhead += month
  await page.reload()
  await signInAgain('linxiao')
  // The draft belongs to the account: chensiyuan found the field empty in the same browser, and
  // linxiao gets the words back after a second expiry.
  await expect(field).toHaveValue('学完就用上了，谢谢')
})

test('a comment whose answer was lost is sent again, and stored once', async ({ page, platform, line }) => {
  const send = page.getByRole('button', { name: '发送' })
  const field = page.getByRole('textbox')
  await line.loseAnswer(commentAPI.commitCommentUrl)
  await field.fill('学完就用上了')
  await send.click()
  await expectToast(page, /网络/)
  await page.reload()
  await page.getByText('评论', { exact: true }).click()
  await expect(rows(page)).toHaveCount(8)
  // After the reload the draft is still in the field, so it can be sent without typing. The
  // platform has to recognise it as the comment it already stored, which the count of one below
  // proves.
  await send.click()
  await expectToast(page, '发送成功')
  await expect(field).toHaveValue('')
  await expect(rows(page).getByText('学完就用上了')).toHaveCount(1)
  expect(platform.data.comments.comments.where({ content: '学完就用上了' })).toHaveLength(1)
})

test('a reply stays meant for its person', async ({ page, platform }) => {
  const { comments, replies } = platform.data.comments
  // The count serves as yes or no: 0 replies is false, so find stops at the first comment that has
  // one.
  const isAnswered = ({ id }: { id: string }) => replies.where({ parentId: id }).length
  const comment = comments.where({ businessId: 'course-01' }).find(isAnswered)!
  const reply = replies.where({ parentId: comment.id })[0]!
  const { fullName } = platform.data.members.require(reply.memberId)
  await rows(page).getByText(comment.content).click()
  await page.getByRole('article').getByText(reply.content).click()
  const field = page.getByPlaceholder(fullName)
  await field.fill('说得对')
  await page.reload()
  // The field is located by the person's name in its placeholder, so this holds if both the words
  // and the addressee outlive the reload.
  await expect(field).toHaveValue('说得对')
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, '发送成功')
  expect(replies.where({ content: '说得对' })).toMatchObject([{ toMemberId: reply.memberId }])
})
