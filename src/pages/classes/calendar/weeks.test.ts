/*
 * Checks that the calendar consists of whole weeks, that no date in it comes twice, and which day
 * it opens at.
 */
import { expect, test } from 'vitest'
import { defaultDay, weeksOf } from './weeks'

/**
 * A text with a time but no offset is read as local time, which is also how days are named.
 */
const time = (text: string) => new Date(text).getTime()
const names = (weeks: ReturnType<typeof weeksOf>) => weeks.map(week => [week[0]!.name, week[6]!.name])

test('a class from Wednesday to the Tuesday after covers both whole weeks', () => {
  const weeks = weeksOf(time('2026-03-04T09:00'), time('2026-03-10T18:00'), ['2026-03-05'])
  expect(names(weeks)).toEqual([
    ['2026-03-01', '2026-03-07'],
    ['2026-03-08', '2026-03-14'],
  ])
  expect(weeks.flat().filter(({ on }) => on)).toEqual([{ name: '2026-03-05', on: true }])
})

test.each(['00:00', '00:00:01', '23:59:59'])('each day has its own date, also at %s', clock => {
  // From March to November many zones change their clocks twice. Steps of 24 hours could then name
  // a day twice, which the size of the set would show.
  const weeks = weeksOf(time(`2026-03-28T${clock}`), time(`2026-11-02T${clock}`), [])
  const days = weeks.flat().map(({ name }) => name)
  expect([days[0], days.at(-1), new Set(days).size]).toEqual(['2026-03-22', '2026-11-07', days.length])
})

const days = ['2026-03-05', '2026-03-12', '2026-03-20']
// In turn: during the class, before it and after it. The first gives today although nothing is on.
test.each([
  ['2026-03-08', '2026-03-08'],
  ['2026-02-01', '2026-03-05'],
  ['2026-04-01', '2026-03-20'],
])('on %s the calendar opens at %s', (today, expected) => {
  const period = { startTime: time('2026-03-04T09:00'), endTime: time('2026-03-21T18:00') }
  expect(defaultDay(period, days, time(`${today}T00:05`))).toBe(expected)
})
