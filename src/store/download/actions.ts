import { courseAPI } from '@/api/courseStudy'
import { pause, rest, resume, startDownload, startNext } from '@/commons/downloadManager/queue'
import type { DownloadKind, DownloadRecord } from '@/commons/downloadManager/records'
import { postForm } from '@/commons/http/client'
import { dl } from '@/commons/settings/settings'
import type { ActionsOf } from '../types'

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
  // Some services tell a size as a text, or none.
  total: Number(section.total) || 0,
  progress: 0,
  start: 0,
  type,
  status: dl.doing,
})

export default {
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
    await postForm(courseAPI.offlineCount, { courseId }).catch(error => console.log('offline count:', error))
  },
} satisfies ActionsOf<object>
