import {
  downloadKey,
  storedDownloads,
  type DownloadList,
  type DownloadRecord,
  type DownloadStatus,
} from '@/commons/downloadManager/records'
import { dl } from '@/commons/settings/settings'
import { defineModule, type Callable } from '../types'
import actions from './actions'

export interface DownloadState {
  /** Whether a transfer is running. */
  downLoadingStatus: boolean
  /** The downloads of all members on this device, by key. */
  downloadListInfo: DownloadList
  /** The key of the last finished download. */
  curTaskID: string
  /** The last failed download; always a new object, so that watchers notice it. */
  failedkey: { key: string } | null
}

/** No transfer is running after a start. */
function listAfterStart(): DownloadList {
  const list = storedDownloads()
  for (const record of Object.values(list)) if (record.status === dl.doing) record.status = dl.waiting
  return list
}

/** The device's downloads. They stay after a sign-out, so that each member finds their own again. */
const download = defineModule({
  state: (): DownloadState => ({
    downLoadingStatus: false,
    downloadListInfo: listAfterStart(),
    curTaskID: '',
    failedkey: null,
  }),
  mutations: {
    SET_LOADER_DL_STATUS: (state, isRunning: boolean) => void (state.downLoadingStatus = isRunning),
    ADD_DOWNLOAD_INFO: (state, { section }: { section: DownloadRecord }) =>
      void (state.downloadListInfo[downloadKey(section)] = section),
    REMOVE_DOWNLOADS(state, keys: readonly string[]) {
      for (const key of keys) delete state.downloadListInfo[key]
    },
    UPDATE_DOWNLOAD_PROGRESS(state, { key, progress }: { key: string; progress: number }) {
      const record = state.downloadListInfo[key]
      if (record) record.progress = progress
    },
    UPDATE_DOWNLOAD_STATUS(state, { key, status }: { key: string; status: DownloadStatus }) {
      const record = state.downloadListInfo[key]
      if (record) record.status = status
      if (status === dl.finish) state.curTaskID = key
      // Reset, so that watchers notice it if the same file finishes again.
      else if (state.curTaskID === key) state.curTaskID = ''
    },
    DOWN_LOAD_FAILED: (state, { key }: { key: string }) => void (state.failedkey = { key }),
    RESET_CURTASK_ID: state => void (state.curTaskID = ''),
  },
  // Not loaded lazily, as they are needed when the network is lost.
  actions,
})
export default download

declare module '../types' {
  interface RootState {
    download: DownloadState
  }
  interface Mutations extends Callable<typeof download.mutations> {}
  interface Actions extends Callable<typeof download.actions> {}
}
