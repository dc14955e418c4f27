/*
 * Gathers the periods of four kinds of items into one lookup by id, which `createData` hands to
 * `fitPeriods`. It is a snapshot: rows added to the tables later are not in it.
 */
import type { createExams } from './exams'
import { endOf, type createLives } from './lives'
import type { createSurveys } from './surveys'
import type { createTraining } from './training'

interface Books {
  exams: ReturnType<typeof createExams>
  surveys: ReturnType<typeof createSurveys>
  lives: ReturnType<typeof createLives>
  training: ReturnType<typeof createTraining>
}

/** When each exam, survey, live and class begins and ends, by its id. */
export function periodsOf({ exams, surveys, lives, training }: Books) {
  // Exams and surveys store offsets from the moment their book began: with `began` 1000,
  // `startsIn` 200 and `endsIn` 500, the period runs from 1200 to 1500.
  const counted = ({ began }: { began: number }, rows: { id: string; startsIn: number; endsIn: number }[]) =>
    rows.map(({ id, startsIn, endsIn }) => [id, { startTime: began + startsIn, endTime: began + endsIn }])
  // All kinds share one set of keys, so an id used twice would keep the later period.
  return Object.fromEntries([
    ...counted(exams, exams.exams.all()),
    ...counted(surveys, surveys.table.all()),
    ...lives.table.all().map(live => [live.id, { startTime: live.startTime, endTime: endOf(live) }]),
    ...training.classes.all().map(({ id, startTime, endTime }) => [id, { startTime, endTime }]),
  ]) as Record<string, { startTime: number; endTime: number }>
}
