/*
 * Answers pickers that look for departments and people, and changes nothing. Where a department
 * belongs is read from its path, whose levels are parted by ">"; below uses this to gather a
 * department with everything under it. Both the tree and the people search start from that set, so
 * they agree on what lies within a department. Stored organizations and members are turned into
 * the pickers' records on each request.
 */
import type { Platform } from '../../types'
import { runtimeAPI } from '../../../src/api/runtime'
import type { OrganizationRecord, PersonRecord } from '../../../src/lowcode/records/directory'
import type { Exchange } from '../../core/exchange'
import { jobs, positions } from '../../data/account/personnel'
import type { Member } from '../../data/members'
import { companyId, type Organization } from '../../data/organizations'
import { bothSides } from './sides'

/** How many levels a tree has that is not asked for more. */
const usualDepth = 4
/**
 * These two numbers are the status of a person record, and the status filter in people compares
 * against them.
 */
const employed = 3
const left = 4

/** The company's departments and people, as the pickers of configured pages ask for them. */
export function companyDirectory(platform: Platform) {
  const { organizations, members } = platform.data
  const { get } = bothSides(platform)

  // A path of A>B>C has depth 3.
  const depthOf = ({ path }: Organization) => path.split('>').length
  const organizationRecord = (organization: Organization): OrganizationRecord => {
    const { id, name, shortName, parentId, path, status = 1 } = organization
    const depth = depthOf(organization)
    // The place among the departments with the same parent, counted from 1 in stored order.
    const order = organizations.where({ parentId }).findIndex(other => other.id === id) + 1
    return {
      id,
      parentId,
      name,
      shortName,
      path,
      status,
      companyId,
      depth,
      level: depth,
      order,
      code: id.replace(/^org-/, '').toUpperCase(),
      isParent: organizations.where({ parentId: id }).length > 0,
    }
  }

  // The ">" after the top's path matters: under A>B it accepts A>B>C, but not the neighbour A>Bx.
  const isWithin = (organization: Organization, top: Organization) =>
    organization.id === top.id || organization.path.startsWith(`${top.path}>`)
  const below = (id: string | undefined) => {
    // An unknown id gives an empty list and does not fall back to the whole company.
    const top = organizations.find(id)
    return top ? organizations.all().filter(one => isWithin(one, top)) : []
  }

  function tree({ member, query }: Exchange) {
    const top = query.organizationId ?? member.companyId
    const all = below(top).map(organizationRecord)
    const { name = '', code = '' } = query
    // A search by name or code looks through all levels and ignores the depth limit. Codes are
    // held in capitals, so the wanted one is raised to match.
    if (name || code)
      return all.filter(one => one.name.includes(name) && one.code!.includes(code.toUpperCase()))
    // Depth is measured from the first row, which relies on the top department being stored before
    // those below it. A top at depth 2 with the usual four levels shows depths 2 to 5; a limit of
    // 0 also means the usual.
    const first = all[0]?.depth ?? 1
    return all.filter(({ depth }) => depth! < first + (Number(query.depthLimit) || usualDepth))
  }
  get(runtimeAPI.grantedOrganizations, tree)
  get(runtimeAPI.companyOrganizations, tree)
  get(runtimeAPI.widestOrganization, ({ member }) =>
    organizationRecord(organizations.require(member.companyId)),
  )
  get(runtimeAPI.childOrganizations, ({ query }) =>
    organizations.where({ parentId: query.parentId }).map(organizationRecord),
  )

  const idsIn = (text = '') => text.split(',').filter(Boolean)
  // Records come in the order of the ids asked for, and unknown ids are left out without an error.
  get(runtimeAPI.organizationsByIds, ({ member, query }) =>
    idsIn(member && query.ids).flatMap(id => {
      const found = organizations.find(id)
      return found ? organizationRecord(found) : []
    }),
  )

  // A missing entry still gives an object, with both values undefined, so readers can reach into
  // job or majoyPosition without a check.
  const named = (entry?: { id: string; name: string }) => ({ id: entry?.id, name: entry?.name })
  function personRecord(member: Member): PersonRecord {
    const { id, name, fullName, email, phone, sex, organizationId, jobId, positionId, disabled } = member
    const organization = organizations.require(organizationId)
    return {
      id,
      name,
      fullName,
      enFullName: '',
      companyId: member.companyId,
      email,
      phoneNumber: phone,
      sex,
      status: disabled ? left : employed,
      organizationId,
      job: named(jobs.find(entry => entry.id === jobId)),
      majoyPosition: named(positions.find(entry => entry.id === positionId)),
      organization: {
        ...named(organization),
        companyName: organizations.require(member.companyId).name,
        level: depthOf(organization),
        path: organization.path,
      },
    }
  }

  // Members still waiting are left out. Login names are compared without regard to case, full
  // names exactly as typed. The status filter comes last because status exists only on the
  // finished record.
  function people({ member, query }: Exchange) {
    const { organizationId = member.companyId, fullName = '', name = '', status = '' } = query
    const places = new Set(below(organizationId).map(({ id }) => id))
    return members
      .all()
      .filter(one => places.has(one.organizationId) && !one.isWaiting)
      .filter(one => one.fullName.includes(fullName) && one.name.toLowerCase().includes(name.toLowerCase()))
      .filter(one => query.exceptSelf !== 'true' || one.id !== member.id)
      .map(personRecord)
      .filter(one => !status || one.status === Number(status))
  }
  // Pages count from 1, so page 2 with the usual size takes people 10 to 19.
  const page = (exchange: Exchange) => {
    const size = Number(exchange.query.pageSize) || 10
    const start = ((Number(exchange.query.page) || 1) - 1) * size
    return people(exchange).slice(start, start + size)
  }
  // Counting goes through the same filters as the pages, so the number fits the lists.
  const count = (exchange: Exchange) => people(exchange).length
  get(runtimeAPI.members, page)
  get(runtimeAPI.pickedMembers, page)
  get(runtimeAPI.memberCount, count)
  get(runtimeAPI.pickedMemberCount, count)
  get(runtimeAPI.membersByIds, ({ member, query }) =>
    idsIn(member && query.ids).flatMap(id => {
      const found = members.find(id)
      return found ? personRecord(found) : []
    }),
  )
}
