import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const film = '/media/video/lesson/'
const list = readFileSync(
  join(dirname(fileURLToPath(import.meta.url)), '../media/video/lesson/index.m3u8'),
  'utf8',
)

/** The parts of the film that runs in every live. */
const parts = [...list.matchAll(/#EXTINF:([\d.]+).*\n(\S+)/g)].map(([, seconds, file]) => ({
  seconds: Number(seconds),
  file: file!,
}))
const length = parts.reduce((sum, { seconds }) => sum + seconds, 0)

/** Parts that the running list holds. */
const held = 4

/**
 * What is on air at a moment: the film in an endless loop, cut from the clock, so that all see the same second. A live
 * that is over ends its list.
 */
export function streamAt(milliseconds: number, isOver: boolean) {
  const seconds = milliseconds / 1000
  const loop = Math.floor(seconds / length)
  let within = seconds - loop * length
  const current = parts.findIndex(part => (within -= part.seconds) < 0)
  const end = loop * parts.length + (current === -1 ? parts.length : current)
  const first = end - held
  const lines = [
    '#EXTM3U',
    '#EXT-X-VERSION:3',
    `#EXT-X-TARGETDURATION:${Math.ceil(Math.max(...parts.map(part => part.seconds)))}`,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    // The mark before the first part of a loop leaves the list together with that part.
    `#EXT-X-DISCONTINUITY-SEQUENCE:${Math.ceil(first / parts.length)}`,
  ]
  for (let number = first; number < end; number++) {
    const part = parts[number % parts.length]!
    if (number % parts.length === 0) lines.push('#EXT-X-DISCONTINUITY')
    lines.push(`#EXTINF:${part.seconds.toFixed(3)},`, film + part.file)
  }
  if (isOver) lines.push('#EXT-X-ENDLIST')
  return `${lines.join('\n')}\n`
}
