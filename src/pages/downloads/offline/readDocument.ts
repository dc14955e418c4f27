import { openInReader } from '@/commons/shell/readers'
import { useStopwatch } from '@/commons/utils/useStopwatch'
import type { OfflineItem, StudyRecord } from './studyRecord'

const keepEvery = 10_000

/** Opens a downloaded document in the phone's own reader, and keeps how long it was read. Resolves when it is closed. */
export async function readDocument({ id, resType, name }: OfflineItem, record: StudyRecord, address: string) {
  const { getRest, start, pause } = useStopwatch()
  let kept = 0
  function keep() {
    const read = Math.floor(getRest() / 1000) - kept
    kept += read
    return read && record.add(read, 0, 0)
  }

  // The reader may lie on top while another app is in front.
  document.addEventListener('pause', pause)
  document.addEventListener('resume', start)
  const timer = setInterval(keep, keepEvery)
  start()
  try {
    await openInReader({ address, type: resType, id, name })
  } finally {
    clearInterval(timer)
    document.removeEventListener('pause', pause)
    document.removeEventListener('resume', start)
    await keep()
  }
}
