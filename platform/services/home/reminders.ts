import type { Platform } from '../..'
import { homeAPI } from '../../../src/api/home'
import { messageAPI } from '../../../src/api/message'
import { systemAPI } from '../../../src/api/system'

/** What opens over the home: notices of the company, and study tasks. */
export function reminders({ get, post, data }: Platform) {
  const readBy = new Map<string, Set<string>>()
  get(messageAPI.studyTaskCount, ({ member }) => {
    const { newTasks = [], overdueTasks = [] } = data.taskReminders[member.id] ?? {}
    return { recordCount: newTasks.length + overdueTasks.length }
  })
  get(
    homeAPI.taskReminder,
    ({ member }) => data.taskReminders[member.id] ?? { newTasks: [], overdueTasks: [] },
  )
  get(systemAPI.publicNotice, ({ member }) => ({
    items: data.notices.filter(
      ({ id, memberId = member.id }) => memberId === member.id && !readBy.get(member.id)?.has(id),
    ),
  }))
  post(systemAPI.insertReadStatus, ({ member, form }) => {
    readBy.set(member.id, (readBy.get(member.id) ?? new Set()).add(String(form.id)))
    return {}
  })
}
