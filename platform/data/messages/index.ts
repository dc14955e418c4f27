/*
 * Builds the tables of messages, to-dos and homework for one platform and fills them with seed
 * records. The same approval process id goes into the notices and the approvals, so that the
 * notice's link leads to a seeded approval. Later notices enter the same table through tell.
 */
import { Table } from '../../core/table'
import { calendarFrom } from '../training/moments'
import { seedWorks, tasks, type TaskRecord, type WorkRecord } from './homework'
import { seedMentions, seedNotices, type MentionRecord, type NoticeRecord } from './notices'
import { approvalProcess, seedApprovals, seedPositions, seedSurveys } from './todos'

export type { TaskRecord, WorkRecord } from './homework'
export type { ClassSurvey } from './todos'

/** What reaches a member, and what waits for them; fresh for each platform. */
export function createMessages(now: () => number) {
  // Read once, so that all seeds count back from the same moment. Only tell asks the now function,
  // at each call, and so follows the platform's clock.
  const started = Date.now()
  const notices = new Table<NoticeRecord>('notice', seedNotices(started, approvalProcess))
  return {
    notices,
    mentions: new Table<MentionRecord>('mention', seedMentions(started)),
    /** Tells a member something; with an item, the notice leads to it. */
    tell: (
      memberId: string,
      notice: Pick<NoticeRecord, 'subject' | 'content'> &
        Partial<Pick<NoticeRecord, 'businessType' | 'businessId' | 'link'>>,
    ) => notices.insert({ ...notice, memberId, createTime: now(), readStatus: 0 }),

    surveys: new Table('class-survey', seedSurveys(calendarFrom(started))),
    approvals: new Table('approval', seedApprovals(started)),
    positions: new Table('position-audit', seedPositions(started)),

    tasks: new Table<TaskRecord>('task', tasks),
    works: new Table<WorkRecord>('work', seedWorks(started)),
  }
}
