/*
 * Runs supervised study. Starting a section yields a record whose id later requests send as
 * `sectionProgressId`; reports of time, codes, faces and recordings add to that record, and
 * `recordOf` gives it only to its own member. A check first fetches a `bizCode` and spends it when
 * the answer is committed. Handlers registered through `answer` can be made to refuse once from
 * the demo page. Progress that is read back joins ordinary progress with the time and state kept
 * here.
 */
import type { Platform } from '../../types'
import { superviseAPI } from '../../../src/api/supervise'
import type { CourseSection, SectionProgress } from '../../../src/api/courseStudy'
import { redirect, refuse, type Exchange } from '../../core/exchange'
import { demoPage } from '../../core/page'
import type { Member } from '../../data/members'
import { sectionsOf } from '../../data/study/courses'
import { checkPlaces, supervisedSubjects } from '../../data/study/supervision'
import { studyRecords } from './records'

/**
 * The choices of the demo form. A path belongs here only if its handler is registered through
 * `answer`, since nothing else looks at the waiting verdicts.
 */
const kinds = {
  [superviseAPI.superviseConfig]: 'Entry to the subject',
  [superviseAPI.superviseRegisterProgress]: 'Start of a section',
  [superviseAPI.superviseStudyHour]: 'Study time',
  [superviseAPI.superviseCommitVerificationCode]: 'Code',
  [superviseAPI.superviseCommitFaceCompare]: 'Face',
  [superviseAPI.superviseSubmitRecordVideoUrl]: 'Recording',
}
/**
 * The keys go out as `returnCode`, so they must differ from the '0' of `accept`.
 */
const verdicts = {
  '1': 'The name check failed',
  '2': 'The study time is used up',
  '3': '未通过校验，请在光线充足处重试',
}

/** The supervision service: it checks who studies, and keeps study time and progress of its own. */
export function supervision({ get, post, data, now }: Platform) {
  const { supervision: kept } = data.study
  const { sectionById, progressOf } = studyRecords({ data, now })
  const accept = (payload: object = {}) => ({ returnCode: '0', ...payload })

  /** Registers an answer, in whose place the demo may put a refusal once. */
  const answer = (method: typeof get, path: string, reply: (exchange: Exchange) => object) =>
    method(path, exchange => {
      // The verdict is removed as it is read, so only one request meets it. The handler does not
      // run then: no time is added and no `bizCode` is spent.
      const verdict = kept.verdicts.get(path)
      kept.verdicts.delete(path)
      return verdict ?? reply(exchange)
    })

  const recordOf = (member: Member, id: string) => {
    const record = kept.sections.require(id)
    return record.memberId === member.id ? record : refuse(0, 'This is another member’s study', 403)
  }

  answer(get, superviseAPI.superviseConfig, ({ query }) => {
    // A subject without supervision is answered with a code of its own, not with an error.
    const config = supervisedSubjects[query.subjectId!]
    return config ? accept({ data: config }) : { returnCode: '4', returnMsg: '该专题未开启监管' }
  })

  answer(post, superviseAPI.superviseRegisterProgress, ({ member, form: { subjectId, sectionId } }) => {
    const own = { memberId: member.id, subjectId, sectionId }
    // The subject is part of the key, so a section that two subjects share has separate time in
    // each. Starting again finds the same record with its time, but opens another log.
    const record = kept.sections.once(own, {
      ...own,
      codeTimes: 0,
      faceTimes: 0,
      hasFaceRecord: false,
      studyTotalTime: 0,
      reported: 0,
      finishStatus: 0,
    })
    const log = kept.logs.insert({ sectionProgressId: record.id, isOpen: true })
    return accept({ data: { id: record.id, studyTotalTime: record.studyTotalTime, logId: log.id } })
  })

  post(superviseAPI.superviseVideoOnHook, ({ member, form }) => {
    const { codeTimes, faceTimes, hasFaceRecord } = recordOf(member, form.sectionProgressId)
    return { ...checkPlaces, codeTimes, faceTimes, hasFaceRecord }
  })

  answer(post, superviseAPI.superviseStudyHour, ({ member, form }) => {
    const record = recordOf(member, form.sectionProgressId)
    const section = sectionById(record.sectionId)
    // The client reports the running total of its log, not what was added. Reports of 60, 100 and
    // then 30 add 60, 40 and 30, which makes 130.
    const studyTime = Number(form.studyTime)
    // Less than the last time is the beginning of another study log.
    record.studyTotalTime += studyTime >= record.reported ? studyTime - record.reported : studyTime
    // Must follow the sum above, which still needs the previous report.
    record.reported = studyTime
    // Nine tenths are enough: a section of 1000 is done at 900. One without a total time is done
    // at its first report.
    const isDone = record.studyTotalTime >= 0.9 * (section.totalTime ?? 0)
    // Once finished, a section stays finished.
    if (record.finishStatus !== 2) record.finishStatus = isDone ? 2 : 1
    const { finishStatus, studyTotalTime } = record
    const lessonLocation = Number(form.lessonLocation)
    return accept({
      data: { resourceId: section.resourceId, finishStatus, lessonLocation, studyTotalTime, timeLimit: 0 },
    })
  })

  post(superviseAPI.superviseEndStudy, ({ member, form }) => {
    recordOf(member, form.sectionProgressId)
    // Closes all logs of the record, also those left open by earlier starts.
    for (const log of kept.logs.where({ sectionProgressId: form.sectionProgressId })) log.isOpen = false
    return accept()
  })

  const newQuestion = (solution: string) => {
    // The number comes from the size of the map, which works because entries are never removed
    // from it.
    const bizCode = `biz-${kept.questions.size + 1}-${now()}`
    kept.questions.set(bizCode, solution)
    return bizCode
  }
  /** Each question can be answered once. */
  const take = (bizCode: string) => {
    const solution = kept.questions.get(bizCode)
    // Emptied and not deleted, so that the map keeps its size and `newQuestion` does not give a
    // number twice.
    kept.questions.set(bizCode, '')
    return solution
  }
  const refused = { returnCode: '3', returnMsg: verdicts[3] }
  const isUploaded = (id: string) => Boolean(data.files.table.find(id))

  post(superviseAPI.superviseGetVerificationCode, () => {
    const verificationCode = String(1000 + Math.floor(Math.random() * 9000))
    return accept({ returnData: { bizCode: newQuestion(verificationCode), verificationCode } })
  })
  answer(post, superviseAPI.superviseCommitVerificationCode, ({ member, form }) => {
    const record = recordOf(member, form.sectionProgressId)
    // `take` runs before the comparison, so a wrong code spends the question too and the member
    // has to fetch another.
    if (take(form.bizCode) !== String(form.verificationCode).trim()) return refused
    return accept({ codeTimes: ++record.codeTimes })
  })

  post(superviseAPI.superviseGetFaceCompareConfig, () =>
    accept({ returnData: { bizCode: newQuestion('face') } }),
  )
  answer(post, superviseAPI.superviseCommitFaceCompare, ({ member, form }) => {
    const record = recordOf(member, form.sectionProgressId)
    // The upload is checked first: without the file the question is not taken and can still be
    // answered.
    if (!isUploaded(form.fileId) || !take(form.bizCode)) return refused
    return accept({ faceTimes: ++record.faceTimes })
  })

  answer(post, superviseAPI.superviseSubmitRecordVideoUrl, ({ member, form }) => {
    const record = recordOf(member, form.sectionProgressId)
    if (!isUploaded(form.fileId)) return refused
    record.hasFaceRecord = true
    return accept({ hasFaceRecord: true })
  })

  /** Ordinary commits go out beside; time and state are the supervision's. */
  function progressIn(member: Member, section: CourseSection, subjectId: string): SectionProgress {
    // Before a supervised start there is no record, and the defaults below report state 0 and time
    // 0.
    const record = kept.sections.where({ memberId: member.id, subjectId, sectionId: section.id })[0]
    const { id, memberId, courseId, ...reached } = progressOf(member, section)
    const { finishStatus = 0, studyTotalTime = 0 } = record ?? {}
    // The last two fields must come after the spread, as they replace the ordinary state and time.
    return { ...reached, completedRule: section.completedRule, finishStatus, studyTotalTime }
  }
  get(superviseAPI.superviseCourseProgress, ({ member, query }) =>
    sectionsOf(data.study.courses.require(query.courseId)).map(section =>
      progressIn(member, section, query.subjectId!),
    ),
  )

  const options = (entries: Record<string, string>) =>
    Object.entries(entries).map(([value, text]) => `<option value="${value}">${text}</option>`)
  get('demo/supervision', () =>
    demoPage(
      'Supervision',
      `<form method="post">The next request of this kind is refused: <select name="path">${options(kinds).join('')}</select>
<select name="verdict">${options(verdicts).join('')}</select> <button>Set</button></form>`,
    ),
  )
  post('demo/supervision', ({ form }) => {
    const returnMsg = verdicts[form.verdict as keyof typeof verdicts]
    // Setting the same kind again before a request has come replaces the waiting verdict.
    kept.verdicts.set(form.path, { returnCode: form.verdict, returnMsg })
    return redirect('/demo/supervision')
  })
}
