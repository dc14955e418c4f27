/*
 * Binds the requests behind the learning map to their service paths and hands them to `service` as
 * one table. The casts to `Path` give each path the type of its answer; they are gone at run time,
 * so an answer of another shape passes unnoticed. `StudyRow` is the flat base from which
 * `CourseRecord`, `OwnCourse` and `PlannedRow` are derived, so a field changed there changes them
 * too.
 */
import type { Page } from './records'
import { service, type Path } from './service'

/** What the personal learning map is drawn from. */
export const knowledgeMapApi = service({
  basicInfo: 'human/member/edit-detail' as Path<{ majoyPosition?: Named; job?: Named }>,
  myCourseList: 'course-study/course-study-progress/my-course-list' as Path<Partial<Page<OwnCourse>>>,
  getCourseDetails: 'course-study/course-study-progress/my-course-statistics' as Path<Counts>,
  subordinateList: 'course-study/course-study-progress/my-subordinate' as Path<Partial<Page<Subordinate>>>,
  subStudySituation: 'course-study/course-study-progress/subordinate-statistics' as Path<PersonStudy>,
  courseLecturers: 'course-study/course-front/get-lecturers-by-course-id' as Path<CourseLecturer[]>,
  lecturersInfo: 'training/lecturer/find-lecturers-by-ids' as Path<{ lectureLevel?: { name: string } }[]>,
  courseTopic: 'course-study/topic/:id' as Path<{ topicId: string }[]>,
  topicLinkedCourse: 'course-study/course-info/topic-related' as Path<Partial<Page<CourseRecord>>>,
  tagsEmit: 'human/member/get-member-tags' as Path<Named[]>,
  tagRelated: 'human/tag/:id' as Path<StudyPlan>,
  postRelatedCourse: 'course-study/course-front/course-info-progress' as Path<never, PlannedRow[]>,
  positionDetails: 'human/job/:id' as Path<StudyPlan>,
  courseRecommnd: 'course-study/course-info/front/recommend-course' as Path<CourseRecord[]>,
  postRelatedInfo: 'human/position/:id' as Path<StudyPlan & { devPositions?: Named[] }>,
})

export interface Named {
  id: string
  name: string
}

/**
 * Carries `id`, `name` and `url` where a `StudyRow` has `courseId`, `courseName` and `subjectUrl`;
 * the other fields keep their names, so turning one into the other means renaming these three.
 */
export type CourseRecord = Named & Omit<StudyRow, 'courseId' | 'courseName' | 'subjectUrl'> & { url?: string }

export interface StudyRow {
  courseId: string
  courseName: string
  /** Missing or 0 is a course, 2 a subject. */
  businessType?: number
  courseHour?: number
  credit?: number
  subjectType?: number
  subjectUrl?: string
  isRequired?: 0 | 1
  finishStatus?: number
}

/**
 * `courseInfo` has no id of its own: take it from `courseId` beside it, as with `isRequired` and
 * `finishStatus`.
 */
export type OwnCourse = Pick<StudyRow, 'courseId' | 'isRequired' | 'finishStatus'> & {
  courseInfo: Omit<CourseRecord, 'id' | 'isRequired' | 'finishStatus'>
}

/** A course or subject of a plan, without what it counts for. */
export type PlannedRow = Omit<StudyRow, 'courseHour' | 'credit' | 'subjectType' | 'subjectUrl'>

export interface PersonStudy extends Pick<
  Subordinate,
  'organizationName' | 'lastAccessTime' | 'finishNum' | 'totalNum'
> {
  /** Seconds. */
  studyTotalTime: number
}

export interface Subordinate {
  memberId: string
  memberName: string
  organizationName: string
  headPortrait?: string
  lastAccessTime?: number
  finishNum: number
  /**
   * The type allows 0, and 0 / 0 is NaN, so check this before dividing `finishNum` by it.
   */
  totalNum: number
}

export interface Counts {
  electiveNum: number
  requiredNum: number
  electiveFinishNum: number
  requiredFinishNum: number
}

/** What a position, job or tag asks its people to study. */
export interface StudyPlan {
  /**
   * May be missing altogether, so default it before looping.
   */
  studyConfigs?: { businessId: string }[]
}

export interface CourseLecturer {
  lecturerId: string
  lecturerName: string
  /** 1: a member of the company. */
  lecturerType: number
}
