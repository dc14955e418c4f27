import { onScopeDispose, ref } from 'vue'
import { openBox } from '@/commons/feedback/dialogs'
import { errorCodeOf, reasonOf } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** The room does not know the visitor, or takes nobody now. */
export const noEntry = 100019

/** The ways out of a live: whoever is not let in, or sees its end, is told so and led back, unless nothing lies there. */
export function useLeaving({ leadsBack = true } = {}) {
  let isOver = false
  let closeBox: (() => void) | undefined
  onScopeDispose(() => closeBox?.())

  async function tellAndLeave(title: string, message: string) {
    const box = openBox({ title, message, confirm: t('lkh.105052') })
    closeBox = box.close
    const isRead = await box.answer
    closeBox = undefined
    if (isRead && leadsBack) rootVm.$router.back()
  }
  return {
    /** Once, however many lines tell it; some rooms have words of their own. */
    tellEnd(message = t('lkh.103920')) {
      if (isOver) return
      isOver = true
      void tellAndLeave(t('lkh.105046'), message)
    },
    tellRefusal: (message: string) => void tellAndLeave(t('lkh.105057'), message),
  }
}

/** Goes into a room of the platform. */
export function useEntering(
  enterRoom: () => Promise<void>,
  visitor: () => { isLecturer: boolean; status: number },
  ways?: { leadsBack: boolean },
) {
  const { tellEnd, tellRefusal } = useLeaving(ways)
  /** There is no picture: the room could not be reached, or lets nobody in. */
  const hasFailed = ref(false)

  /** The lecturer is to come from the desk, and others may come too late. */
  function refusal(failure: unknown) {
    const { isLecturer, status } = visitor()
    if (errorCodeOf(failure) === noEntry) {
      if (isLecturer && status < 3) return t('lkh.186726')
      if (!isLecturer && status !== 1) return t('lkh.186727')
    }
    return reasonOf(failure)
  }

  return {
    hasFailed,
    async enter() {
      hasFailed.value = false
      try {
        await enterRoom()
      } catch (failure) {
        hasFailed.value = true
        if (errorCodeOf(failure) !== undefined) tellRefusal(refusal(failure))
      }
    },
    tellEnd,
  }
}
export type Entering = ReturnType<typeof useEntering>
