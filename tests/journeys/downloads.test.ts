/*
 * Takes downloads through what happens to them on a phone: lost Wi-Fi, restarts, a change of
 * member, study without a network, deletion and a missing file. The journeys steer the simulated
 * phone by `setPhone` and look at three places: the records in `localStorage`, the files in the
 * member's folder, and the study time in a database kept in IndexedDB. A finished record has the
 * status 12, and this is what the tests wait for. Network and pace are changed in the middle of a
 * download, so the order of those steps matters.
 */
import { createHash } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import initSqlJs from 'sql.js'
import type { DownloadRecord } from '../../src/commons/downloadManager'
import { expect, expectToast, playByClock, stopClock, test } from './fixture'

const course = '/study/course/detail/course-01'
const video = '六类常见风险'

const digest = (bytes: Buffer) => createHash('sha256').update(bytes).digest('hex')

/**
 * The records are stored as one object, of which only the values matter here. Before the first
 * download there is no such entry, and the list is empty.
 */
const records = (page: Page): Promise<DownloadRecord[]> =>
  page.evaluate(() => Object.values(JSON.parse(localStorage.getItem('downloadInfo') ?? '{}')))

/** The bytes of a downloaded file, as a player would read them. */
const fileOnDevice = async (page: Page, path: string) => {
  // The function runs in the browser, so the path has to be handed over as an argument, and the
  // bytes come back as plain numbers because a result has to be serializable.
  const bytes = await page.evaluate(
    address =>
      new Promise<number[]>((resolve, reject) =>
        window.lkhShell!.plugins.files!.resolve(
          address,
          async entry =>
            entry.isFile && resolve([...new Uint8Array(await (await fetch(entry.toURL())).arrayBuffer())]),
          reject,
        ),
      ),
    path,
  )
  return Buffer.from(bytes)
}

/** Seconds studied without a network that lie on the device. */
async function secondsOnDevice(page: Page) {
  const bytes = await page.evaluate(
    () =>
      new Promise<number[]>(resolve => {
        // The database on the device is an SQLite file, stored as bytes in IndexedDB under a key
        // that begins with `sql_`.
        indexedDB.open('lkh').onsuccess = ({ target }) => {
          const store = (target as IDBOpenDBRequest).result.transaction('client').objectStore('client')
          // The tilde sorts after letters and digits, so this range covers the keys with that
          // prefix. Only the first hit is used; without one the list of bytes is empty.
          store.getAll(IDBKeyRange.bound('sql_', 'sql_~')).onsuccess = found =>
            resolve([...((found.target as IDBRequest<Uint8Array[]>).result[0] ?? [])])
        }
      }),
  )
  const { Database } = await initSqlJs()
  // The query sums over all rows, whoever they belong to. Over no rows SQL gives null and not 0,
  // so a test that expects a number waits for the first entry.
  const [found] = new Database(Uint8Array.from(bytes)).exec('SELECT sum(studyTime) FROM offcs')
  return found?.values[0]![0]
}

test('a queue outlives lost Wi-Fi, a restart and another member', async ({ page, open, signIn, inShell }) => {
  await inShell()
  await signIn()
  const ranges: string[] = []
  // The listener is there before the first download starts, so that no range is missed. The ranges
  // show at the end whether a file was continued.
  page.on('request', request => {
    const { range } = request.headers()
    if (range && /lesson|handbook/.test(request.url())) ranges.push(range)
  })
  await open(course)
  // Slow enough for the pages that open meanwhile.
  await page.evaluate(() => window.demoShell.setPhone({ pace: 500 }))
  await page.getByRole('button', { name: '下载', exact: true }).click()
  await page.getByRole('button', { name: '全部下载' }).click()
  await expect.poll(() => records(page)).toHaveLength(5)

  await open('/profile/download')
  await page.getByText('进入车间前的安全必修课').click()
  // Half a file is to go on later where it stopped.
  await page.waitForFunction(() => {
    // Check and switch happen in one call inside the page. With a round trip between them, the
    // half-loaded file could be finished before the Wi-Fi goes.
    const found = Object.values(window.lkhVue.$store.state.download.downloadListInfo)
    const isHalf = found.some(({ progress, total }) => progress && progress < total)
    if (isHalf) window.demoShell.setPhone({ network: '4g' })
    return isHalf
  })
  // A file may still change its state while this looks, so the records and the notes on the page
  // are read again until their numbers agree.
  await expect(async () => {
    const unfinished = (await records(page)).filter(({ status }) => status < 12)
    await expect(page.getByText('等待 Wi-Fi')).toHaveCount(unfinished.length, { timeout: 1000 })
  }).toPass()

  // Without Wi-Fi a restart changes nothing.
  await open('/profile/download')
  await page.getByText('进入车间前的安全必修课').click()
  await expect(page.getByText('等待 Wi-Fi').first()).toBeVisible()
  // This copy of the records is what the other member must leave untouched.
  const waiting = await records(page)
  expect(waiting.some(({ status }) => status === 10)).toBe(false)

  // Another member finds nothing here, and leaves everything as it is.
  await signIn('chensiyuan')
  await open('/profile/download')
  await expect(page.getByText('还没有下载内容')).toBeVisible()
  // The Wi-Fi comes back while the other member is signed in. The queue belongs to somebody else
  // and must not go on, so the records have to equal the copy in every field.
  await page.evaluate(() => window.demoShell.setPhone({ network: 'wifi' }))
  await open('/profile/download')
  await expect(page.getByText('还没有下载内容')).toBeVisible()
  expect(await records(page)).toEqual(waiting)

  await signIn()
  await open('/profile/download')
  await expect(page.getByText('进入车间前的安全必修课')).toBeVisible()
  await page.evaluate(() => window.demoShell.setPhone({ pace: 1 }))
  // Each of them is told for a few seconds.
  await expect(page.getByText(/已完成/)).toBeVisible()
  await expect.poll(async () => (await records(page)).map(({ status }) => status)).toEqual(Array(5).fill(12))
  // `bytes=0-` asks for a file from its start. Any other range means that a download went on where
  // it had stopped.
  expect(ranges.some(range => range !== 'bytes=0-')).toBe(true)

  const folder = 'demo-phone:/lkh/download_files/member-01'
  const original = await readFile('platform/media/video/lesson.mp4')
  // Both names hold the same lesson; the prefix keeps the second file apart from the first. Equal
  // digests show that a file put together from two parts has neither a gap nor a repeated piece.
  for (const name of ['lesson.mp4', '2-lesson.mp4'])
    expect(digest(await fileOnDevice(page, `${folder}/${name}`))).toBe(digest(original))
})

test('a downloaded section is studied without a network, and counts once when it is back', async ({
  page,
  context,
  open,
  signIn,
  inShell,
  platform,
}) => {
  await playByClock(page)
  await inShell()
  await signIn()
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  await open(course)
  await page.getByRole('button', { name: '下载', exact: true }).click()
  await page.getByRole('checkbox', { name: video }).click()
  await page.getByRole('button', { name: '下载所选' }).click()
  // The record may not exist yet when this first looks, hence the optional access.
  await expect.poll(async () => (await records(page))[0]?.status).toBe(12)

  // The client itself lies on the phone; everything else is out of reach.
  const outside = /\/(api|media|oauth)\//
  // The pattern is kept in a constant because `unroute` below has to get the same one to lift the
  // block.
  await context.route(outside, route => route.abort())
  await page.evaluate(() => window.demoShell.setPhone({ network: 'none' }))
  await open('/home')
  await page.getByRole('link', { name: '我的下载' }).click()
  await page.getByText('进入车间前的安全必修课').click()
  // The clock stands still before the video starts, so the 90,000 ms that run below are exactly
  // the 90 seconds of study that the device has to hold.
  await stopClock(page)
  await page.getByRole('button', { name: video }).click()
  await expect(page.locator('video')).toHaveJSProperty('paused', false)
  await page.clock.runFor(90_000)
  await expect.poll(() => secondsOnDevice(page)).toBe(90)

  // The app is closed, and opened before the network is back.
  await page.clock.resume()
  await open('/home')
  await expect(page.getByRole('link', { name: '我的下载' })).toBeVisible()
  // The platform is reachable again before the phone reports Wi-Fi, so whatever that report sets
  // off can get through.
  await context.unroute(outside)
  await page.evaluate(() => window.demoShell.setPhone({ network: 'wifi' }))
  const logs = () => platform.data.study.logs.all()
  // Only logs with a `createTime` are summed. The section that is opened online further down makes
  // a log without one, which must not mix with the 90 seconds from the device.
  const counted = () =>
    logs()
      .filter(({ createTime }) => createTime)
      .reduce((sum, log) => sum + log.counted, 0)
  await expect.poll(counted).toBe(90)

  // Neither the home nor the course page sends it again.
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  await open(course)
  await page.getByRole('button', { name: video }).first().click()
  // The log of the online visit shows that the course page has done its sending. Had the 90
  // seconds gone out again, the sum would be 180.
  await expect.poll(() => logs().some(({ createTime }) => !createTime)).toBe(true)
  expect(counted()).toBe(90)
})

test('mobile data are asked for, a download makes room for others, and deleted ones leave the device', async ({
  page,
  open,
  signIn,
  inShell,
}) => {
  await inShell()
  await signIn()
  await open(course)
  await page.getByRole('button', { name: '下载', exact: true }).click()
  // Nothing arrives as a whole before it is deleted.
  await page.evaluate(() => window.demoShell.setPhone({ network: '4g', pace: 2000 }))
  await page.getByRole('button', { name: '下载所选（0）' }).click()
  await expectToast(page, '请选择下载内容')
  const all = page.getByRole('button', { name: '全部下载' })
  // The question about mobile data is cancelled once and then confirmed, so asking has to work a
  // second time.
  await all.click()
  await page.getByRole('button', { name: '取消' }).click()
  await all.click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: '查看已下载内容' }).click()
  // The course has its name on its own page, too.
  await expect(page).toHaveURL(/profile\/download/)

  await page.getByText('进入车间前的安全必修课').click()
  const section = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  // The speed is shown only at a section that is loading, so it tells which one is at work.
  await expect(section(video)).toContainText('/s')
  // Counts what lies in the member's folder. A folder that does not exist ends in the error
  // callback and counts as 0.
  const files = () =>
    page.evaluate(
      () =>
        new Promise<number>(resolve =>
          window.lkhShell!.plugins.files!.resolve(
            'demo-phone:/lkh/download_files/member-01',
            folder =>
              folder.isFile ||
              folder.createReader().readEntries(({ length }) => resolve(length), console.log),
            () => resolve(0),
          ),
        ),
    )
  // Five sections are queued, but only one file has been begun: downloads run one after another.
  // That is also why the handbook cannot be started by hand below.
  await expect.poll(files).toBe(1)
  await section('车间安全手册').getByRole('button', { name: '继续下载' }).click()
  await expectToast(page, '已有任务正在下载，请稍候')
  // Pausing frees the place, and the next section starts by itself. The paused file keeps its part
  // on the device, so there are two files now.
  await section(video).getByRole('button', { name: '暂停' }).click()
  await expect(section(video)).toContainText('已暂停')
  await expect(section('班前五分钟')).toContainText('/s')
  await expect.poll(files).toBe(2)

  await page.getByRole('button', { name: '编辑' }).click()
  // One tick selects the whole course, which the delete button counts as 5 sections.
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '删除（5）' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('还没有下载内容')).toBeVisible()
  // It says so for a second: a look at each frame misses nothing.
  await page.waitForFunction(() => document.body.textContent!.includes('清理完成'))
  // Records and files have to go together: a file without a record would take up space that the
  // member can no longer free here.
  expect([await records(page), await files()]).toEqual([[], 0])
})

test('downloaded documents open in the reader of the phone', async ({ page, open, signIn, inShell }) => {
  await inShell()
  await signIn()
  await open(course)
  await page.getByRole('button', { name: '下载', exact: true }).click()
  for (const name of ['车间安全手册', '安全员口袋书']) await page.getByRole('checkbox', { name }).click()
  await page.getByRole('button', { name: '下载所选' }).click()
  await expect.poll(async () => (await records(page)).map(({ status }) => status)).toEqual([12, 12])
  await open('/profile/download')
  await page.getByText('进入车间前的安全必修课').click()

  for (const name of ['车间安全手册', '安全员口袋书']) {
    // The kind of document decides which reader is called, and each one is closed before the next
    // entry is clicked.
    await page.getByRole('button', { name }).click()
    await page.getByRole('button', { name: 'Close the reader' }).click()
  }
  const calls = await page.evaluate(() => window.demoShell.calls.map(call => call.name))
  expect(calls.filter(name => name.startsWith('open'))).toEqual(['openPDF', 'openEpub'])
  // On the device the file has the last part of its address as its name, so its path can be built
  // from the record.
  const { pathname } = new URL((await records(page))[0]!.url)
  const file = `demo-phone:/lkh/download_files/member-01/${pathname.split('/').pop()}`
  // The file is removed past the client, whose record still says that it is finished.
  await page.evaluate(
    address =>
      new Promise<void>((resolve, reject) =>
        window.lkhShell!.plugins.files!.resolve(
          address,
          entry => entry.isFile && entry.remove(resolve, reject),
          reject,
        ),
      ),
    file,
  )
  await page.getByRole('button', { name: '车间安全手册' }).click()
  await expectToast(page, '文件不在此设备上，请重新下载')
  await expect(page.getByRole('button', { name: '安全员口袋书' })).toBeVisible()
  // The record of the missing file is dropped on the attempt to open it, so that it can be
  // downloaded again. The other document stays.
  expect(await records(page)).toHaveLength(1)
})
