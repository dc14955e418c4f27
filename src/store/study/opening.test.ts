/*
 * Opens courses through the real store against a platform that is served for each test. An
 * interceptor notes every request, so the tests can compare what was sent with the pushed routes
 * and the resulting state. Records are put straight into the platform's data beforehand, which
 * sends no request. The last test checks `treeFrom` alone and needs none of this.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { courseAPI } from '@/api/courseStudy'
import { paymentAPI } from '@/api/payments'
import { http, type HttpRequest, type Interceptor } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { useLanguage } from '@/commons/texts/i18n'
import { treeFrom } from '@/commons/utils/lists'
import { Refusal } from '../../../platform/core/exchange'
import { serveClient } from '../../../tests/servedClient'
import type { CourseOpening } from './opening'
import { sectionsOf } from './progress'

let served: Awaited<ReturnType<typeof serveClient>>
/**
 * Replaced before each test. The interceptor reads the variable at each request, so it writes to
 * the current list.
 */
let asked: HttpRequest[] = []
const bodiesOf = (path: string) => asked.filter(({ url }) => url === path).map(({ body }) => body)

beforeAll(async () => {
  await useLanguage('zh_cn')
  // Added once, because `http` is shared by all tests here; adding it for each test would note
  // every request several times. It notes a request before passing it on, so failed ones count
  // too.
  http.interceptors.push((request, next) => {
    asked.push(request)
    return next(request)
  })
})
beforeEach(async () => {
  served = await serveClient()
  // Emptied after the client is served, so that requests from its start are not counted.
  asked = []
})
afterEach(() => served.platform.close())

const register = (courseId: string, currentResourceId?: string) =>
  served.platform.data.study.registrations.insert({
    memberId: served.member.id,
    courseId,
    currentResourceId,
    time: 0,
  })

/** Opens a course and waits for its progress. */
async function open(opening: CourseOpening) {
  const isOpen = await served.store.dispatch('validateCourseInfo', opening)
  // The action resolves before the progress has loaded, as `openCourse` does not wait for
  // `loadProgress`.
  if (isOpen) await vi.waitUntil(() => served.store.state.study.course.isProgressKnown)
  return isOpen
}

const resourceIds = 'course-02-resource-1,course-02-resource-2,course-02-resource-3'

// Columns: name, whether a registration exists, additions to the opening, expected registrations,
// number of price requests, expected route. Types 5 and 6 count as registered without a record, so
// they send a registration although nothing was studied.
test.each<[string, boolean, Partial<CourseOpening>, object[], number, object]>([
  ['a course studied before', true, {}, [{ courseId: 'course-02' }], 1, { replace: false }],
  ['a course never studied', false, { entrance: 2 }, [], 1, { query: { entrance: 2 } }],
  [
    'a course of a subject',
    false,
    { type: 6, sourceId: 'subject-01', fromOrigin: 'subject' },
    [{ courseId: 'course-02', type: 6, sourceId: 'subject-01' }],
    0,
    { replace: true, query: { subjectId: 'subject-01' } },
  ],
  [
    'a course of a class',
    false,
    { type: 5, sourceId: 'class-01', isRequired: 1 },
    [{ courseId: 'course-02', type: 5, isRequired: 1, sourceId: 'class-01' }],
    0,
    { replace: false },
  ],
])(
  '%s registers the member once where that is due',
  async (_, isStudied, source, registered, prices, route) => {
    if (isStudied) register('course-02', 'course-02-resource-2')
    expect(await open({ courseId: 'course-02', ...source })).toBe(true)
    expect(bodiesOf(courseAPI.registerStudyUrl)).toEqual(registered)
    expect(bodiesOf(courseAPI.courseProgressUrl)).toEqual([{ courseId: 'course-02', resourceIds }])
    expect(bodiesOf(paymentAPI.goodsPrice)).toHaveLength(prices)
    expect(served.pushed).toEqual([expect.objectContaining({ name: 'course-detail-index', ...route })])
    const { course, courseInfo } = served.store.state.study
    expect([courseInfo.id, course.isRegisterCourse]).toEqual(['course-02', registered.length > 0])
    // This comes from the registration inserted above, by way of the course's `studyProgress`.
    if (isStudied) expect(course.currentResourceId).toBe('course-02-resource-2')
  },
)

test('a course that is to be paid for registers nobody', async () => {
  // With this record the member counts as registered, so it is the price's `tipStatus` of 4, not
  // 1, that prevents the visit.
  register('course-05')
  await open({ courseId: 'course-05' })
  expect(bodiesOf(courseAPI.registerStudyUrl)).toEqual([])
  expect(served.store.state.study.priceInfo.tipStatus).toBe(4)
  expect(await served.store.dispatch('beginStudyLog', { id: 's', courseId: 'course-05' })).toBeUndefined()
})

test('what the server has no word on is empty, not broken', async () => {
  const { courses, progress } = served.platform.data.study
  // Lets null into fields whose types forbid it.
  const none = null as never
  progress.insert({
    memberId: served.member.id,
    courseId: 'course-02',
    resourceId: 'course-02-resource-1',
    finishStatus: none,
    lessonLocation: 7,
    completedLocation: none,
    completedRate: none,
    studyTotalTime: none,
  })
  const record = courses.require('course-02')
  const courseChapters = [...record.courseChapters, { id: 'new', name: '', courseChapterSections: none }]
  // Skips `validateCourseInfo`, which would load the unchanged record instead of this one.
  await served.store.dispatch('dealCourseInfo', {
    courseId: record.id,
    courseInfoRes: { ...record, courseChapters },
  })
  // The course has three sections. Whatever follows them would come from the added chapter, whose
  // null list has to become an empty one.
  const [first, , , ...others] = sectionsOf(served.store.state.study.courseChapters)
  // The location 7 shows that the progress has arrived; before that, a missing rate would prove
  // nothing.
  await vi.waitUntil(() => first!.lessonLocation)
  expect(first).not.toHaveProperty('completedRate')
  expect(others).toEqual([])
})

test('a slow answer about the progress takes back nothing that was studied meanwhile', async () => {
  const resourceId = 'course-02-resource-1'
  let answer!: () => void
  const late = new Promise<void>(resolve => (answer = resolve))
  const slowly: Interceptor = async (request, next) => {
    // The reply is fetched at once and then held back, so it holds the progress from before the
    // study below.
    const reply = await next(request)
    if (request.url === courseAPI.courseProgressUrl) await late
    return reply
  }
  http.interceptors.push(slowly)
  const { dispatch, state } = served.store
  // Not `open`, which would wait for the progress that is still held back.
  await dispatch('validateCourseInfo', { courseId: 'course-02' })
  const studied = { finishStatus: 2 as const, studyTotalTime: 60 }
  await dispatch('changeProgress', { progress: [{ resourceId, ...studied }] })
  answer()
  await vi.waitUntil(() => state.study.course.isProgressKnown)
  // Later tests use the same `http`, so the interceptor is taken out again.
  http.interceptors.splice(http.interceptors.indexOf(slowly), 1)
  expect(sectionsOf(state.study.courseChapters)[0]).toMatchObject({ resourceId, ...studied })
})

test.each([
  ['its record', pathWith(courseAPI.courseDetailUrl, { id: 'course-03' })],
  ['the registration', courseAPI.registerStudyUrl],
])('without %s the member stays with the course before', async (_, path) => {
  await open({ courseId: 'course-02' })
  // Makes the member count as registered, so that opening this course sends the registration that
  // fails in the second case.
  register('course-03')
  // It may be asked for before its turn, and again for what the course before still waits for.
  served.platform.data.failNext(path, ...Array.from({ length: 5 }, () => new Refusal(3)))
  expect(await served.store.dispatch('validateCourseInfo', { courseId: 'course-03' })).toBe(false)
  expect(served.store.state.study.courseInfo.id).toBe('course-02')
  // The one route is that of the first course.
  expect(served.pushed).toHaveLength(1)
  // The busy mask has to go after a failure, too.
  expect(served.store.state.masks).toBe(0)
  await vi.waitUntil(() => document.querySelector('.van-toast')?.textContent)
})

test('the page reads its course again without going anywhere', async () => {
  const lost = { courseId: 'nothing', isReload: true }
  // A reload rejects instead of showing a toast and returning false, as the course page shows the
  // error itself.
  await expect(served.store.dispatch('validateCourseInfo', lost)).rejects.toMatchObject({ status: 404 })
  await open({ courseId: 'course-02', isReload: true })
  expect(served.store.state.study.courseInfo.id).toBe('course-02')
  expect(served.pushed).toEqual([])
})

test('categories hang below their parents, in the order of the list', () => {
  // The root is matched both as number 1 and as text '1'. 'c' comes before its parent 'a' and
  // still ends up below it, while 'lost' is left out because its parent is not in the list.
  const records = [
    { id: 'b', parentId: 1 },
    { id: 'c', parentId: 'a' },
    { id: 'a', parentId: '1' },
    { id: 'lost', parentId: 'nowhere' },
  ]
  expect(treeFrom(records, '1')).toEqual([
    { id: 'b', parentId: 1 },
    { id: 'a', parentId: '1', children: [{ id: 'c', parentId: 'a' }] },
  ])
})
