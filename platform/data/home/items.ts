/*
 * Turns the demo's courses, subjects, exams, lives, classes and surveys into the two shapes that
 * home blocks show: study items with a business type, and layout items with a data type and the
 * name of their counter. The lists are built once, when the module loads, and `layoutItems` picks
 * among them by block id.
 */
import type { LayoutItem, StudyItem } from '../../../src/api/home'
import { classes } from '../classes'
import { exams } from '../exams'
import type { DemoItem } from '../items'
import { lives } from '../lives'
import { courseItems } from '../study/courseItems'
import { subjects } from '../study/subjects'
import { surveys } from '../surveys'

/**
 * Takes the type first, so that the function it returns can go straight to `map`. Visits and
 * description are left behind.
 */
const asStudyItem =
  (businessType: 0 | 2) =>
  ({ id, name, coverPath }: DemoItem): StudyItem => ({ id, name, coverPath, businessType })

export const studyCourses = courseItems.map(asStudyItem(0))
export const studySubjects = subjects.map(asStudyItem(2))

/** `counter`: the field that tells how many took part. */
const asLayoutItem = (dataType: number, counter: string, item: DemoItem) => ({
  id: `chosen-${item.id}`,
  dataId: item.id,
  dataType,
  dataName: item.name,
  coverPath: item.coverPath,
  counter,
})

/**
 * The data types are 1 class, 2 live, 3 exam, 4 survey, 9 course and 10 subject, a numbering apart
 * from that of study items and adverts. An item missing at one of these places would make the
 * module fail on loading.
 */
const weekItems = [
  asLayoutItem(2, 'viewNumber', lives[0]!),
  asLayoutItem(3, 'joinPersonTime', exams[0]!),
  asLayoutItem(1, 'visits', classes[0]!),
  asLayoutItem(4, 'viewNumber', surveys[0]!),
  asLayoutItem(10, 'visits', subjects[0]!),
]

const trainingItems = [
  asLayoutItem(1, 'visits', classes[1]!),
  asLayoutItem(3, 'joinPersonTime', exams[2]!),
  asLayoutItem(9, 'visits', courseItems[15]!),
  asLayoutItem(2, 'viewNumber', lives[1]!),
]

/** Courses that play on the home page itself. */
const videoItems = courseItems.slice(1, 3).map(course => ({
  ...asLayoutItem(9, 'visits', course),
  desc: course.description,
}))

/** What layout blocks show that have a list of their own. */
const blockItems: Record<string, (LayoutItem & { counter: string })[]> = {
  'block-videos': videoItems,
  'make-training': trainingItems,
}

/**
 * Expects the plain id: `block-videos-en` is not a key, so it would get the week's items, like any
 * other id without a list.
 */
export const layoutItems = (block: string) => blockItems[block] ?? weekItems
