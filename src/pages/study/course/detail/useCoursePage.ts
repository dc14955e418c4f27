import { computed, nextTick, onActivated, onBeforeMount, onBeforeUnmount, ref } from 'vue'
import {
  onBeforeRouteLeave,
  onBeforeRouteUpdate,
  useRoute,
  useRouter,
  type LocationQuery,
  type RouteLocationNormalized,
} from 'vue-router'
import { tellHost } from '@/commons/bridge'
import { toast } from '@/commons/feedback/toast'
import { wechatConfig } from '@/commons/shell/weChatCard'
import { t } from '@/commons/texts/i18n'
import { within } from '@/commons/utils/calls'
import { useIsGone } from '@/commons/utils/useIsGone'
import { usePrice } from '@/components/payments/usePrice'
import { statusOfFailure, type StatusWord } from '@/components/statusWords'
import { lastCommitsSettled } from '@/store/study/lastCommits'
import { isForComputers, soldId, whyNotOpened } from '@/store/study/opening'
import { useStore } from '@/store/useStore'
import type { StudyRow } from '@/api/subject'
import { shareOf } from '../../parts/shareOf'
import type { StudyMode } from '../studyMode'
import { childRoutes, examPages } from './childRoutes'
import { useOneDevice } from './useOneDevice'
import type { EndRules } from './useSectionEnd'
import { useSections } from './useSections'
import { cameFrom, startVisit } from './visit'

interface CoursePageOptions {
  mode: StudyMode
  end?: EndRules
  /** The parameter of the page's route that names the course. */
  idParam?: string
  /** Brings a course into the store where nobody has opened it for this page. Rejects when that fails. */
  load: (courseId: string, query: LocationQuery) => Promise<unknown>
  /** The member comes to the course: anew, to another one on the same page, or back from a page above it. */
  entered?: (isNew: boolean, query: LocationQuery) => void
  /** The member leaves the course for good. */
  left?: () => void
}

/** What `CourseFrame` shows. */
export type CoursePage = ReturnType<typeof useCoursePage>

/** The opening that the member left for good: coming back to its course without another one, it is read anew. */
let leftOpening: unknown

/**
 * A page that shows the open course: which course, which of its sections, and what becomes of both when the member comes
 * and goes. Its variants differ in who loads the course, how it is studied and what follows a section. What they don't
 * name holds for all of them: one device at a time, the question about money, visits that count.
 */
export function useCoursePage({ idParam = 'id', mode, end = {}, load, entered, left }: CoursePageOptions) {
  const { state, commit, dispatch } = useStore()
  const route = useRoute()
  const idOf = ({ params }: Pick<RouteLocationNormalized, 'params'>) => String(params[idParam])
  const study = computed(() => state.study)

  const status = ref<StatusWord | 'ready'>('loadingDetail')
  /** Until the course has come, what there is to come. */
  const title = computed(() => (status.value === 'ready' && study.value.courseInfo.name) || t('lkh.105055'))
  /** Why the course does not show. */
  const reason = ref('')
  /** The course that this page shows. Another page may lie above it, with an id of its own. */
  const courseId = ref('')
  const sections = useSections({
    mode,
    isReady: () => status.value === 'ready',
    pay: () => (fee.isOffered.value = true),
  })
  /** Who only looks may do so on any device. */
  const device = mode.preview ? undefined : useOneDevice(sections.shown, sections.showNothing)
  const fee = usePrice({
    id: () => soldId(study.value),
    price: () => study.value.priceInfo,
    changed: price => commit('SET_PRICE_INFO', price),
    unlocked() {
      // A visit before the payment was none.
      if (study.value.course.isRegisterCourse)
        dispatch('registerStudy', study.value.courseSource).catch(error => console.log('visit:', error))
      return sections.replay()
    },
  })
  const shared = computed(() => shareOf('course', study.value.courseInfo))

  /** Each opening of a course leaves a record of its own in the store. */
  let opening: unknown
  const isStored = (id: string) =>
    study.value.courseInfo.id === id && study.value.courseSource !== leftOpening

  function arrive(isNew: boolean, query: LocationQuery) {
    if (device) {
      device.follow(isNew)
      tellHost('setWaterMaskPath', 'course')
      wechatConfig(window.wx, { imgUrl: shared.value.thumb ?? '', title: shared.value.title })
      const countVisit = (row: StudyRow) => (row.visits = (row.visits ?? 0) + 1)
      if (isNew) commit('UPDATE_COURSE_LIST_ITEM', { id: courseId.value, next: countVisit })
    }
    entered?.(isNew, query)
  }

  const isLeft = useIsGone()
  async function enter(id: string, query = route.query) {
    if (!isStored(id)) {
      status.value = 'loadingDetail'
      try {
        await load(id, query)
      } catch (failure) {
        reason.value = whyNotOpened(failure)
        return (status.value = isForComputers(failure) ? 'noResources' : statusOfFailure(failure))
      }
      // Nobody studies a course whose page is gone.
      if (isLeft()) return (leftOpening = study.value.courseSource)
    }
    opening = study.value.courseSource
    leftOpening = undefined
    courseId.value = id
    status.value = 'ready'
    startVisit(query.entrance)
    dispatch('getStudyTopics', id).catch(error => console.log('topics:', error))
    return arrive(true, query)
  }

  onBeforeRouteUpdate(async to => {
    const id = idOf(to)
    if (id === courseId.value) return true
    try {
      if (!isStored(id)) await load(id, to.query)
    } catch (failure) {
      toast(whyNotOpened(failure))
      return false
    }
    enter(id, to.query)
    return true
  })

  onBeforeMount(() => enter(idOf(route)))
  let isFirst = true
  onActivated(async () => {
    if (isFirst) return void (isFirst = false)
    const id = idOf(route)
    if (id !== courseId.value || !isStored(id)) return void enter(id)
    arrive(false, route.query)
    if (mode.preview) return
    await dispatch('updateCourseProgress', examPages.includes(cameFrom())).catch(error =>
      console.log('course progress:', error),
    )
  })

  /** Where the member goes from here. Where the way ends before, as at a page that lets nobody in, study goes on. */
  let next: RouteLocationNormalized | undefined
  onBeforeRouteLeave(to => void (next = to))
  onBeforeUnmount(
    useRouter().beforeResolve(async to => {
      const name = String(to.name)
      if (to !== next || childRoutes.includes(name)) return
      // Beneath a topic the course stays as it is.
      const isOver = name !== 'topicDetails'
      if (isOver) {
        sections.showNothing()
        await nextTick()
        // What opens next shows how far the course is: the platform hears before that what was played until now.
        await within(lastCommitsSettled())
      }
      left?.()
      if (device) {
        device.unfollow()
        tellHost('setWaterMaskPath', '')
      }
      commit('SET_CURRENT_RESOURCEID', '')
      if (!isOver) return
      leftOpening = opening
      commit('DEL_KEEP_ROUTE', 'StudyCourse')
    }),
  )

  return {
    ...sections,
    mode,
    end,
    fee,
    /** Study has moved to another device. */
    multipleClient: device?.multipleClient,
    /** The course as members share it. */
    shared,
    study,
    status,
    title,
    reason,
    courseId,
    retry: () => enter(idOf(route)),
  }
}
