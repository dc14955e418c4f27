import { hasShell, shell } from '../shell/host'

type Handler = (params?: any) => unknown

/** Handlers that the current host serves in script; every other one goes to the phone shell. */
const scriptHandlers = new Map<string, Handler>()

/** Called by the modules that implement handlers for a messenger or the shell. */
export function serveHandlers(handlers: Record<string, Handler>) {
  for (const [name, handler] of Object.entries(handlers)) scriptHandlers.set(name, handler)
}

/** Asks the host to run a handler. Rejects where no host serves it. */
export async function callHandler<T = any>(name: string, params?: unknown): Promise<T> {
  const handler = scriptHandlers.get(name)
  if (handler) return (await handler(params)) as T
  const host = shell()
  if (!host) throw new Error(`No host serves the handler "${name}"`)
  return host.callHandler(name, params)
}

/** For calls that only tell the host something: where no host listens, nothing happens. */
export function tellHost(name: string, params?: unknown) {
  callHandler(name, params).catch(() => undefined)
}

export async function checkHandler(name: string): Promise<boolean> {
  return scriptHandlers.has(name) || Boolean(shell()?.hasHandler(name))
}

export interface DeviceInfo {
  version: string
  model: string
  manufacturer: string
}

export function getDevice(): DeviceInfo {
  return hasShell() ? shell()!.device : { version: '', model: '', manufacturer: '' }
}
