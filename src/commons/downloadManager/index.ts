/** Offline files: the download queue, single downloads, and the files on the device. */
export {
  deleteDownloadFile,
  devicePath,
  findFile,
  getDownloadPath,
  getLocalDirectorySize,
  openLocalFile,
} from './deviceFiles'
export { followDownloads } from './follow'
export { deleteDownloads, forgetDownloads, getDBDownloadInfo, pauseAll, startDownload } from './queue'
export { downloadKey, persisnceDownloadInfo, type DownloadRecord, type Hold } from './records'
export { simpleDownload } from './singleFile'
