import { callHandler, tellHost } from '../bridge'
import { isIOS } from '../utils/env'
import { addAccLitener, type Tilt } from './screen'

/** The two landscape orientations. */
export type LandscapeSide = 1 | 2

/**
 * Turns the phone app's screen to landscape. Resolves to "por" if it stayed in portrait, and to `undefined` in a browser.
 * `hidesBars` hides the system bars.
 */
export function turnPhone(side: LandscapeSide, hidesBars = isIOS): Promise<unknown> {
  if (hidesBars) tellHost('fullScreen', true)
  return callHandler('rotateView', side).catch(() => undefined)
}

export function turnPhoneBack(showsBars = isIOS): Promise<unknown> {
  const answer = callHandler('resetRotateView').catch(() => undefined)
  if (showsBars) tellHost('fullScreen', false)
  return answer
}

interface TiltFollower {
  /** Returns true while the orientation should be ignored. */
  ignores?: () => boolean
  enter(side: LandscapeSide): void
  leave(): void
}

/** Calls `enter` and `leave` when the phone is turned to landscape and back. The returned function stops that. */
export function followTilt({ ignores, enter, leave }: TiltFollower, held?: Tilt): () => void {
  return addAccLitener(tilt => {
    if (tilt === held || ignores?.()) return
    held = tilt
    if (tilt === 3) leave()
    else enter(tilt)
  })
}
