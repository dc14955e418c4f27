/** Files that members keep on the device: a queue of downloads, single files, and what is there already. */
export { deleteDownloadFile, getDownloadPath, getLocalDirectorySize, openLocalFile } from './deviceFiles'
export { followDownloads } from './follow'
export { deleteDownloads, getDBDownloadInfo, startDownload } from './queue'
export { downloadKey, persisnceDownloadInfo, type DownloadKind, type DownloadRecord } from './records'
export { simpleDownload } from './singleFile'
