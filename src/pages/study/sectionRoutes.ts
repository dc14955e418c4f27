/*
 * Declares the pages for documents, web pages, sound, photos and attachments, which the study
 * routes append to their own. Both sound pages wait for the company's course rule before they
 * open.
 */
import type { RouteRecordRaw } from 'vue-router'
import { rootVm } from '@/commons/rootView'

/** After a reload the company's rule has to be there before the sound's page. */
const awaitCourseRule = () =>
  rootVm.$store.dispatch('courseRuleKnown').catch(error => console.log('course rule:', error))

/** Pages that open from within a course, and files of other areas. The course stays as it is beneath them. */
export const sectionRoutes: RouteRecordRaw[] = [
  {
    name: 'CoursePDF',
    path: '/study/CoursePDF/:id/:fileName',
    component: () => import('./sections/DocumentPage.vue'),
    meta: { content: 'pdf' },
  },
  {
    name: 'CourseUrl',
    path: '/study/CourseUrl',
    component: () => import('./sections/WebPage.vue'),
    meta: { record: ['url'] },
  },
  { name: 'study-epub', path: '/study/epub', component: () => import('./sections/EpubPage.vue') },
  {
    name: 'study-audio-pdf',
    path: '/study/audio-pdf',
    // If the rule cannot be had, the guard logs the error and returns nothing, which lets the
    // navigation go on: the page opens all the same.
    component: () => import('./sections/SoundDocumentPage.vue'),
    beforeEnter: awaitCourseRule,
    meta: { content: 'pdf' },
  },
  {
    name: 'AudioSceen',
    path: '/study/audio',
    // openSound opens this route by its name, so the spelling has to stay the same in both places.
    component: () => import('./sections/SoundPage.vue'),
    beforeEnter: awaitCourseRule,
  },
  {
    name: 'course-detail-photo',
    path: '/study/course/photo',
    component: () => import('./sections/PhotoPage.vue'),
  },
  {
    name: 'subject-photo-album',
    path: '/study/subject/album',
    component: () => import('./sections/SubjectAlbum.vue'),
    meta: { title: 'lkh.103417' },
  },
  {
    name: 'open-file',
    path: '/open-file/:attachmentId/:attachmentType?',
    // The same component serves the next route too, but the params differ: attachmentId and
    // attachmentType here, id, name and type there.
    component: () => import('./sections/AttachmentPage.vue'),
    meta: { content: 'pdf' },
  },
  {
    name: 'subject-details-download',
    path: '/study/attachment/:id/:name?/:type?',
    component: () => import('./sections/AttachmentPage.vue'),
    meta: { content: 'pdf' },
  },
  {
    name: 'file-preview',
    path: '/file-preview',
    component: () => import('./sections/PagePreview.vue'),
    meta: { content: 'pdf' },
  },
]
