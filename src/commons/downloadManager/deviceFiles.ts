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
  /** The member's id, or the folder for files that are only downloaded to open them. */
  userId: string
  /** "img" for pictures of the start page. */
  flag?: string | false
  fileName?: string
}

/** The file name for an address. It must not contain a path. */
export function nameOf(url: string) {
  const name = url.slice(url.lastIndexOf('/') + 1).replace(/\?[^?]*$/, '')
  return name.replace(/^\.+$|\\|%(2f|5c)/gi, '_')
}

const folderOf = (owner: string, flag?: string | false) => {
  const { START_IMGS, DOWNLOADDIR } = settings().global
  const folder = `${storageDirectory()}${flag === 'img' ? START_IMGS : DOWNLOADDIR}`
  return `${folder}${isIOS ? '_' : '/'}${owner}`
}

/** The path of a download on the device. */
export const getDownloadPath = ({ url, userId, flag, fileName = nameOf(url) }: Place) =>
  `${folderOf(userId, flag)}/${fileName}`

/** Converts a path to the shell's format and back. */
export const deviceAddress = (path: string) => (isIOS ? path : encodeURI(path))
export const devicePath = (address: string) => (isIOS ? address : decodeURI(address))

const entryAt = (path: string) =>
  new Promise<Entry>((resolve, reject) =>
    shell()!.plugins.files!.resolve(deviceAddress(path), resolve, reject),
  )

/** The file at a path, if it exists. */
export const findFile = (path: string) =>
  entryAt(path).then(
    entry => (entry.isFile ? entry : undefined),
    () => undefined,
  )

export const readFile = (entry: FileEntry) =>
  new Promise<LocalFile>((resolve, reject) => entry.file(resolve, reject))

/** The size of a file on the device; 0 if it does not exist. */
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

/** Whether another download of the member has this name. Some devices ignore upper and lower case. */
export const isTaken = (name: string, userId: string, ownKey?: string) =>
  recordsOf(userId).some(
    record =>
      downloadKey(record) !== ownKey &&
      (record.fileName ?? nameOf(record.url)).toLowerCase() === name.toLowerCase(),
  )

/** The path of the file for an address: finished downloads first, and never the file of another address. */
function pathOf(url: string, owner: string): string | undefined {
  const record = recordsOf(owner)
    .filter(known => known.url === url || known.url === fromContentNetwork(url))
    .sort((one, other) => other.status - one.status)[0]
  if (record) return getDownloadPath(record)
  return isTaken(nameOf(url), owner) ? undefined : getDownloadPath({ url, userId: owner })
}

/** Finds the download for an address and passes it on as players and readers need it. */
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

/** A file that does not exist or cannot be deleted is no error. */
export async function deleteDownloadFile(url: string, userId: string, fileName?: string): Promise<void> {
  await removeFile(getDownloadPath({ url, userId, fileName })).catch(error =>
    console.log('download file:', error),
  )
}

const entriesOf = (folder: FolderEntry) =>
  new Promise<Entry[]>((resolve, reject) => folder.createReader().readEntries(resolve, reject))

/** The size of a member's downloads. Only iOS reports it. */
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
