/** How many rows a preview shows: as many as are set up, and never too many. */
export const sampleCount = (desktopRows: unknown, appRows: unknown) =>
  Math.min(20, Number(desktopRows) || Number(appRows) || 10)
