/*
 * Administrators arrange pages in the designer by dragging blocks, translating texts, adding menu
 * entries and deleting components, and other sessions then open the result as members see it. Most
 * checks need a save in between, since a member's page is read from the platform and not from the
 * designer's tab. Some tests compare the platform's own data before and after, to see what was
 * stored. The last group switches to a phone's screen and interferes with the script library that
 * configured pages need. There, listeners and routes are set before the page opens, so that the
 * earliest requests are caught.
 */
import type { Page } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'
import { design, discard, save } from './support/designer'
import { expectWord } from './support/toasts'

/**
 * Appends with '&', so the address that design returns must already have a query.
 */
const personal = (id: string, screen: 'mobile' | 'desktop') => `${design(id, screen)}&useType=personal`
const control = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/**
 * Finds a block by the words in it. Once a title is edited, the old locator no longer matches, and
 * the block has to be looked up by its new words.
 */
const block = (page: Page, text: string) => page.locator('.block').filter({ hasText: text })

/** As the demo's page of layouts does it. */
function showPersonalPages({ layouts: { pageSets } }: PlatformData) {
  // Moves the organization from one set of pages to the other. The id is copied before it is
  // deleted; the other way round both sets would be left without one.
  const company = pageSets.require('center-company')
  pageSets.require('center-personal').organizationId = company.organizationId
  delete company.organizationId
}

// Holds for the whole file except the group at the end, which sets a phone's screen of its own.
// Dragging here is done with a mouse on a wide page.
test.use({ viewport: { width: 1440, height: 1000 }, isMobile: false, hasTouch: false })

test('a panel is dragged onto the learners’ page, another is moved; members find both in their places', async ({
  page,
  open,
  signIn,
  platform,
  colleague,
}) => {
  showPersonalPages(platform.data)
  await signIn('admin')
  await open(personal(pageIds.learnerPhone, 'mobile'))
  // The second block is found by the member's level, as words on it, and serves as the mark beside
  // which the first one is dropped.
  const others = [block(page, '等你完成'), block(page, 'Lv.3')]
  for (const one of others) await expect(one).toBeVisible()
  await control(page, '志同道合').dragTo(page.locator('.grid-canvas'), { targetPosition: { x: 180, y: 600 } })
  await page.getByLabel('标题').fill('一起学习的人')
  await expect(block(page, '一起学习的人')).toBeVisible()

  // Blocks make room for each other until all have their heights.
  for (const one of others) await one.hover({ trial: true })
  // The trial hovers wait until each block stands still. Positions measured earlier could be
  // outdated when the mouse goes down, and the drag would take hold of the wrong place.
  const [tasks, card] = await Promise.all(others.map(async one => (await one.boundingBox())!))
  await page.mouse.move(tasks.x + 60, tasks.y + 30)
  await page.mouse.down()
  // Goes 40 pixels into the other block and then back to 10, in small steps, so that the page gets
  // a series of moves as from a hand rather than one jump.
  await page.mouse.move(tasks.x + 60, card.y + 40, { steps: 10 })
  await page.mouse.move(tasks.x + 60, card.y + 10, { steps: 5 })
  await page.mouse.up()
  await expect(page.getByText('有未保存的修改')).toBeVisible()
  await save(page)

  const reader = await colleague('linxiao')
  await reader.open('/home/center')
  const titles = reader.page.locator('.stack h2')
  // With an array the headings must match in number and order. The member's card adds no heading
  // to this list, so its place is checked below by its height on the page.
  await expect(titles).toHaveText(['等你完成', '一起学习的人'])
  await expect(reader.page.locator('.stack')).toContainText('林晓舟')
  const top = async (text: string) => (await reader.page.getByText(text).first().boundingBox())!.y
  // The smaller y is the higher place, so the tasks have to stand above the member's card.
  expect(await top('等你完成')).toBeLessThan(await top('林晓舟'))
})

test('on the desktop a block takes the cells under the pointer, or none', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // Collects the keys of the stored layout. A key holds first and last row, then first and last
  // column: '15x21-12x23' covers rows 15 to 21 and columns 12 to 23. Sorting makes the result
  // independent of the order in which blocks were added.
  const stored = () => {
    const { layout } = platform.data.pages.require(pageIds.learnerDesktop).pageInfor[0]!.compAttr.pageObj
    return (layout.renderList as object[]).flatMap(Object.keys).sort()
  }
  const before = stored()
  await signIn('admin')
  await open(personal(pageIds.learnerDesktop, 'desktop'))
  await expect(block(page, '等你完成')).toBeVisible()
  // The canvas is divided into 24 columns, numbered 0 to 23. The same length serves for rows
  // below, as the cells are square.
  const cell = (await page.locator('.grid-canvas').boundingBox())!.width / 24
  // Aims at the middle of a cell. A point on the border between two cells could count for either
  // of them after rounding.
  const dropAt = (name: string, column: number, row: number) =>
    control(page, name).dragTo(page.locator('.grid-canvas'), {
      targetPosition: { x: (column + 0.5) * cell, y: (row + 0.5) * cell },
    })

  // The block is 12 columns wide. From column 13 it would reach column 24, one past the last, so
  // it is refused; from column 12 it ends at 23 and fits.
  await dropAt('志同道合', 13, 15)
  await expectWord(page, '指定位置空间不足')
  // A refused drop must leave nothing behind, so the number of blocks is still that of the stored
  // layout.
  await expect(page.locator('.block')).toHaveCount(before.length)
  await dropAt('志同道合', 12, 15)
  await dropAt('个人信息', 0, 2)
  await save(page)
  // Only the two new keys are asked for, because the blocks that were there before stay in the
  // layout beside them.
  expect(stored()).toEqual(expect.arrayContaining(['2x4-0x11', '15x21-12x23']))
})

test('a page’s texts are listed by what they lack, and translated once though the line was cut', async ({
  page,
  open,
  signIn,
  line,
  platform,
  colleague,
}) => {
  const { dictionary } = platform.data
  // Counted before anything is changed. Two attempts follow, and the total at the end tells
  // whether they made one entry or two.
  const before = dictionary.all().length
  await signIn('admin')
  await open(`/designer/${pageIds.books}/default?screen=mobile`)
  await control(page, '页面文本').click()
  const texts = page.getByRole('region', { name: '页面文本' })
  await texts.locator('.el-select').click()
  await page.getByRole('option', { name: '缺少阿拉伯语' }).click()
  // The list is filtered to texts without Arabic. This row is therefore expected to leave it as
  // soon as the translation is stored.
  const row = texts.getByRole('listitem').filter({ hasText: '【多选】按钮文本' })
  await row.click()
  await expect(page.getByRole('complementary', { name: '属性' }).getByLabel('按钮文本')).toHaveValue('多选')

  await row.getByRole('button', { name: '翻译' }).click()
  const editor = page.getByRole('dialog', { name: '多语言设置' })
  await expect(editor.getByLabel('英语')).toHaveValue('Select')
  await editor.getByLabel('阿拉伯语').fill('اختيار الكتب')
  // Breaks the first attempt: it ends in an error although the same words are confirmed again
  // later. The dialog must keep what was typed, so that the second tap needs no new input.
  await line.loseAnswer('gwapi/v1/paas-mgr/page-i18n/dict/books/page')
  await editor.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('词条创建失败')).toBeVisible()
  await expect(editor.getByLabel('阿拉伯语')).toHaveValue('اختيار الكتب')
  await editor.getByRole('button', { name: '确定' }).click()
  await expect(row).toHaveCount(0)
  // One entry more, not two: the repeated attempt must not leave a double of the first.
  expect(dictionary.all()).toHaveLength(before + 1)
  await save(page)

  const reader = await colleague('linxiao')
  // An init script runs before the scripts of the page, so the very first load already finds the
  // language set.
  await reader.context.addInitScript(() => localStorage.setItem('LanguageSelection', 'ar'))
  await reader.open(`/paasrend/${pageIds.books}`)
  await expect(reader.page.getByRole('button', { name: 'اختيار الكتب' })).toBeVisible()
})

test('a block’s title follows each letter and is read in Arabic; a block whose deletion was not saved stays', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(personal(pageIds.learnerDesktop, 'desktop'))
  await block(page, '等你完成').click()
  const title = page.getByLabel('标题', { exact: true })
  await title.fill('我要')
  // Types a single letter after the filled text. The block has to show all three characters
  // without a blur or a save.
  await title.pressSequentially('学')
  await expect(block(page, '我要学')).toBeVisible()
  await control(page, '多语言设置').click()
  const editor = page.getByRole('dialog', { name: '多语言设置' })
  await editor.getByLabel('阿拉伯语').fill('مهامي')
  await editor.getByRole('button', { name: '确定' }).click()
  // The word that the entry was created is awaited before saving, so the page is stored with its
  // translated title.
  await expectWord(page, '词条创建成功')
  await save(page)
  await control(page, '删除等你完成').click()
  await page.getByRole('button', { name: '确定', exact: true }).last().click()
  await expect(block(page, '我要学')).toHaveCount(0)
  // The deletion exists only in the open designer. Discarding it returns to the state of the last
  // save, which has the new title.
  await discard(page)
  await expect(block(page, '我要学')).toBeVisible()

  const reader = await colleague('linxiao')
  const address = `/paasrend/${pageIds.learnerDesktop}?screen=desktop`
  await reader.open(address)
  await expect(reader.page.getByRole('heading', { name: '我要学' })).toBeVisible()
  // The page is already loaded when the language is written, so it is opened again to be read in
  // Arabic. The first opening has shown the title in the original language.
  await reader.page.evaluate(() => localStorage.setItem('LanguageSelection', 'ar'))
  await reader.open(address)
  await expect(reader.page.getByRole('heading', { name: 'مهامي' })).toBeVisible()
})

test('words go with the last component that says them, once the page is saved', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // Looks through every language of every entry, so a word counts as known as long as any entry
  // still contains it.
  const isKnown = (words: string) =>
    platform.data.dictionary.all().some(({ details }) => details.some(({ content }) => content === words))
  await signIn('admin')
  await open(`/designer/${pageIds.books}/default?screen=mobile`)
  // The page of the circles has this name, too.
  for (const name of ['多选', '读书会']) {
    await page.locator('.design-iframe').getByRole('button', { name, exact: true }).click()
    await control(page, '删除').click()
  }
  // Both components are gone from the designer by now, but the dictionary must not change before
  // the save: the deletion could still be discarded.
  expect(isKnown('多选')).toBe(true)
  await save(page)
  await expect.poll(() => isKnown('多选')).toBe(false)
  // Checked after the first word has disappeared, when the clearing has taken place. This word is
  // still used by another page and must survive it.
  expect(isKnown('读书会')).toBe(true)
})

test('the desktop’s menu opens configured pages and the client’s own; what leads nowhere says so', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.learnerDesktop}?screen=desktop`)
  const menu = page.getByRole('navigation', { name: '个人中心' })
  const opened = page.locator('.opened')
  await expect(opened.getByText('招聘七讲').first()).toBeVisible()
  await menu.getByRole('button', { name: '我的证书' }).click()
  await expect(opened.getByText('新版质量手册学习检验')).toBeVisible()
  await menu.getByRole('button', { name: '发票' }).click()
  // An entry without content still opens an area, which shows this placeholder instead of staying
  // blank.
  await expect(opened).toContainText('~暂无内容~')
  await expect(menu.getByText('奖励记录')).toHaveCount(0)
})

test('an entry that an administrator adds to the menu opens its page for members', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(personal(pageIds.learnerDesktop, 'desktop'))
  await block(page, '发票').click()
  await control(page, '添加条目').click()
  const dialog = page.getByRole('dialog')
  await dialog.getByLabel('名称').fill('学到的币')
  // Confirms without a page on purpose. The dialog must refuse and stay open with the name in it,
  // since the steps below go on in the same dialog.
  await control(page, '确定').click()
  await expectWord(page, '请选择页面')
  await dialog.locator('.el-select').click()
  await page.getByRole('option', { name: '我的学币' }).click()
  await control(page, '确定').click()
  // The dialog has to be gone before the save, otherwise the entry might not be part of the page
  // yet.
  await expect(dialog).toHaveCount(0)
  await save(page)

  const reader = await colleague('linxiao')
  await reader.open(`/paasrend/${pageIds.learnerDesktop}?screen=desktop`)
  await reader.page.getByRole('button', { name: '学到的币' }).click()
  await expect(reader.page.locator('.opened')).toContainText('学币')
})

test.describe('in the page centre', () => {
  test.use({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true })
  const library = '**/static/lib/**'

  test('configured pages wait for their library alone, and a failed one can be tried again', async ({
    page,
    open,
    signIn,
    platform,
    line,
  }) => {
    showPersonalPages(platform.data)
    // Collects each request for the library from the start, including those that fail. Its length
    // is used twice: to see the early request, and to see that later none is added.
    const scripts: string[] = []
    page.on('request', request => {
      if (request.url().includes('/static/lib/')) scripts.push(request.url())
    })
    // Only the first two requests are aborted; after that the route steps aside and the library
    // loads. The early request uses up one of them, which leaves one failure for later.
    await page.route(library, route => route.abort(), { times: 2 })
    // Keeps back the answer that tells which pages there are. A request for the script in this
    // time proves that it does not wait for the pages.
    const release = await line.holdAnswer('api/v1/system/page-center/organization')
    // The wait starts before the page opens and is awaited further down. Started later, it could
    // miss a failure that has already happened.
    const lost = page.waitForEvent('requestfailed', request => request.url().includes('/static/lib/'))
    await signIn()
    await open('/home/center')
    // Nobody waits for the pages before the script is asked for.
    await expect.poll(() => scripts.length).toBe(1)
    // The pages would wait for this one, and not ask for another.
    await lost
    // From here the pages are known while their library has failed, which is the state in which
    // the button to load again has to appear.
    release()
    await page.getByRole('button', { name: '重新加载' }).click()
    await expect(page.locator('.stack')).toContainText('林晓舟')

    await page.getByText('图书角', { exact: true }).click()
    const book = page.locator('.card, .node-box').filter({ hasText: '招聘七讲' }).last()
    await expect(book).toBeVisible()
    await page.getByRole('button', { name: '借阅', exact: true }).first().click()
    await expect.poll(() => platform.data.library.loans.all().length).toBeGreaterThan(0)
    // Taken once configured pages have been shown and used. Moving through the router keeps the
    // document alive, so the script must still be there on the return and the count stay the same.
    const asked = scripts.length
    await page.evaluate(() => window.lkhVue.$router.push('/profile/mycert'))
    await page.evaluate(() => window.lkhVue.$router.push('/home/center'))
    await expect(page.getByText('图书角', { exact: true })).toBeVisible()
    expect(scripts).toHaveLength(asked)
  })

  test('without the library a set of canvas pages opens as ever', async ({ page, open, signIn }) => {
    // No limit on the number here: the library never arrives, and a set that does not need it has
    // to open all the same.
    await page.route(library, route => route.abort())
    await signIn()
    await open('/home/center')
    await expect(page.getByText('志同道合')).toBeVisible()
  })
})
