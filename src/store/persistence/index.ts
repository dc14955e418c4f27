import { systemAPI } from '@/api/system'
import { fromJson } from '@/commons/device/fromJson'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { request } from '@/commons/http/client'
import { defineNamespacedModule, type Callable } from '../types'

/** When the company's courses count as finished. */
export interface ProcessRule {
  /** The number 1: by the studied parts. The text "1" means off. */
  ruleSwitch?: number | string
  sectionRuleSwitch?: number | string
  videoCompletionRule?: number
  courseCompletionRule?: number
  VIDEO_PALY_THRESHOLD?: number | string
  VIDEO_PROCESS_THRESHOLD?: number | string
  [field: string]: unknown
}

export interface CourseRule {
  processRule?: ProcessRule
  courseTime?: Record<string, any>
}

export interface PersistenceState {
  /** The position in each section in seconds, by member and course id, and then by section. */
  saveLocalCurrentTime: Record<string, Record<string, number>>
  courseRule: CourseRule
}

export const courseRuleKeys = {
  processRule: 'COURSE_COMPLETE_RULE',
  courseTime: 'COURSE_STUDY_TIME_STATISTICS_RULE',
}

/**
 * In session storage: needed after a reload, but stale in the next visit, when the server may have newer ones from other
 * devices.
 */
const positionsKey = 'study-places'
const keepPlaces = ({ saveLocalCurrentTime }: PersistenceState) =>
  keepInTab(positionsKey, JSON.stringify(saveLocalCurrentTime))

/** Study state of all courses: positions, and the rule for finishing a course. */
const persistence = defineNamespacedModule('persistence', {
  state: (): PersistenceState => ({
    saveLocalCurrentTime: fromJson(readInTab(positionsKey), {}),
    courseRule: {},
  }),
  mutations: {
    SET_LOCAL_CURRENTTIME(state, positions: PersistenceState['saveLocalCurrentTime']) {
      Object.assign(state.saveLocalCurrentTime, positions)
      keepPlaces(state)
    },
    DELETE_LOCAL_CURRENTTIME(state, key: string) {
      delete state.saveLocalCurrentTime[key]
      keepPlaces(state)
    },
    SET_COURSE_RULE: (state, rule: CourseRule) => void (state.courseRule = rule),
  },
})
export default persistence

/** Loads the company's rule for finishing a course. Rejects after an error, and the old rule stays. */
export async function readCourseRule(organizationId?: string): Promise<CourseRule> {
  const read = async (key: string) => {
    const { body } = await request(systemAPI.getRule, { params: { key, organizationId } })
    return body.value ? JSON.parse(body.value) : {}
  }
  const [processRule, courseTime] = await Promise.all([
    read(courseRuleKeys.processRule),
    read(courseRuleKeys.courseTime),
  ])
  return { processRule, courseTime }
}

declare module '../types' {
  interface RootState {
    persistence: PersistenceState
  }
  interface Mutations extends Callable<typeof persistence.mutations> {}
}
