/*
 * Defines the study module with its state, its mutations and its actions. The code of the actions
 * is imported dynamically, so it need not be loaded with the store; the list of names stands in
 * for it until then. `validateCourseInfo` is wrapped, so that the requests for a course can start
 * before that code has arrived.
 */
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { askForCourse } from './askForCourse'
import { mutations } from './mutations'
import { studyState, type StudyState } from './state'

/**
 * A new action in './actions' also needs its name in this list, since the module takes its actions
 * from here.
 */
const actions = lazyActions(
  () => import('./actions'),
  [
    'validateCourseInfo',
    'dealCourseInfo',
    'getCourseInfo',
    'courseProgress',
    'updateCourseProgress',
    'getCourseProgress',
    'changeProgress',
    'updateClientProgress',
    'registerStudy',
    'getStudyTopics',
    'collect',
    'cancelCollect',
    'getCategoryChildren',
    'getDownloadBtnConfig',
    'courseHasFinished',
    'checkCourseJump',
    'getFileInfo',
    'componentsEpubScanView',
    'getFileInfoWithCloud',
    'getVideoUrlNew',
    'getMp4FileInfoWithCloud',
    'getM3U8FileInfo',
    'getScormTree',
    'getFileArr',
    'getLookWorkFile',
    'getDocUrl',
    'getCourseScorm',
    'getCourseWare',
    'beginStudyLog',
    'startProgress',
    'commitVideoProgress',
    'commitDocProgress',
    'commitLateProgress',
    'readStudyGuards',
    'getSuperviseSubjectConfig',
    'getSubjectType',
    'getSubjectInfoDetail',
    'registerSubject',
    'newRegisterSubject',
    'getSubjectChapters',
    'updateSubjectChapters',
    'subjectProgress',
    'differ',
    'getSubjectRankMore',
    'commitSubjectUrl',
    'getCourseListProgress',
    'getCourseList',
    'getSubjectList',
    'getSubjectHotList',
    'getTopicTypes',
    'getTopic',
    'getCompanyNames',
    'getCategoryFirst',
    // The following actions are only used by code outside the client.
    'commitOutUrlProgress',
  ],
)

/** The open course and subject, all ways to open them, and their lists. */
const study = defineModule({
  state: studyState,
  mutations,
  actions: {
    ...actions,
    /** Prefetches the data of the course while the code of the action is loading. */
    validateCourseInfo(context, opening) {
      // Must come before the delegated call. The prefetch is not awaited, so it does not delay the
      // opening. Without a login it is skipped, but the action still runs.
      if (context.rootState.login.isLogin) askForCourse(opening)
      // Calls the lazy action directly. Dispatching the same name would end up in this wrapper
      // again.
      return actions.validateCourseInfo(context, opening)
    },
  } satisfies typeof actions,
})
export default study

/**
 * Merges this module's state, mutations and actions into the store's shared types, which lets
 * other modules use them with type checks.
 */
declare module '../types' {
  interface RootState {
    study: StudyState
  }
  interface Mutations extends Callable<typeof study.mutations> {}
  interface Actions extends Callable<typeof study.actions> {}
}
