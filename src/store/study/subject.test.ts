/*
 * Runs the subject actions of a client's store against a platform that is started anew for each
 * test. An interceptor records the requests, so tests can check how many were sent as well as what
 * ended up in the state. Data is inserted into the platform before the client loads it, because
 * the loaded state is a snapshot.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { courseAPI } from '@/api/courseStudy'
import { subjectAPI, type SubjectSection } from '@/api/subject'
import { http, type HttpRequest } from '@/commons/http/client'
import { Refusal } from '../../../platform/core/exchange'
import { serveClient } from '../../../tests/servedClient'
import { getStudyListApi } from './personalList'

let served: Awaited<ReturnType<typeof serveClient>>
let asked: HttpRequest[] = []
/**
 * Matches by prefix, so an address with a query string counts too.
 */
const askedOf = (path: string) => asked.filter(({ url }) => url.startsWith(path))

beforeAll(() => {
  // Added once, since `http` is shared by all tests here; adding it before each one would record
  // every request several times. It reads the variable `asked` on each call, so it follows the new
  // array.
  http.interceptors.push((request, next) => {
    asked.push(request)
    return next(request)
  })
})
beforeEach(async () => {
  served = await serveClient()
  // Emptied after the client has started, so that requests from the start are not counted.
  asked = []
})
afterEach(() => served.platform.close())

/**
 * A function, because opening a subject replaces the object in the state.
 */
const subject = () => served.store.state.study.subjectInfo
const section = (id: string): SubjectSection =>
  subject()
    .subjectChapters!.flatMap(({ courseChapterSections }) => courseChapterSections)
    .find(({ resourceId }) => resourceId === id)!

/**
 * The order matters: the chapters are requested with the version and registration from the loaded
 * subject, and dropped if its id is no longer the open one.
 */
async function open(subjectId: string) {
  await served.store.dispatch('getSubjectInfoDetail', { subjectId })
  await served.store.dispatch('getSubjectChapters', { subjectInfo: subject(), subjectId })
}

test('a subject’s sections learn how far they are, and what their own services know', async () => {
  const { attempts } = served.platform.data.exams
  attempts.insert({
    memberId: served.member.id,
    examId: 'exam-01',
    status: 6,
    score: 9500,
    startTime: 0,
    endTime: 0,
    submitTime: 1,
    answers: {},
    openedBy: '',
    readAt: 0,
    switchTimes: 0,
  })
  await open('subject-01')
  expect(section('exam-01')).toMatchObject({ topScore: 9500, examTimes: 1, progress: { finishStatus: 2 } })
  expect(section('course-04')).toMatchObject({ coverId: expect.any(String), progress: { finishStatus: 0 } })
  // One request for each kind that has a service, and one for the progress, however many sections wait for it.
  expect(askedOf(subjectAPI.subCourse)).toHaveLength(1)
  // Sent at most once per loading of the chapters, if an ordered chapter has an unfinished course,
  // and not once per section.
  expect(askedOf(courseAPI.updateClientProgress)).toHaveLength(1)
})

test('what comes late for a subject that is no longer open changes nothing', async () => {
  await open('subject-01')
  // Deliberately not awaited: the reload is still under way when the other subject is opened, and
  // then fails the comparison of ids.
  const late = served.store.dispatch('updateSubjectChapters', {
    subjectInfo: subject(),
    subjectId: 'subject-01',
  })
  await served.store.dispatch('getSubjectInfoDetail', { subjectId: 'subject-06' })
  await late
  expect(subject()).toMatchObject({ id: 'subject-06' })
  // Loading only the details leaves the chapters undefined, so any value here would come from the
  // late reload.
  expect(subject().subjectChapters).toBeUndefined()
})

test('the member’s own studies show what is known of them', async () => {
  const { registrations, subjectRegistrations } = served.platform.data.study
  const memberId = served.member.id
  registrations.insert({ memberId, courseId: 'course-02', type: 5, time: 3 })
  subjectRegistrations.insert({ memberId, subjectId: 'subject-06', type: 2, time: 2 })
  // Makes the progress of courses fail, to show that the list still loads and the subject keeps
  // its own progress.
  served.platform.data.failNext(courseAPI.versionProgress, new Refusal(3, ''))
  const { items } = await getStudyListApi({ page: 1, pageSize: 10 })
  // The order is checked too: the course with time 3 comes before the subject with time 2.
  expect(items).toMatchObject([
    { courseId: 'course-02', registerDetail: { type: 5 } },
    { courseId: 'subject-06', registerDetail: { type: 2 }, process: { finishNum: 0, allNumber: 3 } },
  ])
  // Needs its own check, as `toMatchObject` ignores additional fields.
  expect(items[0]!.process).toBeUndefined()
})
