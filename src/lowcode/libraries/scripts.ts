import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'

declare global {
  interface Window {
    Vue?: typeof import('vue')
  }
}

/** The origins of the company's file storage, which also holds its component libraries. */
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

/**
 * Scripts run with the member's rights. So only the site itself, its file storage and configured origins are allowed.
 */
const mayRun = (address: string) =>
  new URL(address, location.href).origin === location.origin ||
  isAllowedOrigin(address, [...deployment.moduleOrigins, ...fileCloudOrigins()])

const withoutQuery = (address: string) => address.split('?')[0]!

export const isOnPage = (address: string) =>
  [...document.scripts].some(({ src }) => src && withoutQuery(src) === withoutQuery(address))

/** Loads the script of a library. It uses the client's own copy of Vue. */
export async function addScript(address: string, name = ''): Promise<HTMLScriptElement> {
  if (!mayRun(address)) throw new Error(`No scripts are loaded from ${address}`)
  window.Vue ??= await import('vue')
  const script = Object.assign(document.createElement('script'), { src: address })
  if (name) script.setAttribute('name', name)
  return new Promise((resolve, reject) => {
    script.onload = () => resolve(script)
    script.onerror = () => {
      // Otherwise `isOnPage` would take it for loaded.
      script.remove()
      reject(new Error(`${name || address}组件库加载失败`))
    }
    document.body.append(script)
  })
}
