import type { RouteLocationNormalized } from 'vue-router'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { rootVm } from '@/commons/rootView'

/** Places that study records count as entrances. Openers of other counted places name theirs in the query. */
const entrances: Record<string, number> = {
  'course-list': 9,
  'home-course': 9,
  centerStudy: 13,
  profileJob: 14,
  'profile-mytasks': 15,
  profile: 15,
  'message-details-id': 16,
}
const storageKey = 'COURSE_FROM_NAME'

/** The page that the member came from. After a reload there is none, and the visit before it counts. */
let origin = ''

/** `beforeEnter` of each course page. */
export function rememberOrigin(_: RouteLocationNormalized, { name }: RouteLocationNormalized) {
  origin = String(name ?? '')
  if (origin) keepCopy(storageKey, origin)
}
export const cameFrom = () => origin

/** Each visit of a course has an id of its own in the commits. */
export function startVisit(entrance?: unknown) {
  const from = origin || readCopy(storageKey) || ''
  rootVm.$store.commit('SET_COURSE_ENTRANCE', Number(entrance) || entrances[from] || '')
  rootVm.$store.commit('SET_COURSE_UUID', crypto.randomUUID?.() ?? `${Date.now()}-${Math.random()}`)
}
