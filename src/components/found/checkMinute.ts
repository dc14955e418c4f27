/** A length in minutes: "1h30min" */
export const checkMinute = (minutes: number): string =>
  (minutes >= 60 ? `${Math.floor(minutes / 60)}h` : '') + (minutes % 60 ? `${minutes % 60}min` : '')
