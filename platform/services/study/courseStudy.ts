/*
 * Registers members for courses, records their study and decides when a section is finished.
 * Starting a section opens a log; each commit names that log, adds its new seconds to the member's
 * progress, merges the parts played and then judges the section. Study without network arrives
 * later as rows that go through the same log and commit. The log remembers what was already
 * counted, which is what keeps repeated or cumulative reports from being added twice. Other routes
 * read the resulting progress, statuses and registrations.
 */
import type { Platform } from '../../types'
import {
  courseAPI,
  sectionTypes,
  type CourseSection,
  type SectionProgress,
} from '../../../src/api/courseStudy'
import { homeAPI } from '../../../src/api/home'
import { subjectSectionTypes } from '../../../src/api/subject'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, fromText, refuse, type Exchange } from '../../core/exchange'
import { filesOrigin } from '../../core/filesOrigin'
import { secondsIn, unite } from '../../core/intervals'
import { topicIdsOf, topics } from '../../data/ask/topics'
import { tokenOf } from '../../data/account/sessions'
import type { Member } from '../../data/members'
import { filesRoot, sectionsOf } from '../../data/study/courses'
import type { StudyLog, StudyProgress } from '../../data/study/progress'
import { addStudyDay } from '../../data/study/days'
import { studyRecords } from './records'
import { standings, subjectSections } from './standing'

type Form = Record<string, any>

/**
 * Decides the unit of a section's threshold: per cent for these types, seconds of study for the
 * others.
 */
const isMedia = ({ sectionType }: CourseSection) =>
  [sectionTypes.mp3, sectionTypes.mp4, sectionTypes.videoLike].some(type => type === sectionType)

/** A document that stays open sends a sign of life each minute; longer silence is not study. */
const longestSilence = 90

/** Courses: who studies them, how long, and how far. */
export function courseStudy({ get, post, data, now }: Platform) {
  const { study } = data
  const { courseStatus, subjectStatus } = standings(data)

  const { register, sectionById, standAt, progressOf } = studyRecords({ data, now })

  // Undefined as long as the member has not registered for the course.
  const registrationOf = (member: Member, courseId: string) =>
    study.registrations.where({ memberId: member.id, courseId })[0]

  function detail({ params, headers }: Exchange, member?: Member) {
    const id = params.id!
    // Takes price and topics out of the answer; topics have a route of their own below.
    const { price, topics: _, courseChapters, ...course } = study.courses.require(id)
    const files = filesOrigin(headers)
    const registration = member && registrationOf(member, id)
    // Chapters and sections are copied before their urls change, because the origin depends on the
    // headers of this request and must not end up in the stored course.
    return {
      ...course,
      courseChapters: courseChapters.map(chapter => ({
        ...chapter,
        courseChapterSections: chapter.courseChapterSections.map(section => ({
          ...section,
          url: section.url?.replace(filesRoot, files),
        })),
      })),
      ...(registration && {
        studyProgress: { id: registration.id, currentResourceId: registration.currentResourceId },
      }),
    }
  }

  /** Study without network is known by the time at which it began: sent twice, it counts once. */
  function openLog(member: Member, { id, courseId }: CourseSection, createTime?: number): StudyLog {
    // `counted` is the number of seconds of this log already in the total, and `seenAt` the moment
    // up to which silence is measured.
    const log = { memberId: member.id, courseId, sectionId: id, counted: 0, commits: 0, seenAt: now() }
    if (!createTime) return study.logs.insert(log)
    return study.logs.once({ memberId: member.id, sectionId: id, createTime }, log)
  }

  /** Per cent of a media section or seconds of a document that finish it. */
  function thresholdOf(section: CourseSection) {
    const rule = data.rules.COURSE_COMPLETE_RULE as Record<string, number>
    // The section's own rule applies only while the switch is 1, and -1 stands for having none. An
    // own rule of 0 is valid and finishes the section at its first commit.
    const own = Number(rule.sectionRuleSwitch) === 1 ? section.completedRule : undefined
    if (own !== undefined && own !== -1) return own
    return Number((isMedia(section) ? rule.videoCompletionRule : rule.courseCompletionRule) ?? 0)
  }

  // Changes `reached` in place. It has to run after `count` and after the intervals are merged,
  // since it reads both.
  function judge(section: CourseSection, reached: StudyProgress) {
    if (isMedia(section)) {
      // A section without a length would otherwise divide by zero.
      const total = section.totalTime || 1
      const intervals = fromText<[number, number][]>(reached.completedLocation, [])
      // Played intervals are preferred, as watching one part twice does not bring a member
      // further; plain study time is used only if there are none.
      const learned = intervals.length ? secondsIn(intervals) : reached.studyTotalTime
      // With 150 of 200 seconds the rate is 75, so a threshold of 80 leaves the section at status
      // 1.
      reached.completedRate = Math.min(100, Math.round((learned / total) * 100))
    }
    const value = isMedia(section) ? reached.completedRate : reached.studyTotalTime
    // Once 2, the status stays 2, even if the threshold is raised afterwards.
    if (reached.finishStatus !== 2) reached.finishStatus = value >= thresholdOf(section) ? 2 : 1
  }

  /** Adds what a log has that the total has not. */
  function count(log: StudyLog, section: CourseSection, reached: StudyProgress, form: Form) {
    // The client reports the running total of the log, not the time since its last report.
    const spoken = form.studyTime === undefined ? undefined : Number(form.studyTime)
    const silence = (now() - log.seenAt) / 1000
    // A media section that reports no time adds nothing. For a document the silence is added
    // instead: with 60 counted and 300 seconds of silence this gives 60 + 90 = 150.
    const seconds = spoken ?? (isMedia(section) ? 0 : log.counted + Math.min(longestSilence, silence))
    // Only the difference is new: 100 reported with 60 counted adds 40, and the same report sent
    // again adds 0. A lower number never takes time away.
    const more = Math.round(Math.max(0, seconds - log.counted))
    reached.studyTotalTime += more
    // Only the phone app studies without a network, and tells of it days later.
    const accessWay = Number(form.accessWay) || (log.createTime ? 2 : 1)
    // Offline study is booked at the time it began, not on the day it was sent.
    addStudyDay(study.days, { ...log, accessWay }, more, log.createTime ?? now())
    log.counted = Math.max(log.counted, seconds)
    log.seenAt = now()
  }

  /** Refuses study on a device that another one has taken over from. */
  function checkDevice(member: Member, authorization?: string) {
    // No entry means that no device has claimed the member, and then any device may study.
    const device = study.devices.get(member.id)
    if (device && device !== tokenOf(authorization)) refuse(40920, 'Another device has taken over')
  }

  function commit(member: Member, form: Form) {
    const log = study.logs.require(form.logId)
    // Log ids come from the client, so the owner is compared before anything is counted.
    if (log.memberId !== member.id) refuse(errorCodes.noRights, 'This is another member’s study', 403)
    const section = sectionById(log.sectionId)
    const reached = progressOf(member, section)
    count(log, section, reached, form)
    // Compared with undefined because 0, the very beginning, is a valid location.
    if (form.lessonLocation !== undefined) {
      reached.lessonLocation = Math.floor(Number(form.lessonLocation))
      standAt(member, section)
    }
    // New parts are united with the known ones; replacing them would lose what was played in
    // earlier sessions.
    if (form.completedLocation) {
      const known = fromText(reached.completedLocation, [])
      reached.completedLocation = JSON.stringify(unite(known, fromText(form.completedLocation, [])))
    }
    judge(section, reached)

    log.commits++
    // Every fifth commit of a log opens a new one, as does the flag from the demo page. The client
    // must go on with the returned id and count from zero again, because the new log has nothing
    // counted yet.
    const isRenewed = study.isNewLogDue || log.commits % 5 === 0
    study.isNewLogDue = false
    // Told once and then reset; 0 becomes undefined and so drops out of the JSON answer.
    const courseTimeOverflowType = study.nextOverflow || undefined
    study.nextOverflow = 0
    const { id, memberId, ...answer } = reached
    return {
      ...answer,
      completedRule: section.completedRule,
      studyTempLogId: isRenewed ? openLog(member, section).id : log.id,
      courseTimeOverflowType,
    }
  }

  get(courseAPI.courseDetailUrl, exchange => {
    // Counted before the details are read, so the answer includes this visit. The preview route
    // leaves the number alone.
    study.courses.require(exchange.params.id).visits++
    return detail(exchange, exchange.member)
  })
  get(courseAPI.coursePreviewlUrl, exchange => detail(exchange))
  /** Unpaid courses, too: previews and the resource platform sell nothing, and elsewhere the client asks for the price. */
  post(courseAPI.registerStudyUrl, ({ member, form }) =>
    register(member, study.courses.require(form.courseId).id, Number(form.type) || 1),
  )

  post(courseAPI.courseProgressUrl, ({ member, form }): SectionProgress[] => {
    const asked = String(form.resourceIds).split(',')
    return sectionsOf(study.courses.require(form.courseId))
      .filter(({ resourceId }) => asked.includes(resourceId))
      .map(({ resourceId, completedRule }) => {
        const reached = study.progress.where({ memberId: member.id, resourceId })[0]
        // A section never started has no stored progress and is answered with status 0.
        if (!reached) return { resourceId, completedRule, finishStatus: 0 }
        const { id, memberId, courseId, ...answer } = reached
        return { ...answer, completedRule }
      })
  })
  get(courseAPI.startProgressUrl, ({ member, params, query }) => {
    const section = sectionById(params.id!)
    // A missing or unreadable time becomes undefined, which makes `openLog` start an ordinary
    // online log.
    const createTime = Number(query.createTime) || undefined
    standAt(member, section, createTime)
    return { id: openLog(member, section, createTime).id }
  })
  for (const path of [courseAPI.videoProgressUrl, courseAPI.docProgressUrl, courseAPI.updateProgressUrl])
    post(path, ({ member, authorization, form }) => {
      // Checked before the commit, so that time from a replaced device is not added.
      checkDevice(member, authorization)
      return commit(member, form)
    })
  for (const path of [courseAPI.offlineStudyTime, courseAPI.offlineStudyTimeNew]) {
    post(path, ({ member, form }) => {
      // Rows are worked off one by one without the device check, as this study took place earlier
      // and without a connection.
      for (const row of fromText<Form[]>(form.data, [])) {
        const log = openLog(member, sectionById(row.sectionId), Number(row.createTime))
        // `logId` comes after the spread so that it replaces any id the row brings along.
        commit(member, { ...row, logId: log.id })
      }
      return {}
    })
  }

  post(courseAPI.updateClientProgress, ({ member, form }) => ({
    finishStatus: (Number(form.resourceType) === 2 ? subjectStatus : courseStatus)(
      member.id,
      form.resourceId,
    ),
  }))
  get(courseAPI.courseHasFinished, ({ member, query }) => ({
    success: courseStatus(member.id, query.resourceId!) === 2,
  }))
  // `courseId` holds the id of a subject here, and the answer is the course that follows within
  // it.
  get(courseAPI.checkCourseJump, ({ query }) => {
    const courses = subjectSections(study.subjects.require(query.courseId))
      .filter(({ sectionType }) => sectionType === subjectSectionTypes.course)
      .map(({ resourceId }) => resourceId)
    const next = courses[courses.indexOf(query.resourceId!) + 1]
    // For an unknown course `indexOf` gives -1, and adding 1 would point at the first course;
    // hence the second test. After the last course `next` is undefined and the answer is empty.
    return next && courses.includes(query.resourceId!) ? { resourceId: next } : {}
  })
  get(homeAPI.lastStudy, ({ member }) => {
    // Registrations without a current resource were never studied and are passed over. The rest
    // are ordered by last study, or by registration time if none is noted.
    const [last] = study.registrations
      .where({ memberId: member.id })
      .filter(({ currentResourceId }) => currentResourceId)
      .sort((a, b) => (b.studiedAt ?? b.time) - (a.studiedAt ?? a.time))
    if (!last) return undefined
    const course = study.courses.require(last.courseId)
    const section = sectionsOf(course).find(({ resourceId }) => resourceId === last.currentResourceId)
    return {
      courseId: course.id,
      courseName: course.name,
      sectionName: section?.name ?? '',
      coverPath: course.coverPath ?? '',
      showMore: '1',
    }
  })

  // The id may be that of a course or a subject; courses are tried first.
  get(courseAPI.courseTopicUrl, ({ params }) =>
    topicIdsOf((study.courses.find(params.id) ?? study.subjects.require(params.id)).topics),
  )
  get(systemAPI.topicIds, ({ query }) =>
    topics.filter(({ id }) => query.ids!.split(',').includes(id)).map(topic => ({ ...topic, group: 1 })),
  )
}
