/** Files that members keep on the device: a queue of downloads, single files, and what is there already. */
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
