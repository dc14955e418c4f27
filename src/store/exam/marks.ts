import { examAPI, type ExamPaper, type MarkForm, type QuestionType } from '@/api/exam'
import { fromJson } from '@/commons/device/fromJson'
import { postForm, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { mustWait, sendDecision } from '@/commons/keeping/decisions'
import { readRecords, writeRecord } from '@/commons/keeping/memberRecords'
import { forgetAnswered } from '@/commons/keeping/sendOnce'
import { readText, removeText } from '@/commons/keeping/storedText'
import { memberId } from '@/commons/member/signedIn'
import { forgetAccepted, keepUnsentAnswers, unsentAnswer, unsentOf } from './answers'
import { answeredOf, numbered, type Question } from './questions'

/* Papers that are marked by hand. Marks are saved on the device like answers, until the paper is handed in. */

const name = 'exam_markpaper_records'
/** Question types that are marked by hand: sorting, blanks, essays, and essays about a reading passage. */
const markedTypes: readonly QuestionType[] = [8, 4, 5, 6]

/** Points by question id. */
type KeptMarks = Record<string, string>

function keptMarks(attemptId: string): KeptMarks {
  const kept = readRecords<KeptMarks>(memberId(), name)[attemptId]
  if (kept) return kept
  // Earlier releases only saved one paper, without its marker.
  const { examRecordId, records = [] } = fromJson<{
    examRecordId?: string
    records?: { questionId: string; markpaper: string }[]
  }>(readText(name), {})
  if (examRecordId !== attemptId) return {}
  const marks = Object.fromEntries(records.map(({ questionId, markpaper }) => [questionId, markpaper]))
  writeRecord(memberId(), name, attemptId, marks)
  removeText(name)
  return marks
}

const isEmpty = ({ answerRecord }: Question) =>
  !String(answerRecord.answer) && !answerRecord.answerImageList.length

/** Loads the questions that are marked by hand, with the marks so far. */
export async function loadPaperToMark(
  attemptId: string,
): Promise<{ exam: ExamPaper; questions: Question[] }> {
  const exam = await read(pathWith(examAPI.markedPaper, { id: attemptId }))
  const questions = numbered(exam)
    .filter(({ type }) => markedTypes.includes(type))
    .map(question => ({ ...question, subs: question.subs?.filter(({ type }) => type === 5) }))
    .filter(({ type, subs }) => type !== 6 || subs!.length)
  const kept = keptMarks(attemptId)
  for (const question of answeredOf(questions)) {
    const { score } = question.answerRecord
    const given = score === undefined ? '' : String(score / 100)
    question.answerRecord.markpaper = kept[question.id] ?? (isEmpty(question) ? '0' : given)
  }
  return { exam, questions }
}

/** Whether a mark is missing, not a number, or too high. */
export function isInvalidMark({ answerRecord, score }: Question): boolean {
  const { markpaper } = answerRecord
  return !/^\d+(\.\d{1,2})?$/.test(markpaper) || Math.round(Number(markpaper) * 100) > score
}

/** Saves a mark as it was typed. An invalid one is not sent. */
export function keepMark(attemptId: string, questions: readonly Question[], question: Question) {
  const { markpaper } = question.answerRecord
  const hundredths = String(Math.round(Number(markpaper) * 100) || 0)
  keepUnsentAnswers([{ ...unsentAnswer(attemptId, question), markpaper: hundredths, type: question.type }])
  const marks = answeredOf(questions).map(({ id, answerRecord }) => [id, answerRecord.markpaper])
  writeRecord(memberId(), name, attemptId, Object.fromEntries(marks) satisfies KeptMarks)
}

/** Called when the paper is marked again from the start. */
export function forgetMarks(attemptId: string) {
  forgetAccepted(unsentOf(attemptId))
  writeRecord(memberId(), name, attemptId)
}

const marksOf = ({ answerRecord }: Question) => Math.round(Number(answerRecord.markpaper) * 100)

/** The total score: the new marks, and those that the platform gave itself. */
function totalOf(exam: ExamPaper, marked: readonly Question[]) {
  const given = new Map(marked.map(question => [question.id, marksOf(question)]))
  return answeredOf(numbered(exam)).reduce(
    (sum, { id, answerRecord }) => sum + (given.get(id) ?? answerRecord.score ?? 0),
    0,
  )
}

/**
 * Sends all marks of the paper, unless somebody else has marked it meanwhile. Returns the attempt's new score, or
 * `undefined` if the platform has refused them.
 */
export async function submitMarks(
  exam: ExamPaper,
  questions: readonly Question[],
  remark?: string,
): Promise<number | undefined> {
  const { id: examId, examRecord } = exam
  const marked = answeredOf(questions)
  const form: MarkForm = {
    examId,
    examRecordId: examRecord.id,
    answerRecords: marked.map(question => ({
      questionId: question.id,
      questionCopy: { type: question.type },
      score: String(marksOf(question)),
    })),
    remark,
  }
  /** A paper that is marked again is never "waiting", so this is not checked. */
  const look = async () => {
    if (remark) return
    mustWait((await read(examAPI.validatePaperApi, { targetId: examRecord.id })).status === 1)
  }
  const { body } = await sendDecision(`marks/${examRecord.id}`, form, look, marked =>
    postForm(examAPI.mark_paper_info, marked),
  )
  forgetAnswered()
  if (body.msg !== 1) return undefined
  forgetMarks(examRecord.id)
  return totalOf(exam, marked)
}
