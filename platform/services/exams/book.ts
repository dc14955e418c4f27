import type { Platform } from '../../types'
import { errorCodes, refuse } from '../../core/exchange'
import type { Attempt, ExamRecord } from '../../data/exams'
import type { Member } from '../../data/members'
import { noteSectionResult } from '../study/sectionResult'
import { isMarked, markAnswers } from './marking'

/** Who took which exam how often, and how that went: what every exam service looks up. */
export function examBook({ data, now }: Pick<Platform, 'data' | 'now'>) {
  const { exams, attempts, began } = data.exams

  const isOpen = ({ status }: Attempt) => status < 4
  const attemptsOf = ({ id: memberId }: Member, { id: examId }: ExamRecord) =>
    attempts.where({ memberId, examId })
  const finished = (member: Member, exam: ExamRecord) =>
    attemptsOf(member, exam).filter(({ submitTime }) => submitTime)
  const startOf = (exam: ExamRecord) => began + exam.startsIn
  const endOf = (exam: ExamRecord) => began + exam.endsIn

  const passes = (exam: ExamRecord, attempt?: Attempt): 0 | 1 =>
    attempt && isMarked(attempt) && (attempt.score ?? 0) >= exam.passScore * 100 ? 1 : 0

  /** Nobody hears what came of it, or not yet. */
  const hidesScores = ({ showAnswerRule, isScoreHeld }: ExamRecord) =>
    showAnswerRule === -1 || Boolean(isScoreHeld)

  /** A passed exam finishes the section of a course that it stands for. */
  const noteResult = (exam: ExamRecord, attempt: Attempt) =>
    noteSectionResult(data, attempt.memberId, exam.id, passes(exam, attempt) ? 2 : isMarked(attempt) ? 6 : 5)

  return {
    exams,
    attempts,
    isOpen,
    attemptsOf,
    finished,
    startOf,
    endOf,
    openAttempt: (member: Member, exam: ExamRecord) => attemptsOf(member, exam).find(isOpen),
    /** 1 still to come, 2 under way, 3 over. */
    phaseOf: (exam: ExamRecord) => (now() < startOf(exam) ? 1 : now() < endOf(exam) ? 2 : 3),
    isUsedUp: (member: Member, exam: ExamRecord) =>
      exam.allowExamTimes > 0 && finished(member, exam).length >= exam.allowExamTimes,
    /** Of those that are marked: what waits has no score yet. */
    best: (tries: readonly Attempt[]): Attempt | undefined =>
      tries.filter(isMarked).sort((one, other) => (other.score ?? 0) - (one.score ?? 0))[0],
    passes,
    hidesScores,
    noteResult,
    /** A member's own attempt. */
    own(member: Member, id: string | undefined) {
      const attempt = attempts.require(id)
      return attempt.memberId === member.id ? attempt : refuse(errorCodes.noRights, 'Not your paper', 403)
    },
    close(exam: ExamRecord, attempt: Attempt) {
      attempt.submitTime = now()
      markAnswers(exam, attempt)
      noteResult(exam, attempt)
    },
  }
}
export type ExamBook = ReturnType<typeof examBook>
