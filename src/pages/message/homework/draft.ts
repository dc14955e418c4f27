import { cacheValue, getCacheValue, removeCacheById } from '@/commons/keeping/askDraftCache'
import { within } from '@/commons/utils/calls'

/** What the editor starts from: title, HTML and plain text. */
export interface WorkDraft {
  title: string
  content: string
  contentTxt: string
}
export const draftOf = ({
  title = '',
  content = '',
  contentTxt = '',
}: Partial<WorkDraft> = {}): WorkDraft => ({
  title,
  content,
  contentTxt,
})

const idOf = (taskId: string, memberId: string) => `workEdit-${taskId}-${memberId}-cache`

/** What opens the editor where the platform can't be read. */
export const leaveCopy = (taskId: string, memberId: string, { title, content, contentTxt }: WorkDraft) =>
  new Promise<void>(done =>
    cacheValue('workEdit', [title, content, contentTxt], idOf(taskId, memberId), done),
  )

/** Nothing where the device has none, or does not answer. */
export async function readCopy(taskId: string, memberId: string): Promise<WorkDraft | undefined> {
  let copy: string[] | undefined
  const reading = getCacheValue(idOf(taskId, memberId), entry => {
    copy = (entry as { workEdit?: string[] } | undefined)?.workEdit
  })
  await within(reading.catch(error => console.log('work copy:', error)))
  if (!copy) return undefined
  const [title, content, contentTxt] = copy
  return draftOf({ title, content, contentTxt })
}

export const forgetCopy = (taskId: string, memberId: string) => removeCacheById(idOf(taskId, memberId))
