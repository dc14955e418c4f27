/*
 * Checks that text written in the editors outlives a killed client, an ended session, a lost
 * request and a refusal, and that it is dropped once it was sent. The helpers at the top find the
 * title, the body and the publish button on whichever page is passed in. Tests that end a page or
 * a session first wait with `expectKept`, because a draft that was not kept yet would make the
 * outcome a matter of timing. Where sending is at stake, the stored posts are compared as well as
 * the page.
 */
import { fileURLToPath } from 'node:url'
import type { Page } from '@playwright/test'
import { Refusal } from '../../platform/core/exchange'
import { askBarAPI } from '../../src/api/askBar'
import { homeAPI } from '../../src/api/home'
import { expect, expectToast, signInByHand, tapTooLate, test } from './fixture'
import { expectKept } from './support/kept'
import { expectToastGone } from './support/toasts'

const picture = fileURLToPath(new URL('../../platform/media/covers/course-01.webp', import.meta.url))
const title = (page: Page) => page.locator('[name=title]')
const body = (page: Page) => page.locator('.tiptap')
const publish = (page: Page) => page.getByRole('button', { name: '发布' }).click()
/**
 * Leaves the topics open: the caller picks some and confirms with 确定.
 */
async function openTopics(page: Page) {
  await page.getByText('最多可添加5个话题').click()
  // Their kinds come with an answer of their own, and push the topics down.
  await expect(page.getByRole('tab').first()).toBeVisible()
}

test('a client that is killed in mid-sentence has the text again, wherever it was written', async ({
  page,
  context,
  open,
  signIn,
}) => {
  await signIn()
  // A row holds an address, a way to write there and a way to read the text back. Plain fields are
  // read by their value, the rich editor by its visible text.
  const places: [
    path: string,
    write: (page: Page) => Promise<void>,
    read: (page: Page) => Promise<string>,
  ][] = [
    ['/ask/write/new/question', p => title(p).fill('半句标题'), p => title(p).inputValue()],
    ['/ask/write/new/article', p => body(p).fill('半句正文'), p => body(p).innerText()],
    ['/ask/write/edit/article/article-06', p => body(p).fill('改到一半'), p => body(p).innerText()],
    ['/share/edit/share-02/3', p => title(p).fill('改了一半的分享'), p => title(p).inputValue()],
    ['/sendMessage/question-04/1/qDetails', p => body(p).fill('半个回答'), p => body(p).innerText()],
    [
      '/dDetails/answer-1/1',
      p => p.getByRole('textbox').fill('半句回复'),
      p => p.getByRole('textbox').inputValue(),
    ],
  ]
  const written: string[] = []
  for (const [path, write, read] of places) {
    await open(path)
    await write(page)
    written.push(await read(page))
    await expectKept(page, written.at(-1)!.trim())
  }
  // Closes without running unload handlers, so a save at the last moment cannot help: what comes
  // back was kept before the end.
  await page.close({ runBeforeUnload: false })

  const again = await context.newPage()
  for (const [place, [path, , read]] of places.entries()) {
    // Addresses that differ after the # alone would not load the document again; the blank page in
    // between forces a fresh start.
    await again.goto('about:blank')
    await again.goto(`/app/wechat/#${path}`)
    await expect.poll(() => read(again)).toBe(written[place])
  }
})

test('a sign-in that runs out costs no word, and nobody else sees one', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  await signIn()
  await open('/ask/write/new/article')
  await title(page).fill('写到一半的文章')
  await body(page).fill('正文也在')
  await openTopics(page)
  await page.getByRole('button', { name: '# 安全经验' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Thirty days in milliseconds, 2592000000. The platform's clock is moved twice, because the
  // second member's session begins at the moved time and has to run out too.
  const month = 30 * 24 * 3600_000
  platform.data.clockAhead += month
  await tapTooLate(page.getByRole('button', { name: '发布' }))
  await signInByHand(page, 'chensiyuan')
  await expect(title(page)).toHaveValue('')
  await expect(body(page)).toHaveText('')
  await title(page).fill('另一个人的文章')
  // The second draft must be kept before its session ends, so that two drafts exist side by side
  // when the first member returns.
  await expectKept(page, '另一个人的文章')
  platform.data.clockAhead += month
  await tapTooLate(page.getByRole('button', { name: '发布' }))
  await signInByHand(page, 'linxiao')
  await expect(title(page)).toHaveValue('写到一半的文章')
  await expect(body(page)).toHaveText('正文也在')
  await expect(page.getByText('# 安全经验')).toBeVisible()
})

for (const isReloaded of [false, true])
  test(`a sign-in that runs out among the topics leads back to the post${isReloaded ? ', also after a reload' : ''}`, async ({
    page,
    open,
    signIn,
    platform: { data },
  }) => {
    await signIn()
    await open('/ask/write/new/question')
    await title(page).fill('报销单还能撤回吗？')
    await openTopics(page)
    await page.getByRole('button', { name: '# 安全经验' }).click()
    if (isReloaded) {
      // Two ways to end a session: here the platform closes it and the reload runs into that;
      // otherwise the client's own action is dispatched, where void keeps evaluate from waiting
      // for the promise.
      data.sessions.close(await page.evaluate(() => window.lkhVue.$store.state.login.authorization.slice(8)))
      await page.reload()
    } else await page.evaluate(() => void window.lkhVue.$store.dispatch('signInExpired'))
    await signInByHand(page)
    await expect(title(page)).toHaveValue('报销单还能撤回吗？')
    await expect(page.getByText('# 安全经验')).toBeVisible()
  })

test.describe('where the platform answers the id of what was published', () => {
  test.use({ extras: true })
  test('what does not arrive is kept; a lost answer and a second tap make one post', async ({
    page,
    platform,
    open,
    signIn,
    line,
  }) => {
    await signIn()
    await open('/ask')
    await page.getByRole('button', { name: '发帖' }).click()
    await page.getByRole('dialog').getByRole('button', { name: '发帖' }).click()
    await title(page).fill('只发一次')
    await body(page).fill('正文')
    // This request never reaches the platform, so the next try may create the post. With the
    // answer lost below, the post exists although the page reports a network failure, and the
    // third tap has to change it instead of adding another.
    await line.loseRequest(askBarAPI.submitArticle)
    await publish(page)
    await expectToast(page, /网络/)
    // The same words, said again, are then a new toast.
    await expectToastGone(page)
    await line.loseAnswer(askBarAPI.submitArticle)
    await publish(page)
    await expectToast(page, /网络/)
    await expect(title(page)).toHaveValue('只发一次')
    // What is changed meanwhile goes into the post that arrived.
    await body(page).fill('正文，改过一个词')
    await publish(page)
    await expectToast(page, '发布成功')
    await expect(page.locator('.entry', { hasText: '只发一次' })).toHaveCount(1)
    expect(platform.data.ask.posts.where({ title: '只发一次' }).map(({ text }) => text)).toEqual([
      '正文，改过一个词',
    ])
    await page.getByRole('button', { name: '发帖' }).click()
    await page.getByRole('dialog').getByRole('button', { name: '发帖' }).click()
    await expect(title(page)).toHaveValue('')

    await open('/qDetails/question-04/1')
    await page.getByRole('button', { name: '写回答' }).click()
    await body(page).fill('在三号柜')
    await line.loseAnswer(askBarAPI.submitDiscuss)
    await publish(page)
    await expectToast(page, /网络/)
    await body(page).fill('在三号柜上层')
    // A second tap must not leave another page.
    await page.getByRole('button', { name: '发布' }).evaluate((button: HTMLElement) => {
      // Both clicks run within one synchronous call, so no answer can arrive between them, as it
      // could between two taps made by the test.
      button.click()
      button.click()
    })
    await expectToast(page, '发布成功')
    // The locator would match two answers if the second sending had added one, and the assertion
    // would then fail.
    await expect(page.locator('.answer', { hasText: '在三号柜' })).toHaveText(/在三号柜上层/)
  })
})

test('the next question begins without the topics of one that was sent', async ({ page, open, signIn }) => {
  await signIn()
  await open('/ask/write/new/question')
  await title(page).fill('钥匙在哪里')
  await body(page).fill('三号柜的那把')
  await openTopics(page)
  await page.getByRole('button', { name: '# 安全经验' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await publish(page)
  await expect(page.getByText('本次获得5积分')).toBeVisible()
  // Reloading shows that the kept draft is gone too, not just the text in the fields.
  await page.reload()
  await expect(title(page)).toHaveValue('')
  await expect(page.getByText('最多可添加5个话题')).toBeVisible()
})

test('a post that is changed from the own list keeps its topics', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const post = platform.data.ask.posts.require('question-01')
  const { topicIds } = post
  await signIn()
  await open('/profile/myAskQuestion')
  await page.locator('.entry', { hasText: post.title }).getByRole('button', { name: '更多' }).click()
  await page.locator('.list-row', { hasText: '编辑' }).click()
  await title(page).fill('报销单还能撤回吗？')
  await publish(page)
  await expectToast(page, '修改成功')
  expect(post).toMatchObject({ title: '报销单还能撤回吗？', topicIds })
  // Two empty lists would be equal as well, so the comparison means something only if there were
  // topics.
  expect(topicIds).not.toHaveLength(0)
})

test('one changed word leaves the table, the colours and the film as they were', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const post = platform.data.ask.posts.require('article-01')
  const before = post.content
  await signIn('chensiyuan')
  await open('/ask/write/edit/article/article-01')
  await page.locator('.tiptap p', { hasText: '下周我们把料架挪近' }).click()
  await page.keyboard.press('End')
  await page.keyboard.type('谢谢')
  await publish(page)
  await expectToast(page, '修改成功')
  // Drops white space between two tags, so indentation in the stored markup does not count as a
  // change.
  const plain = (html: string) => html.replace(/>\s+</g, '><')
  // The wanted result is the old content with the typed word behind one sentence; a lost cell,
  // colour or film would show as a difference.
  expect(plain(post.content)).toBe(plain(before).replace('再拍一次。', '再拍一次。谢谢'))
  expect(post.img).toBe('/media/covers/course-16.webp')
})

test('what is wrong with a post is said, and costs no text', async ({ page, platform, open, signIn }) => {
  await signIn()
  await open('/ask/write/new/article')
  await body(page).fill('正文')
  await publish(page)
  await expectToast(page, '请输入标题')
  await title(page).fill('代刷学时')
  await publish(page)
  await expectToast(page, '内容包含敏感词：代刷学时')
  await title(page).fill('好标题')

  await openTopics(page)
  // Places 0 to 5 make six taps: the sixth is refused and five topics remain.
  for (let place = 0; place < 6; place++) await page.locator('.list [aria-pressed]').nth(place).click()
  await expectToast(page, '最多选择5个话题')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.locator('.strip li')).toHaveCount(5)

  const add = async (count: number) => {
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: '添加图片或视频' }).click()
    await (await chooser).setFiles(Array<string>(count).fill(picture))
  }
  // The next upload fails once. The first picture therefore leaves nothing behind, nine more make
  // nine, and one further picture goes over the limit.
  platform.data.failNext(homeAPI.homeImgUpload_URL, new Refusal(3, 'full', 500))
  await add(1)
  await expectToast(page, /失败|稍后/)
  await add(9)
  await expect(page.locator('.tiptap img[src]')).toHaveCount(9)
  await add(1)
  await expectToast(page, '图片数量超出上限')
  await expect(body(page)).toContainText('正文')
  await expect(title(page)).toHaveValue('好标题')
})
