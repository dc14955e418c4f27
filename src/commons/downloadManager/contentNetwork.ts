import { getLocalBackendUrl } from '../addresses/addresses'
import { decrypt } from '../cipher'
import { rootVm } from '../rootView'

/** Replaces the server by the company's CDN, if it has one. */
export function fromContentNetwork(url: string) {
  const address = decrypt(rootVm.$store.state.sys.settingData.cdnPreviewAddress)
  return address && /\.mp[34]/.test(url) ? url.replace(getLocalBackendUrl(), address) : url
}
