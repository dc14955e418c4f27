/*
 * Serves competitions with their stages, sign-ups, submitted works and members' ratings, and hands
 * judging and members' own entries to two sibling modules. Stored times are day offsets that `at`
 * turns into timestamps, and `statusOf` derives each status from the clock, so no status of a
 * competition or stage is stored. Works hold one entry per stage reached, the last being the
 * current one; ratings and scores hang on the entry, not on the works. Competitions bound to a
 * department are kept from other members by `maySee` and `visible`.
 */
import type { Platform } from '../../types'
import {
  matchAPI,
  type MatchBanner,
  type MatchCard,
  type MatchDetail,
  type MatchStage,
  type MatchStatus,
  type WorksCard,
  type WorksDetail,
} from '../../../src/api/match'
import { ratingAPI } from '../../../src/api/ratings'
import { filesOrigin } from '../../core/filesOrigin'
import { errorCodes, pageOf, redirect, refuse } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'
import type { CompetitionRecord, StageRecord, WorksRecord } from '../../data/competitions'
import type { Member } from '../../data/members'
import { filesRoot } from '../../data/study/courses'
import { competitionJury } from './jury'
import { ownCompetitions } from './own'

const day = 24 * 3600_000

const banners: MatchBanner[] = [
  { url: '/microclass/detail/competition-01', picturePath: '/media/adverts/13.webp' },
  { url: '/study/course/detail/course-11', picturePath: '/media/adverts/08.webp' },
]

/** Competitions: sign-ups that somebody approves, works in stages, and the jury's marks. */
export function competitions(platform: Platform) {
  const { get, post, data, now } = platform
  const { competitions: table, works, signUps, began } = data.competitions

  // Offsets count from `began`, in milliseconds: day 2 is `began` + 172,800,000.
  const at = (days: number) => began + days * day
  // The start belongs to the span and the end does not. For `[0, 30]` the status is 1 before day
  // 0, 2 from day 0, and 3 from the very moment day 30 begins.
  const statusOf = ([from, to]: [number, number]): MatchStatus =>
    now() < at(from) ? 1 : now() < at(to) ? 2 : 3
  // Only approved sign-ups count as participants; those waiting (0) or cancelled (3) are left out.
  const cardOf = (competition: CompetitionRecord): MatchCard => ({
    id: competition.id,
    name: competition.name,
    coverPath: competition.coverPath,
    currentStatus: statusOf(competition.days),
    holdName: competition.holdName,
    scjoinMemberCount: signUps.where({ competitionId: competition.id, reviewStatus: 1 }).length,
    browseTotal: competition.visits,
    competitionBegin: at(competition.days[0]),
    competitionEnd: at(competition.days[1]),
  })
  // A stage without a commit span gets undefined for both commit times, which callers have to
  // allow for. Results are published at the moment the stage ends, which is also when `isFinish`
  // turns true.
  const stageOf = (competition: CompetitionRecord, stage: StageRecord): MatchStage => ({
    id: stage.id,
    name: stage.name,
    status: statusOf(stage.days),
    startTime: at(stage.days[0]),
    worksCommitBegin: stage.commit && at(stage.commit[0]),
    worksCommitEnd: stage.commit && at(stage.commit[1]),
    resultPublish: at(stage.days[1]),
    isLast: stage.id === competition.stages.at(-1)?.id,
    isFinish: statusOf(stage.days) === 3,
    juryType: stage.juryType,
    jurySys: stage.jurySys,
    scoreTableId: stage.scoreTableId,
  })

  // A competition without a department is open to every member.
  const maySee = ({ organizationId }: Member, { departmentId }: CompetitionRecord) =>
    !departmentId || departmentId === organizationId
  // Meant for routes that name one competition, where a refusal is the answer; lists filter with
  // `maySee` instead and silently drop what the member may not see.
  const visible = (member: Member, id: string | undefined) => {
    const competition = table.require(id)
    return maySee(member, competition)
      ? competition
      : refuse(errorCodes.noRights, 'For one department only', 403)
  }

  get(matchAPI.matchIndexBanner, () => banners)
  get(matchAPI.matchIndexAll, ({ member, query }) =>
    pageOf(
      table
        .all()
        .filter(one => maySee(member, one) && one.name.includes(query.name ?? ''))
        .map(cardOf),
      query,
    ),
  )
  get(matchAPI.matchDetail, ({ member, params, headers }): MatchDetail => {
    const competition = visible(member, params.id)
    // Raised before `cardOf` reads it, so the visitor's own visit is in the total that is sent.
    competition.visits++
    const signUp = signUps.where({ memberId: member.id, competitionId: competition.id })[0]
    return {
      ...cardOf(competition),
      backgroundPath: competition.coverPath,
      description: competition.description.replaceAll(filesRoot, filesOrigin(headers)),
      competitionRegist: signUp && { reviewStatus: signUp.reviewStatus },
      competitionPrizes: competition.prizes,
      competitionAttachments: competition.attachments,
      competitionProcesses: competition.stages.map(stage => stageOf(competition, stage)),
      competitionTypes: competition.types,
    }
  })

  post(matchAPI.matchSignup, ({ member, form }) => {
    const { id: competitionId } = visible(member, form.competitionId)
    const own = { memberId: member.id, competitionId }
    // One record per member and competition: a repeated sign-up finds the old one. If that was
    // cancelled it goes back to waiting and needs approval again, while an approved one stays
    // approved.
    const signUp = signUps.once(own, { ...own, reviewStatus: 0 })
    if (signUp.reviewStatus === 3) signUp.reviewStatus = 0
    return signUp
  })
  post(matchAPI.matchCancelSignup, ({ member, form }) => {
    const own = { memberId: member.id, competitionId: String(form.competitionId) }
    const signUp = signUps.where(own)[0] ?? refuse(errorCodes.gone, 'Not signed up')
    // Cancelling keeps the record and marks it 3, the value that a new sign-up looks for.
    signUp.reviewStatus = 3
    return signUp
  })

  const competitionOf = ({ competitionId }: WorksRecord) => table.require(competitionId)
  // Ratings are stored under entry ids, so totals for a whole works have to be gathered over all
  // of these.
  const entryIds = ({ entries }: WorksRecord) => entries.map(({ id }) => id)
  function worksCard(one: WorksRecord): WorksCard {
    const competition = competitionOf(one)
    // Undefined as long as the works has no prize, and then the card carries none either.
    const won = competition.prizes.find(({ id }) => id === one.prizeId)
    return {
      id: one.id,
      name: one.name,
      coverPath: one.coverPath,
      member: { fullName: data.members.require(one.memberId).fullName },
      competitionInfo: { name: competition.name, isFinish: statusOf(competition.days) === 3 },
      competitionPrize: won && { name: won.name },
      browseTotal: one.visits,
      praiseTotal: data.ratings.all().filter(({ businessId }) => entryIds(one).includes(businessId)).length,
    }
  }

  get(matchAPI.matchDetailWorks, ({ member, query }) => {
    const { competitionId, competitionProcessId, competitionTypeId, isRecommended, order } = query
    // Each condition counts only if the query names it, so an empty query finds all works the
    // member may see. `filter` makes a new array, so the sort leaves the stored order alone.
    const found = works
      .all()
      .filter(
        one =>
          maySee(member, competitionOf(one)) &&
          (!competitionId || one.competitionId === competitionId) &&
          (!competitionProcessId || one.entries.some(({ stageId }) => stageId === competitionProcessId)) &&
          (!competitionTypeId || one.typeId === competitionTypeId) &&
          (!isRecommended || one.isRecommended),
      )
      .sort((one, other) =>
        order === 'hottest' ? other.visits - one.visits : other.createTime - one.createTime,
      )
    return pageOf(found.map(worksCard), query)
  })
  get(matchAPI.matchAwardWorks, ({ member, query }) => {
    const { id: competitionId, days } = visible(member, query.competitionId)
    // Winners stay hidden until the competition is over, even if prizes are already recorded.
    return statusOf(days) === 3
      ? works
          .where({ competitionId })
          .filter(({ prizeId }) => prizeId)
          .map(worksCard)
      : []
  })
  get(matchAPI.works, ({ member, params }): WorksDetail => {
    const one = works.require(params.id)
    const competition = visible(member, one.competitionId)
    one.visits++
    // The prize is taken out of the card because here it travels with each stage's result instead.
    const { competitionPrize, ...card } = worksCard(one)
    const stages = new Map(competition.stages.map(stage => [stage.id, stageOf(competition, stage)]))
    // Relies on every works having at least one entry.
    const current = one.entries.at(-1)!
    const rating = data.ratings.where({ memberId: member.id, businessId: current.id })[0]
    // In `procInfo` the result is 0 while an entry has no score or its stage still runs. After
    // that it is 1 if a later entry follows and 2 for the last one: with two finished, scored
    // stages and a third running, the results are 1, 1, 0.
    return {
      ...card,
      description: one.description,
      processWorks: { id: current.id },
      competitionProcess: stages.get(current.stageId)!,
      competitionType: { id: one.typeId },
      memberScoreRecord: rating && { id: rating.id },
      worksInfoAttachments: one.files,
      procInfo: one.entries.map(({ stageId, score }, place) => ({
        competitionProcess: stages.get(stageId)!,
        result:
          score === undefined || !stages.get(stageId)!.isFinish ? 0 : place < one.entries.length - 1 ? 1 : 2,
        competitionPrize,
        totalScore: score,
      })),
    }
  })
  get(matchAPI.matchProcessIds, ({ query }) => entryIds(works.require(query.worksId)))

  // Finds the works an entry belongs to, or undefined if no works has that entry.
  const ofEntry = (id: string) => works.all().find(one => entryIds(one).includes(id))
  post(ratingAPI.work, ({ member, form }) => {
    const businessId = String(form.processWorksId)
    if (!ofEntry(businessId)) refuse(errorCodes.gone, 'No such works', 404)
    const own = { memberId: member.id, businessId }
    // Points of works travel times 10.
    const score = Number(form.score) / 10
    // Phrased as a negation so that NaN, from a score that is not a number, is refused as well. A
    // form value of 85 becomes 8.5 and passes.
    if (!(score > 0 && score <= 10)) refuse(3, 'A rating lies between 1 and 10')
    // Must precede the insert, as it is what limits a member to one rating per entry.
    if (data.ratings.where(own).length) refuse(3, 'Rated already')
    data.ratings.insert({ ...own, businessType: 9, score })
    const given = data.ratings.where({ businessId })
    // The new rating is already among these, so the divisor is at least 1. Ratings of 8 and 9
    // average 8.5 and are sent as 85.
    return { memberAvgScore: (given.reduce((sum, one) => sum + one.score, 0) / given.length) * 10 }
  })
  get(matchAPI.matchWorksId, ({ query }) => ({ id: ofEntry(query.processWorksId!)?.id }))

  // Expects the stage to be one of the competition's own; entries must not point to a stage that
  // was taken out.
  const stageOfEntry = (one: WorksRecord, stageId: string) => {
    const competition = competitionOf(one)
    return stageOf(
      competition,
      competition.stages.find(({ id }) => id === stageId)!,
    )
  }
  competitionJury(platform, stageOfEntry)
  ownCompetitions(platform, { cardOf, stageOfEntry })
  // Whoever runs a competition looks through its sign-ups.
  get('demo/competitions', () => {
    // Status 0 means waiting; the button below sends the sign-up's id back to the post route.
    const waiting = signUps.where({ reviewStatus: 0 }).map(
      ({ id, memberId, competitionId }) =>
        `<form method="post">${escapeHtml(data.members.require(memberId).fullName)} · ${escapeHtml(table.require(competitionId).name)}
<button name="id" value="${id}">Approve</button></form>`,
    )
    return demoPage('Competitions', `<h2>Sign-ups that wait</h2>${waiting.join('') || '<p>None</p>'}`)
  })
  post('demo/competitions', ({ form }) => {
    // From here on the member counts in `scjoinMemberCount`.
    signUps.require(form.id).reviewStatus = 1
    return redirect('/demo/competitions')
  })
}
