import { rootVm } from '../rootView'
import { shell } from './host'

/** The phone shell's file plug-in. File addresses have a format of its own. */
export interface ShellFiles {
  /** The app's own folder, ending in "/". */
  storageDirectory: string
  resolve(address: string, success: (entry: Entry) => void, failure: (error: unknown) => void): void
  createTransfer(): FileTransfer
}

export interface LocalFile {
  size: number
  /** The file's permanent address, to store. */
  localURL: string
}

export interface FileEntry {
  isFile: true
  /** The address for players and readers. */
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

/** `loaded` is the number of bytes on the device, including those of earlier downloads. */
export interface TransferProgress {
  lengthComputable: boolean
  loaded: number
  total: number
}

export interface FileTransfer {
  onprogress?: (event: TransferProgress) => void
  /** `source` is JSON text with the file's address and the first byte to load. */
  download(
    source: string,
    target: string,
    success: (entry: FileEntry) => void,
    failure: (error: unknown) => void,
    trustAllHosts: boolean,
    options: { headers: Record<string, string> },
  ): void
  /** Stops the download with an error. What has been downloaded stays on the device. */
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
  /** JSON text with the file's address and the first byte to load. */
  sourceUrl: string
  targetUrl: string
  startPosition: number
}

/** Starts a download with the current transfer object. Does nothing while another download runs. */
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
