import type { ProcessRule } from '@/store/persistence'

/** May the member change the speed? A section's own word stands before the company's. Only the number 1 is on. */
export function maySpeedUp(rule: ProcessRule = {}, sectionSpeed?: number | string): boolean {
  if (rule.ruleSwitch !== 1) return Number(rule.TIME_PLAY) !== 0
  if (rule.aloneSpeedSwitch === 1 && Number(sectionSpeed) === 1) return true
  if (rule.aloneSpeedSwitch === 1 && Number(sectionSpeed) === 2) return false
  return rule.playSpeedSwitch === 1
}
