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
    console.log('keep awake:', error)
  }
}

/** How the phone is held: one of the two landscape sides, or upright. */
export type Tilt = 1 | 2 | 3

let stopLast: (() => void) | undefined

/** Tells how the shell says the phone is held. There is one listener in the whole client: the newest. */
export function followTilt(callback: (tilt: Tilt) => void): () => void {
  stopLast?.()
  const listener = (event: Event) => callback(Number((event as Event & { value?: unknown }).value) as Tilt)
  const stop = () => document.removeEventListener('handleDeviceOrientationChange', listener)
  document.addEventListener('handleDeviceOrientationChange', listener)
  stopLast = stop
  return stop
}
