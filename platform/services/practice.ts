/*
 * Runs a practice from drawing up its paper to handing it in. Entering puts a new attempt in place
 * of the member's earlier one from the same source, saving stores the progress on it, and handing
 * in closes it and updates the book of wrong answers. An attempt holds only question ids;
 * questions, options and analysis are put together again on each reading. The book leads back to
 * the start: it supplies the questions of the attempts made from "wrong" and the counts in the
 * list of wrong answers.
 */
import type { Platform } from '../types'
import { activityAPI } from '../../src/api/activity'
import type {
  PracticeAnswerForm,
  PracticeItem,
  PracticePaper,
  PracticeQuestion,
  PracticeSource,
  SavedPractice,
} from '../../src/api/practice'
import { errorCodes, fromText, pageOf, refuse, type Exchange } from '../core/exchange'
import type { AuthoredQuestion } from '../data/exams/questions'
import { spread } from '../data/items'
import type { Member } from '../data/members'
import type { PracticeAttempt } from '../data/practice'

const trueOrFalse = 3

/** Practice: attempts that can be left and taken up again, and the book of wrong answers. */
export function practice({ get, post, data }: Platform) {
  const { practices, attempts, book, answers } = data.practice
  const api = activityAPI.practice

  /** True or false have one option for exams, and two to choose from here. */
  function optionsOf({ type, questionAttrCopys, solution = '' }: AuthoredQuestion) {
    // The solution names the right options, separated by commas: "A,C" marks the options named A
    // and C. For true or false it is compared with the names "1" and "0".
    const right = solution.split(',')
    const options =
      type === trueOrFalse
        ? ['1', '0'].map(value => ({ id: value, name: value, value }))
        : questionAttrCopys.map(({ id, name, value }) => ({ id, name, value }))
    return options.map(
      option => ({ ...option, isRight: right.includes(String(option.name)) ? 1 : 0 }) as const,
    )
  }

  /** How everybody did; the demo's earlier answers are made up, those of its members count on top. */
  function analysisOf(question: AuthoredQuestion): PracticeQuestion['answerAnalysis'] {
    const given = answers.filter(({ originalQuestionId }) => originalQuestionId === question.id)
    // The made-up numbers are drawn from the question's id, with a different suffix for each, so
    // they are not tied to one another.
    const earlier = spread(question.id, 40, 400)
    const earlierRight = Math.round((earlier * spread(`${question.id} right`, 45, 95)) / 100)
    const answerTimes = earlier + given.length
    const rightTimes = earlierRight + given.filter(({ isRight }) => isRight).length
    // These are places in the list, not ids: with the second of four options right, it holds 0, 2
    // and 3.
    const wrong = optionsOf(question).flatMap(({ isRight }, place) => (isRight ? [] : place))
    // The rate is in millionths. With 200 earlier answers, 140 of them right, and 10 given here, 5
    // of them right, 145 of 210 make 690476.
    return {
      answerTimes,
      rightRate: Math.round((rightTimes / answerTimes) * 1_000_000),
      errorOptional: wrong.length ? String(wrong[spread(`${question.id} wrong`, 0, wrong.length)]) : '',
    }
  }

  // Questions come in the order of the practice, whatever the order of questionIds. The copy has
  // an id of its own; the book and the analysis go by originalQuestionId.
  const questionsOf = ({ practiceId, questionIds }: PracticeAttempt) =>
    practices
      .require(practiceId)
      .questions.filter(({ id }) => questionIds.includes(id))
      .map((question): PracticeQuestion => ({
        id: `copy-${question.id}`,
        originalQuestionId: question.id,
        type: question.type,
        content: question.content,
        parsing: question.parsing,
        questionAttrCopys: optionsOf(question),
        answerAnalysis: analysisOf(question),
      }))
  const paperOf = (attempt: PracticeAttempt): PracticePaper => {
    const questions = questionsOf(attempt)
    const { id, practiceId, memberId } = attempt
    const practiceName = practices.require(practiceId).name
    return { id, practiceId, practiceName, memberId, paper: { questions, questionNum: questions.length } }
  }

  const keptOf = ({ id: memberId }: Member, practiceId: string) => book.where({ memberId, practiceId })
  const begin =
    (from: PracticeSource) =>
    ({ member, query }: Exchange) => {
      const { id: practiceId, questions } = practices.require(query.id)
      // From "list" all questions are taken, otherwise only those in the member's book for this
      // practice.
      const questionIds =
        from === 'list'
          ? questions.map(({ id }) => id)
          : keptOf(member, practiceId).map(({ questionId }) => questionId)
      // This stands before the removal below, so a refused start does not cost the member an
      // earlier attempt.
      if (!questionIds.length) refuse(errorCodes.gone, 'Nothing to practise')
      // Only attempts from the same source go: one on the whole list and one on the wrong answers
      // can be open side by side.
      for (const old of attempts.where({ memberId: member.id, practiceId, from })) attempts.remove(old.id)
      return paperOf(attempts.insert({ memberId: member.id, practiceId, from, questionIds }))
    }
  get(api.enter, begin('list'))
  get(api.errorEnter, begin('wrong'))

  const own = ({ member, form }: Exchange) => {
    const attempt = attempts.require(form.practiceRecordId)
    return attempt.memberId === member.id ? attempt : refuse(errorCodes.noRights, 'Not your practice', 403)
  }
  post(api.practiceSubmitAnswer, exchange => {
    const attempt = own(exchange)
    // The whole form replaces what was saved before. A save that arrives after the hand-in changes
    // nothing but is still answered as a success.
    if (!attempt.isOver) attempt.progress = exchange.form as PracticeAttempt['progress']
    return { success: true }
  })
  get(api.practiceDetail, ({ member, params, query }): Partial<SavedPractice> => {
    const from = query.from as PracticeSource
    const attempt = attempts.where({ memberId: member.id, practiceId: params.id, from }).at(-1)
    // An empty answer means there is nothing to take up again: no attempt, none saved yet, or one
    // handed in.
    if (!attempt?.progress || attempt.isOver) return {}
    const { id: practiceRecordId, practiceId, progress } = attempt
    const { paper, practiceName } = paperOf(attempt)
    const { time, currentIndex, correctNum, wrongNum, unAnswerNum } = progress
    // The answers were saved as text inside the form and are parsed only here, with an empty list
    // to fall back on.
    return {
      practiceRecord: { paper },
      practiceAnswerRecordList: fromText<PracticeAnswerForm[]>(progress.answerRecords, []),
      practiceRecordId,
      practiceId,
      practiceName,
      time: Number(time),
      currentIndex,
      correctNum,
      wrongNum,
      unAnswerNum,
    }
  })

  /** What was wrong, or is to be kept, goes into the book; what was right leaves it. */
  const handIn = (exchange: Exchange) => {
    const attempt = own(exchange)
    const { memberId, practiceId } = attempt
    // Handing in twice does no harm: the second time ends here, before answers are counted again
    // or the book is touched.
    if (attempt.isOver) return {}
    attempt.isOver = true
    for (const given of fromText<PracticeAnswerForm[]>(exchange.form.answerRecords, [])) {
      const { originalQuestionId: questionId, answer, isRight, errorRule } = given
      const entry = { memberId, practiceId, questionId }
      // Questions left blank do not count in the analysis.
      if (answer) answers.push(given)
      // A question marked with errorRule is kept even if the answer was right; a right answer
      // without the mark takes it out of the book.
      if ((answer && !isRight) || errorRule) book.once(entry, entry)
      else for (const { id } of book.where(entry)) book.remove(id)
    }
    return {}
  }
  // One handler serves both paths, since the attempt itself knows its practice and member.
  post(api.submit, handIn)
  post(api.submitError, handIn)

  get(api.list, ({ query }) =>
    pageOf(
      practices.all().map(({ id, name }): PracticeItem => ({ id, name })),
      query,
    ),
  )
  get(api.wrongList, ({ member, query }) =>
    pageOf(
      practices.all().flatMap(({ id, name }): PracticeItem[] => {
        // Practices with nothing in the member's book are left out before paging, so no page has
        // gaps.
        const errorCount = keptOf(member, id).length
        return errorCount ? [{ id, name, errorCount }] : []
      }),
      query,
    ),
  )
}
