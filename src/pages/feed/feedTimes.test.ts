/*
 * Checks the Chinese wording of `countDown` and `publishDate` against the real clock.
 */
import { expect, test } from 'vitest'
import { useLanguage } from '@/commons/texts/i18n'
import { countDown, publishDate } from './feedTimes'

const minute = 60_000
/**
 * The extra half second covers the time until `countDown` reads the clock, so 90 minutes do not
 * shrink to just under.
 */
const left = (cateid: string, field: string, minutes: number, more: object = {}) =>
  countDown({ id: '1', itemid: '1', cateid, [field]: Date.now() + minutes * minute + 500, ...more })

test('an item says what is left until its deadline', async () => {
  await useLanguage('zh_cn')
  expect(left('3', 'startTime', 90)).toBe('1小时后开播')
  expect(left('3', 'startTime', 30 * 60)).toBe('1天后开播')
  // 0.3 minutes round down to 0, which is shown as 1.
  expect(left('3', 'startTime', 0.3, { status: 1 })).toBe('1分钟后开始')
  expect(left('6', 'applicantEndTime', -5)).toBe('报名已截止')
  expect(left('3', 'startTime', -5)).toBe('已结束')
  // Category 1 names no deadline, so the field is never read.
  expect(left('1', 'startTime', 5)).toBe('')
})

test('and how long ago it was published', async () => {
  await useLanguage('zh_cn')
  expect(publishDate(Date.now() - 5 * minute)).toBe('5分钟前')
  expect(publishDate(Date.now() - 185 * minute)).toBe('3小时前')
  expect(publishDate(Date.parse('2020-03-02T12:00:00'))).toBe('2020-03-02发布')
  expect(publishDate()).toBe('')
})
