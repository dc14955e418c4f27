import { systemAPI } from '@/api/system'
import { read } from './client'

/** The server's clock, in milliseconds. */
export const serverTime = async () => Number(await read(systemAPI.serviceTime))

/**
 * The server's clock, as the device's goes on from its last answer. That one may be set meanwhile: `ask` again before
 * anything that cannot be undone.
 */
export function serverClock() {
  let ahead = 0
  return {
    now: () => Date.now() + ahead,
    async ask() {
      ahead = (await serverTime()) - Date.now()
    },
  }
}
export type ServerClock = ReturnType<typeof serverClock>
