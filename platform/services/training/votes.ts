/*
 * Runs the votes of a class from creation to results. A vote record holds its questions and, under
 * each voter's member id, a ballot that maps question ids to the chosen option names; whether
 * somebody has voted, how many did and the shares are all read from there. Its state is never
 * stored but worked out from the clock and the two times. Requests about an existing vote load it
 * first and check access against the class it belongs to.
 */
import type { Platform } from '../../types'
import {
  voteAPI,
  type VotePaper,
  type VoteQuestion,
  type VoteResults,
  type VoteRow,
} from '../../../src/api/vote'
import { errorCodes, fromText, pageOf, refuse, type Exchange } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { VoteRecord } from '../../data/training/offers'
import { classErrors, type ClassAccess } from './access'

/**
 * Indexed by the result of stateOf, which starts at 1, so place 0 is only a filler.
 */
const stateNames = ['', '未开始', '进行中', '已结束']

/** Votes of a class: a trainee votes once, and then sees how the others did. */
export function classVotes({ get, post, put, remove, data, now }: Platform, access: ClassAccess) {
  const { openTo, traineeOf, taughtBy, isTeacher, classes } = access
  const { votes } = data.training

  // Both ends belong to the vote: from 100 to 200 it is 1 at 99, 2 at 100 and at 200, and 3 at
  // 201.
  const stateOf = ({ startTime, endTime }: VoteRecord) => (now() < startTime ? 1 : now() <= endTime ? 2 : 3)
  /** Votes belong to whoever began them, and to the class teacher. */
  const mayRun = (member: Member, { publisherId, classId }: VoteRecord) =>
    publisherId === member.id || isTeacher(classes.require(classId), member)
  const rowOf = (vote: VoteRecord, member: Member): VoteRow => ({
    id: vote.id,
    name: vote.name,
    status: stateOf(vote),
    statusName: stateNames[stateOf(vote)]!,
    publishMember: { fullName: data.members.require(vote.publisherId).fullName },
    joinNumber: Object.keys(vote.ballots).length,
    endTime: vote.endTime,
    ismove: mayRun(member, vote) ? 1 : 0,
  })
  const list = ({ id: classId }: { id: string }, { member, query }: Exchange) => {
    const rows = votes
      .where({ classId })
      .sort((one, other) => other.endTime - one.endTime)
      .map(vote => rowOf(vote, member))
    return pageOf(rows, query)
  }
  // Both lists are built alike and differ only in the check that yields the class: openTo here,
  // taughtBy below.
  get(voteAPI.frontVoteList, exchange => list(openTo(exchange.member, exchange.query.classId), exchange))
  get(voteAPI.voteList, exchange => list(taughtBy(exchange.member, exchange.query.classId), exchange))

  // The ballots themselves stay behind; the paper only tells whether this member has one.
  const paperOf = (
    { id, name, endTime, questions, ballots }: VoteRecord,
    { id: memberId }: Member,
  ): VotePaper => ({
    id,
    name,
    endTime,
    dimensions: [{ questions }],
    isJoined: memberId in ballots,
  })
  const asked = (member: Member, id: string | undefined) => {
    const vote = votes.require(id)
    openTo(member, vote.classId)
    return vote
  }
  get(voteAPI.answerQuestion, ({ member, query }) => paperOf(asked(member, query.id), member))
  get(voteAPI.summaryDetail, ({ member, query }): VoteResults => {
    const { name, questions, ballots } = asked(member, query.researchQuestionaryId)
    const given = Object.values(ballots)
    // Three of four ballots with an option give 75. With no ballots the divisor is 1, so the share
    // is 0 and not NaN. Where several options may be chosen, the shares can add up to more than
    // 100. Each ballot has an entry for every question, since submitVote demands it and questions
    // can't be edited once somebody has voted.
    const shareOf = (questionId: string, option: string) =>
      (given.filter(ballot => ballot[questionId]!.includes(option)).length / (given.length || 1)) * 100
    const results = questions.map(question => ({
      ...question,
      questionAttrs: question.questionAttrs.map(option => ({
        ...option,
        selectPercent: shareOf(question.id, String(option.name)),
      })),
    }))
    return { name, dimensions: [{ questions: results }] }
  })
  post(voteAPI.submitVote, ({ member, form }) => {
    const vote = votes.require(form.researchQuestionaryId)
    traineeOf(member, vote.classId)
    // Comes before the check of the state, so somebody who has voted is told so even after the
    // end.
    if (member.id in vote.ballots) refuse(errorCodes.decidedAlready, 'Voted already')
    if (stateOf(vote) !== 2) refuse(classErrors.voteIsOver, 'The vote is not open')
    const answers = fromText<{ questionId: string; options: string[] }[]>(form.answers, [])
    const ballot = vote.questions.map(({ id, maxChoice, questionAttrs }) => {
      const chosen = answers.find(({ questionId }) => questionId === id)?.options
      // Goes through the question's own options, not the answer: with options A, B and C, an
      // answer of C, X, A, A becomes A, C. Unknown names and repeats thus never reach the ballot.
      const known = questionAttrs.map(({ name }) => String(name)).filter(name => chosen?.includes(name))
      // A maxChoice of 0 or NaN sets no limit, but at least one known option is needed.
      if (!known.length || (maxChoice && known.length > maxChoice))
        refuse(3, 'A question has no valid answer')
      return [id, known] as const
    })
    // Stored only once all questions have passed, so there are no ballots with gaps.
    vote.ballots[member.id] = Object.fromEntries(ballot)
    return {}
  })

  // What those who teach the class do.
  /** Nothing of a finished class changes any more. */
  function changeable(member: Member, id: string | undefined) {
    const vote = votes.require(id)
    taughtBy(member, vote.classId, true)
    return mayRun(member, vote) ? vote : refuse(errorCodes.noRights, 'This vote is another one’s', 403)
  }
  // Builds questions afresh from the listed fields, numbering them from 1 behind the given id: the
  // second one of vote-7 is vote-7-2. Type 1 always allows a single choice, whatever the form
  // says.
  function formOf(form: Record<string, any>, id: string) {
    const questions = fromText<VoteQuestion[]>(form.questions, []).map(
      ({ content, type, maxChoice, questionAttrs }, place): VoteQuestion => ({
        id: `${id}-${place + 1}`,
        content,
        type,
        maxChoice: type === 1 ? 1 : Number(maxChoice),
        questionAttrs: questionAttrs.map(({ name, value }) => ({ name, value })),
      }),
    )
    const name = String(form.name ?? '').trim()
    const endTime = Number(form.endTime)
    // The length is checked as well, because every is true for an empty list.
    const isWhole =
      questions.length && questions.every(({ questionAttrs, content }) => content && questionAttrs.length > 1)
    // A missing or unreadable end becomes NaN, which is never later than now, and so is refused.
    return name && endTime > now() && isWhole
      ? { name, endTime, questions }
      : refuse(3, 'A vote has a title, an end to come, and questions with two options or more')
  }
  get(voteAPI.vote, ({ member, params }) => {
    const vote = votes.require(params.id)
    taughtBy(member, vote.classId)
    return paperOf(vote, member)
  })
  post(voteAPI.createVote, ({ member, form }) => {
    const { id: classId } = taughtBy(member, form.classId, true)
    votes.insert({
      ...formOf(form, `vote-${now()}`),
      classId,
      publisherId: member.id,
      startTime: now(),
      ballots: {},
    })
    return {}
  })
  put(voteAPI.vote, ({ member, params, form }) => {
    const vote = changeable(member, params.id)
    // Ballots refer to question ids and option names, so new questions would leave them pointing
    // at nothing.
    if (Object.keys(vote.ballots).length) refuse(classErrors.voted, 'Somebody has voted')
    Object.assign(vote, formOf(form, vote.id))
    return {}
  })
  put(voteAPI.endVote, ({ member, params }) => {
    const vote = changeable(member, params.id)
    // The end itself still belongs to the vote, so it is set just before now to close a running
    // vote at this moment. One that is over keeps its end.
    if (stateOf(vote) < 3) vote.endTime = now() - 1
    return {}
  })
  remove(voteAPI.vote, ({ member, params }) => {
    votes.remove(changeable(member, params.id).id)
    return {}
  })
}
