import type { QrScanResult } from '../scan/qrCode'
import { isDingTalk } from '../utils/env'

/** The parts of the messengers' script interfaces that the client calls. Their pages load the scripts. */
interface DingTalk {
  biz: {
    util: { scan(options: Callbacks<QrScanResult> & { type: 'all' }): void }
    navigation: { setTitle(options: Callbacks & { title: string }): void }
  }
  device: {
    screen: {
      rotateView(options: Callbacks & { showStatusBar: boolean; clockwise: boolean }): void
      resetView(options: Callbacks): void
    }
  }
}
interface Lanxin {
  scanQRCode(options: LanxinCallbacks & { scanType: string[] }): void
}
interface Callbacks<T = unknown> {
  onSuccess(result: T): void
  onFail(error: { errorCode?: string }): void
}
interface LanxinCallbacks {
  success(result: { result: string }): void
  fail(error: { errCode?: number }): void
}

declare global {
  interface Window {
    dd?: DingTalk
    lx?: Lanxin
  }
}

type Call<T> = (callbacks: Callbacks<T>) => void
const settled = <T = unknown>(call: Call<T>) =>
  new Promise<T>((onSuccess, onFail) => call({ onSuccess, onFail }))

/** The member closed the scanner: nobody is told, the scan simply ends. */
const cancelled = { dingTalk: '-1', lanxin: -7 }

const dingTalk = ({ biz, device }: DingTalk) => ({
  scanCode: () =>
    new Promise<QrScanResult>((onSuccess, reject) => {
      const onFail = (error: { errorCode?: string }) =>
        void (String(error.errorCode) === cancelled.dingTalk || reject(error))
      biz.util.scan({ type: 'all', onSuccess, onFail })
    }),
  rotateView: () =>
    settled(callbacks => device.screen.rotateView({ ...callbacks, showStatusBar: true, clockwise: true })),
  resetRotateView: () => settled(callbacks => device.screen.resetView(callbacks)),
  setTitle: (title: string) => settled(callbacks => biz.navigation.setTitle({ ...callbacks, title })),
})

const lanxin = ({ scanQRCode }: Lanxin) => ({
  scanCode: () =>
    new Promise<QrScanResult>((resolve, reject) => {
      scanQRCode({
        scanType: ['qrCode'],
        success: answer => resolve({ ...answer, text: answer.result }),
        fail: error => void (error.errCode === cancelled.lanxin || reject(error)),
      })
    }),
})

/** The handlers that the messenger around the client serves; none in a browser or the phone shell. */
export function messengerHandlers(): Record<string, (params?: any) => unknown> {
  if (isDingTalk && window.dd) return dingTalk(window.dd)
  return window.lx ? lanxin(window.lx) : {}
}
