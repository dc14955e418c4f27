import { service } from './service'

/** What the personal learning map is drawn from. */
export const knowledgeMapApi = service({
  basicInfo: 'human/member/edit-detail',
  myCourseList: 'course-study/course-study-progress/my-course-list',
  getCourseDetails: 'course-study/course-study-progress/my-course-statistics',
  subordinateList: 'course-study/course-study-progress/my-subordinate',
  subStudySituation: 'course-study/course-study-progress/subordinate-statistics',
  courseLecturers: 'course-study/course-front/get-lecturers-by-course-id',
  lecturersInfo: 'training/lecturer/find-lecturers-by-ids',
  studentsLevel: 'training/lecturer/find-by-member',
  courseTopic: 'course-study/topic',
  topicLinkedCourse: 'course-study/course-info/topic-related',
  tagsEmit: 'human/member/get-member-tags',
  tagRelated: 'human/tag',
  postRelatedCourse: 'course-study/course-front/course-info-progress',
  positionDetails: 'human/job',
  courseRecommnd: 'course-study/course-info/front/recommend-course',
  lectuerRelatedCourse: 'course-study/course-front/lecturer-course',
  postRelatedInfo: 'human/position',
})
