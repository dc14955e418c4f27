/*
 * Checks which levels of a subject levelsOf refuses when learning goes in sequence.
 */
import { expect, test } from 'vitest'
import type { SubjectChapter } from '@/api/subject'
import { levelsOf } from './levels'

/**
 * Builds a level with one required section for each flag; finished ones get status 2.
 */
const level = (id: string, ...finished: boolean[]) =>
  ({
    learnSequence: 1,
    courseChapterSections: finished.map((isFinished, at) => ({
      resourceId: `${id}-${at}`,
      required: 1,
      progress: { finishStatus: isFinished ? 2 : 0 },
    })),
  }) as unknown as SubjectChapter

test('what lies in earlier levels locks one, never its own sections', () => {
  const levels = levelsOf({ learnSequence: 1 }, [
    level('first', true, true),
    level('second', false, false),
    level('third', false),
  ])
  // The first level is finished, so the second is open; its unfinished sections lock the third.
  expect(levels.map(({ refusal }) => Boolean(refusal))).toEqual([false, false, true])
})
