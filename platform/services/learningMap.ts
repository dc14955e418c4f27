/*
 * Registers the handlers behind the knowledge map: a member's studies and team, the posts around
 * them, and the courses and subjects tied to lecturers, topics and posts. Small row builders are
 * shared, so a course or subject has the same basic fields in the study list, the recommendations
 * and the courses of a post. Standings and study times come from functions set up once with the
 * platform's data and called again for each request. Requests speak of topic ids while courses
 * hold topic names, so the topic handlers translate between the two.
 */
import type { Platform } from '../types'
import { knowledgeMapApi } from '../../src/api/knowledgeMap'
import { errorCodes, pageOf, refuse } from '../core/exchange'
import { jobs, positions } from '../data/account/personnel'
import { topics } from '../data/ask/topics'
import { spread } from '../data/items'
import { lecturers } from '../data/lecturers'
import type { Member } from '../data/members'
import { courseItems } from '../data/study/courseItems'
import { teamOf, type TeamMember } from '../data/team'
import { standings } from './study/standing'
import { learnedIn } from './team/learned'

/**
 * The most topics offered as tags; there are fewer when fewer topics have a course.
 */
const tagCount = 7

/** What surrounds a member: their studies, posts, tags and people, and what belongs to each of these. */
export function learningMap({ get, post, data }: Platform) {
  const { study, members } = data
  const { courseParts, courseStatus, subjectStatus } = standings(data)
  const { studyTimes, tasksOf } = learnedIn(data)

  // The `businessType` is what tells the two kinds of row apart once they share a list: 0 here for
  // a course, 2 in `subjectOf` for a subject.
  const courseOf = (id: string) => {
    const { name, courseHour, credit } = study.courses.require(id)
    return { id, name, businessType: 0, courseHour, credit }
  }
  const subjectOf = (id: string) => {
    const { name, courseHour, credit, subjectType, url } = study.subjects.require(id)
    return { id, name, businessType: 2, courseHour, credit, subjectType, url }
  }

  // The caller chooses the list, so jobs and positions share one lookup. An id that is not in the
  // list ends in a 404, so no post goes out without a name.
  const postOf = (list: typeof positions, id: string) => {
    const found = list.find(one => one.id === id) ?? refuse(errorCodes.gone, 'No such post', 404)
    return { id, name: found.name }
  }
  get(knowledgeMapApi.basicInfo, ({ member, query }) => {
    // Without a `memberId` in the query, the asking member is described.
    const { id, fullName, positionId, jobId } = members.require(query.memberId ?? member.id)
    return {
      id,
      fullName,
      majoyPosition: postOf(positions, positionId),
      job: postOf(jobs, jobId),
    }
  })

  // Courses come first, then subjects. Both put their id under `courseId`, so that paging and
  // counting can treat the rows alike. Whether a course is required is derived from its id, not
  // from the registration; a subject is always required here.
  const studied = (member: Member) => [
    ...study.registrations.where({ memberId: member.id }).map(({ courseId }) => ({
      courseId,
      courseInfo: courseOf(courseId),
      isRequired: spread(courseId, 0, 2) ? (1 as const) : (0 as const),
      finishStatus: courseStatus(member.id, courseId),
    })),
    ...study.subjectRegistrations.where({ memberId: member.id }).map(({ subjectId }) => ({
      courseId: subjectId,
      courseInfo: subjectOf(subjectId),
      isRequired: 1 as const,
      finishStatus: subjectStatus(member.id, subjectId),
    })),
  ]
  get(knowledgeMapApi.myCourseList, ({ member, query }) => pageOf(studied(member), query))
  get(knowledgeMapApi.getCourseDetails, ({ member }) => {
    const all = studied(member)
    // Without `isDone` it counts the rows of a kind whether finished or not; with it, just those
    // with a `finishStatus` of 2. Three required rows with the statuses 2, 1 and 2 give a
    // `requiredNum` of 3 and a `requiredFinishNum` of 2.
    const count = (isRequired: number, isDone = false) =>
      all.filter(one => one.isRequired === isRequired && (!isDone || one.finishStatus === 2)).length
    return {
      electiveNum: count(0),
      requiredNum: count(1),
      electiveFinishNum: count(0, true),
      requiredFinishNum: count(1, true),
    }
  })

  /** Those who report to a director; the others lead nobody. */
  const directTeam = (member: Member) => teamOf(member).filter(({ level }) => level === 1)
  function subordinate({ id, fullName, portrait, organizationId }: TeamMember) {
    const { total: totalNum, complete: finishNum } = tasksOf(id)
    // A registration without a `studiedAt` counts with its own `time`. The list may be empty, and
    // `Math.max` of nothing is -Infinity, hence the check of the length below. Within this
    // function the name hides the outer `studied`.
    const studied = study.registrations
      .where({ memberId: id })
      .map(({ studiedAt, time }) => studiedAt ?? time)
    return {
      memberId: id,
      memberName: fullName,
      organizationName: data.organizations.require(organizationId).name,
      headPortrait: `/${portrait}`,
      lastAccessTime: studied.length ? Math.max(...studied) : undefined,
      totalNum,
      finishNum,
    }
  }
  get(knowledgeMapApi.subordinateList, ({ member, query }) =>
    pageOf(directTeam(member).map(subordinate), query),
  )
  get(knowledgeMapApi.subStudySituation, ({ member, query }) => {
    // The search covers the asker's own team, not all members, so an id from outside it ends in a
    // 403, as does every id when the asker leads nobody.
    const found = directTeam(member).find(({ id }) => id === query.memberId)
    if (!found) return refuse(errorCodes.noRights, 'Not in your team', 403)
    return { ...subordinate(found), studyTotalTime: studyTimes().get(found.id) ?? 0 }
  })

  get(knowledgeMapApi.courseLecturers, ({ query }) => {
    // A course keeps its lecturer by name. Lecturers who share that name are therefore all
    // returned, and a name that no lecturer bears gives an empty list.
    const { lecturer } = study.courses.require(query.courseId)
    return lecturers
      .filter(({ lecturerName }) => lecturerName === lecturer)
      .map(({ lecturerId, lecturerName }) => ({ lecturerId, lecturerName, lecturerType: 1 }))
  })
  // The ids arrive as one text with commas. The answer keeps the order of `lecturers`, not that of
  // the ids, and unknown ids are left out without an error.
  get(knowledgeMapApi.lecturersInfo, ({ query }) =>
    lecturers
      .filter(({ lecturerId }) => String(query.ids).split(',').includes(lecturerId))
      .map(({ lecturerId, lecturerName, levelName }) => ({
        id: lecturerId,
        name: lecturerName,
        lectureLevel: { name: levelName },
      })),
  )
  get(knowledgeMapApi.courseTopic, ({ params }) => {
    // The id is tried as a course, then as a subject. One that is neither gives an empty list, not
    // a refusal.
    const names = study.courses.find(params.id)?.topics ?? study.subjects.find(params.id)?.topics ?? []
    return topics.filter(({ name }) => names.includes(name)).map(({ id }) => ({ topicId: id }))
  })
  // Ids become names first, because courses refer to topics by name. One shared topic is enough,
  // and a course appears once however many of its topics match.
  const coursesOn = (ids: readonly string[]) => {
    const names = topics.filter(({ id }) => ids.includes(id)).map(({ name }) => name)
    return study.courses.all().filter(course => course.topics.some(topic => names.includes(topic)))
  }
  get(knowledgeMapApi.topicLinkedCourse, ({ query }) => {
    // Leaves out the course for which related ones are sought, since it would match its own
    // topics.
    const related = coursesOn(String(query.topicIds).split(',')).filter(({ id }) => id !== query.courseId)
    return pageOf(
      related.map(({ id }) => courseOf(id)),
      query,
    )
  })
  get(knowledgeMapApi.courseRecommnd, ({ member }) => {
    const fresh = study.courses.all().filter(({ id }) => !courseParts(member.id, id).finishNum)
    // The `!` holds only while there is a subject at each index that `spread` can return for these
    // bounds.
    const subject = study.subjects.all()[spread(member.id, 0, 7)]!
    // One subject leads, followed by up to eight courses from the indexes 20 to 27. With 25 fresh
    // courses just five follow, and with 20 or fewer none.
    return [subjectOf(subject.id), ...fresh.slice(20, 28).map(({ id }) => courseOf(id))]
  })

  // Worked out once, when the handlers are registered, so courses added later do not change the
  // tags. Topics without a course go before the cut, so they take up none of the places.
  const tagged = topics.filter(({ id }) => coursesOn([id]).length).slice(0, tagCount)
  get(knowledgeMapApi.tagsEmit, ({ member }) =>
    member.roles.classTeacher ? [] : tagged.map(({ id, name }) => ({ id, name })),
  )
  get(knowledgeMapApi.tagRelated, ({ params }) => {
    // Searches all topics, not just those offered as tags.
    const { id, name } =
      topics.find(topic => topic.id === params.id) ?? refuse(errorCodes.gone, 'No such tag')
    return { id, name, studyConfigs: coursesOn([id]).map(course => ({ businessId: course.id })) }
  })

  /** What a post asks for. */
  const studyConfigs = (postId: string) =>
    [0, 1, 2, 3, 4].map(place => ({
      businessId: courseItems[spread(`${postId} ${place}`, 0, courseItems.length)]!.id,
    }))
  // The five configs are drawn one by one from the post's id and a place from 0 to 4. Nothing
  // removes duplicates, so a course item may come up twice.
  get(knowledgeMapApi.positionDetails, ({ params }) => ({
    ...postOf(jobs, params.id!),
    studyConfigs: studyConfigs(params.id!),
  }))
  get(knowledgeMapApi.postRelatedInfo, ({ params }) => {
    // The next two positions in the list are given as `devPositions`; the last position has none.
    // An unknown id gives -1 here, but `postOf` then refuses, so no answer is built on that place.
    const place = positions.findIndex(({ id }) => id === params.id)
    return {
      ...postOf(positions, params.id!),
      devPositions: positions.slice(place + 1, place + 3).map(({ id, name }) => ({ id, name })),
      studyConfigs: studyConfigs(params.id!),
    }
  })
  post(knowledgeMapApi.postRelatedCourse, ({ member, form }) =>
    [...new Set(String(form.ids).split(','))].flatMap(id => {
      // A course takes precedence over a subject with the same id. An id that is neither adds no
      // row, so one stale id does not fail the whole request.
      const isCourse = study.courses.find(id)
      if (!isCourse && !study.subjects.find(id)) return []
      // The name is split off because this answer carries it as `courseName`.
      const { name, ...rest } = isCourse ? courseOf(id) : subjectOf(id)
      const finishStatus = isCourse ? courseStatus(member.id, id) : subjectStatus(member.id, id)
      return [
        {
          ...rest,
          courseId: id,
          courseName: name,
          isRequired: spread(id, 0, 2) ? (1 as const) : (0 as const),
          finishStatus,
        },
      ]
    }),
  )
}
