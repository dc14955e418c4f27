import { fromJson } from '../device/fromJson'
import { readInTab } from '../device/keepCopy'
import { loadScript } from '../settings/loadScript'

declare global {
  interface Window {
    /** A company's own scanner, defined by its bridge script. */
    lkhAppScanQRCode?: () => Promise<string>
  }
}

/** Whether the messenger that the member came from scans by a script of its company. */
export function scanSwitch(): { isOn: boolean; companyId: string } {
  const { qrSwitch, companyId = '' } = fromJson<{ qrSwitch?: number | string; companyId?: number | string }>(
    readInTab('freeAuthAppScan'),
    {},
  )
  return { isOn: Number(qrSwitch) === 1 && Boolean(companyId), companyId: String(companyId) }
}

/** Loads that script from the bridge folder beside the client. */
export async function init() {
  const { isOn, companyId } = scanSwitch()
  // The id becomes part of a path.
  if (!isOn || !/^[a-z\d-]+$/i.test(companyId)) return
  await loadScript(`../bridge/callScanBridge-${companyId}.js?_r=${Date.now()}`)
}
