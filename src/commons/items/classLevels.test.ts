/*
 * Feeds progress records to `userLevel` and `requirementRows`, and checks the reached level and
 * the percentage towards the next one. The table covers both ways of grading, by chapters (2) and
 * by requirements (3), with their empty cases.
 */
import { expect, test } from 'vitest'
import type { ClassInfo } from '@/api/training'
import { requirementRows, userLevel, type ProcessStudy } from './classLevels'

/**
 * `progressFlag` 1 has only the standard level, 2 adds the excellent one, and any other value
 * gives level -1.
 */
const chapters = (progressFlag: number, chapterNum: number, excellentChapterNum = 0, chapterAllNum = 4) => ({
  progressFlag,
  chapterNum,
  excellentChapterNum,
  chapterAllNum,
})

// Requirements weigh equally, and demands of 0 are left out: 2 of 4 courses and 10 of 10 hours
// give (0.5 + 1) / 2 = 75.00. Counting `chooseNum: 0` as a third would give 50.00.
test.each<[string, number, ProcessStudy, number, string]>([
  ['three chapters of four', 2, chapters(1, 3), 0, '75.00'],
  ['all, where only the standard counts', 2, chapters(1, 4), 1, '100.00'],
  ['all, one of them excellent', 2, chapters(2, 4, 1), 1, '25.00'],
  ['all excellent', 2, chapters(2, 4, 4), 2, '100.00'],
  ['a class without chapters', 2, chapters(1, 0, 0, 0), 0, '0.00'],
  ['a class that grades nothing', 2, chapters(0, 4), -1, '0'],
  [
    'half of the courses and all of the hours',
    3,
    {
      upgradeRequirement: [{ assessment: 1, mustNum: 4, chooseNum: 0, mustCourseHour: 10 }],
      mustNum: 2,
      mustCourseHour: 10,
    },
    0,
    '75.00',
  ],
  [
    'a met standard without another level',
    3,
    { upgradeRequirement: [{ assessment: 1, mustNum: 1 }], mustNum: 3 },
    1,
    '100.00',
  ],
  [
    'the standard, and half of the excellent level',
    3,
    {
      upgradeRequirement: [
        { assessment: 1, mustNum: 1 },
        { assessment: 2, mustNum: 4 },
      ],
      mustNum: 2,
    },
    1,
    '50.00',
  ],
  ['a level that asks for nothing', 3, { upgradeRequirement: [{ assessment: 1, mustNum: 0 }] }, 0, '0.00'],
  ['no levels', 3, { upgradeRequirement: [] }, -1, '0'],
])('%s', (_name, assessmentType, progress, level, percent) => {
  // `toMatchObject` leaves `hasExcellent` unchecked.
  expect(userLevel({ assessmentType } as ClassInfo, progress)).toMatchObject({ level, percent })
})

test('demands of 0 are none', () => {
  const rows = requirementRows({
    upgradeRequirement: [{ assessment: 1, mustNum: 4, chooseNum: 0 }],
    mustNum: 1,
  })
  expect(rows).toEqual([[{ item: 'mustNum', requireNum: 4, achieved: 1, percent: 0.25 }]])
})
