/*
 * Sets up the exam services on one shared book and answers the reading side itself: the list, one
 * exam's details, a member's figures by ids and the ranking. For the member's results, figures is
 * the common source: it takes the finished attempts, picks the best marked one and leaves scores
 * out where the exam hides them. The demo page needs the function that invigilation returns, so
 * invigilation runs while the arguments of examDemoPage are built.
 */
import type { Platform } from '../../types'
import { courseAPI } from '../../../src/api/courseStudy'
import { examAPI } from '../../../src/api/exam'
import { topicIdsOf } from '../../data/ask/topics'
import { awards } from '../../data/certificates'
import type { ExamRecord } from '../../data/exams'
import type { Member } from '../../data/members'
import { participantsOf } from '../participants'
import { examBook } from './book'
import { examDemoPage } from './demoPage'
import { examEntry } from './entry'
import { examFaces } from './faces'
import { examHistory } from './history'
import { invigilation } from './invigilation'
import { markPapers } from './markPapers'
import { examPapers } from './papers'

/** Exams: what there is to take, how the member stands, and what came of it. */
export function exams(platform: Platform) {
  const { get, data } = platform
  const book = examBook(platform)
  const { attemptsOf, finished, best, passes, hidesScores, phaseOf, startOf, endOf } = book
  const table = book.exams
  const { signUps } = data.exams

  examEntry(platform, book)
  examPapers(platform, book)
  examFaces(platform, book)
  markPapers(platform, book)
  examDemoPage(platform, book, invigilation(platform, book))
  examHistory(platform, book)

  const countOf = participantsOf(data)
  /** What a list of ids asks for; what does not exist is left out. */
  const asked = (ids = '') => ids.split(',').flatMap(id => table.find(id) ?? [])
  // Here tries are the finished attempts, marked or not, while top is the best marked one. If
  // scores are hidden, just tries comes back, so callers pass on undefined for score and pass
  // status but still count the attempts.
  const figures = (member: Member, exam: ExamRecord) => {
    const tries = finished(member, exam)
    if (hidesScores(exam)) return { tries }
    const top = best(tries)
    return { tries, top, topScore: top?.score ?? undefined, passStatus: top && passes(exam, top) }
  }

  get(examAPI.list, ({ query }) => {
    // A missing status, or 0, means no filter.
    const status = Number(query.status) || 0
    const rows = table.all().filter(exam => !status || phaseOf(exam) === status)
    // Pages count from 1: with size 30, page 2 takes rows 30 to 59. A missing or zero value falls
    // back to the default.
    const size = Number(query.size) || 30
    const page = Number(query.pageNum) || 1
    return rows.slice((page - 1) * size, page * size).map(exam => ({
      id: exam.id,
      name: exam.name,
      joinNumber: countOf(exam.id),
      credit: exam.credit,
      startTime: startOf(exam),
      endTime: endOf(exam),
    }))
  })

  get(examAPI.basic, ({ member, params }) => {
    const exam = table.require(params.id)
    // Open attempts count here as well, so one under way shows up in examRecord; tries below holds
    // submitted ones.
    const last = attemptsOf(member, exam).at(-1)
    const { tries, top } = figures(member, exam)
    const signUp = signUps.where({ memberId: member.id, examId: exam.id })[0]
    // Attempt scores are in hundredths of the unit of passScore, so a passScore of 60 is sent as
    // 6000. For paperViewRule, hidden papers win over a held score. A certificate needs an award
    // for the exam, scores that may be shown and a best attempt that passes.
    return {
      id: exam.id,
      name: exam.name,
      description: exam.description,
      coverIdPath: exam.coverPath,
      rankType: exam.rankType,
      status: phaseOf(exam),
      topic: topicIdsOf(exam.topics),
      paperViewRule: exam.hidesPapers ? -1 : exam.isScoreHeld ? 4 : 1,
      scoreSendStatus: exam.isScoreHeld ? 0 : 1,
      duration: exam.duration,
      examNotes: exam.examNotes,
      allowExamTimes: exam.allowExamTimes,
      examedTimes: tries.length,
      startTime: startOf(exam),
      endTime: endOf(exam),
      isSetAccessSecret: Boolean(exam.accessSecret),
      isSetPersonalCode: Boolean(exam.hasPersonalCode),
      needFillOutInfo: Boolean(exam.needFillOutInfo),
      applyInfo: exam.needFillOutInfo ? { phone: member.phone, email: member.email } : undefined,
      needsSignUp: Boolean(exam.needsSignUp),
      applicantNeedAudit: Boolean(exam.applicantNeedAudit),
      signUp: signUp && { id: signUp.id, isApproved: signUp.isApproved },
      totalScore: exam.questions.reduce((sum, { score }) => sum + score, 0),
      passScore: exam.passScore * 100,
      certificates:
        awards[exam.id] && !hidesScores(exam) && passes(exam, top)
          ? [{ name: exam.name, imgPath: '/media/certificates/landscape.svg' }]
          : undefined,
      examRecord: last && {
        id: last.id,
        status: last.status,
        endTime: last.endTime,
        submitTime: last.submitTime,
        topScoreRecordId: top?.id,
      },
    }
  })

  get(examAPI.info, ({ member, query }) =>
    asked(query.ids).map(exam => {
      const { tries, topScore, passStatus } = figures(member, exam)
      return {
        id: exam.id,
        allowExamTimes: exam.allowExamTimes,
        isOverByPassExam: false,
        showAnswerRule: exam.showAnswerRule,
        examRegist: { topScore, examTimes: tries.length, isReset: false, passStatus },
      }
    }),
  )
  // Takes the same route through asked and figures as the call above, so the two agree on a
  // member's score and pass status.
  get(courseAPI.basicExamByIds, ({ member, query }) =>
    asked(query.ids).map(exam => {
      const { tries, topScore, passStatus } = figures(member, exam)
      return {
        id: exam.id,
        showAnswerRule: exam.showAnswerRule,
        coverIdPath: exam.coverPath,
        examNotes: exam.examNotes,
        allowExamTimes: exam.allowExamTimes,
        examRegist: { topScore, examTimes: tries.length, passStatus },
      }
    }),
  )

  get(examAPI.rank, ({ member, query }) => {
    const exam = table.require(query.examId)
    if (!exam.rankType) return { status: 'none', ranking: 0, rankType: 0, data: [] }
    const isByTime = exam.rankType === 1
    // One row a member: the best marked attempt, chosen by score even when the ranking goes by
    // time. Members without one drop out through the empty list. By time the fewest whole seconds
    // come first, so 754 beats 900; otherwise the highest score leads.
    const tops = data.members
      .all()
      .flatMap(one => best(finished(one, exam)) ?? [])
      .map(({ memberId, score, startTime, submitTime }) => ({
        memberId,
        value: isByTime ? Math.round((submitTime! - startTime) / 1000) : (score ?? 0),
      }))
      .sort((one, other) => (isByTime ? one.value - other.value : other.value - one.value))
    // For a member without a row findIndex gives -1, which makes the place 0; the leader has place
    // 1.
    return {
      status: 'ok',
      rankType: exam.rankType,
      ranking: tops.findIndex(({ memberId }) => memberId === member.id) + 1,
      data: tops.map(({ memberId, value }) => {
        const { fullName, portrait } = data.members.require(memberId)
        return { fullName, headPortraitPath: portrait && `/${portrait}`, value }
      }),
    }
  })
}
