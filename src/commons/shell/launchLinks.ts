import { launchLinkItems, openByType } from '../items/businessTypes'
import { fromJson } from '../device/fromJson'
import { startPlugin } from '../plugin/plugins'

declare global {
  interface Window {
    /** Set if a share link has started the Android shell and was not opened yet. */
    shareStart?: number | boolean
  }
}

const open = (type: unknown, id: unknown) => id && openByType(launchLinkItems, type, { id: String(id) })

/** The id and type in an iOS launch address. WeChat adds a query in front of ours when it forwards a link. */
function readLaunchAddress(address: string) {
  const parts = address.split('?')
  const query = parts[address.includes('?from=singlemessage') ? 2 : 1] ?? ''
  const values = new URLSearchParams(query)
  return { id: values.get('id'), type: values.get('type') }
}

/** Opens the item of the link that started the client on iOS. */
export function getSchemeURL() {
  startPlugin('iosStartShareFunc', {
    iosSuc: (address: string) => {
      const { id, type } = readLaunchAddress(address)
      open(type, id)
    },
  })
}

/** Clears the launch address, so that it is only opened once. */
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
