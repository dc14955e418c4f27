import { useIntervalFn } from '@vueuse/core'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { stateOfLive } from '@/components/display/states'
import type { LoadedRecord } from '@/components/record/useRecord'

/** How often somebody who waits for the start looks whether it has come, in milliseconds. */
const patience = 5000

export const isToCome = (live?: { status?: number }) => stateOfLive(live?.status) === 'ahead'

/**
 * Whoever waits for a live gets in when it starts, also when that is early or late, and hears that it was put off or
 * taken back.
 */
export function followStart<T extends { status: number; startTime: number }>(
  record: LoadedRecord<T>,
  read: () => Promise<T | undefined>,
  started?: () => void,
) {
  useIntervalFn(async () => {
    const before = record.value
    if (!before || !isToCome(before)) return
    try {
      const now = await read()
      if (!now || (now.status === before.status && now.startTime === before.startTime)) return
      record.value = now
      if (!isToCome(now)) started?.()
    } catch (failure) {
      if (!isRefusal(failure)) return
      // In its place stands why it is gone.
      record.value = undefined
      await record.reload()
    }
  }, patience)
}
