/*
 * Runs quiz games turn by turn. Entering a level resumes or inserts a play; each answer or skip is
 * appended to it, and the reply is the next question or the outcome. The length of the answers
 * list is the player's position, so answers must stay in the order of the questions. When the last
 * one is in, the play is settled into the member's earnings for that game, from which level lists
 * and rankings are read.
 */
import type { Platform } from '../types'
import {
  gameAPI,
  type GameLevel,
  type GameQuestion,
  type GameRankRow,
  type GameTurn,
} from '../../src/api/game'
import { errorCodes, pageOf, refuse, type Exchange } from '../core/exchange'
import type { AuthoredQuestion } from '../data/exams/questions'
import type { GamePlay } from '../data/games'
import type { Member } from '../data/members'

const trueOrFalse = 3
const pointsForEach = 10
/** The part of a level's questions that has to be right. */
const passingPart = 0.6
/**
 * Orders start at 0, so the first level is worth 100 and the fourth 160.
 */
const levelPoints = (order: number) => 100 + order * 20

/** The quiz game: it judges every answer here, and tells what was right only when a game is over. */
export function games({ get, post, data }: Platform) {
  const { games: table, plays, earnings } = data.games

  // order is an index into levels; a number past the end, or text that makes NaN, is refused with
  // 404.
  const questionsOf = ({ gameId, order }: Pick<GamePlay, 'gameId' | 'order'>) =>
    table.require(gameId).levels[order] ?? refuse(errorCodes.gone, 'No such level', 404)
  // True-or-false questions get two made-up options named 0 and 1. For the others just three
  // fields are copied, which keeps an option's type out of the reply.
  const optionsOf = ({ type, questionAttrCopys }: AuthoredQuestion) =>
    type === trueOrFalse
      ? ['0', '1'].map(value => ({ id: value, name: value, value }))
      : questionAttrCopys.map(({ id, name, value }) => ({ id, name, value }))
  // Fields are named one by one so that the solution stays behind.
  const asked = (question: AuthoredQuestion): GameQuestion => ({
    id: question.id,
    type: question.type,
    content: question.content,
    questionAttrCopys: optionsOf(question),
  })

  const earningOf = (memberId: string, gameId: string) =>
    earnings.once({ memberId, gameId }, { memberId, gameId, experience: 0, passed: [] })

  function turnOf(play: GamePlay): GameTurn {
    const questions = questionsOf(play)
    const rightNum = play.answers.filter(({ isRight }) => isRight).length
    // With 4 of 10 answered, this is questions[4] and index says 5. After the last it is
    // undefined, which makes status appear, while Math.min holds index at 10.
    const next = questions[play.answers.length]
    return {
      gameRecordId: play.id,
      question: next && asked(next),
      index: Math.min(play.answers.length + 1, questions.length),
      questionNum: questions.length,
      time: data.games.seconds,
      rightNum,
      points: rightNum * pointsForEach,
      isRight: play.answers.at(-1)?.isRight,
      status: next ? undefined : isPassed(play) ? 1 : 0,
    }
  }
  // Of 10 questions 6 must be right; of 7, where the share is 4.2, it takes 5.
  const isPassed = (play: GamePlay) =>
    play.answers.filter(({ isRight }) => isRight).length >= questionsOf(play).length * passingPart

  /** A practice game earns its points; a level earns them once, when it is passed. */
  function settle(play: GamePlay) {
    if (play.answers.length < questionsOf(play).length) return
    // The record is changed in place below, so earningOf has to return the stored one, not a copy.
    const earning = earningOf(play.memberId, play.gameId)
    if (table.require(play.gameId).type === 0) earning.experience += turnOf(play).points
    else if (isPassed(play) && !earning.passed.includes(play.order)) {
      earning.passed.push(play.order)
      earning.experience += levelPoints(play.order)
    }
  }

  const own = (member: Member, id: string | undefined) => {
    const play = plays.require(id)
    return play.memberId === member.id ? play : refuse(errorCodes.noRights, 'Not your game', 403)
  }
  /** What was sent again concerns a question that has its answer: it changes nothing. */
  const move =
    (act: (play: GamePlay, form: Exchange['form'], rest: AuthoredQuestion[]) => void) =>
    ({ member, form }: Exchange) => {
      const play = own(member, form.gameRecordId)
      const rest = questionsOf(play).slice(play.answers.length)
      if (rest[0]?.id === form.questionId) {
        act(play, form, rest)
        settle(play)
      }
      return turnOf(play)
    }
  // The order of picks doesn't matter: 'C,A' and 'A,C' come out alike. Case and spaces do.
  const sorted = (answer: string) => answer.split(',').sort().join()
  post(
    gameAPI.postQuestion,
    move((play, { answer }, [question]) => {
      const isRight = sorted(String(answer)) === sorted(question!.solution ?? '')
      play.answers.push({ questionId: question!.id, answer: String(answer), isRight })
    }),
  )
  post(
    gameAPI.skipQuestion,
    move((play, { count }, rest) => {
      // A missing, zero or unreadable count skips one question, and slice stops at the end of the
      // level. Skipped ones are stored as wrong, for leaving them out would shift the later
      // answers to other questions.
      for (const { id } of rest.slice(0, Number(count) || 1))
        play.answers.push({ questionId: id, answer: '', isRight: false })
    }),
  )

  get(gameAPI.gameList, ({ query }) =>
    pageOf(
      table
        .where({ type: Number(query.type) as 0 | 1 })
        .map(({ id, name, coverPath, type }) => ({ id, name, coverPath, type })),
      query,
    ),
  )
  get(gameAPI.gameSectionList, ({ member, query }): GameLevel[] => {
    const { id: gameId, levels } = table.require(query.gameId)
    const { passed } = earningOf(member.id, gameId)
    return levels.map((_, order) => ({
      id: `${gameId}-${order}`,
      order,
      isPassed: passed.includes(order),
      integral: levelPoints(order),
    }))
  })
  get(gameAPI.gameEnter, ({ member, query }) => {
    const play = { memberId: member.id, gameId: query.gameId!, order: Number(query.order) }
    // Also refuses an unknown level before a play is inserted for it.
    const { length } = questionsOf(play)
    // Who was interrupted goes on where they were.
    const open = plays.where(play).find(({ answers }) => answers.length < length)
    return turnOf(open ?? plays.insert({ ...play, answers: [] }))
  })
  get(gameAPI.gameReview, ({ member, query }) => {
    const play = own(member, query.gameRecordId)
    const questions = questionsOf(play)
    // The review gives solutions away, so an unfinished play is refused. This also ensures that
    // answers[place] exists for every question below.
    if (play.answers.length < questions.length) refuse(errorCodes.noRights, 'The game goes on', 403)
    return {
      paper: {
        questionNum: questions.length,
        questions: questions.map((question, place) => ({
          ...asked(question),
          questionAttrCopys: optionsOf(question).map(option => ({
            ...option,
            isChoose: play.answers[place]!.answer.split(',').includes(String(option.name))
              ? (1 as const)
              : (0 as const),
            isRight: question.solution?.split(',').includes(String(option.name))
              ? (1 as const)
              : (0 as const),
          })),
        })),
      },
    }
  })

  // Without a gameId it adds up all the member's games.
  const experienceOf = (memberId: string, gameId?: string) =>
    earnings
      .where({ memberId, ...(gameId && { gameId }) })
      .reduce((sum, { experience }) => sum + experience, 0)
  /** `type` 2: the member's department alone. */
  function ranking({ member, query }: Exchange) {
    // Members without experience are left out, except the one asking, who gets a row even with 0.
    const ranked = data.members
      .all()
      .filter(one => query.type !== '2' || one.organizationId === member.organizationId)
      .map(one => ({ one, experience: experienceOf(one.id, query.id) }))
      .filter(({ one, experience }) => experience || one.id === member.id)
      .sort((one, other) => other.experience - one.experience)
    // A Map keeps its insertion order, so values() lists the rows by rank while get() finds one
    // member's. Equal experience still gets successive places.
    return new Map<string, GameRankRow>(
      ranked.map(({ one: { id, fullName, portrait }, experience }, place) => [
        id,
        { fullName, headPortraitPath: `/${portrait}`, experience, ranking: place + 1 },
      ]),
    )
  }
  for (const path of [gameAPI.gameRank, gameAPI.gameSectionRank])
    get(path, exchange => pageOf([...ranking(exchange).values()], exchange.query))
  // The non-null mark rests on ranking keeping the asker's own row.
  for (const path of [gameAPI.userRank, gameAPI.userTotalRank])
    get(path, exchange => ranking(exchange).get(exchange.member.id)!)

  get(gameAPI.memberInfo, ({ member: { id, fullName, portrait } }) => ({
    experience: experienceOf(id),
    headPortraitPath: `/${portrait}`,
    fullName,
  }))
}
