/*
 * Lists a member's own works and competitions, and lets the author rename a works or change its
 * cover. Single works go through `own`, which refuses those of other members, and changes are
 * accepted only until the current stage's commit deadline.
 */
import type { Platform } from '../../types'
import { matchAPI, type MatchCard, type OwnWorks } from '../../../src/api/match'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { CompetitionRecord, WorksRecord } from '../../data/competitions'
import type { Member } from '../../data/members'
import type { StageOfEntry } from './jury'

interface Views {
  cardOf(competition: CompetitionRecord): MatchCard
  stageOfEntry: StageOfEntry
}

/** What members entered, and where they take part. */
export function ownCompetitions({ get, put, data, now }: Platform, { cardOf, stageOfEntry }: Views) {
  const { works, signUps, competitions } = data.competitions

  // The deadline is that of the latest entry's stage, so it moves on when the works enters another
  // stage.
  const rowOf = (one: WorksRecord): OwnWorks => ({
    id: one.id,
    name: one.name,
    coverPath: one.coverPath,
    competitionName: competitions.require(one.competitionId).name,
    worksCommitEnd: stageOfEntry(one, one.entries.at(-1)!.stageId).worksCommitEnd,
  })
  const own = ({ id }: Member, worksId: string | undefined) => {
    const one = works.require(worksId)
    return one.memberId === id ? one : refuse(errorCodes.noRights, 'Another one’s works', 403)
  }
  get(matchAPI.myWorks, ({ member, query }) => pageOf(works.where({ memberId: member.id }).map(rowOf), query))
  get(matchAPI.myWork, ({ member, params }) => rowOf(own(member, params.id)))
  put(matchAPI.myWork, ({ member, params, form }) => {
    const one = own(member, params.id)
    const name = String(form.name ?? '').trim()
    // A stage without a commit span has no deadline; it counts as 0 and so as past, which closes
    // the works to changes. All checks come before the assignment, so a refused form changes
    // nothing.
    if ((rowOf(one).worksCommitEnd ?? 0) < now()) refuse(errorCodes.noRights, 'The works is due')
    if (!name) refuse(3, 'A works has a name')
    // An empty cover path keeps the present cover.
    Object.assign(one, { name, coverPath: String(form.coverPath || one.coverPath) })
  })
  get(matchAPI.myCompetitions, ({ member, query }) =>
    pageOf(
      signUps
        .where({ memberId: member.id })
        .filter(({ reviewStatus }) => reviewStatus !== 3)
        .map(({ competitionId }) => cardOf(competitions.require(competitionId))),
      query,
    ),
  )
}
