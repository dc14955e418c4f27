/**
 * The phone shell as the client sees it: its bridge script publishes this object before the application loads.
 * In a browser there is none.
 */
export interface ShellHost {
  platform: 'android' | 'ios'
  /** Calls back at once when the shell is ready already. */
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
  /** Plug-ins that the shell publishes as objects of their own. */
  plugins: ShellPlugins
}

/** Each area that reaches a published plug-in describes it here by declaration merging. */
export interface ShellPlugins {}

declare global {
  interface Window {
    lkhShell?: ShellHost
  }
}

export const shell = () => window.lkhShell
export const hasShell = () => Boolean(window.lkhShell)
