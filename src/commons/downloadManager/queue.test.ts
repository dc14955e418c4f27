/*
 * Runs the download queue and the app's store against a simulated phone with a disk and a server
 * of its own. A test builds a client with `start`, adds sections with `ask` and waits with
 * `settled` until the list has the wanted statuses: 10 is running, 11 waiting and 12 finished. The
 * phone and local storage outlive a client, so a second `start` within a test is a restart. The
 * bytes and ranges the phone has counted show whether anything was fetched twice.
 */
import { createHash } from 'node:crypto'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { PhoneFiles } from '../../../tests/phoneFiles'

/**
 * `vi.mock` is moved above the imports, so the list that its factory uses has to be hoisted too.
 */
const toasts = vi.hoisted(() => [] as unknown[])
vi.mock('../feedback/toast', () => ({ toast: (options: unknown) => void toasts.push(options) }))

let phone: PhoneFiles
beforeEach(() => {
  phone = new PhoneFiles()
  localStorage.clear()
  toasts.length = 0
})

/** The client as it starts on the phone: nothing of the run before remains but what was stored. */
async function start(memberId = 'm1') {
  // The queue holds its running turn in module variables. Only modules imported anew, as below,
  // begin without it.
  vi.resetModules()
  const files = phone.switchedOn()
  const network = { type: 'wifi' }
  window.lkhShell = { plugins: { files, networkInformation: network } } as never
  const { createAppStore } = await import('@/store/createStore')
  const { root } = await import('@/store/root')
  const { default: sys } = await import('@/store/sys')
  const { default: download } = await import('@/store/download')
  const { setVm } = await import('../rootView')
  const manager = await import('.')
  const system = { state: () => ({ iosStore: false }), mutations: {}, actions: {}, getters: {} }
  const store = createAppStore({ root, sys, system, download })
  const bus = mitt()
  // Reactive, because followDownloads watches the network flags and would not notice a change in a
  // plain object.
  const view = reactive({
    $store: store,
    $on: bus.on,
    $emit: bus.emit,
    global: { currentUser: { id: memberId } },
    isWifiNetwork: true,
    isConnectNetwork: true,
    loaded: false,
  })
  setVm(view as never)
  const finished: string[] = []
  const failures: string[] = []
  // Synchronous, so that two changes in the same tick are both noted.
  store.watch(
    ({ download: { curTaskID } }) => curTaskID,
    key => void (key && finished.push(key)),
    { flush: 'sync' },
  )
  // Vue compares objects by identity: a second failure of the same download is noted only if the
  // state gets a new object.
  store.watch(
    ({ download: { failedkey } }) => failedkey,
    failed => void (failed && failures.push(failed.key)),
    { flush: 'sync' },
  )
  const list = () => store.state.download.downloadListInfo
  const ask = (section: ReturnType<typeof sectionOf>) =>
    store.dispatch('startDownload', { downSection: section, type: 'course' })
  return { store, view, network, manager, finished, failures, list, ask }
}
type Client = Awaited<ReturnType<typeof start>>

const digest = (bytes?: Uint8Array) => bytes && createHash('sha256').update(bytes).digest('hex')

/** A section of a course, with a file on the server. */
function sectionOf(id: string, { size = 2000, url = `https://files/${id}.mp4`, userId = 'm1' } = {}) {
  // Random bytes, so that a gap or a wrongly joined part changes the digest. Another call with the
  // same address replaces the file on the server.
  phone.remote.set(
    url,
    Uint8Array.from({ length: size }, () => Math.random() * 256),
  )
  return {
    userId,
    parentId: `${userId}c1`,
    parentName: 'Course',
    cover: '',
    childId: id,
    childName: id,
    url,
    extention: 'mp4',
    total: size,
    resourceId: `r-${id}`,
    index: 0,
    totalTime: 60,
  }
}
/**
 * Has to match downloadKey: section "s1" of member "m1" gives "coursem1c1s1". The member's id in
 * it keeps equal sections of two members apart in the list.
 */
const keyOf = ({ parentId, childId }: ReturnType<typeof sectionOf>) => `course${parentId}${childId}`
/**
 * Covers the records of all members, in the order in which they were added.
 */
const statuses = ({ list }: Client) => Object.values(list()).map(({ status }) => status)
const settled = (client: Client, wanted: number[]) =>
  vi.waitFor(() => expect(statuses(client)).toEqual(wanted), { interval: 2 })

/** A transfer is under way. */
const begun = () => vi.waitFor(() => expect(phone.received).toBeGreaterThan(1000), { interval: 1 })

test('a queue of 20 files is complete after 20 restarts at any moment', { timeout: 30_000 }, async () => {
  // Half of the addresses end alike.
  const sections = Array.from({ length: 20 }, (_, number) =>
    sectionOf(`s${number}`, {
      size: 15_000 + number * 397,
      url: `https://files/${number}/${number % 2 ? 'video' : number}.mp4`,
    }),
  )
  // Ten of the files are called "video.mp4", so the queue has to name them "video.mp4",
  // "2-video.mp4" and so on up to "10-video.mp4".
  let client = await start()
  for (const section of sections) await client.ask(section)
  for (let restart = 0; restart < 20; restart++) {
    const off = phone.switchOffAfter(Math.floor(Math.random() * 40))
    // Not awaited, as the phone is switched off while this is still at work.
    void client.manager.getDBDownloadInfo()
    await off
    client = await start()
  }
  void client.manager.getDBDownloadInfo()
  await settled(client, Array(20).fill(12))

  for (const section of sections) {
    // The path comes from the record, since its file name may have a number in front.
    const path = client.manager.getDownloadPath(client.list()[keyOf(section)]!)
    expect(digest(phone.disk.get(path))).toBe(digest(phone.remote.get(section.url)))
  }
  // No byte came twice.
  expect(phone.received).toBe(sections.reduce((sum, { total }) => sum + total, 0))
})

test('the queue rests without Wi-Fi, and each file goes on from its bytes', async () => {
  const client = await start()
  void client.manager.followDownloads()
  const [first, second] = [sectionOf('s1', { size: 20_000 }), sectionOf('s2')]
  await client.ask(first)
  await client.ask(second)
  expect(statuses(client)).toEqual([10, 11])
  await begun()

  client.network.type = '4g'
  client.view.isWifiNetwork = false
  await settled(client, [11, 11])
  // Even when asked for the next task the queue stays at rest: both downloads were started with
  // Wi-Fi, so mobile data is not allowed.
  await client.store.dispatch('autoStartNextTask')
  expect(statuses(client)).toEqual([11, 11])
  // The type must be right before the watcher runs: getDBDownloadInfo reads it again and would set
  // the flag back to false for "4g".
  client.network.type = 'wifi'
  client.view.isWifiNetwork = true
  await settled(client, [12, 12])
  expect(phone.received).toBe(22_000)
  // A transfer that was stopped on purpose must not be reported as a failure.
  expect(client.failures).toEqual([])
  expect(client.finished).toEqual([first, second].map(keyOf))
})

test('a paused download lets others go on and waits for the member, after a restart too', async () => {
  let client = await start()
  const [first, second] = [sectionOf('s1', { size: 20_000 }), sectionOf('s2')]
  await client.ask(first)
  await client.ask(second)
  await begun()
  // The hold "paused" is stored with the record, so startNext passes over it in this client and in
  // the next.
  await client.store.dispatch('pauseDownload', { key: keyOf(first) })
  await settled(client, [11, 12])

  client = await start()
  await client.manager.getDBDownloadInfo()
  expect(statuses(client)).toEqual([11, 12])
  // The progress is read from the size of the file on the device.
  expect(client.list()[keyOf(first)]!.progress).toBeGreaterThan(1000)
  await client.store.dispatch('resumeDownload', { key: keyOf(first) })
  await settled(client, [12, 12])
  expect(phone.received).toBe(22_000)
})

test('what was paused together goes on together', async () => {
  const client = await start()
  const sections = ['s1', 's2', 's3'].map(id => sectionOf(id, { size: 20_000 }))
  for (const section of sections) await client.ask(section)
  await begun()
  const [first, second, third] = sections.map(keyOf) as [string, string, string]
  // Paused singly before the others, so pauseAll leaves its hold as it is and resuming the third
  // does not release it.
  await client.store.dispatch('pauseDownload', { key: second })
  client.manager.pauseAll()
  // The stopped transfer has to end first. While a turn is running, the third would only be
  // queued, and the first would go before it.
  await vi.waitFor(() => expect(client.store.state.download.downLoadingStatus).toBe(false))
  expect(statuses(client)).toEqual([11, 11, 11])
  await client.store.dispatch('resumeDownload', { key: third })
  await settled(client, [12, 11, 12])
  expect(client.finished).toEqual([third, first])
})

test('each member has their own queue, and a sign-out leaves it as it is', async () => {
  const client = await start('m1')
  void client.manager.followDownloads()
  const [mine, theirs] = [sectionOf('s1', { size: 20_000 }), sectionOf('s1', { userId: 'm2' })]
  await client.ask(mine)
  await begun()

  client.store.commit('REPLACE_STATE')
  client.view.$emit('signedOut')
  // Without a current member no record counts as unfinished, so nothing starts when the stopped
  // transfer ends.
  client.view.global = {} as never
  await settled(client, [11])
  expect(JSON.parse(localStorage.getItem('downloadInfo')!)).toHaveProperty([keyOf(mine), 'status'], 11)

  client.view.global = { currentUser: { id: 'm2' } }
  client.view.$emit('signedIn')
  await client.ask(theirs)
  await settled(client, [11, 12])
  client.view.global = { currentUser: { id: 'm1' } }
  // The record was stopped without a hold, so it goes on at the sign-in without being asked for.
  client.view.$emit('signedIn')
  await settled(client, [12, 12])
  // Names are compared within one member's downloads, so neither file gets a number.
  expect([...phone.disk.keys()]).toEqual(['phone/download_files/m1/s1.mp4', 'phone/download_files/m2/s1.mp4'])
  expect(client.failures).toEqual([])
})

// Each row has the bytes on the device and the ranges then asked for. With a total of 2000, 2000
// bytes need no request, 2500 are removed and loaded from 0, and 300 are continued.
test.each([
  ['complete', 2000, []],
  ['larger than the file', 2500, ['bytes=0-']],
  ['a part of it', 300, ['bytes=300-']],
])('what lies on the device already: %s', async (_, size, ranges) => {
  const section = sectionOf('s1')
  const known = phone.remote.get(section.url)!
  phone.disk.set('phone/download_files/m1/s1.mp4', size > 2000 ? new Uint8Array(size) : known.slice(0, size))
  const client = await start()
  await client.ask(section)
  await settled(client, [12])
  expect(phone.ranges).toEqual(ranges)
  expect(digest(phone.disk.get('phone/download_files/m1/s1.mp4'))).toBe(digest(known))
})

test('a failed download is told of each time, and does not hold up the others', async () => {
  const client = await start()
  const [missing, other] = [sectionOf('s1'), sectionOf('s2')]
  phone.remote.delete(missing.url)
  await client.ask(missing)
  await client.ask(other)
  // The failed record waits with the hold "failed", so the queue passes over it. Resuming clears
  // the hold and tries again.
  await settled(client, [11, 12])
  await client.store.dispatch('resumeDownload', { key: keyOf(missing) })
  await vi.waitFor(() => expect(client.failures).toEqual([keyOf(missing), keyOf(missing)]))
})

test('records that an older client has left behind neither freeze the start nor refuse new ones', async () => {
  const [known, lost, other] = [sectionOf('s1'), sectionOf('s2'), sectionOf('s3')]
  const record = { ...known, type: 'course', status: 11, total: '2000' }
  const { url: _, ...withoutAddress } = { ...lost, type: 'course', status: 12 }
  localStorage.downloadInfo = JSON.stringify({
    old: record,
    [keyOf(lost)]: withoutAddress,
    text: 'x',
    none: null,
  })
  const client = await start()
  // The usable record is listed under its proper key instead of "old"; the one without an address,
  // the text and `null` are gone.
  expect(Object.keys(client.list())).toEqual([keyOf(known)])
  await client.manager.getDBDownloadInfo()
  await client.ask(other)
  await settled(client, [12, 12])
})

// With 0 the size is unknown: the queue asks for bytes from 2000 on, is refused, and loads the
// file again from the start.
test.each([[0], ['2000']])('a file that is whole is finished, with its size as %j', async total => {
  const section = { ...sectionOf('s1'), total: total as number }
  const whole = phone.remote.get(section.url)!
  // A copy, so that writing to the disk cannot change the server's file.
  phone.disk.set('phone/download_files/m1/s1.mp4', whole.slice())
  const client = await start()
  await client.ask(section)
  await settled(client, [12])
  expect(digest(phone.disk.get('phone/download_files/m1/s1.mp4'))).toBe(digest(whole))
})

test('files of the same name stay apart', async () => {
  const client = await start()
  // The query is not part of the name, so both addresses end in "Video.mp4" and the second file
  // becomes "2-Video.mp4".
  const sections = ['a', 'b'].map(id => sectionOf(id, { url: `https://files/${id}/Video.mp4?sign=1` }))
  for (const section of sections) await client.ask(section)
  await settled(client, [12, 12])
  const addressOf = (url: string) =>
    new Promise(resolve => void client.manager.openLocalFile(url, 'm1', resolve, () => resolve('')))
  const [first, second] = sections.map(({ url }) => url) as [string, string]
  expect(await addressOf(first)).toBe('local:phone/download_files/m1/Video.mp4')
  expect(await addressOf(second)).toBe('local:phone/download_files/m1/2-Video.mp4')

  await client.manager.deleteDownloads([keyOf(sections[0]!)])
  // The deleted address must not lead to the other file, although the names in both addresses are
  // equal.
  expect(await addressOf(first)).toBe('')
  expect(digest(phone.disk.get('phone/download_files/m1/2-Video.mp4'))).toBe(digest(phone.remote.get(second)))
  expect(Object.keys(client.list())).toEqual([keyOf(sections[1]!)])
})

test('a file that is wanted at once goes first, and is fetched once', async () => {
  const client = await start()
  const section = sectionOf('s1', { size: 20_000 })
  await client.ask(section)
  await begun()
  phone.remote.set('https://files/notes.pdf', new Uint8Array(700))
  const open = () =>
    new Promise(resolve => {
      const { simpleDownload } = client.manager
      void simpleDownload('https://files/notes.pdf', 'simple_download', resolve, null, true, false, 700)
      // Checked in the same tick as the call, so the flag must be set before anything is awaited.
      expect(client.view.loaded).toBe(true)
    })
  const localURL = 'local:phone/download_files/simple_download/notes.pdf'
  expect(await open()).toEqual({ size: 700, localURL })
  expect(statuses(client)).not.toEqual([12])
  await open()
  await vi.waitFor(() => expect(client.view.loaded).toBe(false))
  await settled(client, [12])
  // 20,000 + 700 bytes: the interrupted download went on from its bytes, and the second opening
  // fetched nothing.
  expect(phone.received).toBe(20_700)
  expect(client.failures).toEqual([])
})

test('a download that is paused before its turn does not end the file that is wanted at once', async () => {
  const client = await start()
  const section = sectionOf('s1', { size: 20_000 })
  await client.ask(section)
  await begun()
  phone.remote.set('https://files/notes.pdf', new Uint8Array(20_000))
  const opened = new Promise(
    resolve => void client.manager.simpleDownload('https://files/notes.pdf', 'simple_download', resolve),
  )
  // The second file on the disk shows that the transfer of the notes has begun.
  await vi.waitFor(() => expect(phone.disk.size).toBe(2))
  // The section's new turn is still in line. Its isTransferring is not set, so makeWay must not
  // abort the transfer that is running for the notes.
  await client.store.dispatch('pauseDownload', { key: keyOf(section) })
  expect(await opened).toMatchObject({ size: 20_000 })
  expect(statuses(client)).toEqual([11])
})

test('a local address leads to its file, whatever its name', async () => {
  const client = await start()
  // The space and the percent sign test the conversion: encodeURI makes "100%25" of "100%", and
  // devicePath has to undo it.
  const url = 'https://files/车间 100%.pdf'
  phone.remote.set(url, new Uint8Array(700))
  const { simpleDownload, openLocalFile, devicePath } = client.manager
  const file = await new Promise<any>(resolve => void simpleDownload(url, 'simple_download', resolve))
  const opened = new Promise(
    resolve => void openLocalFile(devicePath(file.localURL), 'simple_download', resolve, () => resolve('')),
  )
  expect(await opened).toBeTruthy()
})
