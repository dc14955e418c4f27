/*
 * Calls each registration function for live classes once with the same platform, so together they
 * share its routes, data and clock. Two server hooks, built from the same data, are handed over
 * last through onServer.
 */
import type { Platform } from '../../types'
import { attachLine } from '../../live/line'
import { attachRoomSocket } from '../../live/roomSocket'
import { liveDesk } from './desk'
import { liveLists } from './lists'
import { liveManagement } from './management'
import { liveOpening } from './opening'
import { liveRooms } from './rooms'
import { vendorScripts } from './vendorScripts'
import { vhallLives } from './vhall'

/** Live classes: finding and opening them, their rooms, and giving them. */
export function lives(platform: Platform) {
  liveOpening(platform)
  liveRooms(platform)
  liveLists(platform)
  liveManagement(platform)
  vhallLives(platform)
  vendorScripts(platform)
  liveDesk(platform)
  platform.onServer(attachRoomSocket(platform.data))
  platform.onServer(attachLine(platform.data))
}
