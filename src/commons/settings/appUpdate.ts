import { whenFree } from '../http/whenFree'
import { rootVm } from '../rootView'

interface Options {
  /** Asked at start-up, before the root view exists. */
  init?: boolean
  /** Asked by the member, who expects an answer either way. */
  forcedDetection?: boolean
}

/** The address whose headers change with each release of the client. */
const releaseMark = () => `${location.pathname}?release=${Date.now()}`

let loadedRelease: string | undefined

async function releaseOnServer() {
  const { ok, headers } = await fetch(releaseMark(), { method: 'HEAD', cache: 'no-store' })
  if (!ok) throw new Error('The server does not answer for the client')
  return headers.get('etag') ?? headers.get('last-modified') ?? ''
}

/**
 * Resolves to "noNewVersion" when the server still serves the release that runs here; otherwise the page is loaded
 * anew. At start-up the release is the newest by nature, so it is only remembered.
 */
export async function checkOnlineUpdate({ init }: Options = {}): Promise<'noNewVersion' | 'newVersion'> {
  if (init) {
    whenFree(() =>
      releaseOnServer().then(
        release => (loadedRelease = release),
        () => undefined,
      ),
    )
    return 'noNewVersion'
  }
  const release = await releaseOnServer()
  if (!release || !loadedRelease || release === loadedRelease) return 'noNewVersion'
  rootVm.$store.commit('system/SET_NEW_VERSION_AVAILABLE', true)
  location.reload()
  return 'newVersion'
}
