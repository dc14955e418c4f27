import { ref } from 'vue'
import { checkHandler } from '../bridge'
import { rootVm } from '../rootView'
import { isWXWork } from '../utils/env'
import { scanSwitch } from './scanBridge'

/** Whether pages may show a button that scans. */
export const canScan = ref(false)

/** Scans are offered where the host can scan; messengers have entries of their own. */
export async function offerScan() {
  if (rootVm.isWechat || isWXWork) return
  canScan.value = scanSwitch().isOn || (await checkHandler('scanCode'))
}
