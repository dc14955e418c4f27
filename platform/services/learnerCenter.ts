/*
 * Gathers what a learner's centre shows from the tables of study, exams, surveys, classes, lives
 * and questions, computed anew for each request. Periods go through one filter built on
 * periodStart, and activities of four kinds are brought into one card shape before they are
 * filtered and paged. The two put handlers give up a registration, and refuse to when it was
 * assigned.
 */
import type { Platform } from '../types'
import { learnerAPI, type ActivityCardRecord, type InterestRow } from '../../src/api/learnerCenter'
import { myStudyAPI } from '../../src/api/profile'
import { errorCodes, fromText, pageOf, refuse } from '../core/exchange'
import { positions } from '../data/account/personnel'
import type { Member } from '../data/members'
import { earnings } from './study/earnings'
import { periodStart } from './team/learned'

/** The lists and panels of a learner's own centre. */
export function learnerCenter({ get, put, data, now }: Platform) {
  const { study, exams, surveys, training, lives, ask } = data
  const { earned, finishedCourses, sumOf } = earnings(data)

  const since = (range?: string) => {
    // The start is worked out once per filter, so all rows of a sum are measured against the same
    // moment; a row exactly at the start counts.
    const start = periodStart(range, now())
    return ({ createTime }: { createTime: number }) => createTime >= start
  }
  get(learnerAPI.studySummary, ({ member, query }) => {
    // Called for its effect, since the result is dropped; keep it ahead of the sums below.
    finishedCourses(member.id)
    // Days are kept as dates without a time. Adding T00:00 makes JavaScript read them as local
    // midnight; a bare date would be read as UTC and could fall on the wrong side of the start.
    const days = study.days
      .where({ memberId: member.id })
      .filter(({ day }) => new Date(`${day}T00:00`).getTime() >= periodStart(query.studyTimeRange, now()))
    // Each figure has its own range in the query, so the four may cover different periods. The
    // study time is in seconds.
    return {
      credit: sumOf(earned(member.id, 'credit').filter(since(query.creditRange))),
      courseHour: sumOf(earned(member.id, 'courseHour').filter(since(query.courseHourRange))),
      integral: sumOf(
        data.pointsBook.records.where({ memberId: member.id }).filter(since(query.integralRange)),
      ),
      studyTime: days.reduce((sum, { seconds }) => sum + seconds, 0),
    }
  })

  get(learnerAPI.interests, ({ member, query }) => {
    const followedBy = (memberId: string) =>
      new Set(ask.follows.where({ memberId }).map(({ businessId }) => businessId))
    const mine = followedBy(member.id)
    const courses = new Set(
      study.registrations.where({ memberId: member.id }).map(({ courseId }) => courseId),
    )
    const rows = data.members.all().flatMap((other): InterestRow[] => {
      if (other.id === member.id || other.companyId !== member.companyId) return []
      // Only followed experts count as common ground. If the member follows e1, e2 and topic t1,
      // and the other e1 and t1, the number is 1.
      const same = [...followedBy(other.id)].filter(id => mine.has(id) && ask.experts.find(id)).length
      // Just the first shared course is taken; its time becomes the row's updateTime.
      const [shared] = study.registrations
        .where({ memberId: other.id })
        .filter(({ courseId }) => courses.has(courseId))
      // One common expert or one shared course is enough; with neither, the person is left out.
      if (!same && !shared) return []
      const [expert] = ask.experts.where({ memberId: other.id })
      // Tells whether the member already follows this person, which is possible only if the person
      // is an expert.
      const mark = expert && ask.follows.where({ memberId: member.id, businessId: expert.id })[0]
      return [
        {
          member: {
            id: other.id,
            fullName: other.fullName,
            headPortraitPath: `/${other.portrait}`,
            organization: { name: data.organizations.require(other.organizationId).name },
          },
          sameAttentionExpertCount: same,
          ...(shared && { businessType: 1, updateTime: shared.time }),
          expert: Boolean(expert),
          expertId: expert?.id,
          attentionStatus: mark ? 1 : 0,
          attentionId: mark?.id,
        },
      ]
    })
    return pageOf(rows, query)
  })
  get(learnerAPI.positionsOf, ({ query }) =>
    fromText<string[]>(query.memberIds, []).flatMap(id => {
      const known = positions.find(position => position.id === data.members.find(id)?.positionId)
      return known ? [{ id, majoyPosition: { name: known.name } }] : []
    }),
  )
  // Rewards are found by the member's id, subscriptions by the expert's id, so a member who is no
  // expert gets 0 for the second.
  get(learnerAPI.expertSummary, ({ member, query }) => {
    const own = ask.experts.where({ memberId: member.id })[0]
    const sum = (rows: { integral: number; createTime: number }[]) =>
      rows.filter(since(query.range)).reduce((total, { integral }) => total + integral, 0)
    return {
      rewardIntegral: sum(ask.rewards.where({ toMemberId: member.id })),
      subscriptionIntegral: own ? sum(ask.subscriptions.where({ businessId: own.id })) : 0,
    }
  })

  function activitiesOf({ id: memberId }: Member): ActivityCardRecord[] {
    // An exam shows if it takes sign-ups, or if the member signed up or attempted it. Its times
    // are offsets from exams.began, and an attempt counts as joining even without a sign-up.
    const ownExams = exams.exams.all().flatMap(({ id, name, coverPath, startsIn, endsIn, needsSignUp }) => {
      const hasRecords = exams.attempts.where({ memberId, examId: id }).length > 0
      const hasJoined = exams.signUps.where({ memberId, examId: id }).length > 0
      if (!hasRecords && !hasJoined && !needsSignUp) return []
      const [startTime, endTime] = [exams.began + startsIn, exams.began + endsIn]
      return {
        businessId: id,
        businessType: 1,
        name,
        coverPath,
        startTime,
        endTime,
        hasJoined: hasJoined || hasRecords,
        hasRecords,
      }
    })
    // Surveys that belong to a class are left out here; joining one means having finished it.
    const ownSurveys = surveys.table
      .all()
      .filter(({ isOfClass }) => !isOfClass)
      .map(({ id, name, coverPath, startsIn, endsIn }) => ({
        businessId: id,
        businessType: 3,
        name,
        coverPath,
        startTime: surveys.began + startsIn,
        endTime: surveys.began + endsIn,
        hasJoined: study.finished.where({ memberId, resourceId: id }).length > 0,
      }))
    const ownClasses = training.enrolments.where({ memberId }).map(({ classId }) => {
      const { className: name, coverPath, startTime, endTime } = training.classes.require(classId)
      return { businessId: classId, businessType: 4, name, coverPath, startTime, endTime, hasJoined: true }
    })
    // Lives that still carry an approval value, are hidden or have ended are left out. The
    // duration is in minutes: 90 becomes 5,400,000 milliseconds.
    const openLives = lives.table
      .all()
      .filter(({ approval, isDisplayed, endedAt }) => !approval && isDisplayed && !endedAt)
      .map(({ id, subject: name, coverPath, startTime, duration }) => ({
        businessId: id,
        businessType: 5,
        name,
        coverPath,
        startTime,
        endTime: startTime + duration * 60_000,
      }))
    return [...ownExams, ...ownClasses, ...openLives, ...ownSurveys].sort(
      (one, other) => other.startTime - one.startTime,
    )
  }
  /** 1 still to come, 2 under way, 3 over. */
  const stateOf = ({ startTime = 0, endTime = Infinity }: ActivityCardRecord) =>
    now() < startTime ? 1 : now() < endTime ? 2 : 3
  // A type or status that is missing, 0 or not a number switches its filter off.
  get(learnerAPI.activities, ({ member, query }) =>
    pageOf(
      activitiesOf(member).filter(
        activity =>
          (!Number(query.businessType) || activity.businessType === Number(query.businessType)) &&
          (!Number(query.status) || stateOf(activity) === Number(query.status)),
      ),
      query,
    ),
  )

  // What was assigned has to be studied; the rest can be given up.
  const assigned = 2
  put(myStudyAPI.course.giveupStudyUrl, ({ member, params }) => {
    const [own] = study.registrations.where({ memberId: member.id, courseId: params.id })
    // The refusal has to come before the removal. Without a registration both steps are skipped
    // and the answer is the same, so asking twice does no harm.
    if (own?.type === assigned) refuse(errorCodes.assigned, 'It was assigned')
    if (own) study.registrations.remove(own.id)
    return {}
  })
  // The same rule for subjects; the handler touches the subject's registration and not those of
  // courses.
  put(myStudyAPI.subjectGiveUp, ({ member, params }) => {
    const [own] = study.subjectRegistrations.where({ memberId: member.id, subjectId: params.id })
    if (own?.type === assigned) refuse(errorCodes.assigned, 'It was assigned')
    if (own) study.subjectRegistrations.remove(own.id)
    return {}
  })
}
