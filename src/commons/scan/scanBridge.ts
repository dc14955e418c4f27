import { fromJson } from '../device/fromJson'
import { readInTab } from '../device/keepCopy'
import { loadScript } from '../settings/loadScript'

declare global {
  interface Window {
    /** The company's own scanner, defined by its bridge script. */
    lkhAppScanQRCode?: () => Promise<string>
  }
}

/** Whether the messenger that the member came from uses the company's own scanner. */
export function scanSwitch(): { isOn: boolean; companyId: string } {
  const { qrSwitch, companyId = '' } = fromJson<{ qrSwitch?: number | string; companyId?: number | string }>(
    readInTab('freeAuthAppScan'),
    {},
  )
  return { isOn: Number(qrSwitch) === 1 && Boolean(companyId), companyId: String(companyId) }
}

/** Loads the company's bridge script. */
export async function init() {
  const { isOn, companyId } = scanSwitch()
  // The id becomes part of a path, so it is checked.
  if (!isOn || !/^[a-z\d-]+$/i.test(companyId)) return
  await loadScript(`../bridge/callScanBridge-${companyId}.js?_r=${Date.now()}`)
}
