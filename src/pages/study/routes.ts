/*
 * Declares the routes of courses and subjects: tabs for the home, and full pages including the
 * previews, with the section pages appended at the end. Pages load when they are first visited.
 * Several routes share one keptAs name, and other code refers to routes by name, as
 * subjectChildRoutes does, so a renamed route has to be renamed there too.
 */
import type { RouteRecordRaw } from 'vue-router'
import { askForCourse } from '@/store/study/askForCourse'
import { rememberOrigin } from './course/detail/visit'
import { sectionRoutes } from './sectionRoutes'

/**
 * One loader for three routes: the home's tab, the list page and the preview, which differs by its
 * isPreview prop.
 */
const subjectList = () => import('./lists/SubjectList.vue')

/** Courses and subjects as tabs of the home. */
export const studyTabs: RouteRecordRaw[] = [
  {
    name: 'home-course',
    path: 'course',
    // The tabs' paths have no leading slash, so they resolve beneath the parent route that takes
    // them in.
    component: () => import('./lists/StudyListIndex.vue'),
    meta: { title: 'lkh.105055' },
  },
  { name: 'home-subject', path: 'subject', component: subjectList, meta: { title: 'lkh.105075' } },
]

export const studyRoutes: RouteRecordRaw[] = [
  {
    name: 'course-list',
    path: '/study/course/index',
    component: () => import('./lists/CourseList.vue'),
    meta: { title: 'lkh.105055', keptAs: 'CourseList' },
  },
  {
    name: 'course-detail-index',
    path: '/study/course/detail/:id',
    // The router runs beforeEnter when the route is entered, not when just the id changes from one
    // course to another.
    component: () => import('./course/detail/index.vue'),
    beforeEnter: rememberOrigin,
    meta: {
      record: [],
      keptAs: 'StudyCourse',
      // Asks for the course by the id in the address. Route params may be typed as a list, hence
      // the String.
      asksAhead: ({ params }) => askForCourse({ courseId: String(params.id) }),
    },
  },
  // A shared course is only looked at.
  {
    name: 'course-detail-preview',
    path: '/study/course/preview/:id/:type?',
    // Has the same keptAs as the ordinary course page, though the component is another one; the
    // type may be left out.
    component: () => import('./course/SharedCourse.vue'),
    beforeEnter: rememberOrigin,
    meta: { record: [], keptAs: 'StudyCourse' },
  },
  {
    name: 'resources-course-index',
    path: '/study/resources/course/:resourceId/:orgId',
    component: () => import('./course/ResourceCourse.vue'),
    beforeEnter: rememberOrigin,
    meta: { keptAs: 'StudyCourse' },
  },
  {
    name: 'subject-list',
    path: '/study/subject/index',
    component: subjectList,
    meta: { title: 'lkh.105075', keptAs: 'StudySubjectList' },
  },
  {
    name: 'subject-detail-index',
    path: '/study/subject/detail/:id',
    component: () => import('./subject/detail.vue'),
    meta: { record: [], keptAs: 'StudySubject' },
  },
  {
    name: 'subject-detail-game',
    path: '/study/subject/game/:id',
    component: () => import('./subject/levels/LevelMap.vue'),
    meta: { record: [], keptAs: 'SubjectLevelMap' },
  },
  {
    name: 'resources-subject-index',
    path: '/study/resources/subject/:resourceId',
    // Found by a resource's id instead of the subject's own, and kept under the same name as the
    // subject's page.
    component: () => import('./subject/ResourceSubject.vue'),
    meta: { keptAs: 'StudySubject' },
  },
  // Before they are published, also for visitors.
  {
    name: 'previewSubject',
    path: '/preview/subject/list',
    component: subjectList,
    props: { isPreview: true },
    meta: { title: 'lkh.105075', keptAs: 'StudySubjectList', auth: false },
  },
  {
    name: 'previewCourse',
    path: '/preview/course/list',
    component: () => import('./lists/PreviewCourses.vue'),
    meta: { title: 'lkh.105055', keptAs: 'CourseList', auth: false },
  },
  {
    name: 'previewSubjectDetail',
    path: '/preview/subject/detail/:id',
    // The preview routes carry auth: false one by one; a new one needs it as well to be open to
    // visitors.
    component: () => import('./subject/PreviewSubject.vue'),
    meta: { record: [], keptAs: 'StudySubject', auth: false },
  },
  {
    name: 'previewCourseDetail',
    path: '/preview/course/detail/:id',
    component: () => import('./course/PreviewCourse.vue'),
    beforeEnter: rememberOrigin,
    meta: { record: [], keptAs: 'StudyCourse', auth: false },
  },
  {
    name: 'previewCoursePDF',
    path: '/preview/study/CoursePDF/:id/:fileName',
    component: () => import('./sections/PreviewDocument.vue'),
    meta: { content: 'pdf', auth: false },
  },
  ...sectionRoutes,
]
