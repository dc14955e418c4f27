/*
 * Checks the functions that decide whether a section may be opened, how much of it is asked for,
 * and which texts its row shows. Two small factories build sections and chapters, so each case
 * names only the fields that its result depends on. The results are compared with exact Chinese
 * texts, which is why the language is set before any test runs.
 */
import { beforeAll, describe, expect, test } from 'vitest'
import type { CourseChapter, CourseSection, FinishStatus } from '@/api/courseStudy'
import { tipsMap } from './tipsMap'
import { useLanguage } from '@/commons/texts/i18n'
import { progressLine, requiredValue, scoreText, sectionName, statusLabel, typeLabel } from './labels'
import { orderRefusal } from './order'

// The arrow function returns the result of `useLanguage`, so if that is a promise, the tests wait
// for it.
beforeAll(() => useLanguage('zh_cn'))

/**
 * `more` is spread last and wins over the defaults. The default type 6 is one that takes its share
 * from `videoCompletionRule`, as the tests of `requiredValue` show.
 */
const section = (more: Partial<CourseSection> = {}): CourseSection => ({
  id: 's',
  resourceId: 'r',
  chapterId: 'c',
  courseId: 'course',
  name: '',
  sectionType: 6,
  required: 1,
  ...more,
})

/** "2" a finished required section, "1" an unfinished one, "-" an unfinished one that is not required. */
const chapter = (id: string, sections: string, learnSequence = 1): CourseChapter => ({
  id,
  name: id,
  learnSequence,
  courseChapterSections: [...sections].map((mark, at) =>
    section({
      resourceId: `${id}${at}`,
      required: mark === '-' ? 0 : 1,
      finishStatus: (Number(mark) || 0) as FinishStatus,
    }),
  ),
})

// Each string in `marks` is a chapter and each character a section. The target "a2" is therefore
// the third section of the first chapter: with "110" two unfinished required sections precede it,
// and with "240" the statuses 2 and 4 both count as finished.
describe('order', () => {
  const { courseSectionStudyTips: bySection, courseChapterStudyTips: byChapter } = tipsMap
  test.each([
    ['the third waits for the first', 'a2', ['110'], {}, bySection],
    ['both before it are finished', 'a2', ['240'], {}, undefined],
    ['what is not required holds nothing back', 'a2', ['2-0'], {}, undefined],
    ['any order', 'a2', ['110'], { free: true }, undefined],
    [
      'the second chapter waits for the first',
      'b0',
      ['21', '0'],
      { addType: 2, learnSequence: 1 },
      byChapter,
    ],
    ['the first chapter is finished', 'b0', ['2-', '0'], { addType: 2, learnSequence: 1 }, undefined],
    ['a course without chapters has no order of chapters', 'b0', ['1', '0'], { learnSequence: 1 }, undefined],
  ] as const)('%s', (_, target, marks, { free, ...course }: any, refusal) => {
    // The letters "ab" give the chapters their ids, so a case can have at most two. `free` only
    // lifts the order within chapters; the order between chapters comes from the course's own
    // `learnSequence`.
    const chapters = marks.map((sections, at) => chapter('ab'[at]!, sections, free ? 0 : 1))
    const own = chapters.find(({ id }) => id === target[0])!
    // `toBe` compares with the very entry of `tipsMap`, and undefined means that the section may
    // be opened.
    expect(orderRefusal(course, chapters, own, { resourceId: target })).toBe(refusal)
  })
})

test('a section asks for its own share where the company lets it', () => {
  const rule = { videoCompletionRule: 90, courseCompletionRule: 30, sectionRuleSwitch: 1 }
  expect(requiredValue(section({ completedRule: 80 }), rule)).toBe(80)
  // A rule of -1 and a missing one both fall back to the company's value, here 90.
  expect(requiredValue(section({ completedRule: -1 }), rule)).toBe(90)
  expect(requiredValue(section({}), rule)).toBe(90)
  expect(requiredValue(section({ completedRule: 80 }), { ...rule, sectionRuleSwitch: 0 })).toBe(90)
  expect(requiredValue(section({ completedRule: -1, sectionType: 1 }), rule)).toBe(30)
  expect(requiredValue(section({ sectionType: 9 }), rule)).toBeUndefined()
})

test('the progress line tells length, share and what is asked for', () => {
  const rule = { videoCompletionRule: 90, courseCompletionRule: 30 }
  const video = { totalTime: 125, completedRate: 40 }
  // 125 seconds read as 2 minutes 5 seconds. The share of 40% is shown against 90% only until the
  // section is finished.
  expect(progressLine(section(video), rule)).toBe('2分钟5秒 ｜ 学习进度:40%,需达到90%')
  expect(progressLine(section({ ...video, finishStatus: 2 }), rule)).toBe('2分钟5秒')
  // Type 1 is measured in time instead of a share: 12 seconds studied of the 30 that
  // `courseCompletionRule` asks for.
  expect(progressLine(section({ sectionType: 1, studyTotalTime: 12 }), rule)).toBe(
    '已学时长:0分钟12秒,需达到0分钟30秒',
  )
  expect(progressLine(section({ sectionType: 3, isCloud: 2 }), rule, '2')).toBe('')
  expect(progressLine(section({ sectionType: 12 }), rule)).toBe('')
})

// Marks are kept in hundredths, so 8650 reads 86.5. A mark of 0 is still a result and is shown,
// unlike a missing one, and rule -1 replaces the number with a dash.
test.each([
  [8650, undefined, '86.5分'],
  [9000, undefined, '90分'],
  [0, undefined, '0分'],
  [9000, -1, '- 分'],
  [undefined, undefined, ''],
])('a mark of %s (rule %s) reads "%s"', (topScore, showAnswerRule, text) => {
  expect(scoreText({ topScore, showAnswerRule })).toBe(text)
})

test('labels follow the type', () => {
  expect(statusLabel({ sectionType: 9, finishStatus: 1 })).toBe('考试中')
  expect(statusLabel({ sectionType: 8, finishStatus: 6 })).toBe('未通过')
  expect(statusLabel({ sectionType: 6, finishStatus: 4 })).toBe('已完成')
  expect(statusLabel({ sectionType: 6 })).toBe('未开始')
  expect(typeLabel({ sectionType: 3, isCloud: 2 })).not.toBe(typeLabel({ sectionType: 3 }))
  // The extension is appended only if the name does not end with it yet.
  expect(sectionName({ name: '手册.pdf', fileType: 'pdf' })).toBe('手册.pdf')
  expect(sectionName({ name: '手册', fileType: 'pdf' })).toBe('手册.pdf')
})
