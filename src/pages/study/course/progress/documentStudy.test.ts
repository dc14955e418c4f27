/*
 * Lets `useDocumentStudy` and `replayOfflineStudy` work against a served platform, and reads in
 * the platform's records what arrived there. Before a test, a new platform and client are set up,
 * the course is loaded into the store and its sections are taken from there. The study runs in an
 * effect scope that stands for the view, as its timers and listeners belong to a scope. Where
 * seconds matter the clock is faked, and a test waits for the records before it moves the clock
 * on, so that a commit is counted at the second it was sent.
 */
import { effectScope, type EffectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { courseAPI, type CourseSection } from '@/api/courseStudy'
import { http, type HttpRequest, type Interceptor } from '@/commons/http/client'
import { toResponse } from '@/commons/http/response'
import { rowsOf } from '@/commons/device/dbUtils'
import { insertOffcsInfo, selectAllOffcsInfo } from '@/commons/device/OffCSDao'
import { sectionsOf } from '@/store/study/progress'
import { Refusal } from '../../../../../platform/core/exchange'
import { serveClient } from '../../../../../tests/servedClient'
import { useDocumentStudy } from './documentStudy'
import { replayOfflineStudy } from './offlineReplay'
import { studyMode } from '../studyMode'

let served: Awaited<ReturnType<typeof serveClient>>
let sections: CourseSection[]
let view: EffectScope

beforeEach(async () => {
  served = await serveClient()
  await served.store.dispatch('validateCourseInfo', { courseId: 'course-01' })
  sections = sectionsOf(served.store.state.study.courseChapters)
  view = effectScope()
})
// Stopping the scope ends the timers and listeners, but there is no component whose unmounting
// would call `leave`. The tests therefore call it themselves.
afterEach(async () => {
  view.stop()
  vi.useRealTimers()
  await served.platform.close()
})

const records = () => served.platform.data.study
/**
 * Undefined until the server has counted something for the section, which tests also use to wait
 * for a first commit.
 */
const reached = ({ resourceId }: CourseSection) => records().progress.where({ resourceId })[0]

test('an open document is counted after 10 s, each minute, and when it is closed', async () => {
  const pdf = sections.find(({ sectionType }) => sectionType === 1)!
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  const study = view.run(() => useDocumentStudy({ section: pdf, mode: studyMode(), page: () => 4 }))!
  await study.start()
  expect(records().registrations.all()).toHaveLength(1)

  const commits = () => records().logs.all()[0]!.commits
  // Seconds to advance, then the commits expected so far. The clock stands at 9, 10, 59, 60 and
  // 120 s: the timeout commits at 10, and the interval, which starts together with it, at 60 and
  // 120.
  for (const [seconds, expected] of [
    [9, 0],
    [1, 1],
    [49, 1],
    [1, 2],
    [60, 3],
  ] as const) {
    vi.advanceTimersByTime(seconds * 1000)
    await vi.waitUntil(() => commits() === expected)
  }
  vi.advanceTimersByTime(5000)
  await study.leave()
  // The fourth commit is that of `leave`, at 125 s. Two more minutes add none, because leaving
  // stops the timers and drops the log.
  vi.advanceTimersByTime(120_000)
  expect(commits()).toBe(4)
  expect(reached(pdf)).toMatchObject({ studyTotalTime: 125, lessonLocation: 4, finishStatus: 2 })
})

const isCommit = ({ url }: HttpRequest) => url === courseAPI.updateProgressUrl
/**
 * `flush` is set by `leave` alone, which tells the last commit from those on the way.
 */
const isLast = ({ body }: HttpRequest) => Boolean((body as { flush?: true }).flush)
test.each<[string, (request: HttpRequest) => boolean]>([
  ['the opening of the log', ({ url }) => url.includes('/start-progress/')],
  ['a commit', request => isCommit(request) && !isLast(request)],
  ['the last commit', request => isCommit(request) && isLast(request)],
])('each second counts, and once, when %s or its answer is lost', async (_, isMeant) => {
  const pdf = sections.find(({ sectionType }) => sectionType === 1)!
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  // First the request never reaches the platform; then it is handled there and just its answer is
  // lost. A round lasts 10 + 50 + 15 = 75 s, so the total is 75 after the first and 150 after the
  // second. Time sent again after a lost answer must not be added twice.
  for (const [isHeard, total] of [
    [false, 75],
    [true, 150],
  ] as const) {
    const lost = vi.fn()
    const lose: Interceptor = async (request, next) => {
      // Loses the first request that is meant and lets later ones pass, so that the study has a
      // chance to make up for it.
      if (lost.mock.calls.length || !isMeant(request)) return next(request)
      lost()
      if (isHeard) await next(request)
      throw toResponse(0, '', '')
    }
    http.interceptors.push(lose)
    const study = view.run(() => useDocumentStudy({ section: pdf, mode: studyMode() }))!
    await study.start()
    for (const seconds of [10, 50]) {
      vi.advanceTimersByTime(seconds * 1000)
      // The timers commit at 10 and 60 s as well. This call is there to be awaited, so the clock
      // stands still until its commit is settled.
      await study.commit()
    }
    vi.advanceTimersByTime(15_000)
    await study.leave()
    // A failed last commit does not make `leave` fail. Its seconds are still kept on the device
    // then and can arrive after `leave` has returned.
    await vi.waitUntil(() => reached(pdf)?.studyTotalTime === total)
    expect(lost).toHaveBeenCalledOnce()
    http.interceptors.splice(http.interceptors.indexOf(lose), 1)
  }
})

test('who only looks at a document leaves nothing on the platform', async () => {
  const section = sections.find(({ sectionType }) => sectionType === 1)!
  // An earlier visit has left its log.
  served.store.commit('SET_STUDY_LOG_ID', { key: section.id, val: 'log' })
  // In preview `start` returns before it begins a log, and without one `leave` has nothing to
  // commit.
  const study = view.run(() => useDocumentStudy({ section, mode: studyMode({ preview: true }) }))!
  await study.start()
  await study.leave()
  expect([records().registrations.all(), records().logs.all()]).toEqual([[], []])
})

test('a document in a tab that nobody sees is not studied', async () => {
  const picture = sections.find(({ sectionType }) => sectionType === 2)!
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  const hidden = vi.spyOn(document, 'hidden', 'get')
  const turn = (isAway: boolean) => {
    hidden.mockReturnValue(isAway)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const study = view.run(() => useDocumentStudy({ section: picture, mode: studyMode() }))!
  await study.start()
  vi.advanceTimersByTime(8000)
  turn(true)
  // The commit of the pause has to be through before the ten hidden minutes pass, or they would
  // count as study.
  await vi.waitUntil(() => reached(picture))
  vi.advanceTimersByTime(600_000)
  turn(false)
  // Coming back begins a new stretch with a log of its own. Once that is open, 5 s more are read:
  // 8 + 5 = 13.
  await vi.waitUntil(() => records().logs.all().length === 2)
  vi.advanceTimersByTime(5000)
  await study.leave()
  expect(reached(picture)).toMatchObject({ studyTotalTime: 13 })
  hidden.mockRestore()
})

test.each([
  ['1', 1],
  ['2', 0],
])(
  'under rule %s a page of the resource platform gets %i commits from here',
  async (courseShowRule, commits) => {
    await served.store.dispatch('validateCourseInfo', { courseId: 'course-16' })
    served.store.commit('SET_RESOURCE_STUDY_CONFIG', { courseShowRule })
    const section = sectionsOf(served.store.state.study.courseChapters).find(({ isCloud }) => isCloud === 2)!
    const study = view.run(() => useDocumentStudy({ section, mode: studyMode() }))!
    await study.start()
    await study.leave()
    // The log is opened under both rules. Where the section is counted elsewhere, `leave` asks the
    // resource platform instead of committing.
    expect(records().logs.all()).toMatchObject([{ commits }])
  },
)

test('the Android shell speaks for a document that it shows itself', async () => {
  // The seconds of a busy machine would count as study.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  window.lkhShell = { platform: 'android' } as never
  const section = sections.find(({ sectionType }) => sectionType === 3)!
  // With `isOutside` on Android the study listens to functions on `window` and not to the
  // document's events, so the `pause` event below commits nothing.
  const study = view.run(() => useDocumentStudy({ section, mode: studyMode(), isOutside: true }))!
  await study.start()
  const commits = () =>
    records()
      .logs.all()
      .map(log => log.commits)
  // The client beneath it is in the background all the time.
  document.dispatchEvent(new Event('pause'))
  window.updateAndroidProgress!()
  await vi.waitUntil(() => commits()[0] === 1)
  window.docPauseCallBack!()
  await vi.waitUntil(() => commits()[0] === 2)
  // Resuming begins a second log. The first keeps its two commits, from the report and the pause,
  // and the second gets the one of `leave`.
  window.docResumeCallBack!()
  await vi.waitUntil(() => commits().length === 2)
  await study.leave()
  expect(commits()).toEqual([2, 1])
  // The functions on `window` go with the scope, so it is stopped here and not left to
  // `afterEach`.
  view.stop()
  expect(window.updateAndroidProgress).toBeUndefined()
  delete window.lkhShell
})

test('offline study is forgotten by the device only when the server has accepted it', async () => {
  window.lkhShell = {} as never
  const video = sections[0]!
  const createTime = Date.parse('2026-12-01')
  await insertOffcsInfo(
    {
      id: video.id,
      courseId: video.courseId,
      resourceId: video.resourceId,
      lessonLocation: 50,
      resourceTotalTime: 180,
      studyTime: 50,
      createTime,
    },
    served.member.id,
  )
  const kept = async () => rowsOf(await selectAllOffcsInfo(served.member.id)).length

  // The first replay is refused: the row stays on the device and the server has no progress. The
  // second is accepted and removes the row, so the third finds nothing to send and the total stays
  // 50 instead of 100.
  served.platform.data.failNext(courseAPI.updateProgressUrl, new Refusal(3, '', 500))
  await replayOfflineStudy(video)
  expect([await kept(), reached(video)]).toEqual([1, undefined])
  await replayOfflineStudy(video)
  await replayOfflineStudy(video)
  expect(await kept()).toBe(0)
  expect(reached(video)).toMatchObject({ studyTotalTime: 50, lessonLocation: 50 })
  delete window.lkhShell
  // The log bears the time at which the member studied offline, not that of the replay.
  expect(records().logs.all()).toMatchObject([{ createTime }])
})
