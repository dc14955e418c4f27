import { classStatus } from '@/api/training'

/** States of items with their usual texts: upcoming, running or over, and whether the member has completed them. */
export const states = {
  ahead: { text: 'lkh.105058', tone: 'warning' },
  running: { text: 'lkh.105061', tone: 'success' },
  over: { text: 'lkh.105074', tone: 'quiet' },
  /** Handed in, and not judged yet. */
  waiting: { text: 'lkh.202420', tone: 'warning' },
  done: { text: 'lkh.105094', tone: 'success done' },
  failed: { text: 'lkh.105136', tone: 'danger' },
} as const
export type State = keyof typeof states

/** For most records. 4 also means over, but there is a replay. */
export const stateOf = (status?: number | null): State | undefined =>
  (({ 1: 'ahead', 2: 'running', 3: 'over', 4: 'over' }) as const)[status ?? 0]
/** For live classes, 4 means that the room is being prepared, so it is upcoming. */
export const stateOfLive = (status?: number | null): State | undefined =>
  status === 4 ? 'ahead' : stateOf(status)
/** For records that have times instead of a state. */
export function stateBetween({ startTime, endTime }: { startTime?: number; endTime?: number }): State {
  if (startTime && startTime > Date.now()) return 'ahead'
  return endTime && endTime < Date.now() ? 'over' : 'running'
}
/** What the member has studied of something: its `finishStatus`. */
export const progressOf = (finishStatus?: number | null): State =>
  (({ 1: 'running', 2: 'done', 4: 'done', 5: 'waiting', 6: 'failed' }) as const)[finishStatus ?? 0] ?? 'ahead'
/** A class is upcoming until its first day, also while members can sign up. */
export function stateOfClass(status: number): State {
  const { toSignUp, running } = classStatus
  if (status === running) return 'running'
  return status >= toSignUp && status < running ? 'ahead' : 'over'
}
