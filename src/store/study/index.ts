import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { askForCourse } from './askForCourse'
import { mutations } from './mutations'
import { studyState, type StudyState } from './state'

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
    // Only code outside the client calls what follows.
    'commitOutUrlProgress',
  ],
)

/** The course and subject that are being studied, every way into them, and the lists they are found in. */
const study = defineModule({
  state: studyState,
  mutations,
  actions: {
    ...actions,
    /** What a course is opened with is asked for while the code for it comes. */
    validateCourseInfo(context, opening) {
      if (context.rootState.login.isLogin) askForCourse(opening)
      return actions.validateCourseInfo(context, opening)
    },
  } satisfies typeof actions,
})
export default study

declare module '../types' {
  interface RootState {
    study: StudyState
  }
  interface Mutations extends Callable<typeof study.mutations> {}
  interface Actions extends Callable<typeof study.actions> {}
}
