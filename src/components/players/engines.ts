import { hasShell } from '@/commons/shell/host'
import { isAndroid, isIOS } from '@/commons/utils/env'

export interface EngineChoice {
  /** The address to play. */
  address: string
  isSupervise?: boolean
  /** "h5": the page wants the player of the browser. */
  playerType?: string
  /** Videos stream. */
  streams: boolean
}

/** A file that was downloaded to the phone. */
const isOnDevice = (address: string) => /^(file|blob):/i.test(address)

/** Which player to use. The phone app has a native one, which does not support supervised study. */
export function engineFor({ address, isSupervise, playerType, streams }: EngineChoice): 'web' | 'native' {
  if (!hasShell()) return 'web'
  if (isIOS && isOnDevice(address)) return 'native'
  if (isSupervise || playerType === 'h5') return 'web'
  return isAndroid || streams ? 'native' : 'web'
}
