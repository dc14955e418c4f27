import { courseAPI } from '@/api/courseStudy'
import { pause, rest, resume, startDownload, startNext } from '@/commons/downloadManager/queue'
import {
  downloadKey,
  storedDownloads,
  type DownloadKind,
  type DownloadList,
  type DownloadRecord,
  type DownloadStatus,
} from '@/commons/downloadManager/records'
import { postForm } from '@/commons/http/client'
import { dl } from '@/commons/settings/settings'
import { defineModule, type Callable } from '../types'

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

/** A file as pages ask for it. Documents and attachments are named by `id` and `resourceId` alone. */
type Asked = Partial<DownloadRecord> &
  Pick<DownloadRecord, 'userId' | 'childName' | 'url' | 'extention' | 'total' | 'resourceId'> & {
    id?: string
    name?: string
  }

interface Task {
  key: string
  vm?: unknown
}

const recordOf = ({ id = '', name = '', ...section }: Asked, type: DownloadKind): DownloadRecord => ({
  parentId: id,
  parentName: name,
  childId: section.resourceId,
  cover: '',
  index: 0,
  totalTime: 0,
  ...section,
  progress: 0,
  start: 0,
  type,
  status: dl.doing,
})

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
  actions: {
    async startDownload(
      _,
      { downSection, type }: { downSection: Asked; type: DownloadKind; vm?: unknown },
    ): Promise<void> {
      await startDownload(recordOf(downSection, type))
    },
    pauseDownload: async (_, { key }: Task): Promise<void> => pause(key),
    resumeDownload: (_, { key }: Task): Promise<void> => resume(key),
    /** Wi-Fi is lost. The downloads go on by themselves when it is back. */
    pauseAllDownload: async (_, __?: { vm?: unknown }): Promise<void> => rest(),
    autoStartNextTask: async (_, __?: { vm?: unknown }): Promise<void> => startNext(),
    /** Tells the course service that a member takes sections of a course along. */
    async offlineCount(_, courseId: string): Promise<void> {
      await postForm(courseAPI.offlineCount, { courseId }).catch(error =>
        console.log('offline count:', error),
      )
    },
  },
})
export default download

declare module '../types' {
  interface RootState {
    download: DownloadState
  }
  interface Mutations extends Callable<typeof download.mutations> {}
  interface Actions extends Callable<typeof download.actions> {}
}
