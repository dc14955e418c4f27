import type { Platform } from '../..'
import { courseAPI } from '../../../src/api/courseStudy'
import { examAPI, type ExamBasic, type ExamInfo, type ExamRank, type ExamRow } from '../../../src/api/exam'
import { topicIdsOf } from '../../data/ask/topics'
import type { ExamRecord } from '../../data/exams'
import type { Member } from '../../data/members'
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
  const { get, data, now } = platform
  const book = examBook(platform)
  const { attempts, attemptsOf, finished, best, passes, hidesScores, phaseOf, startOf, endOf } = book
  const table = book.exams
  const { signUps } = data.exams

  examEntry(platform, book)
  examPapers(platform, book)
  examFaces(platform, book)
  markPapers(platform, book)
  examDemoPage(platform, book, invigilation(platform, book))
  examHistory(platform, book)

  const joined = ({ id, visits }: ExamRecord) =>
    new Set(attempts.where({ examId: id }).map(({ memberId }) => memberId)).size + (visits % 90)
  /** What a list of ids asks for; what does not exist is left out. */
  const asked = (ids = '') => ids.split(',').flatMap(id => table.find(id) ?? [])
  const figures = (member: Member, exam: ExamRecord) => {
    const tries = finished(member, exam)
    if (hidesScores(exam)) return { tries }
    const top = best(tries)
    return { tries, top, topScore: top?.score ?? undefined, passStatus: top && passes(exam, top) }
  }

  get(examAPI.list, ({ query }) => {
    const status = Number(query.status) || 0
    const rows = table.all().filter(exam => !status || phaseOf(exam) === status)
    const size = Number(query.size) || 30
    const page = Number(query.pageNum) || 1
    return rows.slice((page - 1) * size, page * size).map((exam): ExamRow => ({
      id: exam.id,
      name: exam.name,
      joinNumber: joined(exam),
      credit: exam.credit,
      startTime: startOf(exam),
      endTime: endOf(exam),
    }))
  })

  get(`${examAPI.basic}:id`, ({ member, params }): ExamBasic => {
    const exam = table.require(params.id)
    const last = attemptsOf(member, exam).at(-1)
    const { tries, top, topScore, passStatus = 0 } = figures(member, exam)
    const signUp = signUps.where({ memberId: member.id, examId: exam.id })[0]
    return {
      id: exam.id,
      name: exam.name,
      description: exam.description,
      coverIdPath: exam.coverPath,
      rankType: exam.rankType,
      status: phaseOf(exam),
      topic: topicIdsOf(exam.topics),
      paperViewRule: exam.showAnswerRule === -1 ? -1 : exam.isScoreHeld ? 4 : 1,
      scoreSendStatus: exam.isScoreHeld ? 0 : 1,
      duration: exam.duration,
      examNotes: exam.examNotes,
      allowExamTimes: exam.allowExamTimes,
      examedTimes: tries.length,
      startTime: startOf(exam),
      endTime: endOf(exam),
      serverTime: now(),
      isSetAccessSecret: Boolean(exam.accessSecret),
      isSetPersonalCode: Boolean(exam.hasPersonalCode),
      needFillOutInfo: Boolean(exam.needFillOutInfo),
      applyInfo: exam.needFillOutInfo ? { phone: member.phone, email: member.email } : undefined,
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
        score: hidesScores(exam) ? undefined : last.score,
        topScoreRecordId: top?.id,
        topScore,
        passStatus,
      },
    }
  })

  get(examAPI.info, ({ member, query }) =>
    asked(query.ids).map((exam): ExamInfo => {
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
  get(courseAPI.basicExamByIds, ({ member, query }) =>
    asked(query.ids).map(exam => {
      const { tries, topScore, passStatus } = figures(member, exam)
      return {
        id: exam.id,
        topScore,
        showAnswerRule: exam.showAnswerRule,
        passStatus,
        examedTimes: tries.length,
        // Subjects read the same under other names.
        coverIdPath: exam.coverPath,
        examNotes: exam.examNotes,
        allowExamTimes: exam.allowExamTimes,
        examRegist: { topScore, examTimes: tries.length, passStatus },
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
}
