/*
 * Judges practice answers and turns the judged questions into counts and request forms. `judge`
 * has to run first: it writes the answer and verdict onto the question itself, and the rest reads
 * those fields without looking at the options again. `progressForm` extends the hand-in's records
 * with the verdict, the time and the position.
 */
import type {
  PracticeAnswerForm,
  PracticeCounts,
  PracticeForm,
  PracticeProgressForm,
  PracticeQuestion,
} from '@/api/practice'
import { optionLetter } from '../exam/questions'
import type { RunningPractice } from '.'

export const practiceTypes = { single: 1, multiple: 2, trueOrFalse: 3 } as const

/**
 * Letters follow an option's position, not its name: the first and third options give "A C".
 */
const lettersOf = (
  { questionAttrCopys }: PracticeQuestion,
  isMeant: (option: PracticeQuestion['questionAttrCopys'][number]) => unknown,
) =>
  questionAttrCopys
    .flatMap((option, optionIndex) => (isMeant(option) ? optionLetter(optionIndex) : []))
    .join(' ')

export const rightLetters = (question: PracticeQuestion) =>
  lettersOf(question, ({ isRight }) => isRight === 1)

/**
 * Checks an answer. It is right if exactly the right options were chosen. A partly right one is wrong, and says which
 * part was right.
 */
export function judge(question: PracticeQuestion, names: readonly string[]) {
  // Options that are already marked stay marked and count as chosen too.
  for (const option of question.questionAttrCopys)
    if (names.includes(String(option.name))) option.isChoose = 1
  const options = question.questionAttrCopys
  // A mismatch either way is wrong. If a and c are right, choosing only a fails on c, and choosing
  // all three fails on b.
  const isWrong = options.some(({ isRight, isChoose }) => (isRight === 1) !== (isChoose === 1))
  const isCorrect = options.some(({ isRight, isChoose }) => isRight === 1 && isChoose === 1)
  Object.assign(question, {
    answer: names.join(),
    isSelect: 1,
    isConfirm: 1,
    isAnswer: 0,
    isWrong: isWrong ? 1 : 0,
    isCorrect: isCorrect ? 1 : 0,
    isFavorite: question.isFavorite ?? 0,
    correctItem: rightLetters(question),
    myAnswerItem: lettersOf(question, ({ isChoose }) => isChoose),
  } satisfies Partial<PracticeQuestion>)
}

export function countAnswers(questions: readonly PracticeQuestion[]): PracticeCounts {
  // An empty answer counts as unanswered, even if it was judged wrong, so the three counts add up
  // to the number of questions.
  const answered = questions.filter(({ answer }) => answer)
  const wrongNum = answered.filter(({ isWrong }) => isWrong).length
  return {
    correctNum: answered.length - wrongNum,
    wrongNum,
    unAnswerNum: questions.length - answered.length,
  }
}

/**
 * Favourites are sent even without an answer. `isRight` therefore tests the answer too, as an
 * unanswered question has no `isWrong` and would pass as right.
 */
const answerForms = (questions: readonly PracticeQuestion[]) =>
  questions
    .filter(({ answer, isFavorite }) => answer || isFavorite)
    .map(({ id, originalQuestionId, answer = '', isWrong, isFavorite }): PracticeAnswerForm => ({
      originalQuestionId,
      questionCopyId: id,
      answer,
      isRight: answer && !isWrong ? 1 : 0,
      errorRule: isFavorite || 0,
    }))

export const handInForm = ({ id, practiceId, paper }: RunningPractice): PracticeForm => ({
  practiceRecordId: id,
  practiceId,
  answerRecords: JSON.stringify(answerForms(paper.questions)),
  time: '',
})

/** The same with everything that is needed to continue later. */
export function progressForm(
  { id, practiceId, paper }: RunningPractice,
  currentIndex: number,
  time: number,
): PracticeProgressForm {
  // Keyed by the copy's id, which `answerForms` sends as `questionCopyId`, so the lookup below
  // finds its question.
  const questions = new Map(paper.questions.map(question => [question.id, question]))
  const records = answerForms(paper.questions).map((form): PracticeAnswerForm => {
    const question = questions.get(form.questionCopyId)!
    const { isFavorite, correctItem, isAnswer, isConfirm, isCorrect, isSelect, isWrong, myAnswerItem } =
      question
    return {
      ...form,
      isRight: form.isRight ? true : 0,
      isFavorite,
      correctItem,
      isAnswer,
      isConfirm,
      isCorrect,
      isSelect,
      isWrong: isWrong || undefined,
      myAnswerItem,
    }
  })
  // The counts cover all questions, including those without a record.
  return {
    practiceRecordId: id,
    practiceId,
    answerRecords: JSON.stringify(records),
    time,
    currentIndex,
    ...countAnswers(paper.questions),
  }
}
