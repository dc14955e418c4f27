/*
 * Words a lecturer's organization for display and opens the lecturer's page.
 */
import type { Lecturer } from '@/api/home'
import { openWith } from '@/commons/items/handOver'

/** The company before the department, unless they are one. */
export function organizationOf({ lecturer }: Lecturer): string {
  // The short root name wins over the full one: "Group" and "Sales" give "Group/Sales", while
  // "Sales" twice gives "Sales".
  const { rootOrgShortName, rootOrgName, organizationName = '' } = lecturer
  const root = rootOrgShortName || rootOrgName
  return root && root !== organizationName ? `${root}/${organizationName}` : organizationName
}

export function openLecturer({ lecturerId, lectureId = '', lecturerName, lecturer }: Lecturer) {
  // Also stands in for an empty `memberId`.
  const id = lecturerId ?? lectureId
  const query = { lecturerId: id, memberId: lecturer.memberId || id }
  return openWith({ name: 'teacherPage', query }, { title: lecturerName })
}
