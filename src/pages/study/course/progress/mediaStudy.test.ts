/*
 * Plays sections through `studyMedia` with an engine made of two variables, and checks what the
 * platform, the store and the device hold afterwards. `open` creates the study of a section; the
 * engine's `play` and `pause` tell it what happens, and `playTo` moves the position and the faked
 * date on together. Just the date is faked, so requests and timeouts run in real time and have to
 * be awaited. `study` and `section` are shared by the helpers and stand for what was opened last,
 * which is also what `afterEach` leaves.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { courseAPI, type CourseSection } from '@/api/courseStudy'
import { insertOffcsInfo } from '@/commons/device/OffCSDao'
import { http, type Interceptor } from '@/commons/http/client'
import { followUnsent } from '@/commons/keeping/unsent'
import { useLanguage } from '@/commons/texts/i18n'
import { sectionsOf } from '@/store/study/progress'
import { Refusal } from '../../../../../platform/core/exchange'
import { serveClient } from '../../../../../tests/servedClient'
import { studyMedia } from './mediaStudy'
import { studyMode } from '../studyMode'

let served: Awaited<ReturnType<typeof serveClient>>
let study: ReturnType<typeof studyMedia>
let section: CourseSection
const onEnd = vi.fn()

/** An engine whose time is the test's. */
const media = { position: 0, isPlaying: false }
const engine = {
  duration: () => 180,
  currentTime: () => media.position,
  // Moves the position without a word to the study, which hears of the jump at the next
  // `timeUpdated`.
  seek: (seconds: number) => void (media.position = seconds),
  play() {
    media.isPlaying = true
    study.played()
  },
  pause() {
    // A second pause is not reported, so the study hears of one pause for each stretch of playing.
    if (!media.isPlaying) return
    media.isPlaying = false
    // The argument is true from 177 s on: a pause at 100 gives false, one at the end of the 180 s
    // gives true.
    study.paused(media.position >= 177)
  },
  getStatus: () => (media.isPlaying ? ('playing' as const) : ('pause' as const)),
}

/** Replies arrive in real time. */
const settled = () => study.commit()

async function playTo(second: number) {
  if (!media.isPlaying) engine.play()
  // Tells the study where playing starts. After a jump it thus learns of the new position before
  // the first step is counted.
  study.timeUpdated()
  // Ends early when the study itself pauses the engine, as it does to show a box.
  while (media.position < second && media.isPlaying) {
    vi.setSystemTime(Date.now() + 250)
    media.position += 0.25
    study.timeUpdated()
    // Quarters are exact in floating point, so a start at a whole second meets 60, 120 and 180
    // exactly. There the helper commits and waits for the reply before time goes on. After a jump
    // to 80.1 it never does, and the commits are the study's own.
    if (media.position % 60 === 0) await settled()
  }
}

const reached = () => served.platform.data.study.progress.where({ resourceId: section.resourceId })[0]

/** Reads the box that is shown, and presses its button. */
async function confirm() {
  // Boxes that were closed may remain in the page, hidden by their style. For the same reason the
  // helper waits until this one is hidden, or the next call could take it for a new one.
  const box = await vi.waitUntil(() =>
    [...document.querySelectorAll<HTMLElement>('.van-dialog')].find(({ style }) => style.display !== 'none'),
  )
  box.querySelector<HTMLElement>('.van-dialog__confirm')!.click()
  await vi.waitUntil(() => box.style.display === 'none')
}

function open(number: number, mode = studyMode()) {
  section = sectionsOf(served.store.state.study.courseChapters)[number]!
  // The engine is the same for every study, so a section that is opened starts at 0 and paused.
  Object.assign(media, { position: 0, isPlaying: false })
  study = studyMedia({ section, mode, engine: () => engine, goOn: engine.play, onEnd })
}

beforeAll(() => useLanguage('zh_cn'))
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  // Study that was not sent lies in `localStorage`; what an earlier test left there would be sent
  // in this one.
  localStorage.clear()
  onEnd.mockClear()
  served = await serveClient()
  followUnsent()
  await served.store.dispatch('validateCourseInfo', { courseId: 'course-01' })
  open(0)
})
afterEach(async () => {
  // The last commit needs the platform, so the study is left before that closes.
  await study.leave()
  vi.useRealTimers()
  await served.platform.close()
})

// Intervals are a start and a length: `[16,14]` reaches from 16 to 30. A jump of 6 s leaves a gap,
// one of 5 s is bridged. The skipped seconds are not study time in either case: 40 - 16 = 24 and
// 40 - 15 = 25.
test.each([
  [16, '[[0,10],[16,14]]'],
  [15, '[[0,30]]'],
])('playing to 10 s and from %i to 30 s is %s', async (jump, intervals) => {
  await playTo(10)
  engine.seek(jump)
  await playTo(30)
  engine.pause()
  await settled()
  expect(reached()).toMatchObject({
    completedLocation: intervals,
    studyTotalTime: 40 - jump,
    lessonLocation: 30,
  })
})

test('a member is registered by the first play, once', async () => {
  const { registrations, logs } = served.platform.data.study
  await study.loaded()
  expect([registrations.all(), logs.all()]).toEqual([[], []])
  await playTo(70)
  engine.pause()
  await playTo(80)
  await settled()
  expect(registrations.all()).toHaveLength(1)
  expect(logs.all()).toHaveLength(1)
})

test('the catalogue follows what plays before the server has heard of it', async () => {
  await playTo(50)
  expect(served.platform.data.study.progress.all()).toEqual([])
  const stored = () => sectionsOf(served.store.state.study.courseChapters)[0]
  // 50 of 180 s are 27.8 %, shown as 28. No whole minute was reached, so nothing has been
  // committed yet.
  expect(stored()).toMatchObject({ finishStatus: 1, completedRate: 28 })
})

test('what a member studied without a network goes out when the section opens, also in a new course', async () => {
  window.lkhShell = {} as never
  const { id, courseId, resourceId } = section
  const row = { lessonLocation: 50, resourceTotalTime: 180, studyTime: 50, createTime: 1_796_083_200_000 }
  await insertOffcsInfo({ id, courseId, resourceId, ...row }, served.member.id)
  await study.loaded()
  delete window.lkhShell
  const { registrations, logs } = served.platform.data.study
  // Here `loaded` does register the member, because there is study to send. The 50 s have a log of
  // their own; the other log has counted nothing so far.
  expect(registrations.all()).toHaveLength(1)
  expect(logs.all()).toMatchObject([{ counted: 50 }, { counted: 0 }])
})

test('who only looks at a video leaves nothing on the platform', async () => {
  served.store.commit('SET_COURSE_REGISTERINFO', true)
  open(0, studyMode({ preview: true }))
  await study.loaded()
  // The 70 s pass the minute at which `playTo` commits, and leaving follows, yet neither may reach
  // the platform.
  await playTo(70)
  await study.leave()
  const { registrations, logs, progress } = served.platform.data.study
  expect([registrations.all(), logs.all(), progress.all()]).toEqual([[], [], []])
})

test('audio: a commit at each whole minute that is played; a jump and a gap are none', async () => {
  open(1)
  const commits = () => served.platform.data.study.logs.all()[0]?.commits ?? 0
  await playTo(50)
  engine.seek(80.1)
  vi.setSystemTime(Date.now() + 30_000)
  await playTo(89)
  expect(commits()).toBe(0)
  // Played time counts, not the position: 50 s before the jump and 10 after it make the first
  // minute at about 90.1, and the second is full at about 150.1. The 30 s by which the clock ran
  // ahead belong to neither.
  for (const [second, expected] of [
    [90.5, 1],
    [149, 1],
    [150.5, 2],
  ] as const) {
    await playTo(second)
    await vi.waitUntil(() => commits() === expected)
  }
})

test('what the member learns elsewhere shows too', async () => {
  await playTo(20)
  const reachedElsewhere = served.platform.data.study.progress.insert({
    memberId: served.member.id,
    courseId: section.courseId,
    resourceId: section.resourceId,
    finishStatus: 1,
    lessonLocation: 120,
    completedLocation: '[[80,40]]',
    completedRate: 20,
    studyTotalTime: 40,
  })
  await study.commit()
  expect(served.store.state.study.learnedBar.intervals).toEqual([
    [0, 20],
    [80, 40],
  ])
  // The inserted row is the one that the platform goes on updating: 40 s from elsewhere and 20
  // from here.
  expect(reachedElsewhere.studyTotalTime).toBe(60)
})

test('each played second counts once, whatever logs the server hands out', async () => {
  const { study: records } = served.platform.data
  await playTo(50)
  // The reply to the next commit hands out a new log. This happens at 60 s and again at the pause,
  // which makes three logs; seconds counted in an earlier one must not be sent again in the next.
  // Of the 150.5 s played, 150 whole ones count.
  records.isNewLogDue = true
  await playTo(130)
  records.isNewLogDue = true
  engine.pause()
  await settled()
  await playTo(150.5)
  await study.leave()
  expect(records.logs.all()).toHaveLength(3)
  expect(reached()).toMatchObject({
    studyTotalTime: 150,
    lessonLocation: 150,
    completedLocation: '[[0,150]]',
  })
})

test('a lost network costs nothing: the next commit carries the time', async () => {
  await playTo(30)
  served.view.isConnectNetwork = false
  await playTo(90)
  expect(reached()).toBeUndefined()
  served.view.isConnectNetwork = true
  // The commit at 60 s failed without a network. Its time goes out when the network is back,
  // without a further call from here, and the last commit must not add it again.
  await vi.waitUntil(reached)
  await playTo(100)
  await study.leave()
  expect(reached()).toMatchObject({ studyTotalTime: 100, completedLocation: '[[0,100]]' })
})

test('what a view could not send goes when the network is back', async () => {
  await playTo(65)
  served.view.isConnectNetwork = false
  await playTo(80)
  await study.leave()
  // The commit at the minute brought 60 s to the server; the other 20 wait on the device until the
  // network returns.
  expect(reached()).toMatchObject({ studyTotalTime: 60 })
  served.view.isConnectNetwork = true
  await vi.waitUntil(() => section.studyTotalTime === 80)
  expect(localStorage.getItem(`${served.member.id}_unsent`)).toBe('{}')
})

test('what was played before the log was there is not lost, and another device’s place stands', async () => {
  let answer: ((reply: never) => void) | undefined
  // Holds back the first opening of a log and lets later ones pass. The study therefore has no log
  // while it plays, and its 20 s are on the device alone.
  const firstUnanswered: Interceptor = (request, next) =>
    answer || !request.url.includes('/start-progress/')
      ? next(request)
      : new Promise(resolve => (answer = resolve))
  http.interceptors.push(firstUnanswered)
  engine.play()
  await vi.waitUntil(() => answer)
  await playTo(20)
  const { courseId, resourceId } = section
  const elsewhere = {
    finishStatus: 1 as const,
    lessonLocation: 150,
    completedLocation: '[]',
    completedRate: 0,
  }
  const { progress, registrations } = served.platform.data.study
  // Since then the member has gone on in another section and has reached 150 s in this one. Late
  // study may add its seconds, but must not move either place back.
  Object.assign(registrations.all()[0]!, { currentResourceId: 'elsewhere', studiedAt: Date.now() })
  progress.insert({ ...elsewhere, memberId: served.member.id, courseId, resourceId, studyTotalTime: 0 })

  // The page was killed; the client starts anew.
  vi.resetModules()
  const { sendUnsent } = await import('@/commons/keeping/unsent')
  const { setVm } = await import('@/commons/rootView')
  // The modules are loaded afresh and know no view yet, so they get the existing one before they
  // send.
  setVm(served.view)
  await sendUnsent()
  expect(reached()).toMatchObject({ studyTotalTime: 20, lessonLocation: 150 })
  expect(registrations.all()).toMatchObject([{ currentResourceId: 'elsewhere' }])
  // The held opening gets its answer at last, so that leaving in `afterEach` need not wait for it.
  answer!({ body: {} } as never)
  http.interceptors.splice(http.interceptors.indexOf(firstUnanswered), 1)
})

test('the last commit of a section is its own, although another one is shown', async () => {
  await playTo(40)
  const first = { study, section }
  // Not awaited: the second section opens and plays while the last commit of the first is still
  // under way.
  const leaving = study.leave()
  open(1)
  await playTo(20)
  await leaving
  await study.leave()
  expect(reached()).toMatchObject({ studyTotalTime: 20, completedLocation: '[[0,20]]' })
  // `reached` looks up the current `section`, so the first one is put back to read its record.
  section = first.section
  expect(reached()).toMatchObject({ studyTotalTime: 40, completedLocation: '[[0,40]]', lessonLocation: 40 })
})

describe('while commits take their time', () => {
  const slowly: Interceptor = async (request, next) => {
    // The timeout is not faked, so these are 200 real milliseconds in which a test can act before
    // the commit arrives.
    if (request.url === courseAPI.updateProgressUrl) await new Promise(resolve => setTimeout(resolve, 200))
    return next(request)
  }
  beforeEach(() => void http.interceptors.push(slowly))
  afterEach(() => void http.interceptors.splice(http.interceptors.indexOf(slowly), 1))

  test('members who are back at once go on where they left', async () => {
    await playTo(40)
    // Not awaited, so the course is loaded again while the commit is held up. The place is in the
    // store at once, and the newly loaded course must end up with it too.
    study.leave()
    expect(section.lessonLocation).toBe(40)

    await served.store.dispatch('validateCourseInfo', { courseId: 'course-01' })
    const reopened = () => sectionsOf(served.store.state.study.courseChapters)[0]!
    await vi.waitUntil(() => reopened().lessonLocation)
    expect(reopened()).toMatchObject({ lessonLocation: 40, completedLocation: '[[0,40]]' })
  })

  test('what was played since is kept for the log that the reply hands out', async () => {
    await playTo(30)
    served.platform.data.study.isNewLogDue = true
    study.commit()
    // The platform has taken the commit of 30 s once the flag is down. Playing on to 50 meets no
    // whole minute and waits for no reply, so those 20 s have to be kept for the new log.
    await vi.waitUntil(() => !served.platform.data.study.isNewLogDue)
    await playTo(50)
    served.view.isConnectNetwork = false
    await study.leave()
    expect(reached()).toMatchObject({ studyTotalTime: 30 })
    served.view.isConnectNetwork = true
    await vi.waitUntil(() => reached()!.studyTotalTime === 50)
  })
})

test('the end is told once its last commit is settled, and again after a replay', async () => {
  const end = async () => {
    await playTo(180)
    engine.pause()
    await study.ended()
  }
  await end()
  expect(onEnd).toHaveBeenCalledTimes(1)
  expect(reached()).toMatchObject({ finishStatus: 2, completedRate: 100, studyTotalTime: 180 })
  // A replay counts in full: 180 + 180 = 360 s.
  engine.seek(0)
  await end()
  expect(onEnd).toHaveBeenCalledTimes(2)
  expect(reached()).toMatchObject({ studyTotalTime: 360 })
  // Without a network the last commit fails, and the end is told all the same.
  served.view.isConnectNetwork = false
  engine.seek(170)
  await end()
  expect(onEnd).toHaveBeenCalledTimes(3)
})

test('after the commit at the end, leaving sends no other', async () => {
  await playTo(180)
  engine.pause()
  await study.ended()
  const [log] = served.platform.data.study.logs.all()
  const commits = log!.commits
  await study.leave()
  expect(localStorage.getItem(`${served.member.id}_unsent`)).toBe('{}')
  expect(log!.commits).toBe(commits)
})

describe('refused commits', () => {
  const refuseNext = (code: number) =>
    served.platform.data.failNext(courseAPI.updateProgressUrl, new Refusal(code))

  test.each([40907, 40911])('%i plays the section again', async code => {
    await playTo(40)
    refuseNext(code)
    // The pause sends the commit that is refused. What was played before it is dropped, so the
    // record begins anew and ends at 20, not at 40.
    engine.pause()
    await confirm()
    await settled()
    expect(media).toEqual({ position: 0, isPlaying: true })
    await playTo(20)
    await study.leave()
    expect(reached()).toMatchObject({ completedLocation: '[[0,20]]' })
  })

  test.each([40909, 40910, 40913])('%i counts anew from what was accepted', async code => {
    await playTo(60)
    refuseNext(code)
    // The first 60 s were accepted, the 40 up to here are refused and lost. The engine stays at
    // 100, and 10 s more make 70.
    await playTo(100)
    engine.pause()
    await confirm()
    await settled()
    expect(media).toEqual({ position: 100, isPlaying: false })
    await playTo(110)
    await study.leave()
    expect(reached()).toMatchObject({ studyTotalTime: 70 })
  })

  test('40920 ends the study on this device', async () => {
    const other = vi.fn()
    served.view.$on('antiBrushingCourse', other)
    await playTo(40)
    refuseNext(40920)
    engine.pause()
    await settled()
    await playTo(50)
    await study.leave()
    // Neither playing on nor leaving raises the event again or brings anything to the server.
    expect(other).toHaveBeenCalledOnce()
    expect(reached()).toBeUndefined()
  })
})

test('the tip on a section’s time limit pauses the media, once', async () => {
  const { study: records } = served.platform.data
  for (const isShown of [true, false]) {
    records.nextOverflow = 3
    await playTo(media.position + 10)
    // Awaited after the box is confirmed, as the commit may not settle before the member has
    // answered.
    const sent = study.commit()
    if (isShown) {
      await vi.waitUntil(() => !media.isPlaying)
      await confirm()
    }
    await sent
    // In the second round nobody presses a button, so media that still play show that no other tip
    // has paused them.
    expect(media.isPlaying).toBe(true)
  }
})
