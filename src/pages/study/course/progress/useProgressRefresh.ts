import { ref } from 'vue'
import { dropCopy, keepCopy, readCopy } from '@/commons/device/keepCopy'
import { tell } from '@/commons/feedback/dialogs'
import { errorCodeOf } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { useCountdown } from '@/commons/utils/useCountdown'

/** Seconds until the resource platform may be asked again. */
const waitSeconds = 59
const storageKey = 'leaveCourseTime'

/** What is left of a wait that was kept when the member left a course; nothing for another course. */
export function restOfWait(kept: string | null, courseId: string, now: number): number | undefined {
  const [leftAt, seconds, keptFor] = (kept ?? '').split('__')
  if (!keptFor || keptFor !== courseId) return undefined
  return Math.max(0, Number(seconds) - Math.trunc((now - Number(leftAt)) / 1000))
}

/** The button that has the resource platform compute a course's progress anew, and its wait, which outlives the page. */
export function useProgressRefresh(courseId: string) {
  const { dispatch } = rootVm.$store
  const { left: restTime, start: wait, stop } = useCountdown()
  const refreshLoading = ref(false)

  return {
    restTime,
    refreshLoading,
    async refreshProgress(): Promise<void> {
      if (restTime.value > 0 || refreshLoading.value) return
      wait(waitSeconds)
      refreshLoading.value = true
      let text = 'lkh.226834928829075456'
      try {
        await dispatch('updateClientProgress', {
          resourceId: courseId,
          resourceType: 1,
          type: 1,
        })
        await dispatch('updateCourseProgress')
      } catch (failure) {
        text = errorCodeOf(failure) === 40919 ? 'lkh.226839557759438848' : 'lkh.226835783749865472'
      } finally {
        refreshLoading.value = false
      }
      await tell({ message: t(text) })
    },
    /** Goes on with the wait of an earlier visit. */
    getRestTime() {
      const rest = restOfWait(readCopy(storageKey), courseId, Date.now())
      if (rest === undefined) dropCopy(storageKey)
      else wait(rest)
    },
    /** The member leaves: the wait goes on without them. */
    setRestTime() {
      if (restTime.value) keepCopy(storageKey, [Date.now(), restTime.value, courseId].join('__'))
      stop()
    },
  }
}
