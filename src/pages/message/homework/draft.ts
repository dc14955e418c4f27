import { cacheValue, getCacheValue, removeCacheById } from '@/commons/keeping/askDraftCache'

/** What the editor starts from: title, HTML and plain text. */
export interface WorkDraft {
  title: string
  content: string
  contentTxt: string
}

const idOf = (taskId: string, memberId: string) => `workEdit-${taskId}-${memberId}-cache`

export const leaveCopy = (taskId: string, memberId: string, { title, content, contentTxt }: WorkDraft) =>
  new Promise<void>(done =>
    cacheValue('workEdit', [title, content, contentTxt], idOf(taskId, memberId), done),
  )

export const readCopy = (taskId: string, memberId: string) =>
  new Promise<WorkDraft>((resolve, reject) =>
    getCacheValue(idOf(taskId, memberId), entry => {
      const { workEdit } = (entry ?? {}) as { workEdit?: string[] }
      const [title = '', content = '', contentTxt = ''] = workEdit || []
      resolve({ title, content, contentTxt })
    }).catch(reject),
  )

export const forgetCopy = (taskId: string, memberId: string) => removeCacheById(idOf(taskId, memberId))
