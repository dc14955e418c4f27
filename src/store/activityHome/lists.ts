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

/** An activity of any kind in the activity centre. */
export interface ActivityItem extends ActivityRow {
  dataType: ActivityType
  /** 0 means that it is running. */
  dataGroup: number
  /** The lists are sorted by this. */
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

/** The service for each kind. */
const sources: [address: string, dataType: ActivityType][] = [
  [centre.lives, 0],
  [centre.classes, 1],
  [centre.exams, 2],
  [centre.surveys, 3],
  [centre.outside, 4],
]

/** Some platforms serve external activities under another root path. */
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

/** The rows, and which services have failed. */
export interface Activities {
  items: ActivityItem[]
  missing: ActivityType[]
  /** Set if one service takes longer: resolves with the rows of all. */
  whole?: Promise<Activities>
}

/**
 * `status` as the services number it: 1 upcoming, 2 running, 3 over. If one service fails or is slow, the rows of the
 * others are returned. It only rejects if all fail.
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
  /** Sorted by their end, the latest first. */
  getCompleteDataList: (_: ActivityContext, query: ListQuery): Promise<Activities> =>
    ofEveryKind(query, 3, (one, other) => other.byET! - one.byET!),

  getClassDataListAction: async (
    _: ActivityContext,
    params: { size: number; pageNum: number; status: number },
  ): Promise<ClassRow[]> => (await request<ClassRow[]>(centre.classList, { params })).body,
  /** Face-to-face classes of a course: those that the member attends, or the others. */
  getCourseClassListAction: async (
    _: ActivityContext,
    params: { size: number; pageNum: number; status: number; filter: 'attend' | ''; ftwofId: string },
  ): Promise<ClassRow[]> => (await request<ClassRow[]>(centre.courseClassList, { params })).body,
}
