import { onActivated, onBeforeUnmount, onDeactivated, ref, watch, type Ref } from 'vue'
import { useRouter } from 'vue-router'
import { tellHost } from '@/commons/bridge'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { useStore } from '@/store/useStore'
import { examPages } from './childRoutes'
import { followOtherDevices, stopFollowingOtherDevices } from '../progress/otherDevices'

/** Pages above the course that the member keeps when study moves to another device. */
const keptPages = [...examPages, 'activity-research', 'workDetails']

/**
 * A member studies on one device at a time, where the company wants that. `stop` ends study on this one, of the section
 * that is `shown`.
 */
export function useOneDevice(shown: Readonly<Ref<unknown>>, stop: () => void) {
  const { state, commit } = useStore()
  const router = useRouter()
  const multipleClient = ref(false)
  let isFollowing = false

  /** The page's own place in the history, to find back to it. */
  const placeInHistory = () => Number(history.state?.position ?? 0)
  let ownPlace = placeInHistory()
  let isShown = true
  onActivated(() => {
    isShown = true
    ownPlace = placeInHistory()
  })
  onDeactivated(() => void (isShown = false))

  function takenOver() {
    // The last words of what has been stopped are refused too.
    if (multipleClient.value && !shown.value) return
    multipleClient.value = true
    const isAbove = !isShown && !keptPages.includes(String(router.currentRoute.value.name))
    if (isAbove && placeInHistory() > ownPlace) router.go(ownPlace - placeInHistory())
    if (state.study.useNativeOpenFlag) {
      tellHost('colseNativePage')
      commit('SET_USENATIVEOPENFLAG', false)
    }
    stop()
    toast({ message: t('lkh.103333'), duration: 1000 })
  }
  rootVm.$on('antiBrushingCourse', takenOver)

  const follow = () => followOtherDevices({ takenOver, leave: () => router.back() })
  // The company's rule may come after the page is shown.
  watch(
    () => state.study.course.isSocketNeeded,
    () => isFollowing && follow(),
  )

  function unfollow() {
    isFollowing = false
    stopFollowingOtherDevices()
  }
  onBeforeUnmount(() => {
    rootVm.$off('antiBrushingCourse', takenOver)
    if (isFollowing) unfollow()
  })

  return {
    /** Study has moved to another device. */
    multipleClient,
    /** `isNewCourse`: whatever happened to the course before, this one may be studied here. */
    follow(isNewCourse: boolean) {
      if (isNewCourse) multipleClient.value = false
      if (multipleClient.value || (isFollowing && !isNewCourse)) return
      isFollowing = true
      follow()
    },
    unfollow,
  }
}
