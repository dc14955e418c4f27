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

/** The start or end of a range of days. */
export interface LearnTimeBound {
  /** Year and month as text. */
  chinaTest: string
  /** The day in the server's format: 2026-05-17. */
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
  /** 0 this year, 1 last year, 2 this month, 3 chosen months. */
  profileLearnSelected: 0 as 0 | 1 | 2 | 3,
  /** The server's time when the page was opened. */
  profileServiceTimeNow: 0,

  profileTaskList: [] as StudyTaskItem[],
  /** Whether the last page of tasks had any. */
  profileTaskMore: false,
  /** The member's available points. */
  available: 0,
  /** The trainee whose page a class teacher has opened. */
  traineesDetail: null as object | null,
})
const sets = setsIn<ReturnType<typeof state>>()

/** The service needs both limits or none, which means the whole time. */
const bounded = ({ startTime, endTime, ...query }: CoursesOfRange) =>
  startTime && endTime ? { ...query, startTime, endTime } : query

/** The member's study: courses, study time and open tasks. */
const learning = defineModule({
  state,
  mutations: {
    PROFILE_SET_PROFILE_TASK_LIST: sets('profileTaskList'),
    SET_PROFILE_LOAD_END_TASK: sets('profileTaskMore'),
    SET_TRAINEES_DETAIL: sets('traineesDetail'),

    // The following mutations are only used by code outside the client.
    SET_INTEGRAL_AVAILABLE: sets('available'),
  },
  actions: {
    getLearnCourseAjaxTimeSelect: async (_, query: CoursesOfRange): Promise<Page<LearnedCourse>> =>
      (await request(learnedAPI.getLearnCourseSelectTime, { params: bounded(query) })).body,
    /** Seconds on the website and in the app. Empty days mean the whole time. */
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

    // The following actions are only used by code outside the client.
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
    /** The total study time as text. */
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
    /** The same, but subjects also have the data that is needed to open them. */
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
