import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'
import { mutations } from './mutations'
import { studyState, type StudyState } from './state'

/** The course that is being studied, and every way into one. */
const study = defineModule({
  state: studyState,
  mutations,
  actions: lazyActions(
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
      'commitOutUrlProgress',
      'commitLateProgress',
      'readStudyGuards',
      'getSuperviseSubjectConfig',
    ],
  ),
})
export default study

declare module '../types' {
  interface RootState {
    study: StudyState
  }
  interface Mutations extends Callable<typeof study.mutations> {}
  interface Actions extends Callable<typeof study.actions> {}
}
