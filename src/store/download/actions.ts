import { courseAPI } from '@/api/courseStudy'
import { pause, rest, resume, startDownload, startNext } from '@/commons/downloadManager/queue'
import type { DownloadKind, DownloadRecord } from '@/commons/downloadManager/records'
import { postForm } from '@/commons/http/client'
import { dl } from '@/commons/settings/settings'
import type { ActionsOf } from '../types'

/** A file to download. Documents and attachments only have `id` and `resourceId`. */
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
  // Some services return the size as text, or not at all.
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
  /** Called without Wi-Fi. The downloads continue when it is back. */
  pauseAllDownload: async (_, __?: { vm?: unknown }): Promise<void> => rest(),
  autoStartNextTask: async (_, __?: { vm?: unknown }): Promise<void> => startNext(),
  /** Reports that a member downloads sections of a course. */
  async offlineCount(_, courseId: string): Promise<void> {
    await postForm(courseAPI.offlineCount, { courseId }).catch(error => console.log('offline count:', error))
  },
} satisfies ActionsOf<object>
