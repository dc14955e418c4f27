import { whenFree } from '../http/whenFree'
import { startAnew } from './startAnew'

interface Options {
  /** The check at the start, before the root view exists. */
  init?: boolean
  /** The member has asked for the check, and expects an answer in any case. */
  forcedDetection?: boolean
}

/** The name of the entry script identifies a release: it contains a hash. Older web views load another script before it. */
const releaseOf = (page: Document) =>
  [...page.querySelectorAll('script[type=module][src]')].at(-1)?.getAttribute('src')

export const runningRelease = releaseOf(document)

/** The release that the server has now. The request also updates the browser's cached page. */
export async function servedRelease() {
  const signal = AbortSignal.timeout(5000)
  const answer = await fetch(location.pathname + location.search, { cache: 'no-cache', signal })
  const release = answer.ok && releaseOf(new DOMParser().parseFromString(await answer.text(), 'text/html'))
  if (!release) throw new Error('The server does not answer for the client')
  return release
}

/**
 * Resolves to "noNewVersion" if the server has the same release; otherwise it reloads the client. At the start it never
 * reloads: the new release is used the next time.
 */
export async function checkOnlineUpdate({ init }: Options = {}): Promise<'noNewVersion' | 'newVersion'> {
  if (init) whenFree(() => servedRelease().catch(() => undefined))
  if (init || (await servedRelease()) === runningRelease) return 'noNewVersion'
  void startAnew()
  return 'newVersion'
}
