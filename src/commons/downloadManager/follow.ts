import { watch } from 'vue'
import { rootVm } from '../rootView'
import { getDBDownloadInfo, rest } from './queue'

/** The queue rests while there is no Wi-Fi, and belongs to the member who is signed in. */
export function followDownloads() {
  watch(
    () => rootVm.isConnectNetwork && rootVm.isWifiNetwork,
    isThere => (isThere ? getDBDownloadInfo() : rootVm.$store.dispatch('pauseAllDownload')),
  )
  rootVm.$on('signedIn', getDBDownloadInfo)
  rootVm.$on('signedOut', rest)
  return getDBDownloadInfo()
}
