import { onBeforeUnmount, reactive, ref, watch } from 'vue'
import { rootVm } from '@/commons/rootView'
import { whyNotShown } from './reasons'

/** How a viewer's file stands. `ViewerFrame` draws it. */
export interface Viewing {
  state: 'loading' | 'shown' | 'failed'
  /** Why it does not show. */
  reason: string
  /** Shows it, or another one; also the member's next try. */
  open(): Promise<void>
  /** What has been shown cannot go on. */
  fail(failure: unknown): Promise<void>
}

/**
 * Shows a file: loading, shown, or failed with another try. `show` rejects when the file cannot be shown, and gives up
 * when the signal says that nobody waits any more. `address` helps to tell why.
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
