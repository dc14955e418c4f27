import type { ClassSign } from '@/api/training'
import type { StandingSign } from './readSigns'

type Times = Pick<ClassSign, 'startTime' | 'endTime'>

/** One can sign in from the first to the last moment. */
export const canSign = ({ startTime, endTime }: Times, now = Date.now()) => startTime <= now && now <= endTime

/** Those that are over, then the open ones, then those to come, each in the order of their times. */
export function setSignDataOrder<T extends Times>(signs: readonly T[], now = Date.now()): T[] {
  const group = (sign: T) => (canSign(sign, now) ? 1 : sign.endTime < now ? 0 : 2)
  return [...signs].sort(
    (one, other) =>
      group(one) - group(other) || one.startTime - other.startTime || one.endTime - other.endTime,
  )
}

type Standing = Times & Pick<StandingSign, 'signStatus' | 'leaveStatus'>

/** The open one that waits for the trainee, else another open one or the next; of several the one that ends first. */
export function signThatMatters<T extends Standing>(signs: readonly T[], now = Date.now()): T | undefined {
  const rank = (sign: T) =>
    !canSign(sign, now) ? 2 : sign.signStatus === 4 && sign.leaveStatus !== 1 ? 0 : 1
  return signs
    .filter(({ endTime }) => endTime >= now)
    .sort((one, other) => rank(one) - rank(other) || one.endTime - other.endTime)[0]
}
