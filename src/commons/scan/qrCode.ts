import { readCopy } from '../device/keepCopy'
import { callHandler } from '../bridge'
import { init as loadCompanyScanner, scanSwitch } from './scanBridge'
import { t } from '../texts/i18n'
import { toast } from '../feedback/toast'

/** The result of every host's scanner. */
export interface QrScanResult {
  text: string
}

/** One of the platform's own codes. */
export interface BusinessCode {
  businessType?: number | string
  businessId?: string
  classId?: string
  timeStamp?: string
}

type ScanCallback = (scanned: string | BusinessCode) => unknown

/** The callback of the last scan; a new scan replaces it. */
let qrCB: ScanCallback | undefined

/** Passes on a scanned text. Without a callback it shows an error. */
export function scanSuc({ text }: QrScanResult) {
  if (!text) return
  if (qrCB) return void qrCB(text)
  toast(t('lkh.1074059'))
}

const reason = (error: unknown) => (error as Error)?.message ?? (typeof error === 'string' ? error : '')

/** Scans a code with the host's scanner: the company's own, the phone shell's or a messenger's. */
export async function qrSign(callback: ScanCallback) {
  qrCB = callback
  try {
    if (scanSwitch().isOn) {
      if (!window.lkhAppScanQRCode) await loadCompanyScanner()
      const scanned = window.lkhAppScanQRCode!()
      scanned.then(
        text => scanSuc({ text }),
        error => toast(reason(error) || t('lkh.213499094176501760')),
      )
      return
    }
    const language = readCopy('LanguageSelection')
    callHandler<QrScanResult>('scanCode', { prompt: t('lkh.1074057'), language }).then(scanSuc, error =>
      toast(t('lkh.213500763601768448') + (reason(error) || t('lkh.213502285328814080'))),
    )
  } catch (error) {
    toast(`qr: ${reason(error)}`)
  }
}
