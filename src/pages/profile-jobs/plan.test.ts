/*
 * Checks the order rules of a position's plan on small plans built in memory, without a server.
 * The builders turn nested lists of sections into chapters c0, c1 and so on, which then go through
 * the opening checks and the choice of the next section. The expected results count statuses 2 and
 * 4 as finished, 0 and 1 as not.
 */
import { expect, test } from 'vitest'
import type { PositionChapter, PositionSection } from '@/api/position'
import { checkChapter, checkSection, firstOpenChapter, nextSection, type Plan } from './plan'

const course = (businessId: string, finishStatus: number, require: 0 | 1 = 1): PositionSection => ({
  businessId,
  businessType: 1,
  name: businessId,
  require,
  finishStatus,
})
/**
 * What is given as more is spread last into each chapter, so it can override the id and sections.
 */
const plan = (
  learnSequence: 0 | 1,
  chapters: PositionSection[][],
  more: Partial<PositionChapter> = {},
  lessonLocation = '',
): Plan => ({
  position: { positionId: 'p', name: 'p', learnSequence, lessonLocation },
  chapters: chapters.map((positionSections, index) => ({ id: `c${index}`, positionSections, ...more })),
})
const openChapters = (asked: Plan) => asked.chapters.map(chapter => checkChapter(asked, chapter))

test('a chapter in order opens when all that is required before it is finished', () => {
  const begun = course('b', 1)
  const sections = [
    [course('a', 2), begun],
    [course('optional', 0, 0)],
    [],
    [course('c', 0)],
    [course('d', 0)],
  ]
  expect(openChapters(plan(0, sections))).toEqual([true, true, true, true, true])
  // The first chapter has nothing before it; b, required and at status 1, holds back the four
  // after it.
  expect(openChapters(plan(1, sections))).toEqual([true, false, false, false, false])
  // The sections hold this same object, so the next plan sees the change without building the
  // lists again.
  begun.finishStatus = 4
  // Neither the optional section nor the empty chapter blocks, so c opens; c itself is unfinished
  // and closes only d.
  expect(openChapters(plan(1, sections))).toEqual([true, true, true, true, false])
})

test('a section in order opens when the required ones before it are finished', () => {
  const sections = [course('a', 2), course('b', 0), course('c', 0)]
  const openSections = (chapter: PositionChapter) =>
    sections.map(({ businessId }) => checkSection(businessId, chapter))
  expect(openSections({ id: '', positionSections: sections })).toEqual([true, true, true])
  // Only what stands before a section counts: b is open though unfinished, and closes c.
  expect(openSections({ id: '', positionSections: sections, learnSequence: 1 })).toEqual([true, true, false])
})

test('the member goes on where they stopped, else with what is required, and only where they may', () => {
  const sections = [[course('done', 2), course('spare', 0, 0), course('due', 0)], [course('later', 0)]]
  const next = (asked: Plan) => nextSection(asked)?.section.businessId
  expect(next(plan(1, sections))).toBe('due')
  expect(next(plan(1, sections, {}, 'spare'))).toBe('spare')
  // The chapter of "later" is still closed by "due", so the last opened section is passed over and
  // the required one is taken.
  expect(next(plan(1, sections, {}, 'later'))).toBe('due')
  expect(next(plan(0, sections, {}, 'later'))).toBe('later')
  expect(next(plan(0, [[course('done', 4)]]))).toBeUndefined()
})

test('the chapter of the last section stands open', () => {
  const sections = [[course('a', 0)], [course('b', 0)]]
  const opened = ['', 'b', 'gone'].map(last => firstOpenChapter(plan(0, sections, {}, last))?.id)
  // An id that is in no chapter opens none, rather than falling back to the first.
  expect(opened).toEqual(['c0', 'c1', undefined])
})
