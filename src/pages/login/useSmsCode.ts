import { ref } from 'vue'
import { useCountdown } from '@/commons/utils/useCountdown'
import type { SmsCodeParams } from '@/store/login/signIn'
import { useStore } from '@/store/useStore'
import { showRefusal } from './useSignIn'

/** Sends SMS codes for a form, one at a time. */
export function useSmsCode() {
  const store = useStore()
  const isSending = ref(false)
  const countdown = useCountdown()

  /** The seconds after which the server allows the next code, or nothing when none was sent. */
  async function send(payload: SmsCodeParams): Promise<number | undefined> {
    if (isSending.value) return undefined
    isSending.value = true
    try {
      const { body } = await store.dispatch('getDynamicPwdAction', payload)
      return body.time ?? 60
    } catch (failure) {
      showRefusal(failure)
      return undefined
    } finally {
      isSending.value = false
    }
  }
  return { isSending, countdown, send }
}
