/** The phone shell's interface. Its bridge script sets this object before the client loads; in a browser there is none. */
export interface ShellHost {
  platform: 'android' | 'ios'
  /** Calls back at once if the shell is ready already. */
  onReady(callback: () => void): void
  exec(
    success: (answer: any) => void,
    failure: (error: any) => void,
    service: string,
    action: string,
    args: unknown[],
  ): void
  callHandler(name: string, params?: unknown): Promise<any>
  hasHandler(name: string): boolean
  device: { version: string; model: string; manufacturer: string }
  /** Native plug-ins. */
  plugins: ShellPlugins
}

/** Each area declares the plug-ins that it uses here, by declaration merging. */
export interface ShellPlugins {}

declare global {
  interface Window {
    lkhShell?: ShellHost
  }
}

export const shell = () => window.lkhShell
export const hasShell = () => Boolean(window.lkhShell)
