/*
 * Reports of hazards are filled in, sent, read and changed here, with most of the attention on
 * their files: upload in pieces, refusal, deletion, conversion, cropping and viewing. The helpers
 * at the top find a field by its uid, build files in memory and fill what a report needs.
 * Uploading runs beside the form, so tests wait for a file to arrive before they send, unless the
 * waiting itself is tested. Many tests hold or break the line at a chosen request, or move the
 * platform's clock, and then compare the stored records with what the page said.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, expectPicture, expectToast, signInByHand, tapTooLate, test } from './fixture'

const hazards = `/paasrend/${pageIds.hazards}`
const form = `/paasrend/${pageIds.hazard}`

/**
 * An attribute selector takes the uid as it is, while '#' would need characters such as a leading
 * digit to be escaped.
 */
const field = (page: Page, uid: string) => page.locator(`[id="${uid}"]`)
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

const media = (path: string) => readFile(`platform/media/${path}`)
/**
 * The shape Playwright accepts for a file that exists only in memory, so names and types can be
 * chosen freely, whatever the source on the disk is called.
 */
const file = (name: string, mimeType: string, buffer: Buffer) => ({ name, mimeType, buffer })
const photo = async (name: string, cover: string) =>
  file(name, 'image/webp', await media(`covers/${cover}.webp`))
const attach = (page: Page, uid: string, files: ReturnType<typeof file>[]) =>
  field(page, uid).locator('input[type=file]').setInputFiles(files)
/** What was attached has arrived. Only then it can be sent, and opened by its name. */
async function expectStored(page: Page, ...names: string[]) {
  // The button's name must begin with the file's name. This leaves out the button that deletes the
  // same file, whose name starts with another word, and allows for details after the name.
  for (const name of names)
    await expect(page.getByRole('button', { name: new RegExp(`^${name}`) })).toBeVisible()
}

/** The configuration of a field of the form, to be changed before it is opened. */
const settingsOf = (data: PlatformData, uid: string) =>
  data.pages
    .require(pageIds.hazard)
    .pageInfor[0]!.compAttr.childList![0]!.find(({ compAttr }) => compAttr.uid === uid)!.compAttr

/** Fills what a report needs besides its files. */
async function fillReport(page: Page, place: string) {
  await field(page, 'report-where').getByRole('textbox').fill(place)
  await page.getByLabel('负责人').click()
  const search = page.getByRole('searchbox', { name: '搜索姓名或账号' })
  await search.fill('王雨桐')
  // The search runs on Enter; typing alone would not bring up the person to choose.
  await search.press('Enter')
  await page.getByRole('radio', { name: '王雨桐' }).click()
  await expect(field(page, 'report-person')).toContainText('王雨桐')
}

/** Sends a report that was opened with its id. The person counts once their name has come. */
async function sendChanged(page: Page) {
  // The report comes with an id for the person, and the name is fetched after it. Sending before
  // that could treat the field as not filled.
  await expect(field(page, 'report-person')).toContainText('王雨桐')
  await press(page, '提交')
}

test('a sign-in that ends while a report is filled in costs no word, file or person', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const { data } = platform
  await signIn()
  await open(form)
  await attach(page, 'report-photos', [await photo('一.webp', 'course-01')])
  const paper = file('检查表.pdf', 'application/pdf', await media('documents/preview.pdf'))
  await attach(page, 'report-files', [paper])
  await fillReport(page, '二层护栏')
  // Both files must have arrived before the session ends, because the draft can only bring back
  // files that the platform has.
  await expectStored(page, '一.webp', '检查表.pdf')
  // Moves the platform's clock 30 days on, which ends the session without touching the page. The
  // next request is the first to notice.
  data.clockAhead += 30 * 24 * 3600_000
  await tapTooLate(page.getByRole('button', { name: '提交', exact: true }))

  // Somebody else finds an empty form.
  await signInByHand(page, 'chensiyuan')
  const place = field(page, 'report-where').getByRole('textbox')
  await expect(place).toHaveValue('')
  // Ends the second person's session in the same way, and the reload makes the client see it. The
  // first person can then sign in on the same device.
  data.clockAhead += 30 * 24 * 3600_000
  await page.reload()
  await signInByHand(page, 'linxiao')
  // The draft belongs to the person: it was hidden from the other one, but not deleted by their
  // visit.
  await expect(place).toHaveValue('二层护栏')
  await expect(field(page, 'report-person')).toContainText('王雨桐')
  await expectPicture(field(page, 'report-photos').locator('img').first())
  await expectStored(page, '一.webp', '检查表.pdf')
  await press(page, '提交')
  await expectToast(page, '隐患已上报')
  // Exactly one report. The tap that came after the end of the session must not have stored one of
  // its own.
  expect(data.reports.where({ place: '二层护栏' })).toHaveLength(1)

  await open(form)
  // Once the report is sent its draft has to be gone, or the next report would start with the old
  // words.
  await expect(place).toHaveValue('')
})

for (const isCloud of [false, true])
  test(`a report with photos and files reaches who is named in it, ${isCloud ? 'with' : 'without'} cloud storage`, async ({
    page,
    open,
    signIn,
    colleague,
    platform: { data },
  }) => {
    // Switches where the platform keeps its files. All steps below are the same, so both ways of
    // uploading must give the same result for the member.
    data.files.isCloud = isCloud
    await signIn()
    await open(hazards)
    // Recording starts after the list is open, so only what the form itself loads is judged.
    const loaded: string[] = []
    page.on('request', request => loaded.push(request.url()))
    await press(page, '上报隐患')
    await expect(field(page, 'report-description').getByRole('textbox')).toBeVisible()
    // Viewers, cropper and the sheet for choosing people are loaded when they are first needed.
    // Finding one of them here means that opening the form has become heavier.
    expect(loaded.join()).not.toMatch(
      /Cropper|(Document|Film|Book|Sheet|Sound)View|GlobalPreview|PersonnelSheet/,
    )
    await attach(page, 'report-photos', [
      await photo('一.webp', 'course-01'),
      await photo('二.webp', 'course-02'),
    ])
    await attach(page, 'report-files', [
      file('检查表.pdf', 'application/pdf', await media('documents/preview.pdf')),
      file('现场.mp4', 'video/mp4', await media('video/lesson.mp4')),
    ])
    await fillReport(page, '二层护栏')
    await expectStored(page, '一.webp', '二.webp', '检查表.pdf', '现场.mp4')
    await press(page, '提交')
    await expectToast(page, '隐患已上报')
    const film = data.files.table.where({ name: '现场.mp4' })[0]!
    // Compares every byte, so a piece that is missing or in the wrong order would show.
    expect(film.bytes.equals(await media('video/lesson.mp4'))).toBe(true)

    const other = await colleague('wangyutong')
    await other.open(hazards)
    await other.page.getByText('二层护栏', { exact: true }).click()
    await expect(other.page.getByRole('heading', { name: '隐患详情' })).toBeVisible()
    // After the reload the details have to come from the address alone, without anything the list
    // had handed over.
    await other.page.reload()
    const photos = field(other.page, 'report-photos').locator('img')
    await expect(photos).toHaveCount(2)
    await expectPicture(photos.first())
    await other.page.getByRole('button', { name: /^检查表.pdf/ }).click()
    const reader = other.page.getByRole('dialog', { name: '检查表.pdf' })
    await expect(reader.locator('.page canvas').first()).toBeVisible()
    // Going back closes the viewer and leaves the report open. If the viewer had no step of its
    // own in the history, this would leave the page.
    await other.page.goBack()
    await expect(reader).toBeHidden()
    await other.page.getByRole('button', { name: /^现场.mp4/ }).click()
    const player = other.page.locator('video')
    // The duration is NaN until the video's metadata has been read, and NaN is not greater than 1,
    // so the poll goes on until the film can really be played.
    await expect.poll(() => player.evaluate((video: HTMLVideoElement) => video.duration)).toBeGreaterThan(1)
    await other.page.goBack()
    await expect(player).toHaveCount(0)
    await expect(other.page.getByText('隐患详情')).toBeVisible()
  })

test('a video whose line drops goes on with the missing pieces', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await signIn()
  await open(form)
  const pieces: string[] = []
  page.on('request', request => {
    // The body mixes text and film. Read as latin1 each byte becomes one character, so the search
    // for the piece's number cannot stumble over the binary part. The blank line between header
    // and value is covered by the white space in the pattern.
    if (request.url().includes('sharding-file/upload-parse-file'))
      pieces.push(
        request
          .postDataBuffer()!
          .toString('latin1')
          .match(/name="fileOrder"\s+(\d)/)![1]!,
      )
  })
  let sent = 0
  // Lets the first request through, breaks the second and no other. The upload then stands with
  // piece 0 stored and piece 1 lost.
  await page.route('**/sharding-file/upload-parse-file*', route =>
    ++sent === 2 ? route.abort() : route.continue(),
  )
  const film = await media('video/lesson.mp4')
  await attach(page, 'report-files', [file('现场.mp4', 'video/mp4', film)])
  await expect(field(page, 'report-files')).toContainText('上传失败')
  await press(page, '重新上传 现场.mp4')
  await expect(page.getByRole('button', { name: /^现场.mp4/ })).toBeVisible()
  // Piece 1 appears twice, once lost and once repeated. Piece 0 appears once, so the new attempt
  // did not start from the beginning.
  expect(pieces).toEqual(['0', '1', '1', '2', '3'])
  expect(data.files.table.all().at(-1)!.bytes.equals(film)).toBe(true)
})

test('nothing is sent while a file is on its way, nor twice when the answer is lost', async ({
  page,
  open,
  signIn,
  line,
  platform: { data },
}) => {
  // The platform starts with reports of its own, so the checks below compare with this number
  // instead of with zero.
  const count = data.reports.all().length
  await signIn()
  await open(form)
  await attach(page, 'report-photos', [await photo('一.webp', 'course-01')])
  await fillReport(page, '二层护栏')
  await expectStored(page, '一.webp')
  // The platform knows a report by it that comes again.
  await expect(field(page, 'report-number').getByRole('textbox')).toHaveValue(/./)
  // Keeps the next upload on its way for as long as the test needs. The photo was awaited before,
  // so only the document is held.
  const release = await line.hold('api/v1/human/sharding-file/upload-parse-file')
  await attach(page, 'report-files', [
    file('检查表.pdf', 'application/pdf', await media('documents/preview.pdf')),
  ])
  await press(page, '提交')
  await expect(field(page, 'report-files')).toContainText('文件还在上传')
  expect(data.reports.all()).toHaveLength(count)
  // The file is taken off the list while its upload is still running. Its late end must neither
  // bring it back nor go on blocking the form; at the end the stored report has no files.
  await press(page, '删除 检查表.pdf')
  release()
  await expect(field(page, 'report-files')).not.toContainText('文件还在上传')
  // The platform will store the report, but the client does not hear of it and must take the
  // sending for failed.
  await line.loseAnswer('api/v1/saas/hazard/save')
  // A tap right after another one does not count.
  const send = page.getByRole('button', { name: '提交' })
  // Taps and checks again until the check holds, since a tap may be ignored for coming too soon
  // after another.
  const tapUntil = (isDone: () => Promise<void>) =>
    expect(async () => {
      // A tap that finds no button is no failure here: the form may have closed after the one
      // before, and the check decides.
      await send.click({ timeout: 1000 }).catch(() => undefined)
      await isDone()
    }).toPass()
  // The first round ends when the platform has one report more. The client still shows the form,
  // as it got no answer.
  await tapUntil(() => expect.poll(() => data.reports.all().length, { timeout: 5000 }).toBe(count + 1))
  await expectToast(page, '网络未连接，请检查网络设置')
  await tapUntil(() => expect(send).toBeHidden({ timeout: 5000 }))
  // The second sending carried the same number, so the platform has to recognise the report and
  // answer without adding another.
  expect(data.reports.all()).toHaveLength(count + 1)
  expect(data.reports.all().at(-1)).toMatchObject({ files: '', personId: 'member-03' })
})

test('files of a wrong kind, too large or listed already are refused; the others of the pick go on', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // In MB: files of a real size take long to hand to the page.
  settingsOf(data, 'report-files').fileFormat.doc.fileSize = 0.001
  await signIn()
  await open(form)
  // 25 bytes in UTF-8, far below the lowered limit of 0.001 MB, which is about a thousand bytes.
  // The large table has 2000 and exceeds it.
  const sheet = file('台账.csv', 'text/csv', Buffer.from('名称,数量\n安全帽,3'))
  // One pick with four fates: a wrong kind, a good file, one too large, and the good one again.
  // Only the second may be uploaded.
  await attach(page, 'report-files', [
    file('tool.exe', 'application/octet-stream', Buffer.from('a')),
    sheet,
    file('大表.csv', 'text/csv', Buffer.alloc(2000)),
    sheet,
  ])
  // All refusals of a pick come in one toast, a line for each reason. Separate toasts could
  // replace each other before they are read.
  await expectToast(
    page,
    [
      '不能添加这种文件',
      '文件太大：文档 20 MB，音视频 200 MB',
      '【台账.csv】已在列表中，请勿重复添加！',
    ].join('\n'),
  )
  const row = page.getByRole('button', { name: /^台账.csv/ })
  await expect(row).toBeVisible()
  // One row in the list: the refused files leave no trace, and the repeated one is not listed
  // twice.
  await expect(field(page, 'report-files').getByRole('listitem')).toHaveCount(1)
  await row.click()
  await expect(page.frameLocator('iframe').getByText('安全帽')).toBeVisible()
})

test('photos are asked for in one request, and one that is deleted meanwhile stays deleted', async ({
  page,
  open,
  signIn,
  line,
  platform: { data },
}) => {
  const [report] = data.reports.all()
  // Collects the bodies of the requests for file details, so the test can count how often the
  // photos were asked for.
  const asked: string[] = []
  page.on('request', request => {
    if (request.url().includes('human/file/find-by-ids')) asked.push(request.postData() ?? '')
  })
  await signIn('wangyutong')
  await open(hazards)
  await page.getByText(report!.place, { exact: true }).click()
  const photos = field(page, 'report-photos').getByRole('listitem')
  await expectPicture(photos.last().locator('img'))
  // Checked once the last photo is visible. A request for each photo would give many bodies here
  // instead of one.
  expect(asked.filter(body => body.includes('report-photo'))).toHaveLength(1)

  await press(page, '补充')
  const place = field(page, 'report-where').getByRole('textbox')
  await expect(place).toHaveValue(report!.place)
  // What was asked for once is known until the client starts anew.
  const release = await line.holdAnswer('api/v1/human/file/find-by-ids')
  await page.reload()
  await expect(place).toHaveValue(report!.place)
  // The photos are listed while the answer about them is still held, so one of them can be deleted
  // before its details are known.
  await expect(photos).toHaveCount(10)
  // nth counts from zero, so this is the third photo, the one whose id is looked for at the end.
  await field(page, 'report-photos').getByRole('button', { name: '删除' }).nth(2).click()
  // The answer that now arrives still includes the deleted photo. It may fill in the others, but
  // must not put that one back.
  release()
  await expectPicture(photos.first().locator('img'))
  // Nine photos and one more item that takes the free place. The stored report below has just the
  // nine.
  await expect(photos).toHaveCount(9 + 1)
  await sendChanged(page)
  await expect.poll(() => report!.photos.split(',')).toHaveLength(9)
  expect(report!.photos).not.toContain('report-photo3_')
})

test('a document that waits for its conversion says so, and shows later', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await signIn('wangyutong')
  await open(hazards)
  await page.getByText(data.reports.all()[0]!.place, { exact: true }).click()
  const slow = page.getByRole('button', { name: /^整改方案.docx/ })
  await slow.click()
  await expectToast(page, '文件正在等待转换，请稍后预览')
  // The conversion follows the platform's clock: waiting at first, under way after 20 seconds,
  // done after 80. Moving the clock spares the test the real time.
  data.clockAhead += 20_000
  await slow.click()
  await expectToast(page, '文件正在转换中，请稍后预览')
  data.clockAhead += 60_000
  // The same button that has only given messages so far now opens the viewer, without a reload in
  // between.
  await slow.click()
  const reader = page.getByRole('dialog', { name: '整改方案.docx' })
  await expect(reader.locator('.page canvas').first()).toBeVisible()
  await expect(reader.getByRole('combobox')).toHaveValue('page-width')
  await reader.getByRole('button', { name: '缩小' }).click()
  await expect(reader.getByRole('combobox')).toHaveValue('0.5')
  await page.goBack()
  await expect(reader).toBeHidden()
  await page.getByRole('button', { name: /^旧版制度.docx/ }).click()
  // A failed conversion has a message of its own, so the member does not wait for a document that
  // will never come.
  await expectToast(page, '文件转换失败')
})

test('departments are ticked one by one; people stay ticked over searches', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The same field for several people.
  const people = data.pages
    .require(pageIds.hazard)
    .pageInfor[0]!.compAttr.childList![0]!.find(({ compAttr }) => compAttr.uid === 'report-person')!
  people.compAttr.type = 1
  await signIn()
  await open(form)
  await page.getByLabel('抄送部门').click()
  // The checkbox chooses a department, while the button of the same name opens it to show what
  // lies below.
  await page.getByRole('checkbox', { name: '产品研发中心' }).click()
  await page.getByRole('button', { name: '产品研发中心', exact: true }).click()
  // Choosing a department does not choose those inside it. Otherwise people would be informed whom
  // nobody has ticked.
  await expect(page.getByRole('checkbox', { name: '质量保障部' })).not.toBeChecked()
  await page.getByRole('button', { name: '质量保障部', exact: true }).click()
  await expect(page.getByRole('listitem').filter({ hasText: '旧实验室' })).toContainText('已停用')
  await page.getByRole('button', { name: '检验组', exact: true }).click()
  await page.getByRole('checkbox', { name: '夜班检验' }).click()
  // Two were ticked on different levels, and the count covers both although only one level is on
  // the screen.
  await press(page, '确定 (2)')
  await expect(field(page, 'report-departments')).toContainText('夜班检验')

  await page.getByLabel('负责人').click()
  await page.getByRole('checkbox', { name: '陈思远' }).click()
  const search = page.getByRole('searchbox', { name: '搜索姓名或账号' })
  await search.fill('wangyutong')
  // The search replaces the list in which the first person was ticked. The count of 2 below shows
  // that this tick was kept.
  await search.press('Enter')
  await page.getByRole('checkbox', { name: '王雨桐' }).click()
  await press(page, '确定 (2)')
  await expect(field(page, 'report-person')).toContainText('陈思远')
  await expect(field(page, 'report-person')).toContainText('王雨桐')
})

test('a picture for the desktop arrives in the ratio that the field asks for, and as transparent as it was', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await page.setViewportSize({ width: 1280, height: 860 })
  await signIn()
  await open(`/paasrend/${pageIds.hazardAtDesk}?screen=desktop`)
  // A canvas that nobody has drawn on is fully transparent. At 900 by 500 its ratio is 1.8, so the
  // field's 4 to 3 can only be met by cutting.
  const ground = await page.evaluate(() => {
    const canvas = document.createElement('canvas')
    canvas.width = 900
    canvas.height = 500
    // A data address has its type before the comma and the base64 text after it; only the latter
    // is turned into the file.
    return canvas.toDataURL('image/png').split(',')[1]!
  })
  await attach(page, 'report-photos', [file('mark.png', 'image/png', Buffer.from(ground, 'base64'))])
  const cropper = page.getByRole('dialog', { name: '请选择图片' })
  await expect(cropper.locator('.vue-advanced-cropper__image')).toBeVisible()
  // The button may not react until the cropper is ready, so the tap is repeated until the dialog
  // is gone. A tap that fails because it has closed is ignored.
  await expect(async () => {
    await cropper
      .getByRole('button', { name: '确定' })
      .click({ timeout: 1000 })
      .catch(() => undefined)
    await expect(cropper).toBeHidden({ timeout: 5000 })
  }).toPass()
  // Until it has arrived, the chosen one stands in its place without a button.
  const cut = field(page, 'report-photos')
    .getByRole('button', { name: 'mark.png', exact: true })
    .locator('img')
  await expectPicture(cut)
  expect(data.files.table.where({ name: 'mark.png' })).toHaveLength(1)
  // Draws the uploaded picture onto a canvas to read a pixel. Each pixel has four values, and the
  // one at index 3 is its opacity. The size is that of the file, not that on the screen.
  const { width, height, alpha } = await cut.evaluate((picture: HTMLImageElement) => {
    const pen = document.createElement('canvas').getContext('2d')!
    pen.drawImage(picture, 0, 0)
    const { naturalWidth: width, naturalHeight: height } = picture
    return { width, height, alpha: pen.getImageData(5, 5, 1, 1).data[3] }
  })
  // Pixels are whole numbers, so the ratio is rarely exact: 667 by 500 is 1.334 and differs from
  // 4/3 by less than 0.001.
  expect(Math.abs(width / height - 4 / 3)).toBeLessThan(0.01)
  // A format without transparency, such as JPEG, would have filled the ground with a colour and
  // given 255 here.
  expect(alpha).toBe(0)
})

test('what was pasted with a script is stored without it, and an uploaded page reads nothing of the client', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const [report] = data.reports.all()
  await signIn('wangyutong')
  await open(hazards)
  await page.getByText(report!.place, { exact: true }).click()
  await press(page, '补充')
  const text = field(page, 'report-description').getByRole('textbox')
  await expect(text).toContainText('护栏底座松动')
  await text.click()
  // Everything is selected first, so that the paste replaces the old description and the stored
  // text can be compared as a whole.
  await text.press('ControlOrMeta+a')
  // Builds the paste event with its own data, which needs no access to the system's clipboard. The
  // HTML has a handler in an attribute and a script element, beside the bold word that may stay.
  await text.evaluate(element => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', '<p onclick="alert(1)">先<b>断电</b><script>alert(1)</script></p>')
    element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  })
  await expect(text).toHaveText('先断电')
  // The page says 'nothing' until its script replaces that with the number of entries in
  // localStorage. As long as the word stands, the script has read nothing.
  const spy = Buffer.from(
    `<p>nothing</p><script>document.querySelector('p').textContent = localStorage.length</script>`,
  )
  await page.getByRole('button', { name: '删除 旧版制度.docx' }).click()
  for (const name of [
    '整改方案.docx',
    '警示标识.zip',
    '现场录音.mp3',
    '现场视频.mp4',
    '安全读本.epub',
    '松动的护栏.webp',
  ])
    await press(page, `删除 ${name}`)
  await attach(page, 'report-files', [file('页面.html', 'text/html', spy)])
  await page.getByRole('button', { name: /^页面.html/ }).click()
  // Found inside the frame, so the page is displayed, yet its script has had no effect on it.
  await expect(page.frameLocator('iframe').getByText('nothing')).toBeVisible()
  await page.goBack()
  await sendChanged(page)
  await expect.poll(() => report!.text).toBe('先断电')
  // What is stored counts, not only what the editor shows: the formatting has to be kept while
  // script and handler are gone.
  expect(report!.html).toContain('<b>断电</b>')
  expect(report!.html).not.toMatch(/script|alert/)
})

test('bold goes and red stays; a long name breaks no row', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const [report] = data.reports.all()
  // Bold and red lie around the same words. Taking one away must leave the other, which a plain
  // removal of all formatting would not do.
  report!.html = '<p><strong><span style="color: red;">护栏松动</span></strong></p>'
  report!.files = ''
  await signIn('wangyutong')
  await open(hazards)
  await page.getByText(report!.place, { exact: true }).click()
  await press(page, '补充')
  const text = field(page, 'report-description').getByRole('textbox')
  await expect(text).toHaveText('护栏松动')
  await text.click()
  await text.press('ControlOrMeta+a')
  const bold = page.getByRole('button', { name: '加粗' })
  // The button reflects the selection, so it is pressed before anyone has used it. This also shows
  // that the bold of the stored HTML was understood.
  await expect(bold).toHaveAttribute('aria-pressed', 'true')
  await bold.click()
  await expect(bold).toHaveAttribute('aria-pressed', 'false')
  // 19 times ten characters and the ending make 194, without a space at which the line could
  // break.
  const name = `${'guardrail_'.repeat(19)}.csv`
  await attach(page, 'report-files', [file(name, 'text/csv', Buffer.from('a,b'))])
  const row = field(page, 'report-files').getByRole('listitem')
  await expectStored(page, name)
  await row.scrollIntoViewIfNeeded()
  // The whole button must lie within the screen. A name that widened the row would push it out at
  // the side.
  await expect(row.getByRole('button', { name: `删除 ${name}` })).toBeInViewport({ ratio: 1 })
  await sendChanged(page)
  // The exact HTML: the strong element is gone, the span with its colour is as before, and the
  // editor has added nothing of its own.
  await expect.poll(() => report!.html).toBe('<p><span style="color: red;">护栏松动</span></p>')
})
