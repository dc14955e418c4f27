/*
 * Runs the client's store against a served platform and follows offline study rows from the device
 * to the server's study logs. Rows are inserted into a member's database, sent by the store's
 * upload or by `replayOfflineStudy`, and then looked for at both ends. The platform, the store and
 * the signed-in member sit in `served`, which is made anew for each test and closed after it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { courseAPI } from '@/api/courseStudy'
import { rowsOf } from '@/commons/device/dbUtils'
import { insertOffcsInfo, selectAllOffcsInfo } from '@/commons/device/OffCSDao'
import { keptUnsent } from '@/commons/keeping/unsent'
import { sectionsOf } from '@/store/study/progress'
import { Refusal } from '../../../../../platform/core/exchange'
import { serveClient } from '../../../../../tests/servedClient'
import { replayOfflineStudy } from './offlineReplay'

let served: Awaited<ReturnType<typeof serveClient>>
beforeEach(async () => {
  served = await serveClient()
  // The shell is a global on `window`, so `afterEach` has to delete it again, or it would outlive
  // the test.
  window.lkhShell = {} as never
})
afterEach(async () => {
  delete window.lkhShell
  await served.platform.close()
})

test('what an older client kept in another member’s database is sent once its owner is back', async () => {
  const { store, member, platform } = served
  const [{ id, courseId, resourceId }] = sectionsOf(
    platform.data.study.courses.require('course-01').courseChapters,
  )
  const study = { lessonLocation: 50, resourceTotalTime: 180, studyTime: 50, createTime: 1_796_083_200_000 }
  // The row's id carries its owner behind a space. The upload has to split the two: below, the
  // kept row has the bare section id, with `member-02` as `userId`, and no log was opened under
  // the member who is signed in.
  await insertOffcsInfo({ id: `${id} member-02`, courseId, resourceId, ...study }, 'member-02')
  await store.dispatch('uploadOfflineInfo')
  expect(platform.data.study.logs.all()).toEqual([])
  expect(member.id).not.toBe('member-02')
  expect(keptUnsent('sendOfflineStudy', `${id} member-02`, 'member-02')?.rows).toMatchObject([
    { id, courseId, userId: 'member-02', studyTime: 50 },
  ])
})

test('the home page and the course page do not both send what was studied without a network', async () => {
  const { store, member, platform } = served
  await store.dispatch('validateCourseInfo', { courseId: 'course-01' })
  const section = sectionsOf(store.state.study.courseChapters)[0]!
  const { id, courseId, resourceId } = section
  const study = { lessonLocation: 50, resourceTotalTime: 180, studyTime: 50, createTime: 1_796_083_200_000 }
  await insertOffcsInfo({ id, courseId, resourceId, ...study }, member.id)
  const left = async () => rowsOf(await selectAllOffcsInfo(member.id)).length

  // The refusal makes the first upload fail, so the row stays on the device and both senders below
  // start from the same one.
  platform.data.failNext(courseAPI.offlineStudyTimeNew, new Refusal(3, '', 500))
  await store.dispatch('uploadOfflineInfo')
  expect(await left()).toBe(1)

  // `replayOfflineStudy` looks for the row only when its turn in `sendInTurn` comes, and returns
  // if it is gone by then. Sent twice, the 50 seconds would show as a second commit or a second
  // log; the array match allows neither.
  await Promise.all([store.dispatch('uploadOfflineInfo'), replayOfflineStudy(section)])
  expect(await left()).toBe(0)
  expect(platform.data.study.logs.all()).toMatchObject([{ counted: 50, commits: 1 }])
})

test('what was studied of a section that is gone holds up nothing else', async () => {
  const { store, member, platform } = served
  const [{ id, courseId, resourceId }] = sectionsOf(
    platform.data.study.courses.require('course-01').courseChapters,
  )
  const study = { lessonLocation: 50, resourceTotalTime: 180, studyTime: 50, createTime: 1_796_083_200_000 }
  // Both rows have to leave the device, but only the existing section may get a log: the withdrawn
  // one is dropped, not kept for another try.
  for (const sectionId of ['withdrawn', id])
    await insertOffcsInfo({ id: sectionId, courseId, resourceId, ...study }, member.id)
  await store.dispatch('uploadOfflineInfo')
  expect(rowsOf(await selectAllOffcsInfo(member.id))).toEqual([])
  expect(platform.data.study.logs.all()).toMatchObject([{ sectionId: id, counted: 50 }])
})
