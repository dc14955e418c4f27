import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'

/** Says where the company's files lie, unless a host page has. Outside libraries are among those files. */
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
