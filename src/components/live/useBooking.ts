/*
 * Books or cancels a live and keeps track of the result. `useBookingActions` returns the function
 * that dispatches the change and reports its outcome; `useBooking` hands it to `useToggled`, along
 * with a loader for the initial state. Both take the state from the service's `subStatus`, where 1
 * means booked, not from what was requested.
 */
import { until } from '@vueuse/core'
import { reactive } from 'vue'
import { liveAPI } from '@/api/live'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { dateMinute } from '@/commons/formats/time'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { signInFirst } from '@/commons/member/signInFirst'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { useToggled } from '@/commons/utils/useToggled'
import { useStore } from '@/store/useStore'

interface Booked {
  subject: string
  startTime: number
}

/** Books a live class or cancels the booking, and shows the result. Returns the new state, or `undefined` after an error. */
export function useBookingActions() {
  const { dispatch } = useStore()
  return async (id: string, live: Booked, wants: boolean): Promise<boolean | undefined> => {
    // Nothing is dispatched in this case, and the booking is not resumed after signing in.
    if (!rootVm.isLogin) {
      void signInFirst()
      return undefined
    }
    try {
      const { body } = await whileBusy(() => dispatch(wants ? 'submitSub' : 'submitCancelSub', id))
      // Neither message is awaited, so the new state is returned without waiting for the dialog to
      // close.
      if (!wants) toast({ message: t('lkh.103741'), duration: 1000 })
      else
        void tell({
          message: t('lkh.215260503222652928', ['', live.subject, dateMinute(live.startTime)]),
        })
      return body.subStatus === 1
    } catch (failure) {
      showFailure(failure)
      return undefined
    }
  }
}

/** Whether the member has booked a live. */
export function useBooking(id: string, live: () => Booked | undefined, isReady: () => boolean) {
  const change = useBookingActions()
  const { value: isBooked, toggle } = useToggled(
    async () => {
      // Holds back the request for the state until the page reports that it is ready.
      await until(isReady).toBe(true)
      return (await read(pathWith(liveAPI.subStatus, { id }))).subStatus === 1
    },
    isOn => change(id, live()!, !isOn),
  )
  return reactive({ isBooked, toggle })
}
