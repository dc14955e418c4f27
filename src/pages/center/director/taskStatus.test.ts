/*
 * Checks what addTaskStatus derives from a stored task: the state of the task, the member's
 * standing, whether a reminder is offered, and the scores of exams. Times are set relative to the
 * present or to 1, long past, as the code reads the real clock.
 */
import { expect, test } from 'vitest'
import type { DirectorTask } from '@/api/team'
import { addTaskStatus } from './taskStatus'

const hour = 3_600_000
/**
 * The translator gives back its key, so texts can be compared without any language.
 */
const view = (businessType: number, fields: Partial<DirectorTask>) =>
  addTaskStatus({ id: '', businessId: '', name: '', status: 0, businessType, ...fields }, key => key)

// The last three columns are the expected codes and the reminder button. The two rows with a
// window the wrong way round differ on purpose: a subject looks at its start first and gets 0, a
// live looks at its end first and gets 2.
test.each<[string, number, Partial<DirectorTask>, task: number, member: number, canRemind: boolean]>([
  ['a withdrawn course', 1, { status: 3, startTime: Date.now() + hour }, 3, 0, true],
  ['a package with the same number', 8, { status: 3, outerStatus: 1 }, 1, 1, true],
  ['a package of the company', 13, { outerStatus: 2 }, 1, 2, true],
  ['a finished course', 1, { finishStatus: 2 }, 1, 2, false],
  ['a course without an end', 1, { startTime: 1, finishStatus: 1 }, 1, 1, true],
  ['a course that is over', 1, { endTime: 1, finishStatus: 1 }, 2, 1, false],
  ['a window the wrong way round', 2, { startTime: Date.now() + hour, endTime: 1 }, 0, 0, false],
  ['the same of a live', 6, { startTime: Date.now() + hour, endTime: 1, outerStatus: 1 }, 2, 1, false],
  ['a live to come', 12, { startTime: Date.now() + hour, outerStatus: 4 }, 0, 4, true],
  ['an exam under way', 3, { status: 5, showStatus: 3 }, 5, 3, true],
  ['an exam that waits to be marked', 3, { status: 5, showStatus: 4 }, 5, 4, false],
  ['a survey', 4, { status: 0, researchQuestionary: { status: 3 } }, 3, 0, true],
  ['an answered survey', 4, { status: 1, researchQuestionary: { status: 3 } }, 3, 1, false],
  ['a running class', 5, { status: 5, outerStatus: 0 }, 5, 0, true],
  ['an assessment', 9, { status: 1 }, 1, 1, false],
])('%s', (_, type, fields, ofTask, ofMember, canRemind) => {
  // Only codes and the button are compared here; texts and colours are not.
  const { taskStatusForFE, studentStatusForFE, buttonStatus } = view(type, fields)
  expect([taskStatusForFE.code, studentStatusForFE.code, buttonStatus.showCXbutton]).toEqual([
    ofTask,
    ofMember,
    canRemind,
  ])
})

// Stored numbers are hundredths: 750 reads 7.5, 4550 reads "45.5". Only the fields named in a row
// are compared.
test.each<[string, Partial<DirectorTask>, object]>([
  ['passed', { showStatus: 5, examRegist: { credit: 750 } }, { gotCredit: 7.5, gotScore: '-' }],
  [
    'failed',
    { showStatus: 6, examRegist: { credit: 0, topScore: 4550 } },
    { gotCredit: '-', gotScore: '45.5' },
  ],
  [
    'never taken',
    { showStatus: 2, passScore: 0 },
    { gotCredit: '-', totalScore: 'lkh.no', passScore: 'lkh.no' },
  ],
  [
    'with a paper',
    { showStatus: 2, passScore: 60, paperClass: { totalScore: 10_000 } },
    { totalScore: '100', passScore: 60 },
  ],
])('the scores of an exam %s', (_, fields, scores) =>
  expect(view(7, fields).scoreForFE).toMatchObject(scores),
)
