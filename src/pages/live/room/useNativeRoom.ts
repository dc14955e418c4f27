import { onBeforeUnmount, watch } from 'vue'
import { liveStatus, type Gensee } from '@/api/live'
import { isToCome } from '../parts/followStart'
import type { Live } from './useLive'

/**
 * The phone's live room opens with the page, and anew when the wait is over, unless it has noticed that by itself. It
 * closes with the page.
 */
export function useNativeRoom(live: Live, { start, leave }: { start: () => void; leave: () => void }) {
  let isOnAir = false
  watch(
    () => live.live?.status,
    (status, before) => {
      const hasBegun = isToCome({ status: before }) && status === liveStatus.onAir
      if (before === undefined || (hasBegun && !isOnAir)) start()
    },
  )
  onBeforeUnmount(leave)
  return {
    /** The room tells how the live stands. */
    show(record: Gensee) {
      isOnAir = record.status === liveStatus.onAir
      live.record.value = { ...live.record.value, ...record }
    },
  }
}
