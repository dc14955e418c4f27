import { rootVm } from '../rootView'
import { settings } from '../settings/settings'
import {
  storageDirectory,
  type Entry,
  type FileEntry,
  type FolderEntry,
  type LocalFile,
} from '../shell/files'
import { shell } from '../shell/host'
import { isIOS } from '../utils/env'
import { fromContentNetwork } from './contentNetwork'
import { downloadKey } from './records'

interface Place {
  url: string
  /** The member, or the folder of files that are opened at once. */
  userId: string
  /** "img" for pictures of the start page. */
  flag?: string | false
  fileName?: string
}

/** The name that an address gives its file. It must not lead out of the folder. */
export function nameOf(url: string) {
  const name = url.slice(url.lastIndexOf('/') + 1).replace(/\?[^?]*$/, '')
  return name.replace(/^\.+$|\\|%(2f|5c)/gi, '_')
}

const folderOf = (owner: string, flag?: string | false) => {
  const { START_IMGS, DOWNLOADDIR } = settings().global
  const folder = `${storageDirectory()}${flag === 'img' ? START_IMGS : DOWNLOADDIR}`
  return `${folder}${isIOS ? '_' : '/'}${owner}`
}

/** Where a download lies on the device. */
export const getDownloadPath = ({ url, userId, flag, fileName = nameOf(url) }: Place) =>
  `${folderOf(userId, flag)}/${fileName}`

/** A path as the shell takes it, and the other way round. */
export const deviceAddress = (path: string) => (isIOS ? path : encodeURI(path))
export const devicePath = (address: string) => (isIOS ? address : decodeURI(address))

const entryAt = (path: string) =>
  new Promise<Entry>((resolve, reject) =>
    shell()!.plugins.files!.resolve(deviceAddress(path), resolve, reject),
  )

/** The file at a path, or nothing. */
export const findFile = (path: string) =>
  entryAt(path).then(
    entry => (entry.isFile ? entry : undefined),
    () => undefined,
  )

export const readFile = (entry: FileEntry) =>
  new Promise<LocalFile>((resolve, reject) => entry.file(resolve, reject))

/** The bytes of a file that are on the device. */
export async function sizeOnDevice(path: string): Promise<number> {
  const entry = await findFile(path)
  return entry ? (await readFile(entry)).size : 0
}

export async function removeFile(path: string): Promise<void> {
  const entry = await findFile(path)
  if (entry) await new Promise<void>((resolve, reject) => entry.remove(resolve, reject))
}

const recordsOf = (userId: string) =>
  Object.values(rootVm.$store.state.download.downloadListInfo).filter(record => record.userId === userId)

/** Another download of the member has this name. Some devices do not tell capital letters from small ones. */
export const isTaken = (name: string, userId: string, ownKey?: string) =>
  recordsOf(userId).some(
    record =>
      downloadKey(record) !== ownKey &&
      (record.fileName ?? nameOf(record.url)).toLowerCase() === name.toLowerCase(),
  )

/** Where the file of an address lies: a finished one before others, and never one of another address. */
function pathOf(url: string, owner: string): string | undefined {
  const record = recordsOf(owner)
    .filter(known => known.url === url || known.url === fromContentNetwork(url))
    .sort((one, other) => other.status - one.status)[0]
  if (record) return getDownloadPath(record)
  return isTaken(nameOf(url), owner) ? undefined : getDownloadPath({ url, userId: owner })
}

/** Looks a download up by its address, and hands over where players and readers find it. */
export async function openLocalFile(
  url: string,
  owner: string,
  onFound: (address: string) => void,
  onMissing?: (() => void) | null,
): Promise<void> {
  const path = shell()?.plugins.files && pathOf(url, owner)
  const entry = path && (await findFile(path))
  if (entry) onFound(entry.toURL())
  else onMissing?.()
}

/** A file that is not there, or stays, is nobody's trouble. */
export async function deleteDownloadFile(url: string, userId: string, fileName?: string): Promise<void> {
  await removeFile(getDownloadPath({ url, userId, fileName })).catch(error =>
    console.log('download file:', error),
  )
}

const entriesOf = (folder: FolderEntry) =>
  new Promise<Entry[]>((resolve, reject) => folder.createReader().readEntries(resolve, reject))

/** The bytes of a member's downloads. Only iOS tells them. */
export async function getLocalDirectorySize(
  userId: string,
  onSize: (bytes: number) => void,
  onError: (error: unknown) => void,
): Promise<void> {
  if (!isIOS) return
  try {
    const entries = await entriesOf((await entryAt(folderOf(userId))) as FolderEntry)
    const sizes = entries.map(async entry => (entry.isFile ? (await readFile(entry)).size : 0))
    onSize((await Promise.all(sizes)).reduce((sum, size) => sum + size, 0))
  } catch (error) {
    console.log('read error')
    onError(error)
  }
}
