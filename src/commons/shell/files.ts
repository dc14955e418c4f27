import { rootVm } from '../rootView'
import { shell } from './host'

/** What the phone shell offers of the device's files. Addresses are texts of its own kind. */
export interface ShellFiles {
  /** The application's own folder, with "/" at its end. */
  storageDirectory: string
  resolve(address: string, success: (entry: Entry) => void, failure: (error: unknown) => void): void
  createTransfer(): FileTransfer
}

export interface LocalFile {
  size: number
  /** The file's address for whoever opens it later. */
  localURL: string
}

export interface FileEntry {
  isFile: true
  /** The address under which players and readers open the file. */
  toURL(): string
  file(success: (file: LocalFile) => void, failure: (error: unknown) => void): void
  remove(success: () => void, failure: (error: unknown) => void): void
}

export interface FolderEntry {
  isFile: false
  createReader(): {
    readEntries(success: (entries: Entry[]) => void, failure: (error: unknown) => void): void
  }
}

export type Entry = FileEntry | FolderEntry

/** `loaded` counts the bytes of the file that are on the device, whenever they came. */
export interface TransferProgress {
  lengthComputable: boolean
  loaded: number
  total: number
}

export interface FileTransfer {
  onprogress?: (event: TransferProgress) => void
  /** The source is JSON text: the file's address, and the byte to begin with. */
  download(
    source: string,
    target: string,
    success: (entry: FileEntry) => void,
    failure: (error: unknown) => void,
    trustAllHosts: boolean,
    options: { headers: Record<string, string> },
  ): void
  /** Ends the download as a failure. What has arrived stays on the device. */
  abort(): void
}

declare module './host' {
  interface ShellPlugins {
    files?: ShellFiles
  }
}

export const storageDirectory = () => shell()?.plugins.files?.storageDirectory

let transfer: FileTransfer | undefined

export const currentTransfer = () => transfer
export const createTransfer = () => (transfer = shell()?.plugins.files?.createTransfer())

export interface DownloadTask {
  /** JSON text of the file's address and the byte to begin with. */
  sourceUrl: string
  targetUrl: string
  startPosition: number
}

/** Downloads with the current transfer object. Nothing while another download runs. */
export function createDownloadTask({
  sourceUrl,
  targetUrl,
  startPosition,
}: DownloadTask): Promise<FileEntry> | undefined {
  const { state, commit } = rootVm.$store
  const own = transfer
  if (state.download.downLoadingStatus || !own) return undefined
  commit('SET_LOADER_DL_STATUS', true)
  const options = { headers: { Range: `bytes=${startPosition}-` } }
  return new Promise<FileEntry>((resolve, reject) =>
    own.download(sourceUrl, targetUrl, resolve, reject, false, options),
  ).finally(() => commit('SET_LOADER_DL_STATUS', false))
}
