import { subjectSectionTypes, type SubjectSection } from '@/api/subject'
import { statusLabel } from '@/store/study/labels'

/** How far a section is, as its row tells it: `state` 1 under way, 3 finished. */
export interface SectionLook {
  text: string
  state: number
}

const { task, exam, course, survey, assessment, link } = subjectSectionTypes

const courseStates: Record<number, number> = { 0: 2, 3: 2, 6: 2, 1: 1, 5: 1, 7: 1, 2: 3, 4: 3 }
const otherStates: Record<number, number> = { 1: 1, 2: 3, 5: 2, 6: 2 }

function lookOf({ sectionType, progress }: SubjectSection): SectionLook | undefined {
  if (!progress) return undefined
  const finishStatus = progress.finishStatus ?? 0
  const text = statusLabel({ sectionType: progress.sectionType ?? sectionType, finishStatus } as never)
  const states = progress.sectionType === course ? courseStates : otherStates
  return text ? { text, state: states[finishStatus] ?? 0 } : undefined
}

/** Courses, exams and homework tell how far they are. */
export const ownLook = (section: SubjectSection) =>
  [course, exam, task].includes(section.sectionType as never) ? lookOf(section) : undefined

/** On the resource platform the others do too, once they have begun. */
export function resourceLook(section: SubjectSection): SectionLook | undefined {
  if (!section.progress?.finishStatus) return undefined
  if (section.sectionType === task) {
    const look = lookOf(section)
    return look && { ...look, state: 3 }
  }
  return [exam, course, survey, assessment, link].includes(section.sectionType as never)
    ? lookOf(section)
    : undefined
}
