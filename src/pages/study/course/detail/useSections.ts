import { computed, ref, shallowRef, watch } from 'vue'
import { sectionTypes, type CourseChapter, type CourseSection } from '@/api/courseStudy'
import { reasonOf, showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { newestOnly } from '@/commons/utils/calls'
import { soldId } from '@/store/study/opening'
import { useStore } from '@/store/useStore'
import type { Place } from '../rules/following'
import { isMedia, orderRefusal } from '@/store/study/order'
import type { StudyMode } from '../studyMode'
import { openFile, openVideo, type OpenedSection } from './openers'
import { openElsewhere } from './openElsewhere'

interface SectionRules {
  mode: StudyMode
  /** The page shows the course. */
  isReady: () => boolean
  /** Offers to buy what the member wants to see. */
  pay: () => void
}

export interface ShownSection extends OpenedSection {
  section: CourseSection
  chapter: CourseChapter
  /** Each opening gets a view of its own. */
  key: number
  /** The member asked for it to play, not only to see it. */
  plays?: boolean
}

/** The sections of the open course: which one shows, and how it comes to that. */
export function useSections({ mode, isReady, pay }: SectionRules) {
  const { state, commit, dispatch } = useStore()
  const study = computed(() => state.study)
  const needPay = computed(() => !mode.preview && study.value.priceInfo.tipStatus !== 1)
  /** Order and position depend on the progress. Who only looks has none. */
  const isProgressKnown = computed(() => mode.preview || study.value.course.isProgressKnown)

  const shown = shallowRef<ShownSection>()
  /** The section that is about to show, and whether the member asked for it to play. */
  const coming = shallowRef<{ id: string; plays: boolean }>()
  const turns = newestOnly()
  /** Why the section that was chosen last does not show. */
  const sectionFailure = ref('')
  let views = 0
  /** Asked for before the progress is there. */
  let early: Parameters<typeof beginLearning> | undefined

  function showNothing() {
    turns.begin()
    early = undefined
    coming.value = undefined
    sectionFailure.value = ''
    shown.value = undefined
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

  async function open(section: CourseSection, isWanted: () => boolean): Promise<OpenedSection | undefined> {
    if (!mode.preview) await dispatch('courseRuleKnown')
    switch (section.sectionType) {
      case sectionTypes.mp4:
      case sectionTypes.videoLike:
        return openVideo(section, mode)
      case sectionTypes.mp3:
      case sectionTypes.image:
        return openFile(section)
      default:
        return openElsewhere(section, mode, isWanted)
    }
  }

  /**
   * The one way into a section, wherever it was chosen: shows it, unless it is to be paid for or the order forbids it.
   * `again`: from the start, even when it is the one shown.
   */
  async function beginLearning(wanted: Place, { again = false, plays = false } = {}): Promise<void> {
    if (!isProgressKnown.value) return void (early = [wanted, { again, plays }])
    const { coursePosId } = study.value
    const place = (coursePosId && placeOf(({ id }) => id === coursePosId)) || wanted
    if (coursePosId) commit('SET_COURSE_POS_ID', '')
    const { chapter, section } = place
    if (!mayOpen(section)) return pay()
    const { courseInfo, courseChapters } = study.value
    const refusal = !mode.preview && orderRefusal(courseInfo, courseChapters, chapter, section)
    if (refusal) return toast({ message: t(refusal), duration: 500 })
    if (!again && shown.value?.section.id === section.id) return undefined
    // Impatient taps don't begin anew what a slow line is still bringing.
    if (!again && coming.value?.id === section.id) return void (coming.value.plays ||= plays)

    showNothing()
    select(place)
    commit('SET_ACTIVE_SECTION_DATA', section)
    commit('SET_CURRENT_SECTION', section.id)
    commit('SET_VIDEO_SWITCH_FLAG', 'video')
    commit('storeTrialWatchInfo', {
      isCanPreview: needPay.value,
      businessId: soldId(study.value),
      sectionId: section.id,
    })
    const isNewest = turns.begin()
    coming.value = { id: section.id, plays: plays || again }
    try {
      const opened = await open(section, isNewest)
      if (!isNewest() || !opened) return undefined
      if (again) opened.options.location = 0
      shown.value = { ...opened, chapter, section, key: ++views, plays: coming.value.plays }
    } catch (failure) {
      console.log('section:', failure)
      if (isNewest()) sectionFailure.value = reasonOf(failure, t('lkh.client.player.failed'))
    } finally {
      if (isNewest()) coming.value = undefined
    }
    return undefined
  }

  /** Plays a video as picture or as sound, from that second on. */
  async function switchVideoAndAudio(as: 'video' | 'audio', position: number) {
    const playing = shown.value
    if (!playing) return
    if (study.value.trialWatchInfo.isCanPreview) return toast(t('lkh.103345'))
    const opened = await openVideo(playing.section, mode, as).catch(
      failure => void showFailure(failure, t('lkh.client.player.failed')),
    )
    if (!opened || shown.value !== playing) return
    commit('SET_VIDEO_SWITCH_FLAG', as)
    opened.options.location = position
    shown.value = { ...playing, ...opened, key: ++views }
  }

  // The progress, and with it the section to go on with, may come after the page is shown.
  watch(
    () => (isReady() && isProgressKnown.value ? study.value.course.currentResourceId : undefined),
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
  // A price that came late closes what plays already.
  watch(needPay, () => {
    if (!shown.value || mayOpen(shown.value.section)) return
    showNothing()
    pay()
  })
  // What plays belongs to the course before.
  watch(() => study.value.courseInfo.id, showNothing, { flush: 'sync' })

  /** Where a tap on the cover leads: to the section chosen last, else to the first one. */
  const startPlace = computed(
    () =>
      placeOf(section => section.resourceId === study.value.activeSection && mayOpen(section)) ??
      placeOf(mayOpen),
  )

  return {
    needPay,
    shown,
    /** A section is about to show, or the one to go on with is not known yet. */
    isOpening: computed(() => Boolean(coming.value) || !isProgressKnown.value),
    sectionFailure,
    beginLearning,
    startPlace,
    start: () => startPlace.value && beginLearning(startPlace.value, { plays: true }),
    replay: () => shown.value && beginLearning(shown.value, { again: true }),
    showNothing,
    /** Study may not go on: the page says why, and offers another try. */
    stop(reason: string) {
      showNothing()
      sectionFailure.value = reason
    },
    switchVideoAndAudio,
  }
}
