import { shell } from './host'

declare module './host' {
  interface ShellPlugins {
    /** Keeps the screen on, or allows it to turn off again. */
    keepAwake?(isAwake: boolean): void
  }
}

export function controlDeviceAwake(isAwake: boolean) {
  try {
    shell()?.plugins.keepAwake?.(isAwake)
  } catch (error) {
    console.log('手机设备长亮:', error)
  }
}

/** The device orientation: 1 and 2 are landscape, 3 is portrait. */
export type Tilt = 1 | 2 | 3

const turned = 'handleDeviceOrientationChange'
let tiltListener: ((event: Event) => void) | undefined

/**
 * Listens to the device orientation. There is only one listener: a new one replaces it. The returned function removes
 * this listener, unless it was replaced.
 */
export function addAccLitener(callback: (tilt: Tilt) => void): () => void {
  removeAccLitener()
  if (!('DeviceMotionEvent' in window)) {
    console.log('不支持重力感应')
    return () => undefined
  }
  const listener = (event: Event) => callback(Number((event as Event & { value?: unknown }).value) as Tilt)
  document.addEventListener(turned, listener)
  tiltListener = listener
  return () => void (tiltListener === listener && removeAccLitener())
}

export function removeAccLitener() {
  if (tiltListener) document.removeEventListener(turned, tiltListener)
  tiltListener = undefined
}
