/** A planned length in minutes: "1h30min", "1h", "45min", or nothing. */
export function shortLength(minutes = 0) {
  const hours = Math.floor(minutes / 60)
  return (hours ? `${hours}h` : '') + (minutes % 60 ? `${minutes % 60}min` : '')
}
