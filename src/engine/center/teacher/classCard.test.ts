/*
 * Checks the texts and figures of a class card against a fixed moment, so that no result depends
 * on the clock. `record` supplies a running class, and each case changes just the fields it is
 * about. Statistic lines are compared by the figures they contain, which leaves their labels free;
 * the time texts are compared whole, and for these the three texts given to `speak` are needed.
 */
import { expect, test } from 'vitest'
import type { ManagedClass } from '@/api/classTeacher'
import { speak } from '@/commons/texts/i18n'
import { classStatLines, classTimeText, classTodoMarks, percentText } from './classCard'

speak('zh_cn', {
  'lkh.216711530572550144': '已开始{0}天，',
  'lkh.216711719429476352': '已开始{0}小时{1}分钟，',
  'lkh.197062': '天后结束',
})

const day = 86_400_000
const now = 100 * day
const record = (changes: Partial<ManagedClass>): ManagedClass => ({
  id: 'class',
  className: '',
  status: 5,
  startTime: now - 3 * day,
  endTime: now + 2 * day,
  isRegister: 0,
  isReport: 2,
  ...changes,
})

// Each row holds a title, the changed fields, the most lines wanted and a part of each expected
// line. The running class has 18 of 3 × 12 = 36 completions, hence `50%`. An empty part matches
// any line, here the closing date.
test.each<[string, Partial<ManagedClass>, number, string[]]>([
  [
    'waits for its first day',
    {
      status: 4,
      studentTotalNum: 12,
      reportCount: 3,
      totalNeedSignNum: 12,
      totalNeedSubmitReportNum: 5,
      totalSubmitReportNum: 1,
    },
    2,
    ['3/12', '1/5'],
  ],
  [
    'runs',
    {
      finishActivityNum: 1,
      startActivityNum: 3,
      studentTotalNum: 12,
      studentFinishStartActivityNum: 18,
      processActivityNum: 2,
    },
    2,
    ['2', '50%'],
  ],
  ['is over', { status: 6, satisfaction: 9650 }, 2, ['96.5%']],
  ['is closed', { status: 7, closeItemTime: now, actualMoney: 12345 }, 3, ['', '123.45']],
  ['was withdrawn', { status: 8, studentTotalNum: 12 }, 2, []],
])('a class that %s says what matters', (_, changes, most, parts) => {
  const lines = classStatLines(record(changes), most)
  // Without the length check, surplus lines would go unnoticed.
  expect(lines).toHaveLength(parts.length)
  parts.forEach((part, place) => expect(lines[place]).toContain(part))
})

test('a share of nothing is none', () =>
  expect([percentText(3, 0), percentText(1, 3, 1)]).toEqual([0, '33.3']))

test('a running class tells how long it has run, and how long it will', () => {
  expect(classTimeText(record({}), now)).toBe('已开始3天，2天后结束')
  // 1,800,000 ms are 30 minutes, below a day, so the text changes to hours and minutes.
  expect(classTimeText(record({ startTime: now - 1_800_000 }), now)).toBe('已开始0小时30分钟，2天后结束')
  expect(classTimeText(record({ status: 7 }), now)).toBe('')
})

test('only what waits is marked', () => {
  expect(classTodoMarks(record({ processAttendanceNum: 2 })).map(({ type }) => type)).toEqual(['sign'])
  expect(classTodoMarks(record({}))).toEqual([])
})
