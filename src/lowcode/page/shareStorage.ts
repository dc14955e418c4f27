import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'

/**
 * Outside libraries read the storage settings from the window. If the page around this one has set them, they are
 * kept.
 */
export function shareStorage() {
  const { global } = rootVm
  lkhPaaS().fileCloudConfig ??= {
    get current() {
      return global.cloudFileConfig
    },
    get standard() {
      return global.standardFileConfig
    },
  }
  lkhPaaS().setting ??= {
    get resourceConfigs() {
      return global.resourceConfigs
    },
  }
}
