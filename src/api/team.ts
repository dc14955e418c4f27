import { service, type Path } from './service'

/** How a director's team learns. */
export const teamAPI = service({
  figures: 'bigdata/superior/person-info' as Path<TeamFigures>,
})

/** What the director's card counts: how much of it, in the period that was asked for each. */
export interface TeamFigures {
  memberNum: number
  taskNum: number
  finishTaskNum: number
  /** Seconds. */
  studyTime: number
}
