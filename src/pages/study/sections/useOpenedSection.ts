import { useRoute } from 'vue-router'
import type { CourseSection } from '@/api/courseStudy'
import { changeHandedOver, handedOver } from '@/commons/items/handOver'
import { useDocumentStudy } from '../course/progress/documentStudy'
import type { StudyMode } from '../course/studyMode'

/** What a section hands to the page that it opens: so it goes on counting after a reload. */
export type SectionHandOver = {
  title: string
  section: CourseSection
  mode: StudyMode
}

/**
 * The section that a page was opened for, and its study: `start` when the document can be seen. Pages that are opened for
 * something else have neither, and count nothing.
 */
export function useOpenedSection(page?: () => number | undefined) {
  const { section, mode } = handedOver<SectionHandOver>()
  const counts = useRoute().query.needCommitProgress === 'true'
  const study = section && mode && counts ? useDocumentStudy({ section, mode, page }) : undefined
  return {
    section,
    mode,
    start: (isBeside?: boolean) => void study?.start(isBeside),
    /** The member has reached another page. The server hears of it, and a reload finds it. */
    turned(lessonLocation: number) {
      if (!section) return
      changeHandedOver<SectionHandOver>({ section: { ...section, lessonLocation } })
      void study?.commit()
    },
  }
}
