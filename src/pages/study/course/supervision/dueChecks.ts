import type { SectionChecks, SuperviseConfig } from '@/api/supervise'

/** 1 a typed code, 2 a photo of the face, 3 a recording. */
export type CheckType = 1 | 2 | 3

export interface DueChecks {
  /** A face check before anything else. */
  atStart: boolean
  /** Seconds at which the member is asked again, and how. */
  timed: number[]
  timedType?: 1 | 2
  /** Second at which the recording is asked for. */
  recordingAt?: number
}

/** What is left of a section's checks, by what the member has passed. */
export function dueChecks(config: SuperviseConfig, checks: SectionChecks): DueChecks {
  const { config: places = [], codeTimes = 0, faceTimes = 0, hasFaceRecord, videoStartPoint = 0 } = checks
  const { videoOnHook, videoStartFace, videoPlayRecord, triggerType, triggerValue = 0 } = config
  const timedType = videoOnHook === 1 || videoOnHook === 2 ? videoOnHook : undefined

  function rest(done: number) {
    if (triggerType === 0) return triggerValue > done ? places.slice(-(triggerValue - done)) : []
    return places.slice(done)
  }
  // The face check at the start is none of the timed ones.
  const passed = timedType === 1 ? codeTimes : Math.max(0, faceTimes - (videoStartFace === 1 ? 1 : 0))

  return {
    atStart: videoStartFace === 1 && !faceTimes,
    timed: timedType ? rest(passed) : [],
    timedType,
    recordingAt: videoPlayRecord === 1 && !hasFaceRecord ? videoStartPoint : undefined,
  }
}

/** The check that is due at a second of the video; one at a time. */
export function checkAt(due: DueChecks, second: number): CheckType | undefined {
  if (due.atStart) return 2
  if (due.timedType && due.timed.length && due.timed[0]! <= second) return due.timedType
  if (due.recordingAt !== undefined && due.recordingAt <= second) return 3
  return undefined
}

export const isAnythingDue = ({ atStart, timed, recordingAt }: DueChecks) =>
  atStart || timed.length > 0 || recordingAt !== undefined
