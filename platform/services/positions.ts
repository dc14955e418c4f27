/*
 * Works out how far a member has come towards a position, by joining the sections of its plan with
 * the member's standing in courses, subjects, homework and exams. None of that progress is stored
 * here: counts, chapters and abilities are derived anew on each request, through the same function
 * for a single section. Kept here is only the section opened last, in memory. Beside this,
 * reviewers read and decide requests to be certified, and members see the line of positions ahead
 * of them.
 */
import type { Platform } from '../types'
import {
  positionAPI,
  positionAuditStates,
  type DevPosition,
  type PositionSection,
} from '../../src/api/position'
import { subjectSectionTypes } from '../../src/api/subject'
import { isFinished } from '../../src/commons/study/finished'
import { errorCodes, refuse } from '../core/exchange'
import { positions as names } from '../data/account/personnel'
import { positionChannels } from '../data/layouts/positions'
import type { Member } from '../data/members'
import { courseFiles } from '../data/study/courseFiles'
import { planOf, type PlannedSection } from '../data/study/plans'
import { standings } from './study/standing'

const abilities = ['安全与质量意识', '沟通协作', '问题解决', '数据分析', '持续学习']

/** Each position has a plan of courses, a subject, homework and an exam; how far a member is follows from their study. */
export function positions({ get, post, put, data }: Platform) {
  const { study } = data
  const { courseStatus, subjectStatus, itemStatus, studyTimes } = standings(data)
  /** The section that a member opened last, by member and position. */
  const locations = new Map<string, string>()

  /** Homework is finished by 1 and 3 and waits with 2; a passed exam says 1. */
  const homeworkCodes: Record<number, number> = { 2: 3, 5: 2 }
  const examCodes: Record<number, number> = { 1: 0, 2: 1 }

  // Type 1 is a course, 2 a subject, 3 homework, and anything else is treated as an exam. Only
  // courses and subjects carry times.
  function standingOf(member: Member, { businessType, businessId }: PlannedSection) {
    if (businessType === 1) {
      // Progress is kept in several records for one course, so the time spent is their sum.
      const parts = study.progress.where({ memberId: member.id, courseId: businessId })
      return {
        finishStatus: courseStatus(member.id, businessId),
        courseTime: study.courses.require(businessId).courseTime,
        studyTotalTime: parts.reduce((sum, { studyTotalTime }) => sum + studyTotalTime, 0),
      }
    }
    // A subject is as long as its courses together. Sections that are no course add 0: courses of
    // 600 and 900 with an exam between them make 1500.
    if (businessType === 2)
      return {
        finishStatus: subjectStatus(member.id, businessId),
        courseTime: study.subjects
          .require(businessId)
          .chapters.flatMap(({ courseChapterSections }) => courseChapterSections)
          .reduce((sum, { resourceId }) => sum + (study.courses.find(resourceId)?.courseTime ?? 0), 0),
        studyTotalTime: studyTimes(businessId).get(member.id) ?? 0,
      }
    const [type, codes] =
      businessType === 3 ? [subjectSectionTypes.task, homeworkCodes] : [subjectSectionTypes.exam, examCodes]
    const status = itemStatus(member.id, type, businessId)
    // A status without an entry passes through unchanged. The ?? is needed because an exam's 1
    // turns into 0: with || that 0 would fall back to 1, which stands for passed.
    return { finishStatus: codes[status] ?? status }
  }
  // The standing is spread last, so its values win over fields of the same name in the plan.
  const sectionOf = (member: Member, section: PlannedSection): PositionSection => ({
    ...section,
    ...standingOf(member, section),
  })

  // Optional sections are dropped here, so they count neither in the totals nor in the abilities.
  const requiredOf = (member: Member, positionId: string) =>
    planOf(positionId)
      .chapters.flatMap(({ sections }) => sections)
      .filter(({ require }) => require)
      .map(section => sectionOf(member, section))
  const countsOf = (required: PositionSection[]) => ({
    requireTotalCount: required.length,
    requireCompleteCount: required.filter(isFinished).length,
  })

  // Without a positionId this tells of the member's own position. lessonLocation stays undefined
  // until a section has been opened, and an unknown position has an empty name.
  const infoOf = (member: Member, positionId = member.positionId) => ({
    positionId,
    name: names.find(({ id }) => id === positionId)?.name ?? '',
    desc: '能独立完成本岗位的日常工作，遇到问题知道找谁、怎么办。',
    instructionId: courseFiles.job.id,
    learnSequence: planOf(positionId).learnSequence,
    lessonLocation: locations.get(`${member.id} ${positionId}`),
    ...countsOf(requiredOf(member, positionId)),
  })
  get(positionAPI.basicInfo, ({ member, query }) => infoOf(member, query.positionId))

  // Requests to be certified: their reviewer alone sees and decides them, once.
  const auditFor = (member: Member, id: string | undefined) => {
    // In these records memberId is the reviewer, and applicantId the member who wants to be
    // certified.
    const audit = data.messages.positions.require(id)
    return audit.memberId === member.id ? audit : refuse(errorCodes.noRights, 'Not the reviewer', 403)
  }
  get(positionAPI.audit, ({ member, query }) => {
    // The progress shown is the applicant's, not that of the reviewer who asks, hence
    // infoOf(applicant, ...). The name in the request replaces the one looked up.
    const { id, status, reason, applicantId, position } = auditFor(member, query.id)
    const applicant = data.members.require(applicantId)
    return {
      id,
      status,
      reason,
      member: {
        fullName: applicant.fullName,
        headPortraitPath: `/${applicant.portrait}`,
        organization: { name: data.organizations.require(applicant.organizationId).name },
      },
      position: { ...infoOf(applicant, position.id), name: position.name },
    }
  })
  post(positionAPI.decideAudit, ({ member, form }) => {
    const audit = auditFor(member, form.id)
    if (audit.status !== positionAuditStates.waiting) refuse(errorCodes.decidedAlready, 'Decided already')
    // A pass needs no reason. A refusal clears the status and sets approvalStutas, so it no longer
    // counts as waiting and cannot be decided again. Without a reason nothing is changed.
    if (Number(form.result) === 1) audit.status = positionAuditStates.passed
    else if (form.reason) Object.assign(audit, { status: undefined, approvalStutas: 1, reason: form.reason })
    else refuse(3, 'A refusal has a reason')
    return {}
  })
  // Another position is shown only when the flag is "1" and an id comes with it; otherwise it is
  // the member's own.
  get(positionAPI.chapterSectionInfo, ({ member, query }) =>
    planOf((query.devPositionFlag === '1' && query.positionId) || member.positionId).chapters.map(
      ({ sections, ...chapter }) => ({
        ...chapter,
        positionSections: sections.map(section => sectionOf(member, section)),
      }),
    ),
  )
  put(positionAPI.updateLocation, ({ member, form }) => {
    const { positionId, sectionId } = form
    // The sectionId sent by the client is compared with businessId, so it names the course,
    // subject, homework or exam behind the section.
    const isOwn =
      positionId === member.positionId &&
      planOf(positionId).chapters.some(({ sections }) =>
        sections.some(({ businessId }) => businessId === sectionId),
      )
    if (!isOwn) refuse(errorCodes.noRights, 'Not a section of the own position', 403)
    // infoOf builds the same key to read this back, so the two must change together. A later
    // section replaces the earlier one.
    locations.set(`${member.id} ${positionId}`, sectionId)
    return {}
  })
  /** Each ability is built by its share of what the position requires. */
  get(positionAPI.abilityModel, ({ member }) => {
    // The required sections are dealt out in turn. Of 12 sections the first ability gets places 0,
    // 5 and 10, the second 1, 6 and 11, and the other three get two each, so together the shares
    // make up the whole.
    const required = requiredOf(member, member.positionId)
    return abilities.map((name, index) => ({
      name,
      ...countsOf(required.filter((_, place) => place % abilities.length === index)),
    }))
  })

  /** The own position and all behind it in its channel. */
  function ahead({ positionId }: Member): DevPosition[] {
    const own = positionChannels.find(({ id }) => id === positionId)
    // An unknown position, or one without a parent, leaves the channel empty, and so the result.
    // Otherwise the own position is in the channel, and the findIndex below finds it.
    const channel = positionChannels.filter(({ parentId }) => parentId && parentId === own?.parentId)
    return channel
      .slice(channel.findIndex(({ id }) => id === positionId))
      .map(({ id, name }) => ({ id, name }))
  }
  // Skips the own position and gives at most the next two.
  get(positionAPI.devPositionList, ({ member }) => ahead(member).slice(1, 3))
  get(positionAPI.devPositionLine, ({ member, query }) => {
    const line = ahead(member)
    // The asked position is included: in A, B, C asking for B gives A and B. One that is not ahead
    // has index -1, which makes an empty line.
    return line.slice(0, line.findIndex(({ id }) => id === query.positionId) + 1)
  })
}
