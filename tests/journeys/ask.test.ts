/*
 * Follows questions, answers and replies through the browser, from the editor to the lists that
 * show them, with a second client where another member has to act. Locators such as `card` are
 * looked up anew at each use, so one constant can check the same entry before and after a page was
 * visited. Some steps reach past the interface into the platform's data, to switch review on or
 * off, to pass a question or to read points.
 */
import { fileURLToPath } from 'node:url'
import type { Page } from '@playwright/test'
import { askBarAPI } from '../../src/api/askBar'
import { expect, expectToast, test } from './fixture'
import { expectToastGone } from './support/toasts'

/**
 * Resolved from this module's own address, so the path holds whatever directory the tests are
 * started from.
 */
const picture = fileURLToPath(new URL('../../platform/media/covers/course-01.webp', import.meta.url))
const card = (page: Page, title: string) => page.locator('.entry', { hasText: title })
const back = (page: Page) => page.getByRole('button', { name: '返回' }).click()

test('a member asks, an expert answers, the member replies: each finds it with its counts', async ({
  page,
  platform,
  open,
  signIn,
  colleague,
}) => {
  const title = '新工装的反光条能机洗吗？'
  await signIn()
  await open('/ask')
  await page.getByRole('button', { name: '发帖' }).click()
  await page.getByRole('button', { name: '提问' }).click()
  await page.getByPlaceholder('请输入问题').fill(title)
  await page.getByText('最多可添加5个话题').click()
  for (const topic of ['# 新人求助', '# 安全经验']) await page.getByRole('button', { name: topic }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('textbox', { name: '补充问题的背景和细节' }).fill('标签已经看不清了。')
  // The wait is set up before the tap, since a chooser that opened earlier than the listener would
  // be missed.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加图片或视频' }).click()
  await (await chooser).setFiles(picture)
  // Publishing waits until the picture stands in the text with an address.
  await expect(page.locator('.tiptap img[src]')).toBeVisible()
  await page.getByRole('button', { name: '发布' }).click()
  await expect(page.getByText('本次获得5积分')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  const asked = card(page, title)
  await expect(asked).toContainText('# 新人求助')
  await expect(asked.locator('img.picture')).toBeVisible()
  // The 5 points announced on the page must be in the stored total as well: 1200 + 5.
  expect(platform.data.members.require('member-01').points).toBe(1205)

  const expert = await colleague('chensiyuan')
  await expert.open('/ask')
  await card(expert.page, title).click()
  await expert.page.getByRole('button', { name: '写回答' }).click()
  await expert.page.getByRole('textbox').fill('可以，水温不要超过四十度。')
  await expert.page.getByRole('button', { name: '发布' }).click()
  await expectToast(expert.page, '发布成功')
  await expect(expert.page.getByRole('heading', { name: '回答（1）' })).toBeVisible()
  await back(expert.page)
  await expect(card(expert.page, title).last()).toContainText('回答(1)')

  // This list was loaded before the answer existed; the reload brings it in.
  await page.reload()
  await card(page, title).last().click()
  const answer = page.locator('.answer', { hasText: '四十度' })
  await answer.getByRole('button', { name: '回复' }).click()
  const field = page.getByPlaceholder('回复 陈思远')
  await field.fill('谢谢，洗好了！')
  await field.press('Enter')
  await expectToast(page, '回复成功')
  await expect(page.locator('.answer', { hasText: '洗好了' })).toBeVisible()
  await back(page)
  await expect(answer).toContainText('回复（1）')
})

test('what is done on a page shows in the list that it was opened from', async ({ page, open, signIn }) => {
  await signIn('wangyutong')
  await open('/ask')
  const post = card(page, '大家都用什么办法').last()
  await post.scrollIntoViewIfNeeded()
  await post.click()
  await expect(page).toHaveURL(/qDetails/)
  await page.getByRole('button', { name: '点赞' }).last().click()
  await expectToast(page, '点赞成功')
  await page.getByRole('button', { name: '关注' }).click()
  await expectToast(page, '关注成功')
  // Nothing is reloaded after going back, so the list itself must have taken over the like and the
  // follow.
  await back(page)
  await expect(post.getByRole('button', { name: '点赞' })).toHaveAttribute('aria-pressed', 'true')
  await expect(post.getByRole('button', { name: '已关注' })).toBeVisible()

  await page.getByRole('tab', { name: '话题' }).click()
  const topic = page.locator('.list-row', { hasText: '外语角' })
  await topic.click()
  await expect(page).toHaveURL(/topicDetails/)
  // The toast of the earlier follow has the same words. If it were still up, the check below would
  // pass on it without a new one.
  await expectToastGone(page)
  await page.getByRole('button', { name: '关注' }).first().click()
  await expectToast(page, '关注成功')
  await back(page)
  await expect(topic.getByRole('button', { name: '已关注' })).toBeVisible()
})

test('authors and topic managers act on posts; a report that does not arrive keeps its note', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn('wangyutong')
  await open('/qDetails/question-04/1')
  const more = page.getByRole('button', { name: '更多' })
  await page.locator('.answer').first().getByRole('button', { name: '更多' }).click()
  await page.getByRole('button', { name: '置顶', exact: true }).click()
  await expectToast(page, '已置顶')
  await more.last().click()
  await page.getByRole('button', { name: '举报' }).click()
  await page.getByRole('radio').first().click()
  const note = page.getByRole('dialog').getByRole('textbox')
  await note.fill('广告')
  // The loss hits one request: the first submission fails with a network toast and must leave the
  // note in the open dialog, and the same button then sends it.
  await line.loseRequest(askBarAPI.reportUrl)
  const submit = page.getByRole('dialog').getByRole('button', { name: '提交' })
  await submit.click()
  await expectToast(page, /网络/)
  await expect(note).toHaveValue('广告')
  await submit.click()
  await expectToast(page, '举报已提交')

  await more.last().click()
  await page.locator('.list-row', { hasText: '关闭' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, '已关闭')
  // The button for answering is still there after closing; the refusal comes when it is tapped.
  await page.getByRole('button', { name: '写回答' }).click()
  await expectToast(page, '该内容已经关闭，不能参与讨论')
  await open('/qDetails/gone/1')
  await expect(page.getByText('内容不存在或已被删除')).toBeVisible()
})

test('a question waits for its review, reaches an expert, and what the expert wrote about it can go again', async ({
  page,
  platform,
  open,
  signIn,
  colleague,
}) => {
  const title = '夜班的护目镜总起雾，怎么办？'
  const { rules, ask } = platform.data
  // With 1 the question is held for review; it is set to 0 later, so that the expert's answer is
  // published at once.
  rules.COMMENT_REVIEW = 1
  await signIn()
  await open('/ask/write/new/question')
  await page.getByPlaceholder('请输入问题').fill(title)
  await page.getByText('最多可添加5个话题').click()
  await page.getByRole('button', { name: '# 车间那些事' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: '发布' }).click()
  await expectToast(page, '已提交，请等待审核')
  await open('/profile/myAskQuestion')
  await card(page, title).click()
  await expect(page.getByRole('heading', { name: title, level: 1 })).toBeVisible()
  // Until the review is over, the writer may edit the question but finds no way to answer or like
  // it.
  await expect(page.getByRole('button', { name: '编辑' })).toHaveCount(1)
  await expect(page.getByRole('button', { name: /写回答|点赞/ })).toHaveCount(0)

  // Stands in for the reviewer: the state is written straight into the stored record, found by its
  // title.
  ask.posts.where({ title })[0]!.auditStatus = 1
  rules.COMMENT_REVIEW = 0
  const expert = await colleague('chensiyuan')
  await expert.open('/center/expert/wait-discuss/all/all')
  await expert.page.getByText(title).click()
  await expert.page.getByRole('button', { name: '写回答' }).click()
  await expert.page.getByRole('textbox').fill('先用肥皂水擦一遍镜片。')
  await expert.page.getByRole('button', { name: '发布' }).click()
  await expectToast(expert.page, '发布成功')

  // The question comes with the answer that the feed shows.
  await open('/ask')
  await card(page, '肥皂水').getByRole('button', { name: /回复/ }).click()
  const question = page.locator('.question', { hasText: title })
  // exact keeps out 已关注, which contains 关注, so this tap needs a question that is not followed yet.
  await question.getByRole('button', { name: '关注', exact: true }).click()
  await expectToast(page, '关注成功')
  await question.getByRole('button', { name: '已关注' }).click()
  await expectToast(page, '已取消关注')

  await expert.open('/profile/expert')
  await expert.page.getByRole('tab', { name: '回答' }).click()
  const answer = card(expert.page, '肥皂水')
  await answer.getByRole('button', { name: '更多' }).click()
  await expert.page.getByRole('button', { name: '删除' }).click()
  await expert.page.getByRole('button', { name: '确定' }).click()
  await expect(answer).toHaveCount(0)
})
