import {
  positionAPI,
  type PositionBasicInfo,
  type PositionChapter,
  type PositionSection,
} from '@/api/position'
import { read } from '@/commons/http/client'
import { isFinished } from '@/commons/study/finished'
import { t } from '@/commons/texts/i18n'

/** What a position asks for, and how far the member is in it. */
export interface Plan {
  position: PositionBasicInfo
  chapters: PositionChapter[]
}

/** The plan of the member's own position, or of another one. */
export async function readPlan(positionId?: string): Promise<Plan> {
  const [position, chapters] = await Promise.all([
    read(positionAPI.basicInfo, positionId ? { positionId } : {}),
    read(
      positionAPI.chapterSectionInfo,
      positionId ? { devPositionFlag: 1, positionId } : { devPositionFlag: 0 },
    ),
  ])
  const named = (chapter: PositionChapter, index: number) => ({
    ...chapter,
    name: chapter.name || t('lkh.client.study.chapter', [index + 1]),
  })
  return { position, chapters: (chapters || []).map(named) }
}

const sectionsOf = ({ positionSections }: PositionChapter) => positionSections ?? []
const blocks = (section: PositionSection) => section.require === 1 && !isFinished(section)

/** Where chapters have an order, all that is required before has to be finished. */
export function checkChapter({ position, chapters }: Plan, chapter: PositionChapter): boolean {
  if (!position.learnSequence) return true
  const place = chapters.findIndex(({ id }) => id === chapter.id)
  return !chapters.slice(0, place).flatMap(sectionsOf).some(blocks)
}

/** The same for the sections of a chapter. */
export function checkSection(sectionId: string, chapter: PositionChapter): boolean {
  if (!chapter.learnSequence) return true
  const sections = sectionsOf(chapter)
  const place = sections.findIndex(({ businessId }) => businessId === sectionId)
  return !sections.slice(0, place).some(blocks)
}

/** The section with which the member goes on: what they opened last, else what is required next. */
export function nextSection(plan: Plan): { section: PositionSection; chapter: PositionChapter } | undefined {
  const open = plan.chapters
    .filter(chapter => checkChapter(plan, chapter))
    .flatMap(chapter => sectionsOf(chapter).map(section => ({ section, chapter })))
    .filter(({ section, chapter }) => !isFinished(section) && checkSection(section.businessId, chapter))
  return (
    open.find(({ section }) => section.businessId === plan.position.lessonLocation) ??
    open.find(({ section }) => section.require) ??
    open[0]
  )
}

/** The chapter that stands open at first. A last section that has left the plan opens none. */
export const firstOpenChapter = ({ position: { lessonLocation }, chapters }: Plan) =>
  lessonLocation
    ? chapters.find(chapter => sectionsOf(chapter).some(({ businessId }) => businessId === lessonLocation))
    : chapters[0]
