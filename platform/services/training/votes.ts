import type { Platform } from '../..'
import { voteAPI, type VotePaper, type VoteRow } from '../../../src/api/vote'
import { errorCodes, fromText, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { VoteRecord } from '../../data/training/offers'
import type { ClassAccess } from './access'

const stateNames = ['', '未开始', '进行中', '已结束']

/** Votes of a class: a trainee votes once, and then sees how the others did. */
export function classVotes({ get, post, remove, data, now }: Platform, { openTo, traineeOf }: ClassAccess) {
  const { votes } = data.training

  const stateOf = ({ startTime, endTime }: VoteRecord) => (now() < startTime ? 1 : now() <= endTime ? 2 : 3)
  const rowOf = (vote: VoteRecord, { id: memberId }: Member): VoteRow => ({
    id: vote.id,
    name: vote.name,
    status: stateOf(vote),
    statusName: stateNames[stateOf(vote)]!,
    publishMember: { fullName: data.members.require(vote.publisherId).fullName },
    joinNumber: Object.keys(vote.ballots).length,
    endTime: vote.endTime,
    ismove: vote.publisherId === memberId ? 1 : 0,
    isJoined: memberId in vote.ballots,
  })
  get(voteAPI.frontVoteList, ({ member, query }) => {
    const { id: classId } = openTo(member, query.classId)
    const rows = votes
      .where({ classId })
      .sort((one, other) => other.endTime - one.endTime)
      .map(vote => rowOf(vote, member))
    return pageOf(rows, query)
  })

  const paperOf = (
    { id, name, endTime, questions, ballots }: VoteRecord,
    { id: memberId }: Member,
  ): VotePaper => ({
    id,
    name,
    endTime,
    dimensions: [{ questions }],
    isJoined: memberId in ballots,
    joinNumber: Object.keys(ballots).length,
  })
  const asked = (member: Member, id: string | undefined) => {
    const vote = votes.require(id)
    openTo(member, vote.classId)
    return vote
  }
  get(voteAPI.answerQuestion, ({ member, query }) => paperOf(asked(member, query.id), member))
  get(voteAPI.summaryDetail, ({ member, query }) => {
    const vote = asked(member, query.researchQuestionaryId)
    const chosen = Object.values(vote.ballots).flat()
    const questions = vote.questions.map(question => ({
      ...question,
      options: question.options.map(option => ({
        ...option,
        count: chosen.filter(id => id === option.id).length,
      })),
    }))
    return { ...paperOf(vote, member), dimensions: [{ questions }] }
  })
  post(voteAPI.submitVote, ({ member, form }) => {
    const vote = votes.require(form.researchQuestionaryId)
    traineeOf(member, vote.classId)
    if (member.id in vote.ballots) return {}
    if (stateOf(vote) !== 2) refuse(errorCodes.noRights, 'The vote is not open')
    const answers = fromText<{ questionId: string; optionIds: string[] }[]>(form.answers, [])
    vote.ballots[member.id] = vote.questions.flatMap(({ id, maxChoice, options }) => {
      const optionIds = new Set(answers.find(({ questionId }) => questionId === id)?.optionIds)
      const known = options.filter(option => optionIds.has(option.id)).map(option => option.id)
      if (!known.length || (maxChoice && known.length > maxChoice))
        refuse(3, 'A question has no valid answer')
      return known
    })
    return {}
  })
  remove(`${voteAPI.voteDel}/:id`, ({ member, params }) => {
    const vote = votes.require(params.id)
    if (vote.publisherId !== member.id) refuse(errorCodes.noRights, 'This vote is another one’s', 403)
    return { result: votes.remove(vote.id) }
  })
}
