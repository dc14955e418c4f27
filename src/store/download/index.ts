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
  /** A transfer runs. */
  downLoadingStatus: boolean
  /** The downloads of every member who used the device, by key. */
  downloadListInfo: DownloadList
  /** The key of the download that finished last. */
  curTaskID: string
  /** The download that failed last; a new record each time. */
  failedkey: { key: string } | null
}

/** No transfer outlives the client. */
function listAfterStart(): DownloadList {
  const list = storedDownloads()
  for (const record of Object.values(list)) if (record.status === dl.doing) record.status = dl.waiting
  return list
}

/** The device's downloads. They outlive a sign-out: each member finds their own again. */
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
      // The same file may finish a second time, and is told of again.
      else if (state.curTaskID === key) state.curTaskID = ''
    },
    DOWN_LOAD_FAILED: (state, { key }: { key: string }) => void (state.failedkey = { key }),
    RESET_CURTASK_ID: state => void (state.curTaskID = ''),
  },
  // Wanted when the network is gone, and no code comes any more.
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
