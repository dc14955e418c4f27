import type { PaperQuestion, StoredAnswer } from '../../../src/api/exam'
import type { Attempt, ExamRecord } from '../../data/exams'
import type { AuthoredQuestion } from '../../data/exams/questions'

/** Every question that is answered by itself: those of a reading passage one by one. */
export const answeredOf = (questions: readonly AuthoredQuestion[]): AuthoredQuestion[] =>
  questions.flatMap(question => question.subs ?? [question])

const tidy = (text: string) =>
  text
    .split('@answer@')
    .map(part => part.trim().toLowerCase())
    .join('@answer@')
const asSet = (text: string) => text.split(',').filter(Boolean).sort().join()

function isRight({ type, solution = '' }: AuthoredQuestion, answer: string) {
  if (type === 2 || type === 10) return asSet(answer) === asSet(solution)
  return tidy(answer) === tidy(solution)
}

/** Marks everything but essays, which people read, blank ones too; what else nobody answered has no marks. */
export function markAnswers(exam: ExamRecord, attempt: Attempt) {
  for (const question of answeredOf(exam.questions)) {
    const answer = (attempt.answers[question.id] ??= {
      id: `${attempt.id}-${question.id}`,
      questionId: question.id,
      answer: '',
      savedAt: 0,
    })
    if (question.type === 5) {
      answer.score = undefined
      continue
    }
    answer.isRight = isRight(question, answer.answer) ? 1 : 0
    answer.score = answer.isRight ? question.score : 0
  }
  settle(attempt)
}

/** Every answer of the attempt has its score. */
export const isMarked = ({ status }: Attempt) => status > 5

/** The attempt's own score, once every answer has one. */
export function settle(attempt: Attempt) {
  const scores = Object.values(attempt.answers).map(({ score }) => score)
  const isMarked = !scores.includes(undefined)
  attempt.status = isMarked ? 6 : 5
  attempt.score = scores.reduce<number>((sum, score) => sum + (score ?? 0), 0)
}

/** A question as an examinee sees it. Solutions and explanations leave the server only with finished papers. */
export function shown(
  { solution = '', subs, parsing, questionAttrCopys, ...question }: AuthoredQuestion,
  order: number,
  answers?: Record<string, StoredAnswer>,
  showsSolution = false,
): PaperQuestion {
  const isSolution = [3, 4, 5].includes(question.type)
  const isTold = questionAttrCopys.length && (showsSolution || !isSolution)
  const options = questionAttrCopys.map(({ type, ...option }) =>
    showsSolution ? { ...option, type } : option,
  )
  return {
    ...question,
    order,
    questionAttrCopys: isTold ? options : undefined,
    ...(showsSolution && { parsing }),
    ...(showsSolution && question.type === 8 && { rightOrder: solution.split(',').map(Number) }),
    ...(answers?.[question.id] && { answerRecord: answers[question.id] }),
    ...(subs && { subs: subs.map((sub, index) => shown(sub, index + 1, answers, showsSolution)) }),
  }
}
