/*
 * Checks that unfinished writing comes back after the client was reloaded, lost its larger store
 * or ran out of space, and that forms keep what was chosen on their other pages. The first tests
 * are built from a table of conditions, each with a step that does the harm and a mark for those
 * that reload. The later ones reload at chosen moments while a document or a film is being
 * described. They go through the visible page, and one also reads and dispatches to the client's
 * store through `window.lkhVue`.
 */
import type { Page } from '@playwright/test'
import { tasks } from '../../platform/data/messages/homework'
import { expect, expectToast, signInByHand, test } from './fixture'
import { fillStorage, loseLargerStore } from './support/kept'

/**
 * The text lies in an editor element and is compared with `toHaveText`, while the title is a form
 * field and needs `toHaveValue`.
 */
const body = (page: Page) => page.locator('.tiptap')
const title = (page: Page) => page.locator('[name=title]')

/** What phones do to a client that is written in, while its writer looks something up. */
const conditions: [name: string, begin: (page: Page) => Promise<unknown>, isReload?: boolean][] = [
  ['the page is discarded', async () => undefined, true],
  ['the larger store is lost', loseLargerStore],
  ['the device is full', page => fillStorage(page, true)],
]

// Three conditions with two tests each give six tests, and the condition's name begins the title
// of each.
for (const [name, begin, isReload] of conditions) {
  // Only the first condition reloads here. For the other two the harm is done by `begin`, and this
  // step does nothing.
  const away = (page: Page) => (isReload ? page.reload() : Promise.resolve())

  test(`${name}: questions and articles keep text and topics, answers and replies their words`, async ({
    page,
    open,
    signIn,
  }) => {
    await signIn()
    for (const kind of ['question', 'article']) {
      await open(`/ask/write/new/${kind}`)
      await expect(title(page)).toBeVisible()
      // The harm comes once the form is open but before anything is typed, so the words are
      // written under that condition from the start.
      await begin(page)
      await title(page).fill('钥匙在哪里')
      await body(page).fill('三号柜的那把')
      // This leaves the form for the choice of topics. The reload below then hits the topic page,
      // and the form has to be rebuilt from what was kept when the choice is confirmed.
      await page.getByText('最多可添加5个话题').click()
      await expect(page.getByRole('tab').first()).toBeVisible()
      await away(page)
      await page.getByRole('button', { name: '# 安全经验' }).click()
      await page.getByRole('button', { name: '确定' }).click()
      await expect(title(page)).toHaveValue('钥匙在哪里')
      await expect(body(page)).toHaveText('三号柜的那把')
      await expect(page.getByText('# 安全经验')).toBeVisible()
    }

    await open('/qDetails/question-04/1')
    await page.getByRole('button', { name: '写回答' }).click()
    await expect(body(page)).toBeVisible()
    await begin(page)
    await body(page).fill('半个回答')
    // The answer is left by going back and opened again, so its words must survive that as well as
    // the reload that may follow.
    await page.goBack()
    await page.getByRole('button', { name: '写回答' }).click()
    await expect(body(page)).toBeVisible()
    await away(page)
    await expect(body(page)).toHaveText('半个回答')
  })

  test(`${name}: homework opens with what was handed in`, async ({ page, open, signIn }) => {
    await signIn()
    await open(`/workDetails/null/${tasks[0]!.id}`)
    await page.getByRole('button', { name: '写作业' }).click()
    await page.getByPlaceholder('请输入标题').fill('配电箱')
    await body(page).fill('门打不开')
    await page.getByRole('button', { name: '提交', exact: true }).click()
    await expectToast(page, '提交成功')
    // Here the harm comes after the homework was handed in. What the editor must show is the
    // submitted title and text, not a draft still being typed.
    await begin(page)
    await page.getByRole('button', { name: '编辑' }).click()
    await expect(body(page)).toBeVisible()
    // Reloading with the editor already open checks that it fills itself again without the tap on
    // 编辑.
    await away(page)
    await expect(page.getByPlaceholder('请输入标题')).toHaveValue('配电箱')
    await expect(body(page)).toHaveText('门打不开')
  })
}

test('a document that is described finds what its other pages chose, though each was discarded', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/knowledge')
  // The listener is set before the tap, as the event would otherwise be over before anyone waits
  // for it. The same order is kept wherever a file is chosen.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '上传文档' }).click()
  await (await chooser).setFiles('platform/media/documents/preview.pdf')
  await page.getByRole('textbox', { name: '名称' }).fill('新版安全手册')
  const save = page.getByRole('button', { name: '保存' })
  // The name was typed before any other page was opened. Finding it again shows both that the form
  // is back and that its earlier entries were kept.
  const inForm = () => expect(page.getByRole('textbox', { name: '名称' })).toHaveValue('新版安全手册')

  await page.getByRole('button', { name: '请输入简介' }).click()
  await body(page).fill('给新同事')
  // The first reload falls after typing, so the description page itself has to restore words that
  // the form has not yet received.
  await page.reload()
  await expect(body(page)).toHaveText('给新同事')
  await page.getByRole('button', { name: '返回' }).click()
  await inForm()
  await page.getByText('给新同事').click()
  await expect(body(page)).toHaveText('给新同事')
  // This time the reload comes before the typing. The page must start from 给新同事, and the form must
  // then take over 人手一份 in its place.
  await page.reload()
  await body(page).fill('人手一份')
  await page.getByRole('button', { name: '返回' }).click()
  await inForm()
  await expect(page.getByText('人手一份')).toBeVisible()

  await page.getByRole('button', { name: '选择分类' }).click()
  await expect(page.getByRole('button', { name: '制度与流程的下级分类' })).toBeVisible()
  // The list is reloaded before anything is picked in it. Saving must still lead back to the same
  // form, although the page that opened the list is gone.
  await page.reload()
  await page.getByRole('button', { name: '制度与流程的下级分类' }).click()
  await page.getByRole('radio', { name: '信息安全' }).click()
  await save.click()
  await inForm()
  await page.getByRole('button', { name: '最多可添加5个标签' }).click()
  const tag = page.getByRole('button', { name: '# 安全经验' })
  await expect(tag).toBeVisible()
  await page.reload()
  await tag.click()
  await save.click()
  await inForm()
  // All three values came from different pages, each of which was reloaded at some point, and they
  // must stand in the form together.
  for (const text of ['人手一份', '信息安全', '安全经验']) await expect(page.getByText(text)).toBeVisible()

  // What is taken back stays away, too.
  await page.getByText('安全经验').click()
  await expect(tag).toBeVisible()
  await page.reload()
  // The tag is already chosen, so this tap takes it away. The reload before it checks that the
  // earlier choice was restored; otherwise the tap would choose the tag and the count below would
  // not be zero.
  await tag.click()
  await save.click()
  await inForm()
  await expect(page.getByText('安全经验')).toHaveCount(0)
})

test('a film that is up before its form belongs to the post, and takes the place of an older one', async ({
  page,
  open,
  signIn,
}) => {
  // The path is read from the client's store, because the upload can be done before there is a
  // form that shows it.
  const film = () => page.evaluate(() => window.lkhVue.$store.state.knowledgeOperation.uploadVideo.path)
  const expectFilm = (path?: string) =>
    expect.poll(() => page.locator('video').getAttribute('src')).toContain(path)
  async function post() {
    await open('/knowledge-operation')
    const code = /WriteArticle-.*\.js/
    // The form's script is held back until the store has a path for the film. That forces the rare
    // order in which the upload ends first.
    await page.route(code, async route => {
      await expect.poll(film).toBeTruthy()
      await route.continue()
    })
    await page.getByRole('button', { name: '发布', exact: true }).click()
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: '发布视频' }).click()
    await (await chooser).setFiles('platform/media/video/lesson.mp4')
    await expect(page.locator('video')).toBeVisible()
    // The hold is for this one opening. Without its removal, the handler would also meet the
    // reloads that follow and wait for a path in a fresh store.
    await page.unroute(code)
    return film()
  }
  await signIn('chensiyuan')
  const first = await post()
  await page.getByRole('textbox', { name: '请输入标题' }).fill('换型')
  await page.reload()
  await expectFilm(first)

  const second = await post()
  // Both posts upload the same file, so only the path tells the two films apart.
  expect(second).not.toBe(first)
  // After this reload the second path must show. The first film had been stored with a titled
  // draft, and that must not win.
  await page.reload()
  await expectFilm(second)
  // A question would lie above the form.
  await page.getByText('最多可添加5个话题').click()
})

test('a film that is up stays with its post, and so does the cover that was chosen for it', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('chensiyuan')
  await open('/add-article?articleType=1')
  await page.getByRole('textbox', { name: '请输入标题' }).fill('换型')
  const choose = async (button: string, file: string) => {
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: button }).click()
    await (await chooser).setFiles(file)
  }
  await choose('选择视频', 'platform/media/video/lesson.mp4')
  const ownCover = page.getByRole('button', { name: '设置封面' })
  // The cover is chosen while the film is already in the post, and the file is a `.webp`, which
  // makes it recognisable in the poster's address.
  await ownCover.click()
  await choose('从相册选择', 'platform/media/covers/course-01.webp')
  // The film's own picture is a photo of another kind.
  const expectOwnCover = () => expect(page.locator('video')).toHaveAttribute('poster', /\.webp$/)
  await expectOwnCover()
  await page.getByText('最多可添加5个话题').click()
  await expect(page.getByRole('tab').first()).toBeVisible()
  // The reload happens on the topic page, so title, film and cover must all come back with the
  // form that is opened from there.
  await page.reload()
  await page.getByRole('button', { name: '# 安全经验' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('textbox', { name: '请输入标题' })).toHaveValue('换型')
  await expect(page.getByText('# 安全经验')).toBeVisible()
  await expectOwnCover()

  // Who has to sign in again among the pictures of the film is back at the post.
  await ownCover.click()
  await page.getByRole('button', { name: '从视频中选择' }).click()
  await expect(page).toHaveURL(/video-cover/)
  // `void` keeps the action's promise out of the result, so `evaluate` does not wait for it. The
  // session ends on the page with the film's pictures, yet signing in must lead to the post.
  await page.evaluate(() => void window.lkhVue.$store.dispatch('signInExpired'))
  await signInByHand(page, 'chensiyuan')
  await expect(page.getByRole('textbox', { name: '请输入标题' })).toHaveValue('换型')
  await expectOwnCover()

  // Another film, from the community's home: the cover was that of the first one.
  await open('/knowledge-operation')
  await page.getByRole('button', { name: '发布', exact: true }).click()
  // It is the same film file again, so the poster alone shows the difference: `.jpg` is the film's
  // own picture, and `.webp` would be the cover of the earlier post.
  await choose('发布视频', 'platform/media/video/lesson.mp4')
  await expect(page.locator('video')).toHaveAttribute('poster', /\.jpg$/)
})
