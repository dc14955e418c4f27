import type { ClassSign } from '@/api/training'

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
