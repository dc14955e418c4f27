import { computed, onActivated, onBeforeMount, ref, shallowRef, watch } from 'vue'
import { onBeforeRouteLeave, onBeforeRouteUpdate, useRoute, type LocationQuery } from 'vue-router'
import { sectionTypes, type CourseChapter, type CourseSection } from '@/api/courseStudy'
import { reasonOf } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { whyNotOpened } from '@/store/study/opening'
import { useStore } from '@/store/useStore'
import type { Place } from '../rules/following'
import { isMedia, orderRefusal } from '../rules/order'
import { openFile, openVideo, type OpenedSection } from './openers'
import { openElsewhere } from './openElsewhere'
import { cameFrom, startVisit } from './visit'

export interface CoursePageOptions {
  /** Brings a course into the store where nobody has opened it for this page. Rejects when that fails. */
  load: (courseId: string, query: LocationQuery) => Promise<unknown>
  /** The order that the course asks for holds. */
  isOrdered?: boolean
  /** Pages that open from within the course: it stays as it is beneath them. */
  childRoutes: readonly string[]
  /** The member comes to the course: anew, to another one on the same page, or back from a page above it. */
  entered?: (isNew: boolean, query: LocationQuery) => void
  /** The member leaves the course for good. */
  left?: () => void
}

export interface ShownSection extends OpenedSection {
  section: CourseSection
  chapter: CourseChapter
  /** Each opening gets a view of its own. */
  key: number
  /** The member asked for it to play, not only to see it. */
  plays?: boolean
}

/** The stored record when the member left for good: coming back to it without an opening, it is read anew. */
let leftCourse: unknown

/**
 * A page that shows the open course: which course, which of its sections, and what becomes of both when the member comes
 * and goes. Its variants differ in who loads the course and which rules hold.
 */
export function useCoursePage({ load, isOrdered = true, childRoutes, entered, left }: CoursePageOptions) {
  const { state, commit, dispatch } = useStore()
  const route = useRoute()
  const study = computed(() => state.study)
  const needPay = computed(() => study.value.priceInfo.tipStatus !== 1)

  const status = ref<'loading' | 'ready' | 'loadError'>('loading')
  /** Why the course does not show. */
  const reason = ref('')
  /** The course that this page shows. Another page may lie above it, with an id of its own. */
  const courseId = ref('')
  const shown = shallowRef<ShownSection>()
  const isOpening = ref(false)
  /** Why the section that was chosen last does not show. */
  const sectionFailure = ref('')
  let openings = 0
  /** Asked for before the progress is there, on which order and position depend. */
  let early: Parameters<typeof beginLearning> | undefined

  function showNothing() {
    openings++
    early = undefined
    isOpening.value = false
    sectionFailure.value = ''
    shown.value = undefined
  }

  const isStored = (id: string) => study.value.courseInfo.id === id && study.value.courseInfo !== leftCourse

  async function enter(id: string, query = route.query) {
    if (!isStored(id)) {
      status.value = 'loading'
      try {
        await load(id, query)
      } catch (failure) {
        reason.value = whyNotOpened(failure)
        return (status.value = 'loadError')
      }
    }
    leftCourse = undefined
    courseId.value = id
    status.value = 'ready'
    startVisit(query.entrance)
    dispatch('getStudyTopics', id).catch(error => console.log('topics:', error))
    return entered?.(true, query)
  }

  const placeOf = (matches: (section: CourseSection) => boolean): Place | undefined => {
    for (const chapter of study.value.courseChapters) {
      const section = chapter.courseChapterSections.find(matches)
      if (section) return { chapter, section }
    }
    return undefined
  }

  /** What is to be paid for stays closed, but for sections on trial. */
  const mayOpen = ({ isTrialWatch }: CourseSection) => !needPay.value || Boolean(isTrialWatch)

  function select({ chapter, section }: Place) {
    commit('SET_ACTIVE_CHAPTER', chapter.id)
    commit('SET_ACTIVE_SECTION', section.resourceId)
  }

  function open(section: CourseSection): Promise<OpenedSection | undefined> {
    switch (section.sectionType) {
      case sectionTypes.mp4:
      case sectionTypes.videoLike:
        return openVideo(section)
      case sectionTypes.mp3:
      case sectionTypes.image:
        return openFile(section)
      default:
        return openElsewhere(section)
    }
  }

  /** Shows a section, unless the order forbids it. `again`: from the start, even when it is the one shown. */
  async function beginLearning(wanted: Place, { again = false, plays = false } = {}): Promise<void> {
    if (!study.value.course.isProgressKnown) return void (early = [wanted, { again, plays }])
    const { coursePosId } = study.value
    const place = (coursePosId && placeOf(({ id }) => id === coursePosId)) || wanted
    if (coursePosId) commit('SET_COURSE_POS_ID', '')
    const { chapter, section } = place
    const refusal =
      isOrdered && orderRefusal(study.value.courseInfo, study.value.courseChapters, chapter, section)
    if (refusal) return toast({ message: t(refusal), duration: 500 })
    if (!again && shown.value?.section.id === section.id) return undefined

    showNothing()
    select(place)
    commit('SET_ACTIVE_SECTION_DATA', section)
    commit('SET_CURRENT_SECTION', section.id)
    commit('SET_VIDEO_SWITCH_FLAG', 'video')
    commit('storeTrialWatchInfo', {
      isCanPreview: needPay.value,
      businessId: courseId.value,
      sectionId: section.id,
    })
    const own = ++openings
    isOpening.value = true
    try {
      const opened = await open(section)
      if (own !== openings || !opened) return undefined
      if (again) opened.options.location = 0
      shown.value = { ...opened, chapter, section, key: own, plays: plays || again }
    } catch (failure) {
      console.log('section:', failure)
      if (own === openings) sectionFailure.value = reasonOf(failure, t('lkh.client.player.failed'))
    } finally {
      if (own === openings) isOpening.value = false
    }
    return undefined
  }

  /** Plays a video as picture or as sound, from that second on. */
  async function switchVideoAndAudio(as: 'video' | 'audio', position: number) {
    const playing = shown.value
    if (!playing) return
    if (study.value.trialWatchInfo.isCanPreview) return toast(t('lkh.103345'))
    const opened = await openVideo(playing.section, as).catch(
      failure => void toast(reasonOf(failure, t('lkh.client.player.failed'))),
    )
    if (!opened || shown.value !== playing) return
    commit('SET_VIDEO_SWITCH_FLAG', as)
    opened.options.location = position
    shown.value = { ...playing, ...opened, key: ++openings }
  }

  // The progress, and with it the section to go on with, may come after the page is shown.
  watch(
    () => {
      const { isProgressKnown, currentResourceId } = state.study.course
      return status.value === 'ready' && isProgressKnown ? currentResourceId : undefined
    },
    current => {
      if (current === undefined) return
      const asked = early
      early = undefined
      if (asked) return void beginLearning(...asked)
      const place = placeOf(({ resourceId }) => resourceId === current)
      if (!place) return
      select(place)
      // Media open by themselves when the member comes back to them.
      if (mayOpen(place.section) && isMedia(place.section)) beginLearning(place)
    },
  )
  // What plays belongs to the course before.
  watch(() => study.value.courseInfo.id, showNothing, { flush: 'sync' })

  onBeforeRouteUpdate(async to => {
    const id = String(to.params.id)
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

  onBeforeMount(() => enter(String(route.params.id)))
  let isFirst = true
  onActivated(() => {
    if (isFirst) return (isFirst = false)
    const id = String(route.params.id)
    if (id !== courseId.value || !isStored(id)) return enter(id)
    entered?.(false, route.query)
    return dispatch('updateCourseProgress', cameFrom() === 'activity-exam').catch(error =>
      console.log('course progress:', error),
    )
  })

  onBeforeRouteLeave(to => {
    const name = String(to.name)
    if (childRoutes.includes(name)) return
    left?.()
    commit('SET_CURRENT_RESOURCEID', '')
    if (name === 'topicDetails') return
    leftCourse = study.value.courseInfo
    commit('DEL_KEEP_ROUTE', 'StudyCourse')
  })

  return {
    study,
    needPay,
    status,
    reason,
    courseId,
    shown,
    /** A section is about to show, or the one to go on with is not known yet. */
    isOpening: computed(() => isOpening.value || !study.value.course.isProgressKnown),
    sectionFailure,
    mayOpen,
    beginLearning,
    showNothing,
    switchVideoAndAudio,
    placeOf,
    retry: () => enter(String(route.params.id)),
  }
}
