/*
 * Answers the company's rankings, each through two requests: one for the list and one for the
 * asking member's own row. Both go through `ranked`, which picks the members, measures them by the
 * field of that ranking, sorts them and numbers them. No ranking is stored between requests, so a
 * place follows from the study records and points at that moment. The query's range and
 * organization reach both requests alike.
 */
import type { Platform } from '../types'
import { rankAPI, type RankRow, type RankType } from '../../src/api/rank'
import { administrator, type Member } from '../data/members'
import { companyId } from '../data/organizations'
import { dayText } from '../data/study/days'
import { earnings, type EarnedField } from './study/earnings'

type OwnedRow = RankRow & { memberId: string }

const day = 24 * 3_600_000
/** How far each range goes back; any other one counts everything. */
const ranges: Record<string, number> = { 1: 365 * day, 2: 90 * day }

/** The company's rankings, from what members really studied. */
export function rankings({ get, data, now }: Platform) {
  const { study, members, organizations } = data
  const { earned, finishedCourses, sumOf } = earnings(data)

  /** What a member did within a range. */
  function studied(member: Member, range = '') {
    const since = range in ranges ? now() - ranges[range]! : 0
    const sumSince = (field: EarnedField) =>
      sumOf(earned(member.id, field).filter(({ createTime }) => createTime >= since))
    // Study time is compared by day, so the day on which the range begins counts as a whole,
    // whereas courses, credits and hours are cut at the exact time.
    const studyTime = study.days
      .where({ memberId: member.id })
      .filter(({ day: on }) => on >= dayText(since))
      .reduce((sum, { seconds }) => sum + seconds, 0)
    return {
      finishCount: finishedCourses(member.id).filter(({ time }) => time >= since).length,
      studyTime,
      credit: sumSince('credit'),
      courseHour: sumSince('courseHour'),
    }
  }

  const fields = {
    course: 'finishCount',
    time: 'studyTime',
    integral: 'integral',
    hour: 'courseHour',
    credit: 'credit',
  } as const satisfies Record<RankType, keyof RankRow>

  // The `type` in the query is the time range, not the kind of ranking, hence its new name here.
  function ranked(type: RankType, { organizationId = companyId, type: range }: Record<string, string>) {
    // For `integral` the value comes straight from `member.points`, so the range has no effect on
    // it.
    const field = fields[type]
    // Equal values share no rank: 50, 50 and 30 points become ranks 1, 2 and 3, and the stable
    // sort leaves equals in the order of the members table.
    return members
      .all()
      .filter(
        member =>
          member.companyId === companyId &&
          member.id !== administrator.id &&
          (organizationId === companyId || member.organizationId === organizationId),
      )
      .map(member => ({
        id: `${type}-${member.id}`,
        memberId: member.id,
        fullName: member.fullName,
        headPortraitPath: `/${member.portrait}`,
        organizationName: organizations.require(member.organizationId).name,
        [field]: field === 'integral' ? member.points : studied(member, range)[field],
      }))
      .sort((one, other) => Number(other[field]) - Number(one[field]))
      .map((row, index): OwnedRow => ({ ...row, rank: index + 1 }))
  }

  const paths: Record<RankType, [list: string, own: string]> = {
    course: [rankAPI.rankCourseUrl, rankAPI.getCourseUrl],
    time: [rankAPI.rankStudyTimeUrl, rankAPI.getStudyTimeUrl],
    integral: [rankAPI.rankIntegralUrl, rankAPI.getIntegralUrl],
    hour: [rankAPI.rankCourseHour, rankAPI.getHourUrl],
    credit: [rankAPI.rankCredit, rankAPI.getCreditUrl],
  }
  for (const [type, [list, own]] of Object.entries(paths) as [RankType, [string, string]][]) {
    // Gives null for a member whom `ranked` leaves out, such as the administrator or somebody
    // outside the organization asked for.
    const ownOf = (rows: OwnedRow[], { id }: Member) => rows.find(({ memberId }) => memberId === id) ?? null
    get(list, ({ member, query }) => {
      const rows = ranked(type, query)
      // A size that is missing, 0 or not a number gives 100 rows. `rows` itself stays whole, so a
      // member at place 150 still gets a rank.
      const data = rows.slice(0, Number(query.size) || 100)
      // Only the services of study leave the member's place to a request of its own.
      return type === 'course' || type === 'time' ? data : { data, rank: ownOf(rows, member) }
    })
    get(own, ({ member, query }) => ownOf(ranked(type, query), member))
  }
}
