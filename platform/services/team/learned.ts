/*
 * Counts what people learned, straight from the stored records, and keeps nothing between calls.
 * `completionsOf` merges finished courses, passed exams and sent surveys into one list, while
 * `tasksOf` and `studyTimes` give numbers for a period. Those two share `periodStart`, so a range
 * means the same in both; the list of completions has no period.
 */
import type { Completion } from '../../../src/api/team'
import type { PlatformData } from '../../types'
import { sectionsOf } from '../../data/study/courses'
import { dayText } from '../../data/study/days'
import type { TeamMember } from '../../data/team'
import { taskStandings } from '../study/taskStanding'

/** Since when a period counts: 1 this year, 2 this month; any other one is all time. */
export function periodStart(range: unknown, now: number): number {
  // Periods begin at local midnight. On 17 May, range 1 starts on 1 January and range 2 on 1 May.
  // The result 0 lets every later time through.
  const day = new Date(now)
  if (Number(range) === 1) return new Date(day.getFullYear(), 0, 1).getTime()
  return Number(range) === 2 ? new Date(day.getFullYear(), day.getMonth(), 1).getTime() : 0
}

/** What members of a team did in a period: its card, its lists and its ranking count in this one way. */
export function learnedIn(data: PlatformData) {
  const { study, exams, surveys, now } = data
  const { rateOf } = taskStandings(data)

  /** Courses, exams and surveys that these members finished, the latest first. */
  function completionsOf(team: readonly Pick<TeamMember, 'id' | 'fullName'>[]): Completion[] {
    // Serves twice: it supplies the names and tells who belongs to the team.
    const names = new Map(team.map(({ id, fullName }) => [id, fullName]))
    // Member and resource form one key, so each section below needs a single lookup instead of a
    // search through all progress.
    const done = new Set(
      study.progress
        .all()
        .flatMap(one => (one.finishStatus === 2 ? `${one.memberId} ${one.resourceId}` : [])),
    )
    // If a pair occurs more than once, the later log replaces the earlier one.
    const seen = new Map(study.logs.all().map(log => [`${log.memberId} ${log.courseId}`, log.seenAt]))
    const courses = study.registrations.all().flatMap(({ memberId, courseId, time }) => {
      if (!names.has(memberId)) return []
      const course = study.courses.require(courseId)
      const required = sectionsOf(course).filter(section => section.required === 1)
      // A course with no required sections must be ruled out first, because `every` is true for an
      // empty list and would report it as finished.
      if (!required.length || !required.every(one => done.has(`${memberId} ${one.resourceId}`))) return []
      // The recorded finish time is preferred, then the time the course was last seen, and at last
      // the time of registration.
      const completeTime =
        study.finishTimes.get(`${memberId} ${courseId}`) ?? seen.get(`${memberId} ${courseId}`) ?? time
      return { memberId, businessType: 1, name: course.name, completeTime }
    })
    const passed = exams.attempts.all().flatMap(({ memberId, examId, status, score, submitTime }) => {
      const { name, passScore } = exams.exams.require(examId)
      // Scores are stored in hundredths of a point: a pass score of 60 needs at least 6000. A
      // missing score counts as 0.
      const isPassed = status > 5 && (score ?? 0) >= passScore * 100
      return isPassed && submitTime ? { memberId, businessType: 3, name, completeTime: submitTime } : []
    })
    const answered = surveys.answers
      .all()
      .flatMap(({ memberId, surveyId, time }) =>
        time
          ? { memberId, businessType: 4, name: surveys.table.require(surveyId).name, completeTime: time }
          : [],
      )
    // Exams and surveys were gathered for all members; those outside the team drop out here
    // because they have no name in the map.
    return [...courses, ...passed, ...answered]
      .flatMap(({ memberId, ...completed }) => {
        const memberName = names.get(memberId)
        return memberName
          ? { ...completed, memberName, id: `${memberId} ${completed.name} ${completed.completeTime}` }
          : []
      })
      .sort((one, other) => other.completeTime - one.completeTime)
  }

  return {
    completionsOf,
    tasksOf(memberId: string, range?: unknown) {
      const since = periodStart(range, now())
      // The period goes by when a task was published, not when it was finished. A task from last
      // month that is finished today is missing from this month's figures.
      const tasks = study.tasks.where({ memberId }).filter(({ publishTime }) => publishTime >= since)
      return { total: tasks.length, complete: tasks.filter(task => rateOf(task) >= 100).length }
    },
    /** Seconds by the member's id. */
    studyTimes(range?: unknown) {
      const since = periodStart(range, now())
      // Days are stored as text with the year first, so comparing them as text gives the order of
      // dates. The start is turned into the same form.
      const firstDay = since ? dayText(since) : ''
      // Only members who studied in the period get an entry; callers put in 0 for the rest.
      const times = new Map<string, number>()
      for (const { memberId, day: on, seconds } of study.days.all())
        if (on >= firstDay) times.set(memberId, (times.get(memberId) ?? 0) + seconds)
      return times
    },
  }
}
