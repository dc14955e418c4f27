import { courseAPI } from '@/api/courseStudy'
import { paymentAPI } from '@/api/payments'
import { systemAPI } from '@/api/system'
import { askAhead } from '@/commons/http/ahead'
import { likelyMember } from '../login/memberSettings'
import { courseRuleKeys } from '../persistence'
import { guardKeys } from './guards'
import type { CourseSource } from './state'
import { pathWith } from '@/commons/http/pathWith'

/** Courses that are opened from a subject or plan have no price of their own. */
export const mayCost = ({ sourceId, type }: CourseSource) => !sourceId || Number(type) === 8

/** Prefetches the course and everything that is needed to open it. */
export function askForCourse(source: CourseSource) {
  const { company, department } = likelyMember()
  askAhead(pathWith(courseAPI.courseDetailUrl, { id: source.courseId }), { type: source.type })
  if (department) askAhead(systemAPI.getRuleForSocket, { keys: guardKeys, organizationId: department })
  if (mayCost(source)) askAhead(paymentAPI.goodsPrice, { id: source.courseId })
  askAhead(systemAPI.ruleConfig, { key: 'PREVENT_SCREENSHOT_CONFIG', organizationId: company })
  for (const key of Object.values(courseRuleKeys))
    askAhead(systemAPI.getRule, { key, organizationId: company })
}
