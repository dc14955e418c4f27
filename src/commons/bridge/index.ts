import { hasShell, shell } from '../shell/host'

type Handler = (params?: any) => unknown

/** Handlers that a messenger serves in script; all others go to the phone shell. */
const scriptHandlers = new Map<string, Handler>()

/** Called by the modules that have handlers for a messenger or the shell. */
export function serveHandlers(handlers: Record<string, Handler>) {
  for (const [name, handler] of Object.entries(handlers)) scriptHandlers.set(name, handler)
}

/** Calls a handler of the host. Rejects if the host does not have it. */
export async function callHandler<T = any>(name: string, params?: unknown): Promise<T> {
  const handler = scriptHandlers.get(name)
  if (handler) return (await handler(params)) as T
  const host = shell()
  if (!host) throw new Error(`No host serves the handler "${name}"`)
  return host.callHandler(name, params)
}

/** For calls without an answer: does nothing if the host does not have the handler. */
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
