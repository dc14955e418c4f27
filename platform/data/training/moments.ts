export const hour = 3_600_000
export const day = 24 * hour

/** A day counted from today, and the hour of that day. */
export type Moment = [day: number, hour?: number]

/** Reads moments by the day on which the platform started. */
export function calendarFrom(started: number) {
  return ([days, hours = 0]: Moment) => {
    const date = new Date(started)
    date.setDate(date.getDate() + days)
    return date.setHours(Math.floor(hours), (hours % 1) * 60, 0, 0)
  }
}
export type Calendar = ReturnType<typeof calendarFrom>
