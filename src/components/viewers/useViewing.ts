import { onBeforeUnmount, reactive, ref, watch } from 'vue'
import { rootVm } from '@/commons/rootView'
import { whyNotShown } from './reasons'

/** The state of a viewer's file, which `ViewerFrame` shows. */
export interface Viewing {
  state: 'loading' | 'shown' | 'failed'
  /** Why it does not show. */
  reason: string
  /** Opens the file, another one, or tries again. */
  open(): Promise<void>
  /** An open file can no longer be shown. */
  fail(failure: unknown): Promise<void>
}

/**
 * Opens a file and keeps its state: loading, shown, or failed with a retry. `show` has to reject after an error, and stop
 * when the signal is aborted. `address` is used to find the reason of an error.
 */
export function useViewing(
  show: (signal: AbortSignal) => Promise<unknown>,
  address?: () => string | undefined,
): Viewing {
  const state = ref<Viewing['state']>('loading')
  const reason = ref('')
  let attempt = new AbortController()

  async function fail(failure: unknown) {
    const { signal } = attempt
    if (signal.aborted) return
    console.log('viewer:', failure)
    const words = await whyNotShown(failure, address?.())
    if (signal.aborted) return
    reason.value = words
    state.value = 'failed'
  }

  async function open() {
    attempt.abort()
    const { signal } = (attempt = new AbortController())
    state.value = 'loading'
    try {
      await show(signal)
      if (!signal.aborted) state.value = 'shown'
    } catch (failure) {
      if (!signal.aborted) await fail(failure)
    }
  }

  watch(
    () => rootVm.isConnectNetwork,
    isConnected => isConnected && state.value === 'failed' && open(),
  )
  onBeforeUnmount(() => attempt.abort())
  return reactive({ state, reason, open, fail })
}
