import { reactive } from 'vue'
import {
  isTaughtLive,
  type LessonRecord,
  type LiveCount,
  type ScheduledActivity,
  type TaughtLive,
  type TaughtType,
} from '@/api/lecturer'
import type { Page } from '@/api/records'
import { sideAnswer } from '@/commons/utils/calls'
import {
  courseFindGenseeById,
  findClassActivityById,
  genseeHistoryCountByIdsApi,
  lecturerLessonRecordApi,
  ownLecturerId,
  vhallFindByIds,
  vhallHistoryCountByIdsApi,
} from '@/store/teaching/lecturer'

/** A lesson or live of the lecturer's schedule. */
export interface ScheduleItem {
  id: string
  businessType: TaughtType
  businessId: string
  businessName: string
  /** 1 not begun, 2 under way, 3 over. */
  status?: number
  startTime?: number
  endTime?: number
  classroomAddress?: string
  classInfo?: ScheduledActivity['classInfo']
  liveType?: number
  joinNumber?: number
}

/** The lesson records that are not over yet. */
const toCome = 2

/** Sends no request if there are no ids. */
const lookUp = <T>(find: (query: { ids: string }) => Promise<T[]>, ids: string[]): Promise<T[]> =>
  ids.length ? find({ ids: ids.join(',') }) : Promise.resolve([])
/** The rows are also useful without these counts. */
const countUp = (find: (query: { ids: string }) => Promise<LiveCount[]>, ids: string[]) =>
  lookUp(find, ids).catch(() => [])

/** Unknown if there is no start time. */
const phaseOf = (startTime?: number, endTime = 0, now = Date.now()) =>
  startTime && (now < startTime ? 1 : now < endTime ? 2 : 3)

/**
 * The next lessons and live classes of the signed-in lecturer. Loads the records first, and then everything that they
 * refer to, in parallel.
 */
export async function loadSchedule(page: number, pageSize: number): Promise<Page<ScheduleItem>> {
  const lecturerId = await ownLecturerId()
  const { items, recordCount } = await lecturerLessonRecordApi({
    page,
    pageSize,
    lecturerId,
    lessonStatus: toCome,
  })
  const idsOf = (fits: (type: TaughtType) => boolean) =>
    items.filter(({ businessType }) => fits(businessType)).map(({ businessId }) => businessId)
  const lives = idsOf(type => type === 2)
  const vhallLives = idsOf(type => type === 4)
  const counting = [
    countUp(genseeHistoryCountByIdsApi, lives),
    countUp(vhallHistoryCountByIdsApi, vhallLives),
  ]
  const [activities, genseeLives, otherLives] = await Promise.all([
    lookUp(
      findClassActivityById,
      idsOf(type => !isTaughtLive(type)),
    ),
    lookUp(courseFindGenseeById, lives),
    lookUp(vhallFindByIds, vhallLives),
  ])

  const byId = <T extends { id: string }>(rows: T[]) => new Map(rows.map(row => [row.id, row]))
  const activityOf = byId(activities)
  const liveOf = byId<TaughtLive>([...genseeLives, ...otherLives])
  const itemOf = ({ id, businessType, businessId }: LessonRecord): ScheduleItem => {
    const live = liveOf.get(businessId)
    const activity = activityOf.get(businessId)
    const { startTime, endTime } = live ?? activity ?? {}
    return {
      ...activity,
      id,
      businessType,
      businessId,
      businessName: live?.subject ?? activity?.businessName ?? '-',
      status: live?.status ?? phaseOf(startTime, endTime),
      startTime,
      endTime,
      liveType: live?.liveType,
    }
  }
  const rows = reactive(items.map(itemOf))
  const addCounts = (counts: LiveCount[]) => {
    const countOf = byId(counts)
    for (const row of rows) row.joinNumber ??= countOf.get(row.businessId)?.joinNumber
  }
  await Promise.all(counting.map(counts => sideAnswer(counts, addCounts)))
  return { items: rows, recordCount }
}
