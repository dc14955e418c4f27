/*
 * Creates the platform on several awkward dates and checks that its demo data still makes sense.
 * It walks through all the data for past events dated in the future and for names tied to a
 * season, then compares starts, study times and registrations directly.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => void vi.useRealTimers())

type Field = [place: string, name: string, value: unknown]

/** Every field that the platform holds at its start, with the record that it belongs to. */
function* fieldsOf(holder: unknown, place = ''): Generator<Field> {
  if (typeof holder !== 'object' || !holder) return
  // `Object.entries` finds nothing in a Map, so a Map is iterated itself.
  const fields: Iterable<[unknown, unknown]> = holder instanceof Map ? holder : Object.entries(holder)
  for (const [name, value] of fields) {
    yield [place, String(name), value]
    yield* fieldsOf(value, `${place} ${String(name)}`)
  }
}

const happened =
  /^(time|(create|publish|release|shelve|shelf|submit|issue|commit|audit|pay)Time|studiedAt|arrivedAt|savedAt|endedAt|returned)$/
/** Names of things that stay, whatever day it is. */
const named = /^(name|subject|title|className)$/
const ofOneSeason =
  /20\d\d ?年|[春夏秋冬]季|[上下]半年|[本下]?周[一二三四五六日]|今[年晚]|去年|元旦|年底|年终/
const halfHour = 30 * 60_000

test.each([
  ['on a Friday', '2026-12-25T16:40'],
  ['right after midnight, on the first day of a year', '2027-01-01T00:05'],
  ['right before midnight, on a Sunday', '2027-01-31T23:57'],
  ['on a leap day, at noon', '2028-02-29T12:00'],
  ['on a summer morning', '2026-08-12T06:40'],
])('the demo company fits its day %s', async (_, time) => {
  // Only `Date` is faked, so real timers keep working during the awaited import.
  vi.useFakeTimers({ now: new Date(time), toFake: ['Date'] })
  // Some data is computed when its module loads. The clock must be set and the module cache
  // emptied before the import, or a case would reuse data from an earlier date.
  vi.resetModules()
  const { createPlatform } = await import('..')
  const { data } = createPlatform()
  const now = Date.now()
  const fields = [...fieldsOf(data)]
  const telling = (wrong: (field: Field) => boolean) =>
    fields.filter(wrong).map(([place, name, value]) => `${place} ${name}: ${String(value)}`)

  // Values that aren't numbers become NaN, which compares as false and passes.
  expect(telling(([, name, value]) => happened.test(name) && Number(value) > now)).toEqual([])
  expect(telling(([, name, value]) => named.test(name) && ofOneSeason.test(String(value)))).toEqual([])

  const { exams, surveys, lives, study } = data
  const starts = [
    ...exams.exams.all().map(({ startsIn }) => exams.began + startsIn),
    ...surveys.table.all().map(({ startsIn }) => surveys.began + startsIn),
    ...lives.table.all().map(({ startTime }) => startTime),
    ...study.tasks.all().map(({ startTime = 0 }) => startTime),
  ]
  expect(starts.filter(start => start % halfHour)).toEqual([])

  // What members reached in a course took as long as their days tell.
  const sums = (rows: { memberId: string; courseId: string; seconds: number }[]) => {
    const found = new Map<string, number>()
    for (const { memberId, courseId, seconds } of rows)
      found.set(`${memberId} ${courseId}`, (found.get(`${memberId} ${courseId}`) ?? 0) + seconds)
    return found
  }
  const reached = study.progress.all().map(one => ({ ...one, seconds: one.studyTotalTime }))
  // Progress without any seconds is left out, because its zero sum would be an extra key that the
  // days don't have.
  expect(sums(study.days.all())).toEqual(sums(reached.filter(({ seconds }) => seconds)))
  for (const { courseId, time: begun } of study.registrations.all())
    expect(study.courses.require(courseId).shelveTime).toBeLessThan(begun)
})
