import { t } from '../texts/i18n'
import { rootVm } from '../rootView'
import type { LocalFile, TransferProgress } from '../shell/files'
import { hasShell } from '../shell/host'
import { toast } from '../feedback/toast'
import { isIOS } from '../utils/env'
import { findFile, getDownloadPath, readFile } from './deviceFiles'
import { makeWay } from './queue'
import { fetchFile, inLine } from './transfers'

/**
 * Downloads a file to open it at once, unless it is on the device already. The queue waits for it. `onDone` gets the file
 * on Android and its path on iOS.
 */
export async function simpleDownload(
  url: string,
  owner: string,
  onDone: (file: LocalFile | string) => void,
  onProgress?: ((event: TransferProgress) => void) | null,
  withToasts = false,
  /** "img" for a picture of the start page, whose size is not checked. */
  flag: string | false = false,
  expectedSize = 0,
): Promise<void> {
  if (!hasShell()) return void (rootVm.loaded = false)
  const path = getDownloadPath({ url, userId: owner, flag })

  async function fetchWhole() {
    makeWay()
    return readFile(await inLine(() => fetchFile(url, path, 0, onProgress)))
  }

  rootVm.loaded = true
  try {
    const entry = await findFile(path)
    const known = entry && (await readFile(entry))
    const isThere = known && (flag === 'img' || known.size === expectedSize)
    if (!isThere && withToasts) toast(t('lkh.213497529155850240'))
    const file = isThere ? known : await fetchWhole()
    onDone(isIOS ? path : file)
  } catch (error) {
    console.log('download:', error)
    if (withToasts) toast(t('lkh.202435'))
  } finally {
    rootVm.loaded = false
  }
}
