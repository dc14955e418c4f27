/*
 * Defines the store module of the open training class: the state from classState, setters for it,
 * and a list of action names whose code comes through a dynamic import. Opening a class commits
 * the role flags from entry.ts. A new action has to be added to its group and also to the list of
 * names here.
 */
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { classState, type AlbumEntry, type ClassState, type TaskValues } from './state'

/** Training classes: every way into one, and what trainees and class teachers do there. */
const classStore = defineModule({
  state: classState,
  mutations: {
    // Set by noteRoles to the flag the caller passed in the opening, so it tells how the member
    // entered, not what the class's role check answered.
    SET_IS_LECTURER: (state: ClassState, is: boolean) => void (state.is_lecturer = is),
    SET_IS_C_TEACHER: (state: ClassState, is: boolean) => void (state.is_c_teacher = is),
    SET_IS_LECTURER_ROLE: (state: ClassState, is: boolean) => void (state.is_lecturer_role = is),
    // noteRoles can set this from the caller's flag or from the answer of teacherCheck. It commits
    // nothing from that answer if the member enters as a lecturer.
    SET_IS_C_TEACHER_ROLE: (state: ClassState, is: boolean) => void (state.is_c_teacher_role = is),
    // Replaces the whole record instead of merging, so values of items that are not in the new one
    // are gone.
    SET_JOBSTATUS: (state: ClassState, values: TaskValues) => void (state.jobStatus = values),
    SET_SCORE: (state: ClassState, values: TaskValues) => void (state.score = values),
    SET_PHOTO_DATA: (state: ClassState, photos: AlbumEntry[]) => void (state.photoData = photos),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'before_goto_class',
      'teacherCheck',
      'lecturerCheck',
      'student_plusCheck',
      'classDetailsInitAction',
      'classSignupBusinessListAction',
      'activityForecast',
      'getNotFinishNum',
      'getMyTasks',
      'getMySectionTasks',
      'getTodoList',
      'getStepAssessment',
      'getAssessment',
      'getStepAssessmentList',
      'getStepChapterActivitys',
      'courseDetails',
      'genseeDetails',
      'getBusinessList',
      'getClassTimeByIdFn',
      'getClassCheck',
      'getNoticeAction',
      'getClassTeacher',
      'getTopicsAction',
      'getClassFiles',
      'getFileUrl',
      'getClassRankList',
      'getClassPhotoData',
      'getAddressBook',
      'getSignCountDatas',
      'getOwnSigns',
      'qrSign',
      'qrReport',
      'askLeave',
      'getProfileSignList',
      'getProfileSignCount',
      'addProfileSign',
      'editProfileSign',
      'delProfileSign',
      'signUpdate',
      'getProfileLeaveList',
      'setProfileLeaveState',
      'getProfileReportList',
      'getProfileReportInfo',
      'getProfileStudentList',
      'getPosition',
      'getProfileGroups',
      'saveProfileGroup',
      'delProfileGroup',
      'getProfileGroupMembers',
      'getProfileGroupStudent',
      'addProfileStudent',
    ],
  ),
})
export default classStore

/**
 * Merges this module into the shared store types, so that its state is typed under class_store and
 * its payloads follow from the definitions above.
 */
declare module '../types' {
  interface RootState {
    class_store: ClassState
  }
  interface Mutations extends Callable<typeof classStore.mutations> {}
  interface Actions extends Callable<typeof classStore.actions> {}
}
