/*
 * Holds the mutations through which the study store's state changes, for the open course and for
 * what is shown of it. Nearly all of them just replace a field, either of the state itself or of
 * its `course` part, and leave loading and checking to the actions that commit them. When a course
 * opens, `RESET_COURSE` comes first and the source, price, course info and chapters follow, so
 * nothing committed before the reset may be counted on afterwards.
 */
import { markRaw } from 'vue'
import type {
  CourseAttachment,
  CourseChapter,
  CourseSection,
  SectionProgress,
  CourseTopic,
} from '@/api/courseStudy'
import type { PriceInfo } from '@/api/payments'
import { browsingMutations } from './browsing'
import { learningPackageMutations } from './learningPackage'
import {
  openCourse,
  type CourseInfo,
  type CourseSource,
  type LearnedBar,
  type ScormPackage,
  type StudyState,
  type TrialWatch,
} from './state'

/** A mutation that replaces one field. */
const set =
  <K extends keyof StudyState>(field: K) =>
  (state: StudyState, value: StudyState[K]): void =>
    void (state[field] = value)

/**
 * Like `set`, but one level deeper: it writes into `state.course`. `K` ties the value's type to
 * the field, so a wrong value does not compile.
 */
const setOfCourse =
  <K extends keyof StudyState['course']>(field: K) =>
  (state: StudyState, value: StudyState['course'][K]): void =>
    void (state.course[field] = value)

/**
 * The spread groups come first, so a mutation below with the same name would replace theirs.
 */
export const mutations = {
  ...browsingMutations,
  ...learningPackageMutations,
  /** Resets the previous course, except for its study logs. */
  RESET_COURSE(state: StudyState) {
    // `openCourse` in opening.ts commits this after the registration has succeeded, so a failed
    // opening leaves the previous course untouched.
    Object.assign(state, openCourse())
    state.course.currentResourceId = ''
    state.course.isRegisterCourse = false
    // Stays false until the progress has loaded or its attempts are used up.
    state.course.isProgressKnown = false
  },
  SET_COURSE_INFO: (state: StudyState, info: Partial<CourseInfo>) => void (state.courseInfo = info),
  // Stores the object itself, not a copy: `priceOf` compares it by identity to see whether a late
  // price still belongs to the open course.
  SET_COURSE_SOURCE: (state: StudyState, source: CourseSource) => void (state.courseSource = source),
  SET_PRICE_INFO: (state: StudyState, price: PriceInfo) => void (state.priceInfo = price),
  // Each chapter needs its list of sections, even an empty one, as order.ts searches it unchecked.
  SET_COURSE_CHAPTERS: (state: StudyState, chapters: CourseChapter[]) =>
    void (state.courseChapters = chapters),
  SET_COURSE_ATTACHMENTS: (state: StudyState, attachments: CourseAttachment[]) =>
    void (state.courseAttachments = attachments),
  SET_RESOURCEIDS: set('resourceIds'),
  SET_COURSE_TOPICS: (state: StudyState, topics: CourseTopic[]) => void (state.courseTopics = topics),
  SET_COURSE_PROGRESS: (state: StudyState, progress: SectionProgress[]) =>
    void (state.courseProgress = progress),
  SET_STUDY_COLLECT_ID: set('collectId'),
  SUBJECT_SUPERVISE_CONFIG: set('subjectSuperviseConfig'),
  SET_PDFBASE64_STR: set('pdfbase64Str'),

  SET_ACTIVE_CHAPTER: set('activeChapter'),
  SET_ACTIVE_SECTION: set('activeSection'),
  SET_ACTIVE_SECTION_DATA: (state: StudyState, section: Partial<CourseSection>) =>
    void (state.activeSectionData = section),
  SET_CURRENT_SECTION: set('currentSection'),
  SET_COURSE_POS_ID: set('coursePosId'),
  SET_SCORM_LIST: (state: StudyState, list: ScormPackage) => void (state.scormList = list),
  // Merges: fields that are not passed keep their values.
  storeTrialWatchInfo: (state: StudyState, fields: Partial<TrialWatch>) =>
    void Object.assign(state.trialWatchInfo, fields),

  SET_STUDY_LOG_ID: (state: StudyState, { key, val }: { key: string; val: string }) =>
    void (state.logIds[key] = val),
  SET_LOCAL_CREATE_TIME: set('localCreateTime'),
  // Vue does not track a raw value, so changes inside it update no view; replacing the whole value
  // does.
  SET_CANVAS_ARRAY: (state: StudyState, played: StudyState['canvasArray']) =>
    void (state.canvasArray = markRaw(played)),
  SET_LEARNED_BAR: (state: StudyState, bar: LearnedBar) => void (state.learnedBar = bar),

  SET_VIDEO_SWITCH_FLAG: set('videoSwitchFlag'),
  SET_USENATIVEOPENFLAG: set('useNativeOpenFlag'),
  SET_DOWNLOAD_BTN_CONFIG: set('showDownloadBtnConfig'),
  ATTACHMENT_PAUSE_PLAY: set('attachmentsPausePLay'),
  H5_LANDSCAPE_PLAY_CONFIG: set('allowIosLandscapePlay'),

  SET_COURSE_REGISTERINFO: setOfCourse('isRegisterCourse'),
  SET_PROGRESS_KNOWN: setOfCourse('isProgressKnown'),
  SET_CURRENT_RESOURCEID: setOfCourse('currentResourceId'),
  SET_CLICK_ARRACHMENTFLAG: setOfCourse('clickAttachmentFlag'),
  SET_COURSE_ENTRANCE: setOfCourse('entrance'),
  SET_LOCAL_VIDEO_PLAYER_LOADING_STATE: setOfCourse('isLocalVideoPlayerLoading'),
  SET_COURSE_SOCKET_NEEDED: setOfCourse('isSocketNeeded'),
  SET_COURSE_UUID: setOfCourse('uuid'),
  'studyTips/SET_TIPS_MESSAGE': (state: StudyState, shown: Record<string, number>) =>
    void Object.assign(state.studyTips.tipsMessage, shown),

  // The following mutations are only used by code outside the client.
  VIDEO_CHANGE_AUDIO: set('videoAndAudioSwitch'),
  SET_MP3_TYPE: set('curMp3Type'),
  SET_VIDOE_TYPE: set('curVideoType'),
  SET_VIDEO_DISPLAY: set('videoPlayerFlag'),
  SET_CUR_MP3_URL: set('curMp3Url'),
  ALI_VIDEO_FLAG: set('alivideoflag'),
  SET_CACHE_COURSE_VIDEOTYPE: setOfCourse('cacheCourseVideoType'),
}
