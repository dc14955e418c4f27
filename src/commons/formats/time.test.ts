/*
 * Checks the texts and numbers that the time functions make from moments and durations. Before
 * each test the Chinese texts are set and the clock is frozen at noon on 1 March 2024, so words
 * such as "yesterday" have one right answer. Real timers return afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { speak } from '../texts/i18n'
import * as time from './time'

/**
 * The day words with a trailing space stand before a time of day, those without one stand alone.
 */
const texts = {
  'lkh.no': '无',
  'lkh.1074070': '今天 ',
  'lkh.1074069': '昨天 ',
  'lkh.105241': '小时',
  'lkh.105080': '分钟',
  'lkh.199418': '未知',
  'lkh.1074071': '过长',
  'lkh.105134': '天',
  'lkh.105087': '年',
  'lkh.105148': '月',
  'lkh.105213': '日',
  'lkh.203098': '天前',
  'lkh.186635': '昨天',
  'lkh.186634': '今天',
  'lkh.213530981343301632': '明天',
  'lkh.213531056207433728': '后天',
  'lkh.213531142643650560': '天后',
}

beforeEach(() => {
  speak('zh_cn', texts)
  vi.useFakeTimers()
  // Months count from 0, so this is 1 March; in a leap year, yesterday is then 29 February.
  vi.setSystemTime(new Date(2024, 2, 1, 12, 0, 0))
})
afterEach(() => vi.useRealTimers())

// Only today and yesterday have a word here: tomorrow is written as a date.
it.each([
  ['2024-03-01 09:05', '今天 09:05', '今天 09:05:00'],
  ['2024-02-29 06:00', '昨天 06:00', '昨天 06:00:00'],
  ['2024-02-28 09:05', '2-28 09:05', '02-28 09:05:00'],
  ['2024-03-02 09:05', '3-2 09:05', '03-02 09:05:00'],
  ['2024-07-02 09:05', '7-2 09:05', '07-02 09:05:00'],
  ['2023-12-31 09:05', '2023-12-31 09:05', '2023-12-31 09:05:00'],
  ['', '', ''],
])('%s relative to today', (text, toMinute, toSecond) => {
  expect(time.dateMinuteTrend(text)).toBe(toMinute)
  expect(time.dataTransformToChinese(text)).toBe(toSecond)
})

it('writes dates', () => {
  const at = new Date(2024, 2, 5, 10, 7, 30).getTime()
  expect(time.date(at)).toBe('2024-03-05')
  expect(time.dateTime(String(at))).toBe('2024-03-05 10:07:30')
  expect(time.dateMinute('2024-03-05 10:07', true)).toBe('2024.03.05 10:07')
  // 0 counts as no time, not as 1970.
  expect(time.dateMinute(0)).toBe('')
  expect(time.yearMonthDay(at)).toBe('2024年3月5日')
  speak('es', {})
  expect(time.yearMonthDay(at)).toBe('5 de marzo de 2024')
  speak('zh_cn', texts)
  expect(time.getSomeMonthDayCount(2024, 2)).toBe(29)
})

it.each([
  [-3, '3天前'],
  [-2, '2天前'],
  [-1, '昨天'],
  [0, '今天'],
  [1, '明天'],
  [2, '后天'],
  [3, '3天后'],
])('names the day %i', (days, name) => {
  // One minute before midnight: calendar days count, not spans of 24 hours, so -1 is yesterday
  // although just about 12 hours ago.
  const day = new Date(2024, 2, 1 + days, 23, 59)
  expect(time.getDayName(day)).toBe(name)
  expect(time.getDayName(day, true)).toBe(days)
})

// From 10,000 hours on, hours are cut to hundredths of ten thousand: 10,250 give 1.02. Two half
// hours carry over into 1 hour.
it.each([
  [[3723], '1小时2分钟', '1小时2分钟'],
  [[1800, 1800], '1小时0分钟', '1小时0分钟'],
  [[1500], '0小时25分钟', '25分钟'],
  [[36_000_000], '1万时0分钟', '1万时0分钟'],
  [[36_000_000 + 3600 * 250 + 1500], '1.02万时25分钟', '1.02万时25分钟'],
  [[-1], '未知', '未知'],
  [['x'], '未知', '未知'],
  [[Infinity], '过长', '过长'],
])('adds up %o seconds', (durations, text, short) => {
  expect(time.minuteTransformHour(...durations)).toBe(text)
  expect(time.minuteTransformHourNotNumber(...durations)).toBe(short)
})

it('counts very long durations in plain hours outside Chinese', () => {
  // Only the text for "day" differs: the short form depends on it being 天.
  speak('zh_cn', { ...texts, 'lkh.105134': 'd' })
  expect(time.minuteTransformHour(36_000_000 + 1800)).toBe('10000小时30分钟')
})

it('tells the time that is left', () => {
  const after = (seconds: number) => Date.now() + seconds * 1000
  // 90,061 seconds are 1501 whole minutes: 1440 for the day, 60 for the hour and 1 left.
  expect(time.diffBeforeByDate(after(90_061))).toEqual([1, 1, 1])
  expect(time.diffBeforeByDate(after(20))).toEqual([0, 0, 1])
  expect(time.diffBeforeByDate(after(-20))).toEqual([0, 0, 0])
  expect(time.countDownDateTime(after(86_400 + 3723))).toBe('1天01:02:03')
  expect(time.countDownDateTime(after(0))).toBe(0)
})

it('fills patterns', () => {
  const at = new Date(2024, 2, 5, 9, 7, 3)
  expect(time.formatTime(at, 'YYYY/YYYY MM.DD hh:mm')).toBe('2024/YYYY 03.05 09:07')
  expect(time.formatTime(0)).toBe('无')
  expect(time.dateFormat(at, 'Y-m-d H:i:s D Y')).toBe('2024-03-05 09:07:03 D 2024')
  expect(time.dateFormat()).toBe('2024.03.01')
})

it('runs one clock', () => {
  const seen: string[] = []
  const note = (html: string) => seen.push(html.replaceAll('<small>:</small>', ' '))
  time.NSTimer(note, { second: 30 }).start()
  // Making a second clock already stops the first, so its 31st second is never seen. This one
  // ticks from 3599 to 3600 seconds.
  const clock = time.NSTimer(note, { minute: 59, second: 59 })
  clock.start()
  vi.advanceTimersByTime(1000)
  clock.stop()
  vi.advanceTimersByTime(5000)
  // Goes back to 0, not to the 59:59 it was made with.
  clock.Reset()
  clock.start()
  vi.advanceTimersByTime(1000)
  clock.stop()
  expect(seen).toEqual(['01 00 00', '00 00 01'])
})

it.each([
  [0, '00:00'],
  [187.9, '03:07'],
  [3787, '01:03:07'],
])('%d seconds of media', (seconds, text) => expect(time.mediaTime(seconds)).toBe(text))

it.each([
  [0, '00:00'],
  [67_900, '01:07'],
  [6_000_000, '100:00'],
  [-1, '00:00'],
])('%i ms that were taken', (milliseconds, text) => expect(time.minutesAndSeconds(milliseconds)).toBe(text))
