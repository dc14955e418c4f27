import { reactive } from 'vue'
import type { CourseSection } from '@/api/courseStudy'
import { rootVm } from '@/commons/rootView'

/** What a video tells those who check who studies. */
export interface SupervisedSection {
  start(): Promise<void>
  /** It plays, and stands at that second. */
  tick(second: number): void
  /** What an ordinary commit says beside it: `studyTime` adds up within a study log. */
  report(study: { lessonLocation: number; studyTime: number }): void
  end(): Promise<void>
}

/**
 * How a visit of a course studies. The course's page owns the record and may change it while a section plays; every view
 * and every page that a section opens goes by it.
 */
export interface StudyMode {
  /** Takes a video section under supervision, where somebody checks who studies. */
  supervise?: (section: CourseSection) => SupervisedSection
  /** The course is only looked at: nothing registers, logs or commits, and nothing is locked. */
  preview: boolean
  /** The page around the section, where that is not the study page: the company's newer completion rule is off there. */
  frompage: string
  /** Somebody checks who studies. The speed stays as it is. */
  isSupervise: boolean
  needDisableProgressBar: boolean
  /** The player tells its position each second, by which checks fall due. */
  needTriggerSupervise: boolean
}

/** Ordinary study, but for the given differences. */
export const studyMode = (differences: Partial<StudyMode> = {}): StudyMode =>
  reactive({
    preview: false,
    frompage: '',
    isSupervise: false,
    needDisableProgressBar: false,
    needTriggerSupervise: false,
    ...differences,
  })

/** What a member watches on trial counts as little as what is only looked at. */
export const studyCounts = ({ preview }: StudyMode) =>
  !preview && !rootVm.$store.state.study.trialWatchInfo.isCanPreview
