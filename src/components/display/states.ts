import { classStatus } from '@/api/training'

/**
 * How far something is, with its usual word: what lies ahead, runs now or is over, and what the member has done, or
 * not well enough.
 */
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

/** Most records count their states so; 4 is over, too, and can be seen again. */
export const stateOf = (status?: number | null): State | undefined =>
  (({ 1: 'ahead', 2: 'running', 3: 'over', 4: 'over' }) as const)[status ?? 0]
/** The fourth state of a live comes before it begins: its room is being made ready. */
export const stateOfLive = (status?: number | null): State | undefined =>
  status === 4 ? 'ahead' : stateOf(status)
/** Records without a state have times. */
export function stateBetween({ startTime, endTime }: { startTime?: number; endTime?: number }): State {
  if (startTime && startTime > Date.now()) return 'ahead'
  return endTime && endTime < Date.now() ? 'over' : 'running'
}
/** What the member has studied of something: its `finishStatus`. */
export const progressOf = (finishStatus?: number | null): State =>
  (({ 1: 'running', 2: 'done', 4: 'done', 5: 'waiting', 6: 'failed' }) as const)[finishStatus ?? 0] ?? 'ahead'
/** A class lies ahead until its first day, however far its sign-up is. */
export function stateOfClass(status: number): State {
  const { toSignUp, running } = classStatus
  if (status === running) return 'running'
  return status >= toSignUp && status < running ? 'ahead' : 'over'
}
