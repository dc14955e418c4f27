import type { RootView } from '../rootView'
import { shell } from '../shell/host'

declare module '../shell/host' {
  interface ShellPlugins {
    /** `type` is "none", "wifi" or the kind of mobile network. */
    networkInformation?: { type: string }
  }
}

/** Reads the kind of network. Browsers don't tell it, so there any connection counts as Wi-Fi. */
export function checkConnectNetwork(view: Pick<RootView, 'isConnectNetwork' | 'isWifiNetwork'>) {
  try {
    const type = shell()?.plugins.networkInformation?.type ?? (navigator.onLine ? 'wifi' : 'none')
    console.log('网络链接状态', type)
    view.isConnectNetwork = type !== 'none'
    view.isWifiNetwork = type === 'wifi'
  } catch (error) {
    console.log('网络连接:', error)
  }
}
