import {
  jobsAPI,
  learnedAPI,
  myStudyAPI,
  type CourseProgressRow,
  type LearnedCourse,
  type SubjectOpening,
} from '@/api/profile'
import type { Page } from '@/api/records'
import { taskAPI, type StudyTaskItem } from '@/api/tasks'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { defineModule, type Callable } from '../types'
import type { ListQuery } from './courses'
import { reads } from './oneRequest'
import { setsIn } from './sets'

/** One end of a range of days. */
export interface LearnTimeBound {
  /** Year and month, in words. */
  chinaTest: string
  /** The day as the server takes it: 2026-05-17. */
  englishTest: string
  timeString: number | ''
}
export const emptyBound = (): LearnTimeBound => ({ chinaTest: '', englishTest: '', timeString: '' })

interface CoursesOfRange {
  businessType: number
  page: number
  pageSize: number
  startTime?: string
  endTime?: string
}

const state = () => ({
  profileLearnCourseDatas: [] as LearnedCourse[],
  profileStartObject: emptyBound(),
  profileEndObject: emptyBound(),
  /** 0 this year, 1 last year, 2 this month, 3 months that the member picked. */
  profileLearnSelected: 0 as 0 | 1 | 2 | 3,
  /** The server's time when the page was entered. */
  profileServiceTimeNow: 0,

  profileTaskList: [] as StudyTaskItem[],
  /** The last page of tasks had any. */
  profileTaskMore: false,
  /** Points that the member can spend. */
  available: 0,
  /** The member that a class teacher looks at. */
  traineesDetail: null as object | null,
})
const sets = setsIn<ReturnType<typeof state>>()

/** Both ends or none: half a range means the whole time. */
const bounded = ({ startTime, endTime, ...query }: CoursesOfRange) =>
  startTime && endTime ? { ...query, startTime, endTime } : query

/** What the member has learned, for how long, and what is still to do. */
const learning = defineModule({
  state,
  mutations: {
    PROFILE_SET_PROFILE_TASK_LIST: sets('profileTaskList'),
    SET_PROFILE_LOAD_END_TASK: sets('profileTaskMore'),
    SET_TRAINEES_DETAIL: sets('traineesDetail'),

    // Only code outside the client calls what follows.
    SET_INTEGRAL_AVAILABLE: sets('available'),
  },
  actions: {
    getLearnCourseAjaxTimeSelect: async (_, query: CoursesOfRange): Promise<Page<LearnedCourse>> =>
      (await request(learnedAPI.getLearnCourseSelectTime, { params: bounded(query) })).body,
    /** Seconds at the computer, and in the app. Empty days ask for the whole time. */
    profileGetLearnTimeAll: reads<{ startTime: string; endTime: string }, { studyTime: number[] }>(
      'get',
      learnedAPI.getLearnTimeOfRange,
    ),

    async getProgressCourseList(_, form: { ids: string }): Promise<CourseProgressRow[]> {
      const [courses, reached] = await Promise.all([
        postForm(jobsAPI.courseProgressList, form),
        postForm(jobsAPI.courseList, form),
      ])
      return courses.body.flatMap(course => {
        if (!course) return []
        const own = reached.body.find(({ courseId }) => String(courseId) === String(course.id))
        return {
          id: course.id,
          courseName: course.name,
          finishStatus: own?.finishStatus || 0,
          subjectType: own?.subjectType || null,
          subjectUrl: own?.subjectUrl || null,
        }
      })
    },

    // Only code outside the client calls what follows.
    getLearnCourseBeforeAjax: async (
      _,
      query: { businessType: number; page: number; pageSize: number },
    ): Promise<Page<LearnedCourse>> =>
      (await request(learnedAPI.getLearnCourseBefore, { params: { ...query, registerTimeOrder: 'desc' } }))
        .body,
    getLearnCourseAjax: async (
      _,
      query: CoursesOfRange & { registerTimeOrder: string },
    ): Promise<Page<LearnedCourse>> =>
      (await request(learnedAPI.getLearnCourseDatas, { params: bounded(query) })).body,
    /** The whole time in words. */
    async getMemberTotalLearnTime(_): Promise<string> {
      const { minuteTransformHour } = await import('@/commons/formats/time')
      const { body } = await request(learnedAPI.getLearnTimeAllNew)
      return minuteTransformHour(...[0, 1, 2].map(part => Number(body.studyTime[part]) || 0))
    },
    async getTaskFn({ commit }, params: ListQuery): Promise<HttpResponse<Page<StudyTaskItem>>> {
      const response = await request(taskAPI.getTaskStudyList, { params })
      commit('PROFILE_SET_PROFILE_TASK_LIST', response.body.items)
      commit('SET_PROFILE_LOAD_END_TASK', response.body.items.length > 0)
      return response
    },
    /** The same, where subjects also say how they open. */
    async getMyTaskFn(
      _,
      params: ListQuery,
    ): Promise<HttpResponse<Page<StudyTaskItem & Partial<SubjectOpening>>>> {
      const response = await request(taskAPI.getTaskStudyList, { params })
      const subjects = response.body.items.filter(({ businessType }) => businessType === 2)
      if (!subjects.length) return response
      const ids = subjects.map(({ businessId }) => businessId).join()
      const { body } = await request(myStudyAPI.course_list, {
        params: { ids },
      })
      for (const subject of subjects) {
        const found = body.find(record => String(record?.id) === String(subject.businessId))
        if (found) Object.assign(subject, { subjectType: found.subjectType, url: found.url })
      }
      return response
    },
  },
})
export default learning

declare module '../types' {
  interface Mutations extends Callable<typeof learning.mutations> {}
  interface Actions extends Callable<typeof learning.actions> {}
}
