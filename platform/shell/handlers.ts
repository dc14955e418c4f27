/*
 * Answers the shell's handler calls with what a browser has to offer: dialogs, the window's size
 * and the reader. Books and documents are first turned into an address the browser can open, and
 * then passed to read. Handlers that return undefined have no effect here.
 */
import { webPageOf } from './book'
import { readableAddress } from './files'
import { read } from './reader'

/** Handlers of the shell, by name. */
export const handlers: Record<string, (params: any) => unknown> = {
  appPopupView: ({ message }) => (window.confirm(message) ? 'confirm' : 'cancel'),
  exitApp: () => void document.body.replaceChildren('The app was closed.'),
  fullScreen: () => undefined,
  // A square window counts as upright and gives 3.
  getOrientation: () => (innerWidth > innerHeight ? 1 : 3),
  loginWithWXWork: () => ({ code: 'demo-wecom' }),
  // The stored file must get its readable address first, since webPageOf fetches it.
  openEpub: async ({ filePath }) => read(await webPageOf(await readableAddress(filePath)), 'EPUB'),
  openPDF: async ({ filePath, sectionName }) => read(await readableAddress(filePath), sectionName),
  // The payment page lies above the client, which goes on once it is closed.
  openWebView: ({ url, title }) =>
    /^blob:|\/lkh-cloud-pay\//.test(url) ? read(url, title) : void window.open(url, '_blank', 'noopener'),
  resetRotateView: () => undefined,
  rotateView: () => undefined,
  setLanguage: () => undefined,
  setStatusBarColor: () => undefined,
  setStatusBarShowHide: () => undefined,
  setVolume: () => undefined,
  setWaterMask: () => undefined,
  setWaterMaskPath: () => undefined,
  statusBarTextColor: () => undefined,
  transColor: () => undefined,
}
