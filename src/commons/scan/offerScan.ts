import { ref } from 'vue'
import { checkHandler } from '../bridge'
import { rootVm } from '../rootView'
import { isWXWork } from '../utils/env'
import { scanSwitch } from './scanBridge'

/** Whether pages may show a scan button. */
export const canScan = ref(false)

/** Checks whether the host has a scanner. Messengers have their own button for it. */
export async function offerScan() {
  if (rootVm.isWechat || isWXWork) return
  canScan.value = scanSwitch().isOn || (await checkHandler('scanCode'))
}
