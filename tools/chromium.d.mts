/** The browser for the journeys: the setting CHROMIUM, else the first one found on PATH. */
export function findChromium(): string | undefined
