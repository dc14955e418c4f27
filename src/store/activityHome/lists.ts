import {
  activityAPI,
  type ActivityBanner,
  type ActivityRow,
  type ActivityType,
  type ClassRow,
} from '@/api/activity'
import { request } from '@/commons/http/client'
import { within } from '@/commons/utils/calls'
import { deployment } from '@/commons/settings/deployment'
import type { ActivityHomeState, ResourceStudyConfig } from '.'
import type { Context } from '../types'

type ActivityContext = Context<ActivityHomeState>

/** An activity of any kind in the lists of the activity centre. */
export interface ActivityItem extends ActivityRow {
  dataType: ActivityType
  /** 0: under way. */
  dataGroup: number
  /** What the lists are sorted by. */
  byST: number
  byET?: number
}

interface ListQuery {
  page: number
  pageSize: number
  currentTime: number
  clientType: 2
  config?: ResourceStudyConfig
  /** 2 with the live supplier of code 4. */
  liveType?: 2 | ''
}

const { centre } = activityAPI

/** Each kind has a service of its own. */
const sources: [address: string, dataType: ActivityType][] = [
  [centre.lives, 0],
  [centre.classes, 1],
  [centre.exams, 2],
  [centre.surveys, 3],
  [centre.outside, 4],
]

/** Some platforms answer outside activities under a root of their own. */
function addressFor(address: string, dataType: ActivityType) {
  if (!deployment.hasOutsideGateway) return address
  return dataType === 4 ? address.replace('v1', 'vv1') : address.replace('vv1', 'v1')
}

async function activitiesOf(
  address: string,
  params: object,
  dataType: ActivityType,
  dataGroup: number,
  withEnd = false,
): Promise<ActivityItem[]> {
  const { body } = await request<{ items: ActivityRow[] }>(addressFor(address, dataType), { params })
  return body.items.map(item => ({
    ...item,
    dataType,
    dataGroup,
    byST: item.startTime,
    ...(withEnd && { byET: item.endTime }),
  }))
}

/** What the services answered, and which of them did not. */
export interface Activities {
  items: ActivityItem[]
  missing: ActivityType[]
  /** Where one of them takes longer than the others: what they answer together. */
  whole?: Promise<Activities>
}

/**
 * `status` as the services number it: 1 coming up, 2 under way, 3 over. One that fails, or takes much longer, leaves the
 * others their rows; the list fails with all of them.
 */
async function ofEveryKind(
  query: ListQuery,
  status: 1 | 2 | 3,
  compare: (one: ActivityItem, other: ActivityItem) => number,
): Promise<Activities> {
  const group = status === 2 ? 0 : status
  const found = new Map<ActivityType, ActivityItem[]>()
  const asked = sources.map(async ([address, dataType]) =>
    found.set(dataType, await activitiesOf(address, { ...query, status }, dataType, group, status === 3)),
  )
  const here = (): Activities => ({
    items: [...found.values()].flat().sort(compare),
    missing: sources.flatMap(([, dataType]) => (found.has(dataType) ? [] : dataType)),
  })
  let isWhole = false
  const whole = Promise.allSettled(asked).then(() => {
    isWhole = true
    return here()
  })
  await Promise.any(asked).catch(({ errors }: AggregateError) => Promise.reject(errors[0]))
  await within(whole)
  return { ...here(), ...(!isWhole && { whole }) }
}
const byStart = (one: ActivityItem, other: ActivityItem) => one.byST - other.byST

export const listActions = {
  getActivityBannerAction: async (
    _: ActivityContext,
    config: ResourceStudyConfig,
  ): Promise<ActivityBanner[]> =>
    (await request<ActivityBanner[]>(centre.banners, { params: { config } })).body,
  getInProcessingDataList: (_: ActivityContext, query: ListQuery): Promise<Activities> =>
    ofEveryKind(query, 2, byStart),
  getComeUpDataList: (_: ActivityContext, query: ListQuery): Promise<Activities> =>
    ofEveryKind(query, 1, byStart),
  /** The latest end first. */
  getCompleteDataList: (_: ActivityContext, query: ListQuery): Promise<Activities> =>
    ofEveryKind(query, 3, (one, other) => other.byET! - one.byET!),

  getClassDataListAction: async (
    _: ActivityContext,
    params: { size: number; pageNum: number; status: number },
  ): Promise<ClassRow[]> => (await request<ClassRow[]>(centre.classList, { params })).body,
  /** The face-to-face classes of a course: those that the member attends, or the others. */
  getCourseClassListAction: async (
    _: ActivityContext,
    params: { size: number; pageNum: number; status: number; filter: 'attend' | ''; ftwofId: string },
  ): Promise<ClassRow[]> => (await request<ClassRow[]>(centre.courseClassList, { params })).body,
}
