import { t } from '../texts/i18n'
import { checkConnectNetwork } from '../device/network'
import { rootVm } from '../rootView'
import { dl } from '../settings/settings'
import { currentTransfer } from '../shell/files'
import { hasShell } from '../shell/host'
import { toast } from '../feedback/toast'
import { fromContentNetwork } from './contentNetwork'
import { deleteDownloadFile, getDownloadPath, isTaken, nameOf, removeFile, sizeOnDevice } from './deviceFiles'
import {
  downloadKey,
  persisnceDownloadInfo,
  type DownloadRecord,
  type DownloadStatus,
  type Hold,
} from './records'
import { fetchFile, inLine } from './transfers'

interface Turn {
  key: string
  isStopped: boolean
  /** False until its own transfer has started: another one may still be running on the device. */
  isTransferring?: boolean
}

/** The record that is being downloaded. */
let running: Turn | undefined
/** Set when the member starts a download without Wi-Fi: the rest of the queue may then use mobile data, too. */
let usesMobileData = false

const list = () => rootVm.$store.state.download.downloadListInfo
const keep = () => persisnceDownloadInfo(list())

const unfinished = () =>
  Object.values(list()).filter(
    ({ userId, status }) => userId === rootVm.global.currentUser?.id && status !== dl.finish,
  )

function setStatus(key: string, status: DownloadStatus) {
  if (!list()[key] || list()[key].status === status) return
  rootVm.$store.commit('UPDATE_DOWNLOAD_STATUS', { key, status })
  keep()
}

function hold(records: readonly DownloadRecord[], reason?: Hold) {
  if (!records.length) return
  for (const record of records)
    rootVm.$store.commit('ADD_DOWNLOAD_INFO', { section: { ...record, hold: reason, status: dl.waiting } })
  keep()
}

/** Stops the running download; it stays in the queue. */
export function makeWay() {
  if (!running) return
  running.isStopped = true
  if (running.isTransferring) currentTransfer()?.abort()
}

/** Pauses the queue until the member starts a download or there is Wi-Fi. */
export function rest() {
  usesMobileData = false
  makeWay()
}

/** Downloads the missing part of a file. */
async function complete(own: Turn) {
  const { commit } = rootVm.$store
  const { key } = own
  const record = list()[key]!
  const path = getDownloadPath(record)
  let start = await sizeOnDevice(path)
  if (record.total && start > record.total) {
    await removeFile(path)
    start = 0
  }
  if (own.isStopped) throw new Error('The download was stopped')
  commit('ADD_DOWNLOAD_INFO', { section: { ...record, start, progress: start } })
  if (record.total && start === record.total) return
  // Does not encode again what is encoded already.
  const source = encodeURI(record.url).replace(/%25(?=[\da-f]{2})/gi, '%')
  own.isTransferring = true
  let hasBegun = false
  const fetchFrom = (byte: number) =>
    fetchFile(source, path, byte, ({ lengthComputable, loaded }) => {
      hasBegun = true
      if (lengthComputable) commit('UPDATE_DOWNLOAD_PROGRESS', { key, progress: loaded })
    })
  try {
    await fetchFrom(start)
  } catch (error) {
    // Without a known size, the file may be complete already: a server then refuses to send anything after its end. So it
    // is loaded again from the start.
    if (record.total || !start || hasBegun || own.isStopped || !rootVm.isConnectNetwork) throw error
    await fetchFrom(0)
  }
}

async function transfer(own: Turn) {
  const { commit } = rootVm.$store
  const { key } = own
  try {
    if (own.isStopped) return
    setStatus(key, dl.doing)
    await complete(own)
    setStatus(key, dl.finish)
  } catch (error) {
    setStatus(key, dl.waiting)
    if (own.isStopped) return
    console.log('download:', error)
    if (list()[key]) hold([list()[key]], 'failed')
    commit('DOWN_LOAD_FAILED', { key })
    checkConnectNetwork(rootVm)
  } finally {
    running = undefined
    rootVm.$store.dispatch('autoStartNextTask')
  }
}

function begin(key: string) {
  running = { key, isStopped: false }
  const own = running
  inLine(() => transfer(own))
}

/** Starts the member's next download, in the order of the queue. */
export function startNext() {
  if (running || !rootVm.isConnectNetwork || !(rootVm.isWifiNetwork || usesMobileData)) return
  const next = unfinished().find(record => !record.hold)
  if (next) begin(downloadKey(next))
}

/** A number in front of the file name, if another download has the same name. */
function ownFileName(record: DownloadRecord): string | undefined {
  const plain = nameOf(record.url)
  let name = plain
  for (let number = 2; isTaken(name, record.userId, downloadKey(record)); number++)
    name = `${number}-${plain}`
  return name === plain ? undefined : name
}

/** Starts a download, or adds it to the queue. */
export async function startDownload(asked: DownloadRecord) {
  if (!hasShell()) return void (rootVm.loaded = false)
  if (asked.type !== dl.dlcourse) toast({ message: t('lkh.1074051'), duration: 500 })
  const { commit } = rootVm.$store
  const key = downloadKey(asked)
  if (running?.key === key && !running.isStopped) return
  const url = fromContentNetwork(asked.url)
  const known = list()[key]
  const isSameFile = known && nameOf(known.url) === nameOf(url) && known.resourceId === asked.resourceId
  if (known && !isSameFile) await deleteDownloadFile(known.url, known.userId, known.fileName)
  const fileName = isSameFile ? known.fileName : ownFileName({ ...asked, url })
  usesMobileData ||= !rootVm.isWifiNetwork
  commit('ADD_DOWNLOAD_INFO', {
    section: { ...asked, url, fileName, hold: undefined, status: dl.waiting },
  })
  keep()
  if (!running) begin(key)
}

/** Pauses a download until the member resumes it. */
export function pause(key: string) {
  const record = list()[key]
  if (!record || record.status === dl.finish) return
  hold([record], 'paused')
  if (running?.key === key) makeWay()
}

/** Pauses all downloads. Resuming one resumes all but those that were paused before. */
export function pauseAll() {
  hold(
    unfinished().filter(record => record.hold !== 'paused'),
    'allPaused',
  )
  makeWay()
}

export async function resume(key: string) {
  hold(unfinished().filter(record => record.hold === 'allPaused'))
  if (list()[key]) await startDownload(list()[key])
}

/** Removes downloads from the list but not from the device. If they are started again, existing files are used. */
export function forgetDownloads(keys: readonly string[]) {
  rootVm.$store.commit('REMOVE_DOWNLOADS', keys)
  keep()
}

export async function deleteDownloads(keys: readonly string[]) {
  const records = keys.flatMap(key => list()[key] ?? [])
  forgetDownloads(keys)
  if (running && keys.includes(running.key)) {
    makeWay()
    // Wait for the running transfer to end, as it would write the file again.
    await inLine(async () => undefined)
  }
  await Promise.all(records.map(({ url, userId, fileName }) => deleteDownloadFile(url, userId, fileName)))
}

/** Resumes the member's downloads if there is Wi-Fi, and updates the progress of the waiting ones. */
export async function getDBDownloadInfo(): Promise<void> {
  if (!hasShell()) return
  checkConnectNetwork(rootVm)
  if (running && list()[running.key]?.userId !== rootVm.global.currentUser?.id) makeWay()
  hold(unfinished().filter(record => record.hold === 'failed'))
  startNext()
  for (const record of unfinished()) {
    const key = downloadKey(record)
    const progress = await sizeOnDevice(getDownloadPath(record))
    if (key !== running?.key) rootVm.$store.commit('UPDATE_DOWNLOAD_PROGRESS', { key, progress })
  }
}
