/*
 * Answers the requests about the trainees of a class: their list and positions, their groups, and
 * who has arrived. Reading mostly goes through traineesOf, which gets the class from runBy, while
 * changes to groups first pass the class to changedBy. A group holds no list of members: each
 * enrolment carries a groupId, and one without it counts as unGroup. The lists are cut into pages
 * at the very end, after filtering.
 */
import type { Platform } from '../../types'
import {
  trainingAPI,
  unGroup,
  type ArrivalRow,
  type ArrivedTrainee,
  type TraineeGroups,
} from '../../../src/api/training'
import { errorCodes, fromText, pageOf, refuse } from '../../core/exchange'
import { positions } from '../../data/account/personnel'
import type { Member } from '../../data/members'
import type { Enrolment } from '../../data/training/people'
import type { ClassAccess } from './access'

/** What the class teacher knows of the trainees. */
export function classTrainees(
  { get, post, put, remove, data }: Platform,
  { runBy, changedBy, isTeacher }: ClassAccess,
) {
  const { enrolments, groups, classes } = data.training

  // Takes four internal fields off an enrolment and passes on all the rest. A field added to
  // Enrolment therefore reaches the client unless it is named here too.
  const shown = ({
    classId: _,
    groupId: _group,
    arrivedAt: _time,
    contactId: _contact,
    ...trainee
  }: Enrolment) => trainee
  // The default name is found in every full name, so without a search text nobody is filtered out.
  // The comparison heeds upper and lower case.
  const traineesOf = (member: Member, classId: string | undefined, name = '') =>
    enrolments
      .where({ classId: runBy(member, classId).id })
      .filter(trainee => trainee.member.fullName.includes(name))

  get(trainingAPI.trainees, ({ member, query }) =>
    pageOf(traineesOf(member, query.classId, query.fullName).map(shown), query),
  )
  get(trainingAPI.positions, ({ member, query }) => {
    const own = classes.all().filter(({ teacherIds }) => teacherIds.includes(member.id))
    const isOwnTrainee = (memberId: string) =>
      own.some(({ id: classId }) => enrolments.where({ classId, memberId }).length)
    // Ids of people outside the member's own classes are dropped silently, so the reply can be
    // shorter than the list asked for.
    return fromText<string[]>(query.memberIds, [])
      .filter(isOwnTrainee)
      .map(id => {
        const position = positions.find(one => one.id === data.members.find(id)?.positionId)
        // Somebody without a known position still gets an empty object, which keeps the answers in
        // step with the ids that were kept.
        return position ? { majoyPosition: { name: position.name } } : {}
      })
  })

  // Groups.
  const inGroup = (trainees: Enrolment[], groupId: string | undefined) =>
    trainees.filter(trainee => (trainee.groupId ?? unGroup) === groupId)
  // The numbers are counted from the enrolments on each request, so they follow every move. A
  // group without trainees is listed with 0.
  get(trainingAPI.groups, ({ member, query }): TraineeGroups => {
    const trainees = traineesOf(member, query.classId)
    return {
      items: groups
        .where({ classId: query.classId })
        .map(({ id, name }) => ({ id, name, studentNum: inGroup(trainees, id).length })),
      unGroupLen: inGroup(trainees, unGroup).length,
    }
  })
  // Blanks are trimmed before the cut, so leading ones don't use up the 50 characters. A name that
  // is missing or all blanks is refused.
  const nameOf = (form: Record<string, any>) =>
    String(form.name ?? '')
      .trim()
      .slice(0, 50) || refuse(3, 'A group has a name')
  post(trainingAPI.groups, ({ member, form }) =>
    groups.insert({ classId: changedBy(member, form.classId).id, name: nameOf(form) }),
  )
  put(trainingAPI.group, ({ member, params, form }) => {
    const group = groups.require(params.id)
    // The class is taken from the stored group and not from the request, so the check concerns the
    // class that is really changed.
    changedBy(member, group.classId)
    group.name = nameOf(form)
    return {}
  })
  remove(trainingAPI.group, ({ member, params }) => {
    const { id, classId } = groups.require(params.id)
    changedBy(member, classId)
    // Puts the trainees back among the ungrouped. If they kept the id of a removed group, they
    // would be counted neither in a group nor in unGroupLen.
    for (const trainee of enrolments.where({ groupId: id })) trainee.groupId = undefined
    groups.remove(id)
    return {}
  })
  get(trainingAPI.groupMembers, ({ member, query }) =>
    pageOf(inGroup(traineesOf(member, query.classId), query.groupId).map(shown), query),
  )
  get(trainingAPI.ungrouped, ({ member, query }) =>
    pageOf(inGroup(traineesOf(member, query.classId, query.name), unGroup).map(shown), query),
  )
  post(trainingAPI.groupMembers, ({ member, form }) => {
    const { id, classId } = groups.require(form.groupId)
    changedBy(member, classId)
    // All ids are looked up before the first trainee is given a group.
    for (const trainee of fromText<string[]>(form.ids, []).map(one => enrolments.require(one))) {
      if (trainee.classId !== classId) refuse(errorCodes.noRights, 'A trainee of another class')
      // Fills only an empty place: a trainee who is already in a group stays there, and no error
      // is raised.
      trainee.groupId ??= id
    }
    return {}
  })

  // Who has arrived, by the units that sent them.
  /** The class teacher sees everybody, the contact person of a unit those of that unit. */
  function arriving(member: Member, classId: string | undefined) {
    const ofClass = enrolments.where({ classId: classes.require(classId).id })
    const own = ofClass.filter(({ contactId }) => contactId === member.id)
    // A contact person who also teaches the class gets the teacher's view. Somebody who is neither
    // has no own trainees and goes through traineesOf as well, where runBy is asked.
    return own.length && !isTeacher(classes.require(classId), member) ? own : traineesOf(member, classId)
  }
  get(trainingAPI.arrivals, ({ member, query }) => {
    // A Map keeps the order of insertion, so the units appear in the order of their first trainee.
    const units = new Map<string, Enrolment[]>()
    for (const trainee of arriving(member, query.id))
      units.set(trainee.organizationName, [...(units.get(trainee.organizationName) ?? []), trainee])
    // The unit's name doubles as its id, because arrivalsOfUnit finds the trainees by that name.
    // Five trainees, three of them with an arrival time, give a reportNum of 5 and a
    // reportNumFinish of 3.
    const rows = [...units].map(([name, trainees]): ArrivalRow => ({
      id: name,
      organization: { name },
      reportNum: trainees.length,
      reportNumFinish: trainees.filter(({ arrivedAt }) => arrivedAt).length,
    }))
    return pageOf(rows, query)
  })
  // Starts from the same selection as the arrivals list, so for the same class and member the
  // people shown match the numbers there. The time of arrival is reduced to yes or no.
  get(trainingAPI.arrivalsOfUnit, ({ member, query }) =>
    arriving(member, query.classId)
      .filter(({ organizationName }) => organizationName === query.sourceId)
      .map(
        ({ id, memberId, member: { fullName, headPortraitPath }, arrivedAt, contactId }): ArrivedTrainee => ({
          id,
          member: {
            fullName,
            headPortraitPath,
            jobName: positions.find(one => one.id === data.members.find(memberId)?.positionId)?.name,
          },
          createMember: { fullName: data.members.require(contactId).fullName },
          isArrived: Boolean(arrivedAt),
        }),
      ),
  )
}
