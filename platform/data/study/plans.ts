/*
 * Builds study plans for positions: chapters whose sections point to courses, subjects, an exam
 * and homework by id and name. Two positions have fixed plans, made once when the module loads.
 * For another position, planOf puts a new plan together on each call, from the id and its place in
 * the list of positions. Both ways go through plan, which numbers the chapters and turns the
 * wished order into learnSequence flags.
 */
import type { PositionChapter, PositionSection } from '../../../src/api/position'
import { positions } from '../account/personnel'
import { exams } from '../exams'
import { spread } from '../items'
import { positionTask } from '../messages/homework'
import { courseItems } from './courseItems'
import { subjects } from './subjects'

export type PlannedSection = Pick<PositionSection, 'businessId' | 'businessType' | 'name' | 'require'>
type PlannedChapter = Required<Pick<PositionChapter, 'id' | 'name' | 'learnSequence'>> & {
  sections: PlannedSection[]
}
export interface PositionPlan {
  learnSequence: 0 | 1
  chapters: PlannedChapter[]
}

/**
 * Counts from one: course(17, 1) takes courseItems[16].
 */
const course = (number: number, require: 0 | 1): PlannedSection => {
  const { id, name } = courseItems[number - 1]!
  return { businessType: 1, businessId: id, name, require }
}
/**
 * Counts from zero, unlike course: subject(16) takes the seventeenth subject.
 */
const subject = (number: number): PlannedSection => {
  const { id, name } = subjects[number]!
  return { businessType: 2, businessId: id, name, require: 0 }
}
const homework: PlannedSection = {
  businessType: 3,
  businessId: positionTask.id,
  name: positionTask.name,
  require: 1,
}
const exam: PlannedSection = { businessType: 4, businessId: exams[7]!.id, name: exams[7]!.name, require: 1 }

/**
 * sectionsOf is the index of the one chapter whose sections have an order, so 2 means the third.
 * There are three chapter names; a fourth chapter would get none.
 */
const plan = (
  positionId: string,
  inOrder: { chapters?: boolean; sectionsOf?: number },
  ...chapters: PlannedSection[][]
): PositionPlan => ({
  learnSequence: inOrder.chapters ? 1 : 0,
  chapters: chapters.map((sections, index) => ({
    id: `${positionId}-chapter-${index + 1}`,
    name: ['认识岗位', '核心能力', '持续提升'][index]!,
    learnSequence: inOrder.sectionsOf === index ? 1 : 0,
    sections,
  })),
})

/** The first member has begun this one. Its last chapter is long, and its sections have an order. */
const firstPlan = plan(
  'position-1',
  { chapters: true, sectionsOf: 2 },
  [course(17, 1), course(19, 1), course(31, 0)],
  [course(22, 1), course(23, 1), exam, course(28, 0)],
  [
    course(35, 1),
    homework,
    subject(16),
    ...[21, 24, 25, 29, 41, 42, 44, 46, 49, 57].map(number => course(number, 0)),
  ],
)

/** He has finished this one. */
const finishedPlan = plan('position-3', {}, [course(43, 1)], [course(52, 1), course(56, 0)], [course(19, 1)])

/** What a position asks for. Every second one orders its chapters, every third one the sections of its core. */
export function planOf(positionId: string): PositionPlan {
  if (positionId === 'position-1') return firstPlan
  if (positionId === 'position-3') return finishedPlan
  // An unknown id gives -1, which fails both tests below: that plan has no order at all.
  const place = positions.findIndex(({ id }) => id === positionId)
  // Steps of 7 stay below 56 over the six turns, so no course comes twice. From 40, the numbers
  // are 41, 48, 55, 6, 13 and 20.
  const some = (turn: number, require: 0 | 1) =>
    course(((spread(positionId, 0, 50) + turn * 7) % 56) + 1, require)
  return plan(
    positionId,
    { chapters: place % 2 === 1, sectionsOf: place % 3 ? undefined : 1 },
    [some(0, 1), some(1, 1)],
    [some(2, 1), some(3, 1), some(4, 0)],
    [some(5, 1), subject(spread(`${positionId} subject`, 9, 20)), exam],
  )
}
