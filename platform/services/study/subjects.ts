/*
 * Serves subjects: their details, their chapters with the member's state at the items,
 * registration, the ranking by study time, and short extra data for the courses, lives, surveys
 * and tasks inside them. States and times come from `standings`; `detail` and `chaptersFor` put
 * them into the form that several handlers share. Both also work without a member, and then show
 * no registration, time or progress. Opened links are written to `study.finished`, from which
 * `standings` reads them back.
 */
import type { Platform } from '../../types'
import {
  subjectAPI,
  subjectSectionTypes,
  type SubjectChapter,
  type SubjectRank,
} from '../../../src/api/subject'
import { superviseAPI } from '../../../src/api/supervise'
import { errorCodes, pageOf, refuse, type Exchange } from '../../core/exchange'
import { taughtLive } from '../../data/lives'
import type { Member } from '../../data/members'
import type { SubjectRecord } from '../../data/study/subjects'
import { surveys } from '../../data/surveys'
import { standings, subjectSections } from './standing'

/** Subjects: who studies them, in which order, and how far. */
export function subjectStudy({ get, post, data, now }: Platform) {
  const { study } = data
  const { sectionStatus, studyTimes } = standings(data)

  // The shop is asked for this member's price, as the price in the subject's record does not
  // settle it; a `tipStatus` of 1 means that nothing is left to pay.
  const mustPay = (member: Member, { id, price }: SubjectRecord) =>
    data.shop.priceFor(member, id, price).tipStatus !== 1

  function detail(id: string, member?: Member) {
    // What is named here is kept out of `...subject` and so out of the reply; `shelveTime` returns
    // below as `releaseTime`.
    const { chapters, price, topics, shelveTime, ...subject } = study.subjects.require(id)
    const registration =
      member && study.subjectRegistrations.where({ memberId: member.id, subjectId: subject.id })[0]
    const rating = member && data.ratings.where({ memberId: member.id, businessId: subject.id })[0]
    return {
      ...subject,
      releaseTime: shelveTime,
      isRegister: Boolean(registration),
      ...(registration && { studyProgress: { id: registration.id } }),
      courseScore: rating?.score,
      totalTimeSecond: member ? (studyTimes(subject.id).get(member.id) ?? 0) : 0,
    }
  }

  const chaptersFor = (id: string | undefined, member?: Member): SubjectChapter[] =>
    study.subjects.require(id).chapters.map(chapter => ({
      ...chapter,
      courseChapterSections: chapter.courseChapterSections.map(section => {
        // Without a member the state is 0, so the section goes out as it is stored. Otherwise the
        // progress is put on a copy, since the stored section serves all members.
        const finishStatus = member ? sectionStatus(member.id, section) : 0
        // What nobody has begun comes without progress.
        return finishStatus
          ? { ...section, progress: { finishStatus, sectionType: section.sectionType } }
          : section
      }),
    }))

  get(subjectAPI.subjectInfo, ({ member, params }) => {
    // Opening the page counts as a visit; the preview below uses the same `detail` without
    // counting or naming a member.
    study.subjects.require(params.id).visits++
    return detail(params.id!, member)
  })
  get(subjectAPI.subjectInfoPreview, ({ params }) => detail(params.id!))
  get(superviseAPI.superviseChapterProgress, ({ member, query }) => chaptersFor(query.subjectId, member))
  get(subjectAPI.subjectDetailUrl, ({ visitor, query }) => {
    const chapters = chaptersFor(query.courseId, visitor)
    // Only the text 'false' takes `isTrialWatch` away; a missing parameter keeps it.
    if (query.knowledgePaymentEnable !== 'false') return chapters
    // Where nothing costs anything, nothing is tried.
    return chapters.map(chapter => ({
      ...chapter,
      courseChapterSections: chapter.courseChapterSections.map(({ isTrialWatch: _, ...section }) => section),
    }))
  })
  get(subjectAPI.subjectInfoGame, ({ member, query }) => {
    study.subjects.require(query.courseId).visits++
    return { ...detail(query.courseId!, member), subjectChapters: chaptersFor(query.courseId, member) }
  })
  get(subjectAPI.getSubjectType, ({ query }) => {
    const { subjectType, publishClient } = study.subjects.require(query.id)
    return { subjectType, publishClient }
  })

  post(subjectAPI.newSubjectRegisterUrl, ({ member, form }) => {
    const subject = study.subjects.require(form.subjectId)
    // This stands before the write, so that a refused member is not registered.
    if (mustPay(member, subject)) refuse(errorCodes.noRights, 'The subject is to be paid for', 403)
    const registration = { memberId: member.id, subjectId: subject.id }
    // A missing, unreadable or zero type becomes 1, since `Number` then gives NaN or 0.
    const type = Number(form.type) || 1
    study.subjectRegistrations.once(registration, { ...registration, type, time: now() })
    return { result: 'success' }
  })
  post(subjectAPI.registerSubjectUrl, ({ member, form }) => {
    const { id: subjectId } = study.subjects.require(form.subjectId)
    const registration = { memberId: member.id, subjectId }
    study.subjects.require(subjectId).visits++
    return study.subjectRegistrations.once(registration, { ...registration, type: 1, time: now() })
  })

  /** A link counts as finished once it was opened: by its section's id, or that of a subject that is one. */
  post(subjectAPI.urlstatus, ({ member, form }) => {
    // The form names a section, but progress is kept by resource, so the sections of all subjects
    // are searched for the one with this id. If none has it, the id is taken for that of a
    // subject.
    const section = study.subjects
      .all()
      .flatMap(subjectSections)
      .find(({ id }) => id === form.sectionId)
    const resourceId = section?.resourceId ?? study.subjects.require(form.sectionId).id
    // The same object serves as key and as entry, so opening a link again looks for the entry that
    // is already there. `itemStatus` finds it by member and resource.
    const item = { memberId: member.id, resourceId, finishStatus: 2 as const }
    return study.finished.once(item, item)
  })

  get(subjectAPI.subjectRankMore, ({ query }) => {
    // Sorting comes before paging, so the order runs on from page to page. Members who have no
    // progress in the subject's courses do not appear.
    const ranks = [...studyTimes(query.businessId!)]
      .sort(([, one], [, other]) => other - one)
      .map(([memberId, studyTotalTime]): SubjectRank => {
        const { fullName, portrait, organizationId } = data.members.require(memberId)
        const organizationName = data.organizations.find(organizationId)?.name
        return { memberId, fullName, headPortraitPath: `/${portrait}`, organizationName, studyTotalTime }
      })
    return pageOf(ranks, query)
  })

  // What each service tells of the sections that are its own.
  const asked = (ids: unknown) => String(ids ?? '').split(',')
  post(subjectAPI.subCourse, ({ form }) =>
    asked(form.ids).flatMap(id => {
      const course = study.courses.find(id)
      if (!course) return []
      const { coverPath, avgScore, description, courseTime } = course
      return [{ id, coverPath, avgScore, description, courseTime }]
    }),
  )
  get(subjectAPI.subGensee, ({ query }) =>
    asked(query.ids).flatMap(id => {
      const live = data.lives.table.find(id)
      // Lives of this vendor are dropped just like unknown ids, so the reply can be shorter than
      // the list asked for.
      if (!live || live.vendor === 'vhall') return []
      const { coverPath, description: genseeDesc, avgScore } = live
      const taught = taughtLive(live, now())
      // The state goes out twice, as `status` within `taught` and as `genseeStatus`; the fields
      // after the spread replace those of the same name in it.
      return [{ ...taught, coverPath, genseeDesc, avgScore, genseeStatus: taught.status }]
    }),
  )
  // The reply follows the order of `surveys`, not that of the ids asked for.
  const surveysFor = ({ query }: Exchange) =>
    surveys
      .filter(({ id }) => asked(query.ids).includes(id))
      .map(({ id, coverPath, description }) => ({ id, coverPath, questionaryDetail: description }))
  get(subjectAPI.subResearch, surveysFor)
  // Tasks have no table here: they are found through the sections that point to them, so a task
  // used in two sections comes twice.
  get(subjectAPI.subJob, ({ query }) =>
    study.subjects
      .all()
      .flatMap(subjectSections)
      .filter(
        ({ sectionType, resourceId }) =>
          sectionType === subjectSectionTypes.task && asked(query.ids).includes(resourceId),
      )
      .map(({ resourceId: id }) => ({ id, description: '' })),
  )
}
