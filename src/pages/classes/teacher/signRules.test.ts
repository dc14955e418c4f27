/*
 * Checks the messages for a faulty sign-in, one change to a good form at a time.
 */
import { expect, test } from 'vitest'
import { useLanguage } from '@/commons/texts/i18n'
import { wrongWith } from './signRules'

const classTimes = { startTime: 100, endTime: 200 }
/**
 * The times lie one step within those of the class, so moving either by one reaches a limit that
 * is refused.
 */
const good = { name: '签到', place: '', startTime: 101, endTime: 199 }

test.each([
  ['a good one', {}, undefined],
  ['a name of 100 letters', { name: '字'.repeat(100) }, undefined],
  [
    'a longer one, whatever else is wrong',
    { name: '字'.repeat(101), endTime: 1 },
    '请输入签到名称，字数上限100',
  ],
  ['no name', { name: ' ' }, '请输入签到名称，字数上限100'],
  ['a long place', { place: '字'.repeat(101) }, '签到地点最多100字'],
  ['no time between start and end', { startTime: 150, endTime: 150 }, '结束时间需晚于开始时间'],
  ['a missing time', { startTime: NaN }, '结束时间需晚于开始时间'],
  ['an end with the class', { endTime: 200 }, '结束时间需早于班级结束时间'],
  ['a start with the class', { startTime: 100 }, '开始时间需晚于班级开始时间'],
])('%s', async (_name, change, message) => {
  // Messages are compared as Chinese texts, so that language has to be loaded first.
  await useLanguage('zh_cn')
  expect(wrongWith({ ...good, ...change }, classTimes)?.message).toBe(message)
})
