import { reactive } from 'vue'
import { rootVm } from '@/commons/rootView'

/**
 * How a visit of a course studies. The course's page owns the record and may change it while a section plays; every view
 * and every page that a section opens goes by it.
 */
export interface StudyMode {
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
