/*
 * Wraps the shell's barcode plug-in in a promise that resolves with the scan result and rejects if
 * the plug-in fails or is absent.
 */
import { t } from '../texts/i18n'
import type { QrScanResult } from '../scan/qrCode'
import { shell } from './host'

interface ScannerOptions {
  preferFrontCamera: boolean
  showFlipCameraButton: boolean
  showTorchButton: boolean
  torchOn: boolean
  prompt: string
  resultDisplayDuration: number
  formats: string
  orientation: string
  disableAnimations: boolean
  disableSuccessBeep: boolean
}

declare module './host' {
  interface ShellPlugins {
    barcodeScanner?: {
      scan(
        success: (result: QrScanResult) => void,
        failure: (error: any) => void,
        options: ScannerOptions,
      ): void
    }
  }
}

/** Scans with the phone's camera. */
export const scanWithShell = (options: Partial<ScannerOptions> = {}) =>
  new Promise<QrScanResult>((resolve, reject) => {
    // Looked up at each call, so importing this module in a browser does no harm; only scanning is
    // refused there.
    const scanner = shell()?.plugins.barcodeScanner
    if (!scanner) return reject(new Error('The shell has no scanner'))
    // The caller's options are spread last and win over these defaults: `{ torchOn: true }` starts
    // with the light on and keeps the rest.
    return scanner.scan(resolve, reject, {
      preferFrontCamera: false,
      showFlipCameraButton: false,
      showTorchButton: true,
      torchOn: false,
      prompt: t('lkh.1074057'),
      resultDisplayDuration: 500,
      formats: 'QR_CODE',
      orientation: 'portrait',
      disableAnimations: true,
      disableSuccessBeep: false,
      ...options,
    })
  })
