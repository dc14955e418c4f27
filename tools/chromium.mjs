import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** The shell without a window comes first: it needs half the processor time. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** The browser for the journeys: the setting CHROMIUM, else the first one found on PATH. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders.flatMap(folder => names.map(name => join(folder, name))).find(file => existsSync(file))
}
