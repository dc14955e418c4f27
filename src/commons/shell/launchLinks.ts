import { launchLinkItems, openByType } from '../items/businessTypes'
import { fromJson } from '../device/fromJson'
import { startPlugin } from '../plugin/plugins'

declare global {
  interface Window {
    /** The Android shell was started by a share link that nobody has read yet. */
    shareStart?: number | boolean
  }
}

const open = (type: unknown, id: unknown) => id && openByType(launchLinkItems, type, { id: String(id) })

/** Id and type of an iOS launch address. WeChat puts a query of its own before ours when it forwards a link. */
function readLaunchAddress(address: string) {
  const parts = address.split('?')
  const query = parts[address.includes('?from=singlemessage') ? 2 : 1] ?? ''
  const values = new URLSearchParams(query)
  return { id: values.get('id'), type: values.get('type') }
}

/** Opens the item that iOS started the client with. */
export function getSchemeURL() {
  startPlugin('iosStartShareFunc', {
    iosSuc: (address: string) => {
      const { id, type } = readLaunchAddress(address)
      open(type, id)
    },
  })
}

/** The shell forgets the launch address, so that it opens once. */
export const clearSchemeURL = () => startPlugin('iosClearShareFunc')

/** Opens the item of the share link that started the client on Android, once. */
export function deepShare() {
  if (Number(window.shareStart) !== 1) return
  window.shareStart = false
  const read = (text: string) => {
    const { id, type, resourceID } = fromJson<Record<string, unknown>>(text, {})
    if (String(resourceID) !== '0') open(type, id)
  }
  startPlugin('androidStartShareFunc', { androidSuc: read, iosSuc: read })
}
