import { getLocalBackendUrl } from '../addresses/addresses'
import { decrypt } from '../cipher'
import { rootVm } from '../rootView'

/** Media come from the content network, where the company has one. */
export function fromContentNetwork(url: string) {
  const address = decrypt(rootVm.$store.state.sys.settingData.cdnPreviewAddress)
  return address && /\.mp[34]/.test(url) ? url.replace(getLocalBackendUrl(), address) : url
}
