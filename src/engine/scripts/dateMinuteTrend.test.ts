/*
 * Holds `dateMinuteTrend` to a clock that stands still, in its plain form and in style 1 with a
 * Chinese and an English kit.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useLanguage } from '@/commons/texts/i18n'
import { dateMinuteTrend } from './dateMinuteTrend'

beforeEach(async () => {
  // The word for today comes from the texts, so their language must be loaded first.
  await useLanguage('zh_cn')
  // Months count from 0: this is 1 May 2026. Yesterday thus lies in another month, and is expected
  // as "4-30".
  vi.useFakeTimers({ now: new Date(2026, 4, 1, 9, 30) })
})
afterEach(() => vi.useRealTimers())

const kit = (lang: string) => (window.i18nSdkIns = { lang } as never)

test.each([
  [new Date(2026, 4, 1, 8, 5).getTime(), '今天 08:05', '08:05', '08:05'],
  ['2026-04-30 10:05', '4-30 10:05', '4月30日 10:05', '4/30 10:05'],
  ['2026-03-02 07:00', '3-2 07:00', '3月2日 07:00', '3/2 07:00'],
  ['2026-06-01 07:00', '6-1 07:00', '6月1日 07:00', '6/1 07:00'],
  ['2026-05-02 07:00', '5-2 07:00', '5月2日 07:00', '5/2 07:00'],
  ['2025-03-02 07:00', '2025-03-02 07:00', '2025年3月2日 07:00', '2025/3/2 07:00'],
  ['', '', '', ''],
])('%s is written "%s", "%s" or "%s"', (time, plain, chinese, other) => {
  expect(dateMinuteTrend(time)).toBe(plain)
  kit('zh_cn')
  expect(dateMinuteTrend(time, 1)).toBe(chinese)
  kit('en')
  expect(dateMinuteTrend(time, 1)).toBe(other)
})
