/*
 * Serves what a director sees of a team: figures, ranking, completions, progress and units.
 * `teamAccess` holds the rule of who may see whom, and `team` hands the same object to the four
 * modules that add further routes. Each handler here begins from `ownTeam`, so it refuses members
 * who lead no team before it returns anything. What people learned is counted by `learnedIn`, and
 * longer lists are cut into pages at the very end.
 */
import type { Platform } from '../../types'
import { subordinateAPI } from '../../../src/api/profile'
import { teamAPI } from '../../../src/api/team'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { escapeHtml } from '../../core/page'
import { positions } from '../../data/account/personnel'
import type { Member } from '../../data/members'
import { teamOf, unitOf, type TeamMember } from '../../data/team'
import { learnedIn } from './learned'
import { memberTasks } from './memberTasks'
import { packageChoices } from './packageChoices'
import { packages } from './packages'
import { reminders } from './reminders'

const longestText = 200

/** Who belongs to whom: only a director has a team, and only its members can be looked at. */
function teamAccess({ messages }: Platform['data']) {
  // Callers go straight on with the result as a list, so they depend on `refuse` not returning.
  const ownTeam = (member: Member) =>
    member.roles.supervisor ? teamOf(member) : refuse(errorCodes.noRights, 'Leads no team', 403)
  return {
    ownTeam,
    // A missing id, an unknown one and one from another team all get the same refusal, so the
    // reply does not tell whether the person exists.
    inTeam: (member: Member, id: string | undefined) =>
      ownTeam(member).find(one => one.id === id) ?? refuse(errorCodes.noRights, 'Not in your team', 403),
    /** What directors type is a text, and stays one. */
    remind(memberId: string, text: unknown, notice: Partial<Parameters<typeof messages.tell>[1]> = {}) {
      // A missing text becomes an empty one and is refused below. The length is measured after
      // trimming, and exactly 200 characters still pass.
      const content = String(text ?? '').trim()
      if (!content || content.length > longestText) refuse(3, 'No text, or one that is too long')
      // Escaping has to come before the line breaks are put in; the other way round, the `<br>`
      // tags would be escaped too.
      const html = escapeHtml(content).replaceAll('\n', '<br>')
      // The order of the spread matters: `notice` may replace the subject, but `content` comes
      // after it and so is always the escaped text.
      messages.tell(memberId, { subject: '学习提醒', ...notice, content: `<p>${html}</p>` })
    },
  }
}
/**
 * Derived from the function, so it follows its changes. `memberTasks` imports it as a type only,
 * which leaves no circular import at run time.
 */
export type TeamAccess = ReturnType<typeof teamAccess>

/**
 * The leading slash makes the path start at the site's root. People without a portrait get
 * undefined rather than a lone slash.
 */
const portraitOf = ({ portrait }: TeamMember) => (portrait ? `/${portrait}` : undefined)

/** The team of a director, and how it learns. */
export function team(platform: Platform) {
  const { get, data } = platform
  const access = teamAccess(data)
  const { ownTeam } = access
  const { completionsOf, tasksOf, studyTimes } = learnedIn(data)
  memberTasks(platform, access)
  reminders(platform, access)
  packages(platform, access)
  packageChoices(platform, access)

  get(teamAPI.figures, ({ member, query }) => {
    const people = ownTeam(member)
    const sum = (countOf: (id: string) => number) => people.reduce((all, { id }) => all + countOf(id), 0)
    // Built once for the whole team, since it goes through all study days. Study time, task count
    // and finished tasks each have their own range in the query.
    const times = studyTimes(query.studyTimeRange)
    return {
      memberNum: people.length,
      taskNum: sum(id => tasksOf(id, query.taskNumRange).total),
      finishTaskNum: sum(id => tasksOf(id, query.finishTaskNumRange).complete),
      studyTime: sum(id => times.get(id) ?? 0),
    }
  })

  get(teamAPI.rank, ({ member, query }) => {
    const times = studyTimes(query.range)
    const scoreOf: Record<string, (id: string) => number> = {
      studyTime: id => times.get(id) ?? 0,
      finishTask: id => tasksOf(id, query.range).complete,
      integral: id => data.members.find(id)?.points ?? 0,
    }
    // An unknown or missing statistic falls back to study time.
    const countOf = scoreOf[query.statistics ?? ''] ?? scoreOf.studyTime!
    // Places are given before the page is cut, so page 2 goes on counting. Equal scores still get
    // different places, in team order: 50, 50 and 30 become 1, 2 and 3.
    const rows = ownTeam(member)
      .map(one => ({ one, score: countOf(one.id) }))
      .sort((a, b) => b.score - a.score)
      .map(({ one, score }, index) => ({
        id: one.id,
        newIndex: index + 1,
        newFullName: one.fullName,
        headPortraitPath: portraitOf(one),
        fullPath: unitOf(one).path,
        shortPath: unitOf(one).name,
        score,
      }))
    return pageOf(rows, query)
  })

  // The list is cut to `totalSize`, or 10, before paging, so paging cannot reach older
  // completions.
  get(teamAPI.completions, ({ member, query }) =>
    pageOf(completionsOf(ownTeam(member)).slice(0, Number(query.totalSize) || 10), query),
  )

  get(teamAPI.progress, ({ member, query }) => {
    // Without a level only people of level 1 are listed. Level 0 turns the filter off, because
    // `Number(level)` is then falsy.
    const { level = '1', name = '', range, sort = 'taskNum' } = query
    const times = studyTimes(range)
    const rows = ownTeam(member)
      .filter(one => (!Number(level) || one.level === Number(level)) && one.fullName.includes(name.trim()))
      .map(one => ({
        member: {
          id: one.id,
          fullName: one.fullName,
          majoyPosition: { name: positions.find(({ id }) => id === one.positionId)?.name },
          headPortraitPath: portraitOf(one),
        },
        organizationName: unitOf(one).name,
        ...tasksOf(one.id, range),
        studyTime: times.get(one.id) ?? 0,
      }))
    // Sorting the whole list before it is paged keeps the order right across pages.
    if (sort === 'studyTime') rows.sort((one, other) => other.studyTime - one.studyTime)
    return pageOf(rows, query)
  })

  get(subordinateAPI.defaultlist, ({ member, query }) =>
    pageOf(
      ownTeam(member)
        .filter(({ level, fullName }) => level === 1 && fullName.includes(String(query.name ?? '').trim()))
        .map(one => ({
          id: one.id,
          memberName: one.fullName,
          organizationName: unitOf(one).name,
          headPortraitPath: portraitOf(one),
        })),
      query,
    ),
  )
  get(teamAPI.units, ({ member }) => {
    const people = ownTeam(member)
    // Units follow the order of the organizations table, and those without anybody from the team
    // are left out.
    return data.organizations.all().flatMap(({ id, name }) => {
      const memberNum = people.filter(({ organizationId }) => organizationId === id).length
      return memberNum ? { organizationId: id, organizationName: name, memberNum } : []
    })
  })
  get(teamAPI.unitMembers, ({ member, query }) =>
    pageOf(
      ownTeam(member)
        .filter(({ organizationId }) => organizationId === query.orgId)
        .map(one => ({ id: one.id, memberFullName: one.fullName, headPortraitPath: portraitOf(one) })),
      query,
    ),
  )
}
