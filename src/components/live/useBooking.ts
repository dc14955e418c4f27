import { reactive, ref, watch } from 'vue'
import { liveAPI } from '@/api/live'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { reasonOf } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { dateMinute } from '@/commons/formats/time'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { signInFirst } from '@/commons/member/signInFirst'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'

interface Booked {
  subject: string
  startTime: number
}

/** Books a live or takes that back, and says so. Answers how it stands then. */
export function useBookingActions() {
  const { dispatch } = useStore()
  return async (id: string, live: Booked, wants: boolean): Promise<boolean> => {
    if (!rootVm.isLogin) {
      void signInFirst()
      return false
    }
    try {
      const { body } = await whileBusy(() => dispatch(wants ? 'submitSub' : 'submitCancelSub', id))
      if (!wants) toast({ message: t('lkh.103741'), duration: 1000 })
      else
        void tell({
          message: t('lkh.215260503222652928', ['', live.subject, dateMinute(live.startTime)]),
        })
      return body.subStatus === 1
    } catch (failure) {
      toast(reasonOf(failure))
      return !wants
    }
  }
}

/** Whether the member has booked a live. */
export function useBooking(id: string, live: () => Booked | undefined, isReady: () => boolean) {
  const change = useBookingActions()
  const isBooked = ref(false)
  /** What the member does meanwhile counts for more than the first answer. */
  let isChanged = false
  watch(
    isReady,
    async ready => {
      if (!ready) return
      const { body } = await request(pathWith(liveAPI.subStatus, { id }))
      if (!isChanged) isBooked.value = body.subStatus === 1
    },
    { immediate: true },
  )
  return reactive({
    isBooked,
    async toggle() {
      isChanged = true
      isBooked.value = await change(id, live()!, !isBooked.value)
    },
  })
}
