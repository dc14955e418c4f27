import { afterEach, beforeEach, expect, test } from 'vitest'
import { courseAPI } from '@/api/courseStudy'
import { rowsOf } from '@/commons/device/dbUtils'
import { insertOffcsInfo, selectAllOffcsInfo } from '@/commons/device/OffCSDao'
import { sectionsOf } from '@/store/study/progress'
import { Refusal } from '../../../../../platform/core/exchange'
import { serveClient } from '../../../../../tests/servedClient'
import { replayOfflineStudy } from './offlineReplay'

let served: Awaited<ReturnType<typeof serveClient>>
beforeEach(async () => {
  served = await serveClient()
  window.lkhShell = {} as never
})
afterEach(async () => {
  delete window.lkhShell
  await served.platform.close()
})

test('the home page and the course page do not both send what was studied without a network', async () => {
  const { store, member, platform } = served
  await store.dispatch('validateCourseInfo', { courseId: 'course-01' })
  const section = sectionsOf(store.state.study.courseChapters)[0]!
  const { id, courseId, resourceId } = section
  const study = { lessonLocation: 50, resourceTotalTime: 180, studyTime: 50, createTime: 1_796_083_200_000 }
  await insertOffcsInfo({ id, courseId, resourceId, ...study }, member.id)
  const left = async () => rowsOf(await selectAllOffcsInfo(member.id)).length

  platform.data.failNext(courseAPI.offlineStudyTimeNew, new Refusal(3, '', 500))
  await store.dispatch('uploadOfflineInfo')
  expect(await left()).toBe(1)

  await Promise.all([store.dispatch('uploadOfflineInfo'), replayOfflineStudy(section)])
  expect(await left()).toBe(0)
  expect(platform.data.study.logs.all()).toMatchObject([{ counted: 50, commits: 1 }])
})
