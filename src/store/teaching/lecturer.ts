/*
 * Offers the requests for lecturers' pages and finds the lecturer id of the signed-in member. Most
 * requests are made by `reading`, which binds a typed path to `read`. `ownLecturerId` looks first
 * at the member's record in the store, then at the request remembered in `lookup`, and only then
 * asks through `lecturerInfoApi`.
 */
import { lecturerCenterAPI, type LiveCount } from '@/api/lecturer'
import type { Path } from '@/api/service'
import { subjectAPI } from '@/api/subject'
import { teacherPageAPI } from '@/api/teacherPage'
import { postJson, read } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'

/**
 * The path fixes `T`, so each resulting function has the response type of its path. Without an
 * argument, the parameters are an empty object.
 */
const reading =
  <T>(path: Path<T>) =>
  (params: object = {}) =>
    read(path, params)

/** Requests of the lecturer's centre. */
export const lecturerInfoApi = reading(teacherPageAPI.teacherInfo)
export const lecturerDashboardApi = reading(lecturerCenterAPI.dashboard)
export const lecturerLessonRecordApi = reading(lecturerCenterAPI.lessonRecords)

export const lecturerTeachingDetailApi = reading(lecturerCenterAPI.teachingDetail)
export const lecturerCourseNumApi = reading(lecturerCenterAPI.courseNum)
export const lecturerBudgetDetailApi = reading(lecturerCenterAPI.budgetDetail)
export const lecturerSatisfactionDetailApi = reading(lecturerCenterAPI.satisfactionDetail)
export const lecturerGenseeInfoApi = reading(lecturerCenterAPI.genseeInfo)
export const lecturerFtfDetailApi = reading(lecturerCenterAPI.ftfDetail)
export const lecturerCourseDetailApi = reading(lecturerCenterAPI.courseDetail)
/** The same list, for the page that can sort it. */
export const lecturerCourseOnlieApi = lecturerCourseDetailApi

export const findClassActivityById = reading(lecturerCenterAPI.classActivitiesByIds)
export const courseFindGenseeById = reading(subjectAPI.subGensee)
export const genseeHistoryCountByIdsApi = reading(lecturerCenterAPI.liveCountsByIds)
export const vhallFindByIds = reading(lecturerCenterAPI.vhallLivesByIds)
/**
 * Unlike its neighbours, this sends the ids as JSON in a POST and unwraps the body itself.
 */
export const vhallHistoryCountByIdsApi = async (ids: { ids: string }): Promise<LiveCount[]> =>
  (await postJson(lecturerCenterAPI.vhallCountsByIds, ids)).body

/**
 * Holds the promise rather than its result, so panels that ask at the same time share one request.
 */
let lookup: { memberId: string; id: Promise<string | undefined> } | undefined

/** The lecturer id of the signed-in member, cached on the member's record. The platform also answers requests without it. */
export function ownLecturerId(): Promise<string | undefined> {
  const { state, commit } = rootVm.$store
  const user = state.currentUser
  if (!user) return Promise.resolve(undefined)
  if (user.lecturerId) return Promise.resolve(user.lecturerId)
  // Also true while there is no lookup. After a change of member, the former member's promise is
  // not reused.
  if (lookup?.memberId !== user.id) {
    const id = lecturerInfoApi({ memberId: user.id }).then(
      record => {
        // The record is read again, as it may have changed during the request. The id is added to
        // the current record, and only if it still belongs to the same member.
        const { currentUser } = state
        if (currentUser?.id === user.id) commit('SET_CURRENT_USER', { ...currentUser, lecturerId: record.id })
        return record.id
      },
      () => undefined,
    )
    lookup = { memberId: user.id, id }
    // After an error, the next panel tries again.
    void id.then(found => found || (lookup = undefined))
  }
  // The reset above runs only after the promise settles, so `lookup` is still set here.
  return lookup.id
}
