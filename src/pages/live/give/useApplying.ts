import { onScopeDispose } from 'vue'
import { liveAPI, type LiveApplication } from '@/api/live'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { sendKept } from '@/commons/keeping/sendOnce'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'

/** Two minutes in all. */
const tries = 24
const pause = 5000

/**
 * Applies for a live. Where no approval is needed it waits until the live is ready to start; a second try waits on for
 * the same live. Leaving the page ends the wait.
 */
export function useApplying() {
  const { state } = useStore()
  /** An application that was accepted and is still waited for. */
  let currentLiveId: string | undefined
  let isLeft = false
  onScopeDispose(() => (isLeft = true))

  async function isReady(): Promise<boolean> {
    const { body } = await request(pathWith(liveAPI.applied, { id: currentLiveId! }))
    return body.isSuccess
  }
  async function waitUntilReady(): Promise<boolean> {
    for (let count = 0; count < tries && !isLeft; count++) {
      if (count) await new Promise(resolve => setTimeout(resolve, pause))
      // A check that got lost is no answer: the next one asks again.
      if (!isLeft && (await isReady().catch(() => false))) return true
    }
    if (!isLeft) toast(t('lkh.client.live.notReady'))
    return false
  }

  const send = (form: LiveApplication) =>
    sendKept('live/apply', { ...form, supplier: state.live.supplier }, async sent => {
      return (await postForm(liveAPI.applyForLive, sent)).body.id
    })

  /** The live's id once it can be shown, or nothing. */
  return (form: LiveApplication): Promise<string | undefined> =>
    whileBusy(async () => {
      try {
        currentLiveId ??= await send(form)
      } catch (failure) {
        return void showFailure(failure)
      }
      const id = currentLiveId
      if (state.live.approvalStatus || form.id) currentLiveId = undefined
      else if (!(await waitUntilReady())) return undefined
      return id
    })
}
