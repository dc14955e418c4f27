/*
 * Serves the study tasks and company notices that open over the home, and remembers in memory
 * which notices a member has read, so that later notice lists show them as read.
 */
import type { Platform } from '../../types'
import { homeAPI } from '../../../src/api/home'
import type { SystemNotice } from '../../../src/api/integral-mall'
import { systemAPI } from '../../../src/api/system'

/** What opens over the home: notices of the company, and study tasks. */
export function reminders({ get, put, data }: Platform) {
  const readBy = new Map<string, Set<string>>()
  get(
    homeAPI.taskReminder,
    ({ member }) => data.taskReminders[member.id] ?? { newTasks: [], overdueTasks: [] },
  )
  // A notice without a memberId takes the asking member's id as its default and so reaches
  // everybody; one with a memberId reaches that member alone.
  get(systemAPI.publicNotice, ({ member }): SystemNotice[] =>
    data.notices
      .filter(({ memberId = member.id }) => memberId === member.id)
      .map(({ isOld, memberId: _, ...notice }) => {
        const isRead = isOld || readBy.get(member.id)?.has(notice.id) ? 1 : 0
        const organization = data.organizations.require(member.companyId)
        return { ...notice, organization, isRead, announcementDetail: { readStatus: isRead } }
      }),
  )
  put(systemAPI.insertReadStatus, ({ member, params }) => {
    readBy.set(member.id, (readBy.get(member.id) ?? new Set()).add(params.id!))
    return {}
  })
}
