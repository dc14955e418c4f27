import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { loadScript } from '@/commons/settings/loadScript'

const loading = new Map<string, Promise<boolean>>()

/** Loads the script of a live vendor, once for all rooms. Fails when it cannot be had. */
export async function vendorScript(name: keyof typeof deployment.liveScripts) {
  const { url, integrity } = deployment.liveScripts[name]
  const { origin } = new URL(url, location.href)
  if (!isAllowedOrigin(url, [origin])) throw new Error(`${url} is not loaded over https`)
  const load = loading.get(url) ?? loadScript(url, undefined, integrity)
  loading.set(url, load)
  if (await load) return
  loading.delete(url)
  throw new Error(`${url} did not load`)
}
