import { readCopy } from '../device/keepCopy'
import { startPlugin } from '../plugin/plugins'

const shieldId = 'shieldPage'

function shield() {
  const known = document.getElementById(shieldId)
  if (known) return known
  const cover = document.createElement('div')
  cover.id = shieldId
  // Above pop-ups, whose z-index starts at 2000.
  cover.style.cssText = 'position:fixed;inset:0;z-index:99999;background:#000000'
  document.getElementById('app')?.append(cover)
  return cover
}

let isCaptured = false

/** Covers the client in black while the screen is recorded, unless the company allows recording. */
export function followCapture() {
  const isPrevented = readCopy('enablePrevent') !== 'false'
  const isCovered = isCaptured && isPrevented
  if (isCovered || document.getElementById(shieldId)) shield().style.display = isCovered ? 'block' : 'none'
}

/** Only iOS reports a screen recording. */
export function listenCaptureHandle() {
  startPlugin('iosCaptureListnener', {
    iosSuc: state => {
      isCaptured = Boolean(state)
      followCapture()
    },
    iosFailed: () => console.log('系统版本低于ios11，不支持录屏监听'),
  })
}
