/*
 * Walks through the documents of the knowledge pages as a member does, while the test reads and
 * changes the platform's records directly. The page shows what the member sees, and platform.data
 * proves what a screen cannot, such as points taken once. Changes made there behind the page's
 * back bring about refusals, foreign edits and a lapsed sign-in. Routes and lost requests have to
 * be set up before the step that sends the request.
 */
import { readFileSync } from 'node:fs'
import { homeAPI } from '../../src/api/home'
import { knowledgeAPI } from '../../src/api/knowledge'
import { expect, expectToast, signInByHand, tapTooLate, test } from './fixture'
import { expectToastGone } from './support/toasts'

/**
 * The pattern has no anchors, since the name of a row holds more than the title, such as its
 * counter of views. A title with a character special to regular expressions would have to be
 * escaped.
 */
const row = (name: string) => ({ name: new RegExp(name) })

test('filters, place and counters of the documents are there when a member comes back', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  await signIn()
  await open('/knowledge')
  await page.getByRole('button', { name: '全部分类' }).click()
  await page.getByRole('button', { name: '经验与案例' }).click()
  await page.getByRole('radio', { name: '设备维护' }).click()
  await page.getByRole('tab', { name: '故障案例' }).click()
  await page.getByRole('button', { name: '最新' }).click()
  await page.getByRole('radio', { name: '评分最高' }).click()

  const rows = page.locator('.document')
  await expect(rows).toHaveCount(3)
  // Until the new order is there, the rows are those of the last one.
  await expect(rows).toContainText(['主轴异响的三种原因', '伺服报警代码速查', '液压站漏油处理'])
  const film = platform.data.knowledge.documents.all().find(({ name }) => name === '主轴异响的三种原因')!
  // Kept from before the visit, so that the row can be held against exactly one view more: 7 has
  // to become 8.
  const views = film.browseCount
  await page.getByRole('button', row(film.name)).click()
  await expect(page.locator('video')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()

  await expect(rows).toHaveCount(3)
  await expect(page.getByRole('tab', { name: '故障案例' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByRole('button', row(film.name))).toContainText(String(views + 1))
})

test('a document is a favourite, or none, also when its counter gets lost', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open('/knowledge')
  await page.locator('.document').first().click()
  const heart = page.getByRole('button', { name: '收藏' })
  for (const [isKept, told] of [
    ['true', '收藏成功'],
    ['false', '已取消收藏'],
  ] as const) {
    // Set up anew in each turn and before the tap, because the tap sends the request. The second
    // turn starts from the favourite that the first one left.
    await line.loseRequest(knowledgeAPI.collected)
    await heart.click()
    await expectToast(page, told)
    await expect(heart).toHaveAttribute('aria-pressed', isKept)
  }
})

test('a document that cannot be opened says why, and the list stays', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  await signIn()
  await open('/knowledge')
  // Ends on the list again, so that calls can follow one another. It expects a dialog to confirm;
  // the last document below is refused by a toast and is tapped without it.
  const refused = async (name: string, reason: string) => {
    await page.getByRole('button', row(name)).click()
    await expect(page.getByRole('dialog')).toContainText(reason)
    await page.getByRole('button', { name: '确定' }).click()
    await expect(page.getByRole('button', row(name))).toBeVisible()
  }
  const { documents } = platform.data.knowledge
  // The list has to be loaded before the record goes: removed earlier, the document would have no
  // row to tap.
  await expect(page.getByRole('button', row('员工手册'))).toBeVisible()
  documents.remove('document-01')
  await refused('员工手册', '不存在')
  Object.assign(documents.require('document-03'), { shareScope: 1, uploadMemberId: 'member-09' })
  await refused('项目复盘模板', '权限')
  await refused('新员工互动指南', '文件正在转换')
  await page.getByRole('button', row('供应商报价汇总')).click()
  await expectToast(page, '暂无查看权限')
})

test('an uploaded document is found, rated and kept by others; its uploader changes and deletes it', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  await open('/knowledge')
  // The wait starts before the tap and is awaited after it; started later, it could miss the
  // chooser.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '上传文档' }).click()
  await (await chooser).setFiles('platform/media/documents/preview.pdf')
  await expect(page.getByRole('textbox', { name: '名称' })).toHaveValue('preview')
  await page.getByRole('textbox', { name: '名称' }).fill('新版安全手册')
  // The typed name differs from the one proposed from the file, so finding it after the reload
  // shows a kept draft.
  await page.reload()
  await expect(page.getByRole('textbox', { name: '名称' })).toHaveValue('新版安全手册')
  await page.getByRole('button', { name: '选择分类' }).click()
  await page.getByRole('button', { name: '制度与流程的下级分类' }).click()
  await page.getByRole('radio', { name: '信息安全' }).click()
  await page.getByRole('button', { name: '保存' }).click()
  await page.getByRole('button', { name: '最多可添加5个标签' }).click()
  await page.getByRole('button', { name: '# 安全经验' }).click()
  await page.getByRole('button', { name: '保存' }).click()
  // The page of the tags has the same words, and a button of the same name.
  await expect(page.getByRole('textbox', { name: '名称' })).toBeVisible()
  await expect(page.getByText('安全经验')).toBeVisible()
  // Two quick taps on purpose: the count of one row below fails if each of them saves a document.
  await page.getByRole('button', { name: '保存' }).dblclick()
  await expectToast(page, '保存成功')
  await expect(page.getByRole('button', row('新版安全手册'))).toHaveCount(1)

  const other = await colleague('chensiyuan')
  await other.open('/knowledge')
  await other.page.getByRole('button', row('新版安全手册')).click()
  await other.page.getByRole('button', { name: '收藏' }).click()
  await expectToast(other.page, '收藏成功')
  await expect(other.page.getByRole('button', { name: '收藏' })).toHaveText('1')
  await other.page.getByRole('button', { name: '评分' }).click()
  await other.page.getByRole('button', { name: '4 / 5' }).click()
  await other.page.getByRole('button', { name: '提交' }).click()
  // The mark is shown out of ten: the single rating of 4 out of 5 becomes 8.0.
  await expect(other.page.getByRole('button', { name: '8.0' })).toBeVisible()
  await other.open('/knowledge')
  await other.page.getByRole('button', row('新版安全手册')).click()
  await expect(other.page.getByRole('button', { name: '收藏', pressed: true })).toHaveText('1')
  await other.page.getByRole('button', { name: '收藏' }).click()
  await expect(other.page.getByRole('button', { name: '收藏', pressed: false })).toHaveText('0')

  // What was written elsewhere stands in the way of no other change.
  platform.data.knowledge.documents.where({ name: '新版安全手册' })[0]!.description = '人手一份😀'
  await page.getByRole('button', row('新版安全手册')).click()
  await page.getByRole('button', { name: '文档信息' }).click()
  await page.getByRole('button', { name: '编辑' }).click()
  await page.getByRole('textbox', { name: '名称' }).fill('安全手册第三版')
  // The first save ended with the same words. Were its toast still there, the check after this
  // save would pass too early.
  await expectToastGone(page)
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '保存成功')
  await page.getByRole('button', { name: '文档信息' }).click()
  await expect(page.getByRole('heading', { name: '安全手册第三版' }).first()).toBeVisible()
  await page.getByRole('button', { name: '编辑' }).click()
  await expect(page.getByRole('textbox', { name: '名称' })).toHaveValue('安全手册第三版')
  await page.getByRole('textbox', { name: '名称' }).fill('安全手册第四版')
  // Thirty days, or 2,592,000,000 milliseconds, pass on the platform while the form is open. The
  // tap on save then leads to a new sign-in, after which the changed name and the file must still
  // be in the form.
  platform.data.clockAhead += 30 * 24 * 3600_000
  await tapTooLate(page.getByRole('button', { name: '保存' }))
  await signInByHand(page)
  await expect(page.getByRole('textbox', { name: '名称' })).toHaveValue('安全手册第四版')
  await expect(page.getByText('preview.pdf')).toBeVisible()
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '保存成功')
  await open('/knowledge')
  await page.getByRole('button', row('安全手册第四版')).click()
  await page.getByRole('button', { name: '文档信息' }).click()
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // A row that is sure to be there is awaited first, since a count of 0 would also hold for a list
  // that has not loaded.
  await expect(page.getByRole('button', row('员工手册'))).toBeVisible()
  await expect(page.getByRole('button', row('安全手册第四版'))).toHaveCount(0)
})

test('a download takes its points once, and then opens without a network', async ({
  page,
  platform,
  open,
  signIn,
  inShell,
}) => {
  await inShell()
  await signIn()
  // The record is kept to read its points again later, while the number below stays as it was
  // before the download.
  const member = platform.data.members.require('member-01')
  const points = member.points
  await open('/knowledge/detail/document-27')
  await page.getByRole('button', { name: '下载' }).click()
  await expect(page.getByRole('dialog')).toContainText('下载需要12积分')
  await page.getByRole('button', { name: '确定' }).dblclick()
  await expect.poll(() => member.points).toBe(points - 12)
  // Comparing the result with a list of one shows that the double tap made a single entry. The 12
  // there is a status and not the price.
  const finished = () =>
    page.evaluate(() =>
      Object.values(window.lkhVue.$store.state.download.downloadListInfo).map(({ status }) => status),
    )
  await expect.poll(finished).toEqual([12])
  await page.getByRole('button', { name: '下载' }).click()
  await expectToast(page, '已在下载列表中')
  expect(member.points).toBe(points - 12)

  await open('/profile/download')
  const read = async () => {
    await page.getByRole('button', row('伺服报警代码速查')).click()
    await page.getByRole('button', { name: 'Close the reader' }).click()
  }
  await read()
  // The first reading had a network; the second has to make do with what the phone holds, and no
  // page is loaded in between.
  await page.context().setOffline(true)
  await read()
})

test('too few points refuse a download', async ({ page, platform, open, signIn }) => {
  await signIn()
  platform.data.members.require('member-01').points = 3
  await open('/knowledge/detail/document-27')
  await page.getByRole('button', { name: '下载' }).click()
  await expect(page.getByRole('dialog')).toContainText('积分不足')
})

test('where a company has its documents enciphered, they show all the same', async ({
  page,
  open,
  signIn,
}) => {
  // The bytes of a PDF would not survive as text in a JSON answer, so the file is read as base64.
  const text = readFileSync('platform/media/documents/preview.pdf', 'base64')
  // The platform's own answer is passed on with one field laid over it. The routes stand before
  // the sign-in, so that no early request gets past them.
  await page.route(`**/${homeAPI.homeFirst_URL}*`, async route => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), secureFileSwitch: 1 } })
  })
  // The document comes in two steps: this answer names an address, and the route below delivers
  // the text under it.
  await page.route(`**/${knowledgeAPI.encrypted}*`, route =>
    route.fulfill({ json: { url: 'api/v1/secure/document', encryption: 1 } }),
  )
  await page.route('**/api/v1/secure/document', route => route.fulfill({ json: text }))
  await signIn()
  await open('/knowledge')
  await page.getByRole('button', row('员工手册')).click()
  await expect(page.getByText('1/2')).toBeVisible()
})

test('the next upload is called like its file, though the last one was left at its category', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/knowledge')
  const name = page.getByRole('textbox', { name: '名称' })
  const upload = async (file: string) => {
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: '上传文档' }).click()
    await (await chooser).setFiles(file)
  }
  await upload('platform/media/documents/preview.pdf')
  await expect(name).toHaveValue('preview')
  await page.getByRole('button', { name: /分类/ }).click()
  await expect(page).toHaveURL(/select-knowledge-category/)
  // A changed hash moves the app without loading it anew, so whatever it holds in memory of the
  // unfinished upload is still there.
  await page.evaluate(() => void (location.hash = '/knowledge'))
  await upload('platform/media/covers/course-01.webp')
  await expect(name).toHaveValue('course-01')
})

test('two lists of documents have each their own filters and rows', async ({ page, open, signIn }) => {
  await signIn()
  await open('/home/knowledge')
  // Without exact, 全部 would also match a button such as 全部分类.
  await page.getByRole('button', { name: '全部', exact: true }).click()
  await page.getByRole('radio', { name: 'PDF' }).click()
  const handbook = page.getByRole('button', row('员工手册'))
  const sheet = page.getByRole('button', row('供应商报价汇总'))
  await expect(sheet).toBeHidden()
  await expect(handbook).toBeVisible()

  await page.evaluate(() => void (location.hash = '/knowledge'))
  await expect(sheet).toBeVisible()
  await page.getByRole('button', { name: '全部分类' }).click()
  await page.getByRole('button', { name: '经验与案例' }).click()
  await page.getByRole('radio', { name: '设备维护' }).click()
  await expect(page.getByRole('tab', { name: '故障案例' })).toBeVisible()

  // Both sides are checked: the first list still hides the sheet by its own filter, and the tab
  // that came with the other list's category is absent.
  await page.goBack()
  await expect(handbook).toBeVisible()
  await expect(sheet).toBeHidden()
  await expect(page.getByRole('tab', { name: '故障案例' })).toBeHidden()
})

test('a document from a link takes the place of the open one; sheets and packages can be changed and deleted, too', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const { documents } = platform.data.knowledge
  documents.require('document-11').uploadMemberId = 'member-01'
  await signIn()
  await open('/knowledge')
  await page.getByRole('button', row('员工手册')).click()
  const title = (name: string) => page.getByRole('heading', { name, exact: true }).first()
  await expect(title('员工手册')).toBeVisible()
  // Only the id in the hash changes while a document is open, so the app has to notice that and
  // load the next one without a fresh start.
  const follow = (id: string) => page.evaluate(to => void (location.hash = `/knowledge/detail/${to}`), id)
  await follow('document-16')
  await expect(title('年假与调休说明')).toBeVisible()
  await follow('document-14')
  await expect(title('库存实时看板')).toBeVisible()
  await follow('document-11')
  await expect(title('产线漫游：互动网页')).toBeVisible()

  await page.getByRole('button', { name: '文档信息' }).click()
  await page.getByRole('button', { name: '编辑' }).click()
  await page.getByRole('textbox', { name: '名称' }).fill('产线漫游第二版')
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '保存成功')
  await expect(title('产线漫游第二版')).toBeVisible()
  await page.getByRole('button', { name: '文档信息' }).click()
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, /删除/)
  // This check does not retry as those on the page do, so the toast has to be awaited first.
  expect(documents.find('document-11')).toBeUndefined()
})
