import { whenFree } from '../http/whenFree'
import { startAnew } from './startAnew'

interface Options {
  /** Asked at start-up, before the root view exists. */
  init?: boolean
  /** Asked by the member, who expects an answer either way. */
  forcedDetection?: boolean
}

/** The name of the entry script, which changes with every file of the client. Earlier web views load another one before it. */
const releaseOf = (page: Document) =>
  [...page.querySelectorAll('script[type=module][src]')].at(-1)?.getAttribute('src')

export const runningRelease = releaseOf(document)

/** The release that a new start brings. The browser's own copy of the page is renewed with the answer. */
export async function servedRelease() {
  const signal = AbortSignal.timeout(5000)
  const answer = await fetch(location.pathname + location.search, { cache: 'no-cache', signal })
  const release = answer.ok && releaseOf(new DOMParser().parseFromString(await answer.text(), 'text/html'))
  if (!release) throw new Error('The server does not answer for the client')
  return release
}

/**
 * Resolves to "noNewVersion" when the server still serves the release that runs here; otherwise the client starts anew. At
 * start-up nobody is disturbed: a newer release comes with the next start.
 */
export async function checkOnlineUpdate({ init }: Options = {}): Promise<'noNewVersion' | 'newVersion'> {
  if (init) whenFree(() => servedRelease().catch(() => undefined))
  if (init || (await servedRelease()) === runningRelease) return 'noNewVersion'
  void startAnew()
  return 'newVersion'
}
