/*
 * Registers the endpoints that tell whether a member may enter a class, what its sign-up page
 * shows, and how a sign-up becomes an enrolment. Class lookups and role tests come from the access
 * object, while enrolments and prices are read from the platform's data. A sign-up has to get past
 * the period, the places and the payment before an enrolment is inserted, and the entry checks
 * then find the member through that enrolment.
 */
import type { Platform } from '../../types'
import { systemAPI, type Company } from '../../../src/api/system'
import { enrolled, trainingAPI, type ClassCheck, type SignUpInfo } from '../../../src/api/training'
import { errorCodes, refuse } from '../../core/exchange'
import { enrolmentOf } from '../../data/training/people'
import type { ClassRecord } from '../../data/training/records'
import { classErrors, type ClassAccess } from './access'

/** Who gets into a class, and how one signs up for it. */
export function classEntry({ get, post, data, now }: Platform, access: ClassAccess) {
  const { classes, enrolmentIn, isTeacher, isLecturer, isInside, openTo, infoOf } = access

  // Spreading false adds nothing, so for someone outside the class the classStudent key is missing
  // altogether instead of holding an empty value.
  const standing = ({ registration }: ClassRecord, isIn: boolean): ClassCheck => ({
    ...(isIn && { classStudent: { status: enrolled } }),
    registerStartTime: registration?.[0],
    currentTime: now(),
  })
  /** Knows trainees only. */
  get(trainingAPI.classCheck, ({ member, query }) =>
    standing(classes.require(query.classId), Boolean(enrolmentIn(member.id, query.classId!))),
  )
  /** Lets those in as well who teach there. */
  get(trainingAPI.frontCheck, ({ member, query }) => {
    const record = classes.require(query.classId)
    return standing(record, isInside(record, member))
  })
  // void drops what openTo returns: the call counts for its check, and the reply carries no class
  // data.
  get(trainingAPI.entryCheck, ({ member, query }) => void openTo(member, query.id))
  get(trainingAPI.teacherCheck, ({ member, query }) => isTeacher(classes.require(query.classId), member))
  get(trainingAPI.lecturerCheck, ({ member, query }) => isLecturer(classes.require(query.classId), member))

  function signUpInfo(record: ClassRecord): SignUpInfo {
    const { id, className, coverPath, introduction, place, startTime, endTime, studentNum } = infoOf(record)
    return {
      id,
      className,
      coverPath,
      introduction,
      place,
      startTime,
      endTime,
      studentNum,
      registerEndTime: record.registration?.[1],
      places: record.places,
    }
  }
  get(trainingAPI.signUpInfo, ({ query }) => signUpInfo(classes.require(query.classId)))
  post(trainingAPI.signUp, ({ member, form }) => {
    const record = classes.require(form.classId)
    // Without a registration period, sign-up is open from time 0 until the class ends. Both limits
    // still count as open, since the test below refuses only before the first and after the
    // second.
    const [from, to] = record.registration ?? [0, record.endTime]
    const isFull =
      data.training.enrolments.where({ classId: record.id }).length >= (record.places ?? Infinity)
    // Whoever is enrolled already skips the checks and gets the same empty reply, so repeating a
    // sign-up neither fails nor adds a second enrolment.
    if (!enrolmentIn(member.id, record.id)) {
      // A class without a number of places is compared with Infinity and is never full. With 30
      // places the 30th enrolment fills it, since 30 >= 30.
      if (now() < from || now() > to || isFull) refuse(classErrors.signUpOver, 'Nobody can sign up now')
      if (data.shop.priceFor(member, record.id, record.price).tipStatus !== 1)
        refuse(errorCodes.noRights, 'Not paid yet', 403)
      data.training.enrolments.insert(enrolmentOf(record.id, member))
    }
    return {}
  })

  get(systemAPI.company, (): Company => ({ paasTrainSwitch: Boolean(data.rules.paasTrainSwitch) }))
}
