import { encrypt } from '../cipher'
import { isCloudFileOpen } from '../addresses/files'

declare global {
  interface Window {
    /** Makes pickers replay a recorded upload, to test pages without a phone. */
    switchDebugMode(): void
  }
}

let isOn = false
export const isRehearsing = () => isOn

window.switchDebugMode = () => {
  isOn = !isOn
  console.log('debug mode', isOn)
}

const total = 3_148_206
const progress = [0, 20, 40, 60, 80].map(videoProgress => ({ videoProgress, count: 2_097_152, total }))

const uploaded = (id: string, filename: string, contentType: string, path: string) => [
  [{ id, filename, contentType, size: total, path: isCloudFileOpen() ? encrypt(path) : path }],
]

/** A video and its cover picture, as an Android phone reports them. */
export function rehearse(receive: (answer: string) => void) {
  const script: [after: number, answer: unknown][] = [
    [500, 1],
    ...progress.map((step): [number, unknown] => [600, step]),
    [2500, uploaded('sample-video', 'sample.mp4', 'video/mp4', 'media/video/lesson.mp4')],
    [3500, 1],
    [3500, uploaded('sample-cover', 'sample.png', 'image/png', 'media/covers/course-01.webp')],
  ]
  for (const [after, answer] of script) setTimeout(() => receive(JSON.stringify(answer)), after)
}
