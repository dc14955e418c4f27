import { shell } from './host'

declare module './host' {
  interface ShellPlugins {
    /** Keeps the screen on, or lets it sleep again. */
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

/** How the phone is held: one of the two landscape sides, or upright. */
export type Tilt = 1 | 2 | 3

const turned = 'handleDeviceOrientationChange'
let tiltListener: ((event: Event) => void) | undefined

/**
 * Tells how the shell says the phone is held. There is one listener in the whole client: the newest. The returned
 * function removes this one, and leaves a newer one alone.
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
