import type { Platform } from '../..'
import { teamAPI } from '../../../src/api/team'
import { errorCodes, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { teamOf } from '../../data/team'
import { learnedIn } from './learned'

/** The team of a director, and how it learns. */
export function team({ get, data }: Platform) {
  const { tasksOf, studyTimeOf } = learnedIn(data)

  const ownTeam = (member: Member) =>
    member.roles.supervisor ? teamOf(member) : refuse(errorCodes.noRights, 'Leads no team', 403)

  get(teamAPI.figures, ({ member, query }) => {
    const people = ownTeam(member)
    const sum = (countOf: (id: string) => number) => people.reduce((all, { id }) => all + countOf(id), 0)
    return {
      memberNum: people.length,
      taskNum: sum(id => tasksOf(id, query.taskNumRange).total),
      finishTaskNum: sum(id => tasksOf(id, query.finishTaskNumRange).complete),
      studyTime: sum(id => studyTimeOf(id, query.studyTimeRange)),
    }
  })
}
