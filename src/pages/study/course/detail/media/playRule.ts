import { isPreview } from '@/commons/settings/preview'
import { rootVm } from '@/commons/rootView'
import type { CourseRule, ProcessRule } from '@/store/persistence'

/** The preview build shows courses of any company, under one rule. */
const previewRule: CourseRule = {
  processRule: {
    playSpeedSwitch: '1',
    TIME_PLAY: '1',
    VIDEO_PALY_THRESHOLD: '80',
    VIDEO_PROCESS_THRESHOLD: '80',
  },
  courseTime: {
    courseCompletionRules: '10',
    maximumLengthAvailable: '100',
    maximumCumulativeLearningDuration: '44',
  },
}

/** The rule by which a course's media play. */
export const playRule = (): CourseRule =>
  isPreview() ? previewRule : rootVm.$store.state.persistence.courseRule

/** May the member change the speed? A section's own word stands before the company's. Only the number 1 is on. */
export function maySpeedUp(rule: ProcessRule = {}, sectionSpeed?: number | string): boolean {
  if (rule.ruleSwitch !== 1) return Number(rule.TIME_PLAY) !== 0
  if (rule.aloneSpeedSwitch === 1 && Number(sectionSpeed) === 1) return true
  if (rule.aloneSpeedSwitch === 1 && Number(sectionSpeed) === 2) return false
  return rule.playSpeedSwitch === 1
}
