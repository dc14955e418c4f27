/*
 * Dispatches actions on the real store while an interceptor stands in for the server. The
 * interceptor notes each request in `sent` and answers with the next entry of `replies`, so a test
 * queues its replies in the order in which the action sends its requests. Both lists start empty
 * for each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { http } from '@/commons/http/client'
import { toResponse } from '@/commons/http/response'
import { store } from '..'

/** What was sent, and what comes back, in order. */
let sent: object[]
/**
 * Taken from the front, one per request. Once the queue is empty, requests get {} as their body,
 * which is enough for tests that only look at `sent`.
 */
let replies: unknown[]
/**
 * This is the list of the shared client, not a copy, so what a test run adds to it must be taken
 * off again.
 */
const { interceptors } = http
beforeEach(() => {
  sent = []
  replies = []
  interceptors.push(async ({ url, method = 'get', params, body }) => {
    sent.push({ url: url.replace('api/v1/', ''), method, ...(params && { params }), ...(!!body && { body }) })
    return toResponse(200, '', replies.shift() ?? {})
  })
})
// Removes the last interceptor, which is the one pushed in `beforeEach`. Left in place,
// interceptors would pile up from test to test.
afterEach(() => {
  interceptors.pop()
  vi.restoreAllMocks()
})

test('each payload goes where its request wants it', async () => {
  await store.dispatch('giveUpCourse', '42')
  await store.dispatch('getSubjectStudyNumber', 'a,b')
  await store.dispatch('closeProfileQuestion', { id: '7' })
  await store.dispatch('getApprovalMembers', { ids: 'a' })
  await store.dispatch('getLearnCourseAjax', {
    businessType: 1,
    registerTimeOrder: 'desc',
    page: 1,
    pageSize: 10,
    startTime: '2026-01-01',
    endTime: '',
  })
  // The bare '42' ends up in the path alone, while the record { id: '7' } gives its id to the path
  // and is also sent as the query. The last request carries neither `startTime` nor `endTime`,
  // although both were dispatched.
  expect(sent).toEqual([
    { url: 'course-study/my/courses/give-up/42', method: 'put' },
    { url: 'course-study/my/subjects/study-number', method: 'get', params: { ids: 'a,b' } },
    { url: 'ask-bar/question/close/7', method: 'put', params: { id: '7' } },
    { url: 'system/process-task/front/members', method: 'post', body: { ids: 'a' } },
    {
      url: 'course-study/learned/front/courses',
      method: 'get',
      params: { businessType: 1, registerTimeOrder: 'desc', page: 1, pageSize: 10 },
    },
  ])
})

test('courses come with how far the member is, in their own order', async () => {
  replies = [
    [{ id: 2, name: 'B' }, null, { id: '1', name: 'A' }],
    [{ courseId: '2', finishStatus: 2, subjectType: 0, subjectUrl: 'https://x' }],
  ]
  // The null row is dropped and ids become strings, so the course with id 2 matches the progress
  // of '2'. Course 1 has no progress and gets status 0 and a null address.
  expect(await store.dispatch('getProgressCourseList', { ids: '2,1' })).toEqual([
    { id: '2', courseName: 'B', finishStatus: 2, subjectType: null, subjectUrl: 'https://x' },
    { id: '1', courseName: 'A', finishStatus: 0, subjectType: null, subjectUrl: null },
  ])
})

test('subjects among the tasks learn how they open; without any, nothing more is asked', async () => {
  replies = [{ items: [{ businessType: 1, businessId: '1' }] }]
  await store.dispatch('getMyTaskFn', { page: 1, pageSize: 10 })
  // `sent` is not emptied between two dispatches of one test, so this has to be checked before the
  // second one.
  expect(sent).toHaveLength(1)
  replies = [
    {
      items: [
        { businessType: 2, businessId: '5' },
        { businessType: 2, businessId: '6' },
      ],
    },
    [null, { id: 5, subjectType: 3, url: 'https://x' }],
  ]
  // Task 5 matches the subject with the numeric id 5. Task 6 has no match and stays as it was.
  const { body } = await store.dispatch('getMyTaskFn', { page: 1, pageSize: 10 })
  expect(body.items).toEqual([
    { businessType: 2, businessId: '5', subjectType: 3, url: 'https://x' },
    { businessType: 2, businessId: '6' },
  ])
})
