/*
 * Registers four paged lookups that fill the pickers of a learning package: courses, subjects,
 * homework and team members. The handlers call ownTeam with the caller before they read any
 * records, drop ids that are already picked, match the typed name and pass the rows to pageOf.
 * Only the member list uses what ownTeam returns. Nothing is stored here.
 */
import type { Platform } from '../../types'
import { packageAPI } from '../../../src/api/learningPackages'
import { pageOf } from '../../core/exchange'
import { courseCategories } from '../../data/study/categories'
import { unitOf } from '../../data/team'
import type { TeamAccess } from '.'

/** What a director can put into a learning package, and whom it can go to. */
export function packageChoices({ get, data }: Platform, { ownTeam }: TeamAccess) {
  const { study, messages } = data

  // A missing list leaves each id free, because filter(Boolean) drops the blank piece that split
  // yields. With 'a,b' the items a and b are held back and c passes.
  const without = (ids = '') => {
    const chosen = new Set(ids.split(',').filter(Boolean))
    return ({ id }: { id: string }) => !chosen.has(id)
  }
  const picks = (name = '', selectIds?: string) => {
    const isFree = without(selectIds)
    return (item: { id: string; name: string }) => item.name.includes(name.trim()) && isFree(item)
  }
  const nameOfUnit = (id: string) => ({ name: data.organizations.require(id).name })
  get(packageAPI.selectCourses, ({ member, query }) => {
    ownTeam(member)
    const found = study.courses.all().filter(picks(query.name, query.selectIds))
    const rows = found.map(({ id, name, organizationId, categoryId }) => ({
      id,
      name,
      category: courseCategories.find(one => one.id === categoryId),
      organization: nameOfUnit(organizationId),
    }))
    return pageOf(rows, query)
  })
  get(packageAPI.selectSubjects, ({ member, query }) => {
    ownTeam(member)
    const found = study.subjects.all().filter(picks(query.name, query.selectIds))
    // The unit shown is the caller's company, not one read from the subject.
    const rows = found.map(({ id, name, subjectType }) => ({
      id,
      name,
      subjectType,
      organization: nameOfUnit(member.companyId),
    }))
    return pageOf(rows, query)
  })
  get(packageAPI.selectHomework, ({ member, query }) => {
    ownTeam(member)
    const found = messages.tasks.all().filter(picks(query.name, query.selectIds))
    // Homework of a class belongs to its trainees.
    const rows = found
      .filter(({ businessType }) => businessType !== 3)
      .map(({ id, name }) => ({ id, name, organization: nameOfUnit(member.companyId) }))
    return pageOf(rows, query)
  })
  get(packageAPI.selectMembers, ({ member, query }) => {
    const isFree = without(query.selectIds)
    // A missing, zero or unreadable type falls back to 1, so type '2' lists level 2 and no type
    // lists level 1.
    const rows = ownTeam(member)
      .filter(one => one.level === (Number(query.type) || 1) && isFree(one))
      .filter(({ fullName }) => fullName.includes(String(query.name ?? '').trim()))
      .map(one => ({
        memberId: one.id,
        memberFullName: one.fullName,
        organizationName: unitOf(one).name,
      }))
    return pageOf(rows, query)
  })
}
