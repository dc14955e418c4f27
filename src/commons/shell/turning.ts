import { callHandler, tellHost } from '../bridge'
import { isIOS } from '../utils/env'
import { addAccLitener, type Tilt } from './screen'

/** One of the two ways to hold a phone sideways. */
export type LandscapeSide = 1 | 2

/**
 * Has the phone app turn its screen. Answers "por" where it stayed upright, and nothing where there is no phone app.
 * `hidesBars`: an iPhone always takes its own bars away for that.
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
  /** The way the phone is held does not matter now. */
  ignores?: () => boolean
  enter(side: LandscapeSide): void
  leave(): void
}

/** Tells each change between upright and sideways. The returned function ends it. */
export function followTilt({ ignores, enter, leave }: TiltFollower, held?: Tilt): () => void {
  return addAccLitener(tilt => {
    if (tilt === held || ignores?.()) return
    held = tilt
    if (tilt === 3) leave()
    else enter(tilt)
  })
}
