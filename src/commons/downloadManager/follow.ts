import { watch } from 'vue'
import { rootVm } from '../rootView'
import { getDBDownloadInfo, rest } from './queue'

/** Pauses the queue without Wi-Fi, and restarts it for another member. */
export function followDownloads() {
  watch(
    () => rootVm.isConnectNetwork && rootVm.isWifiNetwork,
    isThere => (isThere ? getDBDownloadInfo() : rootVm.$store.dispatch('pauseAllDownload')),
  )
  rootVm.$on('signedIn', getDBDownloadInfo)
  rootVm.$on('signedOut', rest)
  return getDBDownloadInfo()
}
