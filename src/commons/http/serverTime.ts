import { ref } from 'vue'
import { systemAPI } from '@/api/system'
import { read } from './client'

/** The server's clock, in milliseconds. */
export const serverTime = async () => Number(await read(systemAPI.serviceTime))

/**
 * The server's clock, as the device's goes on from its last answer. That one may be set meanwhile: `ask` again before
 * anything that cannot be undone. What a page shows by it follows each answer.
 */
export function serverClock() {
  const ahead = ref(0)
  return {
    now: () => Date.now() + ahead.value,
    async ask() {
      ahead.value = (await serverTime()) - Date.now()
    },
  }
}
export type ServerClock = ReturnType<typeof serverClock>
