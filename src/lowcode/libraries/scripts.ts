import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'

declare global {
  interface Window {
    Vue?: typeof import('vue')
  }
}

/** Where the company keeps its files; its component libraries lie there too. */
function fileCloudOrigins(): string[] {
  const { current, standard } = lkhPaaS().fileCloudConfig ?? {}
  const { cloudPreviewAddress, cloudCdnPreviewAddress } = rootVm.global
  const addresses = [current, standard]
    .flatMap(scope => Object.values(scope?.configs ?? {}))
    .flatMap(({ viewUrl, cdnViewUrl, cdnSecretUrl }) => [viewUrl, cdnViewUrl, cdnSecretUrl])
  return [...addresses, cloudPreviewAddress, cloudCdnPreviewAddress].flatMap(address => {
    try {
      return address ? [new URL(address, location.href).origin] : []
    } catch {
      return []
    }
  })
}

/** Scripts run with the member's rights, so they come from the site, its file cloud and the listed origins alone. */
const mayRun = (address: string) =>
  new URL(address, location.href).origin === location.origin ||
  isAllowedOrigin(address, [...deployment.moduleOrigins, ...fileCloudOrigins()])

const withoutQuery = (address: string) => address.split('?')[0]!

export const isOnPage = (address: string) =>
  [...document.scripts].some(({ src }) => src && withoutQuery(src) === withoutQuery(address))

/** Adds a library to the page. It finds the framework that the client runs on. */
export async function addScript(address: string, name = ''): Promise<HTMLScriptElement> {
  if (!mayRun(address)) throw new Error(`No scripts are loaded from ${address}`)
  window.Vue ??= await import('vue')
  const script = Object.assign(document.createElement('script'), { src: address })
  if (name) script.setAttribute('name', name)
  return new Promise((resolve, reject) => {
    script.onload = () => resolve(script)
    script.onerror = () => {
      // Else it would pass for one that is there.
      script.remove()
      reject(new Error(`${name || address}组件库加载失败`))
    }
    document.body.append(script)
  })
}
