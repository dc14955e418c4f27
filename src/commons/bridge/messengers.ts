/*
 * Lets DingTalk and Lanxin answer handler calls through their own scripts. `messengerHandlers`
 * picks the messenger and returns functions by name, in the shape that `serveHandlers` of the
 * bridge takes. Each function loads the script if its global is absent, then calls an adapter that
 * turns the messenger's callbacks into a promise. Names left out here are passed by `callHandler`
 * to the phone shell.
 */
import type { QrScanResult } from '../scan/qrCode'
import { deployment } from '../settings/deployment'
import { loadScript } from '../settings/loadScript'
import { t } from '../texts/i18n'
import { isDingTalk, isLanxin } from '../utils/env'

/** The parts of the messengers' script interfaces that the client calls. */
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
/**
 * The promise's own resolve and reject serve as the two callbacks, so whichever the messenger
 * calls settles it.
 */
const settled = <T = unknown>(call: Call<T>) =>
  new Promise<T>((onSuccess, onFail) => call({ onSuccess, onFail }))

/** The member has closed the scanner, which is no error. */
const cancelled = { dingTalk: '-1', lanxin: -7 }

const dingTalk = ({ biz, device }: DingTalk) => ({
  scanCode: () =>
    new Promise<QrScanResult>((onSuccess, reject) => {
      // On code -1 the promise stays pending: the caller sees no error, and nothing after its
      // `await` runs. `settled` would reject here. `String` lets the comparison work for a numeric
      // code too.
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
        // Lanxin names the scanned text `result`; it is copied to `text`, so that both messengers
        // give the same type.
        success: answer => resolve({ ...answer, text: answer.result }),
        fail: error => void (error.errCode === cancelled.lanxin || reject(error)),
      })
    }),
})

type Handlers = Record<string, (params?: any) => unknown>

/** Loads the messenger's script on the first call, so that it does not slow down the start. */
const late = <Api>(
  word: string,
  names: string[],
  find: () => Api | undefined,
  serve: (api: Api) => Handlers,
) =>
  Object.fromEntries(
    names.map(name => [
      name,
      async (params: unknown) => {
        if (!find()) await loadScript(deployment.messengerScripts[word] ?? '')
        // Looked up again, because the global appears only once the script has run.
        const api = find()
        if (!api) throw new Error(t('lkh.client.scan.noMessenger'))
        // Each entry of `names` must be a key of what `serve` returns. The `!` hides a mismatch
        // from the type check, and it would fail only when called.
        return serve(api)[name]!(params)
      },
    ]),
  )

/** The handlers of the messenger that the client runs in; none in a browser or the phone shell. */
export function messengerHandlers(): Handlers {
  if (isDingTalk)
    return late(
      'dingtalk',
      ['scanCode', 'rotateView', 'resetRotateView', 'setTitle'],
      () => window.dd,
      dingTalk,
    )
  // A `window.lx` that already exists counts as Lanxin even if `isLanxin` is false.
  return isLanxin || window.lx ? late('lanxin', ['scanCode'], () => window.lx, lanxin) : {}
}
