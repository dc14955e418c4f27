import type { Platform } from '../..'
import { courseAPI } from '../../../src/api/courseStudy'
import {
  examAPI,
  type ExamBasic,
  type ExamInfo,
  type ExamPaper,
  type ExamRank,
  type ExamRow,
  type HandInForm,
  type SubmitReply,
} from '../../../src/api/exam'
import { errorCodes, fromText, refuse } from '../../core/exchange'
import type { Attempt, ExamRecord } from '../../data/exams'
import type { Member } from '../../data/members'
import { answeredOf, markAnswers, shown } from './marking'

/** Exams: the way in, the paper, its answers and what came of them. */
export function exams({ get, post, put, data, now }: Platform) {
  const { exams: table, attempts, signUps } = data.exams
  const begun = now()

  const startOf = (exam: ExamRecord) => begun + exam.startsIn
  const endOf = (exam: ExamRecord) => begun + exam.endsIn
  const attemptsOf = ({ id: memberId }: Member, { id: examId }: ExamRecord) =>
    attempts.where({ memberId, examId })
  const isOpen = ({ status }: Attempt) => status < 4
  const openAttempt = (member: Member, exam: ExamRecord) => attemptsOf(member, exam).find(isOpen)
  const finished = (member: Member, exam: ExamRecord) => attemptsOf(member, exam).filter(one => !isOpen(one))
  const best = (tries: readonly Attempt[]) =>
    [...tries].sort((one, other) => (other.score ?? 0) - (one.score ?? 0))[0]
  const passes = (exam: ExamRecord, attempt?: Attempt): 0 | 1 =>
    attempt && (attempt.score ?? 0) >= exam.passScore * 100 ? 1 : 0

  const phaseOf = (exam: ExamRecord) => (now() < startOf(exam) ? 1 : now() < endOf(exam) ? 2 : 3)

  /** Time that runs out while nobody is there hands the paper in. */
  function closeOverdue(exam: ExamRecord, attempt?: Attempt) {
    if (attempt && isOpen(attempt) && now() > attempt.endTime + 24 * 3600 * 1000) close(exam, attempt)
  }
  function close(exam: ExamRecord, attempt: Attempt) {
    attempt.submitTime = now()
    markAnswers(exam, attempt)
  }

  const own = (member: Member, id: string | undefined) => {
    const attempt = attempts.require(id)
    return attempt.memberId === member.id ? attempt : refuse(errorCodes.noRights, 'Not your paper', 403)
  }

  get(examAPI.list, ({ query }) => {
    const status = Number(query.status) || 0
    const rows = table.all().filter(exam => !status || phaseOf(exam) === [0, 2, 1, 3][status])
    const size = Number(query.size) || 30
    const page = Number(query.pageNum) || 1
    return rows.slice((page - 1) * size, page * size).map((exam): ExamRow => ({
      id: exam.id,
      name: exam.name,
      joinNumber:
        new Set(attempts.where({ examId: exam.id }).map(({ memberId }) => memberId)).size +
        (exam.visits % 90),
      credit: exam.credit,
      startTime: startOf(exam),
      endTime: endOf(exam),
    }))
  })

  get(`${examAPI.basic}:id`, ({ member, params }): ExamBasic => {
    const exam = table.require(params.id)
    const tries = attemptsOf(member, exam)
    closeOverdue(exam, tries.find(isOpen))
    const last = tries.at(-1)
    const top = best(finished(member, exam))
    const signUp = signUps.where({ memberId: member.id, examId: exam.id })[0]
    return {
      id: exam.id,
      name: exam.name,
      description: exam.description,
      coverIdPath: exam.coverPath,
      rankType: exam.rankType,
      status: phaseOf(exam),
      paperViewRule: exam.showAnswerRule === -1 ? -1 : 1,
      scoreSendStatus: 1,
      duration: exam.duration,
      examNotes: exam.examNotes,
      allowExamTimes: exam.allowExamTimes,
      examedTimes: finished(member, exam).length,
      startTime: startOf(exam),
      endTime: endOf(exam),
      isSetAccessSecret: Boolean(exam.accessSecret),
      isSetPersonalCode: Boolean(exam.personalCode),
      needsSignUp: Boolean(exam.needsSignUp),
      applicantNeedAudit: Boolean(exam.applicantNeedAudit),
      signUp: signUp && { id: signUp.id, isApproved: signUp.isApproved },
      totalScore: exam.questions.reduce((sum, { score }) => sum + score, 0),
      passScore: exam.passScore * 100,
      examRecord: last && {
        id: last.id,
        status: last.status,
        endTime: last.endTime,
        submitTime: last.submitTime,
        score: last.score,
        topScoreRecordId: top?.id,
        topScore: top?.score ?? undefined,
        passStatus: passes(exam, top),
      },
    }
  })

  get(examAPI.info, ({ member, query }) =>
    (query.ids ?? '')
      .split(',')
      .flatMap(id => table.find(id) ?? [])
      .map((exam): ExamInfo => {
        const tries = finished(member, exam)
        const top = best(tries)
        return {
          id: exam.id,
          allowExamTimes: exam.allowExamTimes,
          isOverByPassExam: false,
          showAnswerRule: exam.showAnswerRule,
          examRegist: {
            topScore: top?.score ?? undefined,
            examTimes: tries.length,
            isReset: false,
            passStatus: top && passes(exam, top),
          },
        }
      }),
  )
  get(courseAPI.basicExamByIds, ({ member, query }) =>
    (query.ids ?? '')
      .split(',')
      .flatMap(id => table.find(id) ?? [])
      .map(exam => {
        const tries = finished(member, exam)
        const top = best(tries)
        return {
          id: exam.id,
          topScore: top?.score ?? undefined,
          showAnswerRule: exam.showAnswerRule,
          passStatus: top && passes(exam, top),
          examedTimes: tries.length,
        }
      }),
  )

  get(examAPI.rank, ({ member, query }): ExamRank => {
    const exam = table.require(query.examId)
    if (!exam.rankType) return { status: 'none', ranking: 0, rankType: 0, data: [] }
    const tops = data.members
      .all()
      .flatMap(one => best(finished(one, exam)) ?? [])
      .sort((one, other) => (other.score ?? 0) - (one.score ?? 0))
    return {
      status: 'ok',
      rankType: exam.rankType,
      ranking: tops.findIndex(({ memberId }) => memberId === member.id) + 1,
      data: tops.map(({ memberId, score }) => {
        const { fullName, portrait, organizationId } = data.members.require(memberId)
        return {
          memberId,
          fullName,
          headPortraitPath: portrait && `/${portrait}`,
          organizationName: data.organizations.find(organizationId)?.name,
          value: score ?? 0,
        }
      }),
    }
  })

  get(`${examAPI.checkOverTime}:id`, ({ params }) => ({
    status: phaseOf(table.require(params.id)) === 3 ? 0 : 1,
  }))
  get(`${examAPI.checkRepeat}:id`, ({ member, params }) => {
    const exam = table.require(params.id)
    const isUsedUp = exam.allowExamTimes > 0 && finished(member, exam).length >= exam.allowExamTimes
    return { status: isUsedUp && !openAttempt(member, exam) ? 0 : 1 }
  })
  post(examAPI.checkCode, ({ form }) => {
    const { accessSecret, personalCode } = table.require(form.examId)
    if (accessSecret && form.accessSecret !== accessSecret) return { type: 2 }
    if (Number(form.needCheckPersonalCode) && form.personalCode !== personalCode) return { type: 3 }
    return { type: 1 }
  })

  post(examAPI.exam_signUp, ({ member, form }) => {
    const exam = table.require(form.examId)
    const isApproved = !exam.applicantNeedAudit
    return signUps.once({ memberId: member.id, examId: exam.id }, { memberId: '', examId: '', isApproved })
  })
  put(`${examAPI.cancelSign}/:id`, ({ member, params }) => {
    if (signUps.require(params.id).memberId !== member.id) refuse(errorCodes.noRights)
    return { result: signUps.remove(params.id!) }
  })

  const paperOf = (exam: ExamRecord, attempt: Attempt, isOver: boolean): ExamPaper => {
    const showsSolution = isOver && [1, 2].includes(exam.showAnswerRule)
    const { memberId: _, examId: __, startTime: ___, answers, ...examRecord } = attempt
    return {
      id: exam.id,
      name: exam.name,
      examNotes: exam.examNotes,
      showAnswerRule: exam.showAnswerRule,
      paperShowRule: exam.paperShowRule,
      isShowParsing: showsSolution,
      allowSwitchTimes: exam.allowSwitchTimes,
      serverTime: now(),
      personalCode: exam.personalCode,
      examRecord,
      paper: {
        questions: exam.questions.map((one, index) =>
          shown(one, index + 1, isOver ? answers : undefined, showsSolution),
        ),
      },
    }
  }

  /** Opens the attempt, or goes on with the one that is open. */
  post(examAPI.paper, ({ member, form }) => {
    const exam = table.require(form.examId)
    const open = openAttempt(member, exam)
    if (!open) {
      if (phaseOf(exam) !== 2) refuse(30149, 'The exam is not open')
      if (exam.allowExamTimes && finished(member, exam).length >= exam.allowExamTimes) refuse(30149)
    }
    const attempt =
      open ??
      attempts.insert({
        memberId: member.id,
        examId: exam.id,
        status: 1,
        startTime: now(),
        endTime: now() + exam.duration * 60_000,
        answers: {},
      })
    return paperOf(exam, attempt, false)
  })
  get(`${examAPI.answers}:id`, ({ member, params }) => Object.values(own(member, params.id).answers))
  get(`${examAPI.finishedPaper}:id`, ({ member, params }) => {
    const attempt = own(member, params.id)
    if (isOpen(attempt)) refuse(errorCodes.noRights, 'The paper is not handed in yet', 403)
    return paperOf(table.require(attempt.examId), attempt, true)
  })
  get(examAPI.records, ({ member, query }) => {
    const exam = table.require(query.examId)
    return finished(member, exam)
      .map(({ id, status, score, submitTime, startTime }) => ({ id, status, score, submitTime, startTime }))
      .reverse()
  })

  post(examAPI.submitPape, ({ member, form }): SubmitReply => {
    const attempt = own(member, form.examRecordId)
    const exam = table.require(attempt.examId)
    const isHandIn = form.submitType === 'Hand'
    // A hand-in whose reply was lost comes again.
    if (!isOpen(attempt)) return { status: isHandIn && attempt.submitTime ? 1 : 2 }
    const savedAt = Number(form.lastCacheTime) || now()
    const known = new Set(answeredOf(exam.questions).map(({ id }) => id))
    for (const { questionId, answer, answerImageList } of fromText<HandInForm['answerRecords']>(
      form.answerRecords,
      [],
    )) {
      const before = attempt.answers[questionId]
      // What arrives late undoes nothing newer.
      if (!known.has(questionId) || (before && before.savedAt > savedAt)) continue
      const id = `${attempt.id}-${questionId}`
      attempt.answers[questionId] = { id, questionId, answer: String(answer), answerImageList, savedAt }
    }
    if (isHandIn) close(exam, attempt)
    return { status: 1 }
  })
}
