/*
 * Connects the file calls of pages to the shell's transfer and file system. Some entries return
 * their value directly, others answer through the context's callbacks. The transfer is shared
 * between calls, so it has to be created before a download starts or progress is followed.
 */
import { captioned } from '../texts/i18n'
import {
  createDownloadTask,
  createTransfer,
  currentTransfer,
  storageDirectory,
  type Entry,
  type TransferProgress,
} from '../shell/files'
import { shell } from '../shell/host'
import { isIOS } from '../utils/env'
import type { PluginContext, PluginTable } from './types'

/** A download that may start at a later byte. */
interface DownloadRequest {
  uriData: string
  fileURL: string
  start: number
}

const own = ({ androidParams, iosParams }: PluginContext) => (isIOS ? iosParams : androidParams)

export const filePluginTable: PluginTable = {
  download_getDownloader: currentTransfer,
  download_initFileTransfer: () => void createTransfer(),
  download_createDownloadTask(context: PluginContext) {
    const { uriData, fileURL, start } = own(context) as DownloadRequest
    // There may be no promise, as when no transfer exists or another download runs; then neither
    // callback is called.
    createDownloadTask({ sourceUrl: uriData, targetUrl: fileURL, startPosition: start })?.then(
      context.resolve,
      context.reject,
    )
  },
  download_taskOnProgress({ resolve }: PluginContext) {
    const transfer = currentTransfer()
    // A new handler replaces the previous one, and `resolve` runs once per progress event.
    if (transfer) transfer.onprogress = (event: TransferProgress) => resolve(event)
    else console.log('downloader is null')
  },

  file_applicationStorageDirectory: storageDirectory,
  file_resolveLocalFileSystemURL(context: PluginContext) {
    try {
      shell()!.plugins.files!.resolve(own(context), (entry: Entry) => context.resolve(entry), context.reject)
    } catch (error) {
      window.alert(captioned('lkh.213513319536005120', error))
    }
  },
}
