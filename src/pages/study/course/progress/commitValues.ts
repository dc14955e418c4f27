import type { AccessWay } from '@/api/courseStudy'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { isIOS } from '@/commons/utils/env'
import type { StudyMode } from '../studyMode'

/** Without a phone shell the client runs in a browser, whatever the system is. */
export const accessWay = (): AccessWay => (hasShell() ? (isIOS ? 3 : 2) : 1)

/** Learned intervals decide: the company's switch is the number 1, and a text does not count. */
export const usesNewRule = (mode?: StudyMode) =>
  !mode?.frompage && rootVm.$store.state.persistence.courseRule.processRule?.ruleSwitch === 1
