/** Colleagues who read one book together. */
export interface Circle {
  id: string
  memberId: string
  /** Counted by the platform. */
  number: string
  name: string
  bookId: string
  copies: number
  level: string
  /** What has to be prepared, joined by ",". */
  needs: string
  /** The first and the last day, in milliseconds. */
  first: number
  last: number
  /** "19:30" */
  time: string
  /** Others may join. */
  open: boolean
  stages: CircleStage[]
}
export interface CircleStage {
  name: string
  goal: string
  day: number
}

/** Ids that a double cannot hold. */
export const firstCircleId = 1_862_000_000_000_100_001n

export const levels = [
  { key: 'easy', value: '轻松读' },
  { key: 'deep', value: '深入读' },
]
export const needs = [
  { key: 'room', value: '场地' },
  { key: 'screen', value: '投影' },
  { key: 'tea', value: '茶水' },
]
