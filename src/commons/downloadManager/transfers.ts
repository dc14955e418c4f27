import { createLine } from '../utils/inTurn'
import { createDownloadTask, createTransfer, type FileEntry, type TransferProgress } from '../shell/files'
import { deviceAddress } from './deviceFiles'

/** The device can only run one transfer at a time. */
export const inLine = createLine()

/** Downloads a file from the byte `start`. Rejects if the transfer is interrupted. */
export async function fetchFile(
  url: string,
  path: string,
  start: number,
  onProgress?: ((event: TransferProgress) => void) | null,
): Promise<FileEntry> {
  const transfer = createTransfer()
  if (transfer && onProgress) transfer.onprogress = onProgress
  const entry = await createDownloadTask({
    sourceUrl: JSON.stringify({ source: url, startPos: start }),
    targetUrl: deviceAddress(path),
    startPosition: start,
  })
  if (!entry) throw new Error('Another transfer runs')
  return entry
}
