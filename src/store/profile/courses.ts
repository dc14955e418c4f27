import { myStudyAPI } from '@/api/profile'
import type { Page } from '@/api/records'
import { defineModule, type Callable } from '../types'
import { reads, sends } from './oneRequest'
import { setsIn } from './sets'

/** The page, filters and sort order of a list. */
export interface ListQuery {
  page: number
  pageSize: number
  [field: string]: unknown
}

const state = () => ({
  courseList: [] as object[],
  courseListMore: false,
  statusCondition: '' as string | number,
  requireCondition: '' as string | number,
  orderBy: true,

  subjectList: [] as object[],
  subjectListMore: false,
  subjectTimeOrderBy: true,
  subjectType: '' as string | number,
})
const sets = setsIn<ReturnType<typeof state>>()

/** The courses and subjects that the member has registered for, and how to leave them. */
const courses = defineModule({
  state,
  mutations: {
    // The following mutations are only used by code outside the client.
    SET_MY_COURSE_LIST: sets('courseList'),
    SET_MY_COURSE_MORE: sets('courseListMore'),
    SET_COURSE_STATE_ORDERBY: sets('statusCondition'),
    SET_COURSE_TYPE_ORDERBY: sets('requireCondition'),
    SET_COURSE_TIME_ORDERBY: sets('orderBy'),
    SET_MY_SUBJECT_LIST: sets('subjectList'),
    SET_MY_SUBJECT_MORE: sets('subjectListMore'),
    SET_SUBJECT_TIME_ORDERBY: sets('subjectTimeOrderBy'),
    SET_SUBJECT_TYPE: sets('subjectType'),
  },
  actions: {
    giveUpCourse: sends<string>('put', myStudyAPI.course.giveupStudyUrl, 'id'),

    giveUpSubject: reads<string>('put', myStudyAPI.subjectGiveUp, 'id'),

    // The following actions are only used by code outside the client.
    getProfileCourseList: sends<ListQuery, Page<object>>('get', myStudyAPI.course.list),
    getProfileSubjectList: reads<ListQuery, Page<object>>('get', myStudyAPI.subject),
    getSubjectStudyNumber: reads<string>('get', myStudyAPI.studyNumber, 'ids'),
    getMemberList: reads<ListQuery, Page<object>>('get', myStudyAPI.memberList),
  },
})
export default courses

declare module '../types' {
  interface Mutations extends Callable<typeof courses.mutations> {}
  interface Actions extends Callable<typeof courses.actions> {}
}
