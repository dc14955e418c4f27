/*
 * Holds the read actions of a training class as thin wrappers around request. Two small factories
 * turn a service path into an action, and the few reads that need the id in the path or another
 * result are written out. The store context is ignored: nothing is committed here, so the caller
 * has to use or keep the result. Failures are not caught either and reach the caller as
 * rejections.
 */
import type { Page } from '@/api/records'
import type { Path } from '@/api/service'
import { systemAPI } from '@/api/system'
import {
  trainingAPI,
  type ActivityTask,
  type AddressBookRow,
  type ArrivalRow,
  type ArrivedTrainee,
  type ChapterProgress,
  type ClassActivity,
  type ClassAttachment,
  type ClassChapter,
  type ClassCheck,
  type ClassFileReply,
  type ClassInfo,
  type ClassNotice,
  type ClassPhoto,
  type ClassSignCount,
  type ClassTeacher,
  type ClassTrainee,
  type GroupTrainee,
  type LeaveRequest,
  type ListedTask,
  type OwnSign,
  type RankingRow,
  type RequirementProgress,
  type SectionTask,
  type TeacherSign,
  type TraineeGroups,
} from '@/api/training'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'

/**
 * Resolves to the whole response, so a caller has to take the body from it.
 */
type Reply<T> = Promise<HttpResponse<T>>
/**
 * The default query of read, for services that need nothing but the class's id under the name
 * classId.
 */
interface OfClass {
  classId: string
}
/**
 * Kept apart from OfClass because some paged services take the class's id as id instead of
 * classId, as getMyTasks and getProfileReportList do.
 */
interface PageQuery {
  page: number
  pageSize: number
}
type PageOfClass = OfClass & PageQuery

/**
 * Builds an action from a path: the outer call runs once when the object below is created, the
 * inner one at each dispatch. The payload is sent unchanged as the query, so its field names must
 * be those the service expects. With one type argument the payload is just the class:
 * getAssessment with { classId: '7' } requests trainingAPI.assessment with classId=7.
 */
const read =
  <T, Q extends object = OfClass>(path: Path<T>) =>
  (_: unknown, params: Q): Reply<T> =>
    request<T>(path, { params })

/** For services that only take the class's id. */
const readOf =
  <T>(path: string) =>
  (_: unknown, classId: string): Reply<T> =>
    request<T>(path, { params: { classId } })

/**
 * Payloads are not uniform, so check the entry before dispatching. Most take an object, but
 * classDetailsInitAction, getNotFinishNum, getNoticeAction and getClassTeacher take the bare id of
 * the class, and getTopicsAction takes an array. Literal types such as isExpired: 1 fix a value
 * that the caller still has to pass, as nothing is filled in here.
 */
export const reads = {
  student_plusCheck: read<ClassCheck>(trainingAPI.classCheck),
  // The id becomes part of the path through pathWith, so there is no query, and read cannot be
  // used.
  classDetailsInitAction: (_: unknown, classId: string): Reply<ClassInfo> =>
    request(pathWith(trainingAPI.classInfo, { id: classId })),

  // The member's activities and tasks.
  /** Activities of one day, "YYYY-MM-DD". */
  classSignupBusinessListAction: read<ClassActivity[], { id: string; uid: string; time: string }>(
    trainingAPI.today,
  ),
  activityForecast: read<ClassActivity[], { id: string; uid: string }>(trainingAPI.forecast),
  /** Activities of one day, or all. */
  getBusinessList: read<ClassActivity[], OfClass & { memberId: string; appCourses: 1; time?: string }>(
    trainingAPI.activities,
  ),
  /** Days with activities. */
  getClassTimeByIdFn: read<string[], { id: string; startTime: string; endTime: string }>(
    trainingAPI.activityDays,
  ),
  /** `success` 0 means that the stage of the activity is still locked. */
  getClassCheck: read<{ success: 0 | 1 }, OfClass & { activityId: string }>(trainingAPI.stageCheck),
  /** The number of open tasks, by kind. */
  getNotFinishNum: (_: unknown, classId: string): Reply<Record<string, number>> =>
    request(pathWith(trainingAPI.openTaskCounts, { id: classId })),
  getMyTasks: read<Page<ActivityTask>, PageQuery & { id: string; isExpired: 1; activityStatus: 2 }>(
    trainingAPI.openTasks,
  ),
  getMySectionTasks: read<Page<SectionTask>, PageQuery & { id: string }>(trainingAPI.openSectionTasks),
  /** Tasks in every state, including those inside lessons. */
  getTodoList: read<Page<ListedTask>, PageOfClass & { activityStatus?: number; businessType?: number }>(
    trainingAPI.allTasks,
  ),

  // The member's progress.
  getStepAssessment: read<ChapterProgress>(trainingAPI.stepAssessment),
  getAssessment: read<RequirementProgress>(trainingAPI.assessment),
  getStepAssessmentList: read<ClassChapter[], OfClass & { memberId: string }>(trainingAPI.chapters),
  getStepChapterActivitys: read<Page<ClassActivity>, PageOfClass & { chapterId: string }>(
    trainingAPI.chapterActivities,
  ),
  courseDetails: read<{ data: { id: string; coverPath?: string }[] }, { ids: string }>(
    trainingAPI.courseCovers,
  ),
  genseeDetails: read<{ data: { id: string; coverPath?: string }[] }, { ids: string }>(
    trainingAPI.liveCovers,
  ),

  // Other content of a class.
  getNoticeAction: readOf<Page<ClassNotice>>(trainingAPI.notices),
  getClassTeacher: readOf<Page<ClassTeacher>>(trainingAPI.teachers),
  // Unlike its neighbours this resolves to the body itself, so callers must not take .body again.
  // The ids travel as one parameter joined by commas: ['4', '9'] is sent as "4,9". An empty array
  // is not treated specially and still causes a request.
  getTopicsAction: async (_: unknown, ids: string[]): Promise<{ id: string; name: string }[]> =>
    (await request(systemAPI.topicIds, { params: { ids: ids.join(',') } })).body,
  getClassFiles: read<ClassAttachment[]>(trainingAPI.files),
  getFileUrl: read<ClassFileReply, OfClass & { businessType: 2; attachmentId: string; translateId?: string }>(
    trainingAPI.fileUrl,
  ),
  getClassRankList: read<Page<RankingRow>, PageOfClass>(trainingAPI.ranking),
  getClassPhotoData: read<ClassPhoto[]>(trainingAPI.photos),
  getAddressBook: read<Page<AddressBookRow>, PageOfClass & { fullName: string }>(trainingAPI.addressBook),
  /** All, if there is no status. */
  getOwnSigns: read<Page<OwnSign>, PageOfClass & { status: number | '' }>(trainingAPI.ownSigns),

  // For the class teacher.
  getProfileSignList: read<Page<TeacherSign>, PageOfClass>(trainingAPI.signs),
  /** `signIds` is JSON text. */
  getProfileSignCount: read<ClassSignCount[], OfClass & { signIds: string }>(trainingAPI.signStudentCounts),
  getProfileLeaveList: read<Page<LeaveRequest>, PageOfClass & { name: string }>(trainingAPI.leaves),
  getProfileReportList: read<Page<ArrivalRow>, PageQuery & { id: string }>(trainingAPI.arrivals),
  getProfileReportInfo: read<ArrivedTrainee[], OfClass & { sourceId: string }>(trainingAPI.arrivalsOfUnit),
  getProfileStudentList: read<Page<ClassTrainee>, PageOfClass & { type: 2; fullName: string }>(
    trainingAPI.trainees,
  ),
  /** `memberIds` is JSON text. */
  getPosition: read<{ majoyPosition?: { name: string } }[], { memberIds: string }>(trainingAPI.positions),
  getProfileGroups: read<TraineeGroups>(trainingAPI.groups),
  getProfileGroupMembers: read<Page<GroupTrainee>, PageOfClass & { groupId: string }>(
    trainingAPI.groupMembers,
  ),
  getProfileGroupStudent: read<Page<GroupTrainee>, PageOfClass & { groupId: ''; name: string }>(
    trainingAPI.ungrouped,
  ),
}
